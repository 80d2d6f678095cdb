using System.Diagnostics;
using System.Text.Json;

namespace Tests.Runner;

/// <summary>The game is a set of singletons, so a process runs one test at a time. This spreads the classes over several.</summary>
static class TestRun
{
    /// <summary>Runs the tests in this process, and prints what the test library prints.</summary>
    public const string Plain = "--plain";

    /// <summary>Below this much work, another process costs more than it saves.</summary>
    const double SecondsForAProcess = 8;

    public static int Run(string[] args)
    {
        var classes = ClassesFor(args);
        if (classes is null or [])
        {
            Console.WriteLine("No test fits.\n0 passed, 1 failed");
            return 1;
        }
        var times = new ClassTimes();
        var report = new Report(classes.Length);
        string[] options = WithoutClassFilters(args);
        var workers = Share(classes, times).Select((share, index) => new Worker(index, share, options, report, times));
        Task.WaitAll(workers.Select(worker => Task.Factory.StartNew(worker.Run, TaskCreationOptions.LongRunning)).ToArray());
        if (!options.Contains("-method")) times.Save();
        return report.End();
    }

    public static ProcessStartInfo Command(IEnumerable<string> before, IEnumerable<string> args)
    {
        string[] words = [.. before, "dotnet", typeof(TestRun).Assembly.Location, Plain, .. args];
        return new(words[0], words[1..]) { RedirectStandardOutput = true };
    }

    /// <summary>The longest first, each to the process that has least to do.</summary>
    static IEnumerable<List<string>> Share(string[] classes, ClassTimes times)
    {
        int most = Math.Max(1, Environment.ProcessorCount * 3 / 4);
        int count = Math.Clamp((int)(classes.Sum(times.Of) / SecondsForAProcess), 1, most);
        var shares = Enumerable.Range(0, count).Select(_ => new List<string>()).ToArray();

        // On a screen that they share, windows would take each other's mouse and keys.
        if (count > 1 && !Worker.HasOwnScreen) shares[0].AddRange(classes.Intersect(ClassesFor(["-trait", "needs=window"]) ?? []));
        foreach (string name in classes.Except(shares[0]).OrderByDescending(times.Of).ToList())
            shares.MinBy(share => share.Sum(times.Of))!.Add(name);
        return shares.Where(share => share.Count > 0);
    }

    static string[]? ClassesFor(string[] filters)
    {
        using var list = Process.Start(Command([], ["-list", "classes/json", "-noColor", .. filters]))!;
        string answer = list.StandardOutput.ReadToEnd();
        if (answer.StartsWith('[')) return JsonSerializer.Deserialize<string[]>(answer);
        Console.Write(answer);
        return null;
    }

    static string[] WithoutClassFilters(string[] args) =>
        [.. args.Where((word, i) => word != "-class" && (i == 0 || args[i - 1] != "-class"))];
}
