namespace Maps;

/// <summary>A block with four corners, turned any way.</summary>
public sealed class Rectangle : Block2D
{
    /// <summary>Along its length; one unit long.</summary>
    public Vector2 direction = Vector2.UnitY;
    /// <summary>Its width across the direction, then its length along it.</summary>
    public Vector2 size;
    /// <summary>None before it was made like another rectangle.</summary>
    public List<Vector2>? listCorners;

    public override void Init(Block2D? rhs)
    {
        base.Init(rhs);
        listCorners?.Clear();
        if (rhs is not Rectangle other)
        {
            (direction, size) = (Vector2.UnitY, Vector2.Zero);
            return;
        }
        direction = other.direction.Length() > 1e-5f ? Vector2.Normalize(other.direction) : Vector2.UnitY;
        size = other.size;
        float w = size.X / 2, h = size.Y / 2;
        (listCorners ??= new(4)).AddRange([Transform(w, h), Transform(w, -h), Transform(-w, -h), Transform(-w, h)]);
    }

    public override bool IsEqual(Block2D? rhs) =>
        rhs is Rectangle other && base.IsEqual(rhs) && IsEqual(direction, other.direction) && IsEqual(size, other.size);

    /// <summary>The ground point that lies so far across and along the rectangle from its middle.</summary>
    internal Vector2 Transform(float x, float y) => position + new Vector2(direction.Y, -direction.X) * x + direction * y;
}
