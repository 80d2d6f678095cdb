using System.Numerics;

namespace Engine;

/// <summary>The six planes around what a camera, or the sun, can see.</summary>
public readonly struct Frustum
{
    readonly Vector4 left, right, bottom, top, near, far;

    /// <summary>From a matrix that leads from the world to clip space.</summary>
    public Frustum(in Matrix4x4 m)
    {
        var x = new Vector4(m.M11, m.M21, m.M31, m.M41);
        var y = new Vector4(m.M12, m.M22, m.M32, m.M42);
        var z = new Vector4(m.M13, m.M23, m.M33, m.M43);
        var w = new Vector4(m.M14, m.M24, m.M34, m.M44);
        left = Plane(w + x);
        right = Plane(w - x);
        bottom = Plane(w + y);
        top = Plane(w - y);
        near = Plane(w + z);
        far = Plane(w - z);
        static Vector4 Plane(Vector4 p) => p / new Vector3(p.X, p.Y, p.Z).Length();
    }

    public bool Sees(in Sphere sphere)
    {
        var centre = new Vector4(sphere.Centre, 1);
        float least = -sphere.Radius;
        return Vector4.Dot(left, centre) > least && Vector4.Dot(right, centre) > least
            && Vector4.Dot(bottom, centre) > least && Vector4.Dot(top, centre) > least
            && Vector4.Dot(near, centre) > least && Vector4.Dot(far, centre) > least;
    }
}
