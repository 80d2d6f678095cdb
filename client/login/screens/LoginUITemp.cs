using Engine.UI;

/// <summary>Asks for the player's name where no platform knows it.</summary>
public sealed class LoginUITemp : WindowUI
{
    /// <summary>Where the last name is remembered.</summary>
    public const string key = "VQ.LOGIN.NAME";

    /// <summary>The log's line for the end of the start.</summary>
    public const string Asking = "The game asks for a name.";

    const string uidKey = "LoginUITemp_uid", tokenKey = "LoginUITemp_token";

    /// <summary>Logs in with a platform's account instead of the name: the one given here, else the last one.</summary>
    [Setting] public bool use_sdk;
    [Setting] public string uid = "", token = "";

    [Child("logo")] readonly Node logo = null!;
    [Child("btn")] readonly Node btnLogin = null!;
    [Child("input")] readonly TextInput input = null!;

    protected override Backdrop Backdrop => Backdrop.None;

    public override void OnLoad()
    {
        logo.Active = Screens.GetUIObject(EnumUIType.LoginUI) is null;      // which has one of its own
        input.Value = Store.GetText(key);
        input.Submitted += _ => Login();
        btnLogin.OnClick(Login);
        Log.Debug(Asking);
        this.Listen(NotificationNames.Login_SDKLoginSuccess, Close);
    }

    void Login()
    {
        string name = input.Value.Trim();
        var account = use_sdk ? PlatformAccount() : (Uid: name, Token: name);
        if (account.Uid == "")
        {
            MessageTipsManager.ShowMessage(LangStringDefine.Login_NameMissing);
            Focus.Set(input);
            return;
        }
        Store.SetText(key, name);
        Store.Save();
        (Game.Instance.PlatformTools.SDKUid, Game.Instance.PlatformTools.SDKToken) = account;
        ModuleHelper.loginModule?.GetAccountId();
    }

    (string Uid, string Token) PlatformAccount()
    {
        if (uid == "") uid = Store.GetText(uidKey);
        else Store.SetText(uidKey, uid);
        if (token == "") token = ProtectedStore.Get(tokenKey);
        else ProtectedStore.Set(tokenKey, token);
        return (uid, token);
    }
}
