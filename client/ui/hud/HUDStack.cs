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
        bool isBeside = side is EnumHUDOverlay.X or EnumHUDOverlay.Both, isAbove = side == EnumHUDOverlay.Y;
        if (isBeside) x += MathF.Round((newerSize.X + size.X) / 2 * apart);
        if (isAbove) y += MathF.Round((newerSize.Y + size.Y) / 2 * apart);
        x = Beyond(x, param.OffsetXCurve.At(time), isBeside);
        y = Beyond(y, param.OffsetYCurve.At(time), isAbove);
        (newerSize, newer, side) = (size, time, overlay);
        return new(x, y);
    }

    /// <summary>What still comes up from below, or from the left, doesn't lie on the newer one for that.</summary>
    static float Beyond(float newer, float own, bool isStacked) => own < 0 && !isStacked ? Math.Min(newer, own) : Math.Max(newer, own);
}
