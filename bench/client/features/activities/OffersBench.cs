using Engine;
using Tests;

namespace Bench;

/// <summary>How long the offers' window takes to open with every activity running, and its pages to appear.</summary>
static class OffersBench
{
    const int openings = 9;

    public static void Run()
    {
        WarmUp.Begin().Wait();      // as the game does while the player logs in
        using var game = TestGame.InWorld(level: 60);
        game.Pass(1);
        int[] activities = [.. PreferenceManager.Instance.GetShowTypes()];
        double[] times = [.. Enumerable.Range(0, openings).Select(_ => CalendarBench.Opening(game, EnumUIType.Panel_PreferenceUI))];
        Console.WriteLine(
            $"| opens with {activities.Length} activities | {times.Order().ElementAt(openings / 2):0.0} ms | first {times[0]:0.0} ms |");

        var pages = Children.Find(game.Open<PreferenceUI>(EnumUIType.Panel_PreferenceUI).Node, "Pages")!.Get<TabPages>()!;
        times = Array.ConvertAll(activities, id => Measure.Milliseconds(() =>
        {
            pages.Switcher.ActiveObject(id);
            game.Frames();
        }));
        Console.WriteLine($"| a page appears | {times.Order().ElementAt(times.Length / 2):0.0} ms | slowest {times.Max():0.0} ms |");
    }
}
