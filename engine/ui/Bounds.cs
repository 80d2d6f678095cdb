using System.Numerics;
using System.Runtime.InteropServices;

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

    public Bounds Moved(Vector2 by) => new(Min + by, Max + by);

    /// <summary>One of the others that it lies across; none when it is clear of them all.</summary>
    public Bounds? Across(List<Bounds> others)
    {
        foreach (ref readonly var other in CollectionsMarshal.AsSpan(others))
            if (Overlaps(other)) return other;
        return null;
    }

    public bool Overlaps(in Bounds other) => Min.X < other.Max.X && Max.X > other.Min.X && IsInRowOf(other);

    bool IsInRowOf(in Bounds other) => Min.Y < other.Max.Y && Max.Y > other.Min.Y;

    /// <summary>How far it has to move sideways to lie clear of the others; none when that is farther than it may.</summary>
    public float? WayAside(List<Bounds> others, float most)
    {
        const float gap = 8;
        if (Across(others) is null) return 0;
        float? shortest = null;
        foreach (ref readonly var other in CollectionsMarshal.AsSpan(others))
            if (IsInRowOf(other))
                foreach (float way in (ReadOnlySpan<float>)[other.Min.X - Max.X - gap, other.Max.X - Min.X + gap])
                    if (Math.Abs(way) < Math.Abs(shortest ?? most) && Moved(new(way, 0)).Across(others) is null) shortest = way;
        return shortest;
    }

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
