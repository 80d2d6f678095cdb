/// <summary>The measures of streaming, in metres and seconds.</summary>
public static class QuadtreeConfig
{
    /// <summary>Cells are cut until one of their sides is shorter.</summary>
    public const float CellSizeThreshold = 40;

    /// <summary>Cells this near to the middle of the focus cell come in.</summary>
    public const float CellSwapInDist = 30;

    /// <summary>They go when they are farther than this.</summary>
    public const float CellSwapOutDist = 50;

    public const float SwapProcessInterval = .2f;
    public const float SwapTriggerInterval = .5f;
}
