namespace Server;

/// <summary>Shows what the market has, and sells it.</summary>
sealed class Shopping : Feature
{
    /// <summary>As many as the client's page has room for.</summary>
    const int listingsPerPage = 8;

    const int pricesShown = 10, secondsPerHour = 3600, done = 1;

    sealed class Look
    {
        public int Goods, Page;
    }

    [On]
    void Count(Player player, CGGetSaleStatistic wish)
    {
        var square = Visit(player);
        var counts = new GCPushSaleStatistic { TypeDetail = wish.TypeDetail };
        foreach (var row in Tables.All<SalesRow>().Where(row => row.TypeDetail == wish.TypeDetail))
            counts.AddNumInfo(new() { Sid = row.Sid, Num = square.OnSale(row.Sid).Sum(listing => listing.Goods.Count) });
        player.Send(counts);
    }

    [On]
    void ShowPage(Player player, CGGetSaleDetail wish)
    {
        var look = player.Note<Look>();
        (look.Goods, look.Page) = (wish.Sid, wish.PageNum);
        player.Send(PageOf(player, look));
    }

    [On]
    void ShowPrices(Player player, CGGetOtherPlayerSale wish)
    {
        var prices = new GCPushOtherPlayerSale();
        var others = Visit(player).OnSale(wish.Sid).Where(listing => listing.Seller != player.Id);
        foreach (var listing in others.Take(pricesShown)) prices.AddPriceList(listing.Price);
        player.Send(prices);
    }

    [On]
    void Buy(Player player, CGBuyItem wish)
    {
        Call.IfRefused(new GCBuyResult { Result = 0, StallID = wish.StallID });
        Get<Functions>().RequireOpen(player, Stalls.Function);
        var listing = Visit(player).Listings.Find(listing => listing.Id == wish.StallID && !listing.Expired);
        if ((listing is null || listing.Goods.Count < wish.Num) && player.Note<Look>() is { Goods: > 0 } look)
            Call.IfRefused(PageOf(player, look));       // what is left
        Require(listing is not null && wish.Num <= listing.Goods.Count, Texts.MarketStall_FailedOnBuy);
        Require(listing.Seller != player.Id, Texts.MarketStall_OwnGoods);
        Require(wish.Num > 0, Refusal.NoClick);

        player.Trade(pay: Goods.Money(Stat.Gold, listing.Price) * wish.Num);
        var bought = Get<Stalls>().Sell(player.Realm, listing, wish.Num);
        if (SalesRow.Of(Tables, bought.Id) is { FrozenTime: > 0 and var hours }) bought.LockedUntil = Clock.In(hours * secondsPerHour);
        player.Kept<Bag>().PutIn(player, bought, GoodsSource.Normal);
        player.Did(new Gained(new(bought.Kind, bought.Id, wish.Num)));
        player.Send(new GCBuyResult { Result = done, StallID = listing.Id, Num = wish.Num });
    }

    /// <summary>For a page that has been sold meanwhile he gets the last one.</summary>
    GCPushSaleDetail PageOf(Player player, Look look)
    {
        Listing[][] pages = [.. Visit(player).OnSale(look.Goods).Chunk(listingsPerPage).DefaultIfEmpty([])];
        var page = new GCPushSaleDetail { TotalPage = pages.Length, PageNum = Math.Clamp(look.Page, 1, pages.Length) };
        foreach (var listing in pages[page.PageNum - 1]) page.AddDetailInfo(listing.Record(Tables));
        return page;
    }

    MarketSquare Visit(Player player)
    {
        var square = Store.Get<MarketSquare>(player.Realm.Id);
        Get<Stalls>().Expire(square);
        Get<Townsfolk>().Deliver(square, player);
        return square;
    }
}
