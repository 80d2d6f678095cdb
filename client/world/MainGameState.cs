/// <summary>The player is in the world: the main screen is open, and a heartbeat keeps the connection alive.</summary>
public sealed class MainGameState : GameState
{
    public const string EnterMainGameState = "EnterMainGameState";

    /// <summary>
    /// What is left until the next heartbeat; OnUpdate counts it down.
    /// </summary>
    float time;
    LoginModule? loginModule;

    public override void EnterState(GameState? preState, object? param)
    {
        // Starting with a full wait puts the first heartbeat one interval after entry, not in the
        // first frame.
        time = NetManager.heartbeatTime;
        loginModule = ModuleHelper.loginModule;
        PopMenu.Init();
        Screens.OpenUI(EnumUIType.MainUI);
        SystemSettingManager.Instance.SendCGSetAutoFollow();
        SystemSettingManager.Instance.SendCGAutoRecvTeamInvite();
        // Sent last, so that listeners find loginModule set and the main screen already asked for.
        MessageController.Instance.SendNotification(EnterMainGameState, this);
    }

    public override void OnUpdate(float deltaTime)
    {
        AutoFindPathTipPanel.ProcessShow();
        time -= deltaTime;
        if (time > 0) return;
        // Starts afresh instead of adding, so a long frame sends one heartbeat, not several.
        time = NetManager.heartbeatTime;
        loginModule?.SendHeartbeat();
    }

    public override void LeaveState(GameState nextState)
    {
        Screens.CloseUI(EnumUIType.MainUI);
        Screens.CloseUI(EnumUIType.HeadUI);
    }
}
