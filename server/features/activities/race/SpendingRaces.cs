namespace Server;

/// <summary>The rank activities, whose score is the jade that a player spends.</summary>
sealed class SpendingRaces : Feature
{
    IEnumerable<OperateRankInfo> Rows => Tables.Pushed<OperateRankInfo>("SpendingRace");

    IEnumerable<int> Races => Rows.Select(row => row.Type).Distinct();

    [On]
    void Open(Player player, OperationOpened deed)
    {
        if (player.IsResident || !Races.Contains(deed.Run.Id)) return;
        var (table, contest) = (new GCOperateRankAllTableMsg(), Tables.Get<ContestRow>(deed.Run.Id));
        foreach (var row in Rows.Where(row => row.Type == contest.Id)) table.AddOperateRank(row);
        var main = table.operateRankList[0];
        (main.ListCondition, main.ListCondition2, main.Button1Param) = (contest.Least, contest.DayLeast, contest.DayList);
        Push(player, deed.Run);     // an open page asks for its list as soon as it has the rows
        player.Send(table);
    }

    [On]
    void BeginDay(Player player, OperationDayTurned deed)
    {
        if (!player.IsResident && Races.Contains(deed.Run.Id)) Push(player, deed.Run);
    }

    [On]
    void Score(Player player, Spent deed)
    {
        int jade = Jade.Of(deed.Good);
        if (jade == 0) return;
        foreach (int race in Races)
        {
            if (Get<Operations>().Counting(player, race) is not { } run) continue;
            Get<Contests>().Count(player, run, jade);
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
}
