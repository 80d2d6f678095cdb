using System.Globalization;

namespace Server;

/// <summary>
/// The server's only time: milliseconds since 1970, days and weeks on the wall, and timers. It never runs backwards, so no day
/// comes twice.
/// </summary>
public sealed class ServerClock
{
    public const float TickSeconds = .1f;

    /// <summary>A longer gap is a leap: timers that fell into it run once, at its end.</summary>
    const long longestStep = 2000;

    /// <summary>By so much a machine may correct its clock; then this one waits for it instead of going a day ahead.</summary>
    const long correction = TimeSpan.MillisecondsPerHour;

    const double secondsBetweenNotes = 60;

    readonly GameServer server;
    readonly TimeProvider time;
    readonly int daysAhead;
    readonly long ahead;
    readonly PriorityQueue<Alarm, (long Due, long Order)> alarms = new();
    readonly AutoResetEvent stirred = new(false);
    readonly Lock reading = new();

    /// <summary>The last moment that the machine's clock has told, and its stamp on the one that nobody can set.</summary>
    (long Stamp, long Moment)? mark;

    long order, nextDue;
    int latestDay;
    volatile bool stopped;

    /// <summary>How far the clock has come, for the server that goes on after this one.</summary>
    sealed class Progress
    {
        public long Moment;
        public int Day;

        /// <summary>The most that a setting has ever asked for.</summary>
        public int DaysAhead;
    }

    internal ServerClock(GameServer server)
    {
        (this.server, time) = (server, server.Settings.Time);
        var before = server.Store.Reading(() => server.Store.Get<Progress>());
        // Once ahead it stays so, or no day would begin until the machine has caught up.
        daysAhead = Math.Max(server.Settings.Days, before.DaysAhead);
        ahead = daysAhead * TimeSpan.MillisecondsPerDay;
        long behind = before.Moment - Read();
        const long day = TimeSpan.MillisecondsPerDay;
        // By whole days, so that the wall still shows the player's hour.
        if (behind > correction) ahead += (behind + day - 1) / day * day;
        else if (behind > 0) mark = (time.GetTimestamp(), before.Moment);
        (Now, latestDay, LastEnd) = (Read(), before.Day, before.Moment);
    }

    /// <summary>It stands still during a call, and never runs backwards.</summary>
    public long Now { get; private set; }

    /// <summary>When the server before this one ended, or was last known to run.</summary>
    public long LastEnd { get; }

    /// <summary>What a clock on the server's wall shows.</summary>
    public DateTime Wall => WallAt(Now);

    /// <summary>A number that is one higher after each midnight. A journey to another time zone brings no day back.</summary>
    public int Today => latestDay = Math.Max(latestDay, DateOnly.FromDateTime(Wall).DayNumber);

    /// <summary>A number that is one higher on each Monday.</summary>
    public int Week => WeekOf(Today);

    /// <summary>Hours east of UTC, as clients want them.</summary>
    public string Zone =>
        time.LocalTimeZone.GetUtcOffset(DateTimeOffset.FromUnixTimeMilliseconds(Now)).TotalHours.ToString(CultureInfo.InvariantCulture);

    public static int WeekOf(int day) => day / 7;       // day 0 was a Monday

    public DateTime WallAt(long moment) =>
        TimeZoneInfo.ConvertTime(DateTimeOffset.FromUnixTimeMilliseconds(moment), time.LocalTimeZone).DateTime;

    /// <summary>The moment at which the wall clock shows this.</summary>
    public long MomentOf(DateTime wall) => new DateTimeOffset(wall, time.LocalTimeZone.GetUtcOffset(wall)).ToUnixTimeMilliseconds();

    /// <summary>The moment so many seconds from now.</summary>
    public long In(double seconds) => Now + (long)Math.Round(seconds * 1000);

    /// <summary>
    /// Runs something later, as a call of its own. Timers end with the server: what must outlast it is a moment in a document.
    /// </summary>
    public Alarm After(double seconds, Action work) => At(In(seconds), work);

    public Alarm At(long moment, Action work) => Set(moment, new(server.Call, work, period: 0));

    public Alarm Every(double seconds, Action work) => Set(In(seconds), new(server.Call, work, Math.Max(1, In(seconds) - Now)));

    /// <summary>The machine's time. Where its clock is set back, this one goes on.</summary>
    internal long Read()
    {
        lock (reading)
        {
            long stamp = time.GetTimestamp(), shown = time.GetUtcNow().ToUnixTimeMilliseconds() + ahead;
            if (mark is { } last)
            {
                long steady = last.Moment + (long)time.GetElapsedTime(last.Stamp, stamp).TotalMilliseconds;
                if (steady > shown) return steady;
            }
            mark = (stamp, shown);
            return shown;
        }
    }

    internal void Start()
    {
        server.Do(() =>
        {
            NoteProgress();
            Every(secondsBetweenNotes, NoteProgress);
        });
        if (time == TimeProvider.System) new Thread(KeepTime) { IsBackground = true, Name = "server clock" }.Start();
    }

    internal void NoteProgress()
    {
        var progress = server.Store.Get<Progress>();
        (progress.Moment, progress.Day, progress.DaysAhead) = (Now, Today, daysAhead);
    }

    internal void Stop()
    {
        stopped = true;
        stirred.Set();
    }

    /// <summary>Moves on to the next timer that is due by then and gives it, or to that moment itself.</summary>
    internal Action? TakeDue(long moment)
    {
        if (moment - Now > longestStep) Now = moment;
        while (alarms.TryPeek(out var alarm, out var when) && when.Due <= Math.Max(Now, moment))
        {
            alarms.Dequeue();
            if (alarm.Cancelled) continue;
            Now = Math.Max(Now, when.Due);
            if (alarm.Period > 0) alarms.Enqueue(alarm, (Now + alarm.Period, order++));
            return alarm.Work;
        }
        Now = Math.Max(Now, moment);
        Volatile.Write(ref nextDue, alarms.TryPeek(out _, out var first) ? first.Due : long.MaxValue);
        return null;
    }

    /// <summary>No timer runs before that; then somebody looks again.</summary>
    internal void StandUntil(long moment) => Volatile.Write(ref nextDue, moment);

    Alarm Set(long moment, Alarm alarm)
    {
        server.Call.Undo(() => alarm.Cancelled = true);
        moment = Math.Max(moment, Now + 1);     // so that a timer which sets itself again can't hold the clock
        alarms.Enqueue(alarm, (moment, order++));
        if (moment >= nextDue) return alarm;
        Volatile.Write(ref nextDue, moment);
        stirred.Set();
        return alarm;
    }

    void KeepTime()
    {
        while (!stopped)
        {
            server.CatchUp();
            stirred.WaitOne((int)Math.Clamp(Volatile.Read(ref nextDue) - Read(), 0, longestStep / 2));
        }
    }
}
