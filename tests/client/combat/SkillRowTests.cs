/*
 * Checks the skill tables themselves, not the play. One test holds every skill that is not passive
 * to the rules it needs to be playable and to chain; the other compares, hit by hit, the times the
 * client works out with those in the server's tables.
 */
using Server;

namespace Tests.ClientRoom.Combat;

/// <summary>What the tables must keep to, or a skill silently does nothing.</summary>
public sealed class SkillRowTests
{
    [Fact]
    public void Every_skill_can_be_played_and_every_chain_runs_on()
    {
        using var game = TestGame.WithContent();
        var tables = PrototypeManager.Instance;
        Assert.All(tables.GetTableList<SkillLogicPrototype>().Where(skill => skill.type != ESkillType.Passive), skill =>
        {
            Assert.True(skill is { type: not ESkillType.None, targetType: not ESkillTargetType.None });
            Assert.True(skill is { selectType: > 0, Group: > 0, damageNum: > 0 });
            // Either the body or the hand animation will do, but its name and its time must come
            // from the same pair.
            Assert.True(skill is { animation.Length: > 0, animationTime: > 0 } or { handAnimation.Length: > 0, handAnimationTime: > 0 });
            Assert.True(skill.type != ESkillType.LongCombat || skill.missilesSpeed > 0);
            Assert.True(skill.state == ESkillMoveState.None || skill.moveSpeed > 0);
            // Intervals lie between hits, so three hits need two of them and a single hit needs
            // none.
            Assert.Equal(skill.damageNum - 1, skill.castInterval.Length);
            Assert.All(skill.trigerBuffList.Keys, buff => Assert.NotNull(tables.GetPrototype<BuffPrototype>(buff)));
            // A skill with a successor must be ready again before its animation ends, so the
            // longer of its own and the common cooldown has to be shorter than the animation.
            if (skill.nextSkill > 0) Assert.True(!skill.canMove && Math.Max(skill.cdTime, skill.commonCDTime) < skill.animationTime);
        });
    }

    [Fact]
    public void Client_and_server_agree_on_when_each_hit_leaves()
    {
        using var game = TestGame.WithContent();
        // Passive skills are included here. The first hit asks for interval -1, so GetInterval
        // must accept an index before the first.
        foreach (var skill in PrototypeManager.Instance.GetTableList<SkillLogicPrototype>())
            for (int hit = 0; hit < skill.damageNum; hit++)
                Assert.Equal(skill.singTime + skill.GetInterval(hit - 1), Tables.Built.Get<SkillRow>(skill.PrototypeId).LaunchOf(hit));
    }
}
