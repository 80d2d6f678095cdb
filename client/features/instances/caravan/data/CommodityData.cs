/// <summary>A kind of goods on offer or on a car: its row, and what the server says of it.</summary>
public sealed class CommodityData(CommodityPrototype row, CommodityInfo info)
{
    const int whole = 100;
    const float perCent = .01f;

    public CommodityPrototype Prototype => row;
    public CommodityInfo Info { get; private set; } = info;

    /// <summary>The leg by which it is valued.</summary>
    public RunBusinessPathProtytype? PrototypePath => RunBusinessPathProtytype.Of(Info.PathId);

    public int Id => row.PrototypeId;
    public int space => row.space;
    public int price => row.price;
    public int exp => row.exp;

    /// <summary>The per cent that is safe from robbers: the opposite of the row's.</summary>
    public int drop => whole - row.drop;

    public int MaxCount => Info.MaxNum;

    /// <summary>None for goods without a row.</summary>
    public static CommodityData? CreateCommodityData(CommodityInfo info) =>
        CommodityPrototype.Of(info.CommodityId) is { } row ? new(row, info) : null;

    public void RefreshInfo(CommodityInfo record) => Info = record;

    public int GetSumPrice() => (int)MathF.Floor(PathPrice * (price * Info.NowNum));

    /// <summary>Of what was bought, however much is left.</summary>
    public int GetMinProfig() => (int)MathF.Floor(price * Info.BuyNum * drop * perCent * PathPrice);

    public int GetSumSpace() => space * Info.NowNum;

    float PathPrice => PrototypePath?.pathPrice ?? 0;
}
