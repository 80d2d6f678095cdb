using System.Globalization;

namespace Engine;

/// <summary>One point of a curve, with the slopes on its two sides.</summary>
public readonly record struct CurveKey(float Time, float Value, float SlopeIn = 0, float SlopeOut = 0);

/// <summary>A value over time, smooth between its keys and level beyond the first and the last.</summary>
public sealed class Curve
{
    readonly CurveKey[] keys;

    public Curve(params ReadOnlySpan<CurveKey> keys) => this.keys = keys.ToArray();

    public IReadOnlyList<CurveKey> Keys => keys;

    /// <summary>The time of the last key.</summary>
    public float End => keys.Length == 0 ? 0 : keys[^1].Time;

    public static readonly Curve Linear = new(new CurveKey(0, 0, 1, 1), new CurveKey(1, 1, 1, 1));
    /// <summary>Starts and ends slowly.</summary>
    public static readonly Curve Smooth = new(new CurveKey(0, 0), new CurveKey(1, 1));
    /// <summary>How things appear: fast at first, then settling.</summary>
    public static readonly Curve In = new(new CurveKey(0, 0, 3, 3), new CurveKey(.4f, .86f, .75f, .75f), new CurveKey(1, 1));
    /// <summary>How things leave: slow at first.</summary>
    public static readonly Curve Out = new(new CurveKey(0, 0), new CurveKey(.6f, .3f, 1.2f, 1.2f), new CurveKey(1, 1, 1.6f, 1.6f));

    public float At(float time)
    {
        if (keys.Length == 0) return 0;
        if (time <= keys[0].Time) return keys[0].Value;
        for (int i = 1; i < keys.Length; i++)
        {
            if (time > keys[i].Time) continue;
            var (a, b) = (keys[i - 1], keys[i]);
            float span = b.Time - a.Time;
            if (span <= 0 || float.IsInfinity(a.SlopeOut) || float.IsInfinity(b.SlopeIn)) return time < b.Time ? a.Value : b.Value;
            float t = (time - a.Time) / span, t2 = t * t, t3 = t2 * t;
            return (2 * t3 - 3 * t2 + 1) * a.Value + (t3 - 2 * t2 + t) * span * a.SlopeOut
                 + (3 * t2 - 2 * t3) * b.Value + (t3 - t2) * span * b.SlopeIn;
        }
        return keys[^1].Value;
    }

    /// <summary>Reads linear, smooth, in or out, or keys like "0 0 0 1, 0.5 1": time, value and, if wanted, both slopes.</summary>
    public static Curve Parse(string text) => text switch
    {
        "linear" => Linear,
        "smooth" => Smooth,
        "in" => In,
        "out" => Out,
        _ => new(text.Split(',').Select(ParseKey).ToArray()),
    };

    static CurveKey ParseKey(string text)
    {
        var parts = text.Split(' ', StringSplitOptions.RemoveEmptyEntries)
            .Select(p => float.Parse(p, CultureInfo.InvariantCulture)).ToArray();
        return parts.Length switch
        {
            2 => new(parts[0], parts[1]),
            3 => new(parts[0], parts[1], parts[2], parts[2]),
            4 => new(parts[0], parts[1], parts[2], parts[3]),
            _ => throw new FormatException($"\"{text}\" is no key of a curve; write its time and value."),
        };
    }
}
