using System.Numerics;

namespace Engine;

/// <summary>A box around something that stands upright, but may be turned.</summary>
/// <param name="Across">Along which its width runs, seen from above: x and z.</param>
/// <param name="Top">How wide and deep it still is at the top, as parts of the whole: a roof narrows.</param>
public readonly record struct UprightBox(Vector3 Middle, Vector3 Half, Vector2 Across, Vector2 Top)
{
    /// <summary>Around a mesh that stands at a place.</summary>
    public static UprightBox Around(Mesh mesh, in Matrix4x4 place)
    {
        var (x, y, z) = (new Vector3(place.M11, place.M12, place.M13), new Vector3(place.M21, place.M22, place.M23),
            new Vector3(place.M31, place.M32, place.M33));
        var half = (mesh.High - mesh.Low) / 2 * new Vector3(x.Length(), y.Length(), z.Length());
        return new(Vector3.Transform(mesh.Centre, place), half, Vector2.Normalize(new(x.X, x.Z)), mesh.Top);
    }

    /// <summary>How far away a point is; 0 inside.</summary>
    public float Distance(Vector3 point)
    {
        var away = point - Middle;
        var along = new Vector3(away.X * Across.X + away.Z * Across.Y, away.Y, away.Z * Across.X - away.X * Across.Y);
        var top = Vector2.Lerp(Vector2.One, Top, Math.Clamp(along.Y / Math.Max(Half.Y, .01f), 0, 1));
        return Vector3.Max(Vector3.Abs(along) - Half * new Vector3(top.X, 1, top.Y), Vector3.Zero).Length();
    }
}
