/// <summary>
/// Takes the player from the account to a character in the world, and keeps the connection from then on. What the servers
/// have told on the way stays here: servers, notices, characters, lines.
/// </summary>
public sealed partial class LoginModule : BaseObject, IServerMessage, IUpdate
{
    /// <summary>The character to play.</summary>
    public long CurPlayerId { get; set; }

    /// <summary>Milliseconds since 1970.</summary>
    public long CurCreateTime { get; set; }

    public int CurrentServerId { get; set; }
    public string CurrentServerName { get; set; } = "";
    /// <summary>
    /// ConnectServer sets host and port to the login server's address. The gate's address is kept
    /// apart in currentGateAddress and currentGatePort, and a reconnect goes there, not here.
    /// </summary>
    public string CurrentServerHost { get; set; } = "";
    public int CurrentServerPort { get; set; }

    public EnumUpdateOrder Order => EnumUpdateOrder.First;

    static GamePlatform Platform => Game.Instance.PlatformTools;
    static UIPanelManager Panels => UIControlCenter.UIPanelManager;

    /// <summary>
    /// Handlers are found by message type, whichever connection is open, so login server and gate
    /// share this one list. A handler added to the class hears nothing until its type is
    /// registered.
    /// </summary>
    public void RegisterMessageHandler()
    {
        var net = NetManager.Instance;
        net.Register<L2CLoginResult>(handleLoginResult);
        net.Register<G2CLoginResult>(handleLoginGameServerResult);
        net.Register<L2CRandomNameResult>(handleGetRandomNameResut);
        net.Register<L2CQueueResult>(handleQueueResult);
        net.Register<L2CGateResult>(handleGateResult);
        // Can come before or after the gate. handleError tells the two apart by isAtGate and the
        // game state, and may keep the text in refusal for the hang-up that follows.
        net.Register<ErrorMessage>(handleError);
        // Each answer sets heartBeatCount back to 0. Without one, the sixth SendHeartbeat finds
        // the count at 5 and begins to reconnect.
        net.Register<GCheartbeatServerBack>(HandleHeartbeatServerBack);
        net.Register<G2CRelogin>(HandleG2CReloginBack);
        net.Register<G2CHasOnline>(HandleG2CHasOnline);
        net.Register<G2COtherLogin>(HandleG2COtherLogin);
        net.Register<G2CGetSceneResult>(HandleG2CGetSceneResult);
        net.Register<G2CChangeSceneServerResult>(HandleG2CChangeSceneResult);
        net.Register<G2CPushChangeSceneServer>(HandleG2CPushChangeSceneServer);
        net.Register<LCDelRoleResult>(OnDeletePlayerResult);
        net.Register<C2LCreateRoleResult>(HandleOnCreateRoleResult);
        net.Register<GCEnterFirstDungeonMsg>(HandleGCEnterFirstDungeonMsg);
        net.Register<GCLoginPushTransfer>(handleLoginPushModifyRoleData);
        net.Register<GCStartTransferResult>(handleModifyRoleDataResult);
    }

    protected override void OnLoad()
    {
        Listen(NotificationNames.HTTP_MSG_ERROR, handleHttpError);
        Listen(NotificationNames.Login_HttpServer, handleGetServerList);
        Listen(NotificationNames.Login_Notice, handleGetNotice);
        Listen(NotificationNames.Login_SDKLogin, handleSDKLogin);
        // Assigned, not added, so it takes the place of a handler set before.
        NetManager.HandleReturnCode = ShowNetReturnCode;
    }

    /// <summary>
    /// Logs the code alone, without arams, and returns true for every code.
    /// </summary>
    static bool ShowNetReturnCode(int returnCode, object[] arams)
    {
        LogCtrl.Error("服务器返回错误码 : {0}", returnCode);
        return true;
    }
}
