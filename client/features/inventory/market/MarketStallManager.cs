/// <summary>The player's visit to the market: what he looks at, what he is about to buy, and what he is about to sell.</summary>
[Unlisted]
public sealed partial class MarketStallManager : Singleton<MarketStallManager>
{
    readonly FromTables<List<MarketStallBidData>> _mapDatas =
        new(() => [.. AllGoods.GroupBy(row => row.type).Select(category => new MarketStallBidData(category))]);

    static List<SalesPrototype> AllGoods => SalesPrototype.All;

    /// <summary>The categories, in the order of the table.</summary>
    public IReadOnlyList<MarketStallBidData> GetDatas() => _mapDatas.Value;

    /// <summary>None for what the market doesn't take.</summary>
    public static SalesPrototype? GetSalesPrototype(long sid) => AllGoods.Find(row => row.sid == sid);

    /// <summary>The id under which the market knows a thing: it deals in the unbound twins of items.</summary>
    public static int GetRealSalesPrototypeId(int bid, int id) => ItemRow(bid, id) is { bindingWay: 1 } ? id + ItemPrototype.Unbinding : id;

    public static bool IsPile(int bid, int sid) => ItemRow(bid, sid) is { pile: > 1 };

    public static bool HasExpired(StallItemDetailInfo listing) => listing.IsTimeout == 1;

    /// <summary>The piece that a listing offers.</summary>
    public static EquipInfo CreateEquiinfo(StallItemDetailInfo detailInfo)
    {
        var piece = new EquipInfo { Sid = detailInfo.Sid };
        foreach (var attribute in detailInfo.charAttrList) piece.AddCharAttr(attribute);
        if (detailInfo.HasSkillID) piece.SkillID = detailInfo.SkillID;
        if (detailInfo.HasMakerName) piece.MakerName = detailInfo.MakerName;
        if (detailInfo.HasMakeType) piece.MakeType = detailInfo.MakeType;
        return piece;
    }

    /// <param name="id">The goods whose listings are shown first; 0 for none.</param>
    public void OpenMarketPanel(EnumMarketUIType type, long id)
    {
        if (id > 0) SetDefaultType(GetSalesPrototype(id));
        else if (type == EnumMarketUIType.Buy) SelectFirstSubType();
        Screens.OpenMutexUI(EnumUIType.Panel_MarketStallUI, [type]);
    }

    static ItemPrototype? ItemRow(int bid, int id) => bid == (int)EnumBID.Item ? ItemPrototype.Of(id) : null;

    static void Notify(string name) => MessageController.Instance.SendNotification(name);
}
