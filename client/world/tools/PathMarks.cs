/// <summary>The strokes that the developers' views of paths are drawn with.</summary>
static class PathMarks
{
    const float stroke = .06f, numberHeight = 2.3f, digitSize = .3f;

    /// <summary>Each digit as one stroke through six corners: 0 and 1 at the top, 2 and 3 in the middle, 4 and 5 at the bottom.</summary>
    static readonly string[] digits = ["01540", "15", "013245", "0132354", "02315", "102354", "104532", "015", "2015423", "320154"];

    /// <summary>A point's number above it, and the line from the point before.</summary>
    public static void Point(EffectBuffer buffer, int number, Vector3 place, Vector3? before, Colour colour)
    {
        var lift = Vector3.UnitY * digitSize;
        if (before is { } from) buffer.Line(from + lift, place + lift, stroke, colour);
        var corner = place + Vector3.UnitY * numberHeight;
        var (right, up) = Camera.Main?.Node is { } eye ? (eye.Right * digitSize, eye.Up * digitSize) : (Vector3.UnitX * digitSize, lift);
        foreach (char digit in number.ToString())
        {
            string corners = digits[digit - '0'];
            for (int i = 1; i < corners.Length; i++) buffer.Line(At(corners[i - 1] - '0'), At(corners[i] - '0'), stroke, colour);
            corner += right * 1.6f;
        }

        Vector3 At(int which) => corner + right * (which % 2) + up * (2 - which / 2);
    }

    /// <summary>Three rings.</summary>
    public static void Ball(EffectBuffer buffer, Vector3 centre, float radius, Colour colour)
    {
        const int steps = 20;
        Ring(Vector3.UnitX, Vector3.UnitZ);
        Ring(Vector3.UnitX, Vector3.UnitY);
        Ring(Vector3.UnitZ, Vector3.UnitY);

        void Ring(Vector3 a, Vector3 b)
        {
            for (int i = 0; i < steps; i++) buffer.Line(At(i), At(i + 1), stroke / 2, colour);

            Vector3 At(int step) => centre + (a * MathF.Cos(step * MathF.Tau / steps) + b * MathF.Sin(step * MathF.Tau / steps)) * radius;
        }
    }
}
