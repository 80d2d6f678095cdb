using Engine.UI;

/// <summary>The opening story's pictures and words. A click shows the way past them, once they had a moment.</summary>
public sealed class FirstStoryTextUI : WindowUI
{
    /// <summary>Another text; the content is its row in the message table.</summary>
    public const string ChangeText = "ChangeText";

    public const string HideSkipButton = "HideSkipButton", ShowFirstBattleSkipButton = "ShowFirstBattleSkipButton";

    const float skipButtonWaitTime = 5;

    [Child("pictures")] readonly Node pictures = null!;
    [Child("Label_roleWords")] readonly Label label_text = null!;
    [Child("Skip_Button")] readonly Node button_Skip = null!;
    [Child("ShowSkip_Button")] readonly Node button_ShowSkip = null!;
    [Child("Bars")] readonly BlackUI bars = null!;

    CreatePlayerStoryProcess? process;
    bool canShowSkipButton = true, jumps;
    float skipButtonCurretnTime;

    protected override Backdrop Backdrop => Backdrop.None;

    public override void OnAwake()
    {
        button_Skip.OnClick(Skip);
        button_ShowSkip.OnClick(ShowSkip);
        this.Listen(ChangeText, Say);
        this.Listen(HideSkipButton, () => button_Skip.Active = canShowSkipButton = false);
        this.Listen(ShowFirstBattleSkipButton, () => button_Skip.Active = jumps = true);
        skipButtonCurretnTime = (float)Clock.Time;
    }

    public override void OnLoadData() => bars.ShowLeftRightBlack(true);

    /// <summary>Lets the world show through, more and more.</summary>
    public void Dissolve(float seconds) => TweenAlpha.Begin(Node, seconds, 0);

    /// <summary>Takes the story that it belongs to.</summary>
    public override void SetUI(object?[] uiParams) => process = Param<CreatePlayerStoryProcess?>(0, null);

    /// <summary>Puts a piece of the story in front of the others.</summary>
    public CreatePlayerStory Add(Node piece)
    {
        int depth = pictures.NextDepth();
        var copy = pictures.AddChild(piece);
        copy.Get<Widget>()!.Depth = depth;
        return copy.Get<CreatePlayerStory>()!;
    }

    void Say(Notification notification)
    {
        if (notification.Content is int id) label_text.Text = LangStringDefine.GetString(id, Markup.Literal(ModuleHelper.sceneModule?.PBSelf?.CharName));
    }

    void ShowSkip()
    {
        if (canShowSkipButton && Clock.Time - skipButtonCurretnTime >= skipButtonWaitTime) button_Skip.Active = !button_Skip.Active;
    }

    void Skip()
    {
        button_Skip.Active = false;
        if (jumps) process?.JumpStory();
        else process?.SkipStory();
    }
}
