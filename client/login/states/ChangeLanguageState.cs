/// <summary>Loads everything anew that has texts in it, and goes back to the login.</summary>
public sealed class ChangeLanguageState : GameState
{
    ChangeLanguageStateUI? ui;

    public override void EnterState(GameState? preState, object? param) => LoginScene.LeaveWorld(ShowProgress);

    public override void LeaveState(GameState nextState) => UpdateScreen.Close(ui?.Node);

    public override void OnUpdate(float deltaTime) { }

    void ShowProgress(string sceneName, bool success, object?[]? args)
    {
        UIControlCenter.Instance.On_Destroy();
        ResourcesManager.Instance.InitUpdateTips();
        ui = UpdateScreen.Open<ChangeLanguageStateUI>();
    }
}
