/// <summary>A level of an inner art.</summary>
public sealed partial class XinFaPrototype : BasePrototype
{
    public int Type { get; private set; }
    public int Group { get; private set; }
    public int Level { get; private set; }
    [Column("nextId"), Row<XinFaPrototype>] public int NextLevelId { get; private set; }

    /// <summary>The level that the player needs for the next one.</summary>
    [Column("roleLevel")] public int NeedRoleLevel { get; private set; }

    /// <summary>The next level's price, in skill experience.</summary>
    [Column("upgradeCost")] public int CostExp { get; private set; }

    public int Pos { get; private set; }
    public int Power { get; private set; }

    /// <summary>The item that the next level costs; none when it costs none.</summary>
    public CostItemHelper.CostItem? CostItem { get; private set; }

    public List<AttributeDataLong> AttrList { get; private set; } = [];
    public List<AttributeDataLong> NextLevelAttrList { get; private set; } = [];

    public string GetDesc() => Placeholders.Fill(Desc, words =>
    {
        var list = words[0] switch { "extendAttr" => AttrList, "nextExtendAttr" => NextLevelAttrList, _ => null };
        if (list is null) LogCtrl.Error("不存在名为 {0} 的字段", words[0]);
        return Placeholders.Attribute(list ?? [], words.ElementAtOrDefault(1));
    });

    protected override void OnLoadData(XmlRow element)
    {
        CostItem = CostItemHelper.CostItem.ReadOrNone(element.Text("upgradeitem"));
        AttrList = AttributeDataLong.ParseList(element.Text("extendAttr"));
        NextLevelAttrList = AttributeDataLong.ParseList(element.Text("nextExtendAttr"));
    }
}
