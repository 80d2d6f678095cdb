using System.Diagnostics;

namespace Tests.Runner;

/// <summary>Ends a process, and all that it has started, when it makes no progress for too long.</summary>
sealed class Watchdog : IDisposable
{
    readonly TimeSpan patience;
    readonly Timer timer;
    volatile bool struck;

    public Watchdog(Process process, TimeSpan patience)
    {
        this.patience = patience;
        timer = new(_ =>
        {
            struck = true;
            try { process.Kill(entireProcessTree: true); }
            catch (InvalidOperationException) { }       // it has just ended by itself
        });
        Progress();
    }

    public bool HasStruck => struck;

    public void Progress() => timer.Change(patience, Timeout.InfiniteTimeSpan);

    public void Dispose() => timer.Dispose();
}
