using System.Numerics;

namespace Engine.UI;

/// <summary>The rectangle around some widgets, in the space of one node.</summary>
public readonly record struct Bounds(Vector2 Min, Vector2 Max)
{
    public static readonly Bounds None = new(new(float.PositiveInfinity), new(float.NegativeInfinity));

    public bool IsNone => Min.X > Max.X;
    public Vector2 Size => IsNone ? Vector2.Zero : Max - Min;
    public Vector2 Extents => Size / 2;
    public Vector2 Centre => IsNone ? Vector2.Zero : (Min + Max) / 2;

    public Bounds With(Vector2 point) => new(Vector2.Min(Min, point), Vector2.Max(Max, point));

    public Bounds With(Bounds other) => new(Vector2.Min(Min, other.Min), Vector2.Max(Max, other.Max));

    /// <summary>
    /// Around all widgets on a node and below it, as seen from <paramref name="space"/>, the node itself if none is given.
    /// </summary>
    public static Bounds Of(Node node, bool inactiveToo = false, Node? space = null)
    {
        var bounds = None;
        if (!Matrix4x4.Invert((space ?? node).World, out var back)) return bounds;
        Collect(node, inactiveToo, back, ref bounds);
        return bounds;
    }

    static void Collect(Node node, bool inactiveToo, in Matrix4x4 back, ref Bounds bounds)
    {
        foreach (var component in node.ComponentSpan)
        {
            if (component is not Widget widget || !inactiveToo && !widget.Enabled) continue;
            var place = node.World * back;
            Vector2 min = widget.Min, max = widget.Max;
            bounds = bounds.With(Vector2.Transform(min, place)).With(Vector2.Transform(max, place))
                .With(Vector2.Transform(new Vector2(min.X, max.Y), place)).With(Vector2.Transform(new Vector2(max.X, min.Y), place));
        }
        foreach (var child in node.ChildSpan)
            if ((inactiveToo || child.Active) && !child.Ending) Collect(child, inactiveToo, back, ref bounds);
    }
}
