namespace Server;

/// <summary>The rank activities, whose score is the jade that a player spends.</summary>
sealed class SpendingRaces : Feature
{
    const int jumps = 1, switches = 3;

    /// <param name="Goes">The function that the second button leads to.</param>
    [Table("SpendingRace")]
    sealed record RaceRow(
        int Id, int Goes, string Name, string Ends, string Condition, string DayCondition,
        string Column1, string Column2, string Column3, string Column4, string ToDay, string ToAll, string Go);

    [On]
    void Open(Player player, OperationOpened deed)
    {
        if (player.IsResident || Tables.Find<RaceRow>(deed.Run.Id) is not { } race) return;
        var table = new GCOperateRankAllTableMsg();
        foreach (var (index, prize) in Get<Contests>().Prizes(race.Id).Index())
        {
            var row = index == 0 ? Main(race, Tables.Get<ContestRow>(race.Id)) : new();
            (row.Id, row.Type, row.Title, row.Reward) = (prize.Id, race.Id, prize.Title, prize.RewardText);
            row.Condition = $"{prize.First},{prize.Last}";
            table.AddOperateRank(row);
        }
        Push(player, deed.Run);     // an open page asks for its list as soon as it has the rows
        player.Send(table);
    }

    [On]
    void BeginDay(Player player, OperationDayTurned deed)
    {
        if (!player.IsResident && Tables.Find<RaceRow>(deed.Run.Id) is not null) Push(player, deed.Run);
    }

    [On]
    void Score(Player player, Spent deed)
    {
        if (player.IsResident || deed.Good is not { Kind: EnumBID.Money, Id: (int)Stat.YuanBao }) return;
        foreach (var race in Tables.All<RaceRow>())
        {
            if (Get<Operations>().Find(player.Realm, race.Id) is not { } run || !run.CountsAt(Clock.Now)) continue;
            Get<Contests>().Count(player, run, deed.Good.Count);
            Push(player, run);
        }
    }

    /// <summary>Clients look the scores up by the list that they show.</summary>
    void Push(Player player, OperationRun run)
    {
        var (all, today) = Get<Contests>().ScoreOf(player, run);
        foreach (int list in (int[])[run.Id, Tables.Get<ContestRow>(run.Id).DayList])
            player.Send(new GCPushPoint { Aid = list, PointAll = all, PointDay = today });
    }

    static OperateRankInfo Main(RaceRow race, ContestRow contest) => new()
    {
        Name = race.Name, Message1 = race.Ends,
        RankInfo1 = race.Column1, RankInfo2 = race.Column2, RankInfo3 = race.Column3, RankInfo4 = race.Column4,
        Message2 = race.Condition, ListCondition = contest.Least, Msg3 = race.DayCondition, ListCondition2 = contest.DayLeast,
        Button1 = race.ToDay, Button1Change = race.ToAll, Button1type = switches, Button1Param = contest.DayList,
        Button2 = race.Go, Button2type = jumps, Button2Param = race.Goes,
    };
}
