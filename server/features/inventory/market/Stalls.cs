namespace Server;

/// <summary>Each player's stall: listing, withdrawing, expiring, and being paid.</summary>
sealed class Stalls : Feature
{
    /// <summary>The market's row among the functions.</summary>
    public const int Function = 101;

    const int mostListings = 2038, hoursOnSale = 2039, fee = 2041, taxPercent = 2042, priceBand = 2043, priceBounds = 3029;     // settings
    const int percent = 100, done = 1, soldWhileAway = 11201;        // a mail

    [Table("Item")]
    sealed record ItemTradeRow(bool IsAuction);

    [Table("Equip")]
    sealed record PieceTradeRow(bool IsAuction);

    /// <summary>Takes so many off a listing for a buyer, and pays the seller, who may be away.</summary>
    public BagStack Sell(Realm realm, Listing listing, int count)
    {
        var sold = listing.Goods.Split(count, Store);
        if (listing.Goods.Count == 0) Store.Get<MarketSquare>(realm.Id).Listings.Remove(listing);
        if (listing.Seller == Listing.Townsfolk || Server.Players.Character(realm, listing.Seller) is not { } seller) return sold;
        long total = (long)listing.Price * count;
        long proceeds = total - total * Tables.Setting<int>(taxPercent) / percent;
        seller.Trade(get: Goods.Money(Stat.Gold, proceeds));
        listing.Earned += proceeds;
        seller.Tip(Texts.MarketStall_Sold, proceeds);
        Tell(seller);
        if (seller.Session is null && listing.Goods.Count == 0)
        {
            string name = $"{(listing.Goods.Kind == EnumBID.Equip ? "_EQUIP_" : "_ITEM_")}{listing.Goods.Id}";
            Get<Mail>().Send(seller, soldWhileAway, null, name, listing.Earned);
        }
        return sold;
    }

    /// <summary>The townsfolk come anew to what they had no gold for, also if its time has run out meanwhile.</summary>
    public void AwaitBuyers(Player seller)
    {
        foreach (var listing in SquareOf(seller).Of(seller.Id).Where(listing => listing.BuyerComes == 0))
        {
            listing.BuyerComes = Get<Townsfolk>().WhenTheyBuy(seller, listing);
            Watch(seller.Realm, listing);
        }
    }

    /// <summary>Takes off sale what has had its time.</summary>
    public void Expire(MarketSquare square)
    {
        var waiting = square.Listings.Where(listing => listing is { Expired: false, Seller: not Listing.Townsfolk, BuyerComes: 0 });
        foreach (var listing in waiting.Where(listing => EndOf(listing) <= Clock.Now))
        {
            listing.Expired = true;
            World.Find(listing.Seller)?.Send(new GCRefreshStall { StallID = listing.Id });
        }
    }

    /// <summary>Timers end with the server, so his listings get theirs anew.</summary>
    [Tells(Arrival.Shop)]
    void Welcome(Player player)
    {
        if (player.IsResident) return;
        var own = SquareOf(player).Of(player.Id).ToList();
        var stall = new GCInitSelfStall();
        foreach (var listing in own) stall.AddDetailInfo(listing.Record(Tables));
        player.Send(stall);
        foreach (var listing in own) Watch(player.Realm, listing);
    }

    [On]
    void List(Player player, CGUpShelf wish)
    {
        Call.IfRefused(new GCUpShelf { Result = 0 });
        Get<Functions>().RequireOpen(player, Function);
        var (bag, square) = (player.Kept<Bag>(), SquareOf(player));
        var stack = bag.At(wish.Grid, wish.Pid);
        var row = SalesRow.Of(Tables, stack.Id);
        Require(row is not null && MayBeTraded(stack), Texts.MarketStall_OnFailed);
        var (least, most) = PricesFor(row);
        Require(wish.Price >= least && wish.Price <= most, Texts.MarketStall_PriceRefused, least, most);
        Require(square.Of(player.Id).Count < Tables.Setting<int>(mostListings), Texts.MarketStall_MaxCount);

        var listing =
            new Listing { Id = Store.NextId(), Seller = player.Id, Price = wish.Price, Goods = bag.TakeOut(player, stack, wish.Num) };
        square.Listings.Add(listing);
        PutOnSale(player, listing);
        player.Send(new GCUpShelf { Result = done, DetailInfo = listing.Record(Tables) });
    }

    [On]
    void ListAgain(Player player, CGReUpShelf wish)
    {
        Call.IfRefused(new GCReUpShelf { Result = 0, StallID = wish.StallID });
        var listing = Own(player, wish.StallID);
        Require(listing.Expired, Refusal.Silent);
        PutOnSale(player, listing);
        player.Send(new GCReUpShelf { Result = done, StallID = listing.Id });
    }

    [On]
    void Withdraw(Player player, CGOffShelf wish)
    {
        Call.IfRefused(new GCOffShelf { Result = 0, StallID = wish.StallID });
        var listing = Own(player, wish.StallID);
        SquareOf(player).Listings.Remove(listing);
        player.Kept<Bag>().PutIn(player, listing.Goods, GoodsSource.ShopOff);
        player.Send(new GCOffShelf { Result = done, StallID = listing.Id });
    }

    void PutOnSale(Player seller, Listing listing)
    {
        seller.Trade(pay: Goods.Money(Stat.Coin, Tables.Setting<int>(fee)));
        (listing.Since, listing.Expired) = (Clock.Now, false);
        listing.BuyerComes = Get<Townsfolk>().WhenTheyBuy(seller, listing);
        if (listing.BuyerComes == 0) TellWhyNobodyComes(seller, listing);
        Watch(seller.Realm, listing);
    }

    void TellWhyNobodyComes(Player seller, Listing listing)
    {
        long worth = Get<Townsfolk>().WorthOf(listing.Goods);
        if (listing.Price < worth / 2) seller.Tip(Texts.MarketStall_TooCheap, worth);
        else if (listing.Price <= worth) seller.Tip(Texts.MarketStall_NoGoldLeft);
        else if (listing.Goods.Piece is { Maker: not "" }) seller.Tip(Texts.MarketStall_OnlyMaterials, worth);
    }

    void Watch(Realm realm, Listing listing)
    {
        long id = listing.Id;
        if (listing.BuyerComes > 0) Clock.At(listing.BuyerComes, () => Get<Townsfolk>().Buy(realm, id));
        Clock.At(EndOf(listing), () => Expire(Store.Get<MarketSquare>(realm.Id)));
    }

    void Tell(Player seller)
    {
        var stall = new GCPushSelfStall();
        foreach (var listing in SquareOf(seller).Of(seller.Id)) stall.AddDetailInfo(listing.Record(Tables));
        seller.Send(stall);
    }

    bool MayBeTraded(BagStack stack) => stack is { Bound: false, Expires: 0 } && stack.LockedUntil <= Clock.Now
        && (stack.Kind == EnumBID.Equip ? Tables.Get<PieceTradeRow>(stack.Id).IsAuction : Tables.Get<ItemTradeRow>(stack.Id).IsAuction);

    (long Least, long Most) PricesFor(SalesRow row)
    {
        int[] bounds = Tables.Setting<int[]>(priceBounds);
        if (row.Price == 0) return (bounds[0], bounds[1]);
        long band = Tables.Setting<int>(priceBand);
        return (Math.Max(bounds[0], row.Price * (percent - band) / percent), Math.Min(bounds[1], row.Price * (percent + band) / percent));
    }

    long EndOf(Listing listing) => listing.Since + Tables.Setting<int>(hoursOnSale) * TimeSpan.MillisecondsPerHour;

    MarketSquare SquareOf(Player player) => Store.Get<MarketSquare>(player.Realm.Id);

    Listing Own(Player seller, long id) =>
        Need(SquareOf(seller).Of(seller.Id).Find(listing => listing.Id == id), Texts.MarketStall_AlreadySold);
}
