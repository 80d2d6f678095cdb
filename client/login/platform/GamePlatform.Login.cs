public sealed partial class GamePlatform
{
    /// <summary>Begins the platform's own login; its end comes as a callback.</summary>
    public void Login(string json)
    {
        if (Game.Instance.isUseSDK) UIControlCenter.UIPanelManager.OpenMessageTips(loggingIn);      // else the player is asked, and sees that
        device.Login(json);
    }
}
