namespace Server;

/// <summary>A timer that has been set.</summary>
public sealed class Alarm
{
    readonly Call call;

    internal Alarm(Call call, Action work, long period)
    {
        (this.call, Period) = (call, period);
        Work = () =>
        {
            if (!Cancelled) work();     // it may have waited for the disk meanwhile
        };
    }

    internal Action Work { get; }
    internal long Period { get; }
    internal bool Cancelled { get; set; }

    public void Cancel()
    {
        if (Cancelled) return;
        call.Undo(() => Cancelled = false);
        Cancelled = true;
    }
}
