using Tests;
using Tests.ClientRoom.Features.Instances;

namespace Bench;

/// <summary>How long a shop of 500 goods takes to open, and whether a payment survives the death of the server at any frame.</summary>
static class ShopBench
{
    const int goods = 500, openings = 20, steps = 8, pack = 101, jadeInPack = 60;

    public static void Run()
    {
        Engine.Log.Print = static (_, _) => { };
        WarmUp.Begin().Wait();      // as the game does while the player logs in
        using var folder = new TempFolder();
        using var game = TestGame.InWorld(serverFolder: folder.Path, level: 60);
        Open(game);
        Break(game);
    }

    static void Open(TestGame game)
    {
        var rows = Enumerable.Range(1, goods).Select(id =>
            $"""<good id="{id}" name="Shop" shopId="1" type="2001" bid="4000" sid="11001" price="5" """
            + """maxNum="9" sexLimit="2" levelLimit="1,99" />""");
        TestGame.PutRows<ShopPrototype>(string.Concat(rows));
        foreach (string error in game.TakeErrors()) Console.WriteLine(error);
        for (var rehearsal = WarmUp.Rehearse(); rehearsal.MoveNext();) game.Frames();
        List<double> times = [];
        for (int i = 0; i < openings; i++)
        {
            times.Add(Measure.Milliseconds(() => game.Open<ShopUI>(EnumUIType.ShopUI, "1")));
            UIControlCenter.UIManager.GetUI<ShopUI>(EnumUIType.ShopUI)!.Close();
            game.Pass(1);
        }
        int listed = ShopModule.GetList(1).Count;
        Console.WriteLine($"| opening with {listed} goods | first {times[0]:0} ms, later {times.Order().ElementAt(openings / 2):0.0} ms |");
    }

    static void Break(TestGame game)
    {
        for (int frames = 0; frames < steps; frames++)
        {
            long before = Jade();
            ShopModule.SendCreateOrder(pack);
            game.Until(() => game.Box is not null);
            game.Answer(ok: true);
            game.Until(() => Jade() > before);      // a request that dies on its way to the till is no payment
            game.Frames(frames);
            game.Server.Settings = game.Server.Settings with { Folder = AsItLies(game.Server.Settings.Folder!) };
            game.Suffer(Mishap.Restart);
            game.Pass(10);
            Console.WriteLine($"| killed {frames} frames after the payment | delivered {(Jade() - before) / jadeInPack} times |");
        }

        long Jade() => game.Me.Kept<Server.Purse>()[EnumAttributeType.YuanBao];
    }

    /// <summary>A copy of a running server's files is what a killed one would leave.</summary>
    static string AsItLies(string folder)
    {
        string copy = Directory.CreateDirectory(Path.Combine(folder, "next")).FullName;
        foreach (string file in Directory.GetFiles(folder)) File.Copy(file, Path.Combine(copy, Path.GetFileName(file)));
        return copy;
    }
}
