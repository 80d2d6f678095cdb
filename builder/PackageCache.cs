namespace Builder;

/// <summary>Keeps the last few makes of each slow package, so that another branch or checkout needn't make the same again.</summary>
public sealed class PackageCache(string folder)
{
    const int kept = 8;
    const string stampName = "stamp", packageName = "package";

    /// <summary>Less time than this isn't worth the disk.</summary>
    public static readonly TimeSpan WorthKeeping = TimeSpan.FromSeconds(1);

    /// <summary>Puts a package and its stamp in place, if there is one whose stamp is still true.</summary>
    public bool Fetch(string name, Func<string, bool> isTrue, string stampFile, string packageFile)
    {
        try
        {
            if (Makes(name).FirstOrDefault(IsGood) is not { } found) return false;
            File.Delete(EnsureFolder(stampFile));
            File.WriteAllBytes(EnsureFolder(packageFile), File.ReadAllBytes(Path.Combine(found.FullName, packageName)));
            File.Copy(Path.Combine(found.FullName, stampName), stampFile);
            return true;
        }
        // Another build has just dropped it.
        catch (Exception e) when (e is IOException or UnauthorizedAccessException) { return false; }

        bool IsGood(DirectoryInfo make) =>
            isTrue(Path.Combine(make.FullName, stampName)) && PackageWriter.IsWhole(Path.Combine(make.FullName, packageName));
    }

    /// <summary>A make appears whole or not at all. Without room or rights for it the build goes on.</summary>
    public void Keep(string name, string stampFile, string packageFile)
    {
        try
        {
            string id = Guid.NewGuid().ToString("N"), arriving = Directory.CreateDirectory(Path.Combine(folder, "arriving", id)).FullName;
            File.Copy(stampFile, Path.Combine(arriving, stampName));
            File.Copy(packageFile, Path.Combine(arriving, packageName));
            Directory.Move(arriving, EnsureFolder(Path.Combine(folder, name, id)));
            foreach (var old in Makes(name).Skip(kept)) old.Delete(recursive: true);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException) { }
    }

    /// <summary>The newest first.</summary>
    IEnumerable<DirectoryInfo> Makes(string name) =>
        Directory.CreateDirectory(Path.Combine(folder, name)).GetDirectories().OrderByDescending(make => make.LastWriteTimeUtc);

    static string EnsureFolder(string file)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        return file;
    }
}
