/// <summary>The login screen is open. The parameter is a text that tells the player why he is here again.</summary>
public sealed class LoginState : GameState
{
    public override void EnterState(GameState? preState, object? param)
    {
        Screens.OpenMutexUI(EnumUIType.LoginUI, param is string reason ? [reason] : []);
        Screens.OpenUI(EnumUIType.HeadUI);
        Packet.G_AesKey = null;
        SystemSettingManager.Instance.Load();
        AudioManager.Instance.PlayAudio(LoginScene.Music);
        if (Game.Instance is { isUseSDK: false, PlatformTools.SDKUid.Length: 0 }) Game.Instance.PlatformTools.Login("");
    }

    public override void OnUpdate(float deltaTime) { }

    public override void LeaveState(GameState nextState) => Screens.CloseMutexUI(EnumUIType.LoginUI);
}
