using static EnumEquipOperateUIType;

/// <summary>A piece of equipment.</summary>
public sealed partial class EquipPrototype : BasePrototype
{
    /// <summary>In the order of <see cref="IsCultivate"/>.</summary>
    static readonly EnumEquipOperateUIType[] cultivations = [Strengthen, Refine, Wash, Inherit, Advance, Rebuild];

    readonly SortedList<int, int[]> effectList = [];

    [Column("pos")] public EnumEquipPartType Part { get; private set; }
    [Column("posDscId"), Text] public int PartDescId { get; private set; }

    /// <summary>The level that it takes to wear it.</summary>
    public int Level { get; private set; }

    /// <summary>A higher one is worth more.</summary>
    public int ValueLevel { get; private set; }

    [Column("modelM")] public string ModelMan { get; private set; } = "";
    [Column("modelW")] public string ModelWoman { get; private set; } = "";

    /// <summary>Lies on the ground.</summary>
    [Column("model"), Asset] public string ModelDrop { get; private set; } = "";

    [Column("powerMax")] public int StrengthenMax { get; private set; }
    public int AwakeMax { get; private set; }

    /// <summary>Its refining rows are this id + their level.</summary>
    public int AwakeGroupId { get; private set; }

    /// <summary>1 when the market takes it.</summary>
    public int IsAuction { get; private set; }

    public int Price { get; private set; }
    public EnumProfession Profession { get; private set; }

    public EnumBindingType BindingWay { get; private set; }

    public EnumItemQualityType ItemQuality => (EnumItemQualityType)Quality;

    [Column("equipmentTimeLimit")] public int TimeLimit { get; private set; }

    /// <summary>What strengthening it costs.</summary>
    public int Type { get; private set; }

    public List<int> WashAttrNum { get; private set; } = [];

    /// <summary>Item, its other variant, and how many.</summary>
    [Column("washCostItem")] public List<int> WashCost { get; private set; } = [];

    [Column("power")] public int EquipScore { get; private set; }

    /// <summary>1 where it can be strengthened, refined, washed, inherited, advanced and rebuilt.</summary>
    public List<int> IsCultivate { get; private set; } = [];

    [Row<SkillLogicPrototype>] public int SkillID { get; private set; }

    /// <summary>What its skill gives the wearer.</summary>
    public Dictionary<int, int> SkillAttributes { get; private set; } = [];

    [Column("advancedID"), Row<EquipPrototype>] public int AdvanceId { get; private set; }

    /// <summary>Kind, item, its bound variant, and how many.</summary>
    [Column("advancedCost")] public List<List<int>> AdvanceCost { get; private set; } = [];

    [Column("advancedMoney")] public List<int> AdvanceCostMoney { get; private set; } = [];
    [Column("recastCost")] public List<List<int>> RebuildCost { get; private set; } = [];

    /// <summary>0 for everybody.</summary>
    public int Race { get; private set; }

    /// <summary>By EnumAttributeType: the least, the most, and what each point adds to the fight power.</summary>
    public Dictionary<int, int[]> Value { get; } = [];

    /// <summary>Which rows say what washing can bring.</summary>
    public List<int> WashIds { get; } = [];

    public string PartDesc => GetString(PartDescId);

    /// <summary>Whether it is for the player's profession, or for all.</summary>
    public bool FitsProfession => Profession == 0 || (int)Profession == EntityManager.User?.profession;

    /// <summary>The profession that it is for, in red where that isn't the player's; empty for a piece for all.</summary>
    public string Wearer => EquipModule.GetProfessionPrototype(Profession, EnumSex.Male) is { } profession
        ? UIUtility.GetConditionStr(profession.Name, FitsProfession) : "";

    /// <summary>Only clothes name bodies; the builder looks for these.</summary>
    [Model] string[] Bodies => Part == EnumEquipPartType.Part_Coat ? [ModelMan, ModelWoman] : [];

    public string GetModelPath(int sex) => sex == (int)EnumSex.Male ? ModelMan : ModelWoman;

    /// <summary>A weapon may consist of several models.</summary>
    public string[] GetWeaponPath(int sex) => GetModelPath(sex).Split(';');

    public bool IsCanCultivate(EnumEquipOperateUIType operateType)
    {
        int flag = Array.IndexOf(cultivations, operateType);
        if (flag < 0) LogCtrl.Debug($"没有判断的培养类型：{operateType}");
        return IsCultivate.ElementAtOrDefault(flag) != 0;
    }

    /// <summary>The effects on a weapon of this strengthening level; none below the first.</summary>
    public int[]? GetEffectList(int level) => effectList.LastOrDefault(entry => entry.Key <= level).Value;

    protected override string GetIcon() => IconForUser;

    protected override void OnLoadData(XmlRow element)
    {
        foreach (string entry in element.Texts("effect", XmlUtil.Bar))
            if (XmlUtil.ParseString<int>(entry, XmlUtil.Commas) is [var level, _, ..] numbers) effectList.Add(level, numbers[1..]);
        foreach (string entry in element.Texts("attribute", XmlUtil.Bar))
            if (XmlUtil.ParseString<int>(entry, XmlUtil.Commas) is [var attribute, .. var numbers]) Value.Add(attribute, numbers);
        foreach (string entry in element.Texts("washAttrIndex", XmlUtil.Bar))
            WashIds.Add(XmlUtil.ParseString<int>(entry.Split(',')[0]));
    }
}
