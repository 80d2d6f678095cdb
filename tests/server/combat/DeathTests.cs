/*
 * Checks what experience a kill brings by felling the same kind of wolf at two levels and spawning
 * it in two ways, each time from a purse set back to zero.
 */
using Server;

namespace Tests.ServerRoom;

public sealed class DeathTests
{
    [Fact]
    public void Who_has_outgrown_foes_that_come_again_and_again_earns_little_with_them_but_the_whole_with_one_who_came_for_him()
    {
        const int snowWolf = 2002, itsLevel = 24;
        using var test = new TestServer();
        var client = test.Join();
        var spawn = test.Server.Tables.All<SpawnRow>().First(spawn => spawn.NpcId == snowWolf);
        long whole = Earn(itsLevel, me => (Npc)me.Place!.Spawn(spawn));
        // At level 30 a wolf spawned from its row must still pay something, but at most a third of
        // what it pays at level 24, with the third rounded down.
        Assert.InRange(Earn(itsLevel + 6, me => (Npc)me.Place!.Spawn(spawn)), 1, whole / 3);
        Assert.Equal(whole, Earn(itsLevel + 6, me => me.Place!.Spawn(snowWolf, me.Position)));

        long Earn(int level, Func<Player, Npc> comes)
        {
            test.Do(client, me =>
            {
                me.Role.Level = level;
                me.Kept<Purse>().Amounts[Stat.Exp] = 0;
                var wolf = comes(me);
                me.Server.Features.Get<Blows>().Hurt(wolf, wolf.Sheet[Stat.HP], me);
            });
            return test[client].Kept<Purse>()[Stat.Exp];
        }
    }
}
