/// <summary>The game's folders and a few names of files and keys. Paths have "/" between their parts on every system.</summary>
public static class AppConst
{
    public const string VERSION_FILE_SWITCH = "switch.version";
    public const string VERSION_FILE_CONFIG = "version.cfg";
    public const string APP_VERSION_MINI_CODE = "appVersionMiniCode";
    public const string APP_CONFIG_CODE = "appConfigCode";
    public const string VOICE_RECORD_PATH = "voice_record/";
    public const string VOICE_DOWNLOAD_PATH = "voice_download/";

    const string product = "dud";

    public static string VOICE_APP_ID => DeviceSettings.Current.VoiceAppId;
    public static string VOICE_APP_KEY => DeviceSettings.Current.VoiceAppKey;

    /// <summary>Where the packages live that the update has brought.</summary>
    public static string GetDataPath() => Join(App.DataFolder, product);

    /// <summary>The packages that came with the program.</summary>
    public static string GetStreamingAssetsPath(bool isAddIOSFileHeader = false) => Join(App.InstallFolder, product);

    public static string GetRecordFilePath(long playerId) => Join(Join(App.DataFolder, VOICE_RECORD_PATH), $"{playerId}");

    public static string GetDownloadRecordFilePath(long playerId) => Join(Join(App.DataFolder, VOICE_DOWNLOAD_PATH), $"{playerId}");

    /// <summary>Drops the voice messages of a character's earlier runs; another game may be running beside this one.</summary>
    public static void InitVoiceFloder(long playerId)
    {
        DropVoiceFolders(playerId);
        foreach (string folder in VoiceFoldersOf(playerId)) Directory.CreateDirectory(folder);
    }

    public static void DropVoiceFolders(long playerId)
    {
        foreach (string folder in VoiceFoldersOf(playerId).Where(Directory.Exists)) Directory.Delete(folder, recursive: true);
    }

    public static string GetPlatformName() => App.Platform;

    static string[] VoiceFoldersOf(long playerId) => [GetRecordFilePath(playerId), GetDownloadRecordFilePath(playerId)];

    static string Join(string folder, string name) => Path.Combine(folder, name).Replace('\\', '/');
}
