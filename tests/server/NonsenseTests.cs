/*
 * Sends a joined client's server 150 made-up requests of each type it knows, and after each one
 * looks for log lines, amounts below zero and gifts without end. Gives sends a request and
 * compares the player's Wealth before and after. Player and server stay the same for a whole run,
 * so a request also meets what earlier ones have left behind.
 */
using com.quarn.common.message;
using Server;

namespace Tests.ServerRoom;

public sealed class NonsenseTests
{
    const int triesEach = 150, repeats = 3;

    /// <summary>Every request of the protocol but the two that a raw client needs for itself: a false login ends the line.</summary>
    internal static IEnumerable<Type> Requests => Enum.GetValues<MessageID>()
        .Where(number => $"{number}" is ['C', 'G' or 'L' or '2', ..])
        .Except([MessageID.CGheartbeatClientSend, MessageID.C2LLogin])
        .Select(number => PacketDistributed.CreatePacket(number)?.GetType()).OfType<Type>();

    [Theory]
    [InlineData(1)]
    [InlineData(60)]
    public void No_request_throws_hangs_or_gives_without_end(int level)
    {
        using var test = new TestServer(new() { Level = level, Residents = true });
        var client = test.Join();
        // The player is looked up for each value, so ids come from his present bag and place.
        var nonsense = new Nonsense(seed: level, () => test[client]);
        foreach (var type in Requests.Where(test.Server.Knows))
            for (int i = triesEach; i > 0; i--)
            {
                var request = nonsense.Make(type);
                string told = $"{type.Name} {Convert.ToHexString([.. request.ToSparseByteArray().Take(100)])}";
                // Counting stops at the first time that gives nothing, so only three gifts in a
                // row fail.
                int gifts = Enumerable.Range(0, repeats).TakeWhile(_ => Gives(test, client, request)).Count();
                Assert.True(gifts < repeats, $"{told} gives again and again, and takes nothing.");
                Assert.True(test.Log is [], $"{told}: {string.Join('\n', test.Log)}");
                Assert.True(Wealth(test[client]).Values.All(amount => amount >= 0), $"{told} leaves less than nothing.");
                if (i % 5 == 0) test.Pass(.5);
                // Loading is confirmed only at every third request, so that some also arrive while
                // the scene is still loading.
                if (i % 3 == 0 && test[client].IsLoading) client.Hear(new CGEnterSceneOk { Flag = 1 });
            }
    }

    /// <summary>A reward may be given for nothing, but not each time it is asked for.</summary>
    static bool Gives(TestServer test, RawClient client, PacketDistributed request)
    {
        // A gift means that something grew and nothing shrank: a potion for 7 gold is a trade.
        // What is missing on either side counts as 0.
        var before = Wealth(test[client]);
        client.Hear(request);
        var after = Wealth(test[client]);
        return after.Any(now => now.Value > before.GetValueOrDefault(now.Key))
            && before.All(was => after.GetValueOrDefault(was.Key) >= was.Value);
    }

    /// <summary>
    /// Stacks of the same thing are added up, so that splitting or moving them doesn't look like a
    /// gain.
    /// </summary>
    static Dictionary<(EnumBID, int), long> Wealth(Player player) => player.Server.Ask(() => player.Kept<Bag>().Stacks
        .Select(stack => new Good(stack.Kind, stack.Id, stack.Count))
        .Concat(player.Kept<Purse>().Amounts.Select(money => new Good(EnumBID.Money, (int)money.Key, money.Value)))
        .GroupBy(good => (good.Kind, good.Id)).ToDictionary(same => same.Key, same => same.Sum(good => good.Count)));
}
