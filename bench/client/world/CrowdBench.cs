/*
 * Measures the client's frames beside a local server: 150 figures arriving at once, then walking,
 * then a minute with pets, casts and chat. The stages build on each other: the second Arrive
 * leaves its figures in EntityManager, where Run collects the crowd that it later hands to
 * Festival. Frame moves the client on by a sixtieth of a second in every stage. RecordOf makes a
 * record from its index alone, so both arrivals bring the same figures.
 */
using System.Diagnostics;
using System.Numerics;
using com.quarn.common.message;
using Engine;
using Server;
using Tests.ClientRoom.World;

namespace Bench;

/// <summary>What a crowd costs a frame before drawing: when it arrives all at once, and when it walks about in the city.</summary>
static class CrowdBench
{
    const int players = 100, monsters = 50, arrivalFrames = 300;
    const float frameSeconds = 1 / 60f;

    static readonly Vector3 square = new(75, 0, 62);
    static readonly int[] professions = [1, 2, 3, 5];

    public static void Run()
    {
        using var server = GameServer.Start(new() { Residents = true });
        // The server has to be running by now, because its address is read here.
        DeviceSettings.Current = new() { WebAddress = server.Web.Address, Account = "traveller" };
        using var game = new BenchGame();
        BenchGame.LogIn();
        EntityManager.Instance.RemoveAllCharacter();
        Arrive("the first crowd of a run arrives, right after the loading screen");
        EntityManager.Instance.RemoveAllCharacter();
        // Removing the figures is not enough for the second arrival: what the pools hold could be
        // used again and make it cheaper.
        PoolManager.Instance.Clear();
        Measure.Call("the player alone in the city", Frame, besideServer: true);
        Arrive("another crowd arrives, with nothing in the pools");
        var crowd = EntityManager.Instance.MapCharacter.Values.Cast<CharacterEntity>().ToArray();
        int frame = 0;
        Measure.Call($"{players} players and {monsters} monsters under way, with plates", () =>
        {
            // One in each frame turns round, as the server would have him.
            var one = crowd[frame++ % crowd.Length];
            // Heads for the middle of the square on the level. The small addition keeps a figure
            // standing exactly there from normalizing a zero vector, which would give NaN; it goes
            // along x instead.
            one.SeverNotifyStartMove(one.position, Vector3.Normalize((square - one.position) with { Y = 0 } + new Vector3(.1f, 0, 0)));
            return Frame();
        }, besideServer: true);
        Festival(crowd);
    }

    /// <summary>A real minute in which every player has his pet, skills are cast and the chat runs.</summary>
    static void Festival(CharacterEntity[] crowd)
    {
        // At 60 frames a second, a line every 12 frames makes five a second and a cast every
        // second frame makes 30.
        const int frames = 60 * 60, framesALine = 12, framesACast = 2, pet = 100001;
        EntityManager.Instance.CreateCharactorEntitysInView([.. crowd.OfType<PlayerEntity>().Select(PetOf)]);
        int waited = 0;
        // Counts the checks made by Until: those that see 0 to 300 fail and the next one passes,
        // which leaves the pets time to load.
        BenchGame.Until(() => waited++ > arrivalFrames);
        // Taken anew after the wait, because the crowd passed in was collected before there were
        // pets.
        var everybody = EntityManager.Instance.MapCharacter.Values.Cast<CharacterEntity>().ToArray();
        if (Node.FindComponent<MainUI>() is null) throw new InvalidOperationException("The main screen is not up.");
        // The fixed seed repeats the same sequence of random picks from run to run.
        var (skills, random) = (FightBench.Skills, new Random(1));
        // Clears away the garbage of the arrivals first, so that it is not charged to the minute
        // that follows.
        GC.Collect();
        var (times, collections) = (new double[frames], GC.CollectionCount(2));
        for (int i = 0; i < frames; i++)
        {
            double start = ThreadClock.Milliseconds;
            var one = everybody[i % everybody.Length];
            one.SeverNotifyStartMove(one.position, Vector3.Normalize((square - one.position) with { Y = 0 } + new Vector3(.1f, 0, 0)));
            if (i % framesALine == 0) ChatBench.Say($"Anybody for caravan {i} tonight?");
            if (i % framesACast == 0)
                FightBench.Cast(crowd[random.Next(players)], skills[random.Next(skills.Count)], crowd[random.Next(crowd.Length)]);
            Frame();
            // Read before the sleep, so the pause is not part of the frame's time.
            times[i] = ThreadClock.Milliseconds - start;
            // Fills the frame up to 16.7 ms: after 4 ms of work it sleeps about 12.7 ms, and after
            // 20 ms not at all.
            Thread.Sleep(TimeSpan.FromMilliseconds(Math.Max(0, frameSeconds * 1000 - times[i])));       // missiles wait by the clock
        }
        Array.Sort(times);
        Console.WriteLine($"| {everybody.Length} figures, pets among them; 30 casts and five lines a second | {times[frames / 2]:0.00} ms, "
            + $"99% under {times[frames * 99 / 100]:0.0} ms | {GC.CollectionCount(2) - collections} collections of the old generation |");

        static PBCharacterInfo PetOf(PlayerEntity master)
        {
            // Players 1000 to 1099 get pets 2000 to 2099, clear of the monsters at 1100 to 1149.
            var record = Records.Figure(master.entityId + 1000, EnumBID.Pet, pet, master.position + Vector3.UnitX);
            (record.MasterUid, record.MasterName, record.CharName) = (master.entityId, "Traveller", "Cub");
            return record;
        }
    }

    static object? Frame()
    {
        Runtime.Frame(frameSeconds);
        return null;
    }

    static void Arrive(string name)
    {
        PBCharacterInfo[] records = [.. Enumerable.Range(0, players + monsters).Select(RecordOf)];
        var times = new double[arrivalFrames];
        int whole = 0;
        for (int i = 0; i < arrivalFrames; i++)
        {
            long start = Stopwatch.GetTimestamp();
            // Done inside the timed part, so creating the figures counts towards the first frame.
            if (i == 0) EntityManager.Instance.CreateCharactorEntitysInView(records);
            Frame();
            times[i] = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
            // Remembers the last frame in which somebody still lacked his head plate. If index 39
            // is the last such frame, the result is 40; if somebody never gets one, it stays at
            // 300.
            if (!Array.TrueForAll(records, IsThere)) whole = i + 1;
            Thread.Sleep(5);        // while a frame is drawn, the loads go on
        }
        Console.WriteLine($"| {name}: the longest frame | {times.Max():0.0} ms | all are there after {whole} frames |");

        // The city's residents also come and go.
        static bool IsThere(PBCharacterInfo record) => EntityManager.Instance.GetEntity<CharacterEntity>(record.ObjId)?.uiHeadInfo is not null;
    }

    /// <summary>Every fifth player rides, every seventh has wings, every third a glowing weapon.</summary>
    static PBCharacterInfo RecordOf(int i)
    {
        // Rows of 15 with 1.5 between neighbours: x runs from -10.5 to 10.5 and z from -7.5 to 6
        // around the middle.
        var place = square + new Vector3(i % 15 - 7, 0, i / 15 - 5) * 1.5f;
        if (i >= players) return Records.Figure(1000 + i, EnumBID.Monster, Records.Wolf + i % 10, place);
        // For i = 2 the profession is 3 and the outfit 3003, which gives weapon 3103 and clothes
        // 3303 below.
        int profession = professions[i % professions.Length], outfit = profession * 1000 + 1 + i % 3;
        var looks = new ChangeEquipInfo { WeaponId = outfit + 100, Clothes = outfit + 300, Wing = i % 7 == 0 ? 1 : 0,
            WeaponSLv = i % 3 == 0 ? 5 : 0 };
        // Four professions and three outfits repeat after 12 players, so the sex changes just when
        // all 12 pairs have been seen.
        var record = Records.Player(1000 + i, place, looks, profession, sex: i / 12 % 2);
        (record.MountID, record.WarGroupName) = (i % 5 == 0 ? 1 : 0, "长风战团");
        return record;
    }
}
