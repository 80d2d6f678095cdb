using com.quarn.common.message;
using Engine;
using Server;
using static EnumProfession;

namespace Tests.ClientRoom.Combat;

public sealed class FightTests
{
    [Theory]
    [InlineData(JianDun), InlineData(ChangDao), InlineData(ChangGong), InlineData(FaShi)]
    public void One_press_walks_into_range_and_chains_three_blows_until_the_wolf_is_dead(EnumProfession profession)
    {
        using var arena = new Arena(profession);
        var wolf = arena.Spawn(Arena.Wolf, 0, 14);
        var blows = new HashSet<object?>();
        int numbers = 0;
        MessageController.Instance.AddNotification(NotificationNames.USER_CAST_SKILL, cast => blows.Add(cast.Content));
        MessageController.Instance.AddNotification(NotificationNames.SHOW_HUD_NUM, _ => numbers++);

        arena.Press(0);
        arena.Game.Until(() => Arena.Seen(wolf)!.IsInDeathState());
        arena.Play(1);

        Assert.Equal(3, blows.Count);
        Assert.True(numbers >= 5);
        Assert.True(arena.User.curExp > 0 && arena.User.SkillExp > 0);
        Assert.Null(TargetManager.Instance.curTarget);
        Assert.Equal(EntityLogicStateType.Idle, arena.State);
        arena.Game.Pass(6);
        Assert.Null(Arena.Seen(wolf));
        Assert.False(arena.User.IsEnterFight);
        Assert.Equal(0, SkillMissilesManager.Instance.Count);
    }

    [Fact]
    public void Four_pictures_a_second_are_enough_for_blow_upon_blow()
    {
        using var arena = new Arena(level: 10);
        arena.Dummy(0, 2);
        int blows = 0;
        MessageController.Instance.AddNotification(NotificationNames.USER_CAST_SKILL, _ => blows++);
        arena.Press(0);
        arena.Game.Frames(48, .25f);
        Assert.InRange(blows, 15, 17);      // each takes .6 s
    }

    [Fact]
    public void He_follows_a_wolf_that_strolls_off_and_leaves_it_lying()
    {
        using var arena = new Arena(level: 10);
        var wolf = arena.Spawn(Arena.Wolf, 0, 8);

        arena.Press(0);
        arena.Game.OnServer(_ => wolf.WalkTo(wolf.Position + new System.Numerics.Vector2(0, 5)));
        arena.Game.Until(() => !wolf.IsAlive);
        arena.Play(1.5);

        Assert.Equal("dead", Arena.Seen(wolf)!.characterInstance!.Node.GetBelow<Animator>()!.State);
    }

    [Fact]
    public void A_click_selects_a_wolf()
    {
        using var arena = new Arena();
        var wolf = arena.Dummy(2, 2);

        arena.Game.ClickAt(wolf.Position.X, wolf.Position.Y);

        Assert.Equal(wolf.Id, TargetManager.Instance.curTargetId);
    }

    [Fact]
    public void The_line_round_the_selected_stays_with_him_and_not_with_the_body_that_he_leaves()
    {
        const int clay = 2401;
        using var arena = new Arena();
        var wolf = arena.Dummy(0, 4);
        TargetManager.Instance.SelectTarget(wolf.Id);
        var own = Body();
        arena.Game.OnServer(_ => arena.On<Buffs>().Give(wolf, clay));
        arena.Game.Until(() => Body() is { } other && other != own);
        Assert.Equal((false, true), (HasLine(own), HasLine(Body())));

        Node? Body() => Arena.Seen(wolf)!.characterInstance!.GetModelObj();
        static bool HasLine(Node? body) => body!.GetBelow<Renderer>(inactiveToo: true)!.Line is not null;
    }

    [Fact]
    public void The_switch_button_goes_round_the_enemies_and_passes_over_people()
    {
        const int foeRing = 2003, bossRing = 2004;
        using var arena = new Arena();
        arena.Spawn(Arena.Guard, 1, 1);
        Npc near = arena.Dummy(0, 4), boss = arena.Dummy(0, 12, Arena.ScorpionKing);

        foreach (var (wanted, ring) in new[] { (near, foeRing), (boss, bossRing), (near, foeRing) })
        {
            arena.Game.Click(arena.Screen, "SwitchTarget");
            Assert.Equal(wanted.Id, TargetManager.Instance.curTargetId);
            Assert.True(ParticelAttachManager.Instance.CheckAttachFx(wanted.Id, ring));
            Assert.True(arena.Part("OtherCharacter/objectNode").Active);
        }
        Assert.False(ParticelAttachManager.Instance.CheckAttachFx(boss.Id, bossRing));
    }

    [Theory]
    [InlineData(ChangDao, 1, 0, 7, 3, 4)]           // a strip: behind the target, and beside it
    [InlineData(ChangGong, 2, .5f, 12, -2.5f, 8)]
    [InlineData(FaShi, 2, 2, 4, 0, 8.5f)]           // a circle round the target
    public void An_area_hurts_those_inside_and_no_others(EnumProfession profession, int slot, float inX, float inZ, float outX, float outZ)
    {
        using var arena = new Arena(profession, level: 30);
        Npc main = arena.Dummy(0, 4), inside = arena.Dummy(inX, inZ), outside = arena.Dummy(outX, outZ);
        TargetManager.Instance.SelectTarget(main.Id);

        arena.Press(slot);
        arena.Play(.9);

        Assert.Equal([true, true, false], new[] { main, inside, outside }.Select(Arena.IsHurt));
    }

    [Theory]
    [InlineData(JianDun, 3, 9, 7.5f, 9)]        // a charge
    [InlineData(ChangGong, 3, 4, -5, 4)]        // a jump back
    [InlineData(ChangDao, 3, 2, 0, 7)]          // a knock-back
    [InlineData(ChangDao, 3, 2, 0, 5.6f, 10)]   // one that a wall ends
    [InlineData(ChangDao, 5, 9, 0, 1.4f)]       // a drag
    public void A_skill_moves_the_figures_to_where_the_server_has_them(
        EnumProfession profession, int slot, float start, float he, float it, float east = 0)
    {
        using var arena = new Arena(profession, level: 30);
        if (east != 0) arena.Enter(Arena.Oasis, Arena.Middle + new System.Numerics.Vector2(east, 0));
        var wolf = arena.Dummy(0, start);

        arena.Press(slot);
        arena.Play(1.4);

        Assert.Equal(Arena.Middle.Y + it, Arena.Seen(wolf)!.position.Z, .3);
        Assert.Equal(Arena.Seen(wolf)!.position.Z, wolf.Position.Y, .1);
        if (he != 0) Assert.Equal(Arena.Middle.Y + he, arena.User.position.Z, .3);
        Assert.Equal(arena.User.position.Z, arena.Game.Me.Position.Y, 1.5);
        Assert.True(Arena.IsHurt(wolf));
    }

    [Theory]
    [InlineData(JianDun), InlineData(ChangDao), InlineData(ChangGong), InlineData(FaShi)]
    public void Every_skill_of_a_profession_is_taken_by_the_server_and_leaves_nothing_behind(EnumProfession profession)
    {
        using var arena = new Arena(profession, level: 60);
        arena.Dummy(0, 3);
        for (int slot = 1; slot <= 6; slot++)
        {
            var skill = UserSkillManager.Instance.GetSkillByID(UserSkillManager.Instance.GetSkillIdByPosIndex(slot - 1))!;
            arena.Press(slot);
            arena.Game.Until(skill.IsCD);
            TargetManager.Instance.Clear();
            arena.Play(2.5);
        }
        arena.Game.Pass(20);

        Assert.Equal(0, SkillMissilesManager.Instance.Count);
        Assert.Empty(arena.User.buffManager!.buffList);
        Assert.DoesNotContain(Engine.Node.FindComponents<ShowRangeBase>(), shape => shape.Running);
    }

    [Theory]
    [InlineData(1, true), InlineData(20, false)]
    public void A_skill_that_found_nobody_comes_after_the_first_blow_only_if_that_follows_soon(double seconds, bool comes)
    {
        const int shove = 3;
        using var arena = new Arena(ChangDao, level: 10);
        var skill = UserSkillManager.Instance.GetSkillByID(UserSkillManager.Instance.GetSkillIdByPosIndex(shove - 1))!;
        arena.Press(shove);
        arena.Game.Pass(seconds);
        arena.Dummy(0, 2);

        arena.Press(0);
        arena.Play(2);

        Assert.Equal(comes, skill.IsCD());
    }

    [Fact]
    public void A_skill_that_is_pressed_during_a_blow_comes_next_though_he_strikes_on()
    {
        const int shove = 3;
        using var arena = new Arena(ChangDao, level: 10);
        var skill = UserSkillManager.Instance.GetSkillByID(UserSkillManager.Instance.GetSkillIdByPosIndex(shove - 1))!;
        arena.Dummy(0, 2);
        arena.Press(0);
        arena.Game.Until(() => arena.State == EntityLogicStateType.Fight);

        arena.Press(shove);
        arena.Press(0);
        arena.Play(2);

        Assert.True(skill.IsCD());
    }

    [Fact]
    public void The_bar_sweeps_cooldowns_and_unlocks_its_slots_with_the_level()
    {
        using var arena = new Arena(level: 6);
        arena.Dummy(0, 2);
        Assert.Equal([false, false, false, true], Shown("Lock"));

        arena.Press(2);
        arena.Game.Frames(3);
        Assert.Equal([true, true, true, false], Shown("CD"));
        arena.Play(1);
        Assert.Equal([false, true, false, false], Shown("CD"));

        arena.Game.OnServer(me => arena.On<Levels>().Raise(me, 10));
        Assert.Equal([false, false, false, false], Shown("Lock"));
        Assert.Equal([false, true, false, false], Shown("CD"));

        IEnumerable<bool> Shown(string part) => Enumerable.Range(1, 4).Select(slot => arena.Part($"btn_skill_{slot}/{part}").Active);
    }

    [Fact]
    public void Too_little_mana_gives_a_tip_and_casts_nothing()
    {
        using var arena = new Arena();
        var wolf = arena.Dummy(0, 2);
        arena.Game.OnServer(me => me.Sheet[EnumAttributeType.MaxMP] = 1);

        arena.Press(1);
        arena.Play(.5);

        Assert.True(TestGame.Reads(Lang.PlayerMPNotEnough));
        Assert.False(Arena.IsHurt(wolf));
    }

    [Fact]
    public void The_server_takes_no_cast_that_an_honest_client_would_not_send()
    {
        const int chop = 10001, bash = 10101, quake = 10501, fireball = 50101;
        using var arena = new Arena();
        Npc near = arena.Dummy(0, 2), far = arena.Dummy(0, 12), guard = arena.Spawn(Arena.Guard, 1, 1);

        foreach (var (skill, target) in new[] { (quake, near), (fireball, near), (chop, far), (chop, guard) }) Send(skill, target);
        arena.Play(1);
        Assert.DoesNotContain([near, far, guard], Arena.IsHurt);

        long mana = arena.User.curMp;
        for (int i = 0; i < 5; i++) Send(bash, near, also: far);
        Assert.InRange(mana - arena.User.curMp, 1, 10);
        arena.Play(1);
        Assert.Equal([true, false], new[] { near, far }.Select(Arena.IsHurt));

        void Send(int skill, Npc target, Npc? also = null)
        {
            SkillModule.SendUserSkill(arena.User.entityId, default, default, [target.Id, (also ?? target).Id], skill, target.Id, 0);
            arena.Game.Frames(2);
        }
    }

    [Fact]
    public void A_skill_that_begins_before_the_last_was_cleared_plays_to_its_end()
    {
        const int chop = 10001;
        using var arena = new Arena();
        var stages = new SkillState.SkillStateManager(arena.User);
        stages.EnterState(SkillState.EnumSkillState.Finish);

        stages.RefreshSkill(PrototypeManager.Instance.GetPrototype<SkillLogicPrototype>(chop));
        stages.Play();

        Assert.False(stages.IsFinish());
    }

    [Fact]
    public void A_skill_that_is_moved_or_raised_keeps_its_cooldown_and_an_emptied_slot_holds_nothing()
    {
        const int bash = 10101;
        using var arena = new Arena();
        var skills = UserSkillManager.Instance;
        skills.StartCD(bash);
        var moved = new GCSkillSetResult { Result = 1 };
        moved.AddSkillInfos(new() { SkillId = bash, Postion = 2 });
        moved.AddSkillInfos(new() { SkillId = 0, Postion = 1 });

        arena.Game.OnServer(me => me.Send(moved));
        arena.Game.OnServer(me => me.Send(new GCLearnSkillResult { Result = 1, OldSkillID = bash, SkillID = bash + 1 }));

        Assert.Null(skills.GetSkillByID(skills.GetSkillIdByPosIndex(0)));
        var raised = skills.GetSkillByID(skills.GetSkillIdByPosIndex(1))!;
        Assert.Equal((2, true), (raised.SkillLearnConfig!.level, raised.IsCD()));
        Assert.False(skills.CanLearnSkill(PrototypeManager.Instance.GetPrototype<SkillLearnPrototype>(bash + 4)));
    }
}
