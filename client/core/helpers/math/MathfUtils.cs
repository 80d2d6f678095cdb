/// <summary>Fast, rough mathematics: angles in radians unless told otherwise, turns in the ground plane from x towards z.</summary>
public static partial class MathfUtils
{
    public const float EPSILON = 1e-6f;
    public const float PI = 3.1415927f;
    public const float TWO_PI = 6.2831855f;
    public const float HALF_PI = 1.5707964f;
    public const float ONE_HALF_PI = 4.712389f;
    public const float PI_ANGLE = 180;
    public const float TWO_PI_ANGLE = 360;
    public const float HALF_PI_ANGLE = 90;
    public const float ONE_HALF_PI_ANGLE = 270;

    /// <summary>By Newton's steps; 0 for what has no root.</summary>
    public static float Sqrt(float w)
    {
        if (w <= 0) return 0;
        float root = w * .25f;
        for (int steps = 0; steps < 100; steps++)       // a large root never settles to the last bit
        {
            float other = w / root;
            root = (root + other) * .5f;
            if (Math.Abs((double)(root - other)) <= 1e-5) break;
        }
        return root;
    }

    public static bool inScope(float p1x, float p1y, float p2x, float p2y, float scopex, float scopey) =>
        Math.Abs(p1x - p2x) < scopex && Math.Abs(p1y - p2y) < scopey;

    public static float fastApproxDistance(float p1x, float p1y, float p2x, float p2y) =>
        fastApproxDeltaDistance(p1x - p2x, p1y - p2y);

    public static float fastApproxDistance(float p1x, float p1y, float p1z, float p2x, float p2y, float p2z) =>
        fastApproxDeltaDistance(p1x - p2x, p1y - p2y, p1z - p2z);

    /// <summary>The longer side and 0.42 of the shorter one: within a tenth of the true distance, without a root.</summary>
    public static float fastApproxDeltaDistance(float deltax, float deltay)
    {
        (deltax, deltay) = (Math.Abs(deltax), Math.Abs(deltay));
        return Math.Max(deltax, deltay) + .42f * Math.Min(deltax, deltay);
    }

    public static float fastApproxDeltaDistance(float deltax, float deltay, float deltaz) =>
        fastApproxDeltaDistance(fastApproxDeltaDistance(deltax, deltay), deltaz);

    /// <summary>The angle of a direction, x first; a direction that hardly has an x points straight up or down.</summary>
    public static float atan2(float deltax, float deltay) =>
        Math.Abs(deltax) > .01f ? (float)Math.Atan2(deltay, deltax) : deltay > 0 ? HALF_PI : -HALF_PI;

    public static float LerpFloat(float from, float to, float factor) => factor < 0 ? from : factor >= 1 ? to : from + (to - from) * factor;

    /// <summary>Moves a value towards its goal; true once it is there.</summary>
    public static bool Lerp(ref float current, float to, float speed, float deltaTime) => LerpDelta(ref current, to, speed * deltaTime);

    public static bool LerpDelta(ref float current, float to, float delta)
    {
        delta = Math.Abs(delta);
        if (Math.Abs(current - to) <= EPSILON) return true;
        bool up = current < to;
        current += up ? delta : -delta;
        if ((up ? to - current : current - to) >= EPSILON) return false;
        current = to;
        return true;
    }

    /// <summary>The same direction within one turn, from 0 up to 2π.</summary>
    public static float RegularDirection(float direction) => Regular(direction, TWO_PI);

    /// <summary>The same angle within one turn, from 0 up to 360 degrees.</summary>
    public static float RegularAngle(float angle) => Regular(angle, TWO_PI_ANGLE);

    static float Regular(float angle, float turn)
    {
        angle %= turn;
        if (angle < 0) angle += turn;
        return angle >= turn ? 0 : angle;       // a tiny negative angle rounds up to the whole turn
    }

    public static bool Approximately(float f1, float f2) => Math.Abs(f1 - f2) < EPSILON;

    /// <summary>One step of so many degrees the short way round; it may pass the goal. False when there is nothing left to turn.</summary>
    public static bool UpdateRotation(float sourceDireciton, float targetDirection, out float resultDirection, float delta)
    {
        float distance = Math.Abs(targetDirection - sourceDireciton);
        resultDirection = sourceDireciton;
        if (distance < EPSILON) return false;
        bool up = distance < PI_ANGLE ? sourceDireciton < targetDirection : sourceDireciton >= targetDirection;
        resultDirection += up ? delta : -delta;
        return true;
    }

    /// <summary>From 0 up to 2π, from x towards z.</summary>
    public static float Vector3ToAngle(Vector3 v)
    {
        double angle = Math.Atan2(v.Z, v.X);
        return (float)(v.Z < 0 ? angle + 2 * Math.PI : angle);
    }

    /// <summary>Turns a point about the vertical axis; its height stays.</summary>
    public static Vector3 Vector3Rotato(Vector3 pos, float angle)
    {
        var (sin, cos) = MathF.SinCos(MathF.Atan2(pos.Z, pos.X) + angle);
        float length = Length(pos.X, pos.Z);
        return new Vector3(length * cos, pos.Y, length * sin);
    }

    public static float Length(float x, float z) => MathF.Sqrt(x * x + z * z);
}
