/*
 * Opens each of three windows nine times and prints the median beside the first time, which
 * carries the one-off loading. Afterwards it calls the calendar's update with a step of one second
 * 10,000 times and prints the mean. Opening is shared with RankBench, which measures its own
 * screens through it.
 */
using System.Diagnostics;
using Tests;

namespace Bench;

/// <summary>How long the calendar's windows take to open, and what its work of a second costs.</summary>
static class CalendarBench
{
    const int openings = 9, seconds = 10_000;

    public static void Run()
    {
        WarmUp.Begin().Wait();      // as the game does while the player logs in
        using var game = TestGame.InWorld(server => server.Settings = server.Settings with { Announces = true }, level: 60);
        foreach (var screen in new[] { EnumUIType.Panel_GiftUI, EnumUIType.ActivityPanel, EnumUIType.ActivityWeekCalendarPanel })
        {
            double[] times = [.. Enumerable.Range(0, openings).Select(_ => Opening(game, screen))];
            Console.WriteLine($"| {screen} opens | {times.Order().ElementAt(openings / 2):0.0} ms | first {times[0]:0.0} ms |");
        }
        long begin = Stopwatch.GetTimestamp();
        for (int i = 0; i < seconds; i++) ActivityManager.Instance.On_Update(1);
        Console.WriteLine($"| the calendar's second | {Stopwatch.GetElapsedTime(begin).TotalMilliseconds / seconds:0.0000} ms | |");
    }

    public static double Opening(TestGame game, EnumUIType screen)
    {
        long begin = Stopwatch.GetTimestamp();
        UIControlCenter.UIManager.OpenMutexUI(screen);
        // The window may appear some frames after the request, so the time runs until its object
        // exists and further frames have run.
        game.Until(() => UIControlCenter.UIManager.GetUIObject(screen) != null);
        game.Frames();
        double taken = Stopwatch.GetElapsedTime(begin).TotalMilliseconds;
        // Closing comes after the clock is read, and leaves the screen ready to be opened again by
        // the next call.
        UIControlCenter.UIManager.CloseMutexUI(screen);
        game.Frames(2);
        return taken;
    }
}
