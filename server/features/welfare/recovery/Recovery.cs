/*
 * Sells runs that were missed, row by row, against a tally kept with the player. The turn of the
 * day resets that tally; the four handlers then turn a request into a list of rows and runs and
 * hand it to Recover, which checks, prices, tallies and trades the whole list. Left is the one
 * measure of what remains, for the checks, the answers and the list that Tell sends.
 */
namespace Server;

/// <summary>Sells the experience of yesterday's runs to who wasn't there.</summary>
sealed class Recovery : Feature
{
    /// <param name="Exp">The share of a normal recovery in per cent; <paramref name="ExpAll"/> is that of a perfect one.</param>
    [Table("RewardRecovery")]
    sealed record RecoveryRow(int Id, int ActivityId, int Number, Goods CurrencyCost, int Exp, Goods ItemCost, int ExpAll, int ExpRatio);

    sealed class RecoveredRuns
    {
        /// <summary>By row; only those of activities that he could have joined yesterday, and none if he was there.</summary>
        public Dictionary<int, int> Counts = [];
    }

    [On]
    void Normal(Player player, CGGetRewardMsg wish)
    {
        Call.IfRefused(new GCGetRewardResult { Result = 0, RewardId = wish.RewardId });
        var row = Tables.Get<RecoveryRow>(wish.RewardId);
        long exp = Recover(player, [(row, wish.FindNum)], perfect: false);
        // Left is read after Recover has tallied the runs, so LastNum is what remains after this
        // purchase.
        player.Send(new GCGetRewardResult { Result = 1, RewardId = row.Id, Exp = exp, LastNum = Left(player, row) });
    }

    [On]
    void Perfect(Player player, CGGetItemRewardMsg wish)
    {
        Call.IfRefused(new GCGetItemRewardResult { Result = 0, RewardId = wish.RewardId });
        var row = Tables.Get<RecoveryRow>(wish.RewardId);
        long exp = Recover(player, [(row, wish.FindNum)], perfect: true);
        player.Send(new GCGetItemRewardResult { Result = 1, RewardId = row.Id, Exp = exp, LastNum = Left(player, row) });
    }

    [On]
    void AllNormal(Player player, CGGetRewardOneKeyMsg wish)
    {
        Call.IfRefused(new GCGetRewardOneKeyResult { Result = 0 });
        player.Send(new GCGetRewardOneKeyResult { Result = 1, Exp = Recover(player, AllLeft(player), perfect: false) });
    }

    [On]
    void AllPerfect(Player player, CGGetTopRewardOneKeyMsg wish)
    {
        Call.IfRefused(new GCGetTopRewardOneKeyResult { Result = 0 });
        player.Send(new GCGetTopRewardOneKeyResult { Result = 1, Exp = Recover(player, AllLeft(player), perfect: true) });
    }

    [On]
    void Renew(Player player, DayTurned deed)
    {
        // More than one day passed means that he missed at least one whole day, so the rows open.
        // After a single day the emptied tally offers nothing.
        if (deed.DaysPassed > 1) Open(player);
        else player.Kept<RecoveredRuns>().Counts.Clear();
        if (!player.IsArriving) Tell(player);
    }

    [Tells(Arrival.Welfare)]
    void Tell(Player player)
    {
        var info = new GCRewardRecoveryInfo();
        foreach (var (row, runs) in AllLeft(player)) info.AddReward(new() { RewardId = row.Id, ResidueFindNum = runs });
        player.Send(info);
    }

    /// <summary>
    /// A row without an entry offers nothing, while an entry of 0 offers all its runs. With a
    /// Number of 3, an entry of 2 leaves 1.
    /// </summary>
    static int Left(Player player, RecoveryRow row) => player.Kept<RecoveredRuns>().Counts.TryGetValue(row.Id, out int recovered)
        ? Math.Max(0, row.Number - recovered)
        : 0;

    /// <summary>
    /// Replaces the whole tally, so runs left from an earlier absence lapse. Levels are compared at
    /// this moment: a row that he grows into later stays shut until the next opening.
    /// </summary>
    void Open(Player player) => player.Kept<RecoveredRuns>().Counts = Tables.All<RecoveryRow>()
        .Where(row => player.Level >= Tables.Get<ActivityRow>(row.ActivityId).Level).ToDictionary(row => row.Id, _ => 0);

    List<(RecoveryRow Row, int Runs)> AllLeft(Player player) =>
        [.. Tables.All<RecoveryRow>().Select(row => (Row: row, Runs: Left(player, row))).Where(left => left.Runs > 0)];

    /// <returns>The experience, worked out in single precision as the client shows it.</returns>
    long Recover(Player player, List<(RecoveryRow Row, int Runs)> wishes, bool perfect)
    {
        // Each wish is checked by itself before any is tallied, so a row may stand in the list
        // just once. An empty list, as AllLeft gives when nothing remains, is refused here too.
        Require(wishes.Count > 0 && wishes.TrueForAll(wish => wish.Runs > 0 && wish.Runs <= Left(player, wish.Row)),
            Texts.Recovery_NoneLeft);
        long baseExp = Get<Levels>().RowOf(player).BaseExp, exp = 0;
        var price = Goods.None;
        foreach (var (row, runs) in wishes)
        {
            // Rounded down here and again after the world's bonus, row by row. A BaseExp of 1000,
            // a ratio of 2, 3 runs and 50 per cent give 3000; a bonus of .5 makes that 4500.
            long share = (long)MathF.Floor(baseExp * row.ExpRatio * runs * ((perfect ? row.ExpAll : row.Exp) / 100f));
            exp += (long)MathF.Floor((Get<WorldLevel>().BonusOf(player.Realm) + 1) * share);
            price += (perfect ? row.ItemCost : row.CurrencyCost) * runs;
            // The entry must exist for this to work, and the check above sees to it: Left is above
            // 0 only for rows in the tally.
            player.Kept<RecoveredRuns>().Counts[row.Id] += runs;
        }
        player.Trade(pay: price, get: Goods.Exp(exp));
        return exp;
    }
}
