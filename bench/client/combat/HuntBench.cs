/*
 * Lets a client on auto-battle fight for 30 minutes of game time against a real server in the same
 * process, and prints the range of effects, missiles and timers, so that growth shows. Both sides
 * live on one TestTime that moves only when Hunt advances it. In each frame the time moves, the
 * server catches up, the line comes to rest, and only then the client takes its step.
 */
using System.Diagnostics;
using com.quarn.common.message;
using Engine;
using Server;
using Tests;
using Timer = Engine.Timer;

namespace Bench;

/// <summary>Half an hour of auto-battle among the wolves with a real server, on a stepped clock: does anything pile up?</summary>
static class HuntBench
{
    const int minutes = 30, framesASecond = 30, level = 8, oasis = 1002;

    static readonly System.Numerics.Vector2 wolves = new(113, 53);

    public static void Run()
    {
        var (time, errors) = (new TestTime(), new List<string>());
        using var server = GameServer.Start(new() { Level = level, Residents = true, Time = time, Seed = 1, Log = errors.Add });
        DeviceSettings.Current = new() { WebAddress = server.Web.Address, Account = "hunter" };
        using var game = new BenchGame();
        Clock.Machine = time;
        BenchGame.LogIn();
        var hunter = server.World.Players.First(player => !player.IsResident);
        server.Ask(() =>
        {
            hunter.Enter(oasis, wolves);
            return true;
        });
        BenchGame.Until(() => SceneParamManager.Instance.SceneId == oasis && BenchGame.Arrived && HangUpManager.Instance.range > 0);

        // Hooked up only after the arrival, so client errors while loading aren't counted. The
        // server's log has gone into the same list since its start.
        Log.Written += (kind, text) =>
        {
            if (kind == LogLevel.Error) errors.Add(text);
        };
        TcpClient.ReadsInCrowds = false;
        HangUpManager.Instance.SetAutoDrugSetting(new AutoMedicineInfo { Type = 1, HpMedicineId = 1, HpOdds = 50, AutoMedicine = 1 });
        HangUpManager.Instance.SetState(true);
        for (int minute = 1; minute <= minutes; minute++)
        {
            var line = Hunt(server, time);
            // Every minute is played, but only 1, 5, 10 and so on up to 30 get a line.
            if (minute == 1 || minute % 5 == 0) Console.WriteLine($"| {minute} | {line} |");
        }
        Console.WriteLine($"alive {!EntityManager.User!.IsDeath}, hunting {HangUpManager.Instance.IsHangUp}, {errors.Count} errors");
        foreach (string error in errors.Distinct()) Console.WriteLine(error);
    }

    /// <summary>A minute: the foes that he went for, and the least and most that there were of each kind of thing.</summary>
    static string Hunt(GameServer server, TestTime time)
    {
        // Zero stands for a frame without a foe as target. It is in the set from the beginning, so
        // that the count less one is right even if there never was such a frame.
        var foes = new HashSet<long> { 0 };
        List<int> effects = [], missiles = [], timers = [];
        for (int frame = 0; frame < 60 * framesASecond; frame++)
        {
            SystemSettingManager.Instance.StayAwake();
            time.Advance(TimeSpan.FromSeconds(1.0 / framesASecond));
            server.CatchUp();
            AwaitQuiet(server.Sessions[0]);
            Runtime.Frame(1f / framesASecond);
            foes.Add(TargetManager.Instance.curTarget is NPCEntity foe ? foe.entityId : 0);
            effects.Add(ParticelAttachManager.Instance.Count);
            missiles.Add(SkillMissilesManager.Instance.Count);
            timers.Add(Timer.Count);
        }
        return $"{foes.Count - 1} | {effects.Min()}-{effects.Max()} | {missiles.Min()}-{missiles.Max()} | {timers.Min()}-{timers.Max()}";
    }

    /// <summary>
    /// Waits until client and server have counted the same number of messages in both directions,
    /// so that none is still under way when the client's frame begins. The counts are read anew in
    /// each turn.
    /// </summary>
    static void AwaitQuiet(Session session)
    {
        // Measures real time: the stepped clock stands still here, so a limit on it would never be
        // reached.
        var watch = Stopwatch.StartNew();
        while (NetManager.Instance.Traffic is var (_, sent, arrived) && session.Frames != (arrived, sent))
        {
            if (watch.Elapsed.TotalSeconds > 30) throw new TimeoutException("The line never came to rest.");
            Thread.Yield();
        }
    }
}
