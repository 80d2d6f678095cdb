/*
 * Rides a fixed tour through one map, without streaming and then twice with it, and afterwards
 * changes maps 53 times while watching time and memory. Enter loads a map and runs frames until it
 * is there. Ride turns the tour into places and sorts the times that Frame returns. Frame is where
 * streaming is told the place, if it is switched on. The order of the rides matters: the third
 * finds what the second has already loaded.
 */
using System.Diagnostics;
using System.Numerics;
using Engine;
using Karvell.Common.Resource;

namespace Bench;

/// <summary>
/// What streaming adds to the frames of a run through the oasis, what a change of map takes, and what fifty of them leave behind.
/// </summary>
static class StreamingBench
{
    const int oasis = 1002, firstMap = 1001, maps = 4;
    const float frameSeconds = 1 / 60f, gallop = 10;

    /// <summary>Through the village, round the lake, to the bandits and back.</summary>
    static readonly Vector3[] tour =
        [new(137, 0, 24), new(128, 0, 92), new(160, 0, 100), new(204, 0, 150), new(150, 0, 190),
            new(86, 0, 206), new(100, 0, 110), new(137, 0, 24)];

    public static void Run()
    {
        using var game = new BenchGame();
        Log.Least = LogLevel.Warning;
        Enter(oasis);
        Console.WriteLine("| | median frame | 99 of 100 | worst |");
        Ride("without streaming", streams: false);
        Ride("streaming, the first time", streams: true);
        Ride("streaming, again", streams: true);
        var (slowest, afterFive) = (0.0, 0L);
        // The remainder by 4 goes round the maps 1002, 1003, 1004, 1001. Changes 5 and 53 both
        // leave remainder 1, so both memory readings are taken in map 1002.
        for (int change = 1; change <= 53; change++)
        {
            slowest = Math.Max(slowest, Enter(firstMap + change % maps));
            // Gives each map 60 frames of streaming around one place, so its loads also count in
            // what is left behind.
            for (int frame = 0; frame < 60; frame++) Frame(tour[1], streams: true);
            if (change == 5) afterFive = GC.GetTotalMemory(forceFullCollection: true);
        }
        Console.WriteLine($"The slowest change of map took {slowest:0} ms.");
        long atLast = GC.GetTotalMemory(forceFullCollection: true);
        Console.WriteLine($"Memory after 5 changes: {afterFive / 1e6:0.0} MB; after 53, in the same map: {atLast / 1e6:0.0} MB.");
    }

    /// <summary>Gives the milliseconds that it took.</summary>
    static double Enter(int id)
    {
        var row = PrototypeManager.Instance.GetPrototype<SceneMapPrototype>(id)!;
        var (watch, loaded) = (Stopwatch.StartNew(), false);
        SceneResMgr.Instance.LoadSceneAssetbundle(row);
        DynamicLoadManager.Instance.CreateQuadTree(row);
        // The callback only sets a flag; the frames run below until it is set, and the time
        // includes them.
        SceneResMgr.Instance.LoadScene(row.SceneFileName, row.loadResouce, (_, _, _) => loaded = true);
        while (!loaded) Runtime.Frame(frameSeconds);
        return watch.Elapsed.TotalMilliseconds;
    }

    static void Ride(string name, bool streams)
    {
        var times = new List<double>();
        for (int frame = 0; frame < 60; frame++) Frame(tour[0], streams);       // arriving, behind the loading screen
        // Pairs each point with the next, seven legs in all. A frame covers a sixth of a unit, so
        // the first leg of 68.6 units takes about 412 frames.
        foreach (var (from, to) in tour.Zip(tour.Skip(1)))
            for (float gone = 0; gone < Vector3.Distance(from, to); gone += gallop * frameSeconds)
                times.Add(Frame(from + Vector3.Normalize(to - from) * gone, streams));
        times.Sort();
        Console.WriteLine($"| {name} | {times[times.Count / 2]:0.00} ms | {times[times.Count * 99 / 100]:0.00} ms | {times[^1]:0.00} ms |");
    }

    static double Frame(Vector3 place, bool streams)
    {
        // Stands before the clock is read, so the pause is not in the result.
        Thread.Sleep(1);        // loads run beside the frames, and need time to pass
        long start = Stopwatch.GetTimestamp();
        // Comes within the timed part, because the streaming's own work on the new place is what
        // the rides compare.
        if (streams) DynamicLoadManager.Instance.UpdatePos(place);
        Runtime.Frame(frameSeconds);
        return Stopwatch.GetElapsedTime(start).TotalMilliseconds;
    }
}
