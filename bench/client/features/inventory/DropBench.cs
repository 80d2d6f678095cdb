/*
 * Plays the same scene thirty times: the player alone, a ring of drops appearing around him, then
 * the drops removed and their lights in flight. Frames runs the engine and keeps times if given a
 * list, so stretches between the phases pass unmeasured. Samples of all rounds are pooled, and
 * Report prints the median of each phase.
 */
using System.Diagnostics;
using System.Numerics;
using com.quarn.common.message;
using Engine;

namespace Bench;

/// <summary>What a hundred drops add to a frame before drawing: while they jump up, and while their lights fly to the player.</summary>
static class DropBench
{
    const int drops = 100, rounds = 30, salve = 11001;
    const float frameSeconds = 1 / 60f, ring = 12;

    static readonly Vector3 square = new(75, 0, 62);

    public static void Run()
    {
        using var game = new BenchGame();
        game.EnterCity(square);
        List<double> alone = [], jumping = [], flying = [];
        for (int round = 0; round < rounds; round++)
        {
            // Taken anew in each round, so the baseline sees the same state of the run as the
            // drops do.
            Frames(30, alone);
            EntityManager.Instance.HandlePutDeviceInfo(Loot());
            while (EntityManager.Instance.MapCharacter.Values.Any(drop => drop.uiHeadInfo is null)) Frames(1);
            Frames(15, jumping);
            Frames(60);
            EntityManager.Instance.RemoveAllCharacter();
            // At three a frame, 100 lights need 34 frames, so after 35 all are under way.
            Frames(35);     // three set out in each
            Frames(30, flying);
            Frames(120);
        }
        Report("the player alone", alone);
        Report($"{drops} drops in the air, with their names", jumping);
        Report($"{drops} lights on their way to him", flying);
    }

    static GCPutDeviceInfo Loot()
    {
        var loot = new GCPutDeviceInfo();
        for (int i = 0; i < drops; i++)
        {
            // Spreads the drops evenly over a circle: i = 25 is a quarter turn, sin 1 and cos 0,
            // which puts it at (87, 0, 62).
            var (sin, cos) = MathF.SinCos(MathF.Tau * i / drops);
            var spot = CommonUtils.ToPBVector3(square + new Vector3(sin, 0, cos) * ring);
            loot.AddDeviceInfo(new() { ObjId = 100 + i, DeviceType = (int)EnumBID.Drop, Bid = (int)EnumBID.Item, Sid = salve, Pos = spot });
        }
        return loot;
    }

    static void Frames(int count, List<double>? times = null)
    {
        for (int i = 0; i < count; i++)
        {
            long start = Stopwatch.GetTimestamp();
            Runtime.Frame(frameSeconds);
            // Without a list the frame still runs, and its time is dropped.
            times?.Add(Stopwatch.GetElapsedTime(start).TotalMilliseconds);
        }
    }

    static void Report(string name, List<double> times) =>
        Console.WriteLine($"| {name} | {times.Order().ElementAt(times.Count / 2):0.000} ms |");
}
