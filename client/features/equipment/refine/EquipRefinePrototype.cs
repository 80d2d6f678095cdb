/// <summary>A refining level of a group of pieces; the id is group + level.</summary>
public sealed partial class EquipRefinePrototype : BasePrototype
{
    [Column("idGroup")] public int Group { get; private set; }
    public int Level { get; private set; }
    public int Power { get; private set; }

    /// <summary>All that this level adds, by attribute.</summary>
    [Column("attribute")] public Dictionary<int, int> Value { get; private set; } = [];

    /// <summary>Of the step to this level.</summary>
    public List<CostItemHelper.CostItem> Cost { get; private set; } = [];

    /// <summary>None for level 0, and where that id is another group's.</summary>
    public static EquipRefinePrototype? Of(int group, int level) =>
        level > 0 && EquipRefinePrototype.Of(group + level) is { } row && row.Group == group
            ? row : null;

    /// <summary>None for a piece at its most.</summary>
    public static EquipRefinePrototype? NextFor(EquipInfo? piece) =>
        piece.Row() is { } row && piece!.Rlevel < row.AwakeMax ? Of(row.AwakeGroupId, piece.Rlevel + 1) : null;

    protected override void OnLoadData(XmlRow element)
    {
        Cost = GetPrototypeListNest(element, "cost").ConvertAll(CostItemHelper.CostItem.Of);
        if (Cost.Count == 0) throw new FormatException("cost names no materials.");
    }
}
