/// <summary>An upright box in two dimensions.</summary>
public struct Bounds2D
{
    Vector2 center, extents;

    /// <summary>A box without size.</summary>
    public void Init(Vector2 _center) => (center, extents) = (_center, Vector2.Zero);

    public void Reset() => Init(Vector2.Zero);

    public readonly Vector2 Center() => center;
    public readonly Vector2 Extents() => extents;
    public readonly Vector2 Size() => 2 * extents;
    public readonly Vector2 Max() => center + extents;
    public readonly Vector2 Min() => center - extents;

    /// <summary>The edge belongs to the box.</summary>
    public readonly bool Contains(Vector2 point)
    {
        var (min, max) = (Min(), Max());
        return min.X <= point.X && point.X <= max.X && min.Y <= point.Y && point.Y <= max.Y;
    }

    /// <summary>Grows so that the point lies within.</summary>
    public void Encapsulate(Vector2 point)
    {
        if (Contains(point)) return;
        var (min, max) = (Vector2.Min(Min(), point), Vector2.Max(Max(), point));
        (center, extents) = ((min + max) / 2, (max - min) / 2);
    }
}
