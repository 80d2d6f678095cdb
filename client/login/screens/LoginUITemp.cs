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
        base.OnLoad();
    }

    void Login()
    {
        string name = input.Value.Trim();
        Store.SetText(key, name);
        Store.Save();
        (Game.Instance.PlatformTools.SDKUid, Game.Instance.PlatformTools.SDKToken) = (name, name);
        ModuleManager.Instance.GetModule<LoginModule>()?.GetAccountId();
    }
}
