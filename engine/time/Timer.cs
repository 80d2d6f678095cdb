namespace Engine;

/// <summary>A call at a later time, once or repeatedly, in game time.</summary>
public sealed class Timer
{
    static readonly List<Timer> running = [];

    readonly Action call;
    readonly float every;
    readonly Component? owner;
    double due;
    int left;

    Timer(double due, Action call, float every, int count, Component? owner)
    {
        this.due = due;
        this.call = call;
        this.every = every;
        left = count == 0 ? int.MaxValue : count;
        this.owner = owner;
    }

    /// <summary>How many wait for their time.</summary>
    public static int Count => running.Count;

    public bool Running { get; private set; } = true;

    /// <summary>Calls after a time and then, if wanted, every so many seconds: <paramref name="count"/> times in all, 0 for ever.</summary>
    public static Timer Start(float after, Action call, float every = 0, int count = 1, Component? owner = null)
    {
        var timer = new Timer(Clock.Time + after, call, every, count, owner);
        running.Add(timer);
        return timer;
    }

    public void Cancel() => Running = false;

    internal static void CancelAll(Component owner)
    {
        foreach (var timer in running) if (ReferenceEquals(timer.owner, owner)) timer.Running = false;
    }

    /// <summary>Due calls run once a frame at most; a slow frame drops what it missed.</summary>
    internal static void StepAll()
    {
        int count = running.Count;
        for (int i = 0; i < count; i++)
        {
            var timer = running[i];
            if (!timer.Running || Clock.Time < timer.due) continue;
            if (--timer.left <= 0) timer.Running = false;
            timer.due = Math.Max(timer.due + timer.every, Clock.Time);
            try { timer.call(); }
            catch (Exception e) { Log.Error($"A timed call of {timer.owner?.Node?.Path ?? "the game"}: {e}"); }
        }
        running.RemoveAll(static t => !t.Running);
    }

    internal static void Clear() => running.Clear();
}
