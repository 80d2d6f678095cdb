using Engine.UI;

/// <summary>Asks for the player's name where no platform knows it.</summary>
public sealed class LoginUITemp : WindowUI
{
    /// <summary>Where the last name is remembered.</summary>
    public const string key = "VQ.LOGIN.NAME";

    [Child("btn")] readonly Node btnLogin = null!;
    [Child("input")] readonly TextInput input = null!;

    protected override Backdrop Backdrop => Backdrop.None;

    public override void OnLoad()
    {
        input.Value = Store.GetText(key);
        input.Submitted += _ => Login();
        btnLogin.OnClick(Login);
        Focus.Set(input);
        this.Listen(NotificationNames.Login_SDKLoginSuccess, Close);
    }

    void Login()
    {
        string name = input.Value.Trim();
        Store.SetText(key, name);
        Store.Save();
        (Game.Instance.PlatformTools.SDKUid, Game.Instance.PlatformTools.SDKToken) = (name, name);
        ModuleHelper.loginModule?.GetAccountId();
    }
}
