using System.Numerics;

namespace Engine;

/// <summary>
/// The way from the eye to the camera's subject. What stands in it is drawn thin: a house as a whole, with its shutters,
/// a figure only where it covers him.
/// </summary>
/// <param name="down">How far below his head he still wants to be seen.</param>
public readonly struct SightLine(Vector3 eye, Vector3 head, float down, float besideHim = SightLine.BesideHim)
{
    /// <summary>Metres that stay free around the way: beside the subject, and before the eye, where a thing fills the picture.</summary>
    public const float BesideHim = .25f, BeforeEye = .9f;

    /// <summary>The same for a plant, whose leaves fill it sooner than a wall.</summary>
    public const float PlantBeforeEye = 2.4f;

    const int Steps = 16;

    /// <summary>
    /// The way ends right before him: what he stands in front of, or beside, hides nothing, but a crown over his head does.
    /// </summary>
    readonly Vector3 end = head + Vector3.Normalize(eye - head) * new Vector3(.1f, 0, .1f);

    /// <summary>1 for what stands aside, 0 for what stands in the way.</summary>
    public float Clear(in UprightBox box, float beforeEye = BeforeEye)
    {
        float clear = 1;
        for (int i = 1; i <= Steps; i++)
        {
            float part = (float)i / Steps, room = float.Lerp(besideHim, beforeEye, part * part);
            var way = Vector3.Lerp(end, eye, part);
            way.Y = Math.Clamp(box.Middle.Y, way.Y - down * (1 - part), way.Y);
            clear = Math.Min(clear, box.Distance(way) / room - 1);
            if (clear <= 0) return 0;
        }
        return clear * clear * (3 - 2 * clear);
    }

    /// <summary>Whether anything in this ball can stand in the way.</summary>
    public bool Touches(in Sphere ball)
    {
        var way = head - eye;
        float along = Math.Clamp(Vector3.Dot(ball.Centre - eye, way) / way.LengthSquared(), 0, 1);
        return Vector3.Distance(ball.Centre, eye + way * along) < ball.Radius + PlantBeforeEye * 2;
    }
}
