using System.Numerics;

namespace Engine.UI;

/// <summary>Brings what mouse and fingers do to the nodes under them. What hits the interface doesn't reach the world.</summary>
public static class Pointers
{
    sealed class Finger(int id)
    {
        public readonly int Id = id;
        public Vector2 Position, Travelled;
        public Node? Pressed;
        public ScrollView? Scrolled;
        public bool Dragging, Seen, IsIgnored;
    }

    static readonly List<Finger> fingers = [];

    static UIRoot? root;

    /// <summary>The topmost node under the mouse that takes clicks; none over the world.</summary>
    public static Node? Hovered { get; private set; }

    /// <summary>The place of the pointer whose event is being delivered, in the interface's space; else that of the mouse.</summary>
    public static Vector3 Position { get; private set; }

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

    internal static void Step(UIRoot current)
    {
        root = current;
        Intent.Step();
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
            if (!finger.IsIgnored) Intent.ByHim(() => Release(finger));
        }
        Position = root.FromPixels(Input.Pointer);
        if (fingers.Count == 0) Hover(NodeAt(Input.Pointer));
        if (Input.Wheel != 0) ScrollView.At(Position, NodeAt(Input.Pointer))?.Wheel(Input.Wheel);
    }

    internal static void Forget()
    {
        Intent.Forget();
        fingers.Clear();
        Hovered = null;
        (Pressing, Clicking) = (null, null);
    }

    static void Follow(Touch touch)
    {
        var finger = fingers.Find(f => f.Id == touch.Finger);
        if (finger is null) Press(finger = new(touch.Finger) { Position = touch.Position });
        else if (finger.Position != touch.Position) Drag(finger, touch.Position);
        finger.Seen = true;
    }

    static void Press(Finger finger)
    {
        fingers.Add(finger);
        Position = root!.FromPixels(finger.Position);
        var node = NodeAt(finger.Position);
        finger.IsIgnored = !Intent.Pressed(node, finger.Position);
        if (finger.IsIgnored) return;
        Intent.ByHim(() =>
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
        if (node is null && !finger.Dragging) Intent.Clicked(null, finger.Position);
        if (node is null || node == null) return;
        if (finger.Dragging && under is not null && !ReferenceEquals(under, node)) Tell(under, target => target.OnDrop(node));
        bool isClick = ReferenceEquals(under, node) && !scrolled;       // else the press itself may have opened something
        bool isDouble = (isClick || !finger.Dragging) && Intent.Clicked(node, finger.Position) && !finger.Dragging;
        if (!isClick) return;
        Click(node);
        if (isDouble) Tell(node, static target => target.OnDoubleClick());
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
