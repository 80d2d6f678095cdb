/*
 * Brings the player's war group into a siege, fills both sides with recruits and times whole
 * frames with the server's work inside them. The steps of Run follow the course of the siege: sign
 * up, enter, smash the first target, fill up, smash the second, then step to the fighting. Only
 * after ten seconds' pass does the measuring begin.
 */
using Server;
using Tests;
using Tests.ClientRoom.Features.WarGroups;

namespace Bench;

/// <summary>What a siege of 15 against 15 costs, before drawing.</summary>
static class SiegeBench
{
    const int side = 15, fort = 2, framesPerTick = 6, ticks = 200;

    public static void Run()
    {
        using var game = TestGame.InWorld(level: 60, residents: true);
        game.JoinWarGroup(others: side);
        FortressModule.SendSignUp(fort);
        game.EnterSiege();
        game.Smash(npcRow: 15301);
        game.OnServer(me =>
        {
            long holder = FortressModule.Instance.GetCityWarGroupInfo(fort)!.WarGroupId;
            foreach (bool defends in (bool[])[true, false])
            {
                // Reads as (group == holder) == defends: with true it counts the holder's members,
                // with false everybody else, the player included if he is not of the holder's
                // group.
                while (me.Place!.Players.Count(player => player.Kept<Membership>().Group == holder == defends) < side)
                {
                    var recruit =
                        game.Server.Players.Create(me.Realm, $"Recruit {me.Place.Players.Count}", career: 101, level: 60, resident: true);
                    game.Groups().Admit(defends ? game.Groups().Find(holder)! : game.Groups().Of(me)!, recruit);
                    recruit.Enter(me.Place, game.Server.Dice.Around(new(37, 52), 5));
                }
            }
        });
        game.Smash(npcRow: 15302);
        game.PutAt(37, 62);
        game.Pass(10);

        // The server runs within the frames here, so one frame in six holds its tick.
        List<double> frames = [];
        for (int frame = 0; frame < ticks * framesPerTick; frame++) frames.Add(Measure.Milliseconds(() => game.Frames()));
        frames.Sort();
        Console.WriteLine($"| a frame, median | {frames[frames.Count / 2]:0.00} ms |");
        // Assumes the 200 slowest of 1,200 frames are those with a tick; the 100th from the end is
        // their median.
        Console.WriteLine($"| a frame with the server's tick, median | {frames[^(ticks / 2)]:0.00} ms |");
    }
}
