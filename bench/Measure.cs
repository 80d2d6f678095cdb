using System.Diagnostics;

namespace Bench;

/// <summary>Measures what a call costs once it is warm: the median of many rounds, and what it allocates.</summary>
public static class Measure
{
    const int rounds = 15;
    static readonly TimeSpan warmUp = TimeSpan.FromMilliseconds(600), round = TimeSpan.FromMilliseconds(40);

    static object? kept;        // so that no result is found useless and left out

    /// <summary>Prints one line of the table in README.md.</summary>
    /// <param name="besideServer">A server runs in this process. What its threads allocate depends on the time, and isn't the call's.</param>
    public static void Call(string name, Func<object?> call, bool besideServer = false)
    {
        int calls = CallsPerRound(call);
        var times = new double[rounds];
        long before = Allocated();
        for (int i = 0; i < rounds; i++) times[i] = Time(call, calls).TotalNanoseconds / calls;
        long bytes = (Allocated() - before) / ((long)rounds * calls);
        Array.Sort(times);
        Console.WriteLine($"| {name} | {Text(times[rounds / 2])} | {bytes:N0} B |");

        long Allocated() => besideServer ? GC.GetAllocatedBytesForCurrentThread() : GC.GetTotalAllocatedBytes(precise: true);
    }

    /// <summary>How long some work takes this once.</summary>
    public static double Milliseconds(Action work)
    {
        long start = Stopwatch.GetTimestamp();
        work();
        return Stopwatch.GetElapsedTime(start).TotalMilliseconds;
    }

    static int CallsPerRound(Func<object?> call)
    {
        var start = Stopwatch.StartNew();
        int calls = 0;
        for (; start.Elapsed < warmUp; calls++) kept = call();
        return Math.Max(1, (int)(calls * (round / warmUp)));
    }

    static TimeSpan Time(Func<object?> call, int calls)
    {
        long start = Stopwatch.GetTimestamp();
        for (int i = 0; i < calls; i++) kept = call();
        return Stopwatch.GetElapsedTime(start);
    }

    static string Text(double nanoseconds) => nanoseconds switch
    {
        < 1_000 => $"{nanoseconds:0.0} ns",
        < 1_000_000 => $"{nanoseconds / 1_000:0.0} µs",
        _ => $"{nanoseconds / 1_000_000:0.0} ms",
    };
}
