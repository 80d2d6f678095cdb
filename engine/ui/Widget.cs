using System.Numerics;

namespace Engine.UI;

/// <summary>A rectangle of the interface. By itself it draws nothing and serves as a container.</summary>
public class Widget : Visual
{
    float width = 100, height = 100;
    int depth;
    Pivot pivot = Pivot.Center;
    Colour colour = Colour.White;
    CanvasLook look;

    [Setting] public virtual float Width { get => width; set => Resize(value, height); }

    [Setting] public virtual float Height { get => height; set => Resize(width, value); }

    [Setting] public Vector2 Size { get => new(Width, Height); set => (Width, Height) = (value.X, value.Y); }

    /// <summary>Higher is nearer to the player within the panel; of equal ones the later in the tree.</summary>
    [Setting] public int Depth { get => depth; set { if (Change(ref depth, value)) Home?.Reorder(); } }

    [Setting] public Pivot Pivot { get => pivot; set { if (Change(ref pivot, value)) OnPivot(); } }

    /// <summary>Tints the widget itself; <see cref="Visual.Alpha"/> fades what hangs below it as well.</summary>
    [Setting] public Colour Colour { get => colour; set => Repaint(ref colour, value); }

    /// <summary>Grey is the look of what can't be used.</summary>
    [Setting] public CanvasLook Look { get => look; set => Repaint(ref look, value); }

    /// <summary>The corner towards -x and -y, in the node's own space.</summary>
    public Vector2 Min => -pivot.Part() * Size;

    /// <summary>The corner towards +x and +y, in the node's own space.</summary>
    public Vector2 Max => Min + Size;

    /// <summary>Lower left, upper left, upper right, lower right.</summary>
    public Vector3[] WorldCorners => Corners(Node, Min, Max);

    /// <summary>The draw call that holds this widget since the last frame; none while it isn't drawn.</summary>
    public DrawCall? DrawCall { get; internal set; }

    public override void MarkChanged() => Stale = true;

    protected virtual void OnPivot() => MarkChanged();

    /// <summary>Multiplied with all colours that <see cref="Draw"/> gives.</summary>
    protected internal virtual Colour Tint => colour;

    /// <summary>Adds what this widget shows, in the node's own space.</summary>
    protected internal virtual void Draw(Quads quads) { }

    protected override void OnEnabled()
    {
        Stale = true;
        Home = Panel;
        Home?.Reorder();
    }

    protected override void OnDisabled()
    {
        Home?.Reorder();
        Home = null;
        DrawCall = null;
        Pack = 0;
    }

    void Resize(float newWidth, float newHeight)
    {
        if (width == newWidth && height == newHeight) return;
        (width, height) = (newWidth, newHeight);
        MarkChanged();
    }

    internal static Vector3[] Corners(Node node, Vector2 min, Vector2 max) =>
    [
        node.ToWorld(new(min, 0)), node.ToWorld(new(min.X, max.Y, 0)), node.ToWorld(new(max, 0)), node.ToWorld(new(max.X, min.Y, 0)),
    ];

    /// <summary>Whether the widget gets a draw call of its own, as stand-ins for models and effects do.</summary>
    protected internal virtual bool Apart => false;

    /// <summary>How far it has passed from its last look to the present one, 0 to 1.</summary>
    internal float Passed = 1;

    // What the composer remembers of the last frame.
    internal bool Stale = true, Pending;
    internal Panel? Home;
    internal int SeenMoves = -1, SeenLayer;
    internal int FirstVertex, VertexCount, FirstRun, RunCount;
    internal int Place, Pack;       // pack 0: not drawn since it was enabled
}
