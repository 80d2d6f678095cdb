/*
 * Wires the account buttons of the settings panel and fills in the label of the terms. Changing
 * account or role goes through a message box, whose callback asks GameStateManager for the next
 * state. The language button shows only if LanguageSelect allows it, and the terms open in a panel
 * or at the link from their table row.
 */
using Engine.UI;

/// <summary>The ways out of the world, the languages and the terms.</summary>
public sealed partial class SystemSettingPanel
{
    const int protocolDepth = 2008, protocolZ = 1500;

    [Child("Button_ChangeAccount")] readonly Button button_ChangeAccount = null!;
    [Child("Button_ChangeRole")] readonly Button button_ChangeRole = null!;
    [Child("Button_language")] readonly Button button_language = null!;
    [Child("Button_UserProtocol")] readonly Button button_UserProtocol = null!;
    [Child("Button_UserProtocol/Title_Label")] readonly Label label_UserProtocol = null!;

    /// <summary>
    /// Looked up afresh at each use, and null when the table has no row 1, so both callers match it
    /// against a pattern first.
    /// </summary>
    static UserProtocolPrototype? Protocol => PrototypeManager.Instance.GetPrototype<UserProtocolPrototype>(1);

    void WireAccount()
    {
        Ask(button_ChangeAccount, LangStringDefine.ReLogin_BackToLoginUI, GameStateManager.ReLoginState);
        Ask(button_ChangeRole, LangStringDefine.ChangeRole, GameStateManager.ReSelectPlayerState);
        Utilities.SetActive(button_language, LanguageSelect.IsShowBtn());
        UIExtraManager.SetButtonEventHandler(button_language, EnumButtonEvent.OnClick, (_, _, _, _) => LanguageSelect.ShowUI());
        UIExtraManager.SetButtonEventHandler(button_UserProtocol, EnumButtonEvent.OnClick, ButtonOnClick_UserProtocol);
        // A missing row or a null or empty desc1 fails the pattern, and the label keeps the text
        // it had.
        if (Protocol is { desc1.Length: > 0 } row) label_UserProtocol.Text = row.desc1;
    }

    /// <summary>
    /// SetActiveState can refuse the change; its result is dropped here, so the player then simply
    /// stays in the current state.
    /// </summary>
    static void Ask(Button button, int question, int state) => UIExtraManager.SetButtonEventHandler(button, EnumButtonEvent.OnClick, (_, _, _, _) =>
        UIControlCenter.UIPanelManager.OpenDoubleMessageBox(LangStringDefine.GetString(question), (_, _, _, _) => GameStateManager.Instance.SetActiveState(state)));

    static void ButtonOnClick_UserProtocol(ButtonScript button, object? args, object? param1, object? param2)
    {
        if (Protocol is not { } row) return;
        if (row.Link2 == "") UIControlCenter.UIPanelManager.OpenTopUI(protocolDepth, protocolZ, EnumUIType.UserSecretProtocolUI);
        else App.OpenUrl(row.Link2);
    }
}
