/*
 * Takes a new character through the opening story and the first battle up to his arrival in town,
 * and disturbs him on the way with skipped lessons, cut lines, a death, a restart and attempts to
 * leave. Progress is read from two numbers of GuideGame: Event, the stage of the battle, and Step,
 * the lesson on the screen. FightUntil plays until a condition holds, so a test reaches its moment
 * by naming an event or a step. Bar and Body show what he wields and wears, which tells lent
 * things from his own. Assertions look at the client, at the server through OnServer and game.Me,
 * or at both.
 */
using Server;
using Tests.ClientRoom.Features.Instances;
using static Tests.ClientRoom.Features.Story.GuideGame;

namespace Tests.ClientRoom.Features.Story;

public class FirstBattleTests
{
    /// <summary>
    /// The skills in positions 0 to 3 of the bar; an empty position reads 0.
    /// </summary>
    static int[] Bar => [.. Enumerable.Range(0, 4).Select(UserSkillManager.Instance.GetSkillIdByPosIndex)];

    /// <summary>
    /// The name of the model stands for his whole appearance, so lent armour or another shape shows
    /// as a changed name.
    /// </summary>
    static string Body => EntityManager.User!.characterInstance!.GetModelObj()!.Name;

    [Theory]
    [InlineData(EnumProfession.JianDun)]
    [InlineData(EnumProfession.ChangDao)]
    [InlineData(EnumProfession.ChangGong)]
    [InlineData(EnumProfession.FaShi)]
    public void A_new_character_fights_with_what_he_is_lent_and_comes_to_town_with_his_own(EnumProfession profession)
    {
        using var game = NewCharacter(profession);
        // Skill ids are built from the profession's number: for 1, first is 10101 and the four
        // lent skills are 10101, 10201, 10301 and 10401.
        int first = (int)profession * 10000 + 101;
        game.AwaitStep(1);
        Assert.Equal([0, 0, 0, 0], Bar);
        // Read before anything is lent, to compare with the lent body below and with the one he
        // has in town.
        string own = Body;
        game.FightUntil(() => Event == 109);
        Assert.Equal([first, first + 100, first + 200, first + 300], Bar);
        Assert.NotEqual(own, Body);
        // The bar is the client's view; this asks the server whether it too counts the last lent
        // skill as his.
        Assert.Contains(first + 300, game.OnServer(me => me.Server.Features.Get<SkillBooks>().Of(me).Select(skill => skill.Id).ToList()));

        game.FightUntil(() => SceneParamManager.Instance.SceneId == City && Step == 31);
        Assert.Equal([first, 0, 0, 0], Bar);
        // Back in town he must have his own body, still be at level 1 and be in no dungeon.
        Assert.Equal((own, 1, 0), (Body, game.Me.Level, ModuleHelper.dungeonModule!.CurrentDungeonId));
        Assert.True(Engine.Node.FindComponent<ChatMainUI>() is { Running: true });
        // The server must not keep a private copy of the battle once he has left it.
        Assert.DoesNotContain(game.Server.Places.All, place => place.IsCopy);
        Assert.False(IsOpen(EnumUIType.FirstStoryTextUI));
    }

    [Fact]
    public void Escape_skips_the_opening_story()
    {
        using var game = NewCharacter();
        game.Pass(seconds: 2);
        game.Hold(2, Engine.Key.Escape);
        game.Hold(2, Engine.Key.Escape);
        game.PlayUntil(() => Event == 102, seconds: 10);
        game.Hold(1, Engine.Key.Escape);        // the warden is about to speak
        game.Until(() => IsOpen(EnumUIType.Panel_MissionDialogueUI));
        Assert.Null(game.Box);
    }

    [Theory]
    [InlineData(0), InlineData(.5)]
    public void Who_strikes_on_when_the_fight_has_ended_doesnt_pass_the_wardens_words(double secondsToNextBlow)
    {
        using var game = NewCharacter();
        game.FightUntil(() => Event == 106);
        game.OnServer(Battles.Leave);
        // Taken before the dialogue opens, so that the later strikes land on the same spot of the
        // screen, whatever lies over the button by then.
        var attack = Button("NormalAttack").Position;
        game.PlayUntil(static () => IsOpen(EnumUIType.Panel_MissionDialogueUI), meanwhile: Strike);
        game.Pass(secondsToNextBlow);
        // Four strikes, each followed by a second's pause, must leave the warden's words standing.
        // Only the strikes after that have to pass them, within 3 seconds.
        for (int blow = 0; blow < 4; blow++)
        {
            Strike();
            game.Pass(1);
        }
        Assert.True(TestGame.Reads("Good hands, poor steel"));
        game.PlayUntil(static () => !TestGame.Reads("Good hands, poor steel"), seconds: 3, meanwhile: Strike);

        void Strike() => game.ClickAt(attack);
    }

    [Fact]
    public void Escape_skips_its_lessons()
    {
        using var game = NewCharacter();
        // Each pair names an event of the battle and the lesson that it brings.
        foreach (var (fight, lesson) in ((int, int)[])[(103, 1), (105, 11), (107, 21)])
        {
            game.FightUntil(() => Event == fight);
            game.AwaitStep(lesson);
            game.Hold(1, Engine.Key.Escape);
            // Escape must take the lesson away without putting a question in its place.
            game.Until(() => Step == 0);
            Assert.Null(game.Box);
        }
        game.FightUntil(() => Step == 31);
    }

    [Fact]
    public void He_can_take_the_lent_shape_and_has_the_lent_armour_again_after_it()
    {
        using var game = NewCharacter();
        game.FightUntil(() => Event == 109);
        string lent = Body;
        game.Click(Engine.Node.FindComponent<TransformButton>()!, "btn_fabaoSkill");
        // The first wait sees the lent body change, the second sees it return, so the shape has to
        // end by itself within 40 seconds.
        game.ReadOnUntil(() => Body != lent, seconds: 5);
        game.ReadOnUntil(() => Body == lent, seconds: 40);
    }

    [Fact]
    public void The_lent_shape_and_the_battles_view_stay_behind_when_he_leaves()
    {
        using var game = NewCharacter();
        game.AwaitStep(1);
        string own = Body;
        game.FightUntil(() => Event == 109);
        game.Click(Engine.Node.FindComponent<TransformButton>()!, "btn_fabaoSkill");
        // He is sent back only when the server knows of the shape; otherwise he might leave before
        // there is anything to take from him.
        game.Until(() => Transformations.FormOf(game.Me) > 0);
        game.OnServer(me => me.GoBack());
        game.AwaitStep(31);
        game.Pass(seconds: 2);
        // The shape must be gone in three places: on the server, in the client's equipment data
        // and in the model that is drawn.
        Assert.Equal((0, 0, own), (Transformations.FormOf(game.Me), EntityManager.User!.CurrentEquipInfo!.Transformers, Body));
        Assert.Equal(48, TPCamera.instance.mouseY, tolerance: 1f);
    }

    [Fact]
    public void Neither_the_map_nor_a_travel_button_nor_a_request_leads_out_and_no_chat_calls()
    {
        using var game = NewCharacter();
        game.FightUntil(() => Event == 105);
        // Three ways out are tried in a row: the map, a change of scene and a bare request to the
        // dungeon module. None may open a window, ask a question or move him.
        MapManager.OpenWorldMapUI();
        MapTransferManager.Instance.ChangeScene(City, null);
        DungeonModule.SendDungeonEnter(1, DungeonModule.Leave);
        game.Pass(seconds: 1);
        Assert.False(IsOpen(EnumUIType.Panel_MapUI));
        Assert.Null(game.Box);
        Assert.True(game.Me.Place!.IsCopy);
        Assert.False(Engine.Node.FindComponent<ChatMainUI>() is { Running: true });
    }

    [Fact]
    public void Who_ends_the_sticks_lesson_by_walking_away_is_called_to_the_warden()
    {
        using var game = NewCharacter();
        game.FightUntil(() => Event == 102);
        game.AwaitStep(1);
        game.Hold(10, Engine.Key.S);
        game.Until(() => TestGame.Reads("The old warden is waiting"));
        game.FightUntil(() => Event == 105);
    }

    [Fact]
    public void The_warden_and_the_player_have_their_own_voices()
    {
        using var game = QuestGame.Start();
        List<string> heard = [];
        ((Engine.SilentSpeakers)Engine.Runtime.Devices.Speakers).Heard += heard.Add;
        // The listener is in place before the two lines of dialogue start. By the time
        // voice_yes_man is heard, voice_ponder must have been heard too.
        DialogueManager.Instance.ShowDialogueUI([9003, 9005], null, waitTime: 1);
        game.Until(() => heard.Contains("voice_yes_man"));
        Assert.Contains("voice_ponder", heard);
    }

    [Fact]
    public void Getting_unstuck_keeps_him_in_the_battle_that_the_story_has_added()
    {
        using var game = NewCharacter();
        game.FightUntil(() => Event == 103);
        bool isBack = false;
        // Registered before the request goes out, so that the answer cannot come unnoticed.
        MessageController.Instance.AddNotification(NotificationNames.ENTER_SCENE_OK, _ => isBack = true);
        NetManager.Instance.Send(new com.quarn.common.message.CGRebornThere { Type = 2 });
        game.Until(() => isBack);
        // Two scenes are loaded because the battle is added to the one he was in; the battle must
        // still be the current one.
        Assert.Equal(("Scene_FirstBattle", 2), (Engine.Scenes.Current.Name, Engine.Scenes.Loaded.Count));
        game.FightUntil(() => Event == 105);
    }

    [Fact]
    public void Who_falls_gets_up_with_his_loans_and_fights_on()
    {
        using var game = NewCharacter();
        game.FightUntil(() => Event == 107);
        game.AwaitStep(21);
        // The largest possible blow fells him whatever his health is. It is dealt on the server,
        // with himself as the striker.
        game.OnServer(me => me.Server.Features.Get<Blows>().Hurt(me, int.MaxValue, me));
        game.Pass(seconds: 3);
        Assert.Equal(0, Step);      // it would lie over the way to rise
        game.ReadOnUntil(() => game.Me.IsAlive, seconds: 70);
        game.AwaitStep(21);
        // At this stage only two of the four skills have been lent; the other two come by event
        // 109.
        Assert.Equal([10101, 10201, 0, 0], Bar);
        game.FightUntil(() => Event == 109);
    }

    [Theory]
    [InlineData("pictures")]
    [InlineData("loading")]
    [InlineData("dissolve")]
    public void A_cut_line_in_the_story_leaves_him_able_to_begin(string moment)
    {
        using var game = NewCharacter();
        // The three moments differ in how far the battle's scene has come: not yet awaited during
        // the pictures, loaded beside the first scene, or already the current one.
        if (moment == "pictures") game.Pass(seconds: 10);
        else if (moment == "loading") game.FightUntil(() => Engine.Scenes.Loaded.Count == 2);
        else game.FightUntil(() => Engine.Scenes.Current.Name == "Scene_FirstBattle");
        game.Suffer(Mishap.CutLine);
        game.FightUntil(() => Event == 105);
        Assert.True(TPCamera.instance.target != null);
    }

    [Theory]
    [InlineData(101)]
    [InlineData(103)]
    [InlineData(113)]
    public void Who_leaves_the_game_midway_goes_on_at_his_return(int leavesAt)
    {
        using var game = NewCharacter();
        game.FightUntil(() => Event == leavesAt);
        game.Pass(seconds: 3);
        game.LeaveAndReturn();
        // At event 113 the lessons of the battle lie behind him, so he goes on with step 31. From
        // the earlier events he comes back to step 1.
        if (leavesAt == 113) game.AwaitStep(31);
        else game.AwaitStep(1);
        Assert.False(IsOpen(EnumUIType.FirstStoryTextUI));
    }

    [Fact]
    public void After_a_restart_midway_he_has_his_loans_again_and_fights_on()
    {
        using var folder = new TempFolder();
        // The inner game is disposed of at the end of this statement, before the next one opens
        // the same folder and finds what was saved there.
        using (var before = NewCharacter(folder: folder.Path)) before.FightUntil(() => Event == 107);
        using var game = TestGame.BackInWorld(folder.Path);
        game.AwaitStep(21);
        Assert.Equal([10101, 10201, 0, 0], Bar);
        game.FightUntil(() => SceneParamManager.Instance.SceneId == City);
    }

    [Fact]
    public void A_cut_line_in_the_cut_scene_leaves_him_able_to_finish()
    {
        using var game = NewCharacter();
        // Waiting for the cutscene to show makes the line break in the middle of it.
        game.FightUntil(() => CinemaManager.IsShowing);
        game.Suffer(Mishap.CutLine);
        game.FightUntil(() => SceneParamManager.Instance.SceneId == City);
    }

    [Fact]
    public void Nobody_can_ask_his_way_in_and_the_open_world_is_no_first_battle()
    {
        using var game = QuestGame.Start();
        // Starts as null so that an answer that never comes differs from a refusal, which is
        // false.
        bool? may = null;
        DungeonModule.CheckEnterDungeon(1, answer => may = answer);
        DungeonModule.SendDungeonEnter(1, DungeonModule.Enter);
        game.Pass(seconds: 1);
        Assert.Equal((false, false, false), (may, game.Me.Place!.IsCopy, UserDungeonGuideManager.Instance.IsInGuideDungeon()));
    }

    /// <summary>
    /// The last value is the error that the function is expected to report; null means that it must
    /// finish without one, even for a far-off place or an unknown cutscene.
    /// </summary>
    [Theory]
    [InlineData(nameof(DungeonSignalPlayerWalkAffect), "nowhere", "is no place")]
    [InlineData(nameof(DungeonSignalPlayerWalkAffect), "75,0,58", null)]
    [InlineData(nameof(DungeonSignalPlayerWalkAffect), "900,0,900", null)]
    [InlineData(nameof(DungeonSignalPlayCutSceneAffect), "999", null)]
    [InlineData(nameof(DungeonSignalImage), "7", "has no step")]
    public void A_function_completes_and_gives_the_steering_back_even_when_it_fails(string handler, string parameter, string? error)
    {
        using var game = QuestGame.Start();
        if (error is not null) game.Expect(error);
        int completed = 0;
        MessageController.Instance.AddNotification(NotificationNames.DUNGEON_EVENT_COMPLETE, _ => completed++);
        SignalManager.Instance.HandleSignal(handler, [5, 0, .5f, 0, parameter]);
        // Completion must not come within the call itself. It is counted rather than flagged, and
        // the wait below asks for exactly one.
        Assert.Equal(0, completed);
        game.ReadOnUntil(() => completed == 1, seconds: 30);
        // Being able to walk away from here shows that the player steers again.
        var stood = EntityManager.User!.position;
        game.Hold(20, Engine.Key.D);
        Assert.NotEqual(stood, EntityManager.User.position);
    }
}
