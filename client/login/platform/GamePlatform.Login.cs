public sealed partial class GamePlatform
{
    /// <summary>Begins the platform's own login; its end comes as a callback.</summary>
    public void Login(string json)
    {
        // Else the player is asked, and sees that.
        if (Game.Instance.isUseSDK) UIControlCenter.UIPanelManager.OpenMessageTips(LangStringDefine.LoggingIn);
        device.Login(json);
    }
}
