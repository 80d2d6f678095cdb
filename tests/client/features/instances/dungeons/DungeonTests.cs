using com.quarn.common.message;
using Engine;
using Server;
using Tests.ClientRoom.Features.WarGroups;
using static Tests.ClientRoom.Features.Instances.InstanceGame;

namespace Tests.ClientRoom.Features.Instances;

public class DungeonTests
{
    const int guide = 18100, fort = 1811, tomb = 1812, muster = 1813, soloRuns = 11, teamRuns = 12;
    const int tally = 55101, charm = 55102, lamp = 18105, helpful = 8, refuser = 9;

    static void AskGuide(TestGame game, string words)
    {
        game.GoTo(City, 72.5f, 82);
        game.Choose(guide, words);
    }

    static void Enter(TestGame game, string words, int scene)
    {
        AskGuide(game, words);
        if (game.Box is not null) game.Answer(ok: true);
        game.Within(10, () => Here == scene);
        game.ArriveIn(scene);
    }

    /// <summary>Reads on, wins each fight, and walks in where the script waits for him.</summary>
    static void PlayUntil(TestGame game, Func<bool> done) => game.Within(150, done, () =>
    {
        DialogueManager.Instance.SkipDialogueUI();
        game.Slay();
        if (ModuleHelper.dungeonModule!.CurrentEventId is 1209 or 2110) game.OnServer(me => me.JumpTo(new(37, 88)));
    });

    static void PlayToTheEnd(TestGame game) => PlayUntil(game, () => IsOpen(EnumUIType.DungeonFinishUI));

    static bool CarriesLamp => EntityManager.User!.characterInstance!
        .GetBoneByIndex(PrototypeManager.Instance.GetPrototype<NPCPrototype>(lamp)!.HangingPoint)!.Children
        .Any(thing => thing.Name.Contains("lamp", StringComparison.OrdinalIgnoreCase));

    static void Recruit(TestGame game, int resident, bool asCaptain = true) => game.OnServer(me =>
    {
        var (teams, mate) = (me.Server.Features.Get<Teams>(), me.Server.World.Players.First(one => Residents.RowOf(one)?.Id == resident));
        mate.Role.Level = me.Level;
        teams.Admit(teams.Found(asCaptain ? me : mate, Team.NoTarget), asCaptain ? mate : me);
    });

    static int Runs(TestGame game, int activity) => game.OnServer(me => Liveness.Joins(me, activity));

    [Theory]
    [InlineData(20, "Quicksand Fort", fort)]
    [InlineData(35, "Clay Tomb", tomb)]
    public void A_solo_dungeon_plays_to_its_end_pays_once_and_leads_back_out(int level, string words, int scene)
    {
        using var game = TestGame.InWorld(level: level);
        long before = game.Me.Kept<Bag>().Count(tally);
        Enter(game, words, scene);
        Assert.Matches("10:00|09:5.", ClockText);
        if (scene == fort) PlayUntil(game, () => IsOpen(EnumUIType.DungeonTipsUI));     // the count-down to its chief
        game.Click(Main, "clock/exit");
        PlayToTheEnd(game);
        Assert.Null(game.Box);      // whether to leave without the reward
        game.Until(() => ClockText is null);        // another counts down now
        MapManager.OpenWorldMapUI();
        game.Pass(1);
        Assert.Equal((true, false), (IsOpen(EnumUIType.Panel_MapUI), TestGame.Reads("Gather your loot")));
        game.CloseWindows();
        game.Click(Node.FindComponent<DungeonFinishUI>()!, "btnQuit");
        game.ArriveIn(City);
        Assert.Null(ClockText);
        game.LeaveAndReturn();
        Assert.Equal((before + 1, 1), (game.Me.Kept<Bag>().Count(tally), Runs(game, soloRuns)));
    }

    [Theory]
    [InlineData(33, 29)]
    [InlineData(60, 56)]
    public void Its_foes_keep_up_with_a_player_who_has_outgrown_them(int level, int theirs)
    {
        using var game = TestGame.InWorld(level: level);
        Enter(game, "Clay Tomb", tomb);
        PlayUntil(game, () => game.Me.Place!.Npcs.Any(npc => npc.IsMonster));
        var foe = game.Me.Place!.Npcs.First(npc => npc.IsMonster);
        Assert.Equal(theirs, foe.Sheet[Stat.Level]);
        var plain = game.Server.Tables.All<Musters.PlainRow>().Single(row => row.Id == theirs).BaseProto;
        Assert.Equal(plain[Stat.MaxHP], foe.Sheet[Stat.MaxHP]);
        TargetManager.Instance.SelectTarget(EntityManager.Instance.GetEntity(foe.Id)!);
        Assert.Equal($"{theirs}", Node.FindComponent<MainOtherCharacter>()!.Says("Lv_Label"));
    }

    [Fact]
    public void What_is_earned_at_the_end_of_a_dungeon_is_told_outside_one_after_the_other()
    {
        using var game = TestGame.InWorld(level: 19);
        game.JoinWarGroup();
        game.Server.Settings = game.Server.Settings with { OffersPopUp = true };
        Enter(game, "Quicksand Fort", fort);
        PlayToTheEnd(game);
        game.OnServer(me => game.Server.Features.Get<Levels>().Raise(me, 20));
        game.Pass(1);
        game.Click(Node.FindComponent<DungeonFinishUI>()!, "btnQuit");
        game.ArriveIn(City);
        game.Until(() => IsOpen(EnumUIType.NewTitle));
        Assert.False(IsOpen(EnumUIType.SendSystemRedPacketPanel));
        UIControlCenter.UIManager.CloseAllMutexUI();
        game.Until(() => IsOpen(EnumUIType.SendSystemRedPacketPanel));
    }

    [Fact]
    public void The_guide_refuses_a_low_level_and_one_who_has_no_run_left()
    {
        using var game = TestGame.InWorld(level: 20);
        AskGuide(game, "Clay Tomb");
        Assert.True(TestGame.Reads("You need level 30"));
        game.OnServer(me => me.Did(new DidActivity(soloRuns, Times: 3)));
        DungeonModule.SendDungeonEnter(11, DungeonModule.Enter);
        game.Within(3, () => TestGame.Reads("no attempts left"));
        Assert.Equal(City, Here);
    }

    [Fact]
    public void Who_stands_idle_is_told_of_foes_and_the_auto_battle_goes_on_after_a_cut_scene()
    {
        const int marchingIn = 1210;
        using var game = TestGame.InWorld(level: 40);
        Enter(game, "Clay Tomb", tomb);
        game.Within(10, () => ModuleHelper.dungeonModule!.CurrentEventId == 1203, DialogueManager.Instance.SkipDialogueUI);
        game.Within(8, () => TestGame.Reads("There are foes left ahead"));
        game.Within(5, () => !TestGame.Reads("There are foes left ahead"));
        for (int i = 0; i < 12; i++)
        {
            game.Pass(.5);
            Assert.False(TestGame.Reads("There are foes left ahead"));
        }
        HangUpManager.Instance.SetState(true);
        PlayUntil(game, () => ModuleHelper.dungeonModule!.CurrentEventId == marchingIn);
        game.Within(20, () => ModuleHelper.dungeonModule!.CurrentEventId > marchingIn && !CinemaManager.IsShowing);
        Assert.True(HangUpManager.Instance.IsHangUp);
    }

    [Theory]
    [InlineData(36.5f)]
    [InlineData(34.3f)]
    [InlineData(39.7f)]
    public void The_barricade_holds_until_the_script_opens_it(float x)
    {
        using var game = TestGame.InWorld(level: 20);
        Enter(game, "Quicksand Fort", fort);
        game.Within(10, () => ModuleHelper.dungeonModule!.CurrentEventId == 1102, DialogueManager.Instance.SkipDialogueUI);
        game.PutAt(x, 49);
        game.Hold(120, Key.W);
        Assert.InRange(EntityManager.User!.position.Z, 49, 52.5f);
        game.Within(30, () => ModuleHelper.dungeonModule!.CurrentEventId == 1105, () => game.Slay(npc => npc.Home.Y < 52));
        game.PutAt(37, 49);
        game.Hold(120, Key.W);
        Assert.True(EntityManager.User.position.Z > 54);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Leaving_early_or_running_out_of_time_costs_no_run(bool byButton)
    {
        using var game = TestGame.InWorld(level: 20);
        Enter(game, "Quicksand Fort", fort);
        game.Within(10, () => ModuleHelper.dungeonModule!.CurrentEventId == 1102, DialogueManager.Instance.SkipDialogueUI);
        if (byButton)
        {
            game.Click(Main, "clock/exit");
            game.Answer(ok: true);
        }
        else game.Skip(TimeSpan.FromMinutes(10));
        game.Within(10, () => Here == City);
        Assert.Equal(!byButton, TestGame.Reads("Time is up"));
        game.ArriveIn(City);
        Assert.Equal((0, null, 0), (ModuleHelper.dungeonModule!.CurrentDungeonId, ClockText, Runs(game, soloRuns)));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_team_votes_itself_in_and_who_only_assists_gets_nothing(bool asCaptain)
    {
        using var game = TestGame.InWorld(level: 30, residents: true);
        long before = game.Me.Kept<Bag>().Count(charm), silver = Silver();
        Recruit(game, helpful, asCaptain);
        game.Pass(seconds: 2);
        if (asCaptain) Enter(game, "Muster", muster);
        else
        {
            var captain = game.Server.Features.Get<Teams>().Of(game.Me)!.Captain;
            if (game.Box is not null) game.Answer(ok: false);
            game.OnServer(_ => captain.Ask(new CGMakeTeamConfirm { Type = (int)VoteKind.TeamDungeon, Param = 21 }));
            var vote = game.Shown<DungeonContractUI>(EnumUIType.Panel_DungeonContractUI);
            game.Click(vote, "cb");
            game.Until(() => TestGame.Reads("This run doesn't count"));
            game.Click(vote, "btnOK");
            game.Within(3, () => !IsOpen(EnumUIType.Panel_DungeonContractUI));
            game.OnServer(_ => captain.Ask(new CGEnterInstancing { Id = 21, Type = DungeonModule.Enter }));
            game.ArriveIn(muster);
        }
        Assert.Equal(2, game.Me.Place!.Players.Count);
        PlayToTheEnd(game);
        game.Within(40, () => Here != muster);
        int paid = asCaptain ? 1 : 0;
        Assert.Equal((before + paid, paid), (game.Me.Kept<Bag>().Count(charm), Runs(game, teamRuns)));
        Assert.Equal(asCaptain, Silver() > silver);     // the marshal always leaves some

        long Silver() => game.Me.Kept<Purse>()[Stat.Coin];
    }

    [Fact]
    public void Who_quits_the_game_inside_and_stays_away_comes_back_outside_with_the_main_screen_as_before()
    {
        using var game = TestGame.InWorld(level: 20);
        Enter(game, "Quicksand Fort", fort);
        game.LeaveAndReturn(away: 61);
        game.Pass(seconds: 1);
        Assert.Equal((City, null, 0), (Here, ClockText, Runs(game, soloRuns)));
        Enter(game, "Quicksand Fort", fort);
    }

    [Fact]
    public void The_option_by_level_picks_his_dungeon_and_warns_one_who_is_weak()
    {
        using var game = TestGame.InWorld();
        game.OnServer(me => me.Role.Level = 15);        // with a beginner's gear
        game.LeaveAndReturn();
        game.CloseWindows();
        game.GoTo(1004, 88, 41.5f);
        game.Choose(18106, "where I can cope");
        game.Within(3, () => game.Box?.Contains("Quicksand Fort asks for a power", StringComparison.Ordinal) == true);
        game.Answer(ok: true);
        game.ArriveIn(fort);
    }

    [Fact]
    public void A_member_who_says_nothing_agrees_after_thirty_seconds_and_no_offer_covers_the_question()
    {
        using var game = TestGame.InWorld(level: 30, residents: true);
        Recruit(game, helpful, asCaptain: false);
        PopUps.Ask(Unasked.FromGame, () => Question.Ask("Go there now?", () => { }));
        game.OnServer(me => me.Server.Features.Get<Teams>().Of(me)!.Captain.Ask(
            new CGMakeTeamConfirm { Type = (int)VoteKind.TeamDungeon, Param = 21 }));
        game.Pass(seconds: 29);
        Assert.Equal((true, null), (IsOpen(EnumUIType.Panel_DungeonContractUI), game.Box));
        game.Within(5, () => !IsOpen(EnumUIType.Panel_DungeonContractUI) && TeamConfirmModule.Instance.IsAllAgree());
    }

    [Fact]
    public void He_walks_on_beside_a_vote_also_when_it_is_asked_anew()
    {
        using var game = TestGame.InWorld(level: 30, residents: true);
        Recruit(game, helpful, asCaptain: false);
        for (int votes = 0; votes < 2; votes++)
        {
            TeamConfirmManager.Instance.HandleMakeTeamConfirm(EnumConfirmType.TeamDungeon, "21");
            game.Pass(.5);
            var before = EntityManager.User!.position;
            game.Hold(20, Key.S);
            Assert.NotEqual(before, EntityManager.User.position);
        }
    }

    [Fact]
    public void A_refusal_names_the_member_and_nobody_gets_in_without_a_vote()
    {
        using var game = TestGame.InWorld(level: 30, residents: true);
        Recruit(game, refuser);
        AskGuide(game, "Muster");
        if (game.Box is not null) game.Answer(ok: true);
        game.Within(5, () => TestGame.Reads($"{TeamModule.Instance.CurrentTeamMemberList[1].NickName} said no"));
        DungeonModule.SendDungeonEnter(21, DungeonModule.Enter);
        game.Pass(seconds: 2);
        Assert.Equal((City, false), (Here, IsOpen(EnumUIType.Panel_DungeonContractUI)));
    }

    [Fact]
    public void A_quest_leads_into_its_dungeon_and_fights_there()
    {
        const int quest = 281;
        using var game = TestGame.InWorld(level: 40);
        game.OnServer(me =>
        {
            me.Kept<QuestBook>().Done.Remove(quest);
            me.Server.Features.Get<Quests>().Give(me, quest);
        });
        game.Pass(seconds: 1);
        MissionManager.Instance.AutoExecuteMission(quest, tranShowTip: true);
        game.ArriveIn(tomb);
        game.Within(90, () => game.Me.Kept<QuestBook>().Done.Contains(quest), DialogueManager.Instance.SkipDialogueUI);
    }

    [Fact]
    public void Who_clicks_the_quest_of_the_dungeon_that_another_waits_to_leave_is_under_way_again()
    {
        const int inTomb = 281, outside = 201;
        using var game = TestGame.InWorld(level: 40);
        game.OnServer(me =>
        {
            foreach (int quest in (int[])[inTomb, outside])
            {
                me.Kept<QuestBook>().Done.Remove(quest);
                me.Server.Features.Get<Quests>().Give(me, quest);
            }
        });
        game.Pass(seconds: 1);
        var quests = MissionManager.Instance;
        quests.AutoExecuteMission(outside, tranShowTip: true);
        Enter(game, "Clay Tomb", tomb);
        Assert.Equal((true, false), (quests.GetIsAutoMission(), quests.IsUnderWay));
        quests.AutoExecuteMission(inTomb, tranShowTip: true);
        Assert.True(quests.IsUnderWay);
    }

    [Fact]
    public void Forced_walks_last_to_their_goals_so_that_the_muster_is_won_without_a_hand()
    {
        using var game = TestGame.InWorld(level: 36, residents: true, profession: EnumProfession.ChangGong);
        Recruit(game, helpful);
        game.Pass(seconds: 2);
        Enter(game, "Muster", muster);
        game.Within(400, () => IsOpen(EnumUIType.DungeonFinishUI));
    }

    [Fact]
    public void The_auto_battle_goes_on_through_both_gates_of_the_tomb_and_shows_its_plate_after_the_cut_scene()
    {
        using var game = TestGame.InWorld(level: 60, profession: EnumProfession.ChangGong);
        Enter(game, "Clay Tomb", tomb);
        game.Within(20, () => ModuleHelper.dungeonModule!.CurrentEventId == 1203, DialogueManager.Instance.SkipDialogueUI);
        HangUpManager.Instance.SetState(true);
        game.Within(180, () => ModuleHelper.dungeonModule!.CurrentEventId == 1212);
        Assert.True(IsOpen(EnumUIType.AutoFindPathTipPanel));
    }

    [Fact]
    public void Who_lets_the_key_go_while_the_script_walks_him_fights_by_himself_behind_the_gate()
    {
        using var game = TestGame.InWorld(level: 20);
        Enter(game, "Quicksand Fort", fort);
        game.Within(10, () => ModuleHelper.dungeonModule!.CurrentEventId == 1102, DialogueManager.Instance.SkipDialogueUI);
        game.Mouse.Next.Keys.Add(Key.W);
        game.Frames(5);
        game.Slay();
        game.Until(() => EntityManager.User is { IsLedByScript: true });
        game.Mouse.Next.Keys.Clear();
        game.Within(30, () => ModuleHelper.dungeonModule!.CurrentEventId == 1105, DialogueManager.Instance.SkipDialogueUI);
        HangUpManager.Instance.SetState(true);
        game.Within(20, () => game.Me.Place!.Npcs.Any(npc => npc.IsMonster && npc.Sheet[Stat.HP] < npc.Sheet[Stat.MaxHP]));
    }

    [Fact]
    public void Who_is_freed_from_a_corner_keeps_the_clock_that_the_script_has_set()
    {
        const int unstick = 2;
        using var game = TestGame.InWorld(level: 35);
        Enter(game, "Clay Tomb", tomb);
        PlayUntil(game, () => ModuleHelper.dungeonModule!.CurrentEventId == 1212);
        game.Until(() => TestGame.Reads("the clock starts anew"));
        game.PutAt(37, 70);
        game.Pass(seconds: 20);
        game.OnServer(me => me.Ask(new CGRebornThere { Type = unstick }));
        game.Within(5, () => EntityManager.User!.position.Z < 30);
        game.ArriveIn(tomb);
        Assert.Matches("^04:[34]", ClockText);
    }

    /// <summary>The tomb's events: the talk, a forced walk, the cut-scene, the boss under the script's own clock, and the end.</summary>
    [Theory]
    [InlineData(1201, Mishap.TimeOut)]
    [InlineData(1204, Mishap.CutLine)]
    [InlineData(1204, Mishap.Death)]
    [InlineData(1204, Mishap.Restart)]
    [InlineData(1210, Mishap.CutLine)]
    [InlineData(1210, Mishap.TimeOut)]
    [InlineData(1212, Mishap.Death)]
    [InlineData(1214, Mishap.CutLine)]
    [InlineData(1214, Mishap.Restart)]
    public void After_a_mishap_he_plays_on_or_stands_outside_and_is_paid_at_most_once(int during, Mishap mishap)
    {
        using var folder = new TempFolder();
        using var game = TestGame.InWorld(level: 35, serverFolder: folder.Path);
        long before = game.Me.Kept<Bag>().Count(tally);
        Enter(game, "Clay Tomb", tomb);
        PlayUntil(game, () => ModuleHelper.dungeonModule!.CurrentEventId == during);
        game.Pass(seconds: during == 1204 ? 1 : 2);
        Assert.Equal(during is > 1201 and < 1214, CarriesLamp);
        game.Suffer(mishap);
        bool wins = Here == tomb || during == 1214;
        PlayUntil(game, () => Here == City);
        game.ArriveIn(City);
        game.CloseWindows();
        Assert.Equal((null, 0), (ClockText, Math.Max(0, ModuleHelper.dungeonModule!.CurrentDungeonId)));
        Assert.Equal(before + (wins ? 1 : 0), game.Me.Kept<Bag>().Count(tally));
        Assert.False(CarriesLamp);
        Assert.All(game.TakeErrors(), error => Assert.Contains("找不到ID", error));     // risen at the entrance, far from the guide
        game.AssertPlayable();
    }
}
