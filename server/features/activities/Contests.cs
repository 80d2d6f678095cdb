namespace Server;

/// <summary>An activity whose players are ranked by a score.</summary>
/// <param name="Least">The score that a place takes.</param>
/// <param name="RivalsBest">What a resident reaches at most in a whole run.</param>
/// <param name="DayList">The type of a second ranking, of today's scores; 0 for none.</param>
/// <param name="Prizes">The table with its bands of places.</param>
/// <param name="Mail">Brings the prizes; its {0} is the place.</param>
[Table("Contest")]
public sealed record ContestRow(int Id, int Least, int RivalsBest, int DayList, int DayLeast, string Prizes, int Mail);

/// <summary>Keeps the scores of the ranked activities, answers for their lists, and mails the prizes when a run is over.</summary>
public sealed class Contests : Feature
{
    /// <param name="Condition">The first and the last place that get it.</param>
    sealed record PrizeRow(int Type, int[] Condition, Rewards Reward);

    /// <param name="Day">Of the run, on which <paramref name="Today"/> was scored.</param>
    sealed record Tally(int Activity, int Run, int All, int Day, int Today);

    /// <summary>Those of past runs stay: who comes back late is still ranked against them.</summary>
    sealed class ContestTallies
    {
        public List<Tally> All = [];
    }

    public void Count(Player player, OperationRun run, long more)
    {
        var (all, today) = ScoreOf(player, run);
        var tallies = player.Kept<ContestTallies>().All;
        tallies.RemoveAll(tally => (tally.Activity, tally.Run) == (run.Id, run.Number));
        tallies.Add(new(run.Id, run.Number, int.CreateSaturating(all + more), run.DayAt(Clock.Now), int.CreateSaturating(today + more)));
    }

    /// <summary>A resident scores a little on each day of the run.</summary>
    public (int All, int Today) ScoreOf(Player player, OperationRun run)
    {
        int day = run.DayAt(Clock.Now);
        if (!player.IsResident)
        {
            var tally = player.Kept<ContestTallies>().All.Find(tally => (tally.Activity, tally.Run) == (run.Id, run.Number));
            return (tally?.All ?? 0, tally?.Day == day ? tally.Today : 0);
        }
        int days = run.End < 0 ? day : run.DayAt(run.End - 1), best = Tables.Get<ContestRow>(run.Id).RivalsBest;
        int OnDay(int number) => (int)Rankings.Rival(player, run.Id * run.Number + number, best / days);
        return (Enumerable.Range(1, Math.Min(day, days)).Sum(OnDay), OnDay(day));
    }

    protected internal override void Start()
    {
        foreach (var row in Tables.All<ContestRow>())
        {
            AddList(row.Id, row.Id, (player, run) => Placed(player, run, row));
            if (row.DayList != 0) AddList(row.DayList, row.Id, (player, run) => AtLeast(row.DayLeast, ScoreOf(player, run).Today));
        }
    }

    void AddList(int type, int activity, Func<Player, OperationRun, int> score) => Get<Rankings>().Add(type,
        player => Get<Operations>().Find(player.Realm, activity) is { } run ? score(player, run) : 0,
        (row, _, points) => row.OperateNum = (int)points);

    int Placed(Player player, OperationRun run, ContestRow row) => AtLeast(row.Least, ScoreOf(player, run).All);

    static int AtLeast(int least, int score) => score >= least ? score : 0;

    [On]
    void Reward(Player player, OperationEnded deed)
    {
        if (player.IsResident || Tables.Find<ContestRow>(deed.Run.Id) is not { } row || Placed(player, deed.Run, row) == 0) return;
        int place = Get<Rankings>().PlaceOf(player, other => Placed(other, deed.Run, row));
        var won = Tables.AllIn<PrizeRow>(row.Prizes)
            .FirstOrDefault(prize => prize.Type == row.Id && place >= prize.Condition[0] && place <= prize.Condition[^1]);
        if (won is not null) Get<Mail>().Send(player, row.Mail, won.Reward.For(player), place);
    }
}
