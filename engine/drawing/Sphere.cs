using System.Numerics;

namespace Engine;

/// <summary>A ball around something: enough to tell whether it can be seen.</summary>
public readonly record struct Sphere(Vector3 Centre, float Radius);
