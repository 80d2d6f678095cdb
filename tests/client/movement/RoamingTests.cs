using System.Numerics;
using Engine;
using Server;
using static Tests.ClientRoom.Moving.Yard;

namespace Tests.ClientRoom.Moving;

/// <summary>The real maps, with all their corners.</summary>
public class RoamingTests
{
    [Theory]
    [InlineData(1001, 1 / 60f), InlineData(1002, 1 / 30f), InlineData(1003, .2f), InlineData(1004, 1 / 30f)]
    public void Every_way_arrives_no_key_leads_into_a_wall_and_the_server_believes_it_all(int scene, float frame)
    {
        const int ways = 40, mostTries = 1000;
        const float range = 40, nearPortal = 15;
        using var game = Enter();
        game.OnServer(me => me.Enter(scene));
        game.ArriveIn(scene);
        game.OnServer(me => me.Place!.Npcs.ToList().ForEach(npc => npc.Remove()));       // neither barriers nor foes
        var (dice, ground) = (new Dice(scene), game.Me.Place!.Ground);
        var portals = game.Server.Tables.All<LinkRow>().Where(link => link.InSceneId == scene).ToList();
        Key[] keys = [Key.W, Key.A, Key.S, Key.D];
        List<string> faults = [];
        for (int tries = 0, walked = 0; walked < ways; tries++)
        {
            Assert.True(tries < mostTries, $"No way leads on from {User.position}.");
            var (from, goal) = (game.Me.Position, dice.Around(game.Me.Position, range));
            if (game.Server.Ask(() => ground.Path(from, goal)) is not { } bends) continue;
            if (portals.Exists(portal => bends.Exists(bend => Vector2.Distance(bend, portal.InPos) < nearPortal))) continue;
            walked++;
            AIController.Instance.DoMove<AStarMoveEvent>(User, new(goal.X, 0, goal.Y), 0);
            while (Walks) game.Frames(1, frame);
            game.Frames(2, frame);
            if (game.Me.DistanceTo(goal) > .15f) faults.Add($"From {from} to {goal} he ends at {User.position}.");
            Assert.True(game.Me.DistanceTo(new Vector2(User.position.X, User.position.Z)) < .01f);

            game.Mouse.Next.Keys.UnionWith([dice.Pick(keys), dice.Pick(keys)]);
            for (float run = 0; run < 1.5f; run += frame)
            {
                var before = User.position with { Y = 0 };
                game.Frames(1, frame);
                if (SimpleWorld.Instance.IsBlocked(User.position)) faults.Add($"He is in a wall at {User.position}.");
                if (Vector3.Distance(before, User.position with { Y = 0 }) > User.GetCurSpeed() * frame + .01f)
                    faults.Add($"He jumps at {before}.");
            }
            game.Mouse.Next.Keys.Clear();
            game.Frames(3, frame);
        }
        Assert.True(faults is [], string.Join('\n', faults));
    }
}
