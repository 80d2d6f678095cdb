using Engine;
using Tests;
using Tests.Whole;
using Timer = Engine.Timer;

namespace Bench;

/// <summary>
/// Four hours in quarters: a hunt in the oasis, the way back to the city, and every window of the main screen with its pages.
/// </summary>
static class EveningBench
{
    const double mostGrowth = 1.1;
    const int quarters = 16, huntSeconds = 14 * 60, city = 1001, oasis = 1002;

    public static void Run()
    {
        Log.Print = static (_, _) => { };
        WarmUp.Begin().Wait();      // as the game does while the player logs in
        using var game = TestGame.InWorld(level: 60, residents: true);
        var home = game.Me.Position;
        Console.WriteLine("| after | memory, with the server's, in MB | nodes | listeners | timers |");
        double[] settled = [];
        for (int quarter = 1; quarter <= quarters; quarter++)
        {
            Hunt(game);
            game.GoTo(city, home.X, home.Y);
            game.OpenEveryWindow();
            if (quarter % 2 != 0) continue;
            double[] stock = Stock();
            Console.WriteLine($"| {quarter / 4.0:0.0} h | {string.Join(" | ", stock.Select(amount => $"{amount:#,0.#}"))} |");
            if (quarter == 2) settled = stock;
            if (quarter == quarters && stock.Zip(settled).Any(now => now.First > now.Second * mostGrowth + 1))     // one of ten timers
                Console.WriteLine("Fault: more is left than after half an hour.");
        }
    }

    static void Hunt(TestGame game)
    {
        game.GoTo(oasis, 113, 53);
        HangUpManager.Instance.SetState(true);
        for (int second = 0; second < huntSeconds; second++)
        {
            SystemSettingManager.Instance.StayAwake();
            game.Pass(seconds: 1);
        }
        HangUpManager.Instance.SetState(false);
        game.Pass(seconds: 15);
    }

    static double[] Stock()
    {
        return [GC.GetTotalMemory(forceFullCollection: true) / 1e6, Scenes.Roots.Sum(Count), MessageController.Instance.Count, Timer.Count];

        static int Count(Node node) => 1 + node.Children.Sum(Count);
    }
}
