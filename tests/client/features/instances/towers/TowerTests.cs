/*
 * Plays the tower alone and with a team, from the calendar and the windows to the fights, the ways
 * out, the daily sweep and the floor map. TowerRecord on the server holds what has been passed:
 * Today and Best for the single climb, TeamBest for the team's. Tests set it first, usually
 * through Climber, then open a window or enter, since the next floor follows from it. The client's
 * side is read from ClimbTowerManager and ClimbTowerMutilManager, which catch up only after the
 * server's answer, hence the waits.
 */
using com.quarn.common.message;
using Engine;
using Engine.UI;
using Server;

namespace Tests.ClientRoom.Features.Instances;

public class TowerTests
{
    const int sweepOrder = 57002;

    /// <summary>
    /// Sets today's floor and the record alike, so the next floor is passed + 1; tests that need
    /// the two to differ let a day go by. The caller owns the game and must dispose of it.
    /// </summary>
    static TestGame Climber(int passed, int level = 40)
    {
        var game = TestGame.InWorld(level: level);
        game.OnServer(me => me.Kept<TowerRecord>().Today = me.Kept<TowerRecord>().Best = passed);
        return game;
    }

    [Theory]
    [InlineData(31, "Climb the tower", EnumUIType.Panel_ClimbTowerUI)]
    [InlineData(32, "Climb with a team", EnumUIType.Panel_ClimbTowerMutilUI)]
    [InlineData(37, "Step into the ring", EnumUIType.ArenaUI)]
    public void The_calendar_leads_to_somebody_who_opens_the_screen(int activity, string option, EnumUIType screen)
    {
        using var game = TestGame.InWorld(level: 40);
        ActivityManager.GotoActivity(PrototypeManager.Instance.GetPrototype<ActivityPrototype>(activity), null);
        game.PlayUntil(() => TestGame.Reads(option));
        game.Say(option);
        game.Until(() => IsOpen(screen));
    }

    [Fact]
    public void A_floor_won_by_auto_battle_pays_counts_the_next_down_and_leaving_brings_the_screen_back()
    {
        using var game = Climber(passed: 0);
        long jade = game.Me.Kept<Purse>()[EnumAttributeType.LockYuanBao];
        var info = game.EnterTower();
        // The text 02:5 fits any time from 02:50 to 02:59, so the clock must have started just
        // below three minutes.
        game.PlayUntil(() => TestGame.Reads("02:5", info), seconds: 2);
        HangUpManager.Instance.SetState(true);
        game.PlayUntil(() => TestGame.Reads("begins in", info), seconds: 90);
        // The first floor is won: the client stands at floor 2, and 12 have been paid on top of
        // the sum noted before entering.
        Assert.Equal((2, jade + 12), (ClimbTowerManager.Instance.ClimpId, game.Me.Kept<Purse>()[EnumAttributeType.LockYuanBao]));
        game.Click(info, "exit");
        game.Answer(ok: true);
        game.PlayUntil(() => IsOpen(EnumUIType.Panel_ClimbTowerUI));
        Assert.False(IsOpen(EnumUIType.Panel_ClimbTowerInfoUI));
        // The login reads the record anew, which shows that the won floor was stored and that he
        // is back in the city.
        game.LeaveAndReturn();
        Assert.Equal((1, Climbing.City), (game.Me.Kept<TowerRecord>().Best, game.Me.Place!.Scene.Id));
    }

    [Fact]
    public void A_warning_left_alone_leaves_the_tower_and_a_cancelled_exit_opens_no_screen_outside()
    {
        using var game = Climber(passed: 22, level: 30);
        game.Click(game.EnterTower(), "exit");
        // This declined exit must leave no trace: the later way out comes from the warning, and
        // the tower window must not open then as it does after a confirmed exit.
        game.Answer(ok: false);
        game.ClearFloor();
        Assert.Contains("asks for a power", game.Box);
        // Eleven seconds pass without an answer to the warning, enough for it to run out and lead
        // him outside.
        game.Skip(TimeSpan.FromSeconds(11));
        game.PlayUntil(() => SceneParamManager.Instance.SceneId == Climbing.City);
        game.Pass(2);
        Assert.False(IsOpen(EnumUIType.Panel_ClimbTowerUI));
    }

    [Fact]
    public void Who_climbs_past_midnight_still_has_the_whole_tower_for_the_new_day()
    {
        using var game = Climber(passed: 5);
        game.EnterTower();
        // The day turns while he is on floor 6. Winning it may raise Best from 5 to 6, but must
        // not count for the new day, so Today stays 0.
        game.OnServer(me => me.Did(new DayTurned(1)));
        game.ClearFloor();
        var record = game.Me.Kept<TowerRecord>();
        Assert.Equal((0, 6), (record.Today, record.Best));
    }

    [Fact]
    public void His_window_goes_back_to_the_first_floor_at_midnight()
    {
        using var game = Climber(passed: 5);
        var window = game.Open<ClimbTowerUI>(EnumUIType.Panel_ClimbTowerUI);
        game.Until(() => window.Says("labFloor") == "Floor 6");
        // The window stays open, so it has to change by itself from floor 6, the one after the
        // five passed, to floor 1.
        game.Skip(TimeSpan.FromDays(1));
        game.Until(() => window.Says("labFloor") == "Floor 1");
    }

    [Theory]
    [InlineData("top", 25)]
    [InlineData("time", 24)]
    [InlineData("deaths", 24)]
    [InlineData("long cut line", 24)]
    public void Every_end_of_a_climb_leads_out_alive(string end, int best)
    {
        // He starts on floor 25, the last one. Only the case that clears it ends with a best of
        // 25; the others keep 24.
        using var game = Climber(passed: 24, level: 100);
        game.EnterTower();
        if (end == "top") game.ClearFloor();
        if (end == "long cut line") game.CutLine(away: 61);
        if (end == "time") game.Skip(TimeSpan.FromSeconds(180));
        // For the other ends the condition fails at once and the loop does nothing. Each round
        // lets him rise before he is felled, so three falls really count; after the third the test
        // doesn't raise him, and the climb's end has to bring him out alive.
        for (int deaths = 0; end == "deaths" && deaths < 3; deaths++)
        {
            game.OnServer(me => game.Server.Features.Get<Revivals>().Rise(me, here: true));
            game.Pass(.5);
            game.Fell(game.Me);
            game.Pass(.5);
        }
        game.PlayUntil(() => !IsOpen(EnumUIType.Panel_ClimbTowerInfoUI), seconds: 2);
        game.PlayUntil(() => SceneParamManager.Instance.SceneId == Climbing.City && !TestGame.IsLoading);
        game.Pass(1);
        Assert.Equal((best, true, false), (game.Me.Kept<TowerRecord>().Best, game.Me.IsAlive, IsOpen(EnumUIType.ReviveUI)));
    }

    [Fact]
    public void Who_leaves_a_lost_climb_by_himself_and_climbs_again_at_once_is_not_led_out_of_that_one()
    {
        using var game = Climber(passed: 5);
        game.EnterTower();
        game.Skip(TimeSpan.FromSeconds(180));
        // The climb is lost but he hasn't been led out yet, which is the gap in which he leaves by
        // himself.
        game.Pass(.3);
        ClimbTowerModule.SendMsgCGClimbTowerExitMsg();
        game.ArriveIn(Climbing.City);
        game.EnterTower();
        // Six seconds give the way out of the first climb time to strike; it must not touch the
        // second.
        game.Pass(6);
        Assert.NotEqual(Climbing.City, game.Me.Place!.Scene.Id);
    }

    [Fact]
    public void An_invitation_leads_straight_into_the_tower_and_after_the_top_the_server_corrects_the_floor()
    {
        using var game = Climber(passed: 25);
        // The row ties link 1 to the hall's scene, and the dialog sent in Accept carries the same
        // number as its Operate.
        TestGame.PutRows<WindowLinkPrototype>($"""<link id="1" sceneId="{Climbing.Hall}" />""");
        // A wrong floor is planted in the client. All 25 are passed today, so the server must set
        // it to 0 instead of letting him in; a day later the same invitation works.
        ClimbTowerManager.Instance.ClimpId = 3;
        Accept();
        game.PlayUntil(() => ClimbTowerManager.Instance.ClimpId == 0);
        game.Skip(TimeSpan.FromDays(1));
        Accept();
        game.ArriveIn(Climbing.Hall);

        void Accept()
        {
            game.OnServer(me => me.Send(new GCOpenDialog { Operate = 1 }));
            game.PlayUntil(() => game.Box is not null);
            game.Answer(ok: true);
        }
    }

    [Fact]
    public void Each_day_one_sweep_pays_up_to_the_record_and_turns_to_its_page()
    {
        using var game = Climber(passed: 11);
        // After a day Today is back at the start while Best stays 11, which is what makes a sweep
        // possible.
        game.Skip(TimeSpan.FromDays(1));
        long orders = game.Me.Kept<Bag>().Count(sweepOrder);
        var tower = game.OpenTower();
        Assert.True(TestGame.Reads("Claimed", tower));     // the first floor's reward, long ago
        game.Click(tower, "btnSweep");
        game.PlayUntil(() => TestGame.Reads(" X "));
        Assert.False(TestGame.Reads("Claimed", tower));
        var manager = ClimbTowerManager.Instance;
        ItemData[] awards = [.. manager.ListSweepAward.SelectMany(award => award.itemDataList)];
        Assert.DoesNotContain(awards, thing => thing.Bid == (int)EnumBID.Money);      // its sum has been told
        // Swept floors can drop the very item that a sweep costs, so the drops are added back:
        // with 5 orders before and 2 dropped, 5 - 1 + 2 = 6 must be in the bag.
        int dropped = awards.Count(thing => thing.Sid == sweepOrder);
        Assert.Equal((11, 12, orders - 1 + dropped),
            (manager.ListSweepAward.Count, manager.ClimpId, game.Me.Kept<Bag>().Count(sweepOrder)));
        Assert.Equal(1, tower.Node.GetBelow<PageScrollView>()!.pageIndex);

        // The server's word that today's sweep is done must empty the list of awards but keep 11
        // as the highest floor passed.
        game.OnServer(me => me.Send(new GCSweepResult { SweepState = ClimbTowerManager.Swept }));
        game.Pass(.5);
        Assert.Equal((0, 11), (manager.ListSweepAward.Count, manager.PassMaxId));
    }

    [Fact]
    public void The_wheel_turns_the_map_by_whole_pages()
    {
        using var game = Climber(passed: 1);
        var tower = game.OpenTower();
        game.Pass(1);
        var pages = tower.Node.GetBelow<PageScrollView>()!;
        var right = Children.Find(tower.Node, "btnRight")!;
        var middle = UIRoot.Current!.ToPixels(pages.Node.ToWorld(default));
        // There are two pages. The first notch down turns to page 1, the second stays there
        // because it is the last, and the notch up returns to page 0. The right button shows on
        // page 0 only.
        foreach (var (notches, page) in ((float, int)[])[(-1, 1), (-1, 1), (1, 0)])
        {
            (game.Mouse.Next.Pointer, game.Mouse.Next.Wheel) = (middle, notches);
            game.Pass(2);
            Assert.Equal((page, page == 0), (pages.pageIndex, right.Active));
            // The map moves left by a page width for each page; one unit of tolerance allows for
            // the end of the glide.
            Assert.Equal(-pages.pageWidth * page, pages.Node.LocalPosition.X, 1f);
        }
    }

    [Fact]
    public void Picking_a_team_floor_marks_no_unbeaten_one_as_passed_and_new_data_adds_no_pages()
    {
        using var game = TestGame.InWorld(level: 40);
        game.OnServer(me => me.Kept<TowerRecord>().TeamBest = 2);
        var tower = game.OpenTeamTower();
        game.Click(tower, "floor1");
        // With a team best of 2 this floor lies out of reach, so the choice stays on floor 1 and
        // floor 3 must not be marked as finished.
        game.Click(tower, "floor4");
        Assert.Equal((1, false), (ClimbTowerMutilManager.Instance.ClimpId, Children.Find(tower.Node, "floor3/labFinish")!.Active));
        // Asking for the data again fills the open window a second time, and the pages must be
        // reused: there are still two.
        ClimbTowerModule.SendMsgCGGetTeamTowerDataMsg();
        game.Pass(.5);
        Assert.Equal(2, tower.Node.GetAllBelow<ClimbTowerPageItem>().Count());
    }

    [Fact]
    public void A_team_floor_is_coloured_by_the_power_of_all_and_the_climb_ends_below_a_floor_that_he_is_too_young_for()
    {
        using var game = TestGame.InWorld(level: 40, residents: true);
        game.FormTeam();
        var tower = game.OpenTeamTower();
        // Alone he is too weak for the first floor. This makes sure that the colour checked next
        // can come only from the power of the whole team.
        Assert.True(ClimbTowerManager.Instance.Power < ClimbTowerMutilManager.GetAllDatas()[0].Fighting);
        Assert.StartsWith("[179443FF]", tower.Says("floor1/plate/labPower"));

        // The highest floor open to level 40. With needed levels of 30, 40 and 50 on floors 1 to 3
        // it would be floor 2, and a team best of 1 would make it the next to climb.
        int last = ClimbTowerMutilManager.GetAllDatas().Last(floor => floor.Level <= 40).PrototypeId;
        game.OnServer(me => me.Kept<TowerRecord>().TeamBest = last - 1);
        game.Click(tower, "btnChallenge");
        game.ArriveIn(Climbing.TeamHall);
        game.ClearFloor();
        // The floor after it asks for a higher level, so the win must end the climb within seconds
        // and be recorded all the same.
        game.PlayUntil(() => !game.Me.Place!.IsCopy, seconds: 7);
        Assert.Equal(last, game.Me.Kept<TowerRecord>().TeamBest);
    }

    [Fact]
    public void A_team_that_is_too_weak_for_its_first_floor_reads_so_when_it_has_arrived()
    {
        using var game = TestGame.InWorld(level: 40, residents: true);
        // The first floor is given a power that no team here reaches, and the number is odd enough
        // to be found in the question.
        TestGame.PutRows<TeamTowerPrototype>("""<floor id="1" layer="1" level="30" fighting="9999999" />""");
        game.FormTeam();
        ClimbTowerModule.SendMsgCGTeamTowerMsg();
        game.ArriveIn(Climbing.TeamHall);
        Assert.Contains("9999999", game.Box);
        game.Answer(ok: false);
        game.ArriveIn(Climbing.City);
    }

    /// <summary>The question shows them out when nobody has answered it in time, in the middle of the fight.</summary>
    [Theory]
    [InlineData(1, 30)]
    [InlineData(12, 68)]
    public void A_team_of_a_floors_level_is_not_asked_whether_it_is_strong_enough(int floor, int level)
    {
        using var game = TestGame.InWorld(level: level, residents: true, profession: EnumProfession.ChangGong);
        game.FormTeam();
        // The next floor is one above the team's best, so a best of 11 leads to floor 12.
        game.OnServer(me => me.Kept<TowerRecord>().TeamBest = floor - 1);
        game.Click(game.OpenTeamTower(), "btnChallenge");
        game.ArriveIn(Climbing.TeamHall);
        Assert.Null(game.Box);
    }

    [Fact]
    public void A_team_that_has_shrunk_is_shown_out_at_the_next_floor()
    {
        using var game = TestGame.InWorld(level: 60, residents: true);
        game.FormTeam();
        game.Click(game.OpenTeamTower(), "btnChallenge");
        game.ArriveIn(Climbing.TeamHall);
        var mate = game.Me.Place!.Players.First(player => player.IsResident);
        // Three climbers become two, one fewer than a floor needs. The dismissed mate leaves at
        // once; the others learn of it when the next floor is due.
        game.OnServer(_ => game.Server.Features.Get<Teams>().Dismiss(mate));
        game.Pass(3);       // his foe runs home first, and can't be hurt meanwhile
        game.ClearFloor();
        Assert.Equal((false, "It takes a team of 3 or more."), (mate.Place!.IsCopy, game.Box));
        game.Answer(ok: true);
        game.ArriveIn(Climbing.City);
    }

    [Fact]
    public void Residents_fight_a_floor_for_their_captain_and_come_out_with_him()
    {
        using var game = TestGame.InWorld(level: 60, residents: true);
        var teams = game.Server.Features.Get<Teams>();
        // Only residents above level 44 without a team qualify. The range is copied into an array,
        // so the same three are checked at the end, even though they have a team by then.
        Player[] mates =
            [.. game.Server.World.Players.Where(one => one is { IsResident: true, Level: > 44 } && teams.Of(one) is null).Take(3)];
        game.OnServer(me =>
        {
            var team = teams.Found(me, target: 103);
            foreach (var mate in mates) teams.Admit(team, mate);
        });
        game.Pass(2);
        game.Click(game.OpenTeamTower(), "btnChallenge");
        game.ArriveIn(Climbing.TeamHall);
        // The test deals no blow and leaves auto battle off for the player, so reaching floor 2
        // shows that the residents won the first one.
        game.PlayUntil(() => ClimbTowerMutilManager.Instance.ClimpId == 2, seconds: 120);
        game.Click(game.Shown<ClimbTowerInfoUI>(EnumUIType.Panel_ClimbTowerInfoUI), "exit");
        game.Answer(ok: true);
        // The pattern also fails while a mate has no place, so the wait lasts until each of them
        // stands outside.
        game.PlayUntil(() => mates.All(mate => mate.Place is { IsCopy: false }));
        Assert.Equal(1, game.Me.Kept<TowerRecord>().TeamBest);
    }

    [Fact]
    public void Who_rises_after_his_third_fall_pays_nothing_for_it()
    {
        using var game = TestGame.InWorld(level: 40);
        game.EnterTower();
        for (int fall = 1; fall <= 3; fall++)
        {
            game.Fell(game.Me);
            game.PlayUntil(() => EntityManager.User!.IsDeath);
            // The first two falls use one way of rising and the third the other. The count of free
            // revivals must still be 0 after that.
            PlayerModule.SendReborn(fall < 3 ? ReviveManager.EnumReviveType.SafeRevive : ReviveManager.EnumReviveType.LocalRevive);
            // He has to be seen alive again before the next round, or the following blow would hit
            // a dead man and not count as a fall.
            game.PlayUntil(() => !EntityManager.User!.IsDeath);
        }
        Assert.Equal(0, game.Me.Kept<Revivals.Counts>().Free);
    }
}
