using Engine.UI;

/// <summary>Keeps the models and effects below its node just above everything that a panel draws.</summary>
public sealed class UISortModelAndParticle : Component
{
    readonly ScreenDepth _renderers = new();

    [Setting] public Panel? TargetPanel { get; set; }
    [Setting] public int AddOrder { get; set; } = 2;

    /// <summary>Call when other models or effects hang below the node than before.</summary>
    public void AdjustPanelOrder()
    {
        _renderers.Collect(Node);
        Sort();
    }

    /// <summary>Has the order applied again. It follows the panel in every frame, so the old queue doesn't matter.</summary>
    public void ResetOldRQ(int rq) => _renderers.Collect(Node);

    protected override void OnEnabled()
    {
        AdjustPanelOrder();
        Runtime.BeforeDrawing += Sort;
    }

    protected override void OnDisabled() => Runtime.BeforeDrawing -= Sort;

    /// <summary>Once the widgets have their queues for this frame: with those of the last one a figure would flash up over what covers it.</summary>
    void Sort()
    {
        if (TargetPanel != null) _renderers.UpdateDepth(TargetPanel!.HighestQueue + AddOrder);
    }
}
