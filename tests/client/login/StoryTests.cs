/*
 * Checks the story told to a new character on his first way into the world: its pictures, the
 * battle scene loaded behind them, skipping, and leaving in the middle. NewCharacter switches the
 * story on at the server and starts Listen, which gathers the number of each told piece in told.
 * The tests then let time pass, skip through the buttons or through Story, and compare the pieces,
 * the loaded scenes and the guide's events. While the pictures run the login scene is current; the
 * battle becomes current when they close.
 */
using com.quarn.common.message;
using Engine;
using Tests.ClientRoom.Features.Story;

namespace Tests.ClientRoom.Login;

public class StoryTests
{
    const int first = 22001, last = 22003;
    const string login = "Scene_DengLu", battle = "Scene_FirstBattle";

    /// <summary>
    /// The pieces in the order of telling when nobody skips. The last has a lower number than those
    /// before it, so the list is not sorted.
    /// </summary>
    static readonly int[] whole = [first, 22002, 22004, 22005, 22006, 22007, 22008, last];

    readonly List<int> told = [];

    static FirstStoryTextUI? Screen => UIControlCenter.UIManager.GetUI<FirstStoryTextUI>(EnumUIType.FirstStoryTextUI);

    /// <summary>
    /// Usable only while the story's screen is open, since it reads the screen's node without
    /// asking for null.
    /// </summary>
    static Node Part(string name) => Children.Find(Screen!.Node, name)!;

    static CreatePlayerStoryProcess Story => CreatePlayerStoryProcess.Here;

    static string[] Loaded => [.. Scenes.Loaded.Select(scene => scene.Name)];

    void Listen() => MessageController.Instance.AddNotification(FirstStoryTextUI.ChangeText, text => told.Add((int)text.Content!));

    /// <summary>
    /// Settings and listener are in place while the server is being set up, before the character
    /// enters, so the first piece is not missed.
    /// </summary>
    TestGame NewCharacter() => TestGame.InWorld(server =>
    {
        server.Settings = server.Settings with { TellsStory = true };
        Listen();
    });

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void It_is_told_picture_by_picture_or_skipped_and_only_to_a_new_character(bool skips)
    {
        using var game = NewCharacter();
        game.Pass(seconds: 5.5f);
        if (skips)
        {
            // Two clicks are needed: the first on the part that shows the skip button, the second
            // on the button itself.
            game.Click(Part("ShowSkip_Button"));
            game.Click(Part("Skip_Button"));
        }
        Assert.Equal(101, GuideGame.Event);
        game.ReadOnUntil(() => GuideGame.Event == 102, seconds: 45);
        Assert.Null(Screen);
        game.LeaveAndReturn();
        game.Frames(10);
        // Compared after leaving and returning, so a second telling would lengthen the list. A
        // skip leaves only 22001 and 22003.
        Assert.Equal(skips ? [first, last] : whole, told);
        Assert.Equal([battle], Loaded);
    }

    [Fact]
    public void The_battle_is_added_behind_the_pictures_and_both_scenes_go_when_he_leaves()
    {
        using var game = GuideGame.NewCharacter(EnumProfession.ChangGong);
        game.Pass(seconds: 1);
        Assert.Equal([login], Loaded);
        Assert.False(SceneUtils.GetActiveSceneMainObj()!.Active);
        Assert.False(IsOpen(EnumUIType.Panel_MapTitleUI));
        Assert.Equal(6, UIControlCenter.UICamera!.Depth);

        Story.SkipStory();
        game.ReadOnUntil(Story.IsSceneLoaded, seconds: 5);
        // Both scenes are loaded, but the login scene stays current and the camera has no target,
        // so the battle is not yet seen although the player already stands at his place in it.
        Assert.Equal([login, battle], Loaded);
        Assert.Equal(login, Scenes.Current.Name);
        Assert.Equal(Node.FindInScenes("BowMale")!.Position.Z, EntityManager.User!.position.Z, tolerance: .01f);
        Assert.Null(TPCamera.instance.target);

        game.ReadOnUntil(() => Screen is null, seconds: 10);
        // With the last picture gone the battle takes over and the camera gets its target.
        Assert.Equal(battle, Scenes.Current.Name);
        Assert.True(TPCamera.instance is { target: not null, MainCameraEnable: true });

        game.OnServer(me => me.GoBack());
        game.AwaitStep(31);
        Assert.Equal(["Scene_RiChu"], Loaded);
        Assert.Equal(2, UIControlCenter.UICamera.Depth);
        Assert.Null(Node.FindComponent<StoryGroup>());
    }

    /// <summary>
    /// The skip comes at .2, 6.8 and 13 seconds, and must end in the same condition each time.
    /// </summary>
    [Theory]
    [InlineData(.2f)]
    [InlineData(6.8f)]
    [InlineData(13f)]
    public void A_skip_at_any_moment_leaves_one_piece_which_offers_a_way_on_when_the_battle_does_not_ask(float seconds)
    {
        using var game = TestGame.InWorld(server =>
        {
            server.Settings = server.Settings with { TellsStory = true };
            // An empty handler for the schedule message keeps the battle from asking for the
            // story's end, so the screen itself has to offer the way on.
            NetManager.Instance.Register<GCChangeSchedule>(static _ => { });
        });
        game.Pass(seconds);
        Story.SkipStory();
        game.Pass(seconds: 5);
        // Inactive pieces are counted too, so one that was merely hidden by the skip would be
        // found.
        Assert.Single(Node.FindComponent<StoryGroup>()!.Node.GetAllBelow<CreatePlayerStory>(inactiveToo: true));
        Assert.False(Part("Skip_Button").Active);
        // The button is still hidden five seconds after the skip and has to be there after nine,
        // or the click fails.
        game.Pass(seconds: 4);
        game.Click(Part("Skip_Button"));
        bool ended = false;
        Story.Dissolve(() => ended = true);
        // No frame passes in between, so Dissolve has to close the screen and call back at once.
        Assert.True(ended && Screen is null);
        Assert.Equal(battle, Scenes.Current.Name);
    }

    [Fact]
    public void It_goes_on_when_another_screen_closes_all()
    {
        using var game = NewCharacter();
        game.Pass(seconds: 2);
        UIControlCenter.UIManager.CloseAllMutexUI();
        // Nothing in the test opens the screen again; the story has to do that itself.
        game.Until(() => Screen is not null);
        game.FightUntil(() => GuideGame.Event == 102);
    }

    [Fact]
    public void A_second_character_of_the_same_run_hears_it_though_the_first_has_left_in_the_middle()
    {
        using var game = NewCharacter();
        game.Pass(seconds: 1);
        Story.SkipStory();
        // A little over a second after the skip the first character leaves, with his story
        // unfinished.
        game.Pass(seconds: 1.1f);
        game.ReturnAs("Second");
        game.Pass(seconds: 1);
        // The second one begins with the login scene alone, so no battle scene of the first may be
        // left or arrive late.
        Assert.Equal([login], Loaded);
        Assert.NotNull(Screen);
        game.FightUntil(() => GuideGame.Event == 102);
        Assert.Equal([login, battle], Loaded);
    }
}
