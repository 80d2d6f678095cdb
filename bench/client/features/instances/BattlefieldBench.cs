/*
 * Fills a battlefield with recruits, keeps the player at its middle and times the client and the
 * server apart. Run drives a test clock by hand: each frame moves it on, lets the server catch up
 * and then runs one client frame, so both sides share one thread of control. FillUp must run
 * before AwaitBattle, and Report sorts the lists it is given, so it comes last.
 */
using Server;
using Tests;
using Tests.ClientRoom.Features.Instances;

namespace Bench;

/// <summary>What a full battle on the wall costs, with the player in the middle of it.</summary>
static class BattlefieldBench
{
    /// <summary>
    /// Six frames to a tick and ten ticks a second make a frame 1/60 s. The warm-up is 200 ticks,
    /// the measured part 600 ticks or 3,600 frames.
    /// </summary>
    const int fighters = 30, warmSeconds = 20, seconds = 60, framesATick = 6, ticksASecond = 10;
    const float frameSeconds = 1f / (framesATick * ticksASecond);

    public static void Run()
    {
        using var game = TestGame.InWorld(level: 40, residents: true);
        GameLog.LogCtrl.IsDebug = false;
        game.EnterWall();
        game.OnServer(me => FillUp(game.Server, me));
        game.AwaitBattle();
        var middle = game.Server.Features.Get<Battlefields>().Row.StandOf(Battle.Nobody);
        var clock = (TestTime)game.Server.Settings.Time;
        List<double> frames = [], ticks = [];
        for (int tick = -warmSeconds * ticksASecond; tick < seconds * ticksASecond; tick++)
        {
            // Ticks count up from -200, and fresh lists at 0 drop what the warm-up collected.
            if (tick == 0) (frames, ticks) = ([], []);
            game.OnServer(me =>
            {
                me.Sheet.Refill();
                if (me.DistanceTo(middle) > 1) me.JumpTo(middle);
            });
            double server = 0;
            for (int frame = 0; frame < framesATick; frame++)
            {
                Tests.Frames.BeforeEach!(0);        // waits for the line
                clock.Advance(TimeSpan.FromSeconds(frameSeconds));
                // The server's work is spread over six frames, so its six times are summed into
                // one tick.
                server += Time(game.Server.CatchUp);
                Tests.Frames.BeforeEach!(0);
                frames.Add(Time(() => Engine.Runtime.Frame(frameSeconds)));
            }
            ticks.Add(server);
        }
        Console.WriteLine($"| {game.Me.Place!.Players.Count} fighters | median | 99th percentile |\n|---|---|---|");
        Report("a frame before drawing", frames);
        Report("a tick of the server", ticks);
    }

    static void FillUp(GameServer server, Player me)
    {
        var (field, musters) = (me.Place!, server.Features.Get<Musters>());
        // The head count is read again on each turn and also gives the name and career: 30 % 3 = 0
        // gives 101, 31 % 3 = 1 gives 102.
        while (field.Players.Count < fighters)
        {
            var recruit = server.Players.Create(me.Realm, $"Recruit {field.Players.Count}",
                career: 101 + field.Players.Count % 3, me.Level, true);
            server.World.Bring(recruit);
            server.Features.Get<Battlefields>().Seat(field, recruit);
            musters.Arm(recruit, Situation.WallRival, [me]);
        }
    }

    static double Time(Action work)
    {
        double start = ThreadClock.Milliseconds;
        work();
        return ThreadClock.Milliseconds - start;
    }

    static void Report(string what, List<double> times)
    {
        times.Sort();
        // Reads by rank, which needs the sort above: of 600 ticks, index 594 is the 99th
        // percentile.
        Console.WriteLine($"| {what} | {times[times.Count / 2]:0.00} ms | {times[times.Count * 99 / 100]:0.00} ms |");
    }
}
