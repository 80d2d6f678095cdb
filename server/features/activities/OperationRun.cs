namespace Server;

/// <summary>One run of an operational activity on a realm. Its moments are midnights of UTC, in milliseconds.</summary>
/// <param name="Number">Which of the activity's runs it is, from 1.</param>
/// <param name="End">Until then progress counts; -1 if it never ends.</param>
/// <param name="LastClaim">Until then it is shown, and rewards may be claimed.</param>
public sealed record OperationRun(int Id, int Number, long Start, long End, long LastClaim)
{
    public bool CountsAt(long now) => End < 0 || now < End;

    /// <summary>From 1.</summary>
    public int DayAt(long now) => (int)((now - Start) / TimeSpan.MillisecondsPerDay) + 1;
}

/// <summary>The client has just been told the run's times, at its start or at a login: send the configuration, then the progress.</summary>
public sealed record OperationOpened(OperationRun Run) : Deed;

/// <summary>Midnight of UTC has passed in a run that goes on; the client has just been told its times again.</summary>
public sealed record OperationDayTurned(OperationRun Run) : Deed;

/// <summary>Midnight of UTC has passed while the player is in the world.</summary>
public sealed record UtcDayTurned : Deed;

/// <summary>
/// A run that the player knew is over: at that moment, or at his next login, and before anything counts in the next one. What he
/// had reached and not fetched goes to <see cref="Mail.SendUnfetched"/>.
/// </summary>
/// <param name="LastSeen">A moment of the last day on which he was there.</param>
public sealed record OperationEnded(OperationRun Run, long LastSeen) : Deed;

/// <summary>The base of a document whose content begins anew with each run: <c>sealed class Offers : PerRun&lt;Offer&gt;;</c></summary>
public abstract class PerRun<T> where T : new()
{
    public Dictionary<int, int> Runs = [];
    public Dictionary<int, T> States = [];

    public T In(OperationRun run)
    {
        if (run.Number < Runs.GetValueOrDefault(run.Id)) return new();      // it has made room for the next already
        if (Runs.GetValueOrDefault(run.Id) != run.Number) (Runs[run.Id], States[run.Id]) = (run.Number, new());
        return States[run.Id];
    }
}
