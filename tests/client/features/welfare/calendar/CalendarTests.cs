/*
 * Plays the calendar of daily and timed activities through a client and a server that TestGame
 * runs together. Tests set the stage on the server with OnServer, move time with Pass, Skip or
 * SkipToMinute, wait with Until for the client to catch up, then read ActivityManager, a window or
 * the box that asks the player to come. AnnounceTheHunt writes an opening straight into the
 * client's manager, while tests of the whole path switch on Announces in the server's settings.
 * Since a box may come late, a test that expects none has to let seconds go by before it looks.
 */
using System.Numerics;
using Engine;
using Engine.UI;
using Server;
using Tests.ClientRoom.Features.Instances;
using Tests.ClientRoom.Features.WarGroups;
using static ActivityPrototype;

namespace Tests.ClientRoom.Features.Welfare;

public class CalendarTests
{
    /// <summary>
    /// Row ids of the ActivityPrototype table, public because CalendarScreens picks its activities
    /// by them, too.
    /// </summary>
    public const int ShadowHunt = 1, ClearTheRoad = 3;
    public const int TeamHunt = 4, Trial = 33, BossHunt = 40, Robbers = 46;
    const int medicineBox = 11205, city = 1001, oasis = 1002;

    static ActivityManager Calendar => ActivityManager.Instance;

    /// <summary>
    /// Tells only the client's manager of an activity already under way: it began a millisecond ago
    /// and ends secondsLeft from now, so 30 puts the end 30,000 ms ahead. The server's schedule has
    /// no part in it, so a test can call this whatever the minute on the clock.
    /// </summary>
    static void AnnounceTheHunt(long secondsLeft = TimeSpan.SecondsPerHour)
    {
        long now = TimeManager.Instance.GetCurrentTime();
        Calendar.UpdateWillOpenState(
            new() { ActId = ClearTheRoad, StartTime = now - 1, EndTime = now + secondsLeft * TimeSpan.MillisecondsPerSecond });
    }

    [Fact]
    public void What_begins_during_a_fight_asks_him_to_come_when_that_is_over_and_no_longer_in_the_next_one()
    {
        using var game = TestGame.InWorld(level: 20);
        game.OnServer(me => me.Sheet[Stat.FightState] = 1);
        // The fight has to be known to the client before the announcement comes, or the box could
        // open in the gap between the two.
        game.Until(() => EntityManager.User!.IsEnterFight);
        AnnounceTheHunt();
        game.Pass(8);
        Assert.Null(game.Box);
        // Fighting by himself stays on after the fight state is gone, and must hold the box back
        // just as the fight did. Only when both are off may it open.
        HangUpManager.Instance.SetState(true);
        game.OnServer(me => me.Sheet[Stat.FightState] = 0);
        game.Pass(8);
        Assert.Null(game.Box);      // the next fight would begin beneath it
        HangUpManager.Instance.SetState(false);
        game.PlayUntil(() => game.Box is not null);
        game.OnServer(me => me.Sheet[Stat.FightState] = 1);
        game.Until(() => game.Box is null, seconds: .1f);
    }

    /// <summary>
    /// The hunt is announced while he is level 29 and still fits. The raise to 30 comes before the
    /// fight ends, so his level has to be judged again when the waiting question is due, not only
    /// when the announcement arrives.
    /// </summary>
    [Fact]
    public void Who_outgrows_it_in_the_fight_meanwhile_is_not_asked_to_come()
    {
        using var game = TestGame.InWorld(level: 29);
        game.OnServer(me => me.Sheet[Stat.FightState] = 1);
        game.Until(() => EntityManager.User!.IsEnterFight);
        AnnounceTheHunt();
        game.OnServer(me => game.Server.Features.Get<Levels>().Raise(me, 30));
        game.OnServer(me => me.Sheet[Stat.FightState] = 0);
        // Looks once a second instead of once at the end, so that a box which opens and closes
        // again in between is noticed as well.
        for (int second = 0; second < 20; second++, game.Pass(1)) Assert.Null(game.Box);
    }

    /// <summary>
    /// Nothing hinders the box here except the short time left: with 30 seconds to go it must not
    /// open, whereas the default of an hour lets it open in the other tests.
    /// </summary>
    [Fact]
    public void What_would_end_before_he_has_answered_asks_nobody_to_come()
    {
        using var game = TestGame.InWorld(level: 20);
        AnnounceTheHunt(secondsLeft: 30);
        for (int second = 0; second < 20; second++, game.Pass(1)) Assert.Null(game.Box);
    }

    [Fact]
    public void What_has_begun_during_a_talk_leaves_room_for_the_lesson_that_follows_it()
    {
        const int line = 1011;
        using var game = TestGame.InWorld(level: 20);
        // With waitTime 0 the talk is ended by SkipDialogueUI below, three seconds after the
        // announcement, so the question is already waiting when the talk closes.
        DialogueManager.Instance.ShowDialogueUI(line, null, waitTime: 0);
        AnnounceTheHunt();
        game.Pass(3);
        DialogueManager.Instance.SkipDialogueUI();
        // A second and a half after the talk the screen must still be free for a lesson; the
        // question may come only later, which the last line waits for.
        game.Pass(1.5);
        Assert.Null(game.Box);
        game.PlayUntil(() => game.Box is not null);
    }

    [Fact]
    public void The_calendar_opens_with_the_level_of_its_first_activity()
    {
        using var game = TestGame.InWorld();
        var calendar = SystemOpenLimitPrototype.GetPrototypeByUI((int)EnumSystemOpen.ActivityButton)!;
        // Compares the level as text, since limitParam is a string. Whoever lowers the level of
        // the earliest activity in the table has to change the limit of the calendar's button
        // along with it.
        Assert.Equal(calendar.limitParam, $"{PrototypeManager.Instance.GetTableList<ActivityPrototype>().Min(row => row.level)}");
    }

    [Fact]
    public void A_days_work_earns_its_box_and_award_once_and_midnight_begins_anew()
    {
        using var game = TestGame.InWorld(level: 30);
        // Counted before anything is earned, so that the number can be compared with the bag after
        // all the claims.
        long boxes = game.OnServer(me => me.Kept<Bag>().Count(medicineBox));
        // Twelve times give 40 points, the same as the ten times reported in other tests: what
        // goes beyond ten adds nothing.
        game.OnServer(me => me.Did(new DidActivity(ShadowHunt, Times: 12)));
        game.Until(() => Calendar.CurrentLiveness == 40);
        var window = game.Open<ActivityPanel>(EnumUIType.ActivityPanel);
        game.Pass(1);
        Assert.True(window.Part("livenessGrid/2/awardItem/Select").Active);
        // The first click claims the award. The second must neither claim again nor fall through
        // to the item's tips, which is why ItemTipsUI has to stay closed.
        game.DoubleClick(window, "livenessGrid/2/awardItem");
        Assert.False(Sight.IsOpen(EnumUIType.ItemTipsUI));
        Assert.Equal([2], Calendar.AwardLivenessIdList);
        Assert.False(window.Part("livenessGrid/2/awardItem/Select").Active);

        Assert.True(Calendar.GetActivityInfo(ShadowHunt)!.ShowRedPoint());
        // Sent past the window, as no button would allow it: the treasure twice, and award 3,
        // which 40 points do not earn. One more box in the bag and a list that still reads [2]
        // show that the server turned the surplus down.
        ActivityModule.SendGetAcitiveTreasure(ShadowHunt);
        ActivityModule.SendGetAcitiveTreasure(ShadowHunt);
        ActivityModule.SendGetLivenessAward(3);
        game.Until(() => Calendar.GetActivityInfo(ShadowHunt)!.HasGetTreasure);
        Assert.False(Calendar.GetActivityInfo(ShadowHunt)!.ShowRedPoint());
        game.Pass(1);
        Assert.Equal(boxes + 1, game.OnServer(me => me.Kept<Bag>().Count(medicineBox)));
        Assert.Equal([2], Calendar.AwardLivenessIdList);

        // A whole day passes midnight whatever the hour was. Points and claimed awards are gone
        // then, and the activity can be joined afresh.
        game.Skip(TimeSpan.FromDays(1));
        game.Until(() => Calendar.CurrentLiveness == 0);
        Assert.Empty(Calendar.AwardLivenessIdList);
        Assert.True(Calendar.GetActivityInfo(ShadowHunt)!.CanJoin());
    }

    [Fact]
    public void A_timed_activity_is_announced_asks_the_player_and_takes_him_there()
    {
        // The announcing is switched on at minute 30, between two openings, so that what arrives
        // by minute 56 is the notice ahead of the next one. At that point the client knows the
        // activity but must not ask yet.
        using var game = TestGame.InWorld(level: 20);
        SkipToMinute(game, 30);
        game.Server.Settings = game.Server.Settings with { Announces = true };
        SkipToMinute(game, 56);
        game.Until(() => Calendar.GetActivityData(ClearTheRoad) is not null);
        Assert.Null(game.Box);

        // The start at minute 1 falls into a loading screen. The question has to wait for its end
        // instead of opening beneath it or being lost, and SetSceneCompelete is what releases it.
        LoadingManager.Instance.StartLoading(oasis);
        SkipToMinute(game, 1);
        game.Frames(30, .1f);
        Assert.Null(game.Box);
        LoadingManager.Instance.SetSceneCompelete(city);
        game.Until(() => game.Box is not null);
        game.Answer(ok: true);
        game.Until(() => SceneParamManager.Instance.SceneId == oasis, seconds: .1f);

        // Twenty minutes after the start the activity is over and must no longer be shown,
        // although its data is still there to be asked.
        SkipToMinute(game, 21);
        game.Until(() => !Calendar.GetActivityData(ClearTheRoad)!.Show());
    }

    [Fact]
    public void Who_has_refused_an_activity_is_not_asked_again_after_a_cut_line()
    {
        using var game = TestGame.InWorld(level: 20);
        SkipToMinute(game, 1);
        game.Server.Settings = game.Server.Settings with { Announces = true };
        game.LeaveAndReturn();
        // More than one activity may ask at this minute, so each box is refused until eight
        // seconds bring no other.
        for (game.Pass(seconds: 8); game.Box is not null; game.Pass(seconds: 8)) game.Answer(ok: false);
        // Makes sure that the silence checked below comes from the refusal and not from an
        // activity that has ended meanwhile.
        Assert.True(Calendar.GetActivityData(ClearTheRoad)!.IsOpen());
        game.CutLine();
        game.Pass(seconds: 8);
        Assert.Null(game.Box);
        game.LeaveAndReturn();
        game.Pass(seconds: 8);
        Assert.Null(game.Box);
        // The refusal holds for one opening only: an hour later the next one has begun and he is
        // asked again.
        game.Skip(TimeSpan.FromHours(1));
        game.Until(() => game.Box is not null);
    }

    /// <summary>
    /// Several rows share a name that begins with "Clear the", each for its own range of levels.
    /// The four levels check that one row is open to the player at a time and that the foes at its
    /// place suit him.
    /// </summary>
    [Theory]
    [InlineData(20)]
    [InlineData(30)]
    [InlineData(43)]
    [InlineData(60)]
    public void Who_is_called_to_clear_a_road_finds_foes_of_about_his_level_there(int level)
    {
        const float near = 15;      // metres
        const int weaker = 12, stronger = 5;        // levels
        using var game = TestGame.InWorld(level: level);
        SkipToMinute(game, 1);
        game.Server.Settings = game.Server.Settings with { Announces = true };
        game.LeaveAndReturn();
        // Single throws when no such row or more than one is open, so an overlap or a gap between
        // the ranges of levels fails right here.
        var road = Calendar.GetActivityStateList().Select(open => open.prototype!).Single(row => row.Name.StartsWith("Clear the"));
        Assert.Equal([road], Calendar.GetInfoListByGroup(ActivityPrototype.EGroup.Limit).Where(info => info.CanJoin())
            .Select(info => info.Config).Where(row => row.Name.StartsWith("Clear the")));
        Assert.Equal(road.PrototypeId, ActivityManager.GetWeekActityList()[0].nameList[1]);
        Assert.Contains(Calendar.GetInfoListByGroup(ActivityPrototype.EGroup.Limit), info => info.Config.Is(EnumActivityType.Shrine));
        // Puts him straight at the row's position without a walk; the foes are then read from the
        // server's own place, so nothing has to reach the client first.
        game.OnServer(me => me.Enter(game.Server.Places.Get(me.Realm, road.pos!.SceneId), new(road.pos.Pos.X, road.pos.Pos.Z)));
        var foes = game.Me.Place!.Near<Npc>(game.Me.Position, near).Where(npc => npc.IsMonster).ToList();
        Assert.NotEmpty(foes);
        // At level 43, for example, the foes have to be between 31 and 48.
        Assert.All(foes, foe => Assert.InRange(foe.Row.Level, level - weaker, level + stronger));
    }

    [Fact]
    public void Who_clears_the_road_reads_on_the_spot_what_to_do_and_how_far_he_is()
    {
        using var game = TestGame.InWorld(level: 20);
        SkipToMinute(game, 1);
        game.Server.Settings = game.Server.Settings with { Announces = true };
        // Before he arrives the tracker has nothing to tell, which proves that the later lines
        // come from being on the spot.
        Assert.True(TestGame.Reads("No quests under way"));
        game.OnServer(me => me.Enter(oasis));
        game.ArriveIn(oasis);
        game.Within(8, () => TestGame.Reads("Foes beaten here: 0/15"));
        game.OnServer(me => me.Did(new Killed(me.Place!.Npcs.First())));
        game.Until(() => TestGame.Reads("For the caravan: 1/15"));
        game.Until(() => TestGame.Reads("Clear the road  1/15"));
        // Written into the client by hand so that the list holds the activity for certain. The
        // kills below must take it out again before its hour is over.
        AnnounceTheHunt();
        Assert.Contains(Calendar.GetActivityStateList(), IsTheHunt);
        var list = game.Open<ActivityRemainPanel>(EnumUIType.ActivityRemainPanel);
        Assert.True(list.Part("0/gotoBtn").Active);      // to the next foes
        list.Close();
        game.OnServer(me =>
        {
            // One kill is already counted, so the loop runs from 1 to 14 and brings the sum to
            // exactly 15.
            for (int more = 1; more < 15; more++) me.Did(new Killed(me.Place!.Npcs.First()));
        });
        game.Until(() => !Calendar.GetActivityStateList().Exists(IsTheHunt));

        static bool IsTheHunt(ActivityNotifyData open) => open.ActId == ClearTheRoad;
    }

    [Fact]
    public void Who_has_begun_to_fight_by_himself_on_the_way_fights_at_its_end_also_when_nobody_waits_there()
    {
        using var game = TestGame.InWorld(level: 20);
        var there = PrototypeManager.Instance.GetPrototype<ActivityPrototype>(ClearTheRoad)!.pos!.Pos;
        // Six metres beside the goal: near enough for a short walk, yet farther than the 3 metres
        // of tolerance below, so that the two ends can't be mistaken for each other.
        game.OnServer(me => me.Enter(game.Server.Places.Get(me.Realm, oasis), new(there.X + 6, there.Z)));
        game.ArriveIn(oasis);
        // With the monsters gone, none can draw him into a fight before he arrives, and none is
        // waiting when he does.
        game.OnServer(me => me.Place!.Npcs.Where(npc => npc.IsMonster).ToList().ForEach(npc => npc.Remove()));
        var begin = EntityManager.User!.position;
        AssertFightsAt(there, () => MapTransferManager.TransferMapNone(oasis, there, null, MapTransferManager.Near));
        AssertFightsAt(begin, () => MapTransferManager.TransferMapSid(begin, null, sid: -1, isSelect: true, offset: 1, radius: 5));

        // Starts the walk, then switches on fighting while it is under way. Clearing startPos
        // afterwards is essential: SetState may already have put in the place where he stood, and
        // only a value set later, at the end of the walk, can tell where he fights. Height is left
        // out of the distance.
        void AssertFightsAt(Vector3 end, Action go)
        {
            go();
            HangUpManager.Instance.SetState(true);
            HangUpManager.Instance.startPos = default;
            game.Within(10, () => CommonMathUtils.DistanceRejectY(HangUpManager.Instance.startPos, end) < 3);
        }
    }

    [Fact]
    public void The_notice_lists_what_is_open_until_it_is_ignored()
    {
        using var game = TestGame.InWorld(level: 30);
        SkipToMinute(game, 30);
        game.Server.Settings = game.Server.Settings with { Announces = true };
        SkipToMinute(game, 1);
        game.Until(() => game.Box is not null);
        // Nobody answers the box; after 31 seconds it has to be gone by itself, leaving the notice
        // as the way to the activity.
        game.Pass(31);
        Assert.Null(game.Box);

        var notice = Node.FindComponent<ActivityNotice>()!;
        // The number shown before the war group is founded. It is compared only for being
        // different, as what else is open at this hour is not the matter of this test.
        string others = notice.Node.Find("num/Label")!.Get<Label>()!.Text;
        Assert.DoesNotContain(Calendar.GetActivityStateList(), open => open.prototype!.type == ActivityPrototype.EType.Wargroup);
        game.OnServer(me => me.Server.Features.Get<Server.WarGroups>().Found(me, "Lamps", "Light", 1));
        game.Until(() => notice.Node.Find("num/Label")!.Get<Label>()!.Text != others);
        game.Click(notice.Node);
        var window = game.Shown<ActivityRemainPanel>(EnumUIType.ActivityRemainPanel);
        Assert.True(Children.Find(window.Node, "0/gotoBtn")!.Active);
        game.Click(window, "allIgnoreBtn");
        Assert.False(notice.Node.Active);
    }

    [Fact]
    public void Who_has_cleared_the_road_today_is_called_there_again_tomorrow()
    {
        using var game = TestGame.InWorld(level: 20);
        // Fifteen is the full count of this activity, so he has nothing left to do there today and
        // must not be asked at the next start.
        game.OnServer(me => me.Did(new DidActivity(ClearTheRoad, Times: 15)));
        SkipToMinute(game, 30);
        game.Server.Settings = game.Server.Settings with { Announces = true };
        SkipToMinute(game, 1);
        game.Pass(8);
        Assert.Null(game.Box);
        // Exactly one day on, the clock again stands just after the start, but yesterday's count
        // no longer holds.
        game.Skip(TimeSpan.FromDays(1));
        game.Pass(10);
        Assert.NotNull(game.Box);
    }

    [Fact]
    public void The_open_window_follows_the_hours_and_turns_its_day_at_midnight()
    {
        using var game = TestGame.InWorld(level: 20);
        // These 719 minutes lead into the last minute before midnight, so that the 60 seconds
        // passed further down cross it while the window stays open.
        game.Skip(TimeSpan.FromMinutes(11 * 60 + 59));
        game.OnServer(me => me.Did(new DidActivity(ShadowHunt, Times: 10)));
        var window = game.Open<ActivityPanel>(EnumUIType.ActivityPanel);
        game.Pass(2);
        Assert.True(window.HasRedPointAt("livenessGrid/1/awardItem"));
        game.Click(window, "timeTab");
        Assert.False(TheHunt().Active);
        game.Pass(60);
        Assert.True(TheHunt().Active);
        Assert.Equal("0", window.Says("curLiveness"));
        Assert.False(window.HasRedPointAt("livenessGrid/1/awardItem"));

        // Finds the row anew at each call, because the list may have been filled again or put in
        // another order since the last look.
        Node TheHunt() => window.Node.GetAllBelow<ActivityGridItem>().First(row => TestGame.Reads("Clear the road", row)).Part("joinBtn");
    }

    [Fact]
    public void Midnight_during_a_journey_begins_the_day_anew_as_well()
    {
        using var game = TestGame.InWorld(level: 60);
        game.JoinWarGroup();
        WarGroupModule.SendWarGroupSignMsg("");
        game.OnServer(me => me.Did(new DidActivity(ShadowHunt, Times: 10)));
        game.Until(() => Calendar.CurrentLiveness == 40 && WarGroupManager.Instance.signState);
        // The server has moved him, but the client has not arrived yet. Midnight then passes while
        // he belongs to no place, when a reset that goes only through the people in a place would
        // miss him.
        game.OnServer(me => me.Enter(oasis));
        Assert.True(game.Me.IsLoading);
        game.Skip(TimeSpan.FromDays(1));
        game.ArriveIn(oasis);
        // Checked without waiting: points and signature have to be reset by the time of arrival.
        Assert.Equal(0, Calendar.CurrentLiveness);
        Assert.False(WarGroupManager.Instance.signState);
    }

    [Fact]
    public void Who_is_on_a_journey_when_an_activity_is_announced_hears_of_it_too()
    {
        using var game = TestGame.InWorld(level: 20);
        SkipToMinute(game, 30);
        game.Server.Settings = game.Server.Settings with { Announces = true };
        // He sets out before the announcement at minute 56 and arrives after it, so it has to be
        // kept for him or sent again once he is there.
        game.OnServer(me => me.Enter(oasis));
        Assert.True(game.Me.IsLoading);
        SkipToMinute(game, 56);
        game.ArriveIn(oasis);
        Assert.NotNull(Calendar.GetActivityData(ClearTheRoad));
    }

    [Fact]
    public void Join_walks_the_player_to_who_gives_the_errands()
    {
        using var game = TestGame.InWorld(level: 30);
        var window = game.Open<ActivityPanel>(EnumUIType.ActivityPanel);
        game.Click(window, "0/joinBtn");
        game.Until(() => IsOpen(EnumUIType.Panel_NPCDialogueUI), seconds: .1f);
    }

    [Fact]
    public void Every_row_leads_to_its_host_its_place_or_its_window()
    {
        using var game = TestGame.InWorld(level: 60);
        game.JoinWarGroup();
        foreach (var row in PrototypeManager.Instance.GetTableList<ActivityPrototype>().Where(row => row.IsInEdition))
        {
            // Both are needed before each row: a window still open or a place already reached from
            // the row before would pass as this row's arrival.
            game.CloseWindows();
            game.GoTo(city, 72, 80);
            ActivityManager.GotoActivity(row, null);
            // Up to 90 seconds of walking for each row. Loading is waited for separately, so a
            // slow change of scene does not use them up.
            for (int second = 0; second < 90 && !HasArrived(row); second++)
            {
                game.Pass(1);
                game.Until(() => !TestGame.IsLoading);
            }
            Assert.True(HasArrived(row), $"{row.Name} leads nowhere. {game.Box}");
        }

        // A row whose npcInteractiveID is found leads to the window named in the option's first
        // parameter. Otherwise the player must be in the scene of row.pos, and within 6 metres of
        // the host if npcId is not 0. A row with neither option nor position would break this
        // check with an exception.
        bool HasArrived(ActivityPrototype row)
        {
            const float talkingDistance = 6;
            if (PrototypeManager.Instance.GetPrototype<NpcInteractivePrototype>(row.npcInteractiveID) is { } option)
                return IsOpen(Enum.Parse<EnumUIType>(option.Param[0]));
            return game.Me.Place is { } place && place.Scene.Id == row.pos!.SceneId
                && (row.npcId == 0 || place.Npcs.Any(host => host.Row.Id == row.npcId && game.Me.DistanceTo(host) < talkingDistance));
        }
    }

    [Fact]
    public void The_days_progress_outlasts_a_cut_line_and_does_not_go_along_to_the_choice_of_characters()
    {
        using var game = TestGame.InWorld(level: 30);
        game.OnServer(me => me.Did(new DidActivity(ShadowHunt, Times: 10)));
        ActivityModule.SendGetLivenessAward(1);
        game.Until(() => Calendar.AwardLivenessIdList is [1]);
        game.Suffer(Mishap.CutLine);
        Assert.Equal([1], Calendar.AwardLivenessIdList);

        // Changed on the server without a word to the client, so an old [1] that the client had
        // kept for itself would show up after the return.
        game.OnServer(me => me.Kept<ActivityDay>().Awards.Clear());     // as another character's would be
        game.LeaveAndReturn();
        game.Until(() => Calendar.CurrentLiveness == 40);
        Assert.Empty(Calendar.AwardLivenessIdList);
    }

    [Fact]
    public void Foes_count_only_while_the_road_is_being_cleared_and_until_he_has_outgrown_them()
    {
        using var game = TestGame.InWorld(level: 20);
        game.GoTo(oasis, 134, 30);
        // Reports a kill and returns how often the server now counts him as having joined, both in
        // one step on the server.
        int JoinsAfterAKill() => game.OnServer(me =>
        {
            me.Did(new Killed(me.Place!.Npcs.First()));
            return Liveness.Joins(me, ClearTheRoad);
        });
        // The three steps give 0, 1 and 1: at minute 30 the road is not open, at minute 1 the kill
        // counts, and at level 30 the next kill adds nothing.
        SkipToMinute(game, 30);
        Assert.Equal(0, JoinsAfterAKill());
        SkipToMinute(game, 1);
        Assert.Equal(1, JoinsAfterAKill());
        game.OnServer(me => game.Server.Features.Get<Levels>().Raise(me, 30));
        Assert.Equal(1, JoinsAfterAKill());
    }

    [Fact]
    public void A_reminder_is_off_at_first_and_stays_as_it_was_set()
    {
        using var game = TestGame.InWorld(level: 30);
        using var folder = new TempFolder();
        // The store's file is static and thus shared with whatever runs afterwards, so the path is
        // remembered here and put back before the last check.
        string? before = Engine.Store.File;
        Engine.Store.File = Path.Combine(folder.Path, "store.json");
        var window = game.Open<ActivityPushPanel>(EnumUIType.ActivityPushPanel);
        Assert.False(Children.Find(window.Node, "0/push")!.Get<Toggle>()!.Value);
        game.Click(window, "0/push");
        Engine.Store.File = Engine.Store.File;      // only what is on the disk is left, as after a crash
        game.LeaveAndReturn();
        window = game.Open<ActivityPushPanel>(EnumUIType.ActivityPushPanel);
        Engine.Store.File = before;
        Assert.True(Children.Find(window.Node, "0/push")!.Get<Toggle>()!.Value);
    }

    /// <summary>
    /// 26 December 2026 is a Saturday, day 6, and the Sunday after it is day 7, so the first period
    /// runs from Saturday 20:00 to Sunday 02:00; full-width colons and commas are read alike. A
    /// daily period whose end lies before its start is not under way at 23:00. The start belongs to
    /// the period, the end does not: 11:00 is too late for 10:00 to 11:00. In a month without a
    /// 31st the last day takes its place.
    /// </summary>
    [Theory]
    [InlineData(EOpenType.Week, "6:20:00,7:02:00", "2026-12-26 21:00", true)]
    [InlineData(EOpenType.Week, "6：20：00，7：02：00", "2026-12-27 01:00", true)]
    [InlineData(EOpenType.Week, "6:20:00,7:02:00", "2026-12-28 01:00", false)]
    [InlineData(EOpenType.Day, "0:22:00,0:02:00", "2026-12-26 23:00", false)]
    [InlineData(EOpenType.Day, "0:10:00,0:11:00", "2026-12-26 11:00", false)]
    [InlineData(EOpenType.Month, "31:10:00,31:11:00", "2027-02-28 10:00", true)]
    public void Periods_go_by_the_wall_clock(EOpenType type, string text, DateTime now, bool underWay)
    {
        var periods = new ActivityOpenDesc(type);
        periods.Parse(text);
        Assert.Equal(underWay, periods.GetUnderWayTime(now) is not null);
    }

    [Fact]
    public void The_opening_day_is_the_next_one_and_the_end_is_counted_in_the_servers_zone()
    {
        using var game = TestGame.InWorld();
        var periods = new ActivityOpenDesc(EOpenType.Month);
        periods.Parse("5:10:00,5:11:00|15:10:00,15:11:00|25:10:00,25:11:00");
        // Of the days 5, 15 and 25, the first one after the 20th is the 25th.
        Assert.Contains("25", periods.GetNextOpenDayStr(new(2026, 12, 20)));

        TimeManager.serverTimeZone = 8;
        // All three periods end at 11:00, so it doesn't matter which one GetEndTime picks: in a
        // zone eight hours ahead that is 3:00 in UTC, the zone FromUnixTimeMilliseconds answers
        // in.
        Assert.Equal(11 - 8, DateTimeOffset.FromUnixTimeMilliseconds(periods.GetEndTime()).Hour);
    }

    [Fact]
    public void A_level_gift_can_be_claimed_the_moment_its_level_is_reached_and_only_once()
    {
        using var game = TestGame.InWorld(level: 4);
        var window = game.OpenGifts(EnumSystemOpen.Welfare_Level);
        Assert.False(HasRedPoint(EnumSystemOpen.Welfare_Level));
        while (game.Me.Level < 5) game.OnServer(me => me.Trade(get: Goods.Exp(200)));
        game.Until(() => HasRedPoint(EnumSystemOpen.Welfare_Level));

        long jade = CostMoneyHelper.Owned(EnumAttributeType.LockYuanBao);
        game.Click(window, "table/0/sprBg/btnGetReward");
        // The click has claimed gift 1 already, and gift 2 is beyond his level. Neither message
        // may pay anything, so the jade grows by 20 and no more.
        GiftModule.SendMsgCGGetLevelGiftMsg(1);
        GiftModule.SendMsgCGGetLevelGiftMsg(2);
        game.Until(() => GiftManager.IsGetLevelReward(1));
        // After the return the client has to learn the claim from the server again, which shows
        // that it was kept there.
        game.LeaveAndReturn();
        game.Until(() => GiftManager.IsGetLevelReward(1));
        Assert.Equal(jade + 20, CostMoneyHelper.Owned(EnumAttributeType.LockYuanBao));
        Assert.False(HasRedPoint(EnumSystemOpen.Welfare_Level));
    }

    [Theory]
    [InlineData(ClearTheRoad, 20)]
    [InlineData(47, 35)]
    [InlineData(48, 50)]
    public void Who_goes_to_clear_a_road_fights_its_foes_and_a_click_on_the_tracker_leads_to_the_next_ones(int hunt, int level)
    {
        const int sight = 35;       // metres
        using var game = TestGame.InWorld(level: level);
        SkipToMinute(game, 1);
        game.Pass(1);
        ActivityManager.GotoActivity(ActivityPrototype.Of(hunt), null);
        game.PlayUntil(Fights, seconds: 60);

        // Ends the first fight, or the check after the click would be met at once without the
        // tracker having done anything.
        HangUpManager.Instance.Stop();
        // Empties the surroundings so that the next foes are out of sight and the click has to
        // lead him to them.
        game.OnServer(me => me.Place!.Npcs.Where(IsShown).ToList().ForEach(npc => npc.Remove()));
        game.Pass(1);
        game.Click(Node.FindComponent<MissionUI>()!, "NoMission");
        game.PlayUntil(Fights, seconds: 60);

        // A foe counts as shown if either it or its birthplace is within 35 metres. One that has
        // strayed off is taken away too, as its spawn still marks the spot near him. Monsters
        // without a spawn are left alone.
        bool IsShown(Npc npc) => npc is { IsMonster: true, Spawn: { } spawn }
            && Math.Min(game.Me.DistanceTo(npc), System.Numerics.Vector2.Distance(game.Me.Position, spawn.BirthPos)) <= sight;

        // Fighting by himself is not enough: a monster has to be within 8 metres, so that a player
        // who stands idle in an empty field does not pass.
        bool Fights() => HangUpManager.Instance.IsHangUp && game.Me.Place!.Near<Npc>(game.Me.Position, 8).Any(npc => npc.IsMonster);
    }

    /// <summary>
    /// Goes forward to the next time the clock shows this minute, never back. From minute 56 to
    /// minute 1 it is (1 - 56 + 60) % 60 = 5 minutes; if the minute is already right, it skips
    /// nothing. Seconds stay as they are.
    /// </summary>
    static void SkipToMinute(TestGame game, int minute) =>
        game.Skip(TimeSpan.FromMinutes((minute - game.Server.Clock.Wall.Minute + 60) % 60));
}
