/// <summary>An attribute that can be trained into an identity's outfit, up to a cap, by so much each time.</summary>
public sealed record IdentityEquipAttr(int attrId, int maxNum, int perAddNum);

/// <summary>A stage of the identities' outfits. The rows stand in rising order.</summary>
public sealed partial class IdentityEquipPrototype : BasePrototype
{
    public int equipLevel { get; private set; }
    public List<IdentityEquipAttr> equipAttrList { get; private set; } = [];
    public CostItemHelper trainCostItemHelper { get; } = new();
    public CostItemHelper advanceCostItemHelper { get; } = new();

    /// <summary>The identity's level that it takes to leave this stage.</summary>
    public int identityLevelLimit { get; private set; }

    /// <summary>0 or less at the last stage.</summary>
    [Row<IdentityEquipPrototype>] public int nextLevel { get; private set; }

    /// <summary>By camp.</summary>
    public Dictionary<int, int> equipList { get; private set; } = [];

    [Row<EquipPrototype>] int[] Outfits => [.. equipList.Values];

    public int GetEquipId(int camp) => equipList.GetValueOrDefault(camp);

    protected override void OnLoadData(XmlRow element)
    {
        equipAttrList = [.. element.Texts("addatt", XmlUtil.Bar).Select(ReadAttribute)];
        equipList = element.Texts("equipId", XmlUtil.Bar).Select(static entry => XmlUtil.ParseString<int>(entry, XmlUtil.Commas))
            .Where(static pair => pair.Length == 2).ToDictionary(static pair => pair[0], static pair => pair[1]);
        trainCostItemHelper.Parse(element.Text("costItemId"));
        advanceCostItemHelper.Parse(element.Text("priorItemId2"));
    }

    static IdentityEquipAttr ReadAttribute(string entry) =>
        XmlUtil.ParseString<int>(entry, XmlUtil.Commas) is [var id, var most, var step] ? new(id, most, step) : new(0, 0, 0);
}
