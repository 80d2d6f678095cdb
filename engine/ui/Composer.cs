/*
 * Turns the widgets of all joined panels into one vertex buffer and a list of draw calls for the
 * canvas. Each frame Compose has Order sort panels and gather widgets, works out each panel's
 * clip, and lets Redraw draw the widgets that changed. Quads that match the old ones in shape
 * overwrite them in place; otherwise Repack rebuilds the buffer, and MakeCalls then joins runs
 * into calls. All state is static and lasts between frames, so the indices a widget holds are good
 * only for the pack it was last in.
 */
using System.Numerics;

namespace Engine.UI;

/// <summary>
/// Keeps the interface's quads from frame to frame and draws only anew what changed. Its order is the one that counts
/// for drawing, clipping and hits: sorting order, panel depth, widget depth, place in the tree.
/// </summary>
internal static class Composer
{
    public const int QueueGap = 10;
    const int FirstQueue = 3000;

    static readonly List<Panel> panels = [];
    /// <summary>
    /// Order leaves reordered set until Compose takes it, so an ordering done outside Compose still
    /// leads to a repack.
    /// </summary>
    static bool panelsMoved, reordered;

    /// <summary>
    /// Two buffers that Repack swaps, because it reads the old quads while it writes the new order.
    /// </summary>
    static CanvasVertex[] vertices = new CanvasVertex[4096], spare = new CanvasVertex[4096];
    static List<Quads.Run> runs = [], spareRuns = [];
    static readonly List<CanvasCall> calls = [];
    static int vertexCount;
    static readonly Quads quads = new();
    /// <summary>
    /// Whatever touches every widget's quads at once; a difference in any part redraws them all.
    /// </summary>
    static (Vector2 Size, float PixelsPerUnit, int Sheet, int Atlases) view;
    static int seenTree;
    static int packs;       // a widget that wasn't in the last pack has nothing to keep

    public static void Join(Panel panel)
    {
        panels.Add(panel);
        panel.Reorder();
        PanelsMoved();
    }

    public static void Leave(Panel panel)
    {
        // A panel that is gone can't be stale, so it is PanelsMoved that makes Order renumber and
        // Compose repack without its quads.
        panels.Remove(panel);
        panel.Widgets.Clear();
        PanelsMoved();
    }

    public static void PanelsMoved() => panelsMoved = true;

    /// <summary>Puts panels and widgets into their order; cheap while nothing moved.</summary>
    public static void Order()
    {
        // Goes first, since it marks the panels that the loop below gathers again.
        if (Node.TreeChanges != seenTree) FollowMoves();
        bool changed = panelsMoved;
        if (panelsMoved)
        {
            // Order 0 with depth 5 comes before order 1 with depth 0. List.Sort isn't stable, so
            // Id has to settle equal depths.
            panels.Sort(static (a, b) => a.EffectiveOrder != b.EffectiveOrder ? a.EffectiveOrder.CompareTo(b.EffectiveOrder)
                : a.Depth != b.Depth ? a.Depth.CompareTo(b.Depth) : a.Id.CompareTo(b.Id));
            panelsMoved = false;
        }
        foreach (var panel in panels)
        {
            if (!panel.OrderStale) continue;
            panel.Gather();
            changed = true;
        }
        if (!changed) return;
        reordered = true;
        // Places run on across panels: with three widgets and then two, the panels start at 0 and
        // 3. Gather uses Place as scratch for its own sorting, so all are numbered again.
        int place = 0;
        foreach (var panel in panels)
        {
            panel.FirstPlace = place;
            foreach (var widget in panel.Widgets) widget.Place = place++;
        }
    }

    /// <summary>Nodes changed parents or places among their brothers: their widgets may belong elsewhere now.</summary>
    static void FollowMoves()
    {
        seenTree = Node.TreeChanges;
        foreach (var panel in panels)
        {
            foreach (var widget in panel.Widgets)
            {
                if (widget.Destroyed || widget.SeenMoves == widget.Node.MoveCount) continue;
                // Both the panel that lists the widget and the one now above it must gather, or
                // the widget would be missing or listed twice.
                panel.Reorder();
                if (widget.Panel is { } home) home.Reorder();
            }
        }
    }

    public static void Compose(UIRoot root, Canvas canvas)
    {
        Sheet.Begin(root.PixelsPerUnit);
        var now = (new Vector2(root.PixelWidth, root.PixelHeight), root.PixelsPerUnit, Sheet.Version, Atlas.Arrivals);
        Order();
        // Has to follow Order, which sets reordered, and precede the new view, which UpdateClip
        // and Redraw read.
        bool all = now != view, repack = reordered, recall = false;
        (view, reordered) = (now, false);
        quads.CutBack(0, 0);
        foreach (var panel in panels)
        {
            bool clipped = UpdateClip(panel);
            recall |= clipped;
            foreach (var widget in panel.Widgets)
            {
                var node = widget.Node;
                bool kept = widget.Pack == packs;
                // A changed clip forces drawing too, because Quads leaves out rectangles that lie
                // wholly outside it.
                if (kept && !widget.Stale && !all && !clipped && widget.SeenMoves == node.MoveCount && widget.SeenLayer == node.Layer)
                    continue;
                // The compound form always calls Redraw; a short-circuiting || would skip widgets
                // once a repack is due.
                repack |= !Redraw(panel, widget, kept);
            }
        }
        if (repack) Repack();
        if (repack || recall) MakeCalls();
        (canvas.Vertices, canvas.VertexCount) = (vertices, vertexCount);
        canvas.Calls.AddRange(calls);
    }

    /// <summary>What can be seen of a panel, in pixels. Says whether that changed.</summary>
    static bool UpdateClip(Panel panel)
    {
        Vector4 seen = new(0, 0, view.Size.X, view.Size.Y);
        bool clipped = false;
        for (var above = panel; above is not null; above = above.Node.Parent?.GetAbove<Panel>())
        {
            if (above.Clipping == Clipping.None) continue;
            clipped = true;
            var region = above.FinalClip;
            var (centre, half) = (new Vector2(region.X, region.Y), new Vector2(region.Z, region.W) / 2);
            ref readonly var world = ref above.Node.World;
            // At one pixel per unit in a 1334 x 750 window, a 400 x 200 region centred on an
            // unmoved node runs from 467,275 to 867,475. Min and Max below keep the sides in order
            // when a node is mirrored.
            Vector2 a = Pixel(Vector2.Transform(centre - half, world)), b = Pixel(Vector2.Transform(centre + half, world));
            Vector2 min = Vector2.Min(a, b), max = Vector2.Max(a, b);
            seen = new(MathF.Max(seen.X, min.X), MathF.Max(seen.Y, min.Y), MathF.Min(seen.Z, max.X), MathF.Min(seen.W, max.Y));
        }
        var softness = panel.Clipping == Clipping.Soft ? panel.Softness * view.PixelsPerUnit : default;
        if (seen == panel.Seen && softness == panel.SeenSoftness && clipped == panel.SeenClipped) return false;
        (panel.Seen, panel.SeenSoftness, panel.SeenClipped) = (seen, softness, clipped);
        return true;
    }

    static Vector2 Pixel(Vector2 world) => world * view.PixelsPerUnit + view.Size / 2;

    /// <summary>Draws one widget anew; false when its quads no longer fit where the old ones were.</summary>
    static bool Redraw(Panel panel, Widget widget, bool kept)
    {
        var node = widget.Node;
        (int vertex, int run) = (quads.VertexCount, quads.Runs.Count);
        (widget.Stale, widget.SeenLayer) = (false, node.Layer);
        ref readonly var world = ref node.World;        // read also when hidden: only what was read counts its moves
        widget.SeenMoves = node.MoveCount;
        // A hidden widget yields no quads, so one that has just vanished fails the count below and
        // causes a repack, while one that stays hidden fits.
        if (node.Layer != Layers.None && widget.FinalAlpha is > 0 and var alpha)
        {
            quads.Begin(world, view.PixelsPerUnit, view.Size / 2, panel.Seen, widget.Tint * new Colour(1, 1, 1, alpha), widget.Look);
            try { widget.Draw(quads); }
            catch (Exception e) { Log.Error($"{widget.GetType().Name} on {node.Path} can't be drawn: {e}"); }
        }
        (int newVertices, int newRuns) = (quads.VertexCount - vertex, quads.Runs.Count - run);
        // Equal runs mean the same textures, looks and counts, so the existing calls stay valid.
        // Eight vertices replaced by eight are overwritten; twelve need a repack.
        bool fits = kept && newVertices == widget.VertexCount && newRuns == widget.RunCount;
        for (int i = 0; fits && i < newRuns; i++) fits = quads.Runs[run + i] == runs[widget.FirstRun + i];
        if (fits)
        {
            quads.Vertices.AsSpan(vertex, newVertices).CopyTo(vertices.AsSpan(widget.FirstVertex));
            // Only quads that wait for Repack stay behind.
            quads.CutBack(vertex, run);
            return true;
        }
        // Until Repack these indices point into quads instead of the packed buffer, which Pending
        // records.
        widget.FirstVertex = vertex;
        widget.VertexCount = newVertices;
        widget.FirstRun = run;
        widget.RunCount = newRuns;
        widget.Pending = true;
        return false;
    }

    /// <summary>Puts all quads, old and new, into drawing order.</summary>
    static void Repack()
    {
        (vertices, spare) = (spare, vertices);
        (runs, spareRuns) = (spareRuns, runs);
        runs.Clear();
        vertexCount = 0;
        // Widgets that this pack doesn't reach keep an older number, so their indices aren't used
        // when they return.
        packs++;
        foreach (var panel in panels)
        {
            foreach (var widget in panel.Widgets)
            {
                var (source, sourceRuns) = widget.Pending ? (quads.Vertices, quads.Runs) : (spare, spareRuns);
                int first = vertexCount, count = widget.VertexCount;
                // Doubling alone might not hold one very large widget.
                if (first + count > vertices.Length) Array.Resize(ref vertices, Math.Max(vertices.Length * 2, first + count));
                source.AsSpan(widget.FirstVertex, count).CopyTo(vertices.AsSpan(first));
                int firstRun = runs.Count;
                for (int i = 0; i < widget.RunCount; i++) runs.Add(sourceRuns[widget.FirstRun + i]);
                widget.FirstVertex = first;
                widget.FirstRun = firstRun;
                widget.Pending = false;
                widget.Pack = packs;
                vertexCount += count;
            }
        }
    }

    static void MakeCalls()
    {
        calls.Clear();
        int queue = FirstQueue, first = 0;
        foreach (var panel in panels)
        {
            int starting = queue;
            panel.BeginCalls();
            foreach (var widget in panel.Widgets)
            {
                // A widget that stands apart gets a call even without quads, which reserves a
                // queue for it.
                widget.DrawCall = widget.Apart ? panel.CallFor(widget, null, widget.Look, ref queue) : null;
                for (int i = 0; i < widget.RunCount; i++)
                {
                    var run = runs[widget.FirstRun + i];
                    var call = panel.CallFor(widget, run.Texture, run.Look, ref queue);
                    widget.DrawCall ??= call;
                    call.VertexCount += run.VertexCount;
                }
            }
            foreach (var call in panel.Calls)
            {
                // Skipped calls have no texture to draw but keep their queue.
                if (call.VertexCount == 0) continue;
                calls.Add(new()
                {
                    Texture = call.Texture!, Look = call.Look, Queue = call.Queue,
                    Clip = panel.SeenClipped ? panel.Seen : default, Softness = panel.SeenSoftness,
                    FirstVertex = first, VertexCount = call.VertexCount,
                });
                // Adding up suffices because vertices, runs and calls all follow the same order.
                first += call.VertexCount;
            }
            panel.StartingQueue = starting;
            // A panel without calls still takes one gap: if it starts at 3000, the next starts at
            // 3010.
            queue = Math.Max(queue, starting + QueueGap);
        }
    }
}
