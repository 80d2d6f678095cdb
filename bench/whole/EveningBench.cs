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
    const int quarters = 16, huntSeconds = 14 * 60, city = 1001, oasis = 1002;

    public static void Run()
    {
        Log.Print = static (_, _) => { };
        WarmUp.Begin().Wait();      // as the game does while the player logs in
        using var game = TestGame.InWorld(level: 60, residents: true);
        var home = game.Me.Position;
        Console.WriteLine("| after | memory, with the server's | nodes | listeners | timers |");
        for (int quarter = 1; quarter <= quarters; quarter++)
        {
            Hunt(game);
            game.GoTo(city, home.X, home.Y);
            game.OpenEveryWindow();
            if (quarter % 2 == 0) Console.WriteLine($"| {quarter / 4.0:0.0} h | {Stock()} |");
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

    static string Stock()
    {
        int nodes = Scenes.Roots.Sum(Count);
        double megabytes = GC.GetTotalMemory(forceFullCollection: true) / 1e6;
        return $"{megabytes:0.0} MB | {nodes:N0} | {MessageController.Instance.Count} | {Timer.Count}";

        static int Count(Node node) => 1 + node.Children.Sum(Count);
    }
}
