namespace Server;

/// <summary>Knows when the calendar's activities are open, announces them, and tells the features that run them.</summary>
public sealed class Timetable : Feature
{
    const long notice = 5 * TimeSpan.MillisecondsPerMinute;

    readonly Dictionary<int, Period> announced = [], running = [];
    readonly List<(int Id, Action<Period>? Opened, Action<Period>? Closed, Func<Realm, Period, bool>? IsOver)> watchers = [];

    /// <summary>
    /// What a client was told. It asks its player about all that it hears, so it hears each opening once, whatever the line does.
    /// </summary>
    sealed class Heard
    {
        public Dictionary<int, Period> Openings = [];
    }

    IEnumerable<ActivityRow> Timed => Tables.All<ActivityRow>().Where(row => row.IsTimed);

    /// <summary>A daily activity always is.</summary>
    public bool IsOpen(int id) => Tables.Find<ActivityRow>(id) is { IsTimed: false } || Running(id) is not null;

    /// <summary>The period that a timed activity is in.</summary>
    public Period? Running(int id) => Coming(id) is { } period && period.Start <= Clock.Now ? period : null;

    /// <summary>That one, or else the next.</summary>
    public Period? Coming(int id)
    {
        if (Tables.Find<ActivityRow>(id) is not { IsTimed: true } row) return null;
        var period = row.Hours.Coming(row.Cycle, Clock);
        return row.HeldOpen && period?.Start > Clock.Now ? new(Clock.MomentOf(Clock.Wall.Date), period.Start) : period;
    }

    /// <summary>Refuses unless the activity is open, and open to his level.</summary>
    public void RequireOpen(Player player, int id)
    {
        int level = Tables.Get<ActivityRow>(id).Level;
        Require(player.Level >= level, Texts.LevelTooLow, level);
        if (!IsOpen(id)) throw Closed(id);
    }

    /// <summary>Says when an activity opens next.</summary>
    internal Refusal Closed(int id)
    {
        if (Coming(id) is not { } period) return new(Texts.Activity_NotOpen);
        var start = Clock.WallAt(period.Start);
        string hour = $"{start:HH\\:mm}";
        return (start.Date - Clock.Wall.Date).Days switch
        {
            0 => new(Texts.Activity_OpensToday, hour),
            1 => new(Texts.Activity_OpensTomorrow, hour),
            int days => new(Texts.Activity_OpensInDays, days, hour),
        };
    }

    /// <summary>For a feature's Start. A period that runs when the server starts opens then.</summary>
    /// <param name="isOver">
    /// Whether a realm has done all that there was to do before the period ends: nobody is called to it any more, but his calendar knows.
    /// </param>
    public void Watch(int id, Action<Period>? opened = null, Action<Period>? closed = null, Func<Realm, Period, bool>? isOver = null) =>
        watchers.Add((id, opened, closed, isOver));

    /// <summary>Whoever was called to it hears that it is over in his realm.</summary>
    public void End(Realm realm, int id)
    {
        if (Running(id) is not { } period) return;
        foreach (var player in World.On(realm).Where(player => player.Note<Heard>().Openings.GetValueOrDefault(id) == period))
            Tell(player, id, period with { End = Clock.Now });
    }

    /// <summary>Tells one player of a period that holds for him alone; without one, of the common one again.</summary>
    public void Tell(Player player, int id, Period? own)
    {
        if ((own ?? Coming(id)) is not { } period) return;
        var stage = new GCActivityStageMsg();
        stage.AddTimeData(Record(Tables.Get<ActivityRow>(id), period));
        player.Send(stage);
    }

    protected internal override void Start() => Clock.After(0, Turn);

    /// <summary>Runs only when something is announced, opens or closes.</summary>
    void Turn()
    {
        long next = long.MaxValue;
        foreach (var row in Timed)
        {
            if (Coming(row.Id) is not { } period) continue;
            Switch(row.Id, period.Start <= Clock.Now ? period : null);
            next = Math.Min(next, new[] { period.Start - notice, period.Start, period.End }.First(moment => moment > Clock.Now));
            if (period.Start - notice > Clock.Now || announced.GetValueOrDefault(row.Id) == period) continue;
            announced[row.Id] = period;
            foreach (var player in World.Players.Where(player => !player.IsArriving)) Announce(player, [row]);
        }
        if (next != long.MaxValue) Clock.At(next, Turn);
    }

    void Switch(int id, Period? now)
    {
        var before = running.GetValueOrDefault(id);
        if (before == now) return;
        if (now is null) running.Remove(id);
        else running[id] = now;
        foreach (var (_, opened, closed, _) in watchers.Where(watcher => watcher.Id == id))
        {
            if (before is not null && closed is not null) Call.Then(() => closed(before));
            if (now is not null && opened is not null) Call.Then(() => opened(now));
        }
    }

    /// <summary>Of all that he hasn't heard of yet.</summary>
    [Tells(Arrival.Welfare)]
    internal void Tell(Player player)
    {
        if (player.IsArriving) player.Note<Heard>().Openings.Clear();
        Announce(player, Timed);
    }

    [On]
    void TellNewOnes(Player player, Levelled deed)
    {
        if (!player.IsArriving) Announce(player, Timed.Where(row => row.Level > deed.From));
    }

    void Announce(Player player, IEnumerable<ActivityRow> rows)
    {
        if (!Server.Settings.Announces || player.Place is null) return;
        var stage = new GCActivityStageMsg();
        var heard = player.Note<Heard>().Openings;
        foreach (var row in rows.Where(row => row.IsFor(player) && IsWorthACall(player, row)))
        {
            if (Coming(row.Id) is not { } period || period.Start - notice > Clock.Now || heard.GetValueOrDefault(row.Id) == period) continue;
            heard[row.Id] = period;
            bool isOver = watchers.Exists(watcher => watcher.Id == row.Id && watcher.IsOver?.Invoke(player.Realm, period) == true);
            stage.AddTimeData(Record(row, isOver ? period with { End = Clock.Now } : period));
        }
        if (stage.timeDataList.Count > 0) player.Send(stage);
    }

    /// <summary>Nothing calls him to a hunt that brings him no more today. From other activities he may come back later.</summary>
    static bool IsWorthACall(Player player, ActivityRow row) => row.Hunt == 0 || Liveness.Joins(player, row.Id) < row.Number;

    static ActivityTimeData Record(ActivityRow row, Period period) =>
        new() { ActId = row.Id, StartTime = period.Start, EndTime = period.End, GmState = row.HeldOpen ? 1 : 0 };
}
