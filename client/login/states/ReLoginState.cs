/// <summary>
/// Leaves the world for the login screen. The parameter is a text that tells the player why, or the platform's login of
/// another account.
/// </summary>
public sealed class ReLoginState : GameState
{
    public override void EnterState(GameState? preState, object? param) => LoginScene.LeaveWorld((_, _, _) =>
    {
        LoginScene.BeginAnew();
        LoginScene.Load((_, _, _) =>
        {
            GameStateManager.Instance.SetActiveState(GameStateManager.LoginState, param as string);
            if (param is DeviceEventData login) login.deviceEvent(login.data);
        });
    });

    public override void OnUpdate(float deltaTime) { }
    public override void LeaveState(GameState nextState) { }
}
