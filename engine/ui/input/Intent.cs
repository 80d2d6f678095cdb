using System.Numerics;

namespace Engine.UI;

/// <summary>What the player knows of something that has come or changed.</summary>
public enum Change
{
    /// <summary>He expects it: only where he has just clicked he may still mean what was there.</summary>
    Known,

    /// <summary>He may have called it up: keys count at once, and a click as soon as he can have aimed at it.</summary>
    Awaited,

    /// <summary>It has come by itself: neither counts before he can have seen it.</summary>
    Unexpected,

    /// <summary>The same, amid his blows: who strikes on means none of it but a button.</summary>
    AmidBlows,
}

/// <summary>
/// Judges whether a click or a key is meant for what it would reach. What has come, moved or changed takes neither before the player can
/// have seen it; <see cref="Change"/> says how long that is. What comes at once of his own click, or of a key that closes or confirms, he
/// knows. Where he has just clicked he means the same as before: neither what has come there, nor the same deed twice if it is done once.
/// But who clicks on and on means it after a while.
/// </summary>
public static class Intent
{
    const float AimSeconds = .25f;          // a hand can't answer sooner to what the eye sees
    const float SightSeconds = .45f;        // half a second to see and to choose, less the frames in which it is drawn
    const float DoubleClickSeconds = .35f;  // a steady hand that means each click takes longer
    const float DoubleClickPixels = 8;      // that a hand may slip meanwhile
    const float FlurrySeconds = .25f;       // a hurried hand clicks four times a second, or more
    const float BlowSeconds = 1.25f;        // who strikes clicks about once a second, and not evenly
    const int UnmeantPauses = 4;            // who clicks on for so many of them means it: a second of a flurry, five of blows
    const float SameAgainSeconds = SightSeconds + DoubleClickSeconds;       // when he sees what has come, one more click is on its way
    const int UnseenFrames = 2;             // in which what is new is drawn and begins to fade in
    const float HeardFrames = 1.5f;         // so late a slow frame may hear of a click

    /// <param name="IsAmidClicks">He had just clicked.</param>
    readonly record struct News(Node Node, Change Change, double Time, int Frame, bool IsAmidClicks)
    {
        /// <summary>For so many seconds he can't have seen it.</summary>
        public float Unseen => Change switch { Change.Known => 0, Change.Awaited => AimSeconds, _ => SightSeconds };

        public bool IsAbout(Node node) => Node != null && Node.Holds(node);
    }

    /// <param name="Node">None for the world.</param>
    sealed record Click(Node? Node, Panel? Panel, Vector2 Place, double Time, bool IsDouble)
    {
        public bool HasActed;
    }

    static readonly List<News> news = [];

    static Click? last;

    /// <summary>When he last clicked, be it in vain as in a flurry, and when he last held anything down.</summary>
    static double clickedAt = double.MinValue, heldAt = double.MinValue;

    /// <summary>What opens or changes now comes of his click, or of a key that closes or confirms.</summary>
    public static bool IsHisDoing { get; private set; }

    /// <summary>Whether a press now wouldn't be meant for the world.</summary>
    public static bool IsWorldUnseen => IsUnseen(null, Input.Pointer);

    /// <summary>Whether a key that he strikes now was meant for what has just gone.</summary>
    public static bool HasJustUncovered =>
        news.Exists(static one => ReferenceEquals(one.Node, UIRoot.Current?.Node) && IsWithin(SightSeconds, one.Time));

    /// <summary>Hands over what the player has done: all that comes of it at once is his doing, and nothing else.</summary>
    public static void ByHim(Action deed)
    {
        (bool before, IsHisDoing) = (IsHisDoing, true);
        try { deed(); }
        finally { IsHisDoing = before; }
    }

    /// <summary>Whether a press now wouldn't be meant for this node.</summary>
    public static bool IsUnseen(Node node) => IsUnseen(node, Input.Pointer);

    /// <summary>
    /// Whether a key that he strikes now was meant for something else: this has just come, or what lay over it has gone, by itself.
    /// </summary>
    public static bool HasJustCome(Node node) =>
        news.Exists(one => one.Change >= Change.Unexpected && one.IsAbout(node) && IsWithin(SightSeconds, one.Time));

    /// <summary>This node has just come, or what it shows is something else now.</summary>
    /// <param name="change">Where it isn't his doing.</param>
    public static void Renewed(Node node, Change change = Change.Unexpected)
    {
        if (node.Holds(last?.Node)) ActOnce();      // the rest of a flurry isn't meant for it either
        news.RemoveAll(static one => one.Node == null || !IsWithin(UnmeantPauses * BlowSeconds, one.Time));
        news.Add(new(node, IsHisDoing ? Change.Known : change, Clock.RealTime, Clock.Frame, HasClickedWithin(SameAgainSeconds)));
    }

    /// <summary>What lay over all the rest has gone: as <see cref="Renewed"/>, for whatever is seen now.</summary>
    public static void Uncovered(Change change = Change.Unexpected)
    {
        if (UIRoot.Current is { } current) Renewed(current.Node, change);
    }

    /// <summary>The click that is being delivered does something that the next of a flurry shall not repeat.</summary>
    public static void ActOnce() => last?.HasActed = true;

    /// <summary>Also by a key, or by what he holds down, as while he steers.</summary>
    public static bool HasActedWithin(float seconds) => HasClickedWithin(seconds) || Input.HoldsAnything || IsWithin(seconds, heldAt);

    internal static void Step()
    {
        for (int i = 0; i < news.Count; i++)
            if (news[i] is { Unseen: > 0 } one && Clock.Frame - one.Frame <= UnseenFrames) news[i] = one with { Time = Clock.RealTime };
        if (Input.HoldsAnything) heldAt = Input.HandTime;
    }

    internal static void Forget()
    {
        news.Clear();
        last = null;
        clickedAt = heldAt = double.MinValue;
    }

    /// <summary>He presses this, or the world.</summary>
    /// <returns>Whether he means it.</returns>
    internal static bool Pressed(Node? node, Vector2 place)
    {
        if (!IsUnseen(node, place)) return true;
        bool isFlurry = IsSamePlace(place) && HasClickedWithin(FlurrySeconds) && IsWithin(UnmeantPauses * FlurrySeconds, last!.Time);
        if (isFlurry || StrikesOn(node)) clickedAt = Input.HandTime;
        return false;
    }

    /// <summary>He has clicked this, or the world.</summary>
    /// <returns>Whether it was a double click.</returns>
    internal static bool Clicked(Node? node, Vector2 place)
    {
        bool isDouble = node is not null && last is { IsDouble: false } && ReferenceEquals(last.Node, node)
            && HasClickedWithin(DoubleClickSeconds);
        last = new(node, node?.GetAbove<Panel>(), place, Input.HandTime, isDouble);
        clickedAt = Input.HandTime;
        return isDouble;
    }

    static bool IsUnseen(Node? node, Vector2 place) => IsSamePlace(place) && MeansLast(node, last!) || StrikesOn(node)
        || (node ?? UIRoot.Current?.Node) is { } seen && IsNew(seen, place);

    /// <summary>
    /// What he has clicked there has done its deed, or something else has taken its place. A late click on the world would send him off,
    /// and needs a longer pause.
    /// </summary>
    static bool MeansLast(Node? node, Click click) => HasClickedWithin(node is null ? SameAgainSeconds : DoubleClickSeconds)
        && (click.HasActed || !ReferenceEquals(node?.GetAbove<Panel>(), click.Panel)
            || click.Node is { } clicked && clicked != null && !clicked.ActiveInTree);

    static bool IsNew(Node node, Vector2 place)
    {
        bool isSamePlace = IsSamePlace(place);
        return news.Exists(one => one.IsAbout(node)
            && (isSamePlace && one.IsAmidClicks ? SameAgainSeconds : one.Unseen) is > 0 and var unseen && IsWithin(unseen, one.Time));
    }

    /// <summary>It has come amid his blows, and he hasn't paused since.</summary>
    static bool StrikesOn(Node? node) => node is not null && node.Get<Button>() is null && HasClickedWithin(BlowSeconds)
        && news.Exists(one => one.Change == Change.AmidBlows && one.IsAbout(node) && !HasReadOn(one.Node)
            && IsWithin(UnmeantPauses * BlowSeconds, one.Time));

    /// <summary>His last click was meant for this, or for something that has gone since, like the talk before.</summary>
    static bool HasReadOn(Node talk) => last?.Node is { } clicked && (clicked.Destroyed || talk.Holds(clicked));

    static bool IsSamePlace(Vector2 place) => last is { } click && Vector2.Distance(click.Place, place) < DoubleClickPixels;

    /// <summary>By the hand's time, not by frames: slow ones hear of its clicks one by one.</summary>
    static bool HasClickedWithin(float seconds) =>
        IsWithin(Math.Max(seconds, Math.Min(HeardFrames * Clock.RealDelta, UnmeantPauses * FlurrySeconds)), clickedAt);

    static bool IsWithin(float seconds, double time) => Input.HandTime - time < seconds;
}
