using System.Numerics;

namespace Engine;

/// <summary>Rotations of the left-handed world: yaw turns from z towards x, a positive pitch looks down.</summary>
public static class Rotations
{
    const float Degree = MathF.PI / 180;

    /// <summary>From pitch, yaw and roll in degrees.</summary>
    public static Quaternion FromAngles(Vector3 degrees) =>
        Quaternion.CreateFromYawPitchRoll(degrees.Y * Degree, degrees.X * Degree, degrees.Z * Degree);

    /// <summary>Pitch, yaw and roll in degrees, pitch within -90 to 90, the others from 0 up to 360.</summary>
    public static Vector3 ToAngles(Quaternion q)
    {
        var forward = Vector3.Transform(Vector3.UnitZ, q);
        float pitch = MathF.Asin(Math.Clamp(-forward.Y, -1, 1));
        float yaw = MathF.Abs(forward.Y) > .99999f
            ? YawOf(Vector3.Transform(Vector3.UnitX, q)) - MathF.PI / 2
            : YawOf(forward);
        var level = Quaternion.Inverse(Quaternion.CreateFromYawPitchRoll(yaw, pitch, 0)) * q;
        float roll = 2 * MathF.Atan2(level.Z, level.W);
        return new Vector3(pitch / Degree, Positive(yaw / Degree), Positive(roll / Degree));
    }

    /// <summary>The turn that faces a direction with the head up.</summary>
    public static Quaternion Look(Vector3 forward)
    {
        if (forward.LengthSquared() < 1e-12f) return Quaternion.Identity;
        float flat = MathF.Sqrt(forward.X * forward.X + forward.Z * forward.Z);
        return Quaternion.CreateFromYawPitchRoll(flat < 1e-6f ? 0 : YawOf(forward), MathF.Atan2(-forward.Y, flat), 0);
    }

    /// <summary>Radians from z towards x.</summary>
    public static float YawOf(Vector3 direction) => MathF.Atan2(direction.X, direction.Z);

    /// <summary>Turns one direction towards another by at most so many radians.</summary>
    public static Vector3 TurnTowards(Vector3 from, Vector3 to, float radians)
    {
        var (a, b) = (Vector3.Normalize(from), Vector3.Normalize(to));
        float angle = MathF.Acos(Math.Clamp(Vector3.Dot(a, b), -1, 1));
        if (angle <= radians || angle < 1e-5f) return b;
        var axis = Vector3.Cross(a, b);
        axis = axis.LengthSquared() < 1e-10f ? Vector3.UnitY : Vector3.Normalize(axis);
        return Vector3.Transform(a, Quaternion.CreateFromAxisAngle(axis, radians));
    }

    static float Positive(float degrees) => (degrees % 360 + 360) % 360 is var turned && turned > 359.999f ? 0 : turned;
}
