using Server;
using Tests;

namespace Bench;

/// <summary>How long the rankings and the offers' window take to open, and what counting a list costs the server.</summary>
static class RankBench
{
    const int turns = 9;

    public static void Run()
    {
        using var game = TestGame.InWorld(level: 60, residents: true);
        foreach (var screen in new[] { EnumUIType.RankUI, EnumUIType.Panel_PreferenceUI })
            Report($"{screen} opens", () => CalendarBench.Opening(game, screen));
        var rankings = game.Server.Features.Get<Rankings>();
        Report("the list of power is counted", () =>
            Measure.Milliseconds(() => game.OnServer(me => rankings.Best(me.Realm, player => rankings.Row(player).BattleNum).ToList())));
    }

    static void Report(string what, Func<double> measure)
    {
        double[] times = [.. Enumerable.Range(0, turns).Select(_ => measure())];
        Console.WriteLine($"| {what} | {times.Order().ElementAt(turns / 2):0.0} ms | first {times[0]:0.0} ms |");
    }
}
