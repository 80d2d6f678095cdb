using com.quarn.common.message;
using Server;

namespace Tests.ServerRoom;

public sealed class DungeonRuleTests
{
    [Fact]
    public void The_guards_of_a_fallen_marshal_come_for_who_has_led_him_far_away()
    {
        const int muster = 21, lastEvent = 2113;
        using var test = new TestServer(new() { Level = 30 });
        var lin = test.Join();
        test.Do(lin, me =>
        {
            var hall = test.Server.Features.Get<Dungeons>().Open(test.Server.Tables.Get<DungeonRow>(muster), me.Realm, lastEvent);
            me.Enter(hall, new(31, 59));
        });
        lin.Hear(new CGEnterSceneOk { Flag = 1 });
        test.Do(lin, me =>
        {
            var marshal = me.Place!.Npcs.Single(npc => npc.IsBoss);
            test.Server.Features.Get<Blows>().Hurt(marshal, marshal.Sheet[Stat.HP], me);
        });
        test.Pass(12);
        Assert.Equal(2, test.Server.Ask(() => test[lin].Place!.Near<Npc>(test[lin].Position, 10)
            .Count(npc => npc is { IsMonster: true, IsAlive: true })));
    }
}
