using System.Text.Json;

/// <summary>The data folder, where the update keeps the packages and their list fresh.</summary>
public static class PackageFolder
{
    public static string VersionFile => Local(AppConst.VERSION_FILE_CONFIG);

    public static string Local(string name) => Path.Combine(AppConst.GetDataPath(), name);

    /// <summary>Where a file lies that came with the program.</summary>
    public static string Packaged(string name) => Path.Combine(AppConst.GetStreamingAssetsPath(false), name);

    /// <summary>None when the file is missing or damaged; its packages are then laid down anew.</summary>
    public static VersionInfo? ReadVersion()
    {
        if (!File.Exists(VersionFile)) return null;
        try { return VersionInfo.Parse(File.ReadAllText(VersionFile)); }
        catch (Exception e) when (e is IOException or JsonException)
        {
            Log.Warn($"The list of content packages can't be read: {e.Message}");
            return null;
        }
    }

    /// <summary>Writes the list in one go, so that it is always whole.</summary>
    public static void WriteVersion(VersionInfo version)
    {
        File.WriteAllText(VersionFile + ".part", version.ToString());
        File.Move(VersionFile + ".part", VersionFile, overwrite: true);
    }

    public static bool Fits(float megabytes)
    {
        float free = Game.Instance.PlatformTools.GetFreeDiskSpace() / 1024f / 1024;
        LogCtrl.Debug($"磁盘可用容量:{free} MB");
        return megabytes <= free;
    }

    /// <summary>Something in it can't be read: the next start lays all packages down anew.</summary>
    public static void Distrust()
    {
        try { File.Delete(VersionFile); }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException) { Log.Warn($"{VersionFile} stays: {e.Message}"); }
    }
}
