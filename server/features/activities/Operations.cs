namespace Server;

/// <summary>The timetable of the operational activities, counted from each realm's first day. The kinds listen to its deeds.</summary>
public sealed class Operations : Feature
{
    const long day = TimeSpan.MillisecondsPerDay, tenYears = 3653 * day;
    const int open = 1, ended = 2;

    /// <param name="FirstDay">Days after the realm's first until the first run.</param>
    /// <param name="Days">How long a run counts; 0 for ever.</param>
    /// <param name="ClaimDays">How long it is shown after that.</param>
    /// <param name="Pause">Days from then until the next run.</param>
    [Table("OperationTimes")]
    sealed record TimesRow(int Id, int FirstDay, int Days, int ClaimDays, int Pause);

    sealed class RealmOpening
    {
        public long Midnight;
    }

    sealed class KnownOperations
    {
        public List<OperationRun> Runs = [];

        /// <summary>Over, but his client hasn't heard of it.</summary>
        public List<OperationRun> Ended = [];

        /// <summary>When he was last told.</summary>
        public long LastSeen;
    }

    long Midnight => Clock.Now / day * day;

    /// <summary>The run that is shown on a realm now, also in its days for claims.</summary>
    public OperationRun? Find(Realm realm, int id) => Tables.Find<TimesRow>(id) is { } row ? RunOf(row, realm) : null;

    /// <summary>The same for a request, which is refused when there is none.</summary>
    public OperationRun Running(Player player, int id) => Need(Find(player.Realm, id), Texts.Operation_Over);

    /// <summary>
    /// The run in which what a player does counts now. Those before it are over for him by then. Nothing counts for residents.
    /// </summary>
    public OperationRun? Counting(Player player, int id)
    {
        if (player.IsResident || Find(player.Realm, id) is not { } run || !run.CountsAt(Clock.Now)) return null;
        End(player, [.. All(player.Realm)]);
        return run;
    }

    /// <summary>Something of this run is his although he is away: now he will hear of its end, too.</summary>
    public static void Involve(Player player, OperationRun run)
    {
        var known = player.Kept<KnownOperations>().Runs;
        if (!known.Exists(other => IsSame(run, other))) known.Add(run);
    }

    public IEnumerable<OperationRun> All(Realm realm) => Tables.All<TimesRow>().Select(row => RunOf(row, realm)).OfType<OperationRun>();

    /// <summary>For an activity with times of its own, such as one for a single player.</summary>
    public static OperateInfo Record(OperationRun run, bool isOpen) =>
        new() { Sid = run.Id, StartTime = run.Start, EndTime = run.End, CliendEndTime = run.LastClaim, Status = isOpen ? open : ended };

    protected internal override void Start() => Clock.At(Midnight + day, () =>
    {
        foreach (var player in World.Players.Where(player => player.Place is not null))
        {
            Call.Then(() => Update(player, arrives: false));
            Call.Then(() => player.Did(new UtcDayTurned()));
        }
        Start();
    });

    /// <summary>Before an order that was paid meanwhile is delivered.</summary>
    [On] void Return(Player player, LoggedIn deed) => End(player, [.. All(player.Realm)]);

    [Tells(Arrival.Activities)]
    void Tell(Player player) => Update(player, arrives: true);

    static void End(Player player, List<OperationRun> now)
    {
        var known = player.Kept<KnownOperations>();
        var over = known.Runs.FindAll(run => !now.Exists(other => IsSame(run, other)));
        known.Runs = known.Runs.Except(over).ToList();
        known.Ended.AddRange(over);
        foreach (var run in over) player.Did(new OperationEnded(run, known.LastSeen));
    }

    void Update(Player player, bool arrives)
    {
        List<OperationRun> now = [.. All(player.Realm)];
        End(player, now);
        var known = player.Kept<KnownOperations>();
        var (before, over) = (known.Runs, known.Ended);
        (known.Runs, known.Ended, known.LastSeen) = (now, [], Clock.Now);
        if (arrives) Push(player, over, isOpen: false);
        else over.ForEach(run => player.Send(new GCOperateEnd { Sid = run.Id }));
        Push(player, now, isOpen: true);
        foreach (var run in now)
        {
            bool begins = !before.Exists(other => IsSame(run, other));
            if (begins && !arrives) player.Send(new GCOperateOpen { Sid = run.Id });
            if (begins || arrives) player.Did(new OperationOpened(run));
            else player.Did(new OperationDayTurned(run));
        }
    }

    static bool IsSame(OperationRun one, OperationRun other) => (one.Id, one.Number) == (other.Id, other.Number);

    static void Push(Player player, List<OperationRun> runs, bool isOpen)
    {
        var push = new GCPushOperateInfo();
        foreach (var run in runs) push.AddOperateInfos(Record(run, isOpen));
        if (runs.Count > 0) player.Send(push);
    }

    OperationRun? RunOf(TimesRow row, Realm realm)
    {
        var opening = Store.Get<RealmOpening>(realm.Id);
        if (opening.Midnight == 0) opening.Midnight = Midnight;
        long first = opening.Midnight + row.FirstDay * day;
        if (Clock.Now < first) return null;
        if (row.Days == 0) return new(row.Id, Number: 1, first, End: -1, LastClaim: Midnight + tenYears);
        long cycle = (row.Days + row.ClaimDays + row.Pause) * day, earlier = (Clock.Now - first) / cycle;
        long start = first + earlier * cycle, end = start + row.Days * day, lastClaim = end + row.ClaimDays * day;
        return Clock.Now < lastClaim ? new(row.Id, (int)earlier + 1, start, end, lastClaim) : null;
    }
}
