using System.Numerics;

namespace Engine.UI;

/// <summary>Brings what mouse and fingers do to the nodes under them. What hits the interface doesn't reach the world.</summary>
public static class Pointers
{
    const float DoubleClickSeconds = .35f, DoubleClickPixels = 8;
    const int UnseenFrames = 2;             // in which what is new is drawn and begins to fade in
    const float FlurrySeconds = .25f;       // between the clicks of a flurry, of which only the first is meant
    const float GuardSeconds = 1;           // but who clicks on for so long means it
    const float HeardFrames = 1.5f;         // so late a slow frame may hear of a click
    const float SameAgainSeconds = .8f;     // who clicks on where he has just clicked means the same as before, not what has come there
    const float SightSeconds = .45f;        // who has clicked or struck a key by then hadn't seen the change

    sealed class Finger(int id)
    {
        public readonly int Id = id;
        public Vector2 Position, Travelled;
        public Node? Pressed;
        public ScrollView? Scrolled;
        public bool Dragging, Seen, IsIgnored;
    }

    /// <summary>Something has come, or is something else now.</summary>
    /// <param name="Unseen">For so many seconds the player can't have seen it.</param>
    /// <param name="IsAmidClicks">He had just clicked.</param>
    readonly record struct Change(Node Node, double Time, int Frame, float Unseen, bool IsUnexpected, bool IsAmidClicks);

    static readonly List<Finger> fingers = [];

    static readonly List<Change> changes = [];

    static Node? lastClicked;
    static double lastClickTime, lastPressTime = double.MinValue, lastHeldTime = double.MinValue;
    static Vector2? lastClickPlace;
    static Panel? lastClickPanel;           // none when it hit the world
    static bool lastClickHasActed;
    static UIRoot? root;

    /// <summary>The topmost node under the mouse that takes clicks; none over the world.</summary>
    public static Node? Hovered { get; private set; }

    /// <summary>The place of the pointer whose event is being delivered, in the interface's space; else that of the mouse.</summary>
    public static Vector3 Position { get; private set; }

    /// <summary>
    /// Whether a press now wouldn't be meant for the world: he clicks on where he has just clicked on the interface, even if that has closed
    /// its window, or what lay over the world has just gone by itself.
    /// </summary>
    public static bool IsWorldUnseen => IsUnseen(Input.Pointer);

    /// <summary>What opens or changes now comes of his click, or of a key that closes or confirms.</summary>
    public static bool IsHisDoing { get; private set; }

    /// <summary>Hands over what the player has done: all that comes of it at once is his doing, and nothing else.</summary>
    public static void ByHim(Action deed)
    {
        (bool before, IsHisDoing) = (IsHisDoing, true);
        try { deed(); }
        finally { IsHisDoing = before; }
    }

    /// <summary>
    /// Whether a press now wouldn't be meant for this node: it has come up between the halves of a double click, or has come, moved or
    /// changed since he last had the time to look.
    /// </summary>
    public static bool IsUnseen(Node node) => IsUnseen(node, Input.Pointer);

    /// <summary>
    /// Whether a key that he strikes now was meant for something else: this has just come, or what lay over it has gone, by itself.
    /// </summary>
    public static bool HasJustCome(Node node) => changes.Exists(change => change.IsUnexpected
        && change.Node != null && change.Node.Holds(node) && IsTooNew(change.Time, SightSeconds));

    /// <summary>Whether a key that he strikes now was meant for what has just gone.</summary>
    public static bool HasJustUncovered => changes.Exists(static change =>
        ReferenceEquals(change.Node, UIRoot.Current?.Node) && IsTooNew(change.Time, SightSeconds));

    /// <summary>
    /// This node has just come, or what it shows is something else now. No press on it counts before the player can have seen it, and
    /// where he has just clicked, a little longer. What he has done himself he knows: only there it takes time.
    /// </summary>
    /// <param name="unseenSeconds">Only for what he expects: there, keys count at once.</param>
    public static void Renewed(Node node, float? unseenSeconds = null)
    {
        for (var at = lastClicked; at is not null; at = at.Parent) if (ReferenceEquals(at, node)) ActOnce();
        changes.RemoveAll(change => change.Node == null || !IsTooNew(change.Time, SameAgainSeconds));
        bool isHis = IsHisDoing;
        changes.Add(new(node, Clock.RealTime, Clock.Frame, Unseen: isHis ? 0 : unseenSeconds ?? SightSeconds,
            IsUnexpected: !isHis && unseenSeconds is null, IsAmidClicks: HasClickedWithin(SameAgainSeconds)));
    }

    /// <summary>What lay over all the rest has gone: as <see cref="Renewed"/>, for whatever is seen now.</summary>
    public static void Uncovered(float? unseenSeconds = null)
    {
        if (UIRoot.Current is { } current) Renewed(current.Node, unseenSeconds);
    }

    /// <summary>The click that is being delivered does something that the second half of a double click shall not repeat.</summary>
    public static void ActOnce() => lastClickHasActed = true;

    /// <summary>Called with what is pressed, none for the world, before the node hears of it.</summary>
    public static event Action<Node?>? Pressing;

    /// <summary>The same for a click. Who drags doesn't click.</summary>
    public static event Action<Node?>? Clicking;

    /// <summary>The topmost node that takes clicks at a place in pixels; none where only the world is.</summary>
    public static Node? NodeAt(Vector2 pixels) => UIRoot.Current is { } current ? HitBox.At(current.FromPixels(pixels))?.Node : null;

    /// <summary>Whether a pointer holds the node pressed: any, or this one.</summary>
    public static bool Holds(Node node, int? id = null)
    {
        foreach (var finger in fingers) if (ReferenceEquals(finger.Pressed, node) && (id ?? finger.Id) == finger.Id) return true;
        return false;
    }

    /// <summary>By the hand's time, not by frames: slow ones hear of its clicks one by one.</summary>
    public static bool HasClickedWithin(float seconds) =>
        Input.HandTime - lastPressTime < Math.Max(seconds, Math.Min(HeardFrames * Clock.RealDelta, GuardSeconds));

    /// <summary>The same, also for keys and for what he holds down, as while he steers.</summary>
    public static bool HasActedWithin(float seconds) =>
        HasClickedWithin(seconds) || Input.HoldsAnything || Input.HandTime - lastHeldTime < seconds;

    internal static void Step(UIRoot current)
    {
        root = current;
        for (int i = 0; i < changes.Count; i++)
            if (changes[i] is { Unseen: > 0 } change && Clock.Frame - change.Frame <= UnseenFrames)
                changes[i] = change with { Time = Clock.RealTime };
        if (Input.HoldsAnything) lastHeldTime = Input.HandTime;
        foreach (var touch in Input.Touches) Follow(touch);
        for (int i = fingers.Count - 1; i >= 0; i--)
        {
            var finger = fingers[i];
            if (finger.Seen)
            {
                finger.Seen = false;
                continue;
            }
            fingers.RemoveAt(i);
            if (!finger.IsIgnored) ByHim(() => Release(finger));
        }
        Position = root.FromPixels(Input.Pointer);
        if (fingers.Count == 0) Hover(NodeAt(Input.Pointer));
        if (Input.Wheel != 0) ScrollView.At(Position, NodeAt(Input.Pointer))?.Wheel(Input.Wheel);
    }

    internal static void Forget()
    {
        fingers.Clear();
        changes.Clear();
        lastPressTime = lastHeldTime = double.MinValue;
        Hovered = null;
        lastClicked = null;
        lastClickPlace = null;
        lastClickPanel = null;
        (Pressing, Clicking) = (null, null);
    }

    static void Follow(Touch touch)
    {
        var finger = fingers.Find(f => f.Id == touch.Finger);
        if (finger is null) Press(finger = new(touch.Finger) { Position = touch.Position });
        else if (finger.Position != touch.Position) Drag(finger, touch.Position);
        finger.Seen = true;
    }

    static bool JustClicked() => HasClickedWithin(DoubleClickSeconds);

    static bool JustClicked(Vector2 pixels) => IsWhereHeClicked(pixels) && JustClicked();

    static bool IsWhereHeClicked(Vector2 pixels) =>
        lastClickPlace is { } place && Vector2.Distance(place, pixels) < DoubleClickPixels;

    static bool IsTooNew(double time, float seconds) => Input.HandTime - time < seconds;

    static bool IsUnseen(Vector2 pixels) =>
        lastClickPanel is not null && IsWhereHeClicked(pixels) && HasClickedWithin(SameAgainSeconds)
        || root is not null && HasChanged(root.Node, pixels);

    static bool IsUnseen(Node node, Vector2 pixels) => CameBetweenClicks(node, pixels) || HasChanged(node, pixels);

    static bool HasChanged(Node node, Vector2 pixels) => changes.Exists(change =>
        change.Node != null && change.Node.Holds(node)
        && (change.IsAmidClicks && IsWhereHeClicked(pixels) ? SameAgainSeconds : change.Unseen) is > 0 and var unseen
        && IsTooNew(change.Time, unseen));

    /// <summary>Another window, or a button that has taken the place of the clicked one.</summary>
    static bool CameBetweenClicks(Node node, Vector2 pixels) => JustClicked(pixels)
        && (!ReferenceEquals(node.GetAbove<Panel>(), lastClickPanel) || lastClickHasActed
            || lastClicked != null && !lastClicked!.ActiveInTree);

    static void Press(Finger finger)
    {
        fingers.Add(finger);
        Position = root!.FromPixels(finger.Position);
        var node = NodeAt(finger.Position);
        finger.IsIgnored = node is null ? IsUnseen(finger.Position) : IsUnseen(node, finger.Position);
        if (finger.IsIgnored)
        {
            bool isFlurry = IsWhereHeClicked(finger.Position) && HasClickedWithin(FlurrySeconds);
            if (isFlurry && Input.HandTime < lastClickTime + GuardSeconds) lastPressTime = Input.HandTime;
            return;
        }
        ByHim(() =>
        {
            OpenLists.CloseBeside(node);
            Pressing?.Invoke(node);
            finger.Pressed = node;
            finger.Scrolled = ScrollView.At(Position, node);
            Focus.Set(node?.Get<IFocusTarget>());
            finger.Scrolled?.Press(true);
            Tell(node, static target => target.OnPress(true));
        });
    }

    static void Drag(Finger finger, Vector2 position)
    {
        var delta = (position - finger.Position) * root!.UnitsPerPixel;
        finger.Position = position;
        finger.Travelled += delta;
        Position = root.FromPixels(position);
        if (!finger.Dragging)
        {
            const float still = 5;      // units that a hand trembles
            if (finger.Travelled.Length() < still) return;
            (finger.Dragging, delta) = (true, finger.Travelled);
        }
        finger.Scrolled?.Drag(delta);
        Tell(finger.Pressed, target => target.OnDrag(delta));
    }

    static void Release(Finger finger)
    {
        Position = root!.FromPixels(finger.Position);
        if (!finger.Dragging) Clicking?.Invoke(finger.Pressed);
        var (node, under) = (finger.Pressed, NodeAt(finger.Position));
        bool scrolled = finger.Scrolled is { Dragging: true };
        if (finger.Scrolled != null) finger.Scrolled.Press(false);       // its window may have closed under the finger
        Tell(node, static target => target.OnPress(false));
        if (node is null && !finger.Dragging) Remember(null, finger);
        if (node is null || node == null) return;
        if (finger.Dragging && under is not null && !ReferenceEquals(under, node)) Tell(under, target => target.OnDrop(node));
        if (!finger.Dragging && !ReferenceEquals(under, node)) Remember(node, finger);      // the press itself has opened something
        if (scrolled || !ReferenceEquals(under, node)) return;
        bool again = !finger.Dragging && ReferenceEquals(lastClicked, node) && JustClicked();
        Remember(node, finger);
        if (again) lastClicked = null;
        Click(node);
        if (again) Tell(node, static target => target.OnDoubleClick());
    }

    static void Remember(Node? clicked, Finger finger)
    {
        (lastClicked, lastClickPanel, lastClickPlace) = (clicked, clicked?.GetAbove<Panel>(), finger.Position);
        (lastClickTime, lastPressTime, lastClickHasActed) = (Input.HandTime, Input.HandTime, false);
    }

    /// <summary>Clicks a node as a pointer would.</summary>
    public static void Click(Node node)
    {
        node.Get<Toggle>()?.Flip();       // the others read its new value
        Tell(node, static target => target.OnClick());
    }

    static void Hover(Node? node)
    {
        if (ReferenceEquals(node, Hovered)) return;
        var before = Hovered;
        Hovered = node;
        Tell(before, static target => target.OnHover(false));
        Tell(node, static target => target.OnHover(true));
    }

    static void Tell(Node? node, Action<IPointerTarget> call)
    {
        if (node == null || node.Get<Button>() is { Interactive: false }) return;
        foreach (var component in node.Components.ToArray())
        {
            if (component is not IPointerTarget target || component.Destroyed || !component.Enabled) continue;
            try { call(target); }
            catch (Exception e) { Log.Error($"{component.GetType().Name} on {node.Path}: {e}"); }
        }
    }
}
