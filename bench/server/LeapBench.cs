/*
 * Times three passes of ten game minutes and then a skip of eight days, all in one game, so each
 * starts from the state the last one left.
 */
using System.Diagnostics;
using Engine;
using Tests;

namespace Bench;

/// <summary>How long a test waits for game time to pass, client and server in step.</summary>
static class LeapBench
{
    const int oasis = 1002, rounds = 3;

    public static void Run()
    {
        // Swallows the log, since printing it would add to the times.
        Log.Print = static (_, _) => { };
        using var game = TestGame.InWorld(residents: true, level: 60);
        game.GoTo(oasis, 113, 53);
        for (int round = 1; round <= rounds; round++)
            Time($"ten minutes among hunting residents, {round}.", () => game.Pass(600, frame: 1));
        Time("eight days of absence", () => game.Skip(TimeSpan.FromDays(8)));
    }

    static void Time(string what, Action pass)
    {
        var watch = Stopwatch.StartNew();
        pass();
        Console.WriteLine($"| {what} | {watch.Elapsed.TotalSeconds:0.00} s |");
    }
}
