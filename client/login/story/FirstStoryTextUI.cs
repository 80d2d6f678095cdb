/*
 * Shows the words of the current piece and offers the way past the story. The pieces steer it by
 * notifications: they change the text, withdraw the skip button, or bring it back as a jump into
 * the battle. Clicks go to the story process, which is also told when the window is released, so
 * that it can open it again while the story lasts.
 */
using Engine.UI;

/// <summary>The opening story's words. A click shows the way past it, once it has had a moment.</summary>
public sealed class FirstStoryTextUI : WindowUI
{
    /// <summary>Another text; the content is its row in the message table.</summary>
    public const string ChangeText = "ChangeText";

    public const string HideSkipButton = "HideSkipButton", ShowFirstBattleSkipButton = "ShowFirstBattleSkipButton";

    const float skipButtonWaitTime = 5, dissolveSeconds = 2;

    enum SkipType { Skip, Jump }

    [Child("Label_roleWords")] readonly Label label_text = null!;
    [Child("Skip_Button")] readonly Node button_Skip = null!;
    [Child("ShowSkip_Button")] readonly Node button_ShowSkip = null!;
    [Child("Bars")] readonly BlackUI bars = null!;

    SkipType skipType;
    bool canShowSkipButton = true;
    float skipButtonCurretnTime;

    protected override Backdrop Backdrop => Backdrop.None;

    static CreatePlayerStoryProcess? Process => HodgepodgeManager.Instance.FirstStoryProcess;

    public override void OnAwake()
    {
        button_Skip.OnClick(Skip);
        button_ShowSkip.OnClick(ButtonOnClick_ShowSkip);
        this.Listen(ChangeText, text => Say((int)text.Content!));
        this.Listen(HideSkipButton, () => button_Skip.Active = canShowSkipButton = false);
        // Shows the button even after HideSkipButton, because Skip tests for Jump before it looks
        // at canShowSkipButton.
        this.Listen(ShowFirstBattleSkipButton, () => (skipType, button_Skip.Active) = (SkipType.Jump, true));
        skipButtonCurretnTime = (float)Clock.Time;
    }

    public override void OnLoadData()
    {
        bars.ShowLeftRightBlack(true);
        // Opened without a row, as for the last picture, it says nothing until ChangeText arrives.
        if (Param(0, otherwise: -1) is not -1 and var firstStoryID) Say(firstStoryID);
    }

    public override void OnRelease()
    {
        LoadingManager.Instance.ShowPlace();
        Process?.ScreenClosed();
    }

    /// <summary>Fades with the picture behind it.</summary>
    public void Dissolve()
    {
        button_Skip.Active = false;
        // Only fades; the window is closed later, by the process's DissolveEnd.
        TweenAlpha.Begin(Node, dissolveSeconds, 0);
    }

    void Say(int id) => label_text.Text = LangStringDefine.GetString(id, Markup.Literal(ModuleHelper.sceneModule?.PBSelf?.CharName));

    void ButtonOnClick_ShowSkip()
    {
        // If the window woke at second 100, a click at 104 does nothing, one at 106 shows the
        // button, and another hides it.
        if (canShowSkipButton && Clock.Time - skipButtonCurretnTime >= skipButtonWaitTime) button_Skip.Active = !button_Skip.Active;
    }

    public void Skip()
    {
        if (skipType == SkipType.Jump) Process?.JumpStory();
        else if (canShowSkipButton) Process?.SkipStory();
    }
}
