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

    /// <summary>How far the window's edge has pushed the words from their usual place, and the way from there to a free one.</summary>
    Vector2 inwards, way;

    /// <summary>How far they have glided on that way.</summary>
    Vector2 now;

    UIHeadPanel heads = null!;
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
    public static ChatBubble? Show(Node? target, float lift, string text, float seconds, bool isNpcSpeak)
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
        bubble.heads = heads;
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

    /// <summary>
    /// As long as the speaker's face is in view they stay inside the window, and clear of what lies there. They hang above him, at worst
    /// beside him; where no tip could show who speaks they can't be seen.
    /// </summary>
    public void KeepReadable(float deltaTime)
    {
        const float rim = 4, toChin = 100;
        var half = new Vector2(balloon.Width / 2, 0);
        var usual = new Bounds(Foot - half, Foot + half + new Vector2(0, balloon.Height));
        var edge = new Vector2(UIRoot.Current!.Width, UIRoot.Current.Height) / 2 - new Vector2(rim);
        inwards = new(Math.Clamp(0, -edge.X - usual.Min.X, edge.X - usual.Max.X), Math.Min(0, edge.Y - usual.Max.Y));
        var face = Foot - new Vector2(0, UIHeadPanel.FaceBelowWords);
        bool isInView = raised.Active && Math.Abs(Foot.X) < edge.X && Foot.Y > -edge.Y && Foot.Y - toChin < edge.Y
            && !heads.IsCovered(new(face, face));
        var room = usual.Moved(inwards);
        var free = isInView ? heads.RoomForWords(this, room, way) : null;
        way = free ?? default;
        now = Place is null || heads.IsCovered(room.Moved(now)) ? way : UIHeadPanel.Glide(now, way, deltaTime);
        Place = free is not null && room.Moved(now) is var place && !heads.IsCovered(place) ? place : null;
        Node.Get<Widget>()!.Alpha = Place is null ? 0 : 1;
        raised.LocalPosition = new(0, inwards.Y + now.Y, 0);
        words.LocalPosition = new(inwards.X + now.X, 0, 0);
        PointAtSpeaker();
    }

    /// <summary>Down at him, or sideways when they stand beside his face.</summary>
    void PointAtSpeaker()
    {
        const float outside = 3, corner = 20;
        var (aside, foot) = (inwards.X + now.X, balloon.Node.LocalPosition.Y);
        bool isBelow = HangsTogether(now);
        tip.Active = isBelow || StandsBeside(now);
        tip.LocalPosition = isBelow ? new(0, foot - outside, 0)
            : new(aside - Math.Sign(aside) * (balloon.Width / 2 + outside), foot + Math.Min(FaceAbove(now), balloon.Height - corner), 0);
        tip.LocalRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, isBelow ? 0 : -Math.Sign(aside) * MathF.PI / 2);
    }

    /// <summary>How far above their lower edge his face is.</summary>
    float FaceAbove(Vector2 way) => -inwards.Y - way.Y - UIHeadPanel.FaceBelowWords;

    /// <summary>Whether a tip at their side shows who speaks.</summary>
    bool StandsBeside(Vector2 way)
    {
        const float corner = 12, halfFace = 20, halfBody = 30;
        float face = FaceAbove(way);
        return Math.Abs(inwards.X + way.X) > balloon.Width / 2 + halfBody && face > corner && face < balloon.Height + halfFace;
    }

    /// <summary>Whether a tip below them shows who speaks: no button is between them and him, and they don't hang over the player.</summary>
    bool HangsTogether(Vector2 way)
    {
        const float besideTip = 20, toHead = 60;
        var (half, aside) = (balloon.Width / 2, inwards.X + way.X);
        return Math.Abs(aside) <= half - besideTip && way.Y >= -toHead
            && !heads.IsCovered(Below(-besideTip, besideTip)) && !heads.IsPlayer(Below(aside - half, aside + half));

        Bounds Below(float left, float right) => new(Foot + new Vector2(left, 0), Foot + new Vector2(right, way.Y));
    }

    /// <summary>What speaks against a way for them, in units of the interface.</summary>
    public float Doubt(Vector2 way)
    {
        const float mostUp = 100, mostAside = 100, beside = 150;
        if (way.Y > mostUp || Math.Abs(inwards.X + way.X) > balloon.Width / 2 + mostAside) return float.PositiveInfinity;
        return HangsTogether(way) ? 0 : StandsBeside(way) ? beside : float.PositiveInfinity;
    }
}
