/// <summary>A level of a skill that a war group teaches.</summary>
public sealed partial class WarGroupSkillPrototype : BasePrototype
{
    const int learnCostMenggongSysId = 2061, learnCostMoneySysId = 2091;

    static readonly FromTables<CostMoneyHelper.CostMoney> merit = new(() =>
        CostMoneyHelper.CostMoney.Read(SystemPrototype.GetStringParam(learnCostMenggongSysId)));
    static readonly FromTables<CostMoneyHelper.CostMoney> money = new(() =>
        CostMoneyHelper.CostMoney.Read(SystemPrototype.GetStringParam(learnCostMoneySysId)));

    /// <summary>The skill; all its levels have the same.</summary>
    public int pos { get; private set; }

    public int skillLevel { get; private set; }
    [Column("charLevel")] public int roleLevel { get; private set; }

    /// <summary>The merit that it takes.</summary>
    public int needHistory { get; private set; }

    /// <summary>Until the next level.</summary>
    public int exp { get; private set; }

    public int maxLevel { get; private set; }
    [Column("preskill"), Row<WarGroupSkillPrototype>] public int preSkill { get; private set; }
    [Column("nextskill"), Row<WarGroupSkillPrototype>] public int nextSkill { get; private set; }

    /// <summary>In the group's skill points.</summary>
    public int skillCost { get; private set; }

    public int power { get; private set; }
    [Row<ItemPrototype>] public int costItem { get; private set; }

    /// <summary>What learning costs, the same for every skill and level.</summary>
    public static CostMoneyHelper.CostMoney costMenggong => merit.Value;
    public static CostMoneyHelper.CostMoney costMoney => money.Value;

    /// <summary>What it adds.</summary>
    public List<AttributeParse> attrList { get; } = [];

    /// <summary>An attribute (EnumAttributeType), how much of it, and the words for it.</summary>
    public sealed record AttributeParse(int attrId, int value, [property: Text] int DescId)
    {
        public string desc => GetString(DescId);
    }

    public bool HasCostItem => costItem > 0 && CostItemHelper.IsCostEnough(costItem, costItem, 1, showMessage: false);

    protected override void OnLoadData(XmlRow element)
    {
        foreach (string entry in element.Texts("attribute", XmlUtil.Bar))
            if (XmlUtil.ParseString<int>(entry, XmlUtil.Commas) is [var attribute, var number])
                attrList.Add(new(attribute, number, element.Int($"attributeDesc{attrList.Count + 1}Id")));
    }
}
