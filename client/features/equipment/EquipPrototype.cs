using static EnumEquipOperateUIType;

/// <summary>A piece of equipment.</summary>
public sealed class EquipPrototype : BasePrototype
{
    /// <summary>In the order of <see cref="IsCultivate"/>.</summary>
    static readonly EnumEquipOperateUIType[] cultivations = [Strengthen, Refine, Wash, Inherit, Advance, Rebuild];

    readonly SortedList<int, int[]> effectList = [];

    public EnumEquipPartType Part { get; private set; }
    [Text] public int PartDescId { get; private set; }

    /// <summary>The level that it takes to wear it.</summary>
    public int Level { get; private set; }

    /// <summary>A higher one is worth more.</summary>
    public int ValueLevel { get; private set; }

    public string ModelMan { get; private set; } = "";
    public string ModelWoman { get; private set; } = "";

    /// <summary>Lies on the ground.</summary>
    [Asset] public string ModelDrop { get; private set; } = "";

    public int StrengthenMax { get; private set; }
    public int AwakeMax { get; private set; }

    /// <summary>Its refining rows are this id + their level.</summary>
    public int AwakeGroupId { get; private set; }

    /// <summary>1 when the market takes it.</summary>
    public int IsAuction { get; private set; }

    public int Price { get; private set; }
    public EnumProfession Profession { get; private set; }

    public EnumBindingType BindingWay { get; private set; }

    public EnumItemQualityType ItemQuality => (EnumItemQualityType)Quality;

    public int TimeLimit { get; private set; }

    /// <summary>What strengthening it costs.</summary>
    public int Type { get; private set; }

    public List<int> WashAttrNum { get; private set; } = [];

    /// <summary>Item, its other variant, and how many.</summary>
    public List<int> WashCost { get; private set; } = [];

    public int EquipScore { get; private set; }

    /// <summary>1 where it can be strengthened, refined, washed, inherited, advanced and rebuilt.</summary>
    public List<int> IsCultivate { get; private set; } = [];

    [Row<SkillLogicPrototype>] public int SkillID { get; private set; }
    [Row<EquipPrototype>] public int AdvanceId { get; private set; }

    /// <summary>Kind, item, its bound variant, and how many.</summary>
    public List<List<int>> AdvanceCost { get; private set; } = [];

    public List<int> AdvanceCostMoney { get; private set; } = [];
    public List<List<int>> RebuildCost { get; private set; } = [];

    /// <summary>0 for everybody.</summary>
    public int Race { get; private set; }

    /// <summary>By EnumAttributeType: the least, the most, and what each point adds to the fight power.</summary>
    public Dictionary<int, int[]> Value { get; } = [];

    /// <summary>Which rows say what washing can bring.</summary>
    public List<int> WashIds { get; } = [];

    public string PartDesc => GetString(PartDescId);

    /// <summary>Whether it is for the player's profession, or for all.</summary>
    public bool FitsProfession => Profession == 0 || (int)Profession == EntityManager.User?.profession;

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
        Part = (EnumEquipPartType)element.Int("pos");
        PartDescId = element.Int("posDscId");
        Level = element.Int("level");
        ValueLevel = element.Int("valueLevel");
        ModelMan = element.Text("modelM");
        ModelWoman = element.Text("modelW");
        ModelDrop = element.Text("model");
        StrengthenMax = element.Int("powerMax");
        AwakeMax = element.Int("awakeMax");
        AwakeGroupId = element.Int("awakeGroupId");
        IsAuction = element.Int("isAuction");
        Price = element.Int("price");
        Profession = (EnumProfession)element.Int("profession");
        BindingWay = (EnumBindingType)element.Int("bindingWay");
        TimeLimit = element.Int("equipmentTimeLimit");
        Type = element.Int("type");
        WashAttrNum = GetPrototypeListInt(element, "washAttrNum");
        WashCost = GetPrototypeListInt(element, "washCostItem");
        EquipScore = element.Int("power");
        IsCultivate = GetPrototypeListInt(element, "isCultivate");
        SkillID = element.Int("skillID");
        AdvanceId = element.Int("advancedID");
        AdvanceCost = GetPrototypeListNest(element, "advancedCost");
        AdvanceCostMoney = GetPrototypeListInt(element, "advancedMoney");
        RebuildCost = GetPrototypeListNest(element, "recastCost");
        Race = element.Int("race");
        foreach (string entry in element.Texts("effect", XmlUtil.Bar))
            if (XmlUtil.ParseString<int>(entry, XmlUtil.Commas) is [var level, _, ..] numbers) effectList.Add(level, numbers[1..]);
        foreach (string entry in element.Texts("attribute", XmlUtil.Bar))
            if (XmlUtil.ParseString<int>(entry, XmlUtil.Commas) is [var attribute, .. var numbers]) Value.Add(attribute, numbers);
        foreach (string entry in element.Texts("washAttrIndex", XmlUtil.Bar))
            WashIds.Add(XmlUtil.ParseString<int>(entry.Split(',')[0]));
    }
}
