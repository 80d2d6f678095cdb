/*
 * Checks who gets the treasure when a guard rises from the ground instead. One player digs and
 * another strikes the guard down, so digger and victor are never the same. Rouse brings both to
 * the guard; the tests then end the fight in different ways and look at the drops and at maps sent
 * by mail. The server keeps its data, so it can crash and be joined again.
 */
using com.quarn.common.message;
using Server;

namespace Tests.ServerRoom;

public sealed class TreasureGuardTests : IDisposable
{
    const int gildedMap = 55001;

    readonly TestServer server = new(new() { Level = 40 }, keeps: true);
    readonly RawClient digger, thief;

    public TreasureGuardTests() => (digger, thief) = (server.Join("Lin"), server.Join("Mo"));

    public void Dispose() => server.Dispose();

    /// <summary>Digs until a guard comes instead of the treasure. He has no map then.</summary>
    Npc Rouse()
    {
        // Maps left in the bag would be found by First below in place of the new one.
        server.Do(digger, player => player.Kept<Bag>().Stacks.RemoveAll(stack => stack.Site is not null));
        while (true)
        {
            server.Do(digger, player => player.Trade(get: Goods.Item(gildedMap)));
            var map = server.Server.Ask(() => server[digger].Kept<Bag>().Stacks.First(stack => stack.Site is not null));
            foreach (var client in (RawClient[])[digger, thief])
            {
                // Both go to the spot on the map: the digger because he digs there, the thief so
                // that he stands by the guard and can be asked for the drops.
                server.Do(client, player => player.Enter(map.Site!.Scene, new(map.Site.X, map.Site.Z)));
                client.Hear(new CGEnterSceneOk { Flag = 1 });
            }
            digger.Hear(new CGUseItem { Gid = map.Slot, Pid = map.Pid, Num = 1 });
            // LootFor marks the guard of a treasure. When there is none, this dig gave no guard,
            // and he tries again with another map.
            if (server[digger].Place!.Npcs.FirstOrDefault(npc => npc.LootFor is not null) is { } guard) return guard;
        }
    }

    /// <summary>
    /// Looks from the thief's place, since the digger may have been cut off.
    /// </summary>
    Drop[] Drops() => [.. server[thief].Place!.Things.OfType<Drop>()];

    [Fact]
    public void The_guard_of_a_treasure_leaves_it_to_who_has_dug_whoever_strikes_it_down()
    {
        var guard = Rouse();
        // Earlier digs may have left drops here, so the guard's own are those that weren't there
        // before.
        var before = Drops();
        server.Do(thief, player => server.Server.Features.Get<Blows>().Hurt(guard, guard.Sheet[Stat.HP], player));
        Assert.Equal([digger.Id], Drops().Except(before).Select(drop => drop.Owner).Distinct());
        // Whoever got his treasure must not receive a map as well, even after the time in which
        // the other test sees one arrive.
        server.Pass(181);
        Assert.Equal(0, MapsByMail("Lin"));
    }

    [Theory]
    [InlineData("his friend fells it while his line is broken")]
    [InlineData("the server dies")]
    public void A_treasure_that_he_could_not_fight_for_to_the_end_gives_him_his_map_back(string how)
    {
        var guard = Rouse();
        var before = Drops();
        // The text of the case chooses the way, so it must match the test data letter by letter;
        // anything else takes the branch of the broken line.
        if (how == "the server dies") server.Crash();
        else
        {
            server.Cut(digger);
            server.Do(thief, player => server.Server.Features.Get<Blows>().Hurt(guard, guard.Sheet[Stat.HP], player));
            // With the digger away the guard leaves nothing, not even for the friend who felled
            // it.
            Assert.Equal(before, Drops());
            server.Pass(181);
        }
        Assert.Equal(1, MapsByMail("Lin"));
    }

    long MapsByMail(string name)
    {
        // He joins again only if the world no longer holds him. The counts are summed, so a map
        // sent twice would show as 2.
        var player = server.Server.World.Players.FirstOrDefault(player => player.Name == name) ?? server[server.Join(name)];
        return player.Kept<Mailbox>().Pieces.SelectMany(letter => letter.Attachments).Where(good => good.Id == gildedMap).Sum(good => good.Count);
    }
}
