using com.quarn.common.message;
using Engine;
using Tests.ServerRoom;

namespace Tests.Whole;

/// <summary>Hands the client every message that it handles, with random, extreme and missing values, in any order.</summary>
public static class CarelessServer
{
    const int Level = 60, MessagesAFrame = 4, QuietFrames = 40;

    /// <summary>A handler may complain of a message. Afterwards the game must be quiet, and whole after the next login.</summary>
    public static void Play(int seed, int rounds)
    {
        using var game = TestGame.InWorld(level: Level);
        var (hand, wayBack, random, me) = (new Controls(game), new WayBack(game), new Random(seed), game.Me);
        var nonsense = new Nonsense(seed, () => me);
        var numbers = MessageDataFactory.Handled.Order().Select(number => (MessageID)number).ToArray();
        var files = Files();
        for (int round = 0; round < rounds; round++)
        {
            random.Shuffle(numbers);
            foreach (var some in numbers.Chunk(MessagesAFrame))
            {
                foreach (var number in some)
                {
                    Log.Info($"Nonsense: {number}");
                    MessageDataFactory.DispatcherMessageData((int)number, nonsense.Make(PacketDistributed.CreatePacket(number)!.GetType()));
                }
                hand.Wait(1);
            }
        }
        GameStateManager.Instance.SetActiveState(GameStateManager.ReLoginState);
        hand.Wait(QuietFrames);
        game.TakeErrors();
        wayBack.Take();
        hand.Wait(QuietFrames);
        Assert.Equal(files, Files());
    }

    /// <summary>The packages on the disk; logs and what the player has set may change.</summary>
    static List<(string, long, DateTime)> Files() =>
        [.. new DirectoryInfo(AppConst.GetDataPath()).GetFiles().Select(file => (file.Name, file.Length, file.LastWriteTimeUtc)).Order()];
}
