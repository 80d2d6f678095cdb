/*
 * Checks that a server's folder is still right after its process dies at a random moment. Run
 * starts this same assembly as a second process, which serves the folder, while threads in the
 * first process trade against it until it is killed. Run then opens the folder itself, and Fault
 * compares what is stored with what the clients were told. The folder and the told numbers go
 * through all the kills, so each round starts from what the last one left.
 */
using System.Diagnostics;
using System.Net.Sockets;
using System.Reflection;
using com.quarn.common.message;
using Server;

namespace Tests.ServerRoom;

/// <summary>
/// Kills a server's process again and again while its clients trade with each other, and counts what is there afterwards.
/// </summary>
public static class Crashes
{
    public const string Victim = "--serve-until-killed";

    /// <summary>
    /// Stock hands out the last two and Fault multiplies them by the number of characters: four
    /// make 800 potions and 400,000 gold.
    /// </summary>
    const int traders = 4, potion = 11001, potionsEach = 200, goldEach = 100_000;

    sealed class Deals
    {
        public int Count;
    }

    /// <summary>Buyer and seller, their bags and their purses: five documents in each call.</summary>
    sealed class Market : Feature
    {
        [On]
        static void Stock(Player player, Created deed) =>
            player.Trade(get: Goods.Item(potion, potionsEach) + Goods.Money(EnumAttributeType.Gold, goldEach));

        public void Buy(Player buyer, CGBuyGoods wish)
        {
            // Trade waits for an answer to each wish, so a refusal needs one as well; it has to be
            // set before the trades.
            Call.IfRefused(new GCBuyGoodsResult { Result = 0 });
            // The buyer himself may be drawn; the totals hold even then, since price and goods go
            // both ways.
            var seller = Dice.Pick(Server.Players.RolesOn(buyer.Realm).ToList());
            var (price, goods) = (Goods.Money(EnumAttributeType.Gold, 7 * wish.BuyNum), Goods.Item(potion, wish.BuyNum));
            buyer.Trade(pay: price, get: goods);
            Server.Players.Character(buyer.Realm, seller.Id)!.Trade(pay: goods, get: price);
            buyer.Send(new GCBuyGoodsResult { Result = 1, BuyNum = ++buyer.Kept<Deals>().Count });
        }
    }

    /// <summary>The victim's side. It ends with whoever started it, at the latest.</summary>
    public static int Serve(string folder)
    {
        var server = GameServer.Start(new() { Folder = folder });
        var market = server.Features.Add(new Market());
        server.On<CGBuyGoods>((session, wish) => market.Buy(session.Player!, wish));
        Console.WriteLine($"{server.Web.Address} {server.Port}");
        // Nothing is ever written to this input, so the read lasts until the starter's end of it
        // closes.
        return Console.In.Read();
    }

    /// <exception cref="InvalidDataException">Something was lost, or came from nowhere.</exception>
    public static string Run(int kills)
    {
        using var folder = new TempFolder();
        var told = new Dictionary<long, int>();
        for (int i = 0; i < kills; i++)
        {
            TradeUntilKilled(folder.Path, told);
            // A logged line counts as a failure. The server is disposed of at the end of each
            // round, before the next victim opens the folder.
            using var server = GameServer.Start(new() { Folder = folder.Path, Log = text => throw new InvalidDataException(text) });
            if (server.Ask(() => Fault(server, told)) is { } fault) throw new InvalidDataException($"After kill {i + 1}: {fault}");
        }
        return $"{kills} kills, {told.Values.Sum():N0} trades, nothing lost";
    }

    static void TradeUntilKilled(string folder, Dictionary<long, int> told)
    {
        string[] arguments = [Assembly.GetExecutingAssembly().Location, Victim, folder];
        using var victim =
            Process.Start(new ProcessStartInfo("dotnet", arguments) { RedirectStandardInput = true, RedirectStandardOutput = true })!;
        // Serve prints this line only when its server is up and the market is registered, so no
        // client comes too early.
        string[] address = victim.StandardOutput.ReadLine()!.Split(' ');
        using var trading = new ManualResetEventSlim();
        var threads =
            Enumerable.Range(0, traders).Select(number => new Thread(() => Trade(address, $"Trader {number}", told, trading))).ToList();
        threads.ForEach(thread => thread.Start());
        trading.Wait(Frames.Patience);      // from the first trade on, when others are still logging in
        Thread.Sleep(Random.Shared.Next(150));
        victim.Kill();
        victim.WaitForExit();
        // Fault reads the told numbers without a lock, so no trader may still be running.
        threads.ForEach(thread => thread.Join());
    }

    static void Trade(string[] address, string name, Dictionary<long, int> told, ManualResetEventSlim trading)
    {
        try
        {
            using var client = new RawClient(address[0], int.Parse(address[1]));
            client.Play(name);
            while (true)
            {
                client.Send(new CGBuyGoods { BuyNum = Random.Shared.Next(1, 30) });
                if (client.Expect<GCBuyGoodsResult>() is not { Result: 1 } deal) continue;
                // The number is the buyer's running total, not an amount. It is noted only once
                // the answer has arrived.
                lock (told) told[client.Id] = deal.BuyNum;
                trading.Set();
            }
        }
        catch (Exception e) when (e is IOException or SocketException or AggregateException or InvalidOperationException) { }     // killed
    }

    static string? Fault(GameServer server, Dictionary<long, int> told)
    {
        long[] all = [.. server.Store.Owners<Role>()];
        long potions = all.Sum(id => server.Store.Get<Bag>(id).Count(potion));
        long gold = all.Sum(id => server.Store.Get<Purse>(id)[EnumAttributeType.Gold]);
        // The store may be ahead of a client but not behind: told 12 and stored 13 is a kill
        // before the answer, stored 11 is a loss.
        return told.Count == 0 ? "nobody has traded."
            : told.Any(deals => server.Store.Get<Deals>(deals.Key).Count < deals.Value) ? "a trade that a client was told of is gone."
            : (potions, gold) != (all.Length * potionsEach, all.Length * goldEach)
                ? $"{all.Length} traders have {potions} potions and {gold} gold."
            : null;
    }
}
