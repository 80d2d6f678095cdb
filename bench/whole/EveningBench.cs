using System.Diagnostics;
using Engine;
using Engine.UI;
using Tests;
using Tests.Whole;
using Timer = Engine.Timer;

namespace Bench;

/// <summary>Four hours in quarters: a hunt in the oasis, the way back to the city, and every window of the main screen with its pages.</summary>
static class EveningBench
{
    const int quarters = 16, huntSeconds = 14 * 60, city = 1001, oasis = 1002, slowestShown = 8;

    public static void Run()
    {
        Log.Print = static (_, _) => { };
        WarmUp.Begin().Wait();      // as the game does while the player logs in
        using var game = TestGame.InWorld(level: 60, residents: true);
        var home = game.Me.Position;
        var openings = new Dictionary<string, List<double>>();
        Console.WriteLine("| after | memory, with the server's | nodes | listeners | timers |");
        for (int quarter = 1; quarter <= quarters; quarter++)
        {
            Hunt(game);
            game.GoTo(city, home.X, home.Y);
            OpenEveryWindow(game, openings);
            if (quarter % 2 == 0) Console.WriteLine($"| {quarter / 4.0:0.0} h | {Stock()} |");
        }
        Console.WriteLine($"| the slowest of {openings.Count} windows and pages | the first time | later |");
        foreach (var (name, times) in openings.OrderByDescending(one => one.Value[0]).Take(slowestShown))
            Console.WriteLine($"| {name} | {times[0]:0} ms | {times.Order().ElementAt(times.Count / 2):0} ms |");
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

    static void OpenEveryWindow(TestGame game, Dictionary<string, List<double>> openings)
    {
        var wayBack = new WayBack(game);
        wayBack.Take();
        var main = UIControlCenter.UIManager.GetUIObject(EnumUIType.MainUI)!;
        var buttons = main.GetAllBelow<MainUIButtonTemplate>().Select(button => ($"{button.systemOpen}", button.Node));
        foreach (var (name, button) in buttons.Append(("Bag", main.Get<MainUI>()!.GetBagButton().Node)).ToList())
        {
            Open(name, button);
            foreach (var tab in UIRoot.Current!.Node.GetAllBelow<TabPages>().SelectMany(pages => pages.Tabs).Where(tab => !tab.Value).ToList())
                if (tab != null && tab.Node.ActiveInTree) Open($"{name}, {tab.Name}", tab.Node);
            wayBack.Take();
        }

        void Open(string name, Node button)
        {
            var watch = Stopwatch.StartNew();
            Pointers.Click(button);
            game.Frames();
            openings.TryAdd(name, []);
            openings[name].Add(watch.Elapsed.TotalMilliseconds);
            game.Pass(seconds: .6);
        }
    }

    static string Stock()
    {
        int nodes = Scenes.Roots.Sum(Count);
        return $"{GC.GetTotalMemory(forceFullCollection: true) / 1e6:0.0} MB | {nodes:N0} | {MessageController.Instance.Count} | {Timer.Count}";

        static int Count(Node node) => 1 + node.Children.Sum(Count);
    }
}
