namespace Engine;

/// <summary>How much work goes into the picture.</summary>
public static class Quality
{
    /// <summary>0 low, 1 medium, 2 normal, 3 high; other numbers count as the nearest.</summary>
    public static int Level { get; set => field = Math.Clamp(value, 0, 3); } = 2;

    /// <summary>The most detail that shaders may go into: 200 leaves out what only decorates, 500 and more is everything.</summary>
    public static int ShaderDetail { get; set; } = 500;
}
