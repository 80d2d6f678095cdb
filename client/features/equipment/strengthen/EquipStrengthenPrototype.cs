/// <summary>A strengthening level, which is its id: what the attempt to reach it costs and risks, and what it gives.</summary>
public sealed partial class EquipStrengthenPrototype : BasePrototype
{
    /// <summary>The materials, by <see cref="EquipPrototype.Type"/>.</summary>
    public Dictionary<int, EquipStrengthenData> SourceDataDict { get; } = [];

    public EnumAttributeType MoneyType { get; private set; }
    public int MoneyNum { get; private set; }
    public int SuccessRate { get; private set; }
    [Column("successRateTipId"), Text] public int SuccessRateTipsId { get; private set; }

    /// <summary>The whole rise at this level: ten-thousandths of the base value, and a fixed amount.</summary>
    public int AddRate { get; private set; }
    public int FixVal { get; private set; }

    /// <summary>Levels that a failure costs.</summary>
    [Column("reduceLV")] public int ReduceLv { get; private set; }

    [Row<ItemPrototype>] public int PriorProtectItemId { get; private set; }
    [Row<ItemPrototype>] public int BackupProtectItemId { get; private set; }

    /// <summary>0 where there is no protection.</summary>
    public int ProtectUseNum { get; private set; }

    /// <summary>How many worn pieces make a suit of this level.</summary>
    public int SuitLimit { get; private set; }

    public int Power { get; private set; }
    public Dictionary<int, int> SuitAttr { get; private set; } = [];

    /// <summary>The setting that names the glow of a slot.</summary>
    [Column("uiEffect"), Row<SystemPrototype>] public int EffectId { get; private set; }

    public string SuccessRateTips => GetString(SuccessRateTipsId);

    public CostItemHelper.CostItem Protection => CostItemHelper.CostItem.Of(PriorProtectItemId, BackupProtectItemId, ProtectUseNum);

    /// <summary>0 where no level has a suit.</summary>
    public static int FirstSuitLevel => EquipStrengthenPrototype.All.Find(row => row.SuitLimit != 0)?.PrototypeId ?? 0;

    /// <summary>The level that a piece can try for; none at its most, or without materials for its type.</summary>
    public static EquipStrengthenPrototype? NextFor(EquipInfo? piece) =>
        piece.Row() is { } row && piece!.Slevel < row.StrengthenMax && EquipStrengthenPrototype.Of(piece.Slevel + 1) is { } next
            && next.SourceDataDict.ContainsKey(row.Type)
            ? next : null;

    protected override void OnLoadData(XmlRow element) => initSourceDataDict(GetPrototypeListNest(element, "itemId"));

    void initSourceDataDict(List<List<int>> entries)
    {
        if (entries.Count == 0) throw new FormatException("itemId names no materials.");
        foreach (var entry in entries)
        {
            if (entry is not [var type, var prior, var backup, var count, ..])
                throw new FormatException("An entry of itemId has four numbers.");
            var source = CostItemHelper.CostItem.Of(prior, backup, count);
            SourceDataDict[type] = SourceDataDict.TryGetValue(type, out var data) ? data with { Source2 = source } : new(source);
        }
    }
}
