namespace Server;

/// <summary>The terms on which a thing is sold at the market.</summary>
/// <param name="Price">The usual price that clients show, and from which sellers may move only so far; 0 leaves them free.</param>
/// <param name="Worth">What residents think of goods that have no such price.</param>
/// <param name="Stock">How many listings residents keep up.</param>
/// <param name="FrozenTime">Hours for which a buyer can't sell it on.</param>
[Table("Sales")]
public sealed record SalesRow(EnumBID Bid, int Sid, int TypeDetail, int Price, int Worth, int Stock, int FrozenTime)
{
    public int Usual => Price > 0 ? Price : Worth;

    public static SalesRow? Of(Tables tables, int sid) => tables.All<SalesRow>().FirstOrDefault(row => row.Sid == sid);
}

/// <summary>Goods on a stall.</summary>
public sealed class Listing
{
    /// <summary>The seller of what the residents offer.</summary>
    public const long Townsfolk = 0;

    public long Id, Seller;
    public BagStack Goods = new();

    /// <summary>Gold for one.</summary>
    public int Price;

    /// <summary>What it has brought its seller so far, less the tax.</summary>
    public long Earned;

    /// <summary>When it went on sale.</summary>
    public long Since;

    public bool Expired;

    /// <summary>When a resident will come and buy it; 0 when none will.</summary>
    public long BuyerComes;

    public StallItemDetailInfo Record(Tables tables)
    {
        var record = new StallItemDetailInfo
        {
            StallID = Id, PlayerID = Seller, Price = Price, Bid = (int)Goods.Kind, Sid = Goods.Id, Num = Goods.Count,
            IsTimeout = Expired ? 1 : 0, StallTime = Since, TypeDetail = SalesRow.Of(tables, Goods.Id)?.TypeDetail ?? 0,
        };
        if (Goods.Record() is not { HasEquipInfo: true, EquipInfo: var piece }) return record;
        foreach (var attribute in piece.charAttrList) record.AddCharAttr(attribute);
        (record.SkillID, record.MakerName, record.MakeType) = (piece.SkillID, piece.MakerName, piece.MakeType);
        return record;
    }
}

/// <summary>A realm's market.</summary>
public sealed class MarketSquare
{
    public List<Listing> Listings = [];

    /// <summary>When the residents bring new goods.</summary>
    public long NextDelivery;

    /// <summary>Cheapest first, and of those the oldest.</summary>
    public IEnumerable<Listing> OnSale(int sid) =>
        Listings.Where(listing => listing.Goods.Id == sid && !listing.Expired).OrderBy(listing => (listing.Price, listing.Id));

    public List<Listing> Of(long seller) => Listings.FindAll(listing => listing.Seller == seller);
}
