using Server;
using Vector2 = System.Numerics.Vector2;
using Vector3 = System.Numerics.Vector3;

namespace Tests.ClientRoom.Combat;

/// <summary>Things that come between the player and what he is doing.</summary>
public sealed class FightSetbackTests
{
    const int gore = 90011, stun = 101, root = 201, leapSlot = 3, wardSlot = 4, bronzeSlot = 6;

    [Theory]
    [InlineData(true), InlineData(false)]
    public void Who_is_thrown_back_lands_where_the_server_has_him_though_he_walks_or_strikes(bool walks)
    {
        using var arena = new Arena(EnumProfession.ChangGong, level: 10);
        var boar = arena.Dummy(0, 1.5f, Arena.Boar);
        Gore(arena, boar);
        if (walks) arena.User.DoMoveEvent<AStarMoveEvent>(arena.User.position + new Vector3(0, 0, -3));
        arena.Game.Until(() => arena.User.skillMoveState == ESkillMoveState.HitBack);
        var landing = arena.Game.Me.Position;

        if (!walks) arena.User.CastSkill(UserSkillManager.Instance.CurNormalSkillId);
        arena.Game.Until(() => arena.User.skillMoveState == ESkillMoveState.None);
        Assert.Equal(landing.Y, arena.User.position.Z, .2);

        arena.Play(3);
        Assert.True(Vector2.Distance(arena.Game.Me.Position, new(arena.User.position.X, arena.User.position.Z)) < .1f);
    }

    [Fact]
    public void Who_is_thrown_back_in_the_middle_of_his_blows_strikes_on()
    {
        using var arena = new Arena(EnumProfession.ChangGong, level: 10);
        var boar = arena.Dummy(0, 1.5f, Arena.Boar);
        arena.Press(0);
        arena.Game.Until(() => arena.State == EntityLogicStateType.Fight);
        Gore(arena, boar);
        arena.Game.Until(() => arena.User.skillMoveState == ESkillMoveState.HitBack);
        AssertStrikesOn(arena, boar);
    }

    [Theory]
    [InlineData(1), InlineData(3)]
    public void A_skill_is_followed_by_blows_though_slow_frames_end_it_before_its_cooldown(int longFrames)
    {
        using var arena = new Arena(level: 10);
        var wolf = arena.Dummy(0, 2);
        arena.Press(0);
        arena.Game.Frames(11, .2f);
        arena.Press(1);
        arena.Game.Frames(longFrames, .2f);
        arena.Game.Frames(2);
        AssertStrikesOn(arena, wolf);
    }

    [Theory]
    [InlineData(EnumProfession.ChangGong, 3)]
    [InlineData(EnumProfession.JianDun, 6)]
    public void Who_leaps_back_from_his_foe_or_rushes_at_him_strikes_on(EnumProfession profession, float metres)
    {
        using var arena = new Arena(profession, level: 10);
        var wolf = arena.Dummy(0, metres);
        arena.Press(leapSlot);
        arena.Game.Until(() => arena.User.skillMoveState != ESkillMoveState.None);
        AssertStrikesOn(arena, wolf);
    }

    [Fact]
    public void Whom_a_spell_gives_another_body_strikes_on()
    {
        const int clay = 2401;
        using var arena = new Arena();
        var foe = arena.Dummy(0, 2);
        arena.Press(0);
        arena.Game.Until(() => arena.State == EntityLogicStateType.Fight);
        arena.Game.OnServer(me => arena.On<Buffs>().Give(me, clay));
        AssertStrikesOn(arena, foe);
    }

    [Fact]
    public void Who_is_killed_in_a_leap_lies_where_it_ends()
    {
        using var arena = new Arena(EnumProfession.ChangGong, level: 10);
        var wolf = arena.Dummy(0, 3);
        arena.Press(leapSlot);
        arena.Game.Until(() => arena.User.skillMoveState == ESkillMoveState.JumpBack);

        arena.Game.OnServer(me => arena.On<Blows>().Hurt(me, me.Sheet[EnumAttributeType.HP], wolf));

        Assert.Equal(arena.Game.Me.Position.Y, arena.User.position.Z, .1);
    }

    [Fact]
    public void A_click_on_the_ground_during_the_killing_blow_is_followed_after_it()
    {
        using var arena = new Arena();
        var wolf = arena.Dummy(0, 2);
        arena.Press(0);
        arena.Game.Until(() => arena.State == EntityLogicStateType.Fight);
        var goal = arena.User.position + new Vector3(-4, 0, 0);

        arena.User.DoMoveEvent<AStarMoveEvent>(goal);
        arena.Game.OnServer(me => arena.On<Blows>().Hurt(wolf, long.MaxValue / 2, me));
        arena.Play(3);

        Assert.Equal(goal.X, arena.User.position.X, .3);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_walk_that_a_blow_puts_off_ends_with_his_life_and_with_the_place(bool dies)
    {
        using var arena = new Arena();
        arena.Dummy(0, 2);
        arena.Press(0);
        arena.Game.Until(() => arena.State == EntityLogicStateType.Fight);
        arena.User.DoMoveEvent<AStarMoveEvent>(arena.User.position + new Vector3(-6, 0, 0));
        if (dies)
        {
            arena.Game.OnServer(me => arena.On<Blows>().Hurt(me, me.Sheet[EnumAttributeType.HP], me));
            arena.Play(1);
            arena.Game.OnServer(me => arena.On<Revivals>().Rise(me, here: true));
            arena.Game.Until(() => !arena.User.IsDeath);
        }
        else arena.Enter(Arena.Oasis, Arena.Middle);
        arena.Play(2);
        Assert.Equal(Arena.Middle.X, arena.User.position.X, 1.0);

        arena.Dummy(0, 2);
        arena.Press(0);
        arena.Play(2);

        Assert.Equal(Arena.Middle.X, arena.User.position.X, 1.0);
    }

    [Theory]
    [InlineData(wardSlot, 0, true), InlineData(null, root, true), InlineData(0, 0, false)]
    public void A_ward_or_a_snare_only_holds_him_up_on_his_way_but_a_blow_ends_it(int? press, int buff, bool arrives)
    {
        using var arena = new Arena(level: 15);
        var wolf = arena.Dummy(2, 8);
        float goal = Arena.Middle.Y + 25;
        AIController.Instance.DoMove<AStartMovePosition>(arena.User, new(Arena.Middle.X, 0, goal), 1, [new ActionQueue()]);
        arena.Play(1);
        TargetManager.Instance.SelectTarget(wolf.Id);       // it bites at him
        if (press is { } slot) arena.Press(slot);
        if (buff > 0) arena.Game.OnServer(me => arena.On<Buffs>().Give(me, buff));
        arena.Play(9);

        Assert.Equal((arrives, !arrives), (Math.Abs(arena.User.position.Z - goal) < 2, Arena.IsHurt(wolf)));
        Assert.False(IsOpen(EnumUIType.AutoFindPathTipPanel));
    }

    [Fact]
    public void Who_has_felled_one_foe_strikes_the_next_who_fights_him_and_leaves_the_others_alone()
    {
        using var arena = new Arena(level: 10);
        var (first, bystander, second) = (arena.Dummy(0, 2), arena.Dummy(1, 2), arena.Dummy(0, -5));
        arena.Press(0);
        arena.Game.Until(() => Arena.IsHurt(first));
        arena.Game.OnServer(me => arena.On<Minds>().Engage(second, me));
        long unhurt = bystander.Sheet[EnumAttributeType.HP];
        arena.Game.OnServer(me => arena.On<Blows>().Hurt(first, long.MaxValue / 2, me));
        AssertStrikesOn(arena, second);
        Assert.Equal(unhurt, bystander.Sheet[EnumAttributeType.HP]);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Whose_foe_falls_to_another_or_gives_up_before_he_is_there_turns_to_the_next(bool falls)
    {
        using var arena = new Arena(level: 10);
        var (far, biter) = (arena.Dummy(0, 25), arena.Dummy(0, -2));
        TargetManager.Instance.SelectTarget(far.Id);
        arena.Press(0);
        arena.Play(1);
        arena.Game.OnServer(me =>
        {
            arena.On<Minds>().Engage(biter, me);
            if (falls) arena.On<Blows>().Hurt(far, long.MaxValue / 2, me);
            else arena.On<Minds>().Engage(far, me);     // so far away that it gives up at once
        });
        arena.Play(4);
        Assert.Equal((true, true), (Arena.IsHurt(biter), arena.User.position.Z < Arena.Middle.Y + 8));
    }

    [Fact]
    public void Who_goes_home_is_let_go_until_the_player_chooses_him_again()
    {
        using var arena = new Arena(level: 10);
        var (quitter, bystander) = (arena.Dummy(0, 2), arena.Dummy(0, 30));
        arena.Press(0);
        arena.Game.Until(() => Arena.IsHurt(quitter));
        arena.Game.OnServer(me =>
        {
            me.JumpTo(me.Position + new Vector2(0, 20));
            quitter.JumpTo(me.Position);
        });
        arena.Play(1);
        arena.Press(0);
        arena.Game.PlayUntil(() => Arena.IsHurt(bystander));

        TargetManager.Instance.SelectTarget(quitter.Id);
        arena.Press(0);
        arena.Game.PlayUntil(() => Arena.IsHurt(quitter));
    }

    [Fact]
    public void Whom_he_may_strike_no_more_ends_his_fight_and_leads_him_to_nobody_else()
    {
        using var arena = new Arena(level: 10);
        var (foe, bystander) = (arena.Dummy(0, 2), arena.Dummy(0, 8));
        arena.Press(0);
        arena.Game.Until(() => Arena.IsHurt(foe));
        arena.Game.OnServer(me =>
        {
            arena.On<Sides>().Truces.Add((_, target) => target == foe);
            arena.On<Sides>().Retell(me);
        });
        arena.Play(6);
        Assert.False(Arena.IsHurt(bystander));
    }

    [Fact]
    public void Who_strikes_a_foe_on_his_way_fells_him_and_goes_on_though_the_next_one_bites()
    {
        using var arena = new Arena(level: 15);
        var (wolf, next) = (arena.Dummy(0, 4), arena.Dummy(3, 4));
        var goal = new Vector3(Arena.Middle.X, 0, Arena.Middle.Y + 15);
        MapTransferManager.TransferMapNone(goal, null, offset: 1);
        arena.Press(0);
        arena.Game.Until(() => Arena.IsHurt(wolf));
        FightOn(8);
        Assert.True(arena.User.position.Z < goal.Z - 8);
        arena.Game.OnServer(me => arena.On<Minds>().Engage(next, me));
        arena.Game.OnServer(me => arena.On<Blows>().Hurt(wolf, wolf.Sheet[EnumAttributeType.HP], me));
        arena.Game.PlayUntil(() => TargetManager.Instance.curTarget is null && arena.State != EntityLogicStateType.Fight);
        TargetManager.Instance.SelectTarget(next.Id);       // it bites at him
        FightOn(8);
        Assert.Equal(goal.Z, arena.User.position.Z, 1.5);

        void FightOn(int seconds)
        {
            for (; seconds > 0; seconds--)
            {
                arena.Game.OnServer(me => me.Sheet[EnumAttributeType.FightState] = 1);
                arena.Play(1);
            }
        }
    }

    [Theory]
    [InlineData(EnumUIType.Panel_SmallProgress, false)]
    [InlineData(EnumUIType.ProgressCollectUI, false)]
    [InlineData(EnumUIType.ProgressCollectUI, true)]
    public void What_takes_him_a_few_seconds_is_not_broken_off_by_his_own_next_blow(EnumUIType bar, bool isAutoBattle)
    {
        using var arena = new Arena(level: 10);
        arena.Dummy(0, 2);
        if (isAutoBattle) HangUpManager.Instance.SetState(true);
        else arena.Press(0);
        arena.Game.Until(() => arena.State == EntityLogicStateType.Fight);
        bool isDone = false;
        var done = new ActionQueue();
        done.QueueAction(() => isDone = true);
        SmallProgressManager.Instance.ShowSmallProgress(3, new("digging"), done, null, bar, hideAll: true, isReplace: true);
        arena.Play(3.5);
        Assert.True(isDone);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_click_that_a_stun_has_swallowed_counts_when_it_lets_go_and_does_not_call_him_back_later(bool isFirst)
    {
        const float away = 6;
        using var arena = new Arena();
        arena.Dummy(0, 2);
        arena.Press(0);
        arena.Game.Until(() => arena.State == EntityLogicStateType.Fight);
        if (isFirst) Click();
        arena.Game.OnServer(me => arena.On<Buffs>().Give(me, stun));
        if (!isFirst)
        {
            arena.Play(.5);
            Click();
        }
        arena.Play(5);
        Assert.Equal(Arena.Middle.X - away, arena.User.position.X, 1.0);

        arena.Press(0);
        arena.Play(5);

        Assert.InRange(arena.User.position.X, Arena.Middle.X - away / 2, Arena.Middle.X);     // beside his foe

        void Click() => arena.User.DoMoveEvent<AStarMoveEvent>(arena.User.position + new Vector3(-away, 0, 0));
    }

    [Fact]
    public void Who_pushes_the_stick_while_he_is_stunned_does_not_strike_on()
    {
        using var arena = new Arena();
        var wolf = arena.Dummy(0, 2);
        arena.Press(0);
        arena.Game.Until(() => arena.State == EntityLogicStateType.Fight);
        arena.Game.OnServer(me => arena.On<Buffs>().Give(me, stun));
        arena.Game.Hold(20, Engine.Key.S);
        arena.Play(3);
        long health = wolf.Sheet[EnumAttributeType.HP];
        arena.Play(2);
        Assert.Equal(health, wolf.Sheet[EnumAttributeType.HP]);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Who_taps_a_key_in_mid_blow_strikes_on_only_if_he_asks_for_it(bool asks)
    {
        using var arena = new Arena();
        arena.Dummy(0, 2);
        int blows = 0;
        MessageController.Instance.AddNotification(NotificationNames.USER_CAST_SKILL, _ => blows++);
        arena.Press(0);
        arena.Game.Until(() => blows > 0);
        arena.Game.Hold(5, Engine.Key.S);
        if (asks) arena.Press(0);
        arena.Play(3);
        Assert.Equal(asks, blows > 2);
        Assert.Equal(Arena.Middle.Y, arena.User.position.Z);
    }

    [Fact]
    public void A_click_while_he_was_held_is_forgotten_when_he_has_chosen_another_way_since()
    {
        using var arena = new Arena();
        arena.Dummy(0, 2);
        arena.Press(0);
        arena.Game.Until(() => arena.State == EntityLogicStateType.Fight);
        arena.Game.OnServer(me => arena.On<Buffs>().Give(me, stun));
        arena.Play(.5);
        arena.User.DoMoveEvent<AStarMoveEvent>(arena.User.position + new Vector3(6, 0, 0));
        float goal = Arena.Middle.X - 10;
        MapTransferManager.TransferMapNone(new(goal, 0, Arena.Middle.Y), null, offset: 0);
        arena.Play(8);
        Assert.Equal(goal, arena.User.position.X, 1.0);
    }

    [Fact]
    public void A_cut_line_leaves_a_cooldown_running_as_it_does_on_the_server()
    {
        using var arena = new Arena(level: 20);
        var (game, skills) = (arena.Game, UserSkillManager.Instance);
        int bronze = skills.GetSkillIdByPosIndex(bronzeSlot - 1);
        arena.Press(bronzeSlot);
        arena.Play(1.5);
        int lists = 0;
        MessageController.Instance.AddNotification(NotificationNames.REFRESH_ALL_SKILL_ICON, _ => lists++);

        game.Server.DropAll();
        game.Answer(ok: true);
        game.Until(() => lists > 0 && game.Box is null && !TestGame.IsLoading);

        Assert.True(skills.GetSkillByID(bronze)!.IsCD());
    }

    static void Gore(Arena arena, Npc boar) => arena.Game.OnServer(me =>
    {
        me.Sheet[EnumAttributeType.Evade] = 0;
        arena.On<Casts>().Cast(boar, arena.Game.Server.Tables.Get<SkillRow>(gore), me);
    });

    static void AssertStrikesOn(Arena arena, Npc foe)
    {
        arena.Play(3);
        long health = foe.Sheet[EnumAttributeType.HP];
        arena.Play(3);
        Assert.True(foe.Sheet[EnumAttributeType.HP] < health);
    }
}
