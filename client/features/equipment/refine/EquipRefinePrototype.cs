/// <summary>A refining level of a group of pieces; the id is group + level.</summary>
public sealed class EquipRefinePrototype : BasePrototype
{
    public int Group { get; private set; }
    public int Level { get; private set; }
    public int Power { get; private set; }

    /// <summary>All that this level adds, by attribute.</summary>
    public Dictionary<int, int> Value { get; private set; } = [];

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
        Group = element.Int("idGroup");
        Level = element.Int("level");
        Power = element.Int("power");
        Value = GetPrototypeIntDictionary(element, "attribute");
        Cost = GetPrototypeListNest(element, "cost").ConvertAll(CostItemHelper.CostItem.Of);
        if (Cost.Count == 0) throw new FormatException("cost names no materials.");
    }
}
