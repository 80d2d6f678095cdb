namespace Server;

/// <summary>Sells what the shop table lists, to those who may see it and within each row's limit.</summary>
sealed class Shop : Feature
{
    const int bothSexes = 2, never = -1, weekly = 2, monthly = 3;

    enum Range { None, Personal, Wargroup, Server, Forever }

    [Table("Shop")]
    sealed record ShopRow(int Id, [Column("type")] Stat Currency, int Price, int DiscountPrice, int Bid, int Sid, int MaxNum,
        int ProfessionLimit, int CampLimit, int SexLimit, int[] LevelLimit, Range LimitRange, int NumbLimit, int Refresh);

    sealed record Tally(int Period, int Count);

    /// <summary>Of a character, of a war group, or of a realm.</summary>
    sealed class ShopTallies { public Dictionary<int, Tally> ByGoods = []; }

    [On]
    void Buy(Player player, CGBuyGoods wish)
    {
        Call.IfRefused(new GCBuyGoodsResult { Result = 0, GoodsId = wish.GoodsId });
        var row = Tables.Get<ShopRow>(wish.GoodsId);
        Require(row.Sid > 0 && wish.BuyNum > 0 && wish.BuyNum <= row.MaxNum && Sees(player, row), Refusal.NoClick);
        var result = new GCBuyGoodsResult { Result = 1, GoodsId = row.Id };
        if (row.NumbLimit > 0)
        {
            result.BuyNum = Bought(player, row) + wish.BuyNum;
            Require(result.BuyNum <= row.NumbLimit, Texts.ShopSoldOut);
            foreach (long owner in new[] { OwnerOf(player, row), player.Id }.Distinct())
                TalliesOf(owner)[row.Id] = new(PeriodOf(row), Bought(owner, row) + wish.BuyNum);
        }
        var price = Goods.Money(row.Currency, row.DiscountPrice > 0 ? row.DiscountPrice : row.Price);
        player.Trade(pay: price * wish.BuyNum, get: [new Good((EnumBID)row.Bid, row.Sid, wish.BuyNum)]);
        player.Send(result);
        foreach (var other in World.On(player.Realm))
            if (other != player && !other.IsResident && OwnerOf(other, row) == OwnerOf(player, row)) Tell(other);
    }

    [On] void Renew(Player player, DayTurned deed) => Tell(player);

    [On] void Join(Player player, JoinedWarGroup deed) => Call.Then(() => Tell(player));

    [On] void Leave(Player player, LeftWarGroup deed) => Call.Then(() => Tell(player));

    [Tells(Arrival.Shop)]
    void Tell(Player player)
    {
        const int complete = 2;
        var info = new GCShopInfo { State = complete };
        foreach (var row in Tables.All<ShopRow>())
            if (row.NumbLimit > 0 && Bought(player, row) is > 0 and var count)
                info.AddGoodsInfo(new() { GoodsId = row.Id, BuyNum = count });
        player.Send(info);
    }

    static bool Sees(Player player, ShopRow row) =>
        (row.SexLimit == bothSexes || row.SexLimit == player.Role.Sex)
        && (row.ProfessionLimit == 0 || row.ProfessionLimit == player.Role.Profession)
        && (row.CampLimit == 0 || row.CampLimit == player.Kept<Identity>().Camp)
        && row.LevelLimit is [var lowest, var highest] && player.Level >= lowest && player.Level <= highest;

    /// <summary>What he has bought himself counts in every group that he joins.</summary>
    int Bought(Player player, ShopRow row) => Math.Max(Bought(OwnerOf(player, row), row), Bought(player.Id, row));

    int Bought(long owner, ShopRow row) =>
        TalliesOf(owner).GetValueOrDefault(row.Id) is { } tally && tally.Period == PeriodOf(row) ? tally.Count : 0;

    Dictionary<int, Tally> TalliesOf(long owner) => Store.Get<ShopTallies>(owner).ByGoods;

    /// <summary>Whose limit his purchase counts towards.</summary>
    long OwnerOf(Player player, ShopRow row) => row.LimitRange switch
    {
        Range.Server => player.Realm.Id,
        Range.Wargroup when Get<WarGroups>().Of(player) is { } group => group.Id,
        _ => player.Id,
    };

    int PeriodOf(ShopRow row) => row switch
    {
        { Refresh: never } or { LimitRange: Range.Forever } => 0,
        { Refresh: weekly } => Clock.Week,
        { Refresh: monthly } => Clock.Today - DateOnly.FromDayNumber(Clock.Today).Day,
        _ => Clock.Today,
    };
}
