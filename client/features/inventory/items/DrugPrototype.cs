/// <summary>A potion that the main screen and the automatic fight offer.</summary>
public sealed class DrugPrototype : BasePrototype
{
    public EnumDrugType groupId { get; private set; }

    /// <summary>1 for the single slot, 2 for the group slot.</summary>
    public int GroupType { get; private set; }

    [Row<ItemPrototype>] public int bindItemId { get; private set; }

    [Row<ItemPrototype>] public int itemId { get; private set; }

    protected override void OnLoadData(XmlRow element)
    {
        groupId = (EnumDrugType)XmlUtil.GetAttribute<int>(element, "groupId");
        GroupType = XmlUtil.GetAttribute<int>(element, "type");
        if (XmlUtil.ParseString<int>(XmlUtil.GetAttribute<string>(element, "itemId"), XmlUtil.Commas) is [var bound, var unbound])
            (bindItemId, itemId) = (bound, unbound);
    }
}
