using CostItem = CostItemHelper.CostItem;

/// <summary>A stage of the pet; its id is the stage.</summary>
public sealed partial class PetRefinePrototype : BasePrototype
{
    [Row<MonsterAttributePrototype>] public int AttrInfo { get; private set; }

    /// <summary>What it takes to leave this stage.</summary>
    public List<PetCondition> Limit { get; private set; } = [];

    public CostItem Cost { get; private set; } = new();

    /// <summary>The currency, and how much of it.</summary>
    [Column("cost")] public List<int> Money { get; private set; } = [];

    /// <summary>0 at the last.</summary>
    [Row<PetRefinePrototype>] public int NextLevel { get; private set; }

    /// <summary>The grids that are open.</summary>
    public List<int> SkillGrid { get; private set; } = [];

    /// <summary>The first stage at which a grid is open; 0 when none is.</summary>
    public static int Opening(int grid) =>
        PetRefinePrototype.All.Find(row => row.SkillGrid.Contains(grid))?.PrototypeId ?? 0;

    protected override void OnLoadData(XmlRow element)
    {
        Limit = GetPrototypeListNest(element, "evolutionLimit").ConvertAll(PetCondition.Of);
        if (Limit is []) throw new FormatException("A stage needs its evolutionLimit.");
        Cost = CostItem.Of(GetPrototypeListInt(element, "advancedItem"));
    }
}
