using com.quarn.common.message;
using Server;

namespace Tests.ServerRoom;

public sealed class TreasureGuardTests
{
    const int gildedMap = 55001;

    [Fact]
    public void The_guard_of_a_treasure_leaves_it_to_who_has_dug_whoever_strikes_it_down()
    {
        using var server = new TestServer(new() { Level = 40 });
        RawClient digger = server.Join("Lin"), thief = server.Join("Mo");
        Npc? guard = null;
        for (int maps = 0; guard is null && maps < 20; maps++)
        {
            server.Do(digger, player => player.Trade(get: Goods.Item(gildedMap)));
            var map = server.Server.Ask(() => server[digger].Kept<Bag>().Stacks.First(stack => stack.Site is not null));
            foreach (var client in (RawClient[])[digger, thief])
            {
                server.Do(client, player => player.Enter(map.Site!.Scene, new(map.Site.X, map.Site.Z)));
                client.Hear(new CGEnterSceneOk { Flag = 1 });
            }
            digger.Hear(new CGUseItem { Gid = map.Slot, Pid = map.Pid, Num = 1 });
            guard = server[digger].Place!.Npcs.FirstOrDefault(npc => npc.LootFor is not null);
        }
        var before = Drops();
        server.Do(thief, player => server.Server.Features.Get<Blows>().Hurt(guard!, guard!.Sheet[Stat.HP], player));
        Assert.Equal([digger.Id], Drops().Except(before).Select(drop => drop.Owner).Distinct());

        Drop[] Drops() => [.. server[digger].Place!.Things.OfType<Drop>()];
    }
}
