/*
 * Counts how often a player strengthens or refines equipment and raises skills during a run, and
 * pays a reward for each threshold reached. Events go through Add, which raises the count of one
 * group and tells the client. Claim compares that count with the row's Param and remembers the row
 * as claimed. When the run ends, SendRest mails the rewards that were reached but never claimed.
 */
namespace Server;

/// <summary>Rewards those who strengthen, learn and refine while the activity runs.</summary>
sealed class FosterRebates : Feature
{
    const string table = "FosterRebate";
    const int activity = 1103;
    /// <summary>
    /// These numbers must agree with the Group column of the table, and clients get them too.
    /// </summary>
    const int strengthening = 1, learning = 2, refining = 3;        // groups

    [Table(table)]
    sealed record FosterRow(int Id, int Type, int[] VipLimit, Rewards Reward, int Group, int Param) : Tier(Id, Type, VipLimit, Reward);

    sealed class Growth
    {
        /// <summary>
        /// The count of each group over the whole run. Claims take nothing from it, so a count of
        /// 25 satisfies rows that ask for 10 and for 20.
        /// </summary>
        public Dictionary<int, int> Groups = [];
        public HashSet<int> Claimed = [];
    }

    sealed class FosteredGrowth : PerRun<Growth>;

    [On]
    void Open(Player player, OperationOpened deed)
    {
        if (deed.Run.Id != activity || player.IsResident) return;
        var (rows, data, growth) = (new GCPushFosterRebateXml(), new GCPushFosterRebateData(), player.Kept<FosteredGrowth>().In(deed.Run));
        foreach (var row in Tables.Pushed<FosterRebateXml>(table)) rows.AddXml(row);
        foreach (var (group, count) in growth.Groups) data.AddRebateData(new() { Group = group, Param = count });
        foreach (int id in growth.Claimed) data.AddHistory(id);
        player.Send(rows);
        player.Send(data);
    }

    [On]
    void Count(Player player, ChangedPiece deed)
    {
        // One deed may stand for several attempts, so its Times are added and not 1.
        if (deed.Action == PieceAction.Strengthen) Add(player, strengthening, deed.Times);
        if (deed.Action == PieceAction.Refine) Add(player, refining, deed.Times);
    }

    [On] void Count(Player player, SkillRaised deed) => Add(player, learning);

    [On]
    void Claim(Player player, CGFosterRebateReward wish)
    {
        Call.IfRefused(new GCFosterRebateRewardResult { TempalteId = wish.TempalteId, Result = 0 });
        var row = Tables.Get<FosterRow>(wish.TempalteId);
        var growth = player.Kept<FosteredGrowth>().In(Get<Operations>().Running(player, activity));
        // Add returns false for a row claimed before, which makes isNew false.
        row.Pay(player, isNew: growth.Claimed.Add(row.Id), reached: growth.Groups.GetValueOrDefault(row.Group) >= row.Param);
        player.Send(new GCFosterRebateRewardResult { TempalteId = row.Id, Result = 1 });
    }

    [On]
    void SendRest(Player player, OperationEnded deed)
    {
        if (deed.Run.Id != activity || player.IsResident) return;
        var growth = player.Kept<FosteredGrowth>().In(deed.Run);
        // A row owes one reward at most: 1 if its count was reached and it is not among the
        // claimed, otherwise 0.
        Get<Mail>().SendUnfetched(player, Tier.Unfetched(Tables.All<FosterRow>(), player,
            row => growth.Groups.GetValueOrDefault(row.Group) >= row.Param && !growth.Claimed.Contains(row.Id) ? 1 : 0));
    }

    void Add(Player player, int group, int times = 1)
    {
        if (Get<Operations>().Counting(player, activity) is not { } run) return;
        var groups = player.Kept<FosteredGrowth>().In(run).Groups;
        groups[group] = groups.GetValueOrDefault(group) + times;
        // Only the changed group is sent, with its new total and not the increase. Open sends the
        // full state.
        player.Send(new GCUpdateFosterRebate { FosterRebate = new() { Group = group, Param = groups[group] } });
    }
}
