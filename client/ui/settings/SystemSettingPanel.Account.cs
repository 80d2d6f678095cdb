using Engine.UI;

/// <summary>The ways out of the world, the languages and the terms.</summary>
public sealed partial class SystemSettingPanel
{
    const int protocolDepth = 2008, protocolZ = 1500;
    const float secondsToBreakAway = 5;

    [Child("Button_ChangeAccount")] readonly Button button_ChangeAccount = null!;
    [Child("Button_ChangeRole")] readonly Button button_ChangeRole = null!;
    [Child("Button_BreakAwayBlock")] readonly Button button_BreakAwayBlock = null!;
    [Child("Button_Gift")] readonly Button button_Gift = null!;
    [Child("Button_notice")] readonly Button button_notice = null!;
    [Child("Button_language")] readonly Button button_language = null!;
    [Child("Button_UserProtocol")] readonly Button button_UserProtocol = null!;
    [Child("Button_UserProtocol/Title_Label")] readonly Label label_UserProtocol = null!;

    static UserProtocolPrototype? Protocol => UserProtocolPrototype.Of(1);

    void WireAccount()
    {
        Ask(button_ChangeAccount, LangStringDefine.ReLogin_BackToLoginUI, GameStateManager.ReLoginState,
            static () => Game.Instance.SDKHelper.ExitSendData());
        Ask(button_ChangeRole, LangStringDefine.ChangeRole, GameStateManager.ReSelectPlayerState,
            static () => Game.Instance.SDKHelper.LoginoutSendData());
        button_BreakAwayBlock.OnClick(ButtonOnClick_BreakAwayBlock);
        button_Gift.OnClick(static () => Screens.OpenMutexUI(EnumUIType.GiftBag));
        Utilities.SetActive(button_notice, NoticeWebView.IsShowBtn());
        button_notice.OnClick(ButtonOnClick_NoticeWebView);
        Utilities.SetActive(button_language, LanguageSelect.IsShowBtn());
        button_language.OnClick(LanguageSelect.ShowUI);
        button_UserProtocol.OnClick(ButtonOnClick_UserProtocol);
        // Chinese titles have marks within a sentence, but not on a button.
        if (Protocol is { desc1.Length: > 0 } row) label_UserProtocol.Text = row.desc1.Trim('《', '》');
    }

    /// <summary>Asks before the player leaves the world.</summary>
    static void Ask(Button button, int question, int state, Action report) => button.OnClick(() => Question.Ask(question, () =>
    {
        AntiAddictionManager.Send(entering: false);
        GameStateManager.Instance.SetActiveState(state);
        report();
    }));

    /// <summary>The server moves the player if he holds out to the end.</summary>
    static void ButtonOnClick_BreakAwayBlock()
    {
        if (EntityManager.User is { IsEnterFight: true })
        {
            MessageTipsManager.ShowMessage(LangStringDefine.NotInFight);
            return;
        }
        Screens.CloseMutexUI(EnumUIType.theSettingUI);
        UserActionListener.ListenInitiativeMove();       // who is stuck may still be running on the spot
        var leave = new ActionQueue();
        leave.QueueAction(PlayerModule.SendStuck);
        SmallProgressManager.Instance.ShowSmallProgress(
            secondsToBreakAway, new(Lang.BreakAwayBlock), leave, null,
            EnumUIType.Panel_SmallProgress, hideAll: true, isReplace: true);
    }

    static void ButtonOnClick_NoticeWebView()
    {
        var language = Game.Instance.ShowLanguage;
        if (LocalizationPrototype.All
            .Find(row => row.Language == language) is { Url.Length: > 0 } row)
            Screens.OpenMutexUI(EnumUIType.NoticeWebView, [row.Url]);
    }

    static void ButtonOnClick_UserProtocol()
    {
        if (Protocol is not { } row) return;
        if (row.Link2 == "") UIControlCenter.UIPanelManager.OpenTopUI(protocolDepth, protocolZ, EnumUIType.UserSecretProtocolUI);
        else
        {
            LogCtrl.Debug(row.Link2);
            App.OpenUrl(row.Link2);
        }
    }
}
