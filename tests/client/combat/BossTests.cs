using com.quarn.common.message;
using Engine;
using Engine.UI;
using Server;
using static EntityLogicStateType;
using Vector2 = System.Numerics.Vector2;

namespace Tests.ClientRoom.Combat;

public sealed class BossTests
{
    const int stun = 101, root = 201, knockDown = 301, freeze = 401, poison = 1001, ward = 2001, bronze = 2301, clay = 2401;
    const int slam = 90101, fissure = 90102, mothersFissure = 160014, burst = 90109, gore = 90011;
    const int shade = 19521;

    [Theory]
    [InlineData(Arena.ScorpionKing, slam, false), InlineData(Arena.ScorpionKing, slam, true)]
    [InlineData(Arena.ScorpionKing, fissure, false), InlineData(Arena.ScorpionKing, fissure, true), InlineData(shade, burst, true)]
    [InlineData(Arena.ScorpionKing, mothersFissure, true)]
    public void A_warning_lies_on_the_ground_and_who_steps_out_is_spared_and_finds_his_foe_off_guard(int foe, int skill, bool stepsOut)
    {
        using var arena = new Arena(level: 15);
        var boss = arena.Dummy(0, 9, foe);
        arena.Game.OnServer(me => arena.On<Casts>().Cast(boss, arena.Game.Server.Tables.Get<SkillRow>(skill), me));
        arena.Game.Until(() => Warnings().Any());

        if (stepsOut) arena.User.DoMoveEvent<AStarMoveEvent>(arena.User.position + new System.Numerics.Vector3(5, 0, 0));
        arena.Play(2.8);

        Assert.Equal(!stepsOut, Arena.IsHurt(arena.Game.Me));
        Assert.Empty(Warnings());
        Assert.Equal(stepsOut, arena.On<Buffs>().Has(boss, Casts.OffGuard));
        Assert.Equal(stepsOut, TestGame.Reads(Lang.OffGuard));
        if (stepsOut) Assert.Equal(Stun, Arena.Seen(boss)!.GetStateBase()!.GetLogicStateType());
    }

    [Theory, InlineData(slam), InlineData(fissure)]
    public void A_warning_goes_with_the_boss_who_falls_in_the_middle_of_it(int skill)
    {
        using var arena = new Arena(level: 15);
        var boss = arena.Dummy(0, 9, Arena.ScorpionKing);
        arena.Game.OnServer(me => arena.On<Casts>().Cast(boss, arena.Game.Server.Tables.Get<SkillRow>(skill), me));
        arena.Game.Until(() => Warnings().Any());
        arena.Game.OnServer(me => arena.On<Blows>().Hurt(boss, boss.Sheet[EnumAttributeType.HP], me));
        arena.Play(.3);
        Assert.Empty(Warnings());
    }

    /// <param name="longest">The place on the bar of the longest blow that a player of that level has.</param>
    [Theory]
    [InlineData(Arena.ScorpionKing, slam, 30, 5, EnumProfession.JianDun)]
    [InlineData(Arena.ScorpionKing, slam, 30, 5, EnumProfession.ChangDao)]
    [InlineData(Arena.ScorpionKing, slam, 30, 5, EnumProfession.ChangGong)]
    [InlineData(Arena.ScorpionKing, slam, 30, 5, EnumProfession.FaShi)]
    [InlineData(Arena.Boar, gore, 5, 2, EnumProfession.JianDun)]
    [InlineData(Arena.Boar, gore, 5, 2, EnumProfession.ChangDao)]
    [InlineData(Arena.Boar, gore, 5, 2, EnumProfession.ChangGong)]
    [InlineData(Arena.Boar, gore, 5, 2, EnumProfession.FaShi)]
    public void Who_reacts_within_half_a_second_gets_out_although_he_has_just_begun_a_long_blow(
        int kind, int skill, int level, int longest, EnumProfession profession)
    {
        using var arena = new Arena(profession, level);
        var foe = arena.Dummy(0, 2, kind);
        TargetManager.Instance.SelectTarget(foe.Id);
        arena.Game.OnServer(me => arena.On<Casts>().Cast(foe, arena.Game.Server.Tables.Get<SkillRow>(skill), me));
        arena.Game.Until(() => Warnings().Any());
        arena.Play(.5);
        arena.User.CastSkill(UserSkillManager.Instance.GetSkillIdByPosIndex(longest));
        arena.User.DoMoveEvent<AStarMoveEvent>(arena.User.position + new System.Numerics.Vector3(5, 0, 0));
        arena.Play(2.5);
        Assert.False(Arena.IsHurt(arena.Game.Me));
    }

    [Fact]
    public void A_boss_off_guard_takes_far_more_from_each_blow_until_he_has_found_his_feet()
    {
        using var arena = new Arena(level: 15);
        var boss = arena.Dummy(0, 9, Arena.ScorpionKing);
        long usual = Harm();
        arena.Game.OnServer(_ => arena.On<Buffs>().Give(boss, Casts.OffGuard));
        Assert.InRange(Harm(), usual * 2, usual * 3);
        arena.Play(4.5);
        Assert.InRange(Harm(), usual * .75, usual * 1.25);

        long Harm() => arena.Game.OnServer(me =>
        {
            long health = boss.Sheet[EnumAttributeType.HP];
            var bash = arena.Game.Server.Tables.Get<SkillRow>(10101);
            for (int blow = 0; blow < 50; blow++) arena.On<Blows>().Strike(me, bash, [boss]);
            return health - boss.Sheet[EnumAttributeType.HP];
        });
    }

    [Fact]
    public void Two_warnings_at_once_each_get_their_own_size()
    {
        using var arena = new Arena();
        foreach (int radius in (int[])[2, 5])
            ShowSkillRange.Instance.ShowRange(false, ESkillSelectType.TargetWithCircle, null, radius, 0, 5000, new(radius, 0, 0), default);
        arena.Game.Until(() => Warnings().Count() == 2);

        Assert.All(Warnings().Cast<ShowCircleRange>(), circle => Assert.Equal(circle.Node.Position.X * 2, circle.slice.LocalScale.X));
    }

    [Theory]
    [InlineData(stun, Stun), InlineData(root, Immobilize), InlineData(knockDown, Down), InlineData(freeze, Idle)]
    public void Control_holds_the_player_until_it_ends(int buff, EntityLogicStateType state)
    {
        using var arena = new Arena();
        var wolf = arena.Dummy(0, 6);
        Give(arena, buff);
        Give(arena, buff);      // renewed

        arena.Press(0);
        arena.Play(1);
        Assert.Equal((state, Arena.Middle.Y), (arena.State, arena.User.position.Z));

        arena.Play(2);
        Assert.Equal(1, arena.User.characterInstance!.Node.GetBelow<Animator>()!.Speed);
        arena.Press(0);
        arena.Game.Until(() => Arena.IsHurt(wolf));
    }

    [Theory]
    [InlineData(stun, true), InlineData(knockDown, true), InlineData(freeze, true), InlineData(knockDown, false)]
    public void Who_was_striking_when_a_blow_held_him_strikes_on_when_it_lets_go(int buff, bool hasHit)
    {
        using var arena = new Arena(EnumProfession.ChangGong);
        var foe = arena.Dummy(0, 2);
        arena.Press(0);
        arena.Game.Until(() => hasHit ? Arena.IsHurt(foe) : arena.Game.Me.Fighter.Launches.Exists(hit => hit.At > arena.Game.Server.Clock.Now));
        arena.Game.OnServer(me => arena.On<Buffs>().Give(me, buff));
        arena.Play(1);
        long health = foe.Sheet[EnumAttributeType.HP];
        arena.Play(4);
        Assert.True(foe.Sheet[EnumAttributeType.HP] < health);
    }

    [Theory]
    [InlineData(stun, knockDown, Down, Down), InlineData(knockDown, stun, Down, Stun)]
    [InlineData(stun, root, Stun, Immobilize), InlineData(freeze, stun, Idle, Stun)]
    public void Of_two_controls_the_worse_shows_and_the_other_for_as_long_as_it_lasts(
        int first, int second, EntityLogicStateType both, EntityLogicStateType left)
    {
        using var arena = new Arena();
        Give(arena, first);
        arena.Play(1);
        Give(arena, second);
        Assert.Equal(both, arena.State);
        arena.Play(1.4);
        Assert.Equal(left, arena.State);
        arena.Play(1.5);
        Assert.Equal(Idle, arena.State);
    }

    [Fact]
    public void An_act_that_loops_ends_with_its_buff()
    {
        const int dance = 1;
        using var arena = new Arena();
        TestGame.PutRows<BuffPrototype>("""<buff id="1" buffAnimation="sing" buffAnimationloop="1" />""");

        arena.User.buffManager!.OperateBuff((int)BuffManager.EnumOperate.Add, [new() { BuffId = dance }]);
        arena.Play(3);
        Assert.Equal(BuffAni, arena.State);

        arena.User.buffManager.OperateBuff((int)BuffManager.EnumOperate.Delete, [new() { BuffId = dance }]);
        Assert.Equal(Idle, arena.State);
    }

    [Theory]
    [InlineData(slam, true), InlineData(mothersFissure, false)]
    public void A_stun_breaks_off_a_cast_that_is_being_charged_but_not_a_mark_of_the_storys_bosses(int skill, bool breaks)
    {
        using var arena = new Arena(level: 15);
        var boss = arena.Dummy(0, 9, Arena.ScorpionKing);
        arena.Game.OnServer(me => arena.On<Casts>().Cast(boss, arena.Game.Server.Tables.Get<SkillRow>(skill), me));

        arena.Game.OnServer(_ => arena.On<Buffs>().Give(boss, stun));
        Assert.Equal(breaks, Arena.Seen(boss)!.GetStateBase()!.GetLogicStateType() == Stun);
        arena.Play(2.8);

        Assert.Equal(!breaks, Arena.IsHurt(arena.Game.Me));
    }

    [Fact]
    public void A_shield_takes_the_poison_and_the_list_counts_both_down()
    {
        using var arena = new Arena();
        Give(arena, ward);
        Give(arena, poison);
        arena.Play(2.2);
        Assert.False(Arena.IsHurt(arena.Game.Me));
        Assert.True(arena.Part("Shield_Slider").Active);

        arena.Game.Click(arena.Screen, "BuffButton");
        var list = arena.Game.Shown<BuffPanel>(EnumUIType.BuffPanel);
        var times = list.Node.GetAllBelow<BuffItemUI>().Select(row => row.Node.Find("lastTime")!.Get<Label>()!.Text);
        Assert.Equal(["00:00:10", "00:00:04"], times);

        arena.Game.Pass(11);
        Assert.Equal(["00:00:00", "00:00:00"], times);
        Assert.False(arena.Part("Shield_Slider").Active || arena.Part("BuffButton").Active);
    }

    [Theory]
    [InlineData(fissure, 0), InlineData(mothersFissure, 40)]
    public void A_shield_takes_a_marked_blow_but_not_the_share_of_health_that_the_storys_bosses_take(int skill, int percent)
    {
        const int strongWard = ward + 2;
        using var arena = new Arena(level: 15);
        var boss = arena.Dummy(0, 9, Arena.ScorpionKing);
        Give(arena, strongWard);
        var sheet = arena.Game.Me.Sheet;
        arena.Game.OnServer(me => arena.On<Blows>().Strike(boss, me.Server.Tables.Get<SkillRow>(skill), [me]));
        Assert.Equal(percent, 100 - 100.0 * sheet[EnumAttributeType.HP] / sheet[EnumAttributeType.MaxHP], .1);
        arena.Game.Pass(.5);
        Assert.Equal(percent > 0, TestGame.Reads(Lang.StepOut));
    }

    [Fact]
    public void A_pets_weaker_help_takes_the_place_of_his_own_only_when_that_is_worn_down()
    {
        const int strongWard = ward + 3, spring = 1301, strongSpring = spring + 3;
        using var arena = new Arena();
        foreach (int buff in (int[])[strongWard, strongSpring, ward, spring]) Give(arena, buff);
        Assert.Equal([strongWard, strongSpring], arena.User.buffManager!.buffList.Keys);

        arena.Game.OnServer(me => arena.On<Blows>().Hurt(me, 2000, me));
        Give(arena, ward);
        Assert.Equal([strongSpring, ward], arena.User.buffManager.buffList.Keys);
    }

    [Fact]
    public void The_bar_of_the_shields_shows_the_newest_which_is_struck_first_and_stays_until_the_last_is_gone()
    {
        const int mirror = 2102;
        using var arena = new Arena();
        Give(arena, mirror);
        Give(arena, ward);
        arena.Game.OnServer(me => arena.On<Blows>().Hurt(me, 100, me));
        Assert.Equal(.75f, arena.Part("Shield_Slider").Get<UIProgressTween>()!.spriteFG!.Value);
        arena.Game.Pass(10.5);      // the mirror's time is up
        Assert.True(arena.Part("Shield_Slider").Active);
        arena.Game.Pass(2);
        Assert.False(arena.Part("Shield_Slider").Active);
    }

    [Fact]
    public void A_buff_goes_with_him_into_the_next_scene_and_ends_there()
    {
        const int glow = 2503;
        using var arena = new Arena(level: 40);
        Give(arena, ward);

        arena.Enter(Arena.BuriedCity);
        Assert.True(ParticelAttachManager.Instance.CheckAttachFx(arena.User.entityId, glow) && arena.Part("Shield_Slider").Active);

        arena.Game.Pass(12);
        Assert.False(ParticelAttachManager.Instance.CheckAttachFx(arena.User.entityId, glow) || arena.Part("Shield_Slider").Active);
    }

    [Fact]
    public void A_curse_changes_his_body_and_gives_back_first_the_one_that_he_had_taken_on_and_then_his_own()
    {
        using var arena = new Arena();
        string own = Body();
        Give(arena, bronze);
        arena.Game.Until(() => Body() != own);
        string taken = Body();
        Give(arena, clay);
        arena.Game.Until(() => Body().Contains("Body_Clay"));
        arena.Game.Pass(7);
        Assert.Equal(taken, Body());
        arena.Game.Pass(9);
        Assert.Equal(own, Body());

        string Body() => arena.User.characterInstance!.Node.GetBelow<Animator>()?.Node.Name ?? "";
    }

    [Fact]
    public void A_monster_attacks_who_comes_near_gives_up_when_he_is_far_and_goes_home_whole()
    {
        using var arena = new Arena(level: 15);
        var boss = arena.Spawn(Arena.ScorpionKing, 0, 7);
        arena.Game.Until(() => Arena.IsHurt(arena.Game.Me));
        Assert.True(arena.User.IsInBattle(boss.Id));
        Assert.Equal(boss.Id, TargetManager.Instance.curTargetId);

        arena.Game.OnServer(me =>
        {
            arena.On<Blows>().Hurt(boss, 100, me);
            me.JumpTo(boss.Home + new Vector2(26, 0));
        });
        arena.Game.Pass(8);

        Assert.False(arena.User.IsInBattle(boss.Id) || Arena.IsHurt(boss));
        Assert.True(boss.DistanceTo(boss.Home) <= 1);
    }

    [Fact]
    public void A_name_is_red_once_however_often_it_is_said_and_a_new_list_clears_it()
    {
        using var arena = new Arena();
        var wolf = arena.Dummy(0, 3);
        arena.Play(.5);
        string peaceful = Plate();

        Tell(new GCAddEnterBattle { Guid = wolf.Id }, new GCAddEnterBattle { Guid = wolf.Id }, new GCDelEnterBattle { Guid = wolf.Id });
        Assert.False(arena.User.IsInBattle(wolf.Id));
        Tell(new GCAddEnterBattle { Guid = wolf.Id });
        Assert.NotEqual(peaceful, Plate());
        Tell(new GCEnterBattles());
        Assert.Equal(peaceful, Plate());

        void Tell(params PacketDistributed[] messages) => arena.Game.OnServer(me => Array.ForEach(messages, me.Send));

        string Plate() => Node.FindComponents<Label>()
            .Where(label => label.Running && label.Text.Contains(Arena.Seen(wolf)!.entityName))
            .Select(label => $"{label.Text} {label.Colour}").Single();
    }

    [Fact]
    public void A_pack_that_comes_one_way_spreads_round_him()
    {
        using var arena = new Arena(level: 30);
        Npc[] pack = [.. Enumerable.Range(5, 4).Select(ahead => arena.Spawn(Arena.Wolf, 0, ahead))];

        arena.Game.OnServer(me => Array.ForEach(pack, wolf => arena.On<Minds>().Engage(wolf, me)));
        arena.Game.Pass(9);

        Assert.All(pack, wolf => Assert.DoesNotContain(pack, other => other != wolf && other.DistanceTo(wolf) < .8f));
    }

    [Fact]
    public void A_large_boss_steps_back_from_who_runs_right_into_it()
    {
        using var arena = new Arena(level: 60);
        var king = arena.Spawn(Arena.ScorpionKing, 0, .2f);

        arena.Game.OnServer(me => arena.On<Minds>().Engage(king, me));
        arena.Game.Pass(9);

        Assert.InRange(king.DistanceTo(arena.Game.Me), king.Radius * 2, king.Radius * 4);
    }

    [Fact]
    public void A_monster_of_the_scene_comes_again_as_another()
    {
        using var arena = new Arena();
        var row = arena.Game.Server.Tables.All<SpawnRow>().Where(spawn => spawn.NpcId == Arena.Wolf)
            .MinBy(spawn => Vector2.Distance(spawn.BirthPos, Arena.Middle))!;
        var wolf = (Npc)arena.Game.OnServer(me => me.Place!.Spawn(row));

        arena.Game.OnServer(me => arena.On<Blows>().Hurt(wolf, long.MaxValue / 2, me));
        arena.Game.Pass(16);

        var next = Assert.Single(arena.Game.Me.Place!.Npcs);
        Assert.True(next.Id != wolf.Id && Arena.Seen(next) is { IsDeath: false });
    }

    static void Give(Arena arena, int buff) => arena.Game.OnServer(me => arena.On<Buffs>().Give(me, buff));

    static IEnumerable<ShowRangeBase> Warnings() => Node.FindComponents<ShowRangeBase>().Where(shape => shape.Running);
}
