/*
 * Finds where a ray first enters an upright capsule that follows its node's place, scale and up
 * direction. Meet tries the endless cylinder around the axis first; Ball takes over where the ray
 * passes beyond an end or runs along the axis. Within holds both results to the length, so a ray
 * that starts inside gets none.
 */
using System.Numerics;

namespace Engine;

/// <summary>An upright capsule around a figure, for picking it.</summary>
public sealed class Capsule : Collider
{
    [Setting] public Vector3 Centre { get; set; } = Vector3.UnitY;
    [Setting] public float Radius { get; set; } = .5f;
    /// <summary>From the lowest to the highest point.</summary>
    [Setting] public float Height { get; set; } = 2;

    public override float? Meet(in Ray ray, float length)
    {
        var scale = Vector3.Abs(Node.Scale);
        var middle = Node.ToWorld(Centre);
        // Half the axis without the round ends: Height 2, Radius .5 and scale 1 give 2 / 2 - .5 =
        // .5. At 0 only a ball is left.
        float radius = Radius * Math.Max(scale.X, scale.Z), half = Math.Max(0, Height * scale.Y / 2 - radius);
        var up = Node.Up * half;

        // the ray against the endless side; where it passes the side by, against the ball at that end
        var (low, axis) = (middle - up, up * 2);
        var from = ray.Start - low;
        float axisAxis = Vector3.Dot(axis, axis), axisRay = Vector3.Dot(axis, ray.Direction), axisFrom = Vector3.Dot(axis, from);
        // Relies on a direction of length 1. Near 0 the ray is parallel to the axis, or the axis
        // has no length; along then picks the end that is met first.
        float a = axisAxis - axisRay * axisRay, along = -axisRay;
        if (a > 1e-5f)
        {
            float b = axisAxis * Vector3.Dot(ray.Direction, from) - axisFrom * axisRay;
            float root = b * b - a * (axisAxis * (from.LengthSquared() - radius * radius) - axisFrom * axisFrom);
            if (root < 0) return null;
            float side = (-b - MathF.Sqrt(root)) / a;
            along = axisFrom + side * axisRay;
            if (along > 0 && along < axisAxis) return Within(side, length);
        }
        return Ball(ray, along <= 0 ? low : low + axis, radius, length);
    }

    static float? Ball(in Ray ray, Vector3 centre, float radius, float length)
    {
        var from = ray.Start - centre;
        float b = Vector3.Dot(from, ray.Direction), root = b * b - from.LengthSquared() + radius * radius;
        return root < 0 ? null : Within(-b - MathF.Sqrt(root), length);
    }

    static float? Within(float distance, float length) => distance >= 0 && distance <= length ? distance : null;
}
