/// <summary>From the login server through the gate into the world, on one connection after the other.</summary>
public sealed partial class LoginModule
{
    readonly List<LoginRole> _playerInfos = [];
    string currentLoginKey = "", currentGateAddress = "", currentAccountKey = "";
    int currentGatePort;

    /// <summary>Why the server has refused the account: it may hang up because of that.</summary>
    string refusal = "";

    /// <summary>The login server has let him through, and the world hasn't yet.</summary>
    bool isAtGate;

    /// <summary>The login server has forgotten the account's key, and a new one is asked for; not twice on one road.</summary>
    bool renewsKey;

    /// <summary>The account's characters on the chosen server.</summary>
    public IReadOnlyList<LoginRole> PlayerInfos => _playerInfos;

    /// <summary>The place in the line before a full server.</summary>
    public int CurrentWaitOrder { get; private set; }

    static bool InWorld => GameStateManager.Instance.GetCurrentStateId() == GameStateManager.MainGameState;

    public void ConnectServer(string host, int port)
    {
        (CurrentServerHost, CurrentServerPort) = (host, port);
        NetManager.Instance.Connect(host, port, SendLogin);
    }

    public void SendLogin(bool connected)
    {
        if (!connected)
        {
            BackToLogin(LangStringDefine.Server_Unreachable);
            return;
        }
        (refusal, isAtGate) = ("", false);
        NetManager.Instance.RegisterDisconnectDelegate(OnLoginGateDisconneted);
        Send(new C2LLogin
        {
            AccountID = Platform.AccountId,
            BossKey = Platform.BossKey,
            Platform = Platform.GetCurrentPlatform(),
            DeviceID = DescribeDevice(),
        });
    }

    /// <summary>Asks for the way into the world with a character.</summary>
    public void SendLoginGate(long roleId)
    {
        Panels.OpenConnectingUI();
        Send(new C2LGate { RoleID = roleId });
    }

    void handleLoginResult(L2CLoginResult result)
    {
        renewsKey = false;
        Panels.CloseConnectingUI();
        CurPlayerId = result.CurrentID;
        LogCtrl.Info("当前登录角色Id:{0}", CurPlayerId);
        _playerInfos.Clear();
        _playerInfos.AddRange(result.rolesList);
        newPlayerIdList.Clear();
        if (_playerInfos.Count > 0 && !_playerInfos.Exists(role => role.RoleID == CurPlayerId)) CurPlayerId = _playerInfos[0].RoleID;
        GameStateManager.Instance.SetActiveState(_playerInfos.Count > 0
            ? GameStateManager.SelectPlayerState
            : GameStateManager.CreatePlayerState);
        Platform.AddClientLog(StatsGameInfoType.EndterServer);
    }

    void handleQueueResult(L2CQueueResult result)
    {
        Panels.CloseConnectingUI();
        CurrentWaitOrder = result.Index;
        if (Screens.GetUIObject(EnumUIType.WaitUI) is null)
            Screens.OpenMutexUI(false, EnumUIType.WaitUI);
        else Tell(NotificationNames.Login_RefreshWait);
    }

    /// <summary>
    /// The gate's address is "host:port", its key the session's key and the word that proves who comes, with "@" between.
    /// </summary>
    void handleGateResult(L2CGateResult result)
    {
        const int sessionKeyLength = 32;
        if (result.Address.Split(':') is not [{ Length: > 0 } host, var portText, ..] || !int.TryParse(portText, out int port)
            || result.LoginKey.Split('@') is not [{ Length: >= sessionKeyLength } sessionKey, var accountKey, ..])
        {
            LogCtrl.Error("The gate's address or key can't be read.");
            BackToLogin(LangStringDefine.Server_Unreachable);
            return;
        }
        (currentGateAddress, currentGatePort) = (host, port);
        (currentLoginKey, currentAccountKey) = (sessionKey, accountKey);
        Packet.G_AesKey = currentLoginKey;
        Screens.CloseMutexUI(EnumUIType.WaitUI);
        NetManager.Instance.DisConnect();
        NetManager.Instance.Connect(currentGateAddress, currentGatePort, sendLogin2GameServer);
    }

    void sendLogin2GameServer(bool connected)
    {
        if (!connected)
        {
            BackToLogin(LangStringDefine.Server_Unreachable);
            return;
        }
        (refusal, isAtGate) = ("", true);
        NetManager.Instance.RegisterDisconnectDelegate(onLoginServerDisconneted);
        Send(new C2GLogin { AccountID = Platform.AccountId, LoginKey = currentAccountKey });
        ModuleManager.Instance.GetModule<ShopModule>()?.GetItemPrice();
    }

    /// <summary>After a success the game server goes on by itself, with the first scene.</summary>
    void handleLoginGameServerResult(G2CLoginResult result)
    {
        Panels.CloseConnectingUI();
        if (result.Result == 0) return;
        LogCtrl.Debug(result.Result.ToString());
        BackToLogin(refusal != "" ? refusal : Lang.Server_Get_AccountId_Error);
    }

    void OnLoginGateDisconneted() => BackToLogin(refusal != "" ? refusal : Lang.Reconnect_OffLine);

    void onLoginServerDisconneted()
    {
        if (InWorld) OnConnectionLost();
        else BackToLogin(LangStringDefine.Reconnect_OffLine);
    }

    /// <summary>The road has ended before the world: the player reads why, and begins again at the login screen.</summary>
    void BackToLogin(int reason) => BackToLogin(LangStringDefine.GetString(reason));

    void BackToLogin(string text)
    {
        renewsKey = false;
        NetManager.Instance.DisConnect();
        Panels.CloseConnectingUI();
        Screens.CloseMutexUI(EnumUIType.WaitUI);
        CreatePlayerStoryProcess.Abandon();
        if (!GameStateManager.Instance.SetActiveState(GameStateManager.LoginState, text)) Panels.OpenMessageBoxHideClose(text, null);
    }

    /// <summary>The server's word on a request that can't be granted.</summary>
    void handleError(ErrorMessage message)
    {
        Panels.CloseConnectingUI();
        bool isAdmitted = !isAtGate && GameStateManager.Instance.GetCurrentStateId() is GameStateManager.SelectPlayerState
            or GameStateManager.CreatePlayerState;
        if (!isAdmitted && !InWorld && !renewsKey && message.ErrorCode == LangStringDefine.Server_Get_AccountId_Error)
        {
            renewsKey = true;
            NetManager.Instance.DisConnect();
            GetAccountId();
            return;
        }
        string[] words = [.. message.paramsList.Distinct().Select(Engine.UI.Markup.Literal)];
        if (!isAdmitted && message.ErrorCode != 0) refusal = LangStringDefine.GetString(message.ErrorCode, words);
        if (message.ErrorCode == 0) LogCtrl.Error("服务器返回错误消息：" + string.Concat(message.paramsList));
        else
        {
            LogCtrl.Warn("服务器返回错误消息：{0}", message.ErrorCode);
            // Before that, a text without a type is for the box alone.
            if (isAdmitted || MessagePrototype.Of(message.ErrorCode) is { type: not [] })
                MessageTipsManager.ShowMessage(message.ErrorCode, words);
        }
    }

    static string DescribeDevice() => Json.Write(Game.Instance.isUseSDK
        ? new Dictionary<string, string>
        {
            ["adid"] = Platform.AdvertisingId is { Length: > 0 } known ? known : "sdkTest",
            ["memory"] = (App.MemoryBytes / 1024 / 1024).ToString(),
            ["network"] = Platform.AttributionNetwork,
        }
        : new Dictionary<string, string> { ["test"] = "test" });
}
