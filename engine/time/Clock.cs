namespace Engine;

/// <summary>The clocks of a frame; they stand still while it runs.</summary>
public static class Clock
{
    static readonly Lock gate = new();

    /// <summary>The last moment that the machine's clock has told, and its stamp on the one that nobody can set.</summary>
    static (long Stamp, DateTime Moment)? mark;

    /// <summary>Where the date and the time of day come from; a fresh engine has the machine's own.</summary>
    public static TimeProvider Machine
    {
        get;
        set { lock (gate) (field, mark) = (value, null); }
    } = TimeProvider.System;

    /// <summary>
    /// The machine's date and time in UTC, which goes on where the machine's clock is set back. Unlike the others it runs on during a
    /// frame, and any thread may ask.
    /// </summary>
    public static DateTime UtcNow
    {
        get
        {
            lock (gate)
            {
                long stamp = Machine.GetTimestamp();
                var shown = Machine.GetUtcNow().UtcDateTime;
                if (mark is { } last)
                {
                    var steady = last.Moment + Machine.GetElapsedTime(last.Stamp, stamp);
                    if (steady > shown) return steady;
                }
                mark = (stamp, shown);
                return shown;
            }
        }
    }

    public static int Frame { get; internal set; }

    /// <summary>Seconds of game time since the last frame.</summary>
    public static float Delta { get; internal set; }

    /// <summary>Seconds of game time since the start.</summary>
    public static double Time { get; internal set; }

    /// <summary>Seconds since the last frame, whatever <see cref="Scale"/> says.</summary>
    public static float RealDelta { get; internal set; }

    /// <summary>Seconds since the start, whatever <see cref="Scale"/> says.</summary>
    public static double RealTime { get; internal set; }

    /// <summary>How fast game time runs; 0 stops it.</summary>
    public static float Scale { get; set; } = 1;

    internal static void Advance(float seconds)
    {
        Frame++;
        RealDelta = seconds;
        RealTime += seconds;
        Delta = seconds * Scale;
        Time += Delta;
    }

    internal static void Reset()
    {
        Frame = 0;
        Delta = RealDelta = 0;
        Time = RealTime = 0;
        Scale = 1;
        Machine = TimeProvider.System;
    }
}
