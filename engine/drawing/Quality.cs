namespace Engine;

/// <summary>How much work goes into the picture.</summary>
public static class Quality
{
    /// <summary>0 low, 1 medium, 2 normal, 3 high; other numbers count as the nearest.</summary>
    public static int Level { get; set => field = Math.Clamp(value, 0, 3); } = 2;

    /// <summary>The most detail that shaders may go into: 200 leaves out what only decorates, 500 and more is everything.</summary>
    public static int ShaderDetail { get; set; } = 500;

    /// <summary>The layers whose figures cast their own shadow, one bit each; others stand on a dark spot.</summary>
    public static uint ShadowLayers { get; set; } = uint.MaxValue;

    /// <summary>Whether cameras show the bloom and the colour curves that they ask for.</summary>
    public static bool CameraEffects { get; set; } = true;

    /// <summary>Whether the colour curves are among those effects.</summary>
    public static bool ColourCurves { get; set; } = true;

    /// <summary>The most pixels from top to bottom that the world is drawn with; a larger window shows them enlarged.</summary>
    public static int PictureHeight { get; set; } = int.MaxValue;

    internal static void Reset()
    {
        Level = 2;
        ShaderDetail = 500;
        ShadowLayers = uint.MaxValue;
        CameraEffects = ColourCurves = true;
        PictureHeight = int.MaxValue;
    }
}
