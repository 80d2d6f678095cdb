/// <summary>Leaves the world for the list of characters on the same server.</summary>
public sealed class ReSelectPlayerState : GameState
{
    /// <summary>
    /// Works as a chain in which each step starts from the callback of the one before: leave the
    /// world, begin the login data anew, load the login scene, ask for the server list.
    /// </summary>
    public override void EnterState(GameState? preState, object? param) => LoginScene.LeaveWorld((_, _, _) =>
    {
        // Keeps the server's id and name across the reset, or 0 and "" if there was no earlier
        // data.
        LoginScene.BeginAnew(static (before, after) =>
            (after.CurrentServerId, after.CurrentServerName) = (before?.CurrentServerId ?? 0, before?.CurrentServerName ?? ""));
        Screens.OpenUI(EnumUIType.HeadUI);
        AudioManager.Instance.PlayAudio(LoginScene.Music);
        LoginScene.Load((_, _, _) =>        // the characters need a place to stand
        {
            MessageController.Instance.AddNotification(NotificationNames.Login_GetServerList, HandleGetServerList);
            ModuleHelper.loginModule?.GetServerList();
        });
    });

    public override void OnUpdate(float deltaTime) { }

    public override void LeaveState(GameState nextState) =>
        MessageController.Instance.RemoveNotification(NotificationNames.Login_GetServerList, HandleGetServerList);

    /// <summary>
    /// Cuts the old connection first. Without a login module it ends there; without a last server
    /// it falls back to the login state.
    /// </summary>
    void HandleGetServerList(Notification notification)
    {
        NetManager.Instance.DisConnect();
        if (ModuleHelper.loginModule is not { } login) return;
        if (login.GetLastLoginServer() is { } server) login.ConnectServer(server.Host, server.Port);
        else GameStateManager.Instance.SetActiveState(GameStateManager.LoginState,
            Lang.Server_None);
    }
}
