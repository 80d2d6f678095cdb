using Engine;
using Engine.UI;
using Server;
using Tests.ClientRoom.Features.WarGroups;
using static Tests.ClientRoom.Features.Story.QuestGame;

namespace Tests.ClientRoom.Features.Story;

public class QuestTests
{
    const int first = 101, rider = 102, captain = 103, wolves = 106, liquorice = 107, villageLamp = 109, fangs = 201, toyHorse = 202;
    const int healer = 1011;

    static MissionManager Missions => MissionManager.Instance;

    static NPCEntity Npc(int sid) => EntityManager.Instance.GetEntityForSid<NPCEntity>(sid)[0];

    [Theory]
    [InlineData(1, false)]
    [InlineData(30, true)]      // past the story
    public void A_function_that_a_quest_opens_is_closed_until_that_is_done_and_names_it(int level, bool isOpen)
    {
        using var game = Start(level);
        var (functions, row) =
            (SystemOpenLimitManager.Instance, SystemOpenLimitPrototype.GetPrototypeByUI((int)EnumSystemOpen.DayMission)!);
        string quest = PrototypeManager.Instance.GetPrototype<MissionPrototype>(int.Parse(row.limitParam))!.Name;
        Assert.Equal((isOpen, !isOpen), (functions.IsAlreadyOpen(EnumSystemOpen.DayMission), functions.GetLimitText(row).Contains(quest)));
    }

    [Fact]
    public void Marks_and_the_rider_follow_the_story_and_a_page_holds_the_run_until_it_is_read()
    {
        using var game = Start();
        Assert.Equal(MissionStatusType.Complete, Missions.GetMissionNPCType(Npc(1005)));
        Assert.Equal("mark_quest_done", Node.FindComponent<UIHeadInfoMission>()!.Node.GetBelow<Picture>()!.Texture?.Name);
        game.ClickTracker();
        var talk = game.Shown<MissionDialogueUI>(EnumUIType.Panel_MissionDialogueUI);
        game.Pass(seconds: 3);
        Assert.Contains($"You have brought the flame, {TestGame.Name}.", talk.Says("Label_npcWords"));
        game.Click(talk, "Skip_Button");
        game.Until(() => MissionSubtitleUI.IsOpen);
        var stood = game.Me.Position;
        game.Pass(seconds: 3);
        Assert.Equal((stood, MissionStatusType.None), (game.Me.Position, Missions.GetMissionNPCType(Npc(1005))));

        game.ReadOnUntil(() => !MissionSubtitleUI.IsOpen);
        Assert.True(Npc(1950).characterInstance!.tran.Active);
        game.ReadOnUntil(() => IsDone(rider));
        Assert.False(Npc(1950).characterInstance!.tran.Active);

        game.Hold(frames: 10, Key.S);
        game.Pass(seconds: 20);
        Assert.False(Missions.GetIsAutoMission() || IsOpen(EnumUIType.Panel_MissionDialogueUI));
        game.LeaveAndReturn();
        game.Pass(seconds: 1);
        Assert.Equal([captain], Missions.GetMissionDic().Keys);
        Assert.True(IsDone(first));
    }

    [Fact]
    public void The_Back_key_reads_on_in_a_quests_talk_and_in_a_page_of_the_story()
    {
        using var game = Start();
        game.ClickTracker();
        game.Shown<MissionDialogueUI>(EnumUIType.Panel_MissionDialogueUI);
        foreach (bool opens in (bool[])[true, false])
        {
            game.Until(() =>
            {
                game.Hold(1, Key.Escape);
                game.Pass(seconds: .5);
                Assert.Null(Node.FindComponent<MessageBox>());      // no question whether to quit
                return MissionSubtitleUI.IsOpen == opens;
            });
        }
    }

    [Fact]
    public void A_line_whose_speaker_is_unknown_is_passed_and_each_talk_reports_once()
    {
        const int line = 1011, missing = 9;
        using var game = Start();
        List<bool> heard = [];
        DialogueManager.Instance.ShowDialogueUI([line, line], heard.Add, waitTime: 0);
        game.Pass(seconds: 10);
        Assert.Empty(heard);
        DialogueManager.Instance.ShowDialogueUI([missing, line, missing], heard.Add, waitTime: 3);
        game.Pass(seconds: 2);
        Assert.Equal([false], heard);
        game.Pass(seconds: 2);
        Assert.Equal([false, true], heard);
        Assert.False(IsOpen(EnumUIType.Panel_MissionDialogueUI));
    }

    [Theory]
    [InlineData(9, "", "unknown action 9")]
    [InlineData(2, "16011|30", "PlaySubtitle  Param Error")]
    [InlineData(5, "6001|x|0,0,1", "neither two nor three")]
    public void A_broken_action_is_logged_and_the_quest_goes_on(int kind, string parameter, string error)
    {
        using var game = Start();
        game.Expect(error);
        int calls = 0;
        MissionActionManager.Instance.EventTriggerType(kind, parameter, () => calls++);
        Assert.Equal(1, calls);
    }

    [Fact]
    public void What_a_full_bag_has_no_room_for_comes_by_mail_and_the_story_goes_on()
    {
        const int helmet = 1201, whetstone = 25001;
        using var game = Start();
        game.OnServer(me =>
        {
            while (me.CanCarry(Goods.Piece(helmet))) me.Trade(get: Goods.Piece(helmet));
            me.Kept<QuestBook>().Held.Clear();
        });
        game.LeaveAndReturn();
        game.OnServer(me => me.Kept<QuestBook>().Held[0].Id = villageLamp);
        game.LeaveAndReturn();
        game.GoTo(1002, 134, 104);
        Missions.AutoExecuteMission(villageLamp, tranShowTip: true);
        game.ReadOnUntil(() => IsDone(villageLamp));
        Assert.True(game.Me.Level > 1);
        Assert.Contains(game.Me.Kept<Mailbox>().Pieces, mail => mail.Attachments is [{ Id: whetstone }]);
    }

    [Theory]
    [InlineData(1002, 60, 60)]      // where he gathers
    [InlineData(1003, 55, 90)]
    public void Who_follows_a_link_to_a_place_gets_there_and_is_not_fetched_back_by_his_quest(int scene, int x, int z)
    {
        using var game = Start(level: 30);
        game.Give(liquorice);
        Missions.AutoExecuteMission(liquorice, tranShowTip: true);
        game.ReadOnUntil(() => IsOpen(EnumUIType.ProgressCollectUI));
        ChatItemOnClick.Follow(EnumChatData.Translate, ["", "", $"{scene}", $"{x}", $"{z}"]);
        game.PlayUntil(() => game.Me.Place!.Scene.Id == scene && game.Me.DistanceTo(new System.Numerics.Vector2(x, z)) < 5, seconds: 60);
    }

    [Fact]
    public void Who_enters_a_lair_while_he_gathers_for_a_quest_stays_there_and_gathers_on_afterwards()
    {
        const int redtail = 1001, lairs = 1821;
        using var game = Start(level: 20);
        game.Give(liquorice);
        Missions.AutoExecuteMission(liquorice, tranShowTip: true);
        game.ReadOnUntil(() => IsOpen(EnumUIType.ProgressCollectUI));
        BossHomeModule.Instance.SendEnterBoss(redtail);
        game.ArriveIn(lairs);
        game.Pass(seconds: 5);
        Assert.Equal(lairs, game.Me.Place!.Scene.Id);
        game.OnServer(me => me.GoBack());
        game.ReadOnUntil(() => Missions.GetMissionInfo(liquorice) is null);
    }

    [Theory]
    [InlineData(EnumProfession.ChangGong, 6, 8.5f)]
    [InlineData(EnumProfession.JianDun, 1, 3)]
    public void A_quests_fight_begins_at_the_distance_of_his_weapon(EnumProfession profession, float least, float most)
    {
        const int snuffer = 116, scar = 16001;
        using var game = Start(level: 20, profession);
        game.GoTo(1002, 132, 180);
        game.Give(snuffer);
        game.ClickTracker();
        game.PlayUntil(() => HangUpManager.Instance.IsHangUp, seconds: 60, step: .1);
        Assert.InRange(game.Me.DistanceTo(game.Me.Place!.Npcs.Single(npc => npc.Row.Id == scar)), least, most);
    }

    [Theory]
    [InlineData(EnumProfession.ChangGong)]
    [InlineData(EnumProfession.JianDun)]
    public void Who_has_stepped_out_of_a_quests_fight_takes_it_up_where_he_stands(EnumProfession profession)
    {
        const int snuffer = 116;
        using var game = Start(level: 20, profession);
        game.GoTo(1002, 132, 180);
        game.Give(snuffer);
        game.ClickTracker();
        game.PlayUntil(static () => EntityManager.User!.IsEnterFight, seconds: 60);
        game.Hold(60, Key.S);
        Assert.Null(Missions.Running);
        var place = EntityManager.User!.position;
        game.ClickTracker();
        game.PlayUntil(static () => HangUpManager.Instance.IsHangUp, seconds: 1, step: .1);
        Assert.InRange((EntityManager.User!.position - place).Length(), 0, 1);
    }

    [Fact]
    public void A_quests_fight_doesnt_go_on_without_it_after_a_login()
    {
        using var game = Start(level: 20);
        game.Give(wolves);
        game.ClickTracker();
        game.PlayUntil(() => HangUpManager.Instance.IsHangUp, seconds: 60);
        game.LeaveAndReturn();
        game.Pass(seconds: 3);
        Assert.False(HangUpManager.Instance.IsHangUp);
    }

    [Theory, InlineData(7, "Fighting for your quest", false), InlineData(8, "Auto-fighting", true)]
    public void Until_auto_fight_is_open_he_reads_that_he_fights_for_his_quest(int level, string words, bool isOpen)
    {
        using var game = Start(level);
        game.Give(wolves);
        game.ClickTracker();
        game.PlayUntil(() => TestGame.Reads(words), seconds: 60);
        SystemSettingManager.Instance.IsTouchOperator = true;
        EntityManager.User!.MouseClickMove(EntityManager.User.position + new System.Numerics.Vector3(0, 0, -2));
        game.Pass(.5);
        Assert.Equal((false, isOpen), (HangUpManager.Instance.IsHangUp, TestGame.Reads(Lang.HangUp_EndedByWalk)));
    }

    [Fact]
    public void Who_clicks_on_the_ground_while_a_quest_strikes_for_him_goes_there()
    {
        const int snuffer = 116;
        using var game = Start(level: 20, EnumProfession.ChangGong);
        game.GoTo(1002, 132, 216);
        game.Give(snuffer);
        game.ClickTracker();
        var user = EntityManager.User!;
        game.PlayUntil(() => user.logicStateMgr!.IsInFightState() && !user.CanCastSkill(), seconds: 60, step: .1);
        SystemSettingManager.Instance.IsTouchOperator = true;
        var goal = user.position + new System.Numerics.Vector3(0, 0, -5);
        user.MouseClickMove(goal);
        game.PlayUntil(() => (user.position - goal).Length() < 1, seconds: 3);
    }

    [Fact]
    public void Who_enters_a_lair_in_the_middle_of_a_hunt_fights_its_boss_and_hunts_on_afterwards()
    {
        const int wolves = 106, redtail = 1001, lairs = 1821;
        using var game = Start(level: 20);
        game.Give(wolves);
        Missions.AutoExecuteMission(wolves, tranShowTip: true);
        game.PlayUntil(() => HangUpManager.Instance.IsHangUp, seconds: 60);
        BossHomeModule.Instance.SendEnterBoss(redtail);
        game.ArriveIn(lairs);
        HangUpManager.Instance.SetState(true);
        game.PlayUntil(() => IsOpen(EnumUIType.BossHomeRankUI));
        game.OnServer(me => me.GoBack());
        game.ReadOnUntil(() => Missions.GetMissionInfo(wolves) is null);
    }

    [Fact]
    public void What_comes_unasked_may_come_on_the_way_back_from_a_hunt_not_on_the_way_to_it()
    {
        using var game = Start(level: 20);
        game.Give(wolves);
        Missions.AutoExecuteMission(wolves, tranShowTip: true);
        PopUps.Ask(Unasked.FromGame, () => Question.Ask("Go there now?", () => { }));
        game.PlayUntil(() => game.Box is not null, seconds: 60);
        Assert.Equal(MissionStatusType.Complete, Missions.GetMissionInfo(wolves)?.ServerStatus);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_players_own_auto_battle_outlasts_a_hunt_that_ends_beside_the_way_and_his_steering(bool hasRunOne)
    {
        const int unrest = 312, lastShadow = 314;
        using var game = Start(level: 25);
        game.GoTo(1003, 56, 89);
        if (hasRunOne)
        {
            game.Give(lastShadow);
            game.ReadOnUntil(() => Missions.GetMissionInfo(lastShadow) is null);
            game.GoTo(1003, 56, 89);
        }
        game.OnServer(me => me.Kept<QuestBook>().Held.Add(new() { Id = unrest }));
        game.CutLine();
        HangUpManager.Instance.SetState(true);
        game.Hold(frames: 10, Key.S);
        game.PlayUntil(() => Missions.GetMissionInfo(unrest) is null, seconds: 60);
        Assert.True(HangUpManager.Instance.IsHangUp);
    }

    [Fact]
    public void Who_comes_back_from_his_groups_land_into_a_quests_fight_goes_on_with_it()
    {
        using var game = Start(level: 20);
        game.JoinWarGroup(others: 0);
        game.Give(wolves);
        game.ClickTracker();
        game.PlayUntil(() => HangUpManager.Instance.IsHangUp, seconds: 60);
        game.EnterTerritory();
        game.Hold(frames: 30, Key.W);
        game.Pass(seconds: 5);
        Assert.Equal(SceneParamManager.GetWarGroupSceneId(), game.Me.Place!.Scene.Id);
        game.Click(game.Shown<WarGroupExitLand>(EnumUIType.WarGroupExitLand), "exit");
        game.ReadOnUntil(() => Missions.GetMissionInfo(wolves) is null);
    }

    [Fact]
    public void Others_may_go_on_asking_him_when_the_last_foe_of_his_quest_has_fallen()
    {
        using var game = Start(level: 20);
        game.Give(wolves);
        game.ClickTracker();
        game.PlayUntil(static () => Missions.GetMissionInfo(wolves)!.GetMissionStatus() == MissionStatusType.Complete, seconds: 120);
        game.Pass(.2);
        Assert.Equal((true, Attention.Fighting), (EntityManager.User!.IsEnterFight, PopUpManager.Instance.Attention));
    }

    [Fact]
    public void Who_leaves_the_dungeon_to_which_he_was_called_from_a_quests_fight_goes_on_with_it()
    {
        const int quicksandFort = 11, itsScene = 1811;
        using var game = Start(level: 20);
        game.Give(wolves);
        game.ClickTracker();
        game.PlayUntil(() => HangUpManager.Instance.IsHangUp, seconds: 60);
        game.OnServer(me => game.Server.Features.Get<Dungeons>().Enter(game.Server.Tables.Get<DungeonRow>(quicksandFort), [me]));
        game.ArriveIn(itsScene);
        game.ReadOnUntil(static () => !IsOpen(EnumUIType.Panel_MissionDialogueUI) && Node.FindComponent<DungeonMainUI>()!.Shows("clock/exit"));
        game.Click(Node.FindComponent<DungeonMainUI>()!, "clock/exit");
        game.Answer(ok: true);
        game.ReadOnUntil(() => Missions.GetMissionInfo(wolves) is null);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Who_comes_out_of_his_quests_dungeon_before_its_end_goes_on_with_what_he_has_chosen_or_stays(bool travels)
    {
        const int holdThePath = 129, mountainPath = 1814, snowPass = 1003, oasis = 1002;
        using var game = Start(level: 40);
        game.GoTo(snowPass, 85, 168);
        game.Give(holdThePath);
        game.ClickTracker();
        game.ArriveIn(mountainPath);
        if (!travels) game.Skip(TimeSpan.FromMinutes(10));
        else
        {
            MapTransferManager.Instance.ChangeScene(oasis, null, isOwnWish: true);
            game.Answer(ok: true);
        }
        int goal = travels ? oasis : snowPass;
        game.ArriveIn(goal);
        game.Pass(seconds: 10);
        Assert.Equal(goal, game.Me.Place!.Scene.Id);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_quest_that_he_chooses_too_late_to_stay_leads_him_on_from_where_he_arrives_unless_he_chooses_a_place_then(
        bool choosesAPlaceThen)
    {
        const int holdThePath = 129, mountainPath = 1814, snowPass = 1003, oasis = 1002, buriedCity = 1004;
        using var game = Start(level: 30);
        game.GoTo(snowPass, 85, 168);
        game.Give(holdThePath);
        MapTransferManager.Instance.SendMsgToServerChangeScene(oasis, _ => Assert.Fail("He has changed his mind."));
        MissionManager.Instance.AutoExecuteMission(holdThePath, tranShowTip: true);
        if (!choosesAPlaceThen)
        {
            MapTransferManager.Instance.ChangeScene(buriedCity, null, isOwnWish: true);        // his level is too low for that
            game.ArriveIn(mountainPath);
            return;
        }
        bool isThere = false;
        MapTransferManager.TransferMapNone(oasis, new(150, 0, 48), _ => isThere = true, 0);
        game.PlayUntil(() => isThere, seconds: 60);
    }

    [Theory]
    [InlineData("type=\"0\" sceneAutotask=\"1\"")]
    [InlineData("type=\"7\" teach=\"1\"")]
    public void A_quest_can_leave_him_the_way_in_its_scene_and_a_lesson_all_of_it(string columns)
    {
        const int northernLamp = 135;
        using var game = Start(level: 17);
        TestGame.PutRows<MissionPrototype>($"""
            <quest id="{northernLamp}" logicName="MissionLogic_FindPath" notCompletePosition="1002|153,0,239" canFly="1" {columns} />
            """);
        game.Give(northernLamp);
        game.ClickTracker();
        if (Missions.GetMissionInfo(northernLamp)!.table_Mission.teach == 1) game.GoTo(1002, 60, 60);
        game.ArriveIn(1002);
        var before = game.Me.Position;
        game.Pass(seconds: 4);
        Assert.Equal(before, game.Me.Position);
    }

    [Fact]
    public void A_lesson_that_comes_in_a_quests_fight_leaves_it_the_run()
    {
        const int northernLamp = 135;
        using var game = Start(level: 20);
        TestGame.PutRows<MissionPrototype>($"""
            <quest id="{wolves}" type="0" logicName="MissionLogic_KillMonster" completeParams="2001,5"
              notCompletePosition="1002|113,0,53" canFly="1" />
            <quest id="{northernLamp}" type="7" teach="1" logicName="MissionLogic_FindPath" notCompletePosition="1002|153,0,239" />
            """);
        game.Give(wolves);
        game.ClickTracker();
        game.PlayUntil(() => HangUpManager.Instance.IsHangUp, seconds: 60);
        game.Give(northernLamp);
        game.ReadOnUntil(() => Missions.GetMissionInfo(wolves)!.GetMissionStatus() == MissionStatusType.Complete);
    }

    [Fact]
    public void A_quest_can_end_the_run_though_the_guide_has_no_lesson_for_it()
    {
        const int inn = 117, northernLamp = 135;
        using var game = Start(level: 17);
        TestGame.PutRows<MissionPrototype>($"""
            <quest id="{inn}" type="0" logicName="MissionLogic_FindPath" notCompletePosition="1002|145,0,185" canFly="1" ifAutotask="1" />
            <quest id="{northernLamp}" type="0" logicName="MissionLogic_FindPath" notCompletePosition="1002|153,0,239" canFly="1" />
            """);
        game.OnServer(me => me.Kept<QuestBook>().Done.Remove(northernLamp));
        game.Give(inn);
        game.ClickTracker();
        game.ReadOnUntil(() => Missions.GetMissionInfo(northernLamp) is not null);
        Assert.Null(Missions.Running);
    }

    [Fact]
    public void Who_visits_his_groups_land_while_he_gathers_for_a_quest_is_not_called_back()
    {
        using var game = Start(level: 30);
        game.JoinWarGroup(others: 0);
        game.Give(liquorice);
        Missions.AutoExecuteMission(liquorice, tranShowTip: true);
        game.ReadOnUntil(() => IsOpen(EnumUIType.ProgressCollectUI));
        game.Click(game.OpenWarGroup(), "goHomeBtn");
        game.ArriveIn(SceneParamManager.GetWarGroupSceneId());
        game.Pass(seconds: 10);
        Assert.Equal(SceneParamManager.GetWarGroupSceneId(), game.Me.Place!.Scene.Id);
    }

    [Theory]
    [InlineData(villageLamp, EnumUIType.Panel_MissionUsePropUI)]
    [InlineData(liquorice, EnumUIType.ProgressCollectUI)]
    [InlineData(villageLamp, EnumUIType.Panel_SmallProgress)]
    public void A_shove_breaks_a_bar_off_and_the_run_begins_it_again(int quest, EnumUIType bar)
    {
        using var game = Start(level: 20);
        game.Give(quest);
        game.ClickTracker();
        game.ReadOnUntil(() => IsOpen(bar));
        game.PutAt(game.Me.Position.X + 1, game.Me.Position.Y);
        game.ReadOnUntil(() => Missions.GetMissionInfo(quest) is null);
    }

    [Theory]
    [InlineData(liquorice, EnumUIType.ProgressCollectUI, EnumUIType.ShopUI)]
    [InlineData(villageLamp, EnumUIType.AutoFindPathTipPanel, EnumUIType.Panel_MissionMainUI)]
    public void A_run_leaves_the_player_the_window_that_he_has_opened_and_goes_on_when_he_closes_it(
        int quest, EnumUIType meanwhile, EnumUIType window)
    {
        using var game = Start(level: 20);
        game.Give(quest);
        game.ClickTracker();
        game.ReadOnUntil(() => SceneParamManager.Instance.SceneId != GuideGame.City && IsOpen(meanwhile));
        UIControlCenter.UIManager.OpenMutexUI(window);
        game.Pass(seconds: 15);
        Assert.True(IsOpen(window));
        UIControlCenter.UIManager.CloseMutexUI(window);
        game.ReadOnUntil(() => Missions.GetMissionInfo(quest) is null);
    }

    [Fact]
    public void A_page_that_his_death_closes_holds_the_quest_no_longer()
    {
        using var game = Start();
        game.ClickTracker();
        game.Click(game.Shown<MissionDialogueUI>(EnumUIType.Panel_MissionDialogueUI), "Skip_Button");
        game.Until(() => MissionSubtitleUI.IsOpen);
        Assert.Equal(MissionStatusType.None, Missions.GetMissionNPCType(Npc(1005)));
        game.OnServer(me => me.Server.Features.Get<Blows>().Hurt(me, int.MaxValue, me.Place!.Npcs[0]));
        game.Until(() => !MissionSubtitleUI.IsOpen);
        game.Frames(5);
        Assert.True(Npc(1950).characterInstance!.tran.Active);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]     // the server hasn't answered yet
    public void A_page_that_comes_while_he_flies_off_opens_where_he_lands(bool isFlying)
    {
        const int snowPass = 1003;
        using var game = Start(level: 30);
        MapTransferManager.Instance.ChangeScene(snowPass, null);
        game.Until(() => MapTransferManager.Instance.SmallProgressState == isFlying);
        MissionActionManager.Instance.EventTriggerType(2, "16011|0|0", null);
        game.Until(() => SceneParamManager.Instance.SceneId == snowPass);
        Assert.False(MissionSubtitleUI.IsOpen);
        game.Until(() => MissionSubtitleUI.IsOpen);
        game.Pass(seconds: 3);
        Assert.True(MissionSubtitleUI.IsOpen);
    }

    [Theory]
    [InlineData(false, false)]
    [InlineData(true, false)]
    [InlineData(true, true)]
    public void What_he_clicks_beside_the_open_chat_is_gathered_at_once_from_the_saddle_and_in_a_run_too(bool rides, bool runs)
    {
        using var game = Start(level: 30);
        game.Give(liquorice);
        game.GoTo(1002, 134, 35);
        int root = Missions.GetMissionInfo(liquorice)!.table_Mission.Numbers()[0];
        var herb = EntityManager.Instance.GetEntityForSid<DeviceEntity>(root)[0];
        game.PutAt(herb.position.X + 1, herb.position.Z);
        if (rides)
        {
            MountModule.SendMsgCGGetMountMsg(MountModule.GetOn);
            game.Until(() => EntityManager.User!.isMount);
        }
        UIControlCenter.UIManager.OpenMutexUI(EnumUIType.ChatUI);
        if (runs)
        {
            Missions.AutoExecuteMission(liquorice, tranShowTip: true);
            game.Pass(3);
            UserController.HandleTouchEntity(herb.entityId);        // the run has led him away from it
            game.Pass(3);
        }
        UserController.HandleTouchEntity(herb.entityId);
        game.Until(() => IsOpen(EnumUIType.ProgressCollectUI));
    }

    [Fact]
    public void Who_clicks_on_what_only_a_quest_gathers_reads_that_he_has_none_for_it()
    {
        const int liquoriceRoot = 3001;
        using var game = Start(level: 30);
        game.GoTo(1002, 134, 35);
        UserController.HandleTouchEntity(EntityManager.Instance.GetEntityForSid<DeviceEntity>(liquoriceRoot)[0].entityId);
        game.Until(() => TestGame.Reads("None of your quests"));
    }

    [Theory]
    [InlineData(1, first, false)]
    [InlineData(20, liquorice, false)]
    [InlineData(20, liquorice, true)]
    public void The_next_quest_neither_talks_over_the_window_that_he_uses_nor_flies_off_and_closes_it(int level, int quest, bool setsOut)
    {
        using var game = Start(level);
        if (Missions.GetMissionInfo(quest) is null) game.Give(quest);
        if (!setsOut) UIControlCenter.UIManager.OpenMutexUI(EnumUIType.ShopUI);
        Missions.SetIsAutoMission(true);
        Missions.AutoExecuteMissionDungonNotLeave(Missions.GetMissionInfo(quest));
        if (setsOut)
        {
            game.Until(static () => MapTransferManager.Instance.SmallProgressState);
            UIControlCenter.UIManager.OpenMutexUI(EnumUIType.ShopUI);
        }
        game.Pass(seconds: 15);
        Assert.Equal((true, false, GuideGame.City),
            (IsOpen(EnumUIType.ShopUI), IsOpen(EnumUIType.Panel_MissionDialogueUI), SceneParamManager.Instance.SceneId));
        UIControlCenter.UIManager.CloseMutexUI(EnumUIType.ShopUI);
        game.PlayUntil(() => IsOpen(EnumUIType.Panel_MissionDialogueUI) || SceneParamManager.Instance.SceneId != GuideGame.City);
    }

    [Fact]
    public void To_whom_he_brings_something_speaks_when_he_has_closed_the_window_that_he_has_opened_on_the_way()
    {
        const int pelts = 128, pelt = 111307;
        using var game = Start(level: 26);
        game.OnServer(me => me.Trade(get: Goods.Item(pelt, 3)));
        game.Give(pelts);
        game.GoTo(1003, 85, 150);
        Missions.AutoExecuteMission(pelts, tranShowTip: true);
        game.Pass(seconds: 1);
        UIControlCenter.UIManager.OpenMutexUI(EnumUIType.ShopUI);
        game.Pass(seconds: 10);
        Assert.False(IsOpen(EnumUIType.Panel_NPCDialogueUI));
        UIControlCenter.UIManager.CloseMutexUI(EnumUIType.ShopUI);
        game.PlayUntil(() => IsOpen(EnumUIType.Panel_NPCDialogueUI));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_next_quests_fight_begins_when_he_has_closed_his_window_and_meanwhile_he_only_defends_himself(bool fights)
    {
        const int dunes = 111;
        using var game = Start(level: 12);
        game.Give(dunes);
        game.GoTo(1002, 134, 35);
        if (fights) game.OnServer(me => me.Server.Features.Get<Battles>().Join(me));
        game.Until(() => EntityManager.User!.IsEnterFight == fights);
        UIControlCenter.UIManager.OpenMutexUI(EnumUIType.ShopUI);
        Missions.AutoExecuteMissionDungonNotLeave(Missions.GetMissionInfo(dunes));
        game.Pass(seconds: fights ? 4 : 10);        // so long a fight lasts when nobody strikes any more
        Assert.Equal((fights, null), (HangUpManager.Instance.IsHangUp, TargetManager.Instance.ExtraSelectTargetFilter));
        UIControlCenter.UIManager.CloseMutexUI(EnumUIType.ShopUI);
        game.PlayUntil(static () => TargetManager.Instance.ExtraSelectTargetFilter is not null, seconds: 60);
    }

    [Fact]
    public void Auto_battle_stays_in_the_marks_of_the_storys_bosses_and_who_steps_out_has_the_fight_in_his_hands()
    {
        const int broodMother = 134;
        using var game = Start(level: 12);
        game.Give(broodMother);
        game.GoTo(1002, 180, 146);
        Missions.AutoExecuteMission(broodMother, tranShowTip: true);
        game.PlayUntil(static () => TestGame.Reads(Lang.StepOut), seconds: 20);
        Assert.InRange(game.Me.Sheet[EnumAttributeType.HP] * 100 / game.Me.Sheet[EnumAttributeType.MaxHP], 45, 65);

        var boss = game.Me.Place!.Npcs.Single(npc => npc.Row.Id == 16003);
        game.PlayUntil(static () => !IsMarked());
        game.PlayUntil(IsMarked);
        game.Hold(frames: 70, Key.A);
        game.PlayUntil(() => game.Server.Features.Get<Buffs>().Has(boss, Casts.OffGuard), seconds: 3);
        Assert.True(TestGame.Reads(Lang.OffGuard_Quest));
        Assert.False(Missions.GetIsAutoMission() || HangUpManager.Instance.IsHangUp);
        long health = boss.Sheet[EnumAttributeType.HP];
        EntityManager.User!.CastSkill(UserSkillManager.Instance.CurNormalSkillId);
        game.PlayUntil(() => boss.Sheet[EnumAttributeType.HP] < health, seconds: 3);
        game.ClickTracker();        // or he leaves it to the auto-battle again
        game.PlayUntil(() => !boss.IsAlive, seconds: 60);

        static bool IsMarked() => Node.FindComponents<ShowRangeBase>().Any(static mark => mark.Running);
    }

    [Fact]
    public void No_quests_fight_begins_behind_a_window_that_he_has_opened_on_the_way()
    {
        const int dunes = 111;
        using var game = Start(level: 12);
        game.Give(dunes);
        game.GoTo(1002, 160, 148);
        Missions.AutoExecuteMission(dunes, tranShowTip: true);
        game.Pass(seconds: 1);
        UIControlCenter.UIManager.OpenMutexUI(EnumUIType.ShopUI);
        game.Pass(seconds: 20);
        Assert.Null(TargetManager.Instance.ExtraSelectTargetFilter);
        game.OnServer(me => me.Server.Features.Get<Battles>().Join(me));
        game.Until(static () => HangUpManager.Instance.IsHangUp);
        UIControlCenter.UIManager.CloseMutexUI(EnumUIType.ShopUI);
        game.PlayUntil(static () => TargetManager.Instance.ExtraSelectTargetFilter is not null);
    }

    [Theory]
    [InlineData(1 / 60f)]
    [InlineData(.3f)]
    public void Who_still_strikes_as_a_talk_opens_doesnt_pass_its_first_line_and_reads_on_at_his_own_pace(float frame)
    {
        using var game = Start();
        TalkAmidBlows(game, 1011, 1013);
        for (int blow = 0; blow < 4; blow++) ClickAt(x: blow % 2 * 200, thenPass: 1);     // by one skill, and by another
        Assert.True(TestGame.Reads("You have brought the flame"));
        game.Pass(.5, frame);
        ClickAt(x: 0, thenPass: .9f);
        Assert.False(TestGame.Reads("You have brought the flame"));
        Assert.True(IsOpen(EnumUIType.Panel_MissionDialogueUI));
        ClickAt(x: 0, thenPass: .9f);
        Assert.False(IsOpen(EnumUIType.Panel_MissionDialogueUI));

        void ClickAt(float x, float thenPass)
        {
            game.DragMouse(UIRoot.Current!.ToPixels(new(x, -100, 0)), default, frames: 0, frame);
            game.Pass(thenPass - 3 * frame, frame);
        }
    }

    [Fact]
    public void Who_has_just_struck_skips_the_talk_as_soon_as_he_has_seen_it()
    {
        using var game = Start();
        TalkAmidBlows(game, 1011, 1013);
        game.Pass(.5);
        game.ClickAt(game.Shown<MissionDialogueUI>(EnumUIType.Panel_MissionDialogueUI).Part("Skip_Button").Position);
        Assert.False(IsOpen(EnumUIType.Panel_MissionDialogueUI));
    }

    [Fact]
    public void Who_has_paused_since_his_last_blow_clicks_through_one_talk_after_the_other_as_fast_as_he_likes()
    {
        using var game = Start();
        TalkAmidBlows(game, 1011, 1013, 1011, 1013);
        game.Pass(1.3);
        ReadOn(lines: 4);
        DialogueManager.Instance.ShowDialogueUI([1011, 1013], null, waitTime: 0);
        game.Pass(.9, frame: 1 / 60f);      // until he has seen it
        Assert.True(EntityManager.User!.IsEnterFight);
        ReadOn(lines: 2);

        void ReadOn(int lines)
        {
            for (; lines > 0; lines--)
            {
                Assert.True(IsOpen(EnumUIType.Panel_MissionDialogueUI));
                game.ClickAt(new(0, -100, 0));
                game.Pass(.2);
            }
            Assert.False(IsOpen(EnumUIType.Panel_MissionDialogueUI));
        }
    }

    static void TalkAmidBlows(TestGame game, params int[] lines)
    {
        game.OnServer(me => me.Server.Features.Get<Battles>().Join(me));
        game.Until(() => EntityManager.User!.IsEnterFight);
        game.ClickAt(new(0, -100, 0));
        DialogueManager.Instance.ShowDialogueUI(lines, null, waitTime: 0);
        game.Until(() => IsOpen(EnumUIType.Panel_MissionDialogueUI));
    }

    [Fact]
    public void A_click_that_comes_just_as_a_page_is_written_leaves_it_to_be_read()
    {
        using var game = TestGame.WithContent();
        MissionSubtitleUI.MissionSubititleParam page = new("The lamps went out.", Speed: 20, CallBack: null);
        UIControlCenter.UIManager.OpenMutexUI(EnumUIType.Panel_MissionSubtitleUI, [page]);
        game.Pass(.5);
        game.Until(() => !Node.FindComponent<Typewriter>()!.Typing);
        game.ClickAt(new(0, -100, 0));
        game.Pass(.7);
        Assert.True(MissionSubtitleUI.IsOpen);
        game.ClickAt(new(0, -100, 0));
        Assert.False(MissionSubtitleUI.IsOpen);
    }

    [Fact]
    public void His_click_on_a_quest_doesnt_wait_for_a_title_to_go()
    {
        const int secondsThere = 8;
        using var game = Start();
        PopUps.Announce(EnumUIType.NewAchievementUI, static () => true, 1);
        game.Until(static () => IsOpen(EnumUIType.NewAchievementUI));
        Missions.AutoExecuteMission(first, tranShowTip: true);
        game.Pass(secondsThere);
        Assert.True(IsOpen(EnumUIType.Panel_MissionDialogueUI));
    }

    [Theory]
    [InlineData(EnumUIType.Panel_MissionMainUI)]
    [InlineData(EnumUIType.Panel_PowerSaving)]
    [InlineData(EnumUIType.ChatUI)]
    public void A_run_goes_on_below_the_quest_window_and_the_idle_cover_and_his_click_beside_the_chat_opens_the_talk(EnumUIType open)
    {
        using var game = Start();
        UIControlCenter.UIManager.OpenMutexUI(open);
        Missions.AutoExecuteMission(first, tranShowTip: true);
        if (open == EnumUIType.ChatUI)
        {
            game.Pass(seconds: 8);
            Assert.False(IsOpen(EnumUIType.Panel_MissionDialogueUI));
            UserController.HandleTouchEntity(Npc(1005).entityId);
        }
        game.PlayUntil(static () => IsOpen(EnumUIType.Panel_MissionDialogueUI));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Who_walks_to_somebody_by_himself_and_opens_a_window_on_the_way_talks_when_he_has_closed_it_unless_he_has_left(bool leaves)
    {
        using var game = Start();
        var partner = Npc(1005);
        game.PutAt(partner.position.X, partner.position.Z - 15);
        game.Pass(1);
        UserController.HandleTouchEntity(partner.entityId);
        game.Pass(.2);
        UIControlCenter.UIManager.OpenMutexUI(EnumUIType.MainDrugListPanel, [UseDrugManager.Single]);
        game.Pass(10);
        Assert.False(IsOpen(EnumUIType.Panel_MissionDialogueUI));
        if (leaves) game.PutAt(partner.position.X, partner.position.Z - 15);
        UIControlCenter.UIManager.CloseMutexUI(EnumUIType.MainDrugListPanel);
        if (!leaves)
        {
            game.PlayUntil(static () => IsOpen(EnumUIType.Panel_MissionDialogueUI));
            return;
        }
        game.Pass(10);
        Assert.False(IsOpen(EnumUIType.Panel_MissionDialogueUI));
    }

    [Fact]
    public void Whom_he_clicks_from_afar_beside_the_open_chat_he_talks_to_on_arrival()
    {
        using var game = Start();
        var partner = Npc(1005);
        game.PutAt(partner.position.X, partner.position.Z - 15);
        game.Pass(1);
        UIControlCenter.UIManager.OpenMutexUI(EnumUIType.ChatUI);
        UserController.HandleTouchEntity(partner.entityId);
        game.PlayUntil(static () => IsOpen(EnumUIType.Panel_MissionDialogueUI));
    }

    static TestGame RideToGather()
    {
        var game = Start(level: 30);
        game.Give(liquorice);
        game.GoTo(1002, 134, 35);
        MountModule.SendMsgCGGetMountMsg(MountModule.GetOn);
        game.ReadOnUntil(static () => EntityManager.User!.isMount, seconds: 10);
        game.ClickTracker();
        return game;
    }

    [Fact]
    public void A_rider_dismounts_to_gather_and_the_run_goes_on()
    {
        using var game = RideToGather();
        game.ReadOnUntil(() => IsOpen(EnumUIType.ProgressCollectUI));
        Assert.False(EntityManager.User!.isMount);
        game.ReadOnUntil(() => Missions.GetMissionInfo(liquorice) is null);
    }

    [Fact]
    public void Who_is_put_back_before_he_has_got_off_to_gather_comes_again()
    {
        using var game = RideToGather();
        game.Until(FindsWay);
        game.Until(static () => !FindsWay());
        Assert.True(EntityManager.User!.isMount);
        EntityManager.User.ForceMoveTo(new(134, EntityManager.User.position.Y, 35));
        game.ReadOnUntil(() => IsOpen(EnumUIType.ProgressCollectUI));

        static bool FindsWay() => AIController.Instance.GetAIPathState(EntityManager.User!.entityId) == EPathState.Finding;
    }

    [Fact]
    public void The_late_side_quests_run_to_their_end()
    {
        using var game = Start(level: 45);
        foreach (int quest in (int[])[203, 204, 205, 206])
        {
            game.Give(quest);
            game.ClickTracker();
            game.ReadOnUntil(() => Missions.GetMissionInfo(quest) is null);
        }
    }

    [Fact]
    public void A_run_that_is_stopped_during_its_flight_leaves_him_where_he_is()
    {
        using var game = Start(level: 20);
        game.Give(wolves);
        game.ClickTracker();
        game.Until(() => IsOpen(EnumUIType.Panel_SmallProgress));
        Missions.StopAllMissionLogic(isPause: false);
        game.Pass(seconds: 5);
        Assert.Equal(GuideGame.City, game.Me.Place!.Scene.Id);
    }

    [Fact]
    public void Who_hands_an_errand_in_by_hand_after_a_side_quest_reads_that_the_next_waits()
    {
        using var game = Start(level: 25);
        MissionManager.SendMsgCGReciveTask(EnumMissionType.Ghost);
        game.Until(() => Errand() is not null);
        game.Give(toyHorse);
        game.Until(() => Missions.GetMissionInfo(toyHorse) is not null);
        Missions.AutoExecuteMission(toyHorse, tranShowTip: true);
        game.ReadOnUntil(() => Missions.GetMissionInfo(toyHorse) is null);
        var errand = Errand()!;
        game.OnServer(me =>
        {
            var quests = me.Server.Features.Get<Quests>();
            var (held, _) = quests.Of(me).Single();
            held.IsComplete = true;
            quests.Tell(me, held, Quests.Changed);
        });
        game.Pass(.5);
        errand.SendServer_DeliverMission();
        game.Until(() => TestGame.Reads("quest waits"));
        Assert.Null(Missions.Running);

        static MissionInfo? Errand() =>
            Missions.GetMissionDic().Values.FirstOrDefault(static quest => quest.table_Mission.type == EnumMissionType.Ghost);
    }

    [Fact]
    public void A_round_that_comes_when_he_has_fallen_waits_for_his_click()
    {
        const int shadow = 311;
        using var game = Start(level: 25);
        game.OnServer(me => me.Server.Features.Get<Blows>().Hurt(me, int.MaxValue, me.Place!.Npcs[0]));
        game.Until(() => EntityManager.User!.IsDeath);
        game.Give(shadow);
        game.Until(() => Missions.GetMissionInfo(shadow) is not null);
        game.Pass(.5);
        Assert.Equal((false, false), (Missions.IsUnderWay, TestGame.Reads("You have to rise")));
    }

    [Theory]
    [InlineData("death")]
    [InlineData("cut line")]
    [InlineData("restart")]
    public void After_a_setback_in_a_hunt_the_count_stands_and_a_click_goes_on(string setback)
    {
        using var folder = new TempFolder();
        using var game = TestGame.InWorld(serverFolder: folder.Path, level: 10, language: DeviceLanguage.English);
        game.Give(wolves);
        game.ClickTracker();
        game.ReadOnUntil(() => Tracker[1].EndsWith("(2 / 5)"));
        var lost = setback == "death" ? null : game.Me.Session;
        if (setback == "death") game.OnServer(me => me.Server.Features.Get<Blows>().Hurt(me, int.MaxValue, me.Place!.Npcs[0]));
        else if (setback == "cut line") game.Me.Session!.Drop();
        else game.RestartServer();
        game.Until(IsBack, seconds: .1f);
        game.Pass(seconds: 3);
        Assert.InRange(Missions.GetMissionInfo(wolves)!.TaskInformation.Num, 2, 4);
        game.ClickTracker();
        game.ReadOnUntil(() => Missions.GetMissionInfo(wolves) is null);

        bool IsBack()
        {
            new Whole.WayBack(game).Take();
            return game.Server.World.Players is [{ IsLoading: false, IsAlive: true, Session: { } line }] && line != lost;
        }
    }

    [Theory]
    [InlineData(toyHorse)]      // he arrives meanwhile
    [InlineData(wolves)]        // his flight ends meanwhile
    public void A_run_goes_on_by_itself_after_a_broken_line(int quest)
    {
        using var game = Start(level: 20);
        game.Give(quest);
        game.ClickTracker();
        game.Pass(seconds: 1);
        game.CutLine(away: 30);
        game.ReadOnUntil(() => Missions.GetMissionInfo(quest) is null);
    }

    [Fact]
    public void What_follows_a_quest_runs_on_when_the_answer_to_its_hand_in_was_lost()
    {
        using var game = Start();
        game.ClickTracker();
        game.Shown<MissionDialogueUI>(EnumUIType.Panel_MissionDialogueUI);
        game.CutLine(unheard: me =>
        {
            game.Server.Answer(me, new com.quarn.common.message.CGFinishTask { TaskID = first });
            game.Server.Answer(me, new com.quarn.common.message.CGDeliverTask { TaskID = first });
        });
        game.ReadOnUntil(() => IsDone(rider));
    }

    [Fact]
    public void Who_comes_for_one_quest_and_hears_of_another_first_hears_of_both()
    {
        const int golems = 205, stone = 127;
        using var game = Start(level: 36);
        game.Give(golems, stone);
        game.GoTo(1003, 129, 118);
        game.OnServer(me =>
        {
            var quests = me.Server.Features.Get<Quests>();
            foreach (var (held, _) in quests.Of(me))
            {
                held.IsComplete = true;
                quests.Tell(me, held, Quests.Changed);
            }
        });
        Missions.AutoExecuteMission(stone, tranShowTip: true);
        game.ReadOnUntil(() => Missions.GetMissionInfo(golems) is null && Missions.GetMissionInfo(stone) is null);
    }

    [Theory]
    [InlineData(20, 121)]
    [InlineData(19, 120)]       // its reward lifts him to the level for which the story has waited
    public void After_a_side_quest_of_his_choice_the_story_waits_for_a_click(int level, int story)
    {
        using var game = Start(level);
        game.OnServer(me => me.Kept<Purse>().Amounts[Stat.Exp] = me.Server.Features.Get<Levels>().RowOf(me).NeedExp - 2000);
        game.Give(toyHorse, story);
        Missions.AutoExecuteMission(toyHorse, tranShowTip: true);
        game.ReadOnUntil(() => Missions.GetMissionInfo(toyHorse) is null);
        game.Pass(seconds: 5);
        Assert.Equal((false, GuideGame.City), (Missions.IsUnderWay, SceneParamManager.Instance.SceneId));
    }

    [Fact]
    public void An_item_quest_counts_the_bag_fights_the_beasts_that_have_the_item_and_brings_it_back()
    {
        using var game = Start(level: 10);
        game.OnServer(me => me.Server.Features.Get<Levels>().Raise(me, 11));
        game.OnServer(me => me.Trade(get: Goods.Item(111301)));
        Assert.EndsWith("(1/2)", Tracker[1]);
        game.Pass(seconds: 5);
        UIControlCenter.UIManager.CloseAllMutexUI();
        Missions.AutoExecuteMission(fangs, tranShowTip: true);
        game.ReadOnUntil(() => TargetManager.Instance.curTarget is NPCEntity { EntitySid: 2001 } && EntityManager.User!.IsEnterFight);
        game.OnServer(me => me.Trade(get: Goods.Item(111301)));
        Assert.Equal("Give the healer the fangs", Tracker[1]);
        game.ReadOnUntil(() => IsOpen(EnumUIType.Panel_NPCDialogueUI));
        game.Choose(healer, "I have brought them");
        game.Click(game.Shown<MissionItemListUI>(EnumUIType.Panel_MissionItemListUI), "btnOK");
        game.PlayUntil(() => TestGame.Reads("Have you seen a tiger"));
        DialogueManager.Instance.SkipDialogueUI();
        game.PlayUntil(() => IsDone(fangs));
    }

    [Fact]
    public void Who_reaches_a_level_while_a_map_loads_gets_its_side_quest()
    {
        const int oasis = 1002;
        using var game = Start(level: 10);
        game.OnServer(me =>
        {
            me.Enter(oasis);
            me.Server.Features.Get<Levels>().Raise(me, 11);
        });
        game.ArriveIn(oasis);
        Assert.NotNull(Missions.GetMissionInfo(fangs));
    }

    [Fact]
    public void An_empty_entry_ends_a_quests_rewards_and_only_a_1_shows_its_effect()
    {
        using var game = Start();
        TestGame.PutRows<MissionPrototype>($"""<quest id="{wolves}" exclusiveRewards="0,4000,1,1||0,4000,2,1" isShowEff="2" />""");
        var row = MissionPrototype.Of(wolves)!;
        Assert.Equal((1, false), (row.GetExclusiveRewards()!.Count, row.isShowEffect));
    }

    [Fact]
    public void The_light_that_sweeps_over_a_clicked_quest_doesnt_lie_on_a_new_one()
    {
        using var game = Start(level: 30);
        game.Give(wolves);
        game.Pass(seconds: 1);
        Assert.False(Node.FindComponent<TweenTextureUV>()!.value.X is > -1 and < 1);
    }

    [Fact]
    public void The_window_opens_on_the_selected_tab_remembers_the_choice_and_follows_changes()
    {
        using var game = Start(level: 30, EnumProfession.ChangDao);
        game.Give(toyHorse, wolves);
        var strip = Node.FindComponent<MissionAndTeamControl>()!;
        game.Click(strip, "Team_Tab");
        game.Click(strip, "Mission_Tab");
        Assert.False(IsOpen(EnumUIType.Panel_MissionMainUI));
        Assert.EndsWith("(0 / 5)", Tracker[1]);
        game.Click(strip, "Mission_Tab");
        var window = game.Shown<MainMissionUI>(EnumUIType.Panel_MissionMainUI);
        var row = Missions.GetMissionInfo(wolves)!.table_Mission;
        Assert.Equal((int)EnumProfession.ChangDao, Assert.Single(row.GetExclusiveRewards()!).ID / 1000);
        game.Click(window, "Content/Mission_View/Table/1/Grid/0/Toggle");
        window.Close();
        game.Pass(seconds: 1);

        window = game.Open<MainMissionUI>(EnumUIType.Panel_MissionMainUI);
        Assert.Equal("The flying horse", window.Says("Name_Label"));
        Assert.False(TestGame.Reads("Hand in", window));
        game.PutAt(48, 99);
        MissionModule.SendServer_MissionComplete(toyHorse);
        game.Until(() => TestGame.Reads("Hand in", window));
        game.Click(window, "Complete_Button");
        game.ReadOnUntil(() => Missions.GetMissionInfo(toyHorse) is null);
        game.Pass(seconds: 1);
        Assert.Equal(wolves, MainMissionUI.onChooseMissionId);
    }

    [Theory]
    [InlineData(16, EnumMissionType.Treasure, 5)]
    [InlineData(18, EnumMissionType.Ghost, 10)]
    [InlineData(25, EnumMissionType.Ghost, 10)]
    [InlineData(50, EnumMissionType.Ghost, 10)]
    [InlineData(60, EnumMissionType.Treasure, 5)]
    [InlineData(45, EnumMissionType.WarGroup, 5)]
    public void A_round_runs_by_itself_pays_more_at_its_end_and_comes_once_a_day(int level, EnumMissionType kind, int total)
    {
        using var game = Start(level);
        if (kind == EnumMissionType.WarGroup) game.JoinWarGroup();
        Assert.True(MissionManager.SendMsgCGReciveTask(kind));
        game.ReadOnUntil(() => Tracker[0].EndsWith($"(2/{total})"));
        Assert.False(MissionManager.SendMsgCGReciveTask(kind));
        game.ReadOnUntil(() => Tracker[0].EndsWith($"({total}/{total})"), seconds: 600);
        var lastQuest = Missions.GetMissionDic().Values.Single(quest => quest.table_Mission.type == kind);
        var prize = MainMissionUI.GetListReward(lastQuest.table_Mission)![^1];
        long before = game.Me.Kept<Bag>().Count(prize.ID);
        game.ReadOnUntil(() => !Missions.ContainMissionType(kind));
        Assert.Equal(before + prize.Count, game.Me.Kept<Bag>().Count(prize.ID));
        Assert.False(MissionManager.SendMsgCGReciveTask(kind));
        game.Skip(TimeSpan.FromDays(1));
        game.Pass(seconds: 5);
        Assert.Equal(0, ModuleHelper.missionModule!.GetTaskStatus(kind)!.Stage);
    }

    [Fact]
    public void Who_ends_an_errand_by_hand_reads_that_the_next_one_waits()
    {
        using var game = Start(level: 45);
        game.JoinWarGroup();
        Assert.True(MissionManager.SendMsgCGReciveTask(EnumMissionType.WarGroup));
        game.ReadOnUntil(() => Missions.ContainMissionType(EnumMissionType.WarGroup));
        UserActionListener.ListenInitiativeMove();
        game.OnServer(me =>
        {
            var quests = me.Server.Features.Get<Quests>();
            var errand = quests.Of(me).Single(quest => quest.Row.Kind == QuestKind.WarGroup).Held;
            errand.IsComplete = true;
            quests.Tell(me, errand, Quests.Changed);
        });
        game.Until(() => TestGame.Reads("Your next war group quest waits"));
    }

    [Fact]
    public void A_round_goes_on_when_a_new_level_leads_it_to_another_map()
    {
        using var game = Start(level: 19);
        game.OnServer(me => me.Kept<Purse>().Amounts[Stat.Exp] = me.Server.Features.Get<Levels>().RowOf(me).NeedExp - 1);
        Assert.True(MissionManager.SendMsgCGReciveTask(EnumMissionType.Ghost));
        game.ReadOnUntil(() => Tracker[0].EndsWith("(3/10)"));
        Assert.Equal(20, game.Me.Level);
    }

    [Theory]
    [InlineData(19, 304)]       // the last shadow's prize raises him
    [InlineData(20, 314)]
    public void The_story_that_has_waited_for_his_level_goes_on_after_the_last_shadow(int level, int lastShadow)
    {
        const int beforeThePass = 120, intoTheSnow = 121;
        using var game = Start(level);
        game.OnServer(me => me.Kept<Purse>().Amounts[Stat.Exp] = me.Server.Features.Get<Levels>().RowOf(me).NeedExp - 2000);
        game.Give(lastShadow, beforeThePass);
        game.ReadOnUntil(() => Missions.GetMissionInfo(intoTheSnow) is { } story && Missions.IsRunning(story));
        Assert.Null(Missions.GetMissionInfo(lastShadow));
    }

    [Fact]
    public void The_server_believes_no_report_from_afar_nor_of_kills_and_pays_once()
    {
        using var game = Start();
        game.Give(wolves);
        game.GoTo(1002, 113, 40);
        foreach (int id in (int[])[first, wolves])
        {
            MissionModule.SendServer_MissionComplete(id);
            MissionModule.SendServer_DeliverMission(id);
        }
        MissionModule.SendMsgCGReciveTask(EnumMissionType.Ghost, MissionModule.AnyQuest);
        game.Pass(seconds: 1);
        Assert.Equal([(first, false), (wolves, false)], game.Me.Kept<QuestBook>().Held.Select(held => (held.Id, held.IsComplete)));

        game.GoTo(1001, 73, 63);
        long salves = game.Me.Kept<Bag>().Count(11001);
        for (int i = 0; i < 2; i++)
        {
            MissionModule.SendServer_MissionComplete(first);
            MissionModule.SendServer_DeliverMission(first);
        }
        game.Pass(seconds: 1);
        Assert.Equal(salves + 10, game.Me.Kept<Bag>().Count(11001));
    }
}
