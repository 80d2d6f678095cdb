/// <summary>The application object: wakes the core, drives its frames and shuts it down.</summary>
public sealed partial class Game : Component
{
    static Game? gameInstance;

    readonly List<IUpdate> lstUpdateObjects = [];

    [Setting] public EnumLanguageType languageType = EnumLanguageType.CN;
    [Setting] public bool isNeedNoviceGuide = true;
    [Setting] public bool isLimitSysOpen = true;
    /// <summary>Whether a platform's own login, payment and reports are there.</summary>
    [Setting] public bool isUseSDK;
    [Setting] public EnumServerType serverType = EnumServerType.Test_CompanyInternal;
    /// <summary>Outgoing messages are encrypted once the server has given the session's key.</summary>
    [Setting] public bool isMessageEncrypt = true;
    [Setting] public bool IsShowFightNumber = true;
    [Setting] public bool IsAuditVersion;
    [Setting] public bool IsNewPlayerEnter;
    [Setting] public int targetFrameRate = 60;
    /// <summary>The state that the game begins in; -1 begins in none.</summary>
    [Setting] public int firstState = GameStateManager.UpdateState;
    public bool IsUseHttps;

    EnumObjectState state = EnumObjectState.Initial;

    public static Game Instance => gameInstance!;

    /// <summary>These editions have features that the others lack.</summary>
    public bool IsTestEdition => languageType is EnumLanguageType.DEV or EnumLanguageType.ALPHA;

    public GamePlatform PlatformTools { get; private set; } = null!;

    /// <summary>Tells the platform about the player's character.</summary>
    public ISDKHelper SDKHelper { get; private set; } = null!;

    /// <summary>Frames run only while it is Ready.</summary>
    public EnumObjectState State { get => state; set => state = value; }

    /// <summary>Whether the login notice has been shown.</summary>
    public bool IsShowNotice { get; set; }

    protected override void OnWake()
    {
        if (gameInstance == null)
        {
            gameInstance = this;
            OnLoad();
        }
        PlatformTools = new GamePlatform();
        if ((EnumLanguageType)PlatformTools.GetLanguageType() is not EnumLanguageType.Max and var edition) languageType = edition;
        ShowLanguage = GetCurLanguage();
        Node.KeepAcrossScenes();
        LogCtrl.IsDebug = LogCtrl.IsWriteConsole = PlatformTools.IsShowLog();
        SettingGameLog(PlatformTools.IsShowLog());
        if ((EnumServerType)PlatformTools.GetServerType() is not EnumServerType.None and var environment)
        {
            serverType = environment;
            LogCtrl.Debug("服务器类型 {0}", serverType);
        }
        SDKHelper = GetSDKHelper();
        IsUseHttps = PlatformTools.GetUseHttps();
        IsShowNotice = false;
        Runtime.Devices.Screen.NeverSleeps = true;
        Runtime.Devices.Screen.FrameRate = targetFrameRate;
        LogCtrl.Debug($"{Runtime.Devices.Screen.FrameRate} frames a second");
        Repeat(0, 1, GameTimerCount);
        SystemSettingManager.Instance.Init();
        GameStateManager.Instance.Init();
        UIControlCenter.Instance.Init();
    }

    protected override void OnStart() => StartAnalytics();

    protected override void OnStep()
    {
        HandleBackKey();
        if (state != EnumObjectState.Ready) return;
        SystemSettingManager.Instance.TryChangePowerMode();
        float ElapsedSeconds = Clock.Delta;
        try { GameStateManager.Instance.OnUpdate(ElapsedSeconds); }
        catch (Exception e) { Log.Error($"In game state {GameStateManager.Instance.GetCurrentStateId()}: {e}"); }
        SingletonManager.Update(ElapsedSeconds);
        SingletonManager.FixUpdate();
        for (int i = 0; i < lstUpdateObjects.Count; i++)
        {
            var element = lstUpdateObjects[i];
            try { element.OnUpdate(ElapsedSeconds); }
            catch (Exception e) { Log.Error($"{element.GetType().Name} in its update: {e}"); }
        }
    }

    protected override void OnLateStep()
    {
        if (state == EnumObjectState.Ready) SingletonManager.LateUpdate(Clock.Delta);
    }

    /// <summary>A screen that fails to close must not cost the player what <see cref="OnRelease"/> saves.</summary>
    protected override void OnDestroyed()
    {
        foreach (var end in (Action[])
        [
            SystemSettingManager.Instance.Destroy, GameStateManager.Instance.Destroy, UIControlCenter.Instance.Destroy,
            LogCtrl.Instance.StopLog, CancelCalls, OnRelease, ModuleManager.Instance.UnRegisterAllModule, SingletonManager.Destroy,
        ])
        {
            try { end(); }
            catch (Exception e) { Log.Error($"The game didn't end well: {e}"); }
        }
    }

    public void Run()
    {
        state = EnumObjectState.Loading;
        OnLoad();
    }

    public void OnLoad() => state = EnumObjectState.Ready;

    public void Exit()
    {
        state = EnumObjectState.Disabled;
        OnRelease();
    }

    /// <summary>Saves, cleans up and asks the program to end; returns to its caller.</summary>
    public void OnRelease()
    {
        Store.Save();
        ResourcesCollection();
        Runtime.Quit();
    }

    public void GotGameQuitData() => OnRelease();

    /// <summary>Lets go of loaded assets that no object uses any more.</summary>
    public void ResourcesCollection()
    {
        Package.ReleaseUnused();
        GC.Collect();
    }

    /// <summary>Ends the program at once, whatever the name says.</summary>
    public void KillProcess(string processName) => Environment.Exit(0);

    /// <summary>Takes an object into the frame, once; those of equal order run as they came.</summary>
    public void RegisterUpdateObject(IUpdate update)
    {
        if (lstUpdateObjects.Contains(update)) return;
        int place = lstUpdateObjects.FindIndex(other => other.Order > update.Order);
        lstUpdateObjects.Insert(place < 0 ? lstUpdateObjects.Count : place, update);
    }

    /// <summary>Shows or hides the log displays that the first scene has.</summary>
    public void SettingGameLog(bool isOpen)
    {
        if (Node.Get<InGameLog>() is { } view) view.Enabled = isOpen;
        if (Node.Get<ShowGameLog>() is { } button) button.Enabled = isOpen;
        if (Node.Get<ShowFPS>() is { } rate) rate.Enabled = isOpen;
    }

    public void UnRegisterUpdateObject(IUpdate update) => lstUpdateObjects.Remove(update);

    ISDKHelper GetSDKHelper() => serverType == EnumServerType.Test_Drovik ? new DrovikSDKHelper() : new HalsenSDKHelper();

    void StartAnalytics()
    {
        var account = Analytics.AccountOf(languageType, PlatformTools.GetCurrentPlatform());
        foreach (string kind in account.DeviceIds)
            if (kind != "imei" || serverType != EnumServerType.Test_Shenhe) Analytics.ReadDeviceId(kind);
        Analytics.Start(account, production: PlatformTools.GetAnalyticsEnvironment() == 1, OnAttributionChanged);
    }

    void OnAttributionChanged(Attribution attribution)
    {
        LogCtrl.Debug("attribution: {0}, {1}", attribution.Network, attribution.DeviceId);
        (PlatformTools.AttributionNetwork, PlatformTools.AdvertisingId) = (attribution.Network, attribution.DeviceId);
    }

    void GameTimerCount() => MessageController.Instance.SendNotification(NotificationNames.GAMETIMECOUNT_ONESECOND, this, null, false);
}
