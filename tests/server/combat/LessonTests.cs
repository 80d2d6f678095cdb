/*
 * Checks which lessons a player is refused and where a new skill lands on his bar. The tests speak
 * to the server as a client does, with packets, and then read the player's skill book and purse
 * straight from the server's memory. Levels are raised directly, without earning them.
 */
using com.quarn.common.message;
using Server;

namespace Tests.ServerRoom;

public sealed class LessonTests
{
    [Fact]
    public void Nothing_is_learnt_twice_for_nothing_too_early_or_from_another_school()
    {
        using var server = new TestServer(new() { Level = 16 });
        var client = server.Join();
        // The slots are copied before the first wish; comparing the live collection with itself
        // would prove nothing.
        var (before, experience) = (server[client].Kept<SkillBook>().Slots.ToArray(), Experience());
        PacketDistributed[] wishes =
        [
            new CGGetNewSkill { SkillId = 10101 },      // has it
            new CGGetNewSkill { SkillId = 10601 },      // too early
            new CGGetNewSkill { SkillId = 20101 },      // another profession's
            new CGGetNewSkill { SkillId = 61101 },      // of a qigong that he hasn't chosen
            new CGLearnSkill { SkillID = 10104 },       // a level that he hasn't reached
            new CGSkillSet { SkillId = 10701, Position = 1 },       // passive
            new CGSkillSet { SkillId = 10501, Position = 8 },       // locked
            new CGMentalLevelUp { Id = 901000 },        // a step that he has taken
        ];
        foreach (var wish in wishes) client.Hear(wish);
        Assert.Equal(before, server[client].Kept<SkillBook>().Slots);
        Assert.Equal(experience, Experience());

        long Experience() => server[client].Kept<Purse>()[EnumAttributeType.SkillExp];
    }

    [Fact]
    public void A_skill_without_room_on_the_bar_comes_to_it_when_a_slot_opens_that_no_new_skill_needs()
    {
        const int ice = 101, iceShard = 61101, bronzeBody = 10601;
        using var server = new TestServer(new() { Level = 16 });
        var client = server.Join();
        client.Hear(new CGLearnQigong { Type = ice }, new CGGetNewSkill { SkillId = iceShard });
        Assert.Equal(SkillBook.OffTheBar, server[client].Kept<SkillBook>().Slots[iceShard]);

        server.Do(client, player => server.Server.Features.Get<Levels>().Raise(player, 20));
        client.Hear(new CGGetNewSkill { SkillId = bronzeBody });
        // Ice Shard was learnt first and stayed off the bar, yet Bronze Body takes slot 6 when it
        // is learnt between the two rises. After the second rise Ice Shard gets slot 7 without any
        // new request from the client.
        server.Do(client, player => server.Server.Features.Get<Levels>().Raise(player, 25));
        var slots = server[client].Kept<SkillBook>().Slots;
        Assert.Equal((6, 7), (slots[bronzeBody], slots[iceShard]));
    }
}
