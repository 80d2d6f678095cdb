using System.Numerics;
using com.quarn.common.message;
using static EntityLogicStateType;

namespace Tests.ClientRoom.World;

public sealed class StateTests : FigureWorld
{
    readonly NPCEntity wolf;

    public StateTests() => wolf = Loaded(Records.Figure(2, EnumBID.Monster, Records.Wolf, new(0, 0, 5)).Enter<NPCEntity>());

    [Fact]
    public void Each_state_makes_way_for_some_others_only()
    {
        EntityLogicStateType[] all = [Idle, Run, Walk, Fight, Dead, Hit, Stun, Immobilize, Down, BuffAni, Gather];
        (EntityLogicStateType From, IEnumerable<EntityLogicStateType> Allowed)[] rules =
        [
            (Idle, all), (Run, all.Except([Hit])), (Walk, all.Except([Hit])), (Hit, all.Except([Idle])), (Gather, all.Except([Idle])),
            (Stun, [Down]), (Immobilize, [Stun, Down]), (Down, []), (BuffAni, []),
        ];
        foreach (var (from, allowed) in rules)
        {
            wolf.EnterState(from, force: true);
            Assert.Equal(allowed.Except([from]), all.Except([from]).Where(wolf.logicStateMgr!.CanEnterState));
        }
    }

    [Fact]
    public void A_flinch_lasts_as_long_as_its_clip()
    {
        wolf.EnterState(Hit);
        Game.Frames(8);
        Assert.Equal("hit", Act(wolf.characterInstance));
        wolf.FreezeAnimation();
        Seconds(2);
        Assert.Equal(Hit, State(wolf));
        wolf.RestoreAnimation();
        Seconds(1);
        Assert.Equal((Idle, "idle"), (State(wolf), Act(wolf.characterInstance)));
    }

    [Fact]
    public void A_wish_to_run_waits_until_the_skill_is_over()
    {
        var skill = PrototypeManager.Instance.GetTableList<SkillLogicPrototype>().First(row => row is { isNormal: true, canMove: false });
        var states = wolf.logicStateMgr!;
        states.EnterFight().PlaySkill(skill);
        Assert.False(states.EnterState(Hit) || states.EnterState(Run) || wolf.CanCastSkill());
        Assert.Equal(Run, states.nextStateType);
        Game.Until(() => State(wolf) != Fight);
        Assert.Equal(Run, State(wolf));
    }

    [Fact]
    public void Somebody_runs_on_until_the_server_stops_him_and_then_goes_to_where_it_says()
    {
        wolf.SeverNotifyStartMove(new(.15f, 0, 5), Vector3.UnitX);
        Assert.Equal(0, wolf.position.X);
        Seconds(2);
        Assert.Equal((Run, 10), (State(wolf), MathF.Round(wolf.position.X)));
        new PBCharacterInfo { ObjId = 2 }.With(EnumAttributeType.Speed, 10).Push();
        wolf.ServerNotifyStopMove(new(11, 0, 5), Vector3.UnitZ);
        Seconds(.5f);
        Assert.Equal(Walk, State(wolf));
        Seconds(1);
        Assert.Equal((Idle, new Vector3(11, 0, 5)), (State(wolf), Vector3.Round(wolf.characterInstance!.tran.Position * 100) / 100));
        Assert.True(wolf.characterInstance.tran.Forward.Z > .999f);
    }

    [Fact]
    public void A_change_of_speed_under_way_changes_only_the_rest_of_the_way()
    {
        wolf.SeverNotifyStartMove(wolf.position, Vector3.UnitX);
        Seconds(4);
        new PBCharacterInfo { ObjId = 2 }.With(EnumAttributeType.Speed, 20).Push();
        Seconds(1);
        Assert.Equal(22, wolf.position.X, .3f);
    }

    [Fact]
    public void A_push_ends_where_it_was_meant_to_also_for_one_who_ran()
    {
        wolf.SeverNotifyStartMove(wolf.position, Vector3.UnitX);
        wolf.SetSkillMove(new(0, 0, 8), ESkillMoveState.HitBack, 100);
        Seconds(1);
        Assert.Equal((new Vector3(0, 0, 8), ESkillMoveState.None), (Vector3.Round(wolf.position * 100) / 100, wolf.skillMoveState));
    }

    [Fact]
    public void A_corpse_goes_after_its_time_which_begins_anew_with_each_death()
    {
        float lasts = wolf.npcPrototype!.bodiesDisappearTime / 1000f;
        Die();
        Seconds(lasts - 1);
        Rise();
        Die();
        Seconds(lasts - .1f);
        Assert.True(wolf.characterInstance!.tran.Active);
        Seconds(.2f);
        Assert.False(wolf.characterInstance.tran.Active);
        Rise();
        Assert.Equal((true, "idle"), (wolf.characterInstance.tran.Active, Act(wolf.characterInstance)));

        void Die()
        {
            new PBCharacterInfo { ObjId = 2 }.WithLife(0).Push();
            wolf.OnDeath(0);
        }

        void Rise()
        {
            new PBCharacterInfo { ObjId = 2 }.WithLife(100).Push();
            wolf.OnReborn(0);
        }
    }

    [Theory]
    [InlineData(Me, true)]
    [InlineData(77, false)]
    public void Only_the_players_own_kills_release_orbs(long killer, bool orbs)
    {
        wolf.OnDeath(killer);
        Assert.Equal(orbs, Effects.CheckAttachFx(0, SystemPrototype.GetIntParam(SystemPrototype.NPCDeathEffectPlayEXP)));
    }

    [Fact]
    public void One_who_dies_under_way_gets_up_where_he_fell()
    {
        wolf.SeverNotifyStartMove(wolf.position, Vector3.UnitX);
        Seconds(1);
        var fell = wolf.position;
        wolf.OnDeath(0);
        wolf.OnReborn(1);
        Seconds(1);
        Assert.Equal(fell, wolf.position);
    }
}
