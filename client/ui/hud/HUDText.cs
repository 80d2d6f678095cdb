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

        /// <summary>How much of it shows; it goes where it would be in the way.</summary>
        internal float shown;
    }

    const float lineHeight = 1.15f;

    /// <summary>Oldest first.</summary>
    readonly List<Entry> mList = [];

    readonly Stack<Entry> mUnused = new();

    static HUDTextData HudTextData => HUDTextData.Shared;

    /// <summary>Whether a text there would cover something, or be cut off. The place is the interface's.</summary>
    public Predicate<Bounds>? IsInTheWay { get; set; }

    /// <summary>How far texts there have to move sideways to be read beside what keeps its place; none when that is farther than they may.</summary>
    public Func<Bounds, float, float?>? WayAside { get; set; }

    /// <summary>How far they stand beside their place.</summary>
    public float Aside { get; private set; }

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
        entry.label.Node.Active = false;
        mUnused.Push(entry);
    }

    protected override void OnLastStep() => PlayTweenList(Clock.RealTime);

    protected override void OnDisabled() => Release();

    /// <summary>When there are too many now, the oldest goes, of whatever kind.</summary>
    Entry Create(HUDTextParam look)
    {
        var entry = mUnused.TryPop(out var old) ? old : new(Node.AddWidget<Label>());
        (entry.param, entry.time, entry.shown) = (look, Clock.RealTime, -1);
        Dress(entry.label, look);
        entry.label.Node.Active = true;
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
        var room = Bounds.None;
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
            var place = stack.Next(look, time, new(label.Width, label.FontSize * lineHeight), look.Overlay);
            label.Node.LocalPosition = new(place.X + Aside, place.Y, 0);
            label.Node.LocalScale = new(scale, scale, 1);
            label.Alpha = look.AlphaCurve.At(time) * Shown(entry);
            room = room.With(PlaceOf(label));
        }
        StepAside(room);
    }

    /// <summary>The first one at once; later they glide, and stay there until they have gone.</summary>
    void StepAside(Bounds room)
    {
        const float most = 150, movePerSecond = 400;
        if (!isVisible) Aside = 0;
        else if (WayAside?.Invoke(room, most) is { } way && way != 0 && Math.Abs(Aside + way) <= most)
        {
            bool isFirst = mList[0].time == Clock.RealTime;
            float step = isFirst ? most : movePerSecond * Clock.Delta;
            Aside += Math.Clamp(way, -step, step);
            if (isFirst) foreach (var entry in mList) entry.shown = -1;
        }
    }

    static Bounds PlaceOf(Label label)
    {
        var (middle, half) = (label.Node.Position.AsVector2(), new Vector2(label.Width, label.FontSize) / 2);
        return new(middle - half, middle + half);
    }

    float Shown(Entry entry)
    {
        const float fadePerSecond = 6;
        int wanted = IsInTheWay?.Invoke(PlaceOf(entry.label)) == true ? 0 : 1;
        float step = entry.shown < 0 ? 1 : fadePerSecond * Clock.Delta;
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
