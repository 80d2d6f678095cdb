/// <summary>The game's only road to the platform that it runs on.</summary>
public sealed partial class GamePlatform : IDevice
{
    /// <summary>
    /// The only place here that picks a device; to run on another platform, another IDevice goes in
    /// here.
    /// </summary>
    readonly IDevice device = new DesktopDevice();
    /// <summary>
    /// Empty until LanguageList is first read, then kept, so a later change of the language setting
    /// isn't noticed.
    /// </summary>
    List<DeviceLanguage> languageList = [];

    public void Init(string json) => device.Init(json);

    /// <summary>Ends it, and leads back to the login screen.</summary>
    public void Logout(string json) => device.Logout(json);

    public void Pay(string json) => device.Pay(json);
    public void ExitGame(string json) => device.ExitGame(json);
    public void CreateRoleSendData(string json) => device.CreateRoleSendData(json);
    public void LevelUpSendData(string json) => device.LevelUpSendData(json);
    public void LoginSendData(string json) => device.LoginSendData(json);
    public void LoginoutSendData(string json) => device.LoginoutSendData(json);
    public void ExitSendData(string json) => device.ExitSendData(json);
    public void EnterGameSendData(string json) => device.EnterGameSendData(json);
    /// <summary>
    /// A plain number, as IDevice has it: IsIPhone casts it back to EnumPlatFormType, and
    /// DeviceInteract sends it as text with the login.
    /// </summary>
    public int GetCurrentPlatform() => device.GetCurrentPlatform();
    public int GetSiteId() => device.GetSiteId();
    public int GetVersionCode() => device.GetVersionCode();
    /// <summary>
    /// Answered by the program itself; IDevice has no such question.
    /// </summary>
    public string GetVersionName() => App.Version;
    public int GetServerType() => device.GetServerType();
    public bool IsShowLog() => device.IsShowLog();
    public bool IsUseUpdate() => device.IsUseUpdate();
    public long GetFreeDiskSpace() => device.GetFreeDiskSpace();
    public int GetBatteryInfo() => device.GetBatteryInfo();
    public int GetWifiState() => device.GetWifiState();

    /// <summary>Unless the player wants no reminders.</summary>
    public void PushActivity(int id, string title, string context, bool dayLoop, bool weekLoop, int delaySecond)
    {
        // A reminder that comes while the setting is off is dropped, not kept: turning the setting
        // on later doesn't bring it back.
        if (SystemSettingManager.Instance.IsReceivePush) device.PushActivity(id, title, context, dayLoop, weekLoop, delaySecond);
    }

    /// <summary>
    /// Goes through whatever the player's setting is, so a reminder made earlier can still be taken
    /// back after reminders were turned off.
    /// </summary>
    public void CanclePushActivity(int id) => device.CanclePushActivity(id);

    /// <summary>Unless the player doesn't want it.</summary>
    public void MessageVibrate(int ms)
    {
        if (SystemSettingManager.Instance.IsShake) device.MessageVibrate(ms);
    }

    public void OpenMarket(string json) => device.OpenMarket(json);

    /// <summary>The game's language is its own affair; the device keeps the one that it has.</summary>
    public void SetLanguage(int language) { }

    public void ActiveInitializeUI() => device.ActiveInitializeUI();
    public int GetLanguageType() => device.GetLanguageType();
    public int GetAnalyticsEnvironment() => device.GetAnalyticsEnvironment();
    public string GetPriceProperty(string productId) => device.GetPriceProperty(productId);
    public string GetLanguageConfig() => device.GetLanguageConfig();
    public string GetPayInfo(string itemId) => device.GetPayInfo(itemId);
    public bool GetUseHttps() => device.GetUseHttps();
    public void GetPayPrice(string ProductId) => device.GetPayPrice(ProductId);

    /// <summary>Only the stores of these editions know an answer.</summary>
    public void CheckVersion()
    {
        // In the other editions the call ends here without any reply, so no caller may wait for
        // one.
        if (Game.Instance.languageType is EnumLanguageType.CN or EnumLanguageType.DROVIK) device.CheckVersion();
    }

    public void LogToInternet(string className, string loginfo) => device.LogToInternet(className, loginfo);
    public void uploadLog(string url, string uid) => device.uploadLog(url, uid);
    public void AddClientLog(StatsGameInfoType type) => device.AddClientLog(type);
    public string GetDeviceId() => device.GetDeviceId();
    /// <summary>
    /// Returns before the content is reported ready; the desktop device has ResourcesManager run
    /// its callback afterwards.
    /// </summary>
    public void ObbDownLoad() => device.ObbDownLoad();
    public void CheckPermission() => device.CheckPermission();

    /// <summary>The languages that the player can choose from; never empty.</summary>
    public List<DeviceLanguage> LanguageList
    {
        get
        {
            // An empty list means that it hasn't been built yet. Building leaves at least one
            // language in it, so the names are read, and warned about, only once. Callers get this
            // very list and not a copy: what they change in it stays changed.
            if (languageList.Count > 0) return languageList;
            // The order of the names is kept, and it matters, because the first language is the
            // one for players whose system speaks none of them.
            foreach (string name in GetLanguageConfig().Split(','))
            {
                // Case counts, but spaces around a name don't: "English, english,English" warns
                // about the second name, skips the third as a duplicate and leaves English alone
                // in the list.
                if (!Enum.TryParse<DeviceLanguage>(name, out var language)) Log.Warn($"No language is called {name}.");
                else if (!languageList.Contains(language)) languageList.Add(language);
            }
            // Reached with nothing when the setting is empty or no name in it is known. An empty
            // setting still gives one empty name to the loop, so it is warned about too.
            if (languageList.Count == 0) languageList.Add(DeviceLanguage.ChineseSimplified);
            return languageList;
        }
    }
}
