/*
 * Pays limited prizes to players who reach a level or another stat while the run lasts. Two
 * records guard each prize: the ids that a player has taken, and how many the realm has given out.
 * Gone prepares the realm's counts, with a share for the residents, and must be the way to them,
 * since the claim and the final mails index into them directly. Tell sends those counts to the
 * client.
 */
namespace Server;

/// <summary>Prizes for the first on a realm who reach a level or a fight power.</summary>
sealed class Rushes : Feature
{
    [Table("UpgradeLimit")]
    sealed record RushRow(int Id, int Type, int[] VipLimit, Rewards Reward, Stat ParamType, int GearParam, int RewardNum)
        : Tier(Id, Type, VipLimit, Reward)
    {
        /// <summary>
        /// The level is read from the player himself, other stats from his sheet.
        /// </summary>
        public bool IsReachedBy(Player player) => (ParamType == Stat.Level ? player.Level : player.Sheet[ParamType]) >= GearParam;
    }

    sealed class RushPrizesTaken : PerRun<HashSet<int>>;

    /// <summary>A realm's: how many of each prize are gone.</summary>
    sealed class RushPrizesGone : PerRun<Dictionary<int, int>>;

    [On]
    void Open(Player player, OperationOpened deed)
    {
        if (player.IsResident || !RowsOf(deed.Run.Id).Any()) return;
        var info = new GCLimitLevelPowerInfo { Type = deed.Run.Id };
        foreach (int id in player.Kept<RushPrizesTaken>().In(deed.Run)) info.AddRewardId(id);
        player.Send(info);
        Tell(player, deed.Run);     // or a prize that is gone would light the red point
    }

    [On]
    void SendRest(Player player, OperationEnded deed)
    {
        if (player.IsResident || !RowsOf(deed.Run.Id).Any()) return;
        var (taken, gone) = (player.Kept<RushPrizesTaken>().In(deed.Run), Gone(player.Realm, deed.Run));
        // The order of the tests matters: the stock count rises just for a row that was reached
        // and not yet taken. With 10 prizes and 9 gone, this one is mailed and the count becomes
        // 10; the next player fails at 10 < 10.
        Get<Mail>().SendUnfetched(player, Tier.Unfetched(RowsOf(deed.Run.Id), player,
            row => row.IsReachedBy(player) && !taken.Contains(row.Id) && gone[row.Id]++ < row.RewardNum ? 1 : 0));
    }

    [On]
    void Count(Player player, CGLimitRewardMapMsg wish)
    {
        // Merely a question, so without a run it goes unanswered instead of being refused.
        if (Get<Operations>().Find(player.Realm, wish.Type) is { } run) Tell(player, run);
    }

    [On]
    void Claim(Player player, CGGetLimitLevelRewardMsg wish)
    {
        Call.IfRefused(new GCGetLimitLevelRewardResult { Type = wish.Type, RewardId = wish.RewardId, Result = 0 });
        var row = Need(RowsOf(wish.Type).FirstOrDefault(row => row.Id == wish.RewardId), Refusal.NoClick);
        var run = Get<Operations>().Running(player, row.Type);
        // Add both tests and marks the prize as taken: it returns false for an id that is already
        // there.
        row.Pay(player, isNew: player.Kept<RushPrizesTaken>().In(run).Add(row.Id), row.IsReachedBy(player));
        Require(Gone(player.Realm, run)[row.Id]++ < row.RewardNum, Texts.Gear_NoneLeft);
        player.Send(new GCGetLimitLevelRewardResult { Type = row.Type, RewardId = row.Id, Result = 1 });
    }

    void Tell(Player player, OperationRun run)
    {
        var result = new GCLimitRewardMapResult { Type = run.Id };
        foreach (var (id, count) in Gone(player.Realm, run)) result.AddUnReward(new() { RewardId = id, Num = count });
        player.Send(result);
    }

    /// <summary>The residents who qualify were there first, but leave at least half.</summary>
    Dictionary<int, int> Gone(Realm realm, OperationRun run)
    {
        // Returns the stored dictionary, with an entry for each row of the activity, so callers
        // may raise the counts in place.
        var gone = Store.Get<RushPrizesGone>(realm.Id).In(run);
        // Residents are counted once for a row, when its count is first asked for; those who
        // qualify later change nothing. Of 10 prizes, 8 qualified residents take 5; of a single
        // prize they take none, as 1 / 2 is 0.
        foreach (var row in RowsOf(run.Id).Where(row => !gone.ContainsKey(row.Id)))
            gone[row.Id] = Math.Min(row.RewardNum / 2, World.On(realm).Count(other => other.IsResident && row.IsReachedBy(other)));
        return gone;
    }

    IEnumerable<RushRow> RowsOf(int activity) => Tables.All<RushRow>().Where(row => row.Type == activity);
}
