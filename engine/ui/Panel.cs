using System.Numerics;

namespace Engine.UI;

/// <summary>Whether a panel cuts off what lies outside its region.</summary>
public enum Clipping { None, Soft }

/// <summary>Widgets that are ordered, clipped and faded together. Panels may hang below each other.</summary>
public sealed class Panel : Visual
{
    int depth, sortingOrder;
    bool sorts;
    Clipping clip;
    Vector4 baseClip;
    Vector2 offset, softness = new(4, 4), seenOffset;

    /// <summary>Higher is nearer to the player; of equal panels the later made.</summary>
    [Setting] public int Depth { get => depth; set => Reorder(ref depth, value); }

    /// <summary>Counts before <see cref="Depth"/> while <see cref="UsesSortingOrder"/> is on.</summary>
    [Setting] public int SortingOrder { get => sortingOrder; set => Reorder(ref sortingOrder, value); }

    [Setting] public bool UsesSortingOrder { get => sorts; set => Reorder(ref sorts, value); }

    static void Reorder<T>(ref T setting, T value)
    {
        if (Change(ref setting, value)) Composer.PanelsMoved();
    }

    internal int EffectiveOrder => sorts ? sortingOrder : 0;

    [Setting] public Clipping Clipping { get => clip; set => clip = value; }

    /// <summary>The region that can be seen while the panel isn't scrolled: centre x and y, width, height.</summary>
    [Setting] public Vector4 BaseClip { get => baseClip; set => baseClip = value; }

    /// <summary>Width and height of that region, around its centre.</summary>
    [Setting] public Vector2 Size { get => new(baseClip.Z, baseClip.W); set => baseClip = new(baseClip.X, baseClip.Y, value.X, value.Y); }

    /// <summary>How far the region has moved over the content.</summary>
    [Setting] public Vector2 ClipOffset { get => offset; set => offset = value; }

    /// <summary>Over how many units the edge fades.</summary>
    [Setting] public Vector2 Softness { get => softness; set => softness = value; }

    /// <summary>What can be seen now, in the panel's own space: centre x and y, width, height; the whole screen without a clip.</summary>
    public Vector4 FinalClip => clip == Clipping.None && UIRoot.Current is { } root
        ? new(0, 0, root.Width, root.Height)
        : new(baseClip.X + offset.X, baseClip.Y + offset.Y, baseClip.Z, baseClip.W);

    public float Width => FinalClip.Z;

    public float Height => FinalClip.W;

    /// <summary>The corners of what can be seen: lower left, upper left, upper right, lower right.</summary>
    public Vector3[] WorldCorners
    {
        get
        {
            var region = FinalClip;
            Vector2 centre = new(region.X, region.Y), half = new Vector2(region.Z, region.W) / 2;
            return Widget.Corners(Node, centre - half, centre + half);
        }
    }

    /// <summary>Left, bottom, right and top, in pixels, of what it and the panels above it let through; none when that is all.</summary>
    public Vector4? PixelClip => SeenClipped ? Seen : null;

    /// <summary>Called in the panel's own step after its clip has moved, whoever moved it.</summary>
    public Action<Panel>? ClipMoved { get; set; }

    /// <summary>The first queue of this panel's draw calls.</summary>
    public int StartingQueue { get; internal set; }

    /// <summary>The queue of the topmost draw call; the starting one while there is none.</summary>
    public int HighestQueue => Calls.Count == 0 ? StartingQueue : Calls[^1].Queue;

    /// <summary>Whether a point of the world lies inside what this panel and those above it let through.</summary>
    public bool Shows(Vector3 point)
    {
        for (var panel = this; panel is not null; panel = panel.Node.Parent?.GetAbove<Panel>())
        {
            if (panel.clip == Clipping.None) continue;
            var (region, own) = (panel.FinalClip, panel.Node.ToLocal(point));
            if (MathF.Abs(own.X - region.X) > region.Z / 2 || MathF.Abs(own.Y - region.Y) > region.W / 2) return false;
        }
        return true;
    }

    public override void MarkChanged() { }

    protected override void OnEnabled()
    {
        seenOffset = offset;
        Composer.Join(this);
        Node.Parent?.GetAbove<Panel>()?.Reorder();
    }

    protected override void OnLateStep()
    {
        if (seenOffset == offset) return;
        seenOffset = offset;
        ClipMoved?.Invoke(this);
    }

    protected override void OnDisabled()
    {
        Composer.Leave(this);
        Node.Parent?.GetAbove<Panel>()?.Reorder();
    }

    // The composer's side.
    internal readonly List<Widget> Widgets = [];        // in drawing order
    internal bool OrderStale = true;
    internal int FirstPlace;
    internal Vector4 Seen;                              // in pixels: left, bottom, right, top
    internal Vector2 SeenSoftness;
    internal bool SeenClipped;
    internal readonly List<DrawCall> Calls = [];
    readonly Stack<DrawCall> spareCalls = new();

    internal void Reorder() => OrderStale = true;

    /// <summary>Gathers the running widgets up to the next panel: by depth, of equal depth as the tree has them.</summary>
    internal void Gather()
    {
        OrderStale = false;
        Widgets.Clear();
        Gather(Node, own: true);
        bool sorted = true;
        for (int i = 1; i < Widgets.Count && sorted; i++) sorted = Widgets[i - 1].Depth <= Widgets[i].Depth;
        if (sorted) return;
        for (int i = 0; i < Widgets.Count; i++) Widgets[i].Place = i;
        Widgets.Sort(static (a, b) => a.Depth != b.Depth ? a.Depth.CompareTo(b.Depth) : a.Place.CompareTo(b.Place));
    }

    void Gather(Node node, bool own)
    {
        if (!node.ActiveInTree) return;
        if (!own) foreach (var component in node.ComponentSpan) if (component is Panel { Running: true }) return;
        foreach (var component in node.ComponentSpan)
        {
            if (component is not Widget { Running: true } widget) continue;
            widget.Home = this;
            Widgets.Add(widget);
        }
        foreach (var child in node.ChildSpan) Gather(child, own: false);
    }

    internal void BeginCalls()
    {
        foreach (var call in Calls) spareCalls.Push(call);
        Calls.Clear();
    }

    /// <summary>The call that takes up a widget's next quads.</summary>
    internal DrawCall CallFor(Widget widget, Texture? texture, CanvasLook look, ref int queue)
    {
        var last = Calls.Count == 0 ? null : Calls[^1];
        if (last is null || last.Closed || widget.Apart || !ReferenceEquals(last.Texture, texture) || last.Look != look)
        {
            last = spareCalls.Count > 0 ? spareCalls.Pop() : new DrawCall();
            (last.Queue, last.Texture, last.Look) = (queue, texture, look);
            (last.VertexCount, last.Closed) = (0, widget.Apart);
            queue += Composer.QueueGap;
            Calls.Add(last);
        }
        return last;
    }
}
