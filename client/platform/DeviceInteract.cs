using System.Globalization;

/// <summary>
/// Where the platform calls back: each method is one of its calls, with a text that is mostly JSON. A logout that comes
/// while the account service is being asked waits for the answer. No log line carries what a login brings.
/// </summary>
public sealed partial class DeviceInteract : Component
{
    static DeviceInteract? instance;

    readonly Queue<DeviceEventData> deviceEvents = new();
    SDKEventState state;

    /// <summary>The first one that was made.</summary>
    public static DeviceInteract Instance => instance!;

    static GamePlatform Platform => Game.Instance.PlatformTools;

    /// <summary>Each return to None lets one call go on that has waited.</summary>
    public SDKEventState State
    {
        get => state;
        set
        {
            state = value;
            if (value == SDKEventState.None && deviceEvents.TryDequeue(out var held)) held.deviceEvent(held.data);
        }
    }

    protected override void OnWake()
    {
        if (instance == null) instance = this;
    }

    /// <summary>The platform knows the player: now the game's own account is asked for.</summary>
    public void loginSuccess(string json)
    {
        if (json == "") return;
        Platform.AddClientLog(StatsGameInfoType.SdkLoginEnd);
        Panels.CloseConnectingUI();
        if (JsonMap.Read(json) is not { } login || !login.Has("uid"))
        {
            LogCtrl.Error("The platform's login can't be read.");
            State = SDKEventState.None;         // nothing is asked, so nobody would end the wait
            return;
        }
        Platform.SDKUid = Platform.Halsen_SDKUid = login.Text("uid");
        Platform.SDKToken = login.Text("token");
        Platform.LoginType = login.Int("loginType");
        HttpTranslateManager.Instance.SendMessage(new(NotificationNames.Login_SDKLogin, this, null)
        {
            ["platform"] = Platform.GetCurrentPlatform().ToString(CultureInfo.InvariantCulture),
            ["uid"] = Platform.SDKUid, ["token"] = Platform.SDKToken,
        }, Platform.GetLoginAddress(), false);
        state = SDKEventState.Progress;
    }

    public void onSwitchAccountSuccess(string json) => loginSuccess(json);
    public void onBindAccountSuccess(string json) => loginSuccess(json);

    /// <summary>Another account: the game begins anew, and then takes its login.</summary>
    public void switchSuccess(string json)
    {
        if (json != "") state = SDKEventState.Progress;
        GameStateManager.Instance.SetActiveState(GameStateManager.ReLoginState, new DeviceEventData(json, loginSuccess));
    }

    public void logoutSuccess(string json)
    {
        if (state == SDKEventState.Progress) deviceEvents.Enqueue(new("", LogOut));
        else LogOut("");
    }

    public void loginFail(string json)
    {
        Panels.CloseConnectingUI();
        GameStateManager.Instance.SetActiveState(GameStateManager.LoginState);
        if (JsonMap.Read(json) is { } reply && reply.Has("sdk_message")) ShowTip(reply.Text("sdk_message"));
    }

    public void loginCancel(string json) => Game.Instance.Exit();

    /// <summary>The platform has asked whether to leave; this one environment leaves that to the game.</summary>
    public void exitGame(string text)
    {
        if (Game.Instance.serverType == EnumServerType.Test_Drovik && text == "游戏退出") Game.Instance.exitGame();
        else Game.Instance.Exit();
    }

    /// <summary>The machine is short of memory: the game gives back what it keeps for later.</summary>
    public void onReceiveMemWarning(string json) => PoolManager.Instance.Collect(clearPool: true, isManualCollect: false);

    public void obbDownloadCallback(string json) => ResourcesManager.Instance.ObbDownLoadCallback();

    // The game has no use for these, but the platform calls them.
    public void onReceiveDeviceToken(string json) { }
    public void onReceiveRemoteNotification(string json) { }
    public void guestLogin(string json) { }
    public void loginAuto(string json) { }
    public void logServer(string json) { }

    public bool IsIOSReview() => false;

    static void LogOut(string json)
    {
        Platform.SDKUid = Platform.Halsen_SDKUid = Platform.SDKToken = "";
        GameStateManager.Instance.SetActiveState(GameStateManager.ReLoginState);
        LogCtrl.Debug("logoutSuccess ReLoginState");
    }
}
