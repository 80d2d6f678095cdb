/*
 * Holds a recipe's product, costs and attribute ranges as read from its table row. The ranges are
 * split by hand in OnLoadData, and a malformed one throws there, so readers may index all three
 * numbers of a range without checking.
 */
using CostItem = CostItemHelper.CostItem;

/// <summary>A recipe for a piece of equipment.</summary>
public sealed partial class EquipForgePrototype : BasePrototype
{
    [Row<EquipPrototype>] public int EquipId { get; private set; }

    /// <summary>The heading that it stands under.</summary>
    public int Level { get; private set; }

    public int Order { get; private set; }

    /// <summary>Prior item, backup and count. Only a plus forging takes the fourth.</summary>
    [Column("commonCost1")] public List<int> Cost1 { get; private set; } = [];
    [Column("commonCost2")] public List<int> Cost2 { get; private set; } = [];
    [Column("commonCost3")] public List<int> Cost3 { get; private set; } = [];
    [Column("strengthenCost4")] public List<int> Cost4 { get; private set; } = [];

    /// <summary>In silver.</summary>
    [Column("cost5")] public int CostMoney { get; private set; }

    /// <summary>Attribute, least and most.</summary>
    public List<List<int>> NormalAttr { get; private set; } = [];
    public List<List<int>> PlusAttr { get; private set; } = [];

    public bool IsOpen { get; private set; }

    /// <summary>
    /// The order matters: EquipForgeUI draws them slot by slot and leaves out the last for a normal
    /// forging, so Cost4 must stay at the end.
    /// </summary>
    public CostItem[] Costs => [CostItem.Of(Cost1), CostItem.Of(Cost2), CostItem.Of(Cost3), CostItem.Of(Cost4)];

    protected override void OnLoadData(XmlRow element)
    {
        NormalAttr = Ranges(element, "commonForgeAtt");
        PlusAttr = Ranges(element, "strengthenForgeAtt");
    }

    /// <summary>
    /// Entries are parted by a bar and their numbers by commas: "5,10,20|6,1,3" gives two ranges.
    /// </summary>
    static List<List<int>> Ranges(XmlRow element, string column) =>
        [.. element.Text(column).Split('|').Select(entry => getIntList(entry, column))];

    /// <summary>
    /// Exactly three numbers pass; two or four throw, with the entry and its column named.
    /// </summary>
    static List<int> getIntList(string entry, string column) => XmlUtil.ParseString<int>(entry, XmlUtil.Commas) is [_, _, _] range
        ? [.. range]
        : throw new FormatException($"'{entry}' in {column} must be an attribute, its least and its most.");
}
