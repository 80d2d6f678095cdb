using Engine.UI;

/// <summary>A rank of honour.</summary>
public sealed partial class HonorTitlePrototype : BasePrototype
{
    [Icon] public string HeadIcon { get; private set; } = "";

    /// <summary>The fight power that it takes.</summary>
    public int power { get; private set; }

    [Row<HonorTitlePrototype>] public int nextId { get; private set; }
    [Row<HonorTitlePrototype>] public int prevId { get; private set; }

    /// <summary>What it adds, by EnumAttributeType.</summary>
    public Dictionary<int, int> attrList { get; private set; } = [];

    /// <summary>What it costs; none when it is free.</summary>
    public CostItemHelper.CostItem? cost { get; private set; }

    /// <summary>Its attributes beside those of a lower rank; without one, the previous values are -1.</summary>
    public IEnumerable<AttributeDataChange> StepsFrom(HonorTitlePrototype? lower) =>
        attrList.Select(gain => new AttributeDataChange(gain.Key, lower?.attrList.GetValueOrDefault(gain.Key) ?? -1, gain.Value));

    /// <summary>Shows the badge of a rank beside a name, or hides the picture where there is none.</summary>
    public static void ShowBadge(Picture picture, int rankId)
    {
        string badge = HonorTitlePrototype.Of(rankId)?.HeadIcon ?? "";
        picture.Node.Active = badge != "";
        if (badge != "") Utilities.SetItemIcon(picture, badge, makePix: false);
    }

    protected override void OnLoadData(XmlRow element)
    {
        cost = CostItemHelper.CostItem.ReadOrNone(element.Text("itemId"));
        attrList = AttributeDataLong.ParseList(element.Text("attribute"))
            .ToDictionary(static gain => gain.Key, static gain => (int)gain.Value);
    }
}
