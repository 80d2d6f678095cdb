/*
 * Checks the lessons that lead a player through his first functions: when they appear, wait, give
 * way to fights and windows, come back, are skipped, and hand over to the story. A lesson is a run
 * of numbered steps. The server keeps the progress, which tests start with ShowStep or Begin and
 * read through Kept, while Step is what the client shows; the two may differ, for instance when a
 * lesson waits. Tests use Begin alone where the step must not appear at once. A button that a step
 * points to is lifted above the screen and found by its sign through Button.
 */
using Engine;
using Server;
using Tests.ClientRoom.Features.WarGroups;
using static Tests.ClientRoom.Features.Story.GuideGame;

namespace Tests.ClientRoom.Features.Story;

public class GuideTests
{
    [Fact]
    public void It_leads_through_the_first_quests_and_each_lifted_button_does_its_own_work()
    {
        using var game = QuestGame.Start();
        game.ShowStep(31);
        // Clicks the spot and not the button, so the click goes to whatever lies on top. Step 31
        // has to catch it, which is why the character window must stay closed below.
        game.ClickAt(Node.FindComponent<MainUI>()!.GetBagButton().Node.Position);
        var list = Node.FindComponent<MissionUI>()!.Part("panel");
        // Remembered before the list is filled anew, to prove that the refill doesn't shift it.
        float place = list.LocalPosition.Y;
        game.Give(201);     // the list is filled anew under the lifted row
        game.Frames(5);
        Assert.Equal((31, false, place), (Step, IsOpen(EnumUIType.CharacterUI), list.LocalPosition.Y));
        game.Click(Button("Mission|1"));
        Assert.Equal(2, Node.FindComponent<MissionUI>()!.Node.GetAllBelow<Mission_CellUI>().Count);

        // The cutscene has to be seen first and the new function after it; quest 104 must be done
        // by then.
        game.ReadOnUntil(() => CinemaManager.IsShowing);
        game.ReadOnUntil(() => Node.FindComponent<NewFeatureOpen>() is { Running: true });
        Assert.True(QuestGame.IsDone(104));
        game.AwaitStep(42);
        // Each pair is a button to click and the step that its click must bring.
        foreach (var (sign, next) in ((string, int)[])[("MainFunction|201", 43), ("Lesson|2", 44), ("Learn", 45)])
        {
            game.Click(Button(sign));
            game.AwaitStep(next);
        }
        game.Click(Button("Mission|1"));        // the window of skills has closed over it
        game.ReadOnUntil(() => Step == 52);
        game.Click(Button("Potion"));       // he has none at hand yet, so this opens the list as well
        game.AwaitStep(53);
        game.Click(Button("PotionChoice|111001"));
        game.AwaitStep(54);
        // Escape passes step 54, and the next one to appear is 56.
        game.Hold(1, Key.Escape);
        game.AwaitStep(56);
        game.Click(Button("Mission|1"));
        game.ReadOnUntil(() => QuestGame.IsDone(107));
    }

    [Fact]
    public void A_lifted_button_keeps_its_place_when_its_list_is_filled_anew()
    {
        using var game = QuestGame.Start(level: 20);
        game.ShowStep(42);
        foreach (var (sign, next) in ((string, int)[])[("MainFunction|201", 43), ("Lesson|2", 44)])
        {
            // Button and place are both taken before the refresh, so the comparison below is
            // between the same button then and now.
            var (button, place) = (Button(sign), Button(sign).Position);
            // Two things refill the list here: the functions are set up anew, and a coin arrives
            // from the server.
            SystemOpenLimitManager.Instance.InitOpenFunction();
            game.OnServer(me => me.Trade(get: Goods.Money(Stat.Coin, 1)));
            game.Pass(seconds: 1);
            Assert.Equal(0, System.Numerics.Vector3.Distance(place, button.Position), .01f);
            game.Click(button);
            game.AwaitStep(next);
        }
        var corner = Node.FindComponent<MainBagFunctionItem>()!.Node.GetAllBelow<MainUIButtonTemplate>();
        // The buttons must have gone back to places of their own, with no two on the same spot.
        Assert.Distinct(corner.Select(button => button.Node.Position));
    }

    [Fact]
    public void A_login_resumes_at_the_fragments_first_step_and_skip_passes_the_rest_up_to_the_npcs_option()
    {
        using var game = QuestGame.Start(level: 20);
        game.ShowStep(65);
        // Step 65 belongs to the fragment that starts at 62, and a login goes back to that start
        // instead of the step he had reached.
        game.LeaveAndReturn();
        game.AwaitStep(62);
        game.Click(NoviceGuideUI.Shown!, "Skip");
        game.Pass(seconds: 1);
        // Nothing is on the screen, yet the server has moved on to 71, the step after the skipped
        // fragment.
        Assert.Equal((0, 71), (Step, game.Me.Kept<Guides.GuideProgress>().Step));

        game.OnServer(me => me.Server.Features.Get<Guides>().Begin(me, 121));
        TalkToWuchen(game);
        game.Click(Button("NPCDialogue_Item|1"));
        game.Pass(seconds: 1);
        // The click on the option does the step's work, so progress goes from 121 to 131 and the
        // quest is taken.
        Assert.Equal(131, game.Me.Kept<Guides.GuideProgress>().Step);
        Assert.True(MissionManager.Instance.ContainMissionType(EnumMissionType.Ghost));
    }

    [Fact]
    public void A_lesson_comes_back_when_another_window_has_taken_the_server_over()
    {
        // The server gets a folder of its own because it is restarted below.
        using var folder = new TempFolder();
        using var game = TestGame.InWorld(serverFolder: folder.Path, language: DeviceLanguage.English, level: 20);
        game.ShowStep(62);
        game.Click(Button("MainFunction|202"));
        game.AwaitStep(63);
        game.RestartServer();
        game.Answer(ok: true);
        // The step must be seen to vanish first. It then returns as 62, the fragment's start, and
        // not as 63, where the restart met it.
        game.Until(() => Step == 0);
        game.AwaitStep(62);
    }

    [Fact]
    public void A_broken_line_leaves_a_lesson_in_an_open_window_where_it_is()
    {
        using var game = TestGame.InWorld(level: 20);
        game.ShowStep(62);
        game.Click(Button("MainFunction|202"));
        game.AwaitStep(63);
        // Unlike the restart above, a broken line must leave both window and step as they are, so
        // 63 still stands after 3 seconds.
        game.CutLine();
        game.Pass(seconds: 3);
        Assert.Equal(63, Step);
    }

    [Fact]
    public void Who_skips_the_lesson_about_potions_has_his_best_ones_at_hand()
    {
        const int salve = 111001, strongSalve = 111002;
        using var game = QuestGame.Start();
        game.OnServer(me => me.Trade(get: Goods.Item(salve, 3) + Goods.Item(strongSalve, 3)));
        game.OnServer(me => me.Server.Features.Get<Guides>().Begin(me, 52));
        // Nothing is at hand before the skip, so whatever is found afterwards was put there by it.
        Assert.Equal(0, UseDrugManager.Instance.MainUseDrugItemId);
        // Reports step 56 as finished while the lesson stands at 52, which passes the steps
        // between. The choice must then be 111001, although 111002 is in the bag as well.
        ModuleHelper.noviceGuideModule!.SendNoviceGuideFinish(56, isContinueTask: false, isRefreshButtonGroup: false);
        game.Until(() => UseDrugManager.Instance.config?.Is(salve) == true);
    }

    [Fact]
    public void The_Back_key_skips_a_lesson_and_folds_the_functions_before_it_asks_whether_to_quit()
    {
        using var game = QuestGame.Start(level: 20);
        game.ShowStep(52);
        game.Hold(1, Key.Escape);
        game.Pass(seconds: 1);
        Assert.Equal((0, null), (Step, game.Box));
        // Clears the screen so that the next Escape has only the unfolded functions to deal with.
        UIControlCenter.UIManager.CloseAllMutexUI();

        var main = Node.FindComponent<MainUI>()!;
        // Brings the functions out in place of the skills; IsShowSkill turning true again shows
        // that Escape has folded them.
        main.PlayTweenFalse();
        game.Hold(1, Key.Escape);
        game.Pass(seconds: 1);
        Assert.Equal((true, null), (main.IsShowSkill, game.Box));
        main.PlayTweenFalse();
        UserActionListener.ShowSkillUIForCastSkill();       // a fight begins as he strikes the key
        game.Hold(1, Key.Escape);
        game.Pass(seconds: 1);
        Assert.Null(game.Box);

        // Third case: the key is struck while a new function is being announced. The lesson must
        // still follow, with no question.
        game.OnServer(me => me.Server.Features.Get<Guides>().Begin(me, 61));
        game.Until(() => Node.FindComponent<NewFeatureOpen>() is { Running: true });
        game.Hold(1, Key.Escape);       // while the icon flies
        game.AwaitStep(62);
        Assert.Null(game.Box);
    }

    [Fact]
    public void The_Back_key_asks_nothing_between_a_new_function_and_the_lesson_about_it()
    {
        using var game = QuestGame.Start(level: 20);
        game.Pass(5);
        game.OnServer(me => me.Server.Features.Get<Guides>().Begin(me, 91));
        game.Until(() => Node.FindComponent<NewFeatureOpen>() is { Running: true });
        // Widens the gap between the announcement and step 92, so that both strokes of the key
        // fall into it.
        NoviceGuideManager.Instance.Pause(.3f);
        for (int strokes = 0; strokes < 2; strokes++) game.Hold(1, Key.Escape);
        game.AwaitStep(92);
        Assert.Null(game.Box);
    }

    [Fact]
    public void Nobody_is_taught_what_he_has_found_by_himself()
    {
        // For each lesson there is the step where it starts and the one that follows it: 51 leads
        // to 57, 141 to 145, 145 to 151 and 163 to 165. He does the thing itself by a direct
        // request, and the progress must jump to the second number.
        const int potions = 51, auto = 57, warGroup = 141, companion = 145, afterBoth = 151, transformation = 163, ranks = 165;
        using var game = QuestGame.Start(level: 28);
        game.OnServer(me => me.Server.Features.Get<Guides>().Begin(me, potions));
        game.OnServer(me => me.Ask(new com.quarn.common.message.CGSetDrug { DrugId = 111001 }));
        Assert.Equal(auto, game.Me.Kept<Guides.GuideProgress>().Step);
        game.OnServer(me => me.Server.Features.Get<Guides>().Begin(me, warGroup));
        game.JoinWarGroup();
        Assert.Equal(companion, game.Me.Kept<Guides.GuideProgress>().Step);
        // The companion is put to rest first, so that calling it out is a real change.
        game.OnServer(me => me.Ask(new com.quarn.common.message.CGCallPetMsg { Type = (int)PetState.Rest }));
        game.OnServer(me => me.Ask(new com.quarn.common.message.CGCallPetMsg { Type = (int)PetState.Fight }));
        Assert.Equal(afterBoth, game.Me.Kept<Guides.GuideProgress>().Step);
        game.OnServer(me => me.Server.Features.Get<Guides>().Begin(me, transformation));
        game.OnServer(me => me.Ask(new com.quarn.common.message.CGTransformers { TransId = Closet.FirstForm }));
        Assert.Equal(ranks, game.Me.Kept<Guides.GuideProgress>().Step);
    }

    [Fact]
    public void No_lesson_holds_him_still_among_wolves()
    {
        const int market = 161, snowWolf = 2002;
        using var game = QuestGame.Start(level: 30);
        // The wolf is kept in a variable because its removal is what must let the lesson come.
        var wolf = game.OnServer(me => me.Place!.Spawn(snowWolf, me.Position + new System.Numerics.Vector2(9, 0)));
        game.Pass(1);
        game.OnServer(me => me.Server.Features.Get<Guides>().Begin(me, market));
        // Four seconds with the wolf near must bring no announcement; the wait below shows that it
        // was only held back.
        game.Pass(4);
        Assert.Null(Node.FindComponent<NewFeatureOpen>());
        game.OnServer(_ => wolf.Remove());
        game.Until(() => Node.FindComponent<NewFeatureOpen>() is { Running: true });
    }

    [Fact]
    public void The_lesson_about_his_transformation_lets_him_try_it_without_a_fight()
    {
        const int transformation = 164;
        using var game = QuestGame.Start(level: 28);
        game.ShowStep(transformation);
        // No foe has been spawned and no fight begun, so the button has to work on the lesson's
        // account.
        game.Click(Button("Transform"));
        game.Until(() => TransformersModule.Instance.IsTransformers);
    }

    [Fact]
    public void No_menu_slides_in_under_a_hand_that_strikes_on_when_the_last_foe_has_fallen()
    {
        const int relics = 151;
        using var game = QuestGame.Start(level: 30);
        var main = Node.FindComponent<MainUI>()!;
        var attack = Button("NormalAttack");
        game.Click(attack);
        // The lesson falls due right after a blow, when the menu would take the place of the
        // skills.
        game.OnServer(me => me.Server.Features.Get<Guides>().Begin(me, relics));
        // Eight blows at 1.2 seconds cover almost 10 seconds, and the skills must still be there
        // before each of them. Only when he stops may the announcement come.
        for (int blow = 0; blow < 8; blow++)
        {
            game.Pass(seconds: 1.2f);
            Assert.True(main.IsShowSkill);
            game.Click(attack);
        }
        game.Until(() => Node.FindComponent<NewFeatureOpen>() is { Running: true });
    }

    [Fact]
    public void The_story_goes_on_when_a_wolf_comes_before_the_lesson_for_which_it_has_made_way()
    {
        const int skills = 41, before = 104, next = 105, snowWolf = 2002;
        using var game = QuestGame.Start();
        game.OnServer(me => me.Server.Features.Get<Guides>().Begin(me, skills));
        game.ClickTracker();
        game.ReadOnUntil(() => QuestGame.IsDone(before));
        // The wolf arrives between the end of quest 104 and the lesson, which then has to wait.
        // Quest 105 must run within 10 seconds all the same.
        game.OnServer(me => me.Place!.Spawn(snowWolf, me.Position + new System.Numerics.Vector2(9, 0)));
        game.Until(() => MissionManager.Instance.GetMissionInfo(next) is { } story && MissionManager.Instance.IsRunning(story), seconds: 10);
    }

    [Theory]
    [InlineData(52)]
    [InlineData(58)]
    [InlineData(162)]
    public void A_lesson_that_makes_way_for_a_fight_comes_back_when_no_other_foe_is_near_and_he_reads_nothing(int step)
    {
        const int snowWolf = 2002;
        using var game = QuestGame.Start(level: 30);
        game.ShowStep(step);
        // A second foe, which stays near after the fight is over. The lesson must wait for it too.
        var next = game.OnServer(me => me.Place!.Spawn(snowWolf, me.Position + new System.Numerics.Vector2(9, 0)));
        game.OnServer(me => me.Sheet[Stat.FightState] = 1);
        game.Until(() => Step == 0);
        // The fight is over but the foe is still there, so the step must stay away for the whole 4
        // seconds.
        game.OnServer(me => me.Sheet[Stat.FightState] = 0);
        game.Pass(seconds: 4);
        Assert.Equal(0, Step);
        // Opened before the foe goes, so that from then on the window is the only thing that holds
        // the lesson back.
        UIControlCenter.UIManager.OpenMutexUI(EnumUIType.CharacterUI);
        game.OnServer(_ => next.Remove());
        game.Pass(seconds: 3);
        // The lesson must neither close the window nor appear over it.
        Assert.Equal((true, 0), (IsOpen(EnumUIType.CharacterUI), Step));
        UIControlCenter.UIManager.CloseAllMutexUI();
        game.AwaitStep(step);
    }

    [Fact]
    public void Who_switches_the_auto_fight_on_as_he_is_told_is_led_on()
    {
        using var game = QuestGame.Start(level: 20);
        game.Give(201);
        game.ShowStep(58);
        game.Click(Button("AutoFight"));
        Assert.True(HangUpManager.Instance.IsHangUp);
        game.AwaitStep(59);
    }

    [Fact]
    public void A_lesson_makes_way_for_a_fight_also_when_its_window_is_open()
    {
        using var game = QuestGame.Start(level: 20);
        game.ShowStep(52);
        // Holding the button, where a click would use it, brings step 53 with its list of potions.
        game.HoldDown(Button("Potion"));
        game.AwaitStep(53);
        game.OnServer(me => me.Sheet[Stat.FightState] = 1);
        game.Until(() => Step == 0);
        game.OnServer(me => me.Sheet[Stat.FightState] = 0);
        // It comes back at 53, where the fight met it, and not at 52.
        game.AwaitStep(53);
    }

    [Fact]
    public void Whose_companion_has_fallen_isnt_told_how_to_call_it_out()
    {
        const int companion = 145, next = 151;
        using var game = QuestGame.Start(level: 24);
        // The state is set before the lesson begins, because Begin itself passes over what he
        // cannot do. The progress is therefore already at the next step when it is read.
        game.OnServer(me =>
        {
            me.Kept<KeptPet>().State = PetState.Dead;
            me.Server.Features.Get<Guides>().Begin(me, companion);
        });
        Assert.Equal(next, game.Me.Kept<Guides.GuideProgress>().Step);
    }

    [Fact]
    public void The_run_goes_on_after_a_quest_whose_lesson_he_needs_no_more()
    {
        const int warGroup = 141, oil = 124, wolves = 125;
        using var game = QuestGame.Start();
        game.OnServer(me =>
        {
            me.Server.Features.Get<Levels>().Raise(me, 24);
            me.Server.Features.Get<Guides>().Begin(me, warGroup);
        });
        // Joining makes the lesson on war groups needless before the quest that would bring it is
        // done.
        game.JoinWarGroup();
        game.GoTo(1003, 92, 78);
        game.Give(oil);
        MissionManager.Instance.AutoExecuteMission(oil, tranShowTip: true);
        game.ReadOnUntil(() => MissionManager.Instance.GetMissionInfo(wolves) is not null);
        // The run must not only go on but have turned to the new quest, 125.
        Assert.Equal((true, wolves), (MissionManager.Instance.IsUnderWay, MissionManager.Instance.CurRuningMissionId));
    }

    [Fact]
    public void A_second_joystick_step_is_done_by_the_stick_as_the_first_is_by_keys()
    {
        using var game = QuestGame.Start();
        game.ShowStep(1);
        game.Hold(5, Key.W);
        Assert.Equal(0, Step);
        // The first joystick step was done by keys; this replays guide 1 so that the second can be
        // done by dragging the stick. The id has to be set before Clear and Test.
        var replay = new Node().Add<TestGuide>();
        replay.guideID = 1;
        replay.Clear();
        replay.Test();
        game.AwaitStep(1);
        // The drag starts at the middle of the stick, since its position is turned into pixels
        // first.
        game.DragMouse(Engine.UI.UIRoot.Current!.ToPixels(Node.FindComponent<Engine.UI.Joystick>()!.Node.Position), new(0, 40));
        Assert.Equal(0, Step);
    }

    [Fact]
    public void A_lifted_tab_stands_in_its_place_and_switches_its_neighbours_off()
    {
        const int strengthenTab = 63;
        using var game = QuestGame.Start(level: 20);
        // Begin is used without waiting, as the step points to a tab in a window that is only
        // opened on the next line.
        game.OnServer(me => me.Server.Features.Get<Guides>().Begin(me, strengthenTab));
        // Opens on the Refine page, so that the click on the lifted tab has a page to switch off.
        var smithy = game.Open<EquipOperateUI>(EnumUIType.EquipOperateUI, EnumEquipOperateUIType.Refine);
        game.AwaitStep(strengthenTab);
        var (tab, lifted) = (Button("StrengthenTab"), Button("StrengthenTab").Position);
        game.Click(tab);
        game.Pass(seconds: 1);
        Assert.Equal(tab.Position.X, lifted.X, tolerance: 1f);
        // Exactly one tab may be on; a lifted tab that had lost touch with its neighbours would
        // leave two.
        Assert.Single(Children.Find(smithy.Node, "Grid_Toggle")!.GetAllBelow<Engine.UI.Toggle>(), toggle => toggle.Value);
    }

    [Fact]
    public void A_click_on_the_X_beneath_a_lessons_last_words_closes_the_window()
    {
        const int powerHasRisen = 65;
        using var game = QuestGame.Start(level: 20);
        // The window is open before the step appears, so its X lies beneath the lesson.
        var smithy = game.Open<EquipOperateUI>(EnumUIType.EquipOperateUI, EnumEquipOperateUIType.Refine);
        game.ShowStep(powerHasRisen);
        game.Pass(seconds: 1);
        // One click at the place of the X must do both: end the step and close the window.
        game.ClickAt(smithy.Node.GetBelow<CloseButton>()!.Node.Position);
        game.Pass(seconds: 1);
        Assert.Equal((0, false), (Step, IsOpen(EnumUIType.EquipOperateUI)));
    }

    /// <summary>
    /// A null button stands for Skip. Otherwise the named button is clicked, which opens a window
    /// that has to be closed before the story goes on.
    /// </summary>
    [Theory]
    [InlineData(31, null)]
    [InlineData(72, "MainFunction|103")]
    [InlineData(72, null)]
    [InlineData(102, null)]
    public void After_a_lesson_he_goes_on_with_the_story_once_he_has_closed_the_window_that_it_has_opened(int step, string? button)
    {
        const int story = 101;
        using var game = QuestGame.Start(level: 20);
        game.Give(story);
        game.ShowStep(step);
        Assert.False(GoesOn());
        if (button is null)
        {
            game.Click(NoviceGuideUI.Shown!, "Skip");
        }
        else
        {
            game.Click(Button(button));
            game.Pass(seconds: 3);
            // Even 3 seconds after the lesson's click the story must hold still, because the
            // window is open.
            Assert.False(GoesOn());
            UIControlCenter.UIManager.CloseAllMutexUI();
        }
        game.Until(GoesOn);

        // The story goes on in one of two ways: its dialogue is already open, or he is finding his
        // way to it.
        static bool GoesOn() => IsOpen(EnumUIType.Panel_MissionDialogueUI)
            || AIController.Instance.GetAIPathState(EntityManager.UserId) == EPathState.Finding;
    }

    /// <summary>
    /// The two ways to set the story going: a click on the quest that step 31 points to, or Skip at
    /// step 72.
    /// </summary>
    [Theory]
    [InlineData(31, true)]
    [InlineData(72, false)]
    public void Who_clicks_the_quest_of_a_lesson_or_skips_one_and_then_moves_is_not_led_on(int step, bool clicksQuest)
    {
        using var game = QuestGame.Start(level: 20);
        game.Give(101);
        game.ShowStep(step);
        if (clicksQuest) game.Click(Button("Mission|1"));
        else game.Click(NoviceGuideUI.Shown!, "Skip");
        // Walking by hand must break off the run. The 3 seconds after it give a run that still
        // lived the time to show itself.
        game.Hold(20, Key.S);
        game.Pass(seconds: 3);
        Assert.False(IsOpen(EnumUIType.Panel_MissionDialogueUI));
        Assert.NotEqual(EPathState.Finding, AIController.Instance.GetAIPathState(EntityManager.UserId));
    }

    [Fact]
    public void Who_skips_the_lesson_on_his_team_halfway_has_his_quests_before_him_again()
    {
        using var game = QuestGame.Start(level: 20);
        game.Give(101);
        game.ShowStep(112);
        game.Click(Button("TeamTab"));
        game.AwaitStep(113);
        // The team's page has taken the place of the quests, so their list is not found until Skip
        // brings it back.
        Assert.Null(Node.FindComponent<MissionUI>());
        game.Click(NoviceGuideUI.Shown!, "Skip");
        game.Pass(seconds: 1);
        Assert.NotNull(Node.FindComponent<MissionUI>());
    }

    /// <summary>
    /// Each row has a tab, the notification that makes its page show itself, and the window that a
    /// click on the tab opens while its page is in front.
    /// </summary>
    [Theory]
    [InlineData("QuestTab", NotificationNames.MISSION_GETOTHER, EnumUIType.Panel_MissionMainUI)]
    [InlineData("TeamTab", NotificationNames.TEAM_JOIN, EnumUIType.theTeamUI)]
    public void A_page_that_shows_itself_swallows_no_click_on_its_tab(string name, string comes, EnumUIType window)
    {
        using var game = QuestGame.Start(level: 20);
        var tab = Button(name);
        // If the other page is in front, the first click only turns to this one and the second
        // opens the window; if not, one click is enough.
        for (int clicks = 0; clicks < 2 && !IsOpen(window); clicks++) ClickOn(tab);
        UIControlCenter.UIManager.CloseAllMutexUI();
        game.Pass(seconds: 1);
        MessageController.Instance.SendNotification(comes);
        // The page is now in front by itself, so a single click has to open the window.
        ClickOn(tab);
        Assert.True(IsOpen(window));

        void ClickOn(Node node)
        {
            game.Click(node);
            game.Pass(seconds: 1);
        }
    }

    [Fact]
    public void A_lesson_waits_until_he_has_fought_and_closed_the_window_in_which_he_reads()
    {
        const int gems = 81;
        using var game = QuestGame.Start(level: 20);
        UIControlCenter.UIManager.OpenMutexUI(EnumUIType.CharacterUI);
        game.OnServer(me => me.Server.Features.Get<Guides>().Begin(me, gems));
        game.Pass(seconds: 3);
        Assert.Equal((true, false), (IsOpen(EnumUIType.CharacterUI), Node.FindComponent<NewFeatureOpen>() is { Running: true }));
        game.OnServer(me => me.Sheet[Stat.FightState] = 1);
        // The client must know of the fight before the window closes, or the lesson could slip in
        // between the two.
        game.Until(() => EntityManager.User!.IsEnterFight);
        UIControlCenter.UIManager.CloseAllMutexUI();
        game.Pass(seconds: 3);
        // With the window gone the fight alone holds the lesson back: the skills are shown and no
        // function is announced.
        Assert.Equal((true, false), (Node.FindComponent<MainUI>()!.IsShowSkill, Node.FindComponent<NewFeatureOpen>() is { Running: true }));
        game.OnServer(me => me.Sheet[Stat.FightState] = 0);
        game.AwaitStep(gems + 1);
    }

    [Fact]
    public void The_run_ends_with_each_quest_that_brings_a_lesson_so_that_no_talk_passes_beneath_it()
    {
        using var game = QuestGame.Start();
        var tables = PrototypeManager.Instance;
        // A step without a quest yields null, which doesn't match the pattern, so only steps whose
        // quest exists and has another ifAutotask than 1 count against the tables.
        Assert.DoesNotContain(tables.GetTableList<GuideClientPrototype>(),
            step => tables.GetPrototype<MissionPrototype>(step.taskId) is { ifAutotask: not 1 });
    }

    [Fact]
    public void A_step_unfolds_the_quests_and_one_click_folds_them_again()
    {
        using var game = QuestGame.Start();
        var fold = Node.FindComponent<MainUI>()!.MissionAndTeamControlBtn.Node;
        var strip = Node.FindComponent<MissionAndTeamControl>()!.Node;
        // Measured while the quests are unfolded, to tell below whether the step has brought them
        // back to the same place.
        float place = Button("Mission|1").Position.X;
        game.Click(fold);
        game.Pass(seconds: 1);
        game.ShowStep(56);
        Assert.Equal(place, Button("Mission|1").Position.X, tolerance: 1f);
        game.Click(NoviceGuideUI.Shown!, "Skip");
        game.Click(fold);
        game.Pass(seconds: 1);
        // One click must do. If the step had left the fold in the wrong state, this click would
        // unfold the strip instead.
        Assert.True(strip.LocalPosition.X < -200);
    }

    [Fact]
    public void A_lesson_that_has_just_come_isnt_skipped_by_a_click_on_what_was_there()
    {
        using var game = QuestGame.Start();
        game.ShowStep(56);
        // This click comes at once after the step and must be ignored. The one after a second's
        // pause is the same click and must count.
        game.ClickAt(NoviceGuideUI.Shown!.SkipButton!.Position);
        game.Pass(seconds: 1);
        Assert.Equal(56, Step);
        game.Click(NoviceGuideUI.Shown!, "Skip");
        game.Pass(seconds: 1);
        Assert.NotEqual(56, Step);
    }

    [Fact]
    public void A_click_on_Skip_doesnt_fall_on_the_map_beneath_when_a_fight_has_just_taken_the_lesson_away()
    {
        const int potions = 52;
        using var game = QuestGame.Start(level: 20);
        game.ShowStep(potions);
        game.Pass(seconds: 1);
        // The place is kept because the button is gone by the time of the click.
        var skip = NoviceGuideUI.Shown!.SkipButton!.Position;
        game.OnServer(static me => me.Sheet[Stat.FightState] = 1);
        game.Until(static () => Step == 0);
        game.ClickAt(skip);
        game.Pass(seconds: 1);
        Assert.False(IsOpen(EnumUIType.Panel_MapUI));
    }

    [Fact]
    public void A_second_click_on_Skip_doesnt_fall_on_the_map_beneath()
    {
        const int gifts = 72;
        using var game = QuestGame.Start(level: 20);
        game.ShowStep(gifts);
        game.Pass(seconds: 1);
        var skip = NoviceGuideUI.Shown!.SkipButton!.Position;
        game.ClickAt(skip);
        // The second click follows after .4 seconds, when the first has already taken the lesson
        // away and the map lies open beneath.
        game.Pass(seconds: .4f);
        game.ClickAt(skip);
        game.Pass(seconds: 1);
        Assert.Equal((0, false), (Step, IsOpen(EnumUIType.Panel_MapUI)));
    }

    [Fact]
    public void A_step_waits_until_a_cut_scene_has_given_the_main_screen_back()
    {
        using var game = QuestGame.Start();
        // The cutscene starts first, so ShowStep returns only when it is over and the step can be
        // seen.
        CinemaManager.Instance.PlayCutscene(2, null, null);
        game.ShowStep(31);
        game.Click(Button("Mission|1"));
        // The server's progress proves that the click reached the quest's button and didn't get
        // lost on a hidden screen.
        game.Until(() => game.Me.Kept<Guides.GuideProgress>().Step == 41);
    }

    [Fact]
    public void A_step_that_is_done_while_the_line_is_cut_counts_once_it_is_mended()
    {
        using var game = QuestGame.Start(level: 20);
        game.ShowStep(54);
        // The server drops the session, so the finish on the next line is sent over a line that is
        // already cut.
        game.Me.Session!.Drop();
        ModuleHelper.noviceGuideModule!.SendNoviceGuideFinish(54, isContinueTask: false, isRefreshButtonGroup: false);
        // Both courses are accepted: the step counts by itself, or the game asks first and counts
        // it after the answer.
        game.Until(() => ModuleHelper.noviceGuideModule.curShortId == 56 || game.Box is not null, seconds: .1f);
        if (game.Box is not null) game.Answer(ok: true);
        game.Until(() => ModuleHelper.noviceGuideModule.curShortId == 56, seconds: .1f);
    }

    [Fact]
    public void An_achievement_that_a_lesson_closes_comes_again_after_it()
    {
        const int smithy = 61;
        using var game = QuestGame.Start(level: 20);
        game.OnServer(me =>
        {
            // The same creature is reported killed 25 times, which is enough to bring up the
            // achievement.
            for (int i = 0; i < 25; i++) me.Did(new Killed(me.Place!.Npcs.First()));
        });
        game.Until(() => IsOpen(EnumUIType.NewAchievementUI));
        game.ShowStep(smithy + 1);
        // ShowStep has put the lesson in its place; from here each lesson that shows is skipped
        // until the achievement returns.
        Assert.False(IsOpen(EnumUIType.NewAchievementUI));
        game.PlayUntil(() => IsOpen(EnumUIType.NewAchievementUI), seconds: 120, meanwhile: () =>
        {
            if (NoviceGuideUI.Shown is { } lesson) game.Click(lesson, "Skip");
        });
        game.Pass(2);
        Assert.Equal((true, 0), (IsOpen(EnumUIType.NewAchievementUI), Step));       // not between two steps
    }

    [Fact]
    public void A_question_can_be_answered_while_a_step_blocks_the_screen()
    {
        using var game = QuestGame.Start();
        game.ShowStep(31);
        bool answered = false;
        UIControlCenter.UIPanelManager.OpenDoubleMessageBox("?", Clicks.Handler(() => answered = true), null);
        game.Frames(30);
        game.Answer(ok: true);
        // The answer must get through the step that blocks the screen, and must not count as the
        // step's own click.
        Assert.Equal((true, 31), (answered, Step));
    }

    [Theory]
    [InlineData(DeviceLanguage.ChineseSimplified)]
    [InlineData(DeviceLanguage.English)]
    public void The_words_and_icons_of_all_steps_fit(DeviceLanguage language)
    {
        using var game = TestGame.InWorld(level: 60, language: language);
        foreach (var row in PrototypeManager.Instance.GetTableList<GuideClientPrototype>())
        {
            bool announces = row.Kind == NoviceGuideLogicEnum.Guide_LogicNewFeatureOpen;
            // Posts each row straight to the client, without the server, so that steps can be
            // shown in table order whatever his progress is.
            new NoviceGuideUpdate(announces
                ? NoviceGuideState.NoviceGuideState_FeatureOpen
                : NoviceGuideState.NoviceGuideState_Continue, row)
                .Post(this);
            game.Frames(2);
            // An announcement has a screen of its own; for other steps only the box with the words
            // is checked.
            var shown = announces ? Node.FindComponent<NewFeatureOpen>()!.Node : Children.Find(NoviceGuideUI.Shown!.Node, "Box")!;
            // Each fault carries the id of its step, so a failure names the row to look at.
            Assert.Empty(Screens.ScreenCheck.FaultsOf(shown).Select(fault => $"{row.PrototypeId}: {fault}"));
        }
    }

    /// <summary>
    /// Step 121 must have begun before the call, since this waits for it at the end. The half
    /// second after the move gives the client time to receive entity 1005; with none there, taking
    /// the first would throw.
    /// </summary>
    internal static void TalkToWuchen(TestGame game)
    {
        game.PutAt(72.4f, 63);
        game.Pass(seconds: .5);
        TargetManager.Instance.SelectTarget(EntityManager.Instance.GetEntityForSid(1005)[0]);
        game.AwaitStep(121);
    }
}
