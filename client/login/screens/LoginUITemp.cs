using Engine.UI;

/// <summary>Asks for the player's name where no platform knows it.</summary>
public sealed class LoginUITemp : BaseUI
{
    /// <summary>Where the last name is remembered.</summary>
    public const string key = "VQ.LOGIN.NAME";

    [Child("btn")] readonly Node btnLogin = null!;
    [Child("input")] readonly TextInput input = null!;

    public override void OnLoad()
    {
        UIControlCenter.UIManager.Set2Top(Node);
        input.Value = Store.GetText(key);
        input.Submitted += _ => Login();
        UIExtraManager.SetButtonEventHandler(btnLogin, EnumButtonEvent.OnClick, (_, _, _, _) => Login());
        Focus.Set(input);
        MessageController.Instance.AddNotification(NotificationNames.Login_SDKLoginSuccess, handleSDKLoginSuccess);
        base.OnLoad();
    }

    public override void OnRelease()
    {
        MessageController.Instance.RemoveNotification(NotificationNames.Login_SDKLoginSuccess, handleSDKLoginSuccess);
        base.OnRelease();
    }

    static void handleSDKLoginSuccess(Notification notification) => UIControlCenter.UIManager.CloseMutexUI(EnumUIType.LoginTempUI);

    void Login()
    {
        string name = input.Value.Trim();
        Store.SetText(key, name);
        Store.Save();
        (Game.Instance.PlatformTools.SDKUid, Game.Instance.PlatformTools.SDKToken) = (name, name);
        ModuleHelper.loginModule?.GetAccountId();
    }
}
