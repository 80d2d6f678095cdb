namespace Server;

/// <summary>
/// The residents at the market. They keep it stocked, and buy what costs at most the usual price, but leave it to other players first.
/// They never ask less than that price, so nobody gets rich by selling their own goods back to them.
/// </summary>
sealed class Townsfolk : Feature
{
    const int secondsBetweenDeliveries = 600, soonestBuyer = 20, latestBuyer = 55, secondsForPlayers = 300;
    const int largestStack = 12;
    const float highestMarkUp = 1.3f;

    /// <summary>So much gold they have for one seller a day, for each of his levels.</summary>
    const int goldPerLevel = 300;

    /// <summary>What they have paid him today.</summary>
    sealed class Takings { public long Gold; }

    /// <summary>Tops their listings up, when it is time for that and somebody looks.</summary>
    public void Deliver(MarketSquare square, Player visitor)
    {
        if (Clock.Now < square.NextDelivery) return;
        square.NextDelivery = Clock.In(secondsBetweenDeliveries);
        var stocked = square.Of(Listing.Townsfolk).ToLookup(listing => listing.Goods.Id);
        foreach (var row in Tables.All<SalesRow>())
            for (int have = stocked[row.Sid].Count(); have < row.Stock; have++) square.Listings.Add(Offer(row, visitor));
    }

    /// <summary>The most that they pay for one. Of what somebody has forged they know what went into it.</summary>
    public long WorthOf(BagStack goods)
    {
        long usual = SalesRow.Of(Tables, goods.Id)?.Usual ?? 0;
        return goods.Piece is { Maker: not "" } made && Get<Forging>().MaterialsOf(made) is { } cost ? Math.Min(usual, cost) : usual;
    }

    /// <summary>
    /// 0 when it is too dear for them, or so cheap that its seller must have slipped: he shall be able to take it back. And when they have
    /// no gold left for him.
    /// </summary>
    public long WhenTheyBuy(Player seller, Listing listing)
    {
        long worth = WorthOf(listing.Goods);
        if (listing.Price > worth || listing.Price < worth / 2 || GoldLeftFor(seller) <= 0) return 0;
        bool othersAreOn = World.RealOn(seller.Realm).Any(player => player != seller);
        return Clock.In((othersAreOn ? secondsForPlayers : 0) + Dice.Roll(soonestBuyer, latestBuyer));
    }

    /// <summary>Buys as many of a listing as they have gold for, unless it has gone meanwhile. The last one may cost more.</summary>
    public void Buy(Realm realm, long listingId)
    {
        var listing = Store.Get<MarketSquare>(realm.Id).Listings.Find(listing => listing.Id == listingId && listing.BuyerComes > 0);
        listing?.BuyerComes = 0;
        if (listing is null || Server.Players.Character(realm, listing.Seller) is not { } seller) return;
        long affordable = (GoldLeftFor(seller) + listing.Price - 1) / listing.Price;
        int count = (int)Math.Clamp(affordable, 0, listing.Goods.Count);
        if (count == 0) return;
        seller.Kept<Takings>().Gold += (long)listing.Price * count;
        Get<Stalls>().Sell(realm, listing, count);
        if (GoldLeftFor(seller) <= 0) seller.Tip(Texts.MarketStall_NoGoldLeft);
    }

    static long GoldLeftFor(Player seller) => goldPerLevel * seller.Level - seller.Kept<Takings>().Gold;

    [On]
    void Begin(Player seller, DayTurned deed)
    {
        seller.Kept<Takings>().Gold = 0;
        Get<Stalls>().AwaitBuyers(seller);
    }

    Listing Offer(SalesRow row, Player visitor)
    {
        int pile = row.Bid == EnumBID.Item ? Tables.Get<ItemRow>(row.Sid).Pile : 1;
        var goods = Bag.Make(visitor, new(row.Bid, row.Sid, Dice.Roll(1, Math.Min(pile, largestStack))));
        if (goods.Piece is { } piece) Craft(piece);
        int price = (int)MathF.Round(row.Usual * Dice.Between(1, highestMarkUp));
        return new() { Id = Store.NextId(), Seller = Listing.Townsfolk, Goods = goods, Price = price, Since = Clock.Now };
    }

    /// <summary>What they have made themselves is better than what monsters leave, by chance, and bears a name.</summary>
    void Craft(Piece piece)
    {
        const int plainlyMade = 1, masterwork = 2;
        const float masterly = .75f;
        float skill = Dice.Between(0, 1);
        foreach (var (stat, range) in Tables.Get<PieceRow>(piece.Id).Ranges) piece.Values[stat] =
            (int)float.Lerp(range[0], range[1], skill);
        var maker = Dice.Pick(Tables.All<ResidentRow>());
        (piece.Maker, piece.MakeType) = (Words.Say(maker.Chinese, maker.English), skill < masterly ? plainlyMade : masterwork);
        piece.Rate(Tables);
    }
}
