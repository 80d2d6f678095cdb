/// <summary>Keeps the camera's angles within their limits.</summary>
public static class Helper
{
    /// <summary>Takes whole turns off an angle in degrees until one is left at most, then keeps it within the limits.</summary>
    public static float ClampAngle(float angle, float min, float max)
    {
        if (Math.Abs(angle) > 360) angle = angle % 360 is not 0 and var rest ? rest : MathF.CopySign(360, angle);
        return angle < min ? min : angle > max ? max : angle;
    }
}
