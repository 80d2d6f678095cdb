/// <summary>A sub-category of the market, with its goods in the order of the table.</summary>
public sealed class MarketStallSubData(IGrouping<int, SalesPrototype> goods)
{
    /// <summary>The key of its category.</summary>
    public int Bid => goods.First().type;

    public int Key => goods.Key;
    public string Name => goods.First().itemType2Des;

    public List<SalesPrototype> GetDatas() => [.. goods.DistinctBy(row => row.sid)];
}
