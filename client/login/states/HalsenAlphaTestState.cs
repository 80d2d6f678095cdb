/// <summary>A shortcut for tests: goes straight into the world with a character of one kind, and makes it if need be.</summary>
public sealed class HalsenAlphaTestState : GameState
{
    const int career = 201;

    LoginModule? module;

    public override void EnterState(GameState? preState, object? param)
    {
        module = ModuleHelper.loginModule;
        if (module is null) GameStateManager.Instance.SetActiveState(GameStateManager.LoginState);
        else if (module.PlayerInfos.FirstOrDefault(role => role.Career == career) is { } role) module.SendLoginGate(role.RoleID);
        else LoginModule.SendCreatePlayer(career, Store.GetText(LoginUITemp.key), 1, 1, 1);
    }

    public override void OnUpdate(float deltaTime) { }
    public override void LeaveState(GameState nextState) { }
}
