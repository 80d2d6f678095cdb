using Engine.UI;

/// <summary>A rank of honour.</summary>
public sealed class HonorTitlePrototype : BasePrototype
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

    /// <summary>Shows the badge of a rank beside a name, or hides the picture where there is none.</summary>
    public static void ShowBadge(Picture picture, int rankId)
    {
        string badge = PrototypeManager.Instance.GetPrototype<HonorTitlePrototype>(rankId)?.HeadIcon ?? "";
        picture.Node.Active = badge != "";
        if (badge != "") Utilities.SetItemIcon(picture, badge, makePix: false);
    }

    protected override void OnLoadData(XmlRow element)
    {
        HeadIcon = XmlUtil.GetAttribute<string>(element, "headIcon");
        power = XmlUtil.GetAttribute<int>(element, "power");
        nextId = XmlUtil.GetAttribute<int>(element, "nextId");
        prevId = XmlUtil.GetAttribute<int>(element, "prevId");
        attrList = XmlUtil.ParseString<int, int>(XmlUtil.GetAttribute<string>(element, "attribute"), XmlUtil.Bar, XmlUtil.Commas);
        cost = CostItemHelper.CostItem.ReadOrNone(XmlUtil.GetAttribute<string>(element, "itemId"));
    }
}
