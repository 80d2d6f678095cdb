/// <summary>
/// Keeps floating things apart, asked from the newest to the oldest: the newest is where its curves say, each older one at
/// least beyond the one that came after it.
/// </summary>
struct HUDStack
{
    const float makeRoom = .12f;        // seconds in which the older ones step aside

    float x, y, newer;
    Vector2 newerSize;
    EnumHUDOverlay side;

    /// <summary>The place of the next one. Those that came together stand apart at once.</summary>
    /// <param name="size">As it is drawn now.</param>
    public Vector2 Next(HUDTextParam param, float time, Vector2 size, EnumHUDOverlay overlay)
    {
        float apart = Math.Min(1, newer / makeRoom + Math.Max(0, 1 - (time - newer) / makeRoom));
        if (side is EnumHUDOverlay.X or EnumHUDOverlay.Both) x += MathF.Round((newerSize.X + size.X) / 2 * apart);
        else if (side == EnumHUDOverlay.Y) y += MathF.Round((newerSize.Y + size.Y) / 2 * apart);
        float right = param.OffsetXCurve.At(time), up = param.OffsetYCurve.At(time);
        x = right < 0 ? Math.Min(x, right) : Math.Max(x, right);
        y = up < 0 ? Math.Min(y, up) : Math.Max(y, up);
        (newerSize, newer, side) = (size, time, overlay);
        return new(x, y);
    }
}
