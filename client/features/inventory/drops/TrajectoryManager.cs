using System.Collections;

/// <summary>Throws things up and lets them fall onto their spot, spinning.</summary>
public sealed class TrajectoryManager : ComponentSingleton<TrajectoryManager>
{
    const float accelerated_speed = -80, height_min = 2, height_max = 4;

    /// <summary>Turns a second, during so much of the flight.</summary>
    const float frequency_rotation = 6, spinningPart = .9f;

    /// <param name="fun">Called at the end, also when the thing has gone meanwhile.</param>
    public void PlayDropEffect(Node tran, Vector3 srcPos, Vector3 targetPos, Action? fun) =>
        StartRoutine(Play(tran, srcPos, targetPos, fun));

    /// <summary>Seconds until a throw has come down to so far above its start; 0 when it never gets that high.</summary>
    /// <param name="short_time">Seconds until its highest point.</param>
    public static float GetTime(float v_speed, float distance, float a_speed, float short_time)
    {
        float discriminant = 4 * v_speed * v_speed + 8 * a_speed * distance;
        if (discriminant < 0) return 0;
        float root = MathF.Sqrt(discriminant);
        float first = (-2 * v_speed + root) / (2 * a_speed);
        return first >= short_time ? first : (-2 * v_speed - root) / (2 * a_speed);
    }

    static IEnumerator Play(Node tran, Vector3 srcPos, Vector3 targetPos, Action? fun)
    {
        for (var arc = CalculateDrop(tran, srcPos, targetPos); arc.MoveNext();) yield return null;
        try { fun?.Invoke(); }
        catch (Exception e) { LogCtrl.Error(e.ToString()); }
    }

    static IEnumerator CalculateDrop(Node tran, Vector3 srcPos, Vector3 targetPos)
    {
        var way = targetPos - srcPos;
        float rise = float.Lerp(height_min, height_max, Chance.Dice.NextSingle());
        float secondsUp = MathF.Sqrt(-2 * rise / accelerated_speed);
        float speedUp = -secondsUp * accelerated_speed;
        float duration = GetTime(speedUp, way.Y, accelerated_speed, secondsUp);
        if (duration <= 0) yield break;

        var axis = Math.Abs(way.X) < Math.Abs(way.Z) ? Vector3.UnitX : Vector3.UnitZ;
        float spinning = duration * spinningPart;
        int turns = Math.Max(1, (int)(spinning * frequency_rotation));
        double start = Clock.Time;
        for (float t = 0; t < duration && !tran.Destroyed; t = (float)(Clock.Time - start))
        {
            tran.Position = srcPos + (way * (t / duration)) with { Y = speedUp * t + accelerated_speed * t * t / 2 };
            tran.Rotation = Quaternion.CreateFromAxisAngle(axis, MathF.Tau * turns * Math.Min(t / spinning, 1));
            yield return null;
        }
        if (!tran.Destroyed) (tran.Position, tran.Rotation) = (targetPos, Quaternion.Identity);
    }
}
