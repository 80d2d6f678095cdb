using CostItem = CostItemHelper.CostItem;

/// <summary>The materials of one attempt to strengthen one type of equipment.</summary>
public sealed record EquipStrengthenData(CostItem Source1, CostItem? Source2 = null)
{
    /// <summary>The second counts only when it names both of its items.</summary>
    public CostItem[] Sources => Source2 is { boundItemId: > 0, unboundItemId: > 0 } ? [Source1, Source2] : [Source1];
}
