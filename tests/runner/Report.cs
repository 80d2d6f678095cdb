/*
 * Gathers the results that workers tell from several threads, and prints failures at once but
 * progress at most every ten seconds. The lock keeps the counts right and the lines of one failure
 * together. End reads without the lock, so it must wait until the workers are done.
 */
using System.Diagnostics;

namespace Tests.Runner;

/// <summary>What a run prints: how far it is, each failed test with its log, and the result.</summary>
sealed class Report(int classes)
{
    const int LogLines = 60;
    static readonly TimeSpan betweenProgress = TimeSpan.FromSeconds(10);

    readonly Lock gate = new();
    readonly Stopwatch time = Stopwatch.StartNew();
    readonly List<string> failed = [];
    TimeSpan told;
    int passed, skipped, classesDone;

    public void Passed()
    {
        lock (gate)
        {
            passed++;
            Tell();
        }
    }

    /// <summary>
    /// Needs no lock, as it touches nothing but this counter.
    /// </summary>
    public void Skipped() => Interlocked.Increment(ref skipped);

    public void Failed(string test, string reason, string log)
    {
        string[] lines = log.Split('\n', StringSplitOptions.RemoveEmptyEntries);
        lock (gate)
        {
            failed.Add(test);
            Console.WriteLine($"\n[FAIL] {test}\n    {reason.TrimEnd().ReplaceLineEndings("\n    ")}");
            // Of 100 lines, this tells of 40 and the loop prints the last 60.
            if (lines.Length > LogLines)
                Console.WriteLine($"    | ({lines.Length - LogLines} earlier lines: ./test {TestRun.Plain} shows them)");
            foreach (string line in lines.TakeLast(LogLines)) Console.WriteLine($"    | {line}");
        }
    }

    public void ClassDone()
    {
        lock (gate)
        {
            classesDone++;
            Tell();
        }
    }

    /// <summary>Gives the program's exit code.</summary>
    public int End()
    {
        if (failed.Count > 0) Console.WriteLine();
        foreach (string test in failed) Console.WriteLine($"Failed: {test}");
        Console.WriteLine($"Total time {time.Elapsed.TotalSeconds:0} s");
        Console.WriteLine($"{passed} passed, {failed.Count} failed" + (skipped > 0 ? $", {skipped} skipped" : ""));
        // Skipped tests don't fail a run.
        return failed.Count == 0 ? 0 : 1;
    }

    /// <summary>After single tests, too: on a busy machine a class takes minutes, and would seem to hang.</summary>
    void Tell()
    {
        // Callers hold the lock, as told and the counts are shared. told starts at zero, so the
        // first ten seconds pass without a line.
        if (time.Elapsed - told < betweenProgress) return;
        told = time.Elapsed;
        Console.WriteLine($"{told.TotalSeconds,4:0} s  {classesDone} of {classes} classes, {passed + failed.Count} tests");
    }
}
