using System.Globalization;
using Engine.UI;

/// <summary>
/// Texts that pop up and drift away: damage, misses, gains. They keep out of each other's way. The labels are
/// used again and again, and live as long as this is enabled.
/// </summary>
public sealed class HUDText : Component
{
    /// <summary>One text, shown or put by.</summary>
    public sealed class Entry(Label label)
    {
        public Label label { get; } = label;
        public HUDTextParam param { get; internal set; } = null!;

        /// <summary>When it appeared, in real seconds since the start.</summary>
        public double time { get; internal set; }

        /// <summary>How much of it shows; it fades where it can't be read.</summary>
        internal float shown;
    }

    const float lineHeight = 1.15f;

    static readonly List<HUDText> running = [];

    /// <summary>Oldest first.</summary>
    readonly List<Entry> mList = [];

    readonly Stack<Entry> mUnused = new();

    /// <summary>None before the first of them.</summary>
    KeptPlace? kept;

    /// <summary>How far they have glided from their usual place.</summary>
    Vector2 now;

    static HUDTextData HudTextData => HUDTextData.Shared;

    /// <summary>Those with something to see. Who came first chooses his place first.</summary>
    public static IReadOnlyList<HUDText> All => running;

    /// <summary>Over whose head they are; none for what the player gains.</summary>
    public CharacterEntity? Whose { get; set; }

    public bool isVisible => mList.Count > 0;

    /// <summary>What can be seen, oldest first.</summary>
    public IReadOnlyList<Entry> Entries => mList;

    /// <summary>Shows what happened in a fight; some kinds have a word of their own, above the content or instead of it.</summary>
    public void CreateText(EnumHUDType type, object content, EnumHUDTarget target)
    {
        switch (type)
        {
            case EnumHUDType.Crit:
                if (Add(type, Lang.HUD_Crit, target) is { } word) word.label.FontSize /= 2;
                Add(type, $"{content}", target);
                break;
            case EnumHUDType.Immune: Add(type, Lang.HUD_Immune, target); break;
            case EnumHUDType.Evade: Add(type, Lang.HUD_Evade, target); break;
            case EnumHUDType.Normal: Add(type, $"{content}", target); break;
            default: Add(type, content, target); break;
        }
    }

    /// <summary>Shows a text, or a number with its sign; none while this is disabled.</summary>
    public Entry? Add(EnumHUDType type, object content, EnumHUDTarget target)
    {
        if (!Running) return null;
        var entry = Create(HudTextData.GetCurrentParam(type, target, content));
        entry.label.Text = TextOf(content);
        PlayTweenList(Clock.RealTime);
        return entry;
    }

    public Entry? AddTextColor(EnumHUDType type, object content, EnumHUDTarget target, Colour colour)
    {
        var entry = Add(type, content, target);
        if (entry is not null) (entry.label.Colour, entry.label.TopColour, entry.label.BottomColour) = (colour, Colour.White, Colour.White);
        return entry;
    }

    public void Delete(Entry entry)
    {
        mList.Remove(entry);
        if (!isVisible) running.Remove(this);
        entry.label.Node.Active = false;
        mUnused.Push(entry);
    }

    /// <summary>
    /// Beside what lies there: where heads are close together, as in a melee, one's stand beside the other's. A boss's head may be
    /// out of sight, and they come from his body then.
    /// </summary>
    /// <param name="taken">What lies there already; they add their own place.</param>
    /// <param name="hides">Behind which each of them fades.</param>
    public void KeepReadable(List<Bounds> taken, List<Bounds> hides, float deltaTime)
    {
        const float half = 45, below = 15, above = 75, aside = 120, row = 50;
        var foot = Node.Position.AsVector2() - now;
        var usual = new Bounds(foot - new Vector2(half, below), foot + new Vector2(half, above));
        float toFeet = Whose is { } who && Camera.Main is { } camera
            ? foot.Y - UIRoot.Current!.FromView(camera.WorldToViewport(who.position).AsVector2()).Y : 0;
        ReadOnlySpan<Vector2> ways =
        [
            new(0, 0), new(0, row), new(-aside, 0), new(aside, 0), new(-aside, row), new(aside, row), new(-aside, -row), new(aside, -row),
            new(0, -toFeet / 2), new(0, -toFeet), new(0, -toFeet * 1.5f),
        ];
        bool isNew = kept is null;
        (kept ??= new()).Choose(usual, ways, taken);
        var way = kept.Way ?? now;
        taken.Add(usual.Moved(way));
        way = isNew ? way : UIHeadPanel.Glide(now, way, deltaTime);
        Node.LocalPosition += new Vector3(way - now, 0);
        now = way;
        foreach (var entry in mList) entry.label.Alpha *= Shown(entry, hides, deltaTime);
    }

    protected override void OnLateStep() => PlayTweenList(Clock.RealTime);

    protected override void OnDisabled()
    {
        running.Remove(this);
        Release();
    }

    /// <summary>When there are too many now, the oldest goes, of whatever kind.</summary>
    Entry Create(HUDTextParam look)
    {
        var entry = mUnused.TryPop(out var old) ? old : new(Node.AddWidget<Label>());
        (entry.param, entry.time, entry.shown) = (look, Clock.RealTime, -1);
        Dress(entry.label, look);
        entry.label.Node.Active = true;
        if (!isVisible)
        {
            kept = null;
            running.Add(this);
        }
        mList.Add(entry);
        if (look.maxCount > 0 && mList.Count > look.maxCount) Delete(mList[0]);
        return entry;
    }

    void Release()
    {
        foreach (var entry in mList.Concat(mUnused)) ReleaseItem(entry);
        mList.Clear();
        mUnused.Clear();
    }

    static void ReleaseItem(Entry entry) => entry.label.Node.Destroy();

    void PlayTweenList(double now)
    {
        var stack = new HUDStack();
        for (int i = mList.Count - 1; i >= 0; i--)
        {
            var (entry, look) = (mList[i], mList[i].param);
            float time = (float)(now - entry.time), scale = look.ScaleAt(time);
            if (time > look.End)
            {
                Delete(entry);
                continue;
            }
            var label = entry.label;
            var place = stack.Next(look, time, new Vector2(label.Width, label.FontSize * lineHeight) * scale, look.Overlay);
            label.Node.LocalPosition = new(place.X, place.Y, 0);
            label.Node.LocalScale = new(scale, scale, 1);
            label.Alpha = look.AlphaCurve.At(time);
        }
    }

    static Bounds PlaceOf(Label label)
    {
        var (middle, half) = (label.Node.Position.AsVector2(), new Vector2(label.Width, label.FontSize) / 2);
        return new(middle - half, middle + half);
    }

    static float Shown(Entry entry, List<Bounds> hides, float deltaTime)
    {
        const float fadePerSecond = 6;
        int wanted = PlaceOf(entry.label).Across(hides) is null ? 1 : 0;
        float step = entry.shown < 0 ? 1 : fadePerSecond * deltaTime;
        return entry.shown = Math.Clamp(wanted, Math.Max(0, entry.shown) - step, Math.Max(0, entry.shown) + step);
    }

    static void Dress(Label label, HUDTextParam look)
    {
        label.FontSize = look.fontSize;
        label.Bold = look.bold;
        label.Effect = look.effect;
        label.EffectColour = look.effectColor;
        label.Colour = look.applyGradient ? Colour.White : look.TextColor;
        (label.TopColour, label.BottomColour) = look.applyGradient ? (look.gradientTop, look.gradienBottom) : (Colour.White, Colour.White);
    }

    static string TextOf(object content) => content is int or float
        ? MathF.Round(Convert.ToSingle(content, CultureInfo.InvariantCulture)).ToString("+0;-0;+0", CultureInfo.InvariantCulture)
        : $"{content}";
}
