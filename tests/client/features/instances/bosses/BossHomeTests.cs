using com.quarn.common.message;
using Engine.UI;
using Server;
using static Tests.ClientRoom.Features.Instances.InstanceGame;

namespace Tests.ClientRoom.Features.Instances;

public class BossHomeTests
{
    const int redtail = 1001, ironbristle = 1002, lairs = 1821, tally = 55101, charm = 55102;

    static BossHomeModule Module => BossHomeModule.Instance;

    static void Tab(TestGame game, BossHomeUI screen, string words)
    {
        game.Click(screen.Node.GetAllBelow<ShopToggleItem>().First(tab => TestGame.Reads(words, tab)).Node);
        game.Frames(5);
    }

    static BossHomeUI Open(TestGame game)
    {
        game.CloseWindows();
        game.Click(Main.Node.GetAllBelow<MainUIButtonTemplate>().First(button => button.systemOpen == EnumSystemOpen.BossHome).Node);
        return game.Shown<BossHomeUI>(EnumUIType.BossHomeUI);
    }

    [Fact]
    public void A_boss_is_watched_fought_beside_rivals_and_counted_down_until_it_is_back()
    {
        using var game = TestGame.InWorld(level: 19, residents: true);
        var screen = Open(game);
        game.Click(screen, "cb");
        Main.PlayTweenFalse();
        game.Click(screen, "btnFight");
        game.ArriveIn(lairs);
        Assert.True(Main.IsShowSkill);
        Assert.Matches("10:00|09:5.", ClockText);
        HangUpManager.Instance.SetState(true);
        game.Within(30, () => UIControlCenter.UIManager.GetUI<BossHomeRankUI>(EnumUIType.BossHomeRankUI)
            ?.Node.GetBelow<CellList>()!.Count == 3);
        HangUpManager.Instance.Stop();
        game.Slay(npc => npc.Row.Level == 18);
        game.Within(2, () => Module.GetBossReliveTime(redtail) > 0 && Module.GetBossHome(ironbristle)!.Num == 2);
        Assert.NotEmpty(game.Me.Place!.Things.OfType<Drop>());
        Assert.Equal(1, game.OnServer(me => Liveness.Joins(me, Welfare.CalendarTests.BossHunt)));

        game.CloseWindows();
        game.Click(Main, "clock/exit");
        game.ArriveIn(City);
        Assert.False(IsOpen(EnumUIType.BossHomeRankUI));
        Assert.DoesNotContain(game.Server.World.Players, player => player.Place!.IsCopy);
        game.LeaveAndReturn();
        screen = Open(game);
        Assert.Contains("00:04:", screen.Says("2/desc"));
        game.Click(screen, "btnAdd");
        game.Within(2, () => screen.Says("count") == "3/3" && Module.GetBossHome(ironbristle)!.Num == 3);
        Assert.Equal(2, game.Me.Kept<Bag>().Count(tally));
        game.Skip(TimeSpan.FromMinutes(5));
        game.Within(2, () => TestGame.Reads("The boss that you watch is back"));
        game.Within(2, () => screen.Says("2/desc") == "");
    }

    [Fact]
    public void After_a_group_is_chosen_every_boss_can_be_chosen_again_and_a_locked_tab_stays_shut()
    {
        using var game = TestGame.InWorld(level: 22);
        var screen = Open(game);
        Tab(game, screen, "Mountains");
        Assert.Equal(("Old Mountainbone", "Your level is too low"), (screen.Says("lblBossName"), screen.Says("lblTips")));
        Tab(game, screen, "Oasis");
        Assert.Equal("Ironbristle", screen.Says("lblBossName"));     // the strongest that he may fight
        game.Click(screen, "Cells/2");
        Tab(game, screen, "Ancients");
        Assert.Equal("Redtail", screen.Says("lblBossName"));
        Assert.Equal([ironbristle, redtail], Module.GetRedPointData().SelectMany(type => type));
        Assert.Equal(["Lairs"], Bright());
        game.OnServer(me => me.Server.Features.Get<Levels>().Raise(me, 25));
        game.Within(2, () => Bright() is ["Lairs", "Sealed"]);

        string[] Bright() => [.. screen.Part("Grid_Toggle").GetAllBelow<ShopToggleItem>()
            .Where(static tab => tab.Node.Get<Visual>()!.Alpha == 1).Select(static tab => tab.Says("Label"))];
    }

    [Fact]
    public void An_open_window_says_what_keeps_him_from_a_boss_and_follows_a_new_level()
    {
        using var game = TestGame.InWorld(level: 49);
        var screen = Open(game);
        Tab(game, screen, "Sealed");
        game.Click(screen, "Cells/1");
        Assert.Equal("Opens at VIP 2", screen.Says("lblTips"));
        Assert.Matches("VIP .*2", screen.Says("lblRule"));
        Tab(game, screen, "Ancients");
        game.Click(screen, "Cells/0");
        Assert.Equal("Your level is too low", screen.Says("lblTips"));
        game.OnServer(me => me.Server.Features.Get<Levels>().Raise(me, 55));
        game.Within(2, () => screen.Part("btnFight").ActiveInTree);
    }

    [Fact]
    public void Who_comes_before_the_boss_is_back_is_told()
    {
        using var game = TestGame.InWorld(level: 20);
        Module.SendEnterBoss(redtail);
        game.ArriveIn(lairs);
        game.Slay(npc => npc.Row.Level == 18);
        BossHomeModule.SendLeave();
        game.ArriveIn(City);
        Module.SendEnterBoss(redtail);
        game.Within(10, () => TestGame.Reads("The boss isn't back yet"));
    }

    [Fact]
    public void Of_the_bosses_in_a_field_only_those_for_which_he_has_an_attempt_and_the_level_are_worth_anything()
    {
        const int redtails = 18, ironbristles = 23, sandFlyers = 28;       // levels
        using var game = TestGame.InWorld(level: 22);
        Module.SendEnterBoss(redtail);
        game.ArriveIn(lairs);
        Assert.Equal([false], Pays(sandFlyers));
        game.Within(2, () => TestGame.Reads("This boss brings you nothing: you have no attempt left, or it isn't yours"));
        Assert.Equal([true], Pays(redtails));
        game.Pass(seconds: 1);
        Assert.False(TestGame.Reads("The boss has fallen"));        // there is another for him
        Assert.Equal([true], Pays(ironbristles));
        game.Within(2, () => TestGame.Reads("The boss has fallen"));
        game.Skip(TimeSpan.FromMinutes(5));
        game.Within(5, () => game.Me.Place!.Npcs.Count(npc => npc.IsAlive) == 3);
        Assert.Equal([true, false], Pays(redtails, ironbristles));

        bool[] Pays(params int[] levels) => [.. levels.Select(level =>
        {
            game.OnServer(me => me.Kept<Purse>().Amounts[EnumAttributeType.Exp] = 0);
            game.Slay(npc => npc.Row.Level == level);
            return game.Me.Kept<Purse>()[EnumAttributeType.Exp] > 0;
        })];
    }

    [Fact]
    public void After_his_boss_has_fallen_he_strikes_at_none_that_isnt_his_unless_he_chooses_it_and_is_told_with_the_first_blow()
    {
        const int sandFlyer = 18203;
        using var game = TestGame.InWorld(level: 22);
        Module.SendEnterBoss(ironbristle);
        game.ArriveIn(lairs);
        game.Slay(npc => npc.Row.Id != sandFlyer);
        game.Pass(seconds: 1);
        Strike();
        game.Pass(seconds: 5);
        Assert.Null(TargetManager.Instance.curTarget);
        TargetManager.Instance.SelectTarget(EntityManager.Instance.GetEntityForSid<NPCEntity>(sandFlyer)[0]);
        Strike();
        game.Within(10, () => TestGame.Reads("This boss brings you nothing"));
        Assert.True(game.Me.Place!.Npcs.Single(npc => npc.Row.Id == sandFlyer).IsAlive);

        static void Strike() => EntityManager.User!.CastSkill(UserSkillManager.Instance.CurNormalSkillId);
    }

    [Fact]
    public void A_sealed_boss_takes_its_charm_at_the_kill_and_the_stay_ends_on_time()
    {
        using var game = TestGame.InWorld(level: 30);
        var screen = Open(game);
        Tab(game, screen, "Sealed");
        game.Click(screen, "btnFight");
        game.ArriveIn(1824);
        Assert.Equal(2, game.Me.Kept<Bag>().Count(charm));
        game.Slay();        // also the one above his level, which takes and gives nothing
        game.Pass(seconds: 1);
        Assert.Equal(1, game.Me.Kept<Bag>().Count(charm));
        game.Skip(TimeSpan.FromMinutes(10));
        game.ArriveIn(City);
        Assert.Null(ClockText);
    }

    [Fact]
    public void The_boss_of_an_identity_needs_one_and_is_walked_to_and_auto_fight_comes_along()
    {
        using var game = TestGame.InWorld(level: 45);
        var screen = Open(game);
        Tab(game, screen, "Feud");
        game.Click(screen, "btnFight");
        game.Within(1, () => TestGame.Reads("Choose an identity"));
        game.OnServer(me => me.Kept<Identity>().Camp = 11);
        Module.SendEnterBoss(5001);
        game.ArriveIn(1826);
        var breaker = game.Me.Place!.Npcs.Single();
        var usual = new Npc(game.Server, breaker.Row);
        Assert.True(breaker.Sheet[Stat.MaxHP] > usual.Sheet[Stat.MaxHP]);       // it lasts as long for who is above those for whom it opens
        Assert.Equal(usual.Sheet[Stat.MaxPhysicalAttack], breaker.Sheet[Stat.MaxPhysicalAttack]);
        game.Within(20, () => EntityManager.User!.position.Z > 40);
        HangUpManager.Instance.SetState(true);
        game.Within(20, () => game.Me.Place!.Npcs.Any(boss => boss.Sheet[Stat.HP] < boss.Sheet[Stat.MaxHP]));
    }

    [Fact]
    public void Who_falls_before_a_boss_rises_where_his_auto_fight_finds_it_again()
    {
        using var game = TestGame.InWorld(level: 20);
        Module.SendEnterBoss(redtail);
        game.ArriveIn(lairs);
        game.Fell(game.Me);
        game.Within(2, () => EntityManager.User!.IsDeath);
        PlayerModule.SendReborn(ReviveManager.EnumReviveType.SafeRevive);
        game.Within(2, () => !EntityManager.User!.IsDeath);
        HangUpManager.Instance.SetState(true);
        game.Within(20, () => IsOpen(EnumUIType.BossHomeRankUI));
    }

    [Fact]
    public void A_wild_boss_is_marked_on_the_map_while_it_lives()
    {
        static int Marks() => MapManager.Instance.GetListPath().Count(point => point.Type == EnumMapPointDataType.WorldBoss);
        using var game = TestGame.InWorld(level: 60);
        game.GoTo(1004, 87, 33);
        Assert.Equal(2, Marks());
        game.Slay(npc => npc.Row.Id == 2016);
        game.Within(1, () => Marks() == 1);
        game.GoTo(1003, 136, 127);
        game.GoTo(1004, 87, 33);
        Assert.Equal(1, Marks());
        game.Skip(TimeSpan.FromMinutes(1));
        game.Within(2, () => Marks() == 2);
    }

    [Fact]
    public void The_team_boss_is_ranked_over_pages_and_pays_once_a_period()
    {
        const int activity = 41, keeper = 18190, colossus = 18191;
        using var game = TestGame.InWorld(level: 60, residents: true);
        long wait = game.OnServer(me => me.Server.Features.Get<Timetable>().Coming(activity)!.Start - me.Server.Clock.Now);
        game.Skip(TimeSpan.FromMilliseconds(wait + (wait < 0 ? TimeSpan.MillisecondsPerHour : 0) + 5000));
        ActivityManager.GotoActivity(ActivityPrototype.Of(EnumActivityType.TeamBoss), null);
        game.Within(30, () => IsOpen(EnumUIType.Panel_NPCDialogueUI));
        Assert.True(ObjectCommon.GetChild(Main.Node, "topControl")!.Get<Engine.UI.Toggle>()!.Value);      // its buttons cover no boss
        game.Choose(keeper, "Ring");
        Assert.Equal(56, game.Me.Place!.Npcs.Single(npc => npc.Row.Id == colossus).Sheet[Stat.Level]);      // he keeps up with the player
        bool isCalledAway = false;
        PopUps.Ask(Unasked.FromGame, () =>
        {
            isCalledAway = true;
            return null;
        });
        game.Pass(3);
        Assert.False(isCalledAway);
        HangUpManager.Instance.SetState(true);
        game.Within(40, () => ActivityModule.Instance.teamBossRankList.Count > 6);
        HangUpManager.Instance.Stop();
        Assert.DoesNotContain(game.Me.Place!.Players, rival => EntityManager.Instance.GetEntity(rival.Id) is CharacterEntity { mountId: > 0 });

        game.Click(Main, "teamBossRankButton");
        var ranking = game.Shown<TeamBossRankUI>(EnumUIType.Panel_TeamBossRankUI);
        game.Click(ranking, "btnNext");
        game.Frames(2);
        Assert.True(TestGame.Reads("2/2", ranking));
        game.Slay();
        game.Within(3, () => TestGame.Reads("2/2", ranking) && TestGame.Reads("reward comes by mail"));
        Assert.True(game.Me.Place!.Players.Count > 4);      // people don't vanish with their foe
        game.Within(40, () => game.Me.Place!.Players.Count == 1);
        Assert.Equal(1, game.OnServer(me => Liveness.Joins(me, activity)));
        game.CloseWindows();
        game.PutAt(52, 39.5f);
        game.Choose(keeper, "Ring");
        game.Within(2, () => TestGame.Reads("fallen already"));
        MapManager.OpenWorldMapUI();
        game.Shown<MapUI>(EnumUIType.Panel_MapUI);
    }

    [Fact]
    public void A_colossus_that_has_fallen_calls_nobody_until_the_next_bell()
    {
        const int activity = 41, keeper = 18190, colossus = 18191, yard = 300020;
        static bool IsOn() => ActivityManager.Instance.GetActivityData(activity)?.Show() == true;
        static bool CanJoin() => ActivityManager.Instance.GetActivityInfo(activity)!.CanJoin();
        using var game = TestGame.InWorld(level: 60);
        game.Skip(TimeSpan.FromMinutes((25 - game.Server.Clock.Wall.Minute + 60) % 60));
        game.GoTo(yard, 52, 39.5f);
        game.Server.Settings = game.Server.Settings with { Announces = true };
        game.OnServer(me => me.Server.Features.Get<Timetable>().Tell(me));
        game.Within(2, IsOn);
        game.OnServer(me => me.Ask(new GCStartActivityBossMsg { NpcId = me.Place!.Npcs.Single(npc => npc.Row.Id == keeper).Id }));
        game.Slay(npc => npc.Row.Id == colossus);
        game.Within(3, () => !IsOn());
        game.LeaveAndReturn();
        game.Pass(3);
        Assert.Equal((false, false), (IsOn(), CanJoin()));
        int hour = game.Server.Clock.Wall.Hour;
        Assert.Equal($"{(hour + 1) % 24:D2}:20 - {(hour + 1) % 24:D2}:50", ActivityPrototype.Of(activity)!.openDesc!.GetNextOpenTime(isOver: true));
        game.Skip(TimeSpan.FromHours(1));
        game.Within(3, () => IsOn() && CanJoin());
    }

    [Theory]
    [InlineData(Mishap.CutLine)]
    [InlineData(Mishap.Death)]
    [InlineData(Mishap.TimeOut)]
    [InlineData(Mishap.Restart)]
    public void A_mishap_in_the_fight_costs_no_attempt_and_leaves_the_main_screen_as_before(Mishap mishap)
    {
        using var folder = new TempFolder();
        using var game = TestGame.InWorld(level: 19, residents: true, serverFolder: folder.Path);
        game.Click(Open(game), "btnFight");
        game.ArriveIn(lairs);
        HangUpManager.Instance.SetState(true);
        game.Within(30, () => IsOpen(EnumUIType.BossHomeRankUI));
        HangUpManager.Instance.Stop();
        game.Suffer(mishap);
        if (Here == lairs) game.Click(Main, "clock/exit");
        game.ArriveIn(City);
        Assert.Equal((null, false), (ClockText, IsOpen(EnumUIType.BossHomeRankUI)));
        Assert.DoesNotContain(game.Server.World.Players, player => player.Place!.IsCopy);
        if (Module.GetBossReliveTime(redtail) == 0) Assert.Equal(3, Module.GetBossHome(redtail)!.Num);
        game.CloseWindows();
        game.AssertPlayable();
    }
}
