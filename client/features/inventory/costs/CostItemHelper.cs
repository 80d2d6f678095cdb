/// <summary>What something costs in items.</summary>
public sealed partial class CostItemHelper
{
    public CostItem[] costItemList { get; private set; } = [];

    /// <summary>Reads costs like "1201,5|1302,1302001,2". An empty text changes nothing.</summary>
    public void Parse(string str)
    {
        if (str != "") costItemList = Array.ConvertAll(str.Split('|'), CostItem.Read);
    }

    /// <summary>So many of an item, bound or not.</summary>
    public sealed partial class CostItem
    {
        /// <summary>The bound variant; 0 when the cost names only one.</summary>
        [Row<ItemPrototype>] public int boundItemId { get; private set; }

        [Row<ItemPrototype>] public int unboundItemId { get; private set; }

        public int num { get; private set; }

        /// <summary>Reads "item,count" or "bound item,item,count"; anything else leaves the cost empty.</summary>
        public void Parse(string str)
        {
            switch (XmlUtil.ParseString<int>(str, XmlUtil.Commas))
            {
                case [var item, var count]: (unboundItemId, num) = (item, count); break;
                case [var bound, var item, var count]: (boundItemId, unboundItemId, num) = (bound, item, count); break;
            }
        }

        public static CostItem Read(string str)
        {
            var cost = new CostItem();
            cost.Parse(str);
            return cost;
        }

        public static CostItem? ReadOrNone(string str) => str == "" ? null : Read(str);
    }
}
