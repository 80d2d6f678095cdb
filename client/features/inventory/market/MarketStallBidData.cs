/// <summary>A category of the market, with its sub-categories in the order of the table.</summary>
public sealed class MarketStallBidData(IGrouping<int, SalesPrototype> goods)
{
    readonly List<MarketStallSubData> subs = [.. goods.GroupBy(row => row.typeDetail).Select(sub => new MarketStallSubData(sub))];

    public int Key => goods.Key;
    public string Name => goods.First().itemType1Des;

    public IReadOnlyList<MarketStallSubData> GetDatas() => subs;

    public MarketStallSubData? GetData(int key) => subs.Find(sub => sub.Key == key);
}
