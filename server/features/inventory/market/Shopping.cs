namespace Server;

/// <summary>Shows what the market has, and sells it.</summary>
sealed class Shopping : Feature
{
    /// <summary>As many as the client's page has room for.</summary>
    const int listingsPerPage = 8;

    const int pricesShown = 10, done = 1;

    [On]
    void Count(Player player, CGGetSaleStatistic wish)
    {
        var square = Visit(player);
        var counts = new GCPushSaleStatistic { TypeDetail = wish.TypeDetail };
        foreach (var row in Tables.All<SalesRow>().Where(row => row.TypeDetail == wish.TypeDetail))
            counts.AddNumInfo(new() { Sid = row.Sid, Num = square.OnSale(row.Sid).Sum(listing => listing.Goods.Count) });
        player.Send(counts);
    }

    /// <summary>For a page that has been sold meanwhile he gets the last one.</summary>
    [On]
    void ShowPage(Player player, CGGetSaleDetail wish)
    {
        Listing[][] pages = [.. Visit(player).OnSale(wish.Sid).Chunk(listingsPerPage).DefaultIfEmpty([])];
        var page = new GCPushSaleDetail { TotalPage = pages.Length, PageNum = Math.Clamp(wish.PageNum, 1, pages.Length) };
        foreach (var listing in pages[page.PageNum - 1]) page.AddDetailInfo(listing.Record(Tables));
        player.Send(page);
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
        Require(listing is not null && wish.Num <= listing.Goods.Count, Texts.MarketStall_FailedOnBuy);
        Require(listing.Seller != player.Id, Texts.MarketStall_OwnGoods);
        Require(wish.Num > 0);

        player.Trade(pay: Goods.Money(Stat.Gold, listing.Price) * wish.Num);
        var bought = Get<Stalls>().Sell(player.Realm, listing, wish.Num);
        player.Kept<Bag>().PutIn(player, bought, GoodsSource.Normal);
        player.Did(new Gained(new(bought.Kind, bought.Id, wish.Num), GoodsSource.Normal));
        player.Send(new GCBuyResult { Result = done, StallID = listing.Id, Num = wish.Num });
    }

    MarketSquare Visit(Player player)
    {
        var square = Store.Get<MarketSquare>(player.Realm.Id);
        Get<Stalls>().Expire(square);
        Get<Townsfolk>().Deliver(square, player);
        return square;
    }
}
