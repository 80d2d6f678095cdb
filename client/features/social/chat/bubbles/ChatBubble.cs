using Engine.UI;

/// <summary>Words that hang over a head for a while.</summary>
public sealed class ChatBubble : Component
{
    public const float UsualSeconds = 5;

    static readonly Vector2 padding = new(28, 18);
    static readonly List<ChatBubble> running = [];

    [Child("raised")] readonly Node raised = null!;
    [Child("words")] readonly Node words = null!;
    [Child("tip")] readonly Node tip = null!;
    [Child("balloon")] readonly Sprite balloon = null!;
    [Child("content")] readonly Label LblContent = null!;

    /// <summary>The speaker's own, right below.</summary>
    float plateHeight;

    /// <summary>How far the words have risen to be read; while their speaker walks they keep it as long as they can.</summary>
    float? risen;

    double endTime;
    bool isNpcSpeak;

    public static IReadOnlyList<ChatBubble> All => running;

    /// <summary>Of the words; none while they can't be seen.</summary>
    public Bounds? Place { get; private set; }

    /// <summary>It takes the place of what hung there, and lies over what others say. None without the screen of the name plates.</summary>
    /// <param name="lift">Metres above the target.</param>
    /// <param name="plate">The height of the speaker's plate, which it rises with.</param>
    public static ChatBubble? Show(Node? target, float lift, string text, float seconds, bool isNpcSpeak, float plate = 0)
    {
        if (Screens.GetUIObject(EnumUIType.HeadUI) is not { } heads) return null;
        var others = heads.GetAllBelow<ChatBubble>(inactiveToo: true);
        foreach (var said in others.Where(said => said.Node.Get<UIFollowTarget>()?.target == target))
        {
            said.Node.Active = false;
            said.Node.Destroy();
        }
        if (UIUtility.LoadAndInstance<ChatBubble>(heads, nameof(ChatBubble)) is not { } bubble) return null;
        int highest = others.Select(other => other.LblContent.Depth).Append(0).Max();
        foreach (var part in bubble.Node.GetAllBelow<Widget>(inactiveToo: true)) part.Depth += highest;
        bubble.plateHeight = plate;
        bubble.Init(text, seconds, isNpcSpeak);
        var follower = bubble.Node.Need<UIFollowTarget>();
        (follower.addPosition, follower.disableIfInvisible) = (new(0, lift, 0), false);     // the head may be in view below it
        UIFollowTarget.Aim(bubble.Node, target);
        bubble.KeepReadable(float.PositiveInfinity);
        return bubble;
    }

    public void Init(string text, float seconds, bool isNpcSpeak)
    {
        (endTime, this.isNpcSpeak, LblContent.Text) = (Clock.Time + seconds, isNpcSpeak, text);
        balloon.Size = LblContent.PrintedSize + padding;
    }

    protected override void OnEnabled() => running.Add(this);

    protected override void OnDisabled() => running.Remove(this);

    protected override void OnStep()
    {
        if (Clock.Time <= endTime) return;
        if (isNpcSpeak) ChatModule.Running?.ShowNextNpcBubble();
        Node.Destroy();
    }

    protected override void OnLastStep()
    {
        const float movePerSecond = 300;
        KeepReadable(movePerSecond * Clock.Delta);
    }

    /// <summary>
    /// It rises above news and refusals, or sinks below them where the main screen leaves no room above, and as long as the speaker's head
    /// is in view it stays inside the window. From that the words move aside while they still hang together with their tip, and a little up
    /// or down, even before his head; at worst they stand beside him without it. Else they can't be seen.
    /// </summary>
    void KeepReadable(float mostMove)
    {
        const float besideTip = 20, mostBeside = 100, mostRise = 150, mostLift = 80, mostSink = 110, step = 10, rim = 4, head = 60;
        if (Node.Parent?.Get<UIHeadPanel>() is not { } heads) return;
        var foot = Node.LocalPosition.AsVector2();
        float half = balloon.Width / 2, hanging = half - besideTip;
        var place = new Bounds(foot - new Vector2(half, 0), foot + new Vector2(half, balloon.Height));
        var name = foot - new Vector2(0, plateHeight);
        var edge = new Vector2(UIRoot.Current!.Width, UIRoot.Current.Height) / 2 - new Vector2(rim);
        bool isInView = Math.Abs(foot.X) < edge.X && foot.Y > -edge.Y && name.Y - head < edge.Y;
        var (above, below) = (heads.WayAboveTips(place.With(name), mostRise), heads.WayAboveTips(place, -mostRise));
        float? rise = null, aside = null;
        foreach (float most in (ReadOnlySpan<float>)[hanging, half + mostBeside])
        {
            aside ??= WayAside(above, most) ?? WayAside(risen, most);
            for (float away = 0; aside is null && away <= mostSink; away += step)
                aside = (away <= mostLift ? WayAside(above + away, most) : null) ?? WayAside(below - away, most);
        }
        if (risen is null) mostMove = float.PositiveInfinity;       // nobody has seen them elsewhere
        risen = aside is null ? null : rise;
        float now = raised.LocalPosition.Y;
        raised.LocalPosition = new(0, now + Math.Clamp((risen ?? 0) - now, -mostMove, mostMove), 0);
        words.LocalPosition = new(aside ?? 0, 0, 0);
        tip.Active = Math.Abs(words.LocalPosition.X) <= hanging;
        Place = aside is { } way && place.Moved(new(way, raised.LocalPosition.Y)) is var there && !heads.IsCovered(there) ? there : null;
        Node.Get<Widget>()!.Alpha = Place is null ? 0 : 1;

        float? WayAside(float? up, float most)
        {
            if (!isInView || up is not { } higher) return null;
            rise = Math.Min(higher, edge.Y - place.Max.Y);
            float inwards = Math.Clamp(0, -edge.X - place.Min.X, edge.X - place.Max.X);
            return inwards + heads.WayAside(place.Moved(new(inwards, rise.Value)), 2 * most) is { } way
                && Math.Abs(way) <= most && Math.Abs(foot.X + way) + half < edge.X + 1
                && heads.WayAboveTips(place.Moved(new(way, rise.Value)), most: 0) is not null ? way : null;
        }
    }
}
