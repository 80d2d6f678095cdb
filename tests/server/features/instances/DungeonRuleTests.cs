/*
 * Checks two rules of dungeons: who is let into the one that belongs to a quest, and what happens
 * when a boss falls away from its guards. The first asks as a client does and reads the answer;
 * the second opens the dungeon directly at a late event, so the earlier fights needn't be played.
 */
using com.quarn.common.message;
using Server;

namespace Tests.ServerRoom;

public sealed class DungeonRuleTests
{
    [Theory]
    [InlineData(false, false, false)]
    [InlineData(true, false, true)]
    [InlineData(true, true, false)]
    public void The_storys_dungeon_opens_only_to_who_has_still_to_win_it(bool hasQuest, bool hasWon, bool opens)
    {
        const int mountainPath = 13, holdThePath = 129;
        using var test = new TestServer(new() { Level = 20 });
        var lin = test.Join();
        test.Do(lin, me =>
        {
            if (hasQuest) test.Server.Features.Get<Quests>().Give(me, holdThePath);
            // Without the quest Find gives null and nothing is set, so the first case tries a
            // player who has never had it.
            me.Kept<QuestBook>().Find(holdThePath)?.IsComplete = hasWon;
        });
        var answer = lin.Hear(new CGEnterInstancing { Id = mountainPath, Type = 1 }).OfType<GCEnterInstancingResult>().Single();
        Assert.Equal(opens ? 1 : 0, answer.Result);
    }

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
        // The guards need time to come. Both must then be alive within 10 of the player, who
        // hasn't moved since the marshal fell.
        test.Pass(12);
        Assert.Equal(2, test.Server.Ask(() => test[lin].Place!.Near<Npc>(test[lin].Position, 10)
            .Count(npc => npc is { IsMonster: true, IsAlive: true })));
    }
}
