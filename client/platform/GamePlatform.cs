/// <summary>The game's only road to the platform that it runs on.</summary>
public sealed partial class GamePlatform
{
    readonly IDevice device = new DesktopDevice();
    List<DeviceLanguage> languageList = [];

    /// <summary>Where the player came from.</summary>
    public string AttributionNetwork { get; set; } = "";

    public string AttributionDeviceId { get; set; } = "";

    public void ExitGame(string json) => device.ExitGame(json);
    public int GetCurrentPlatform() => device.GetCurrentPlatform();
    public int GetVersionCode() => device.GetVersionCode();
    public string GetVersionName() => App.Version;
    public int GetServerType() => device.GetServerType();
    public bool IsShowLog() => device.IsShowLog();
    public bool IsUseUpdate() => device.IsUseUpdate();
    public long GetFreeDiskSpace() => device.GetFreeDiskSpace();
    public int GetLanguageType() => device.GetLanguageType();
    public int GetAnalyticsEnvironment() => device.GetAnalyticsEnvironment();
    public string GetLanguageConfig() => device.GetLanguageConfig();
    public bool GetUseHttps() => device.GetUseHttps();
    public void OpenMarket(string json) => device.OpenMarket(json);
    public void ObbDownLoad() => device.ObbDownLoad();
    public void CheckPermission() => device.CheckPermission();

    /// <summary>Where the web services begin, with a "/" at its end.</summary>
    public string GetHttpServerInfo() => DeviceSettings.Current.WebAddress;
    public string GetCDNAddress() => GetHttpServerInfo() + "ver/res";
    public string GetAddClientLog() => GetHttpServerInfo() + "upload/addClientLog";

    public void AddClientLog(StatsGameInfoType type) => StatsGameInfo.SendUpInfoJson(type);

    /// <summary>The languages that the player can choose from; never empty.</summary>
    public List<DeviceLanguage> LanguageList
    {
        get
        {
            if (languageList.Count > 0) return languageList;
            foreach (string name in GetLanguageConfig().Split(','))
            {
                if (!Enum.TryParse<DeviceLanguage>(name, out var language)) Log.Warn($"No language is called {name}.");
                else if (!languageList.Contains(language)) languageList.Add(language);
            }
            if (languageList.Count == 0) languageList.Add(DeviceLanguage.ChineseSimplified);
            return languageList;
        }
    }
}
