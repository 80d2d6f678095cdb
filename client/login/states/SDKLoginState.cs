/// <summary>The player tells the platform who he is.</summary>
public sealed class SDKLoginState : GameState
{
    public override void EnterState(GameState? preState, object? param)
    {
        LogCtrl.Debug("SDKLoginState EnterState enter");
        Game.Instance.PlatformTools.AddClientLog(StatsGameInfoType.SdkLoginSatrt);
        Game.Instance.PlatformTools.Login("");
        LogCtrl.Debug("SDKLoginState EnterState end");
    }

    public override void OnUpdate(float deltaTime) { }

    public override void LeaveState(GameState nextState)
    {
        Node.FindInScenes("MainGame/UIRoot/UpdateUI")?.Destroy();
        UIControlCenter.UIManager.CloseMutexUI(EnumUIType.LoginTempUI);
    }
}
