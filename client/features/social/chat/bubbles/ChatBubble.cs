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

    readonly KeptPlace kept = new();

    /// <summary>How far they have glided from their usual place.</summary>
    Vector2 now;

    UIHeadPanel heads = null!;
    UIHeadInfo? plate;
    double endTime;
    bool isNpcSpeak;

    public static IReadOnlyList<ChatBubble> All => running;

    /// <summary>Of the words; none while they can't be seen.</summary>
    public Bounds? Place { get; private set; }

    /// <summary>Where his name hangs.</summary>
    public Node? Speaker => Node.Get<UIFollowTarget>()?.target;

    /// <summary>Right above the speaker's name.</summary>
    Vector2 Foot => Node.LocalPosition.AsVector2();

    /// <summary>It takes the place of what hung there, and lies over what others say. None without the screen of the name plates.</summary>
    /// <param name="lift">Metres above the target.</param>
    /// <param name="plate">Words beside his face begin where his name ends.</param>
    public static ChatBubble? Show(Node? target, float lift, string text, float seconds, bool isNpcSpeak, UIHeadInfo? plate = null)
    {
        if (Screens.GetUI<UIHeadPanel>(EnumUIType.HeadUI) is not { } heads) return null;
        var others = heads.Node.GetAllBelow<ChatBubble>(inactiveToo: true);
        foreach (var said in others.Where(said => said.Speaker == target))
        {
            said.Node.Active = false;
            said.Node.Destroy();
        }
        if (UIUtility.LoadAndInstance<ChatBubble>(heads.Node, nameof(ChatBubble)) is not { } bubble) return null;
        int highest = others.Select(other => other.LblContent.Depth).Append(0).Max();
        foreach (var part in bubble.Node.GetAllBelow<Widget>(inactiveToo: true)) part.Depth += highest;
        (bubble.heads, bubble.plate) = (heads, plate);
        bubble.Init(text, seconds, isNpcSpeak);
        var follower = bubble.Node.Need<UIFollowTarget>();
        (follower.addPosition, follower.disableIfInvisible) = (new(0, lift, 0), false);     // the head may be in view below it
        UIFollowTarget.Aim(bubble.Node, target);
        heads.KeepWordsApart(deltaTime: 0);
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

    /// <summary>As long as the speaker's face is in view they stay inside the window, over his head or beside his face.</summary>
    /// <param name="taken">What lies there already.</param>
    public void KeepReadable(List<Bounds> taken, float deltaTime)
    {
        const float rim = 4, toFace = 50, toChin = 100, besideTip = 24, halfBody = 40, row = 40;
        var half = new Vector2(balloon.Width / 2, 0);
        var usual = new Bounds(Foot - half, Foot + half + new Vector2(0, balloon.Height));
        var edge = new Vector2(UIRoot.Current!.Width, UIRoot.Current.Height) / 2 - new Vector2(rim);
        var inwards = new Vector2(Math.Clamp(0, -edge.X - usual.Min.X, edge.X - usual.Max.X), Math.Min(0, edge.Y - usual.Max.Y));
        var face = Foot - new Vector2(0, toFace);
        bool isInView = raised.Active && Math.Abs(Foot.X) < edge.X && Foot.Y > -edge.Y && Foot.Y - toChin < edge.Y
            && !heads.IsCovered(new(face, face));
        usual = usual.Moved(inwards);
        var name = plate is { IsInView: true } ? plate.NameRoom.Moved(plate.Offset) : Bounds.None;
        var (left, right) = (half.X + Math.Max(halfBody, Foot.X - name.Min.X), half.X + Math.Max(halfBody, name.Max.X - Foot.X));
        var (end, low) = (half.X - besideTip, -balloon.Height / 2 - toFace);
        ReadOnlySpan<Vector2> ways =
        [
            new(0, 0), new(-end, 0), new(end, 0), new(0, row), new(-end, row), new(end, row),
            new(-left, low), new(right, low), new(-left, low + row), new(right, low + row), new(-left, low - row), new(right, low - row),
        ];
        kept.Choose(usual, ways, taken);
        if (kept.Way is { } way) now = Place is null || heads.IsCovered(usual.Moved(now)) ? way : UIHeadPanel.Glide(now, way, deltaTime);
        Place = isInView && kept.Way is not null ? usual.Moved(now) : null;
        Node.Get<Widget>()!.Alpha = Place is null ? 0 : 1;
        PointAtSpeaker(inwards + now);
    }

    /// <summary>Down at him, or sideways when they stand beside his face.</summary>
    void PointAtSpeaker(Vector2 from)
    {
        const float outside = 3, corner = 20, toFace = 50;
        var (half, foot) = (balloon.Width / 2, balloon.Node.LocalPosition.Y);
        int side = Math.Abs(from.X) > half ? Math.Sign(from.X) : 0;
        raised.LocalPosition = new(0, from.Y, 0);
        words.LocalPosition = new(from.X, 0, 0);
        tip.LocalPosition = side == 0 ? new(0, foot - outside, 0)
            : new(from.X - side * (half + outside), foot + Math.Clamp(-from.Y - toFace, corner, balloon.Height - corner), 0);
        tip.LocalRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, -side * MathF.PI / 2);
    }
}
