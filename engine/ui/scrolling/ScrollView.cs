using System.Numerics;

namespace Engine.UI;

/// <summary>Which way a scroll view moves.</summary>
public enum Movement { Horizontal, Vertical, Free }

/// <summary>
/// Scrolls its panel's content: it moves the node and the panel's clip by opposite amounts. A drag that begins on
/// anything below it moves it too.
/// </summary>
public sealed class ScrollView : Component
{
    const float Settling = 13;              // strength of the spring back into the panel
    const float WheelStep = 90;             // units a notch of the wheel
    const float Friction = 4.5f;            // how fast it slows down
    const float Air = 8;                    // units that content may begin inside the panel, without a click pulling it to the edge

    static readonly List<ScrollView> running = [];

    Vector2 speed;                          // units a second
    Vector2 dragged;                        // since the last step
    bool pressed, coasting, caught;         // caught: the press has stopped it on its way

    [Setting] public Movement Movement { get; set; } = Movement.Vertical;

    /// <summary>Comes back when its content leaves the panel. Lists with few cells switch it on only at their ends.</summary>
    [Setting] public bool RestrictWithinPanel { get; set; } = true;

    /// <summary>Content that fits doesn't move.</summary>
    [Setting] public bool DisableDragIfFits { get; set; } = true;

    [Setting] public ScrollBar? HorizontalBar { get; set; }
    [Setting] public ScrollBar? VerticalBar { get; set; }

    public Action? DragStarted { get; set; }

    /// <summary>Called for every step that it moves on by itself after a drag.</summary>
    public Action? MomentumMoved { get; set; }

    public Action? Stopped { get; set; }

    /// <summary>Takes the notches of the wheel, which then doesn't move the content itself.</summary>
    public Action<float>? Wheeled { get; set; }

    /// <summary>A pointer moves it now.</summary>
    public bool Dragging { get; private set; }

    public Panel? Panel => Node.Get<Panel>();

    /// <summary>Lists that have cells for a part of their entries only tell here how far all of them reach.</summary>
    public Func<Bounds>? Measure { get; set; }

    /// <summary>The content, in the panel's own space.</summary>
    public Bounds Content => Measure?.Invoke() ?? Bounds.Of(Node);

    /// <summary>Moves a node and, if it has a panel, lets the clip stay where it is on the screen.</summary>
    public static void Shift(Node node, Vector3 by)
    {
        node.LocalPosition += by;
        if (node.Get<Panel>() is { } panel) panel.ClipOffset -= new Vector2(by.X, by.Y);
        node.Get<ScrollView>()?.UpdateBars();
    }

    /// <summary>Moves the content by so much, at once.</summary>
    public void MoveRelative(Vector3 by) => Shift(Node, by);

    /// <summary>
    /// Shows the content from a part of its length on: 0,0 is its start, 1,1 its end. Only the parts of its movement count.
    /// </summary>
    public void SetDragAmount(float x, float y)
    {
        Halt();
        var (content, region) = (Content, Region);
        if (content.IsNone) return;
        var hidden = Vector2.Max(content.Size - region.Size, Vector2.Zero);
        var to = new Vector2(region.Min.X - content.Min.X - hidden.X * x, region.Max.Y - content.Max.Y + hidden.Y * y);
        MoveRelative(new(Along(to), 0));
    }

    /// <summary>Back to the start of the content.</summary>
    public void ResetPosition() => SetDragAmount(0, 0);

    /// <summary>Brings the content back into the panel. Says whether it had to.</summary>
    public bool Restrict(bool instantly = false)
    {
        var back = Along(Outside());
        if (back.Length() < .1f) return false;
        if (instantly) MoveRelative(new(back, 0));
        else SpringMove.Begin(Node, Node.LocalPosition + new Vector3(back, 0), Settling).Finished = Stop;
        return true;
    }

    /// <summary>Lets the bars show what part of the content can be seen.</summary>
    public void UpdateBars()
    {
        if (HorizontalBar == null && VerticalBar == null) return;
        var (content, region) = (Content, Region);
        var hidden = content.Size - region.Size;
        HorizontalBar?.Show((region.Min.X - content.Min.X) / hidden.X, region.Size.X / content.Size.X);
        VerticalBar?.Show((content.Max.Y - region.Max.Y) / hidden.Y, region.Size.Y / content.Size.Y);
    }

    /// <summary>
    /// What a drag or the wheel moves at a point: the view around the node that was hit there, else the topmost before it.
    /// </summary>
    internal static ScrollView? At(Vector3 point, Node? hit)
    {
        if (hit?.GetAbove<ScrollView>() is { } around) return around;
        ScrollView? found = null;
        int best = hit?.Get<HitBox>()?.Place ?? -1;
        foreach (var view in running)
        {
            if (view.Panel is not { Running: true } panel || view.Node.Layer == Layers.None
                || panel.FirstPlace * 2 <= best || !panel.Shows(point)) continue;
            (found, best) = (view, panel.FirstPlace * 2);
        }
        return found;
    }

    internal void Press(bool down)
    {
        pressed = down;
        if (down)
        {
            caught = coasting || Node.Get<SpringMove>() is { Moving: true };
            Halt();
            return;
        }
        if (!Dragging)
        {
            if (RestrictWithinPanel && (caught || Along(Outside()).Length() > Air)) Restrict();
            return;
        }
        Dragging = false;
        coasting = true;
    }

    internal void Drag(Vector2 delta)
    {
        if (!Enabled || Panel is not { } panel) return;
        var scale = Node.Parent?.Scale ?? Vector3.One;
        delta = Along(delta / new Vector2(scale.X, scale.Y));
        if (delta == default || DisableDragIfFits && Fits()) return;
        if (!Dragging)
        {
            Dragging = true;
            DragStarted?.Invoke();
        }
        if (RestrictWithinPanel && Along(Outside()) is var back && Vector2.Dot(back, delta) < 0) delta *= .5f;
        dragged += delta;
        MoveRelative(new(delta, 0));
    }

    internal void Wheel(float notches)
    {
        if (DisableDragIfFits && Fits()) return;
        if (Wheeled is { } turn)
        {
            turn(notches);
            return;
        }
        var step = Movement == Movement.Horizontal ? new Vector3(notches * WheelStep, 0, 0) : new Vector3(0, -notches * WheelStep, 0);
        var from = Node.Get<SpringMove>() is { Moving: true } spring ? spring.Target : Node.LocalPosition;
        var to = from + step;
        if (RestrictWithinPanel)
        {
            var beyond = to - Node.LocalPosition;
            to += new Vector3(Along(Outside(new(beyond.X, beyond.Y))), 0);
        }
        (speed, coasting) = (default, false);
        SpringMove.Begin(Node, to, Settling).Finished = Stop;
    }

    protected override void OnEnabled()
    {
        running.Add(this);
        if (HorizontalBar is { } along) along.Moved = part => SetDragAmount(part, 0);
        if (VerticalBar is { } down) down.Moved = part => SetDragAmount(0, part);
    }

    protected override void OnDisabled()
    {
        running.Remove(this);
        pressed = Dragging = coasting = false;
        speed = default;
    }

    protected override void OnStart() => UpdateBars();

    protected override void OnLateStep()
    {
        float seconds = Clock.RealDelta;
        if (seconds <= 0) return;
        if (pressed)
        {
            speed = Vector2.Lerp(speed, dragged / seconds, Math.Min(1, seconds * 20));
            dragged = default;
            return;
        }
        if (!coasting) return;
        speed *= MathF.Exp(-Friction * seconds);
        bool outside = RestrictWithinPanel && Along(Outside()).Length() > 1;
        if (outside) speed *= MathF.Exp(-20 * seconds);
        if (speed.Length() < 20)
        {
            (speed, coasting) = (default, false);
            if (!RestrictWithinPanel || !Restrict()) Stop();
            return;
        }
        MoveRelative(new(speed * seconds, 0));
        MomentumMoved?.Invoke();
    }

    void Halt()
    {
        (speed, dragged, coasting) = (default, default, false);
        Node.Get<SpringMove>()?.Stop();
    }

    void Stop() => Stopped?.Invoke();

    bool Fits()
    {
        var (content, region) = (Content.Size, Region.Size);
        return Along(Vector2.Max(content - region - new Vector2(.5f), default)) == default;
    }

    Bounds Region
    {
        get
        {
            var region = Panel?.FinalClip ?? default;
            Vector2 centre = new(region.X, region.Y), half = new Vector2(region.Z, region.W) / 2;
            return new(centre - half, centre + half);
        }
    }

    /// <summary>How far the content would have to move to fill the panel again; content that fits stands at the start.</summary>
    Vector2 Outside(Vector2 moved = default)
    {
        var (content, region) = (Content, Region);
        if (content.IsNone) return default;
        Vector2 min = content.Min + moved, max = content.Max + moved;
        float x = content.Size.X <= region.Size.X || min.X > region.Min.X ? region.Min.X - min.X : Math.Max(0, region.Max.X - max.X);
        float y = content.Size.Y <= region.Size.Y || max.Y < region.Max.Y ? region.Max.Y - max.Y : Math.Min(0, region.Min.Y - min.Y);
        return new(x, y);
    }

    Vector2 Along(Vector2 move) => Movement switch
    {
        Movement.Horizontal => new(move.X, 0),
        Movement.Vertical => new(0, move.Y),
        _ => move,
    };
}
