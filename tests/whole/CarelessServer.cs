using System.Text.Json.Nodes;
using com.quarn.common.message;
using Engine;
using Tests.ServerRoom;

namespace Tests.Whole;

/// <summary>Hands the client every message that it handles, with random, extreme and missing values, in any order.</summary>
public static class CarelessServer
{
    const int Level = 60, MessagesAFrame = 4, QuietFrames = 40;

    /// <summary>Afterwards the game must be quiet, and whole after the next login.</summary>
    /// <param name="rounds">In the first, every value is missing.</param>
    public static void Play(int seed, int rounds)
    {
        using var settings = new TempFolder();
        Store.File = Path.Combine(settings.Path, "store.json");
        using var game = TestGame.InWorld(level: Level);
        var hand = new Controls(game);
        var wayBack = new WayBack(game);
        var random = new Random(seed);
        var me = game.Me;
        var nonsense = new Nonsense(seed, () => me);
        var numbers = MessageDataFactory.Handled.Order().Select(number => (MessageID)number).ToArray();
        var (files, chosen) = (Files(), SavedSettings());
        long frame = Clock.Frame;
        for (int round = 0; round < rounds; round++)
        {
            random.Shuffle(numbers);
            foreach (var some in numbers.Chunk(MessagesAFrame))
            {
                foreach (var number in some)
                {
                    Log.Info($"Nonsense: {number}");
                    var empty = PacketDistributed.CreatePacket(number)!;
                    MessageDataFactory.DispatcherMessageData((int)number, round == 0 ? empty : nonsense.Make(empty.GetType()));
                }
                hand.Wait(1);
                Assert.True(++frame == Clock.Frame && !Runtime.Quitting, $"The frames end after {string.Join(", ", some)}.");
            }
        }
        GameStateManager.Instance.SetActiveState(GameStateManager.ReLoginState);
        hand.Wait(QuietFrames);
        string[] faults = [.. game.TakeErrors().Where(IsFault)];
        Assert.True(faults.Length == 0, string.Join('\n', faults));
        wayBack.Take();
        hand.Wait(QuietFrames);
        Assert.Equal(files, Files());
        Assert.Empty(chosen.Except(SavedSettings()));
        Assert.All(Talks(), line => Assert.NotNull(FriendLocalRecord.Parse(line)));
    }

    /// <summary>A handler may complain of a message, or refuse one that it can't read.</summary>
    static bool IsFault(string error) => error.Contains("Exception:") && !error.Contains(nameof(FormatException));

    /// <summary>All that the game keeps on the disk but the private talks, to which a server may add.</summary>
    static List<(string, long, DateTime)> Files() =>
    [
        .. new DirectoryInfo(App.DataFolder).GetFiles("*", SearchOption.AllDirectories)
            .Where(file => file.Directory!.Name != TalksFolder.Name)
            .Select(file => (file.FullName, file.Length, file.LastWriteTimeUtc)).Order(),
    ];

    /// <summary>As the next start would read them. A server may add to them, as when it names another character.</summary>
    static List<string> SavedSettings()
    {
        SystemSettingManager.Instance.Save();
        return [.. JsonNode.Parse(File.ReadAllText(Store.File!))!.AsObject().Select(setting => $"{setting.Key}: {setting.Value}")];
    }

    static DirectoryInfo TalksFolder => new(FriendLocalRecord.GetFriendFolder());

    static IEnumerable<string> Talks() =>
        TalksFolder.Exists ? TalksFolder.GetFiles().SelectMany(file => File.ReadLines(file.FullName)) : [];
}
