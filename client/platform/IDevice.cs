/// <summary>
/// What the game asks of the platform that it runs on. What takes time or the player's word is answered later, to
/// <see cref="DeviceInteract"/>.
/// </summary>
public interface IDevice
{
    void Init(string json);
    void Login(string json);
    void Logout(string json);

    /// <summary>Takes a payment for an order.</summary>
    void Pay(string json);

    void ExitGame(string json);

    // What the platform hears of the player's character, as ISDKHelper writes it.
    void CreateRoleSendData(string json);
    void LevelUpSendData(string json);
    void LoginSendData(string json);
    void LoginoutSendData(string json);
    void ExitSendData(string json);
    void EnterGameSendData(string json);

    /// <summary>An <see cref="EnumPlatFormType"/>.</summary>
    int GetCurrentPlatform();

    int GetSiteId();
    int GetVersionCode();

    /// <summary>An <see cref="EnumServerType"/>.</summary>
    int GetServerType();

    bool IsShowLog();
    bool IsUseUpdate();

    /// <summary>Bytes.</summary>
    long GetFreeDiskSpace();

    /// <summary>Percent.</summary>
    int GetBatteryInfo();

    /// <summary>How well the network is heard, 0 to 4.</summary>
    int GetWifiState();

    /// <summary>Reminds the player of something while he isn't playing.</summary>
    void PushActivity(int id, string title, string context, bool dayLoop, bool weekLoop, int delaySecond);

    void CanclePushActivity(int id);
    void MessageVibrate(int ms);

    /// <summary>Shows where to get a newer program.</summary>
    void OpenMarket(string json);

    void SetLanguage(int language);
    void ActiveInitializeUI();

    /// <summary>An <see cref="EnumLanguageType"/>.</summary>
    int GetLanguageType();

    /// <summary>0 for testers, 1 for players.</summary>
    int GetAnalyticsEnvironment();

    string GetPriceProperty(string productId);

    /// <summary>The names of the <see cref="DeviceLanguage"/>s on offer, with "," between.</summary>
    string GetLanguageConfig();

    /// <summary>What the store knows of its products, as JSON.</summary>
    string GetPayInfo(string itemId);

    bool GetUseHttps();
    void GetPayPrice(string ProductId);

    /// <summary>Lets the store look for a newer program.</summary>
    void CheckVersion();

    void LogToInternet(string className, string loginfo);
    void uploadLog(string url, string uid);

    /// <summary>Tells the operator how far the player has come.</summary>
    void AddClientLog(StatsGameInfoType type);

    string GetDeviceId();

    /// <summary>Fetches the file with content that the store keeps beside the program.</summary>
    void ObbDownLoad();

    void CheckPermission();
}
