/*
 * Sells packages at their discounted price and keeps, per player, how often each was bought. Buy
 * checks the VIP range and the limit, trades the money for the reward, raises the count and
 * answers with the package's fresh record. Tell sends such records for the whole table, so both
 * rely on Record.
 */
namespace Server;

/// <summary>Sells packages that each player may have a few times, some only within a range of VIP levels.</summary>
sealed class LimitPackages : Feature
{
    /// <summary>Its texts carry all languages, and clients choose; only the note is shown as it comes.</summary>
    [Table("LimitPackage")]
    sealed record PackageRow(int Id, string Title, string Icon, string Note, string Reward, Stat Currency, int Price, int DiscountPrice,
        int Limit, int[] Vip, string LimitText, string SoldOutText);

    /// <summary>
    /// Keyed by package id; one never bought has no entry and reads as 0.
    /// </summary>
    sealed class PackagesBought { public Dictionary<int, int> Counts = []; }

    [On]
    void Buy(Player player, CGOperateLimitBuy wish)
    {
        Call.IfRefused(new GCOperateLimitBuy { Result = 0 });
        var (row, counts) = (Tables.Get<PackageRow>(wish.Id), player.Kept<PackagesBought>().Counts);
        int vip = Get<Vips>().LevelOf(player);
        // Vip holds the lowest and highest level, both included: [2, 5] admits 5 but refuses 6.
        Require(vip >= row.Vip[0] && vip <= row.Vip[1], Texts.PackageForVip, row.Vip[0], row.Vip[1]);
        Require(counts.GetValueOrDefault(row.Id) < row.Limit, Texts.ShopSoldOut);
        player.Trade(pay: Goods.Money(row.Currency, row.DiscountPrice), get: Rewards.Parse(row.Reward).For(player));
        // Raised before Record reads it back as BuyNum: with a limit of 3, the third purchase
        // sends 3 and a fourth is refused above.
        counts[row.Id] = counts.GetValueOrDefault(row.Id) + 1;
        player.Send(new GCOperateLimitBuy { Result = 1, OperateLimitBuy = Record(player, row) });
    }

    [Tells(Arrival.Shop)]
    void Tell(Player player)
    {
        var push = new GCOperateLimitBuyAllTableMsg();
        foreach (var row in Tables.All<PackageRow>()) push.AddOperateLimitBuy(Record(player, row));
        player.Send(push);
    }

    static OperateLimitBuyInfo Record(Player player, PackageRow row) => new()
    {
        Id = row.Id,
        Name = row.Title,
        Icon = row.Icon,
        Description = row.Note,
        ItemEquip = row.Reward,
        CurrencyType = (int)row.Currency,
        Price = row.Price,
        DiscountPrice = row.DiscountPrice,
        NumbLimit = row.Limit,
        BuyNum = player.Kept<PackagesBought>().Counts.GetValueOrDefault(row.Id),
        VipLimit = string.Join(',', row.Vip),
        OpenInfo2 = row.LimitText,
        OpenInfo3 = row.SoldOutText,
    };
}
