/*
 * Measures the server in three independent parts, each with a new server and a temporary folder.
 * AtRest reads the processor load with one player and with none, Requests times a trade from send
 * to answer, and Ticks times single steps of a crowded scene under a clock moved by hand. Join
 * connects a client for all three. Print sums up the lists of times, while PrintLoad reports the
 * load as a share of one core.
 */
using System.Numerics;
using com.quarn.common.message;
using Server;
using Tests;
using Tests.ServerRoom;

namespace Bench;

/// <summary>The local server over real sockets, with its store on the disk.</summary>
public static class ServerBench
{
    const int oasis = 1002, wolf = 2001, potion = 11001, players = 100, monsters = 300;
    const float crowdRadius = 60;

    public static void Run(int seconds)
    {
        AtRest(seconds);
        Requests();
        Ticks();
    }

    static void AtRest(int seconds)
    {
        using var folder = new TempFolder();
        using var server = GameServer.Start(new() { Folder = folder.Path, Residents = true });
        using (Join(server, "Idler"))       // it reads nothing, or its own work would count
        {
            Thread.Sleep(TimeSpan.FromSeconds(20));     // until the compiler has done its work
            PrintLoad("one player standing among the residents", seconds);
        }
        // The client was disposed at the end of the block above, so only the server and its
        // residents are left.
        PrintLoad("nobody playing", seconds);
    }

    static void PrintLoad(string what, int seconds)
    {
        // Counts the whole process: 0.3 seconds of processor time within 10 seconds print as 3.0%.
        // The number of seconds must be above zero, as it divides the result.
        var before = Environment.CpuUsage.TotalTime;
        Thread.Sleep(TimeSpan.FromSeconds(seconds));
        Console.WriteLine($"| {what} | {(Environment.CpuUsage.TotalTime - before).TotalSeconds / seconds:0.0%} of a core |");
    }

    static void Requests()
    {
        using var folder = new TempFolder();
        using var server = GameServer.Start(new() { Folder = folder.Path, Level = 60 });
        server.On<CGBuyGoods>((session, wish) =>
        {
            var (price, goods) = (Goods.Money(EnumAttributeType.Coin, 10), Goods.Item(potion));
            // BuyNum 0 pays 10 coins for a potion, and anything else gives the potion back for the
            // coins. The client sends 0 and 1 by turns, so bag and purse do not grow or run dry
            // over 10,000 trades.
            session.Player!.Trade(pay: wish.BuyNum == 0 ? price : goods, get: wish.BuyNum == 0 ? goods : price);
        });
        using var client = Join(server, "Buyer");
        // The sequence is lazy: the trades are made only when Print turns it into a list, while
        // client and server are still open.
        Print("a purchase into a seasoned bag, from the client's send to its answer",
            Enumerable.Range(0, 10_000).Select(i => Measure.Milliseconds(() =>
        {
            client.Send(new CGBuyGoods { BuyNum = i % 2 });
            client.Expect<GCFreashPlayerAttr>();
        })));
    }

    static void Ticks()
    {
        using var folder = new TempFolder();
        var time = new TestTime();
        using var server = GameServer.Start(new() { Folder = folder.Path, Residents = true, Time = time, Level = 60, Seed = 1 });
        var clients = Enumerable.Range(0, players).Select(number => Join(server, $"Walker {number}")).ToList();
        // Gather changes the world, so it is handed to the server to run instead of being called
        // from here.
        var crowd = server.Ask(() => Gather(server));
        foreach (var client in clients)
        {
            // The players have just been moved to another scene and count as loading until their
            // clients confirm it; the loop below waits for the last one.
            client.Send(new CGEnterSceneOk { Flag = 1 });
            _ = client.Discard();
        }
        while (crowd.Exists(player => player.IsLoading)) Thread.Yield();

        // Each player reports twice a second, as clients do; the reports' own time is measured apart.
        var (ticks, reports) = (new List<double>(), new List<double>());
        for (int tick = 0; tick < 1200; tick++)
        {
            // Picks 20 of the 100 players in each tick: tick 7 takes numbers 2, 7, 12 and so on.
            // Over 1,200 ticks that makes 24,000 reports.
            foreach (var player in crowd.Where((_, number) => number % 5 == tick % 5))
                reports.Add(Measure.Milliseconds(() => server.Do(() => player.RunFrom(player.Position, server.Dice.Direction()))));
            // Moves the clock by exactly one tick, so that CatchUp has a single tick to work off
            // and each entry stands for one.
            time.Advance(TimeSpan.FromSeconds(ServerClock.TickSeconds));
            ticks.Add(Measure.Milliseconds(server.CatchUp));
        }
        Print($"a tick with {players} moving players, 30 residents and {monsters} monsters in one scene", ticks);
        Print($"one of their move reports, passed on to {crowd.Average(player => player.Viewers.Count):0} viewers", reports);
    }

    static List<Player> Gather(GameServer server)
    {
        var place = server.Places.Get(server.Realms[0], oasis);
        // The mean of the homes of all figures in the place; there must be at least one, as their
        // number divides the sum.
        var middle = place.Npcs.Aggregate(Vector2.Zero, (sum, npc) => sum + npc.Home) / place.Npcs.Count;
        var round = server.Tables.All<SpawnRow>().First(spawn => spawn.NpcId == wolf);
        // Starts from the monsters already there and only adds what is missing, each a copy of the
        // wolf's row with a birthplace of its own.
        for (int count = place.Npcs.Count(npc => npc.IsMonster); count < monsters; count++)
            place.Spawn(round with { BirthPos = Anywhere() });
        // Residents are moved into the scene too, but only the clients' players are returned,
        // since only they send reports.
        foreach (var player in server.World.Players) player.Enter(place, Anywhere());
        return [.. server.World.Players.Where(player => !player.IsResident)];

        // Takes the ground nearest to a random point around the middle, or the scene's start if
        // none is found.
        Vector2 Anywhere() => place.Ground.Nearest(server.Dice.Around(middle, crowdRadius)) ?? place.Scene.Start;
    }

    static RawClient Join(GameServer server, string name)
    {
        var client = new RawClient(server);
        client.Play(name);
        client.Hear(new CGEnterSceneOk { Flag = 1 });
        return client;
    }

    /// <summary>The first half warms up.</summary>
    static void Print(string what, IEnumerable<double> milliseconds)
    {
        // Runs a lazy sequence once and keeps its times; going through it again would repeat the
        // measured work.
        var all = milliseconds.ToList();
        // Of 10,000 trades the last 5,000 are sorted, with the median at index 2,500 and the 99%
        // mark at 4,950.
        var warm = all.Skip(all.Count / 2).Order().ToList();
        Console.WriteLine($"| {what} | {warm[warm.Count / 2]:0.00} ms, 99% under {warm[warm.Count * 99 / 100]:0.00} ms |");
    }
}
