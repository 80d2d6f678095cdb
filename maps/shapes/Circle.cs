/*
 * Extends a ground block with a radius that copying and comparing take in; made like anything but
 * a circle, it gets radius 0.
 */
namespace Maps;

/// <summary>A round block.</summary>
public sealed class Circle : Block2D
{
    public float radius;

    public override void Init(Block2D? rhs)
    {
        base.Init(rhs);
        radius = rhs is Circle circle ? circle.radius : 0;
    }

    public override bool IsEqual(Block2D? rhs) => rhs is Circle circle && base.IsEqual(rhs) && Math.Abs(radius - circle.radius) < 1e-4f;
}
