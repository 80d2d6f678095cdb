/*
 * Trades a player's collected items for others while activity 1099 runs, counting each trade for
 * the player and for the realm. Both counts are kept per run, in OwnExchanges and RealmExchanges,
 * and Record turns them into the figures that the client shows. Exchange tests its limits against
 * those same figures, so what a player sees and what he is allowed agree. The whole list is pushed
 * at the opening and at each new day; a trade sends just its own record, plus the new stock count
 * to the others on the realm.
 */
namespace Server;

/// <summary>Turns collected items into others, within each player's limit and the realm's stock.</summary>
sealed class ItemExchange : Feature
{
    const int activity = 1099, unlimited = -1, daily = 1;

    /// <summary>The part of a stock that the residents have taken by the end of a run.</summary>
    const double residentsPart = .6;

    /// <param name="Times">For one player in a run, or in a day where <paramref name="ResetType"/> says so.</param>
    /// <param name="RewardNum">The realm's stock; 0 for no limit.</param>
    [Table("PropExchange")]
    sealed record OfferRow(int Id, Goods TargetItem, Goods NeedItem, int Times, int ResetType, int RewardNum, int[] VipLimit);

    sealed class Counts
    {
        /// <summary>
        /// The run's day at which the daily counts were last cleared. TakenBy maintains it for a
        /// player; a realm's counts leave it at 0.
        /// </summary>
        public int Day;
        public Dictionary<int, int> Taken = [];
    }

    /// <summary>Of a character, and of a realm.</summary>
    sealed class OwnExchanges : PerRun<Counts>;

    sealed class RealmExchanges : PerRun<Counts>;

    [On]
    void Open(Player player, OperationOpened deed)
    {
        if (player.IsResident || deed.Run.Id != activity) return;
        var table = new GCLoginPushConfig();
        foreach (var row in Tables.Pushed<PropExchange>("PropExchange")) table.AddConfig(row);
        player.Send(table);
        Push(player, deed.Run);
    }

    [On]
    void BeginDay(Player player, OperationDayTurned deed)
    {
        if (!player.IsResident && deed.Run.Id == activity) Push(player, deed.Run);
    }

    [On]
    void Exchange(Player player, CGIemExchange wish)
    {
        Call.IfRefused(new GCIemExchangeResult { Result = 0 });
        var (run, offer) = (Get<Operations>().Running(player, activity), Tables.Get<OfferRow>(wish.Id));
        // Reading the record first also clears yesterday's daily counts through TakenBy, so the
        // limit below is held against today's number.
        var before = Record(player, run, offer);
        Require(Tier.Admits(offer.VipLimit, player), Texts.PackageForVip, [.. offer.VipLimit]);
        Require(offer.Times == unlimited || before.ExchangeNum < offer.Times, Texts.Exchange_Gone);
        Require(offer.RewardNum < 1 || before.ServerNum < offer.RewardNum, Texts.Exchange_Gone);
        player.Trade(pay: offer.NeedItem, get: offer.TargetItem, source: GoodsSource.Award);
        // One trade counts twice, for the player's limit and for the realm's stock, under the same
        // offer id.
        foreach (var taken in (Dictionary<int, int>[])[TakenBy(player, run), TakenOn(player.Realm, run)])
            taken[offer.Id] = taken.GetValueOrDefault(offer.Id) + 1;
        var after = Record(player, run, offer);
        player.Send(new GCIemExchangeResult { Result = 1, OperateItemInfo = after });
        if (offer.RewardNum < 1) return;
        foreach (var other in World.On(player.Realm).Where(other => other != player))
            other.Send(new GCUpdateTotalNum { Id = offer.Id, ServerNum = after.ServerNum });
    }

    void Push(Player player, OperationRun run)
    {
        var push = new GCLoginPushItemChangeInfo();
        foreach (var offer in Tables.All<OfferRow>()) push.AddOperateItemInfo(Record(player, run, offer));
        player.Send(push);
    }

    OperateItemInfo Record(Player player, OperationRun run, OfferRow offer)
    {
        // The cast keeps the fraction: on day 3 of 6, integer division would give 0 instead of
        // 0.5. Without residents nothing is added to the real trades.
        double passed = Server.Settings.Residents ? (double)run.DayAt(Clock.Now) / run.DayAt(run.LastClaim - 1) : 0;
        // The residents' share grows with the days: a stock of 100 halfway through the run shows
        // 100 * 0.6 * 0.5 = 30 taken, on top of real trades. The sum may pass the stock, so it is
        // capped below for offers that have one.
        int byAll = TakenOn(player.Realm, run).GetValueOrDefault(offer.Id) + (int)(offer.RewardNum * residentsPart * passed);
        return new()
        {
            Id = offer.Id, ExchangeNum = TakenBy(player, run).GetValueOrDefault(offer.Id),
            ServerNum = offer.RewardNum < 1 ? byAll : Math.Min(byAll, offer.RewardNum),
        };
    }

    Dictionary<int, int> TakenOn(Realm realm, OperationRun run) => Store.Get<RealmExchanges>(realm.Id).In(run).Taken;

    /// <summary>
    /// Clears daily offers lazily, at the first read on a new day; the others keep their counts for
    /// the run. Read a player's counts through here, or yesterday's trades would still use up
    /// today's limit. The dictionary returned is the stored one, and Exchange writes to it.
    /// </summary>
    Dictionary<int, int> TakenBy(Player player, OperationRun run)
    {
        var counts = player.Kept<OwnExchanges>().In(run);
        if (counts.Day == run.DayAt(Clock.Now)) return counts.Taken;
        counts.Day = run.DayAt(Clock.Now);
        foreach (var offer in Tables.All<OfferRow>().Where(offer => offer.ResetType == daily)) counts.Taken.Remove(offer.Id);
        return counts.Taken;
    }
}
