using Engine;
using Tests.ClientRoom.Features.Story;

namespace Tests.ClientRoom.Login;

public class StoryTests
{
    const int first = 22001, last = 22003;

    static readonly int[] whole = [first, 22002, 22004, 22005, 22006, 22007, 22008, last];

    readonly List<int> told = [];

    static FirstStoryTextUI? Screen => UIControlCenter.UIManager.GetUI<FirstStoryTextUI>(EnumUIType.FirstStoryTextUI);

    static Node Part(string name) => Children.Find(Screen!.Node, name)!;

    static void Begin()
    {
        CreatePlayerStoryProcess.ChangeToCreatePlayerScene();
        MessageController.Instance.SendNotification(MainGameState.EnterMainGameState);
    }

    void Listen() => MessageController.Instance.AddNotification(FirstStoryTextUI.ChangeText, text => told.Add((int)text.Content!));

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void It_is_told_picture_by_picture_or_skipped_and_its_end_is_announced_once(bool skips)
    {
        using var game = TestGame.InWorld();
        Listen();
        int ends = 0;
        Begin();
        CreatePlayerStoryProcess.Dissolve(() => ends++);
        game.Frames(60 * 6);
        if (skips)
        {
            game.Click(Part("ShowSkip_Button"));
            game.Click(Part("Skip_Button"));
        }
        Assert.Equal(0, ends);
        game.ReadOnUntil(() => Screen is null, seconds: 45);
        game.Frames();
        Assert.Equal(skips ? [first, last] : whole, told);
        CreatePlayerStoryProcess.Dissolve(() => ends += 10);        // there is none any more
        Assert.Equal(11, ends);
    }

    [Theory]
    [InlineData(.1f)]
    [InlineData(6.8f)]
    [InlineData(13f)]
    public void A_skip_at_any_moment_leaves_one_piece_which_offers_a_way_on_when_the_battle_does_not_ask(float seconds)
    {
        using var game = TestGame.InWorld();
        Begin();
        game.Pass(seconds);
        HodgepodgeManager.Instance.FirstStoryProcess!.SkipStory();
        game.Pass(seconds: 5);
        Assert.Single(Screen!.Node.GetAllBelow<CreatePlayerStory>(inactiveToo: true));
        Assert.False(Part("Skip_Button").Active);
        game.Pass(seconds: 4);
        game.Click(Part("Skip_Button"));
        bool ended = false;
        CreatePlayerStoryProcess.Dissolve(() => ended = true);
        Assert.True(ended && Screen is null);
    }

    [Fact]
    public void The_battle_goes_on_when_another_screen_closes_the_story()
    {
        using var game = TestGame.InWorld();
        bool ended = false;
        Begin();
        CreatePlayerStoryProcess.Dissolve(() => ended = true);
        game.Pass(seconds: 2);
        UIControlCenter.UIManager.CloseAllMutexUI();
        game.Until(() => ended);
    }

    [Fact]
    public void Only_a_new_character_hears_it()
    {
        using var game = TestGame.InWorld(server =>
        {
            server.Settings = server.Settings with { TellsStory = true };
            Listen();
        });
        game.ReadOnUntil(() => told.Contains(last) && Screen is null);
        GameStateManager.Instance.SetActiveState(GameStateManager.ReSelectPlayerState);
        game.Click(game.Shown<SelectRoleUI>(EnumUIType.SelectRoleUI), "enter");
        game.Until(() => game.State == GameStateManager.MainGameState);
        game.Frames(10);
        Assert.Equal(whole, told);
    }
}
