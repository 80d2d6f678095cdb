using Engine;
using Tests;
using Tests.Screens;

namespace Bench;

/// <summary>Opens what the test of all screens opens. A screen's time is the work of its three dearest frames in a row.</summary>
static class ScreensBench
{
    const int framesToOpen = 3, slowestShown = 12;

    public static void Run()
    {
        Log.Print = static (_, _) => { };
        var times = new List<(string Name, double Milliseconds)>();
        WarmUp.Begin().Wait();      // as the game does while the player logs in
        foreach (var group in Samples.Groups) times.AddRange(Open(group));
        times = [.. times.OrderByDescending(one => one.Milliseconds)];
        Console.WriteLine($"| the middle one of {times.Count} screens and pages | {times[times.Count / 2].Milliseconds:0} ms |");
        foreach (var (name, milliseconds) in times.Where((one, place) => place < slowestShown || one.Milliseconds > 50))
            Console.WriteLine($"| {name} | {milliseconds:0} ms |");
    }

    static List<(string, double)> Open(Samples group)
    {
        WarmUp.RehearsalIsDue = true;       // as in every start of the program
        using var game = group.Start(DeviceLanguage.English, window: null);
        game.Frames(60);
        GC.Collect();       // the games before this one
        var (times, frames, began) = (new List<(string, double)>(), new List<double>(), ThreadClock.Milliseconds);
        game.Aside = work =>
        {
            double stopped = ThreadClock.Milliseconds;
            work();
            began += ThreadClock.Milliseconds - stopped;
        };
        Frames.BeforeEach += _ =>
        {
            frames.Add(ThreadClock.Milliseconds - began);
            if (ModuleHelper.sceneModule!.isLoading) frames.Clear();        // the way to a place is no part of its screen
            began = ThreadClock.Milliseconds;
        };
        foreach (string fault in new Tour(game, [Tour.Wide], Note).Take(group)) Console.WriteLine($"Fault: {fault}");
        return times;

        void Note(string name, List<Node> shown)
        {
            if (frames.Count > 0) times.Add((name, frames.Select((_, first) => frames.Skip(first).Take(framesToOpen).Sum()).Max()));
            frames.Clear();
            began = ThreadClock.Milliseconds;
        }
    }
}
