using System.Numerics;

namespace Engine;

/// <summary>A half-line; its direction has length 1.</summary>
public readonly record struct Ray(Vector3 Start, Vector3 Direction)
{
    public Vector3 At(float distance) => Start + Direction * distance;
}

/// <summary>What a ray met.</summary>
public readonly record struct RayHit(Vector3 Point, float Distance, Collider Collider)
{
    public Node Node => Collider.Node;
}
