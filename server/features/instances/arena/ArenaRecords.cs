namespace Server;

/// <summary>Keeps the arena's books: fights left, points and rank, the history, and the reward at the end of each week.</summary>
sealed class ArenaRecords : Feature
{
    public const int Function = 1027;

    const int activity = 37, ranking = 17, weeklyMail = 57001;
    const int pointsWon = 95701, pointsLost = 95702, foesByProfession = 95707;       // settings
    const int historyLength = 20, bestRivalsPoints = 1200;
    const int wholeList = 0, justOver = 1;

    public int FightsLeft(Player player) => Math.Max(0, RankOf(player).Fights - player.Kept<ArenaRecord>().Used);

    /// <summary>
    /// The strength of the residents whom he meets grows with his rank, in per cent of the usual. They are a little weaker for a
    /// profession that would lose more of its duels than others.
    /// </summary>
    public int FoesOf(Player player) =>
        RankOf(player).Foes * Tables.Setting<Dictionary<int, int>>(foesByProfession).GetValueOrDefault(player.Role.Profession, 100) / 100;

    /// <param name="shows">He is still there to see the result.</param>
    public void Book(Player player, Player opponent, bool won, bool shows)
    {
        var (record, before) = (player.Kept<ArenaRecord>(), RankOf(player));
        int change = won ? Tables.Setting<int>(pointsWon) : Math.Min(record.Points, Tables.Setting<int>(pointsLost));
        var reward = won ? before.Win : shows ? before.Loss : Goods.None;
        var fight = new PastFight(won, before.Id, change, opponent.Name, (int)opponent.Sheet[Stat.HonorTitle], opponent.Role.Profession,
            Tokens: (int)reward.FirstOrDefault().Count);
        Count(record, fight);
        Get<Mail>().GiveOrSend(player, reward);
        player.Did(new DidActivity(activity));
        if (shows)
        {
            Tell(player, before);       // the new points with the old rank: by that a client sees the rank change
            var result = new GCBattleHistory { Operate = justOver };
            result.AddBattleInfo(fight.Record());
            foreach (var good in reward.Skip(1)) result.AddRewards(new() { Bid = (int)good.Kind, Sid = good.Id, Num = (int)good.Count });
            player.Send(result);
        }
        Tell(player);
    }

    protected internal override void Start() => Get<Rankings>().Add(ranking,
        player => player.IsResident ? Rankings.Rival(player, ranking, bestRivalsPoints) : player.Kept<ArenaRecord>().Points,
        (row, _, points) => (row.Param2, row.Param1) = ((int)points, RankAt(points).Id));

    static void Count(ArenaRecord record, PastFight fight)
    {
        int wins = fight.Won ? 1 : 0;
        record.Points += fight.Won ? fight.Points : -fight.Points;
        record.Streak = fight.Won ? record.Streak + 1 : 0;
        record.BestStreak = Math.Max(record.BestStreak, record.Streak);
        (record.Wins, record.WinsThisWeek) = (record.Wins + wins, record.WinsThisWeek + wins);
        (record.Fights, record.FightsThisWeek) = (record.Fights + 1, record.FightsThisWeek + 1);
        record.History = [.. record.History.TakeLast(historyLength - 1), fight];
    }

    ArenaRankRow RankAt(long points) => Tables.All<ArenaRankRow>().Last(rank => rank.Min <= points);

    public ArenaRankRow RankOf(Player player) => RankAt(player.Kept<ArenaRecord>().Points);

    [Tells(Arrival.Instances)]
    void Tell(Player player) => Tell(player, RankOf(player));

    void Tell(Player player, ArenaRankRow rank)
    {
        const int daysInWeek = 7;
        var record = player.Kept<ArenaRecord>();
        var monday = DateOnly.FromDayNumber((Clock.Week + 1) * daysInWeek).ToDateTime(TimeOnly.MinValue);
        player.Send(new GCPushArenaData
        {
            Count = FightsLeft(player), RankId = rank.Id, Point = record.Points, WinNum = record.Streak, MaxWinNum = record.BestStreak,
            TotalWin = record.Wins, TotalNum = record.Fights, CurWin = record.WinsThisWeek, CurNum = record.FightsThisWeek,
            LastRankId = record.LastWeeksRank, EndTime = Clock.MomentOf(monday),
        });
    }

    [On]
    void Show(Player player, CGGetArenateData wish) => Tell(player);

    [On]
    static void List(Player player, CGGetBattleHistory wish)
    {
        var history = new GCBattleHistory { Operate = wholeList };
        foreach (var fight in player.Kept<ArenaRecord>().History) history.AddBattleInfo(fight.Record());
        player.Send(history);
    }

    [On]
    void Buy(Player player, CGArenaAddNum wish)
    {
        Require(FightsLeft(player) == 0, Refusal.Silent);       // a double click buys one
        var rank = RankOf(player);
        player.Trade(pay: rank.Ticket);
        var record = player.Kept<ArenaRecord>();
        (record.Used, record.Bought) = (rank.Fights - 1, 1);
        player.Send(new GCArenaAddNumResult { Result = 1, Count = FightsLeft(player) });
    }

    [On]
    void Reward(Player player, WeekTurned deed)
    {
        var (record, rank) = (player.Kept<ArenaRecord>(), RankOf(player));
        bool fought = record.FightsThisWeek > 0;
        if (fought) Get<Mail>().Send(player, weeklyMail, rank.Weekly, record.Points);
        (record.LastWeeksRank, record.WinsThisWeek, record.FightsThisWeek) = (fought ? rank.Id : 0, 0, 0);
    }

    [On]
    void Renew(Player player, DayTurned deed)
    {
        // A fight counts for the day on which it began, whatever becomes of it.
        if (player.IsArriving) Get<Stakes>().Return(player, Get<ArenaFights>(), on: 0);
        else Get<Stakes>().Settle(player, Get<ArenaFights>());
        var record = player.Kept<ArenaRecord>();
        record.Bought = Math.Min(record.Bought, FightsLeft(player));
        record.Used = -record.Bought;
        if (player.IsArriving) return;
        Tell(player);
        player.Send(new GCArenaAddNumResult { Result = 1, Count = FightsLeft(player) });     // only this redraws an open lobby
    }

    /// <summary>One win short of the second rank.</summary>
    [On]
    void Season(Player player, Seasoned deed)
    {
        if (Get<Functions>().IsOpen(player, Function))
            player.Kept<ArenaRecord>().Points = Tables.All<ArenaRankRow>().ElementAt(1).Min - Tables.Setting<int>(pointsWon) / 2;
    }
}
