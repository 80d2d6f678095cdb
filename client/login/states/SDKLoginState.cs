/// <summary>The player tells the platform who he is.</summary>
public sealed class SDKLoginState : GameState
{
    /// <summary>The update's screen; none once it has closed.</summary>
    public static Node? Update => Node.FindInScenes("MainGame/UIRoot/UpdateUI");

    public override void EnterState(GameState? preState, object? param)
    {
        LogCtrl.Debug("SDKLoginState EnterState enter");
        Game.Instance.PlatformTools.AddClientLog(StatsGameInfoType.SdkLoginSatrt);
        Game.Instance.PlatformTools.Login("");
        LogCtrl.Debug("SDKLoginState EnterState end");
    }

    /// <summary>The update's screen stays until there is something to see behind it.</summary>
    public override void OnUpdate(float deltaTime)
    {
        if (SceneResMgr.Instance.is_loading) CloseUpdate();
    }

    public override void LeaveState(GameState nextState)
    {
        CloseUpdate();
        Screens.CloseMutexUI(EnumUIType.LoginTempUI);
    }

    static void CloseUpdate() => UpdateScreen.Close(Update);
}
