using System.Numerics;

namespace Engine;

/// <summary>
/// The way from the eye to the camera's subject. What stands in it is drawn thin: a house as a whole, with its shutters,
/// a figure only where it covers him.
/// </summary>
public readonly struct SightLine(Vector3 eye, Vector3 subject, float besideHim = SightLine.BesideHim)
{
    /// <summary>Metres that stay free around the way: beside the subject, and before the eye, where a thing fills the picture.</summary>
    public const float BesideHim = .25f, BeforeEye = .9f;

    const int Steps = 16;

    /// <summary>1 for what stands aside, 0 for what stands in the way.</summary>
    public float Clear(in UprightBox box)
    {
        float clear = 1;
        for (int i = 1; i <= Steps; i++)
        {
            float part = (float)i / Steps, room = float.Lerp(besideHim, BeforeEye, part * part);
            clear = Math.Min(clear, box.Distance(Vector3.Lerp(subject, eye, part)) / room - 1);
            if (clear <= 0) return 0;
        }
        return clear * clear * (3 - 2 * clear);
    }

    /// <summary>Whether anything in this ball can stand in the way.</summary>
    public bool Touches(in Sphere ball)
    {
        var way = subject - eye;
        float along = Math.Clamp(Vector3.Dot(ball.Centre - eye, way) / way.LengthSquared(), 0, 1);
        return Vector3.Distance(ball.Centre, eye + way * along) < ball.Radius + BeforeEye * 2;
    }
}
