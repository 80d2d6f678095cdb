using System.Diagnostics;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Tests.Runner;

/// <summary>Runs some classes of tests in a process of their own. When that dies or hangs, a new one takes those that are left.</summary>
sealed class Worker(int index, List<string> classes, string[] options, Report report, ClassTimes times)
{
    const int LastLines = 60;

    /// <summary>For one test; the longest takes a fraction of it on a busy machine.</summary>
    static readonly TimeSpan patience = TimeSpan.FromMinutes(8);
    static readonly TimeSpan lastWords = TimeSpan.FromSeconds(20);

    readonly Queue<string> printed = [];
    string? runningClass, runningTest;

    /// <summary>Where the machine has no screen, each process gets a virtual one.</summary>
    public static bool HasOwnScreen { get; } = OperatingSystem.IsLinux() &&
        string.IsNullOrEmpty(Environment.GetEnvironmentVariable("DISPLAY") + Environment.GetEnvironmentVariable("WAYLAND_DISPLAY"));

    public void Run()
    {
        while (classes.Count > 0)
        {
            string end = RunProcess();
            if (runningClass is not null)
            {
                Died(runningTest ?? runningClass, end);
                classes.Remove(runningClass);
                (runningClass, runningTest) = (null, null);
                continue;
            }
            foreach (string never in classes) Died(never, end);
            return;
        }
    }

    /// <summary>Gives the way it ended, in words.</summary>
    string RunProcess()
    {
        // Processes that look for a free screen at the same moment must begin at different numbers.
        int screen = 1000 + Environment.ProcessId % 100 * 50 + index;
        string[] before = HasOwnScreen ? ["xvfb-run", "-n", $"{screen}", "-a", "-s", "-screen 0 1280x720x24 -noreset"] : [];
        var command = TestRun.Command(before, ["-automated", "sync", .. options, .. classes.SelectMany(name => new[] { "-class", name })]);
        command.RedirectStandardInput = command.RedirectStandardError = true;
        using var process = Process.Start(command)!;
        using var watchdog = new Watchdog(process, patience);
        process.ErrorDataReceived += (_, line) => Keep(line.Data);
        process.BeginErrorReadLine();
        while (process.StandardOutput.ReadLine() is { } line)
        {
            int message = line.IndexOf("{\"$type\"", StringComparison.Ordinal);
            if (message < 0)
            {
                Keep(line);
                continue;
            }
            if (Parse(line[message..]) is not { } news) break;
            if ((string?)news["$type"] == "test-output") Keep(((string?)news["Output"])?.TrimEnd());
            else watchdog.Progress();
            Hear(news);
            try { process.StandardInput.WriteLine(); }      // it waits for this, so that we know which test was running when it dies
            catch (IOException) { }                         // it just has
        }
        if (!process.WaitForExit(lastWords)) process.Kill(entireProcessTree: true);
        process.WaitForExit();
        return watchdog.HasStruck
            ? $"The process hung: it was ended after {patience.TotalMinutes} minutes without a result."
            : $"The process ended with the code {process.ExitCode} before this was done.";
    }

    /// <summary>None for a message that the end of its process has cut short.</summary>
    static JsonNode? Parse(string message)
    {
        try { return JsonNode.Parse(message); }
        catch (JsonException) { return null; }
    }

    void Hear(JsonNode message)
    {
        switch ((string)message["$type"]!)
        {
            case "test-class-starting": (runningClass, runningTest) = ((string?)message["TestClassName"], null); break;
            case "test-starting": runningTest = (string?)message["TestDisplayName"]; break;
            case "test-passed": report.Passed(); break;
            case "test-skipped": report.Skipped(); break;
            case "test-class-finished":
                times.Note(runningClass!, (double)message["ExecutionTime"]!);
                classes.Remove(runningClass!);
                runningClass = null;
                report.ClassDone();
                break;
            case var _ when message["ExceptionTypes"] is not null:
                report.Failed(runningTest ?? runningClass ?? "(between the tests)", Reason(message), (string?)message["Output"] ?? "");
                break;
        }
    }

    static string Reason(JsonNode failure)
    {
        string[] Texts(string name) => [.. failure[name]!.AsArray().Select(text => (string?)text ?? "")];
        var ownFrames = Texts("StackTraces").SelectMany(trace => trace.Split('\n'))
            .Where(frame => frame.Contains(":line ") && !frame.Contains("at Xunit."));
        return string.Join('\n', Texts("ExceptionTypes").Zip(Texts("Messages"), Named).Concat(ownFrames));

        static string Named(string type, string text) => type.StartsWith("Xunit.") ? text : $"{type}: {text}";
    }

    void Died(string test, string end)
    {
        lock (printed) report.Failed(test, end, string.Join('\n', printed));
    }

    void Keep(string? line)
    {
        lock (printed)
        {
            if (line is not null) printed.Enqueue(line);
            if (printed.Count > LastLines) printed.Dequeue();
        }
    }
}
