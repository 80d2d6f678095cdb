using Engine.UI;

/// <summary>Words that hang over a head for a while.</summary>
public sealed class ChatBubble : Component
{
    public const float UsualSeconds = 5;

    static readonly Vector2 padding = new(28, 18);

    [Child("balloon")] readonly Sprite balloon = null!;
    [Child("content")] readonly Label LblContent = null!;

    double endTime;
    bool isNpcSpeak;

    /// <summary>None without the screen of the name plates.</summary>
    /// <param name="lift">Metres above the target.</param>
    public static ChatBubble? Show(Node? target, float lift, string text, float seconds, bool isNpcSpeak)
    {
        if (Screens.GetUIObject(EnumUIType.HeadUI) is not { } heads) return null;
        if (UIUtility.LoadAndInstance<ChatBubble>(heads, nameof(ChatBubble)) is not { } bubble) return null;
        bubble.Init(text, seconds, isNpcSpeak);
        bubble.Node.Need<UIFollowTarget>().addPosition = new(0, lift, 0);
        UIFollowTarget.Aim(bubble.Node, target);
        return bubble;
    }

    public void Init(string text, float seconds, bool isNpcSpeak)
    {
        (endTime, this.isNpcSpeak, LblContent.Text) = (Clock.Time + seconds, isNpcSpeak, text);
        balloon.Size = LblContent.PrintedSize + padding;
    }

    protected override void OnStep()
    {
        FadeBehindMainScreen();
        if (Clock.Time <= endTime) return;
        if (isNpcSpeak) ChatModule.Running?.ShowNextNpcBubble();
        Node.Destroy();
    }

    void FadeBehindMainScreen()
    {
        if (Node.Parent?.Get<UIHeadPanel>() is not { } heads) return;
        var foot = Node.LocalPosition.AsVector2();
        bool isCovered = heads.IsCovered(new(foot - new Vector2(balloon.Width / 2, 0), foot + new Vector2(balloon.Width / 2, balloon.Height)));
        Node.Get<Widget>()!.Alpha = isCovered ? 0 : 1;
    }
}
