/// <summary>
/// Keeps floating things apart, asked from the newest to the oldest: the newest is where its curves say, each older one at
/// least beyond the one that came after it.
/// </summary>
struct HUDStack
{
    const float makeRoom = .12f;        // seconds in which the older ones step aside

    float x, y;

    /// <summary>The place of the next one, and the room that it takes from those before it.</summary>
    public Vector2 Next(HUDTextParam param, float time, Vector2 size, EnumHUDOverlay overlay)
    {
        float right = param.OffsetXCurve.At(time), up = param.OffsetYCurve.At(time);
        x = right < 0 ? Math.Min(x, right) : Math.Max(x, right);
        y = up < 0 ? Math.Min(y, up) : Math.Max(y, up);
        var place = new Vector2(x, y);
        var room = size * (param.ScaleAt(time) * Math.Min(1, time / makeRoom));
        if (overlay is EnumHUDOverlay.X or EnumHUDOverlay.Both) x += MathF.Round(room.X);
        else if (overlay == EnumHUDOverlay.Y) y += MathF.Round(room.Y);
        return place;
    }
}
