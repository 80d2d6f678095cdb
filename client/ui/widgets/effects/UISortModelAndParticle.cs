using Engine.UI;

/// <summary>Keeps the models and effects below its node just above everything that a panel draws.</summary>
public sealed class UISortModelAndParticle : AmongWidgets
{
    [Setting] public Panel? TargetPanel { get; set; }
    [Setting] public int AddOrder { get; set; } = 2;

    protected override int? Queue => TargetPanel != null ? TargetPanel!.HighestQueue + AddOrder : null;

    /// <summary>Call when other models or effects hang below the node than before.</summary>
    public void AdjustPanelOrder()
    {
        Collect();
        Sort();
    }

    /// <summary>Has the order applied again. It follows the panel in every frame, so the old queue doesn't matter.</summary>
    public void ResetOldRQ(int rq) => Collect();
}
