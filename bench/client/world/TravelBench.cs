using System.Diagnostics;
using Server;
using static Bench.BenchGame;

namespace Bench;

/// <summary>What a change of map takes from the request until the loading screen has gone, and what fifty of them leave behind.</summary>
static class TravelBench
{
    const int warmUp = 5, changes = 50, level = 60;

    /// <summary>Five changes, so that memory is always measured in the same scene.</summary>
    static readonly int[] round = [1002, 1003, 1004, 1002, 1001];

    public static void Run()
    {
        using var server = GameServer.Start(new() { Level = level, Residents = true });
        DeviceSettings.Current = new() { WebAddress = server.Web.Address, Account = "traveller" };
        using var game = new BenchGame();
        LogIn();
        long memoryAfterFew = 0;
        var times = new List<(int Scene, double Milliseconds)>();
        for (int change = 1; change <= changes; change++)
        {
            int scene = round[(change - 1) % round.Length];
            times.Add((scene, Change(scene)));
            if (change == warmUp) memoryAfterFew = Memory();
        }
        foreach (var into in times.GroupBy(time => time.Scene, time => time.Milliseconds).OrderBy(group => group.Key))
            Console.WriteLine($"| into {into.Key} | {into.Order().ElementAt(into.Count() / 2):0} ms | {into.Max():0} ms |");
        Console.WriteLine($"memory after {warmUp} changes {memoryAfterFew / 1e6:0.0} MB, after {changes} {Memory() / 1e6:0.0} MB");
    }

    static double Change(int scene)
    {
        var watch = Stopwatch.StartNew();
        MapTransferManager.Instance.ChangeScene(scene, null, showProgress: false);
        Until(() => SceneParamManager.Instance.SceneId == scene && Arrived);
        double taken = watch.Elapsed.TotalMilliseconds;
        Until(() => watch.Elapsed.TotalMilliseconds > taken + 200);     // the scene's people come
        return taken;
    }

    /// <summary>When the scene has streamed in, and its title has gone.</summary>
    static long Memory()
    {
        var watch = Stopwatch.StartNew();
        Until(() => watch.Elapsed.TotalSeconds > 4);
        return GC.GetTotalMemory(forceFullCollection: true);
    }
}
