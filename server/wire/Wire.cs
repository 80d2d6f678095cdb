namespace Server;

/// <summary>Between the server's metres on the ground (X is x, Y is z) and the ten-thousandths of messages.</summary>
public static class Wire
{
    const float unit = 10_000;

    public static Vector3Info ToWire(this Vector2 ground, float height = 0) =>
        new() { X = (int)MathF.Round(ground.X * unit), Y = (int)MathF.Round(height * unit), Z = (int)MathF.Round(ground.Y * unit) };

    public static Vector2 ToGround(this Vector3Info place) => new(place.X / unit, place.Z / unit);

    public static float ToHeight(this Vector3Info place) => place.Y / unit;

    /// <summary>The unit vector that points the same way; the other one where this points nowhere.</summary>
    public static Vector2 UnitOr(this Vector2 way, Vector2 otherwise) => way.LengthSquared() > 1e-8f ? Vector2.Normalize(way) : otherwise;
}
