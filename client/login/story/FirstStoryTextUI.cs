using Engine.UI;

/// <summary>The opening story's pictures and words. A click shows the way past them, once they had a moment.</summary>
public sealed class FirstStoryTextUI : WindowUI
{
    /// <summary>Another text; the content is its row in the message table.</summary>
    public const string ChangeText = "ChangeText";

    public const string HideSkipButton = "HideSkipButton", ShowFirstBattleSkipButton = "ShowFirstBattleSkipButton";

    const float skipButtonWaitTime = 5, dissolveSeconds = 2;
    const int depthsOfAPiece = 100;

    enum SkipType { Skip, Jump }

    [Child("pictures")] readonly Node pictures = null!;
    [Child("Label_roleWords")] readonly Label label_text = null!;
    [Child("Skip_Button")] readonly Node button_Skip = null!;
    [Child("ShowSkip_Button")] readonly Node button_ShowSkip = null!;
    [Child("Bars")] readonly BlackUI bars = null!;

    SkipType skipType;
    bool canShowSkipButton = true;
    float skipButtonCurretnTime;
    int rearmost;

    protected override Backdrop Backdrop => Backdrop.None;

    static CreatePlayerStoryProcess? Process => HodgepodgeManager.Instance.FirstStoryProcess;

    /// <summary>A copy whose widgets lie one over the other from this depth on.</summary>
    public static Node Stack(Node template, Node parent, int depth)
    {
        var copy = parent.AddChild(template);
        foreach (var widget in copy.GetAllBelow<Widget>(inactiveToo: true)) widget.Depth = depth++;
        return copy;
    }

    public override void OnAwake()
    {
        button_Skip.OnClick(ButtonOnClick_Skip);
        button_ShowSkip.OnClick(ButtonOnClick_ShowSkip);
        this.Listen(ChangeText, Say);
        this.Listen(HideSkipButton, () => button_Skip.Active = canShowSkipButton = false);
        this.Listen(ShowFirstBattleSkipButton, () => (skipType, button_Skip.Active) = (SkipType.Jump, true));
        skipButtonCurretnTime = (float)Clock.Time;
    }

    public override void OnLoadData()
    {
        bars.ShowLeftRightBlack(true);
        if (Param(0, otherwise: -1) is not -1 and var firstStoryID) label_text.Text = LangStringDefine.GetString(firstStoryID);
    }

    /// <summary>The pictures cover a window of any shape.</summary>
    public override void OnUpdate(float deltaTime)
    {
        if (UIRoot.Current is not { } root) return;
        float cover = Math.Max(root.Width / UIRoot.DesignWidth, root.Height / UIRoot.DesignHeight);
        pictures.LocalScale = new(cover, cover, 1);
    }

    public override void OnRelease() => Process?.ScreenClosed();

    /// <summary>Lets the world show through, more and more.</summary>
    public void Dissolve()
    {
        button_Skip.Active = false;
        TweenAlpha.Begin(Node, dissolveSeconds, 0);
    }

    /// <summary>Puts a piece of the story, hidden, behind the others.</summary>
    public CreatePlayerStory Add(Node piece)
    {
        var copy = Stack(piece, pictures, rearmost -= depthsOfAPiece);
        copy.Active = false;
        return copy.Get<CreatePlayerStory>()!;
    }

    public void ClearPieces()
    {
        foreach (var piece in pictures.GetAllBelow<CreatePlayerStory>(inactiveToo: true))
        {
            piece.Node.Active = false;      // its clips must call no step in the rest of this frame
            piece.Node.Destroy();
        }
    }

    void Say(Notification notification)
    {
        string name = Markup.Literal(ModuleHelper.sceneModule?.PBSelf?.CharName);
        if (notification.Content is int id) label_text.Text = LangStringDefine.GetString(id, name);
    }

    void ButtonOnClick_ShowSkip()
    {
        if (canShowSkipButton && Clock.Time - skipButtonCurretnTime >= skipButtonWaitTime) button_Skip.Active = !button_Skip.Active;
    }

    void ButtonOnClick_Skip()
    {
        if (skipType == SkipType.Jump) Process?.JumpStory();
        else Process?.SkipStory();
    }
}
