/// <summary>How panels pop in.</summary>
public static class UIEffectGlobal
{
    /// <summary>Seconds before it begins, and that it takes.</summary>
    public const float ScalDelTime = .05f;
    public const float ScalTime = .3f;

    public static readonly Vector3 StartScal = new(.6f);
    public static readonly Vector3 EndScal = Vector3.One;
}
