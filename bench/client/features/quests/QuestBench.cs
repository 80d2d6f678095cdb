/*
 * Runs a real server and a client in one process, logs in and measures three things: a frame with
 * the first quest, a frame with the side quests added, and the handling of a change message. The
 * quest dictionary is fetched once and watched, its count telling when the server's news has
 * arrived.
 */
using System.Diagnostics;
using Engine;
using Server;
using static Bench.BenchGame;

namespace Bench;

/// <summary>What the tracker costs while no quest changes, and when one does.</summary>
static class QuestBench
{
    const int repeats = 3000, sideQuestsLevel = 40;

    public static void Run()
    {
        using var server = GameServer.Start(new() { Residents = false });
        DeviceSettings.Current = new() { WebAddress = server.Web.Address, Account = "traveller" };
        using var game = new BenchGame();
        LogIn();
        var quests = MissionManager.Instance.GetMissionDic();
        Until(() => quests.Count > 0);
        Measure($"a frame, {quests.Count} quest", () => Runtime.Frame(1 / 60f));
        // The level is raised through Ask, on the server's side; the client learns of the new
        // quests later, hence the wait below.
        server.Ask(() =>
        {
            server.Features.Get<Levels>().Raise(server.World.Players.First(), sideQuestsLevel);
            return true;
        });
        Until(() => quests.Count > 1);
        Measure("a frame, all side quests too", () => Runtime.Frame(1 / 60f));
        var change = new com.quarn.common.message.GCTaskInforBack { Type = (int)MissionUpdate.Counters };
        Measure($"a change, {quests.Count} quests", () => MissionManager.Instance.EventRefreshMission(change));
    }

    static void Measure(string what, Action once)
    {
        // An equal number of unmeasured calls goes first, so compiling and first-time allocations
        // stay out of the figures.
        for (int i = 0; i < repeats; i++) once();
        long bytes = GC.GetAllocatedBytesForCurrentThread(), begin = Stopwatch.GetTimestamp();
        for (int i = 0; i < repeats; i++) once();
        double each = Stopwatch.GetElapsedTime(begin).TotalMilliseconds / repeats;
        // Counts bytes of this thread alone, and the whole-number division drops fractions: 2,999
        // bytes over 3,000 calls show as 0.
        Console.WriteLine($"| {what} | {each:0.000} ms | {(GC.GetAllocatedBytesForCurrentThread() - bytes) / repeats} B |");
    }
}
