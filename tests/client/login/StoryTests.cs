using Engine;
using Engine.UI;
using Tests.ClientRoom.Features.Story;

namespace Tests.ClientRoom.Login;

public class StoryTests
{
    const int first = 22001, second = 22002, last = 22003;

    readonly List<int> told = [];

    static FirstStoryTextUI? Screen => UIControlCenter.UIManager.GetUI<FirstStoryTextUI>(EnumUIType.FirstStoryTextUI);

    void Listen() => MessageController.Instance.AddNotification(FirstStoryTextUI.ChangeText, text => told.Add((int)text.Content!));

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void It_is_told_picture_by_picture_or_skipped_and_its_end_is_announced_once(bool skips)
    {
        using var game = TestGame.InWorld();
        Listen();
        int ends = 0;
        CreatePlayerStoryProcess.ChangeToCreatePlayerScene();
        CreatePlayerStoryProcess.Dissolve(() => ends++);
        MessageController.Instance.SendNotification(MainGameState.EnterMainGameState);
        game.Frames(60 * 6);
        if (skips)
        {
            game.Click(Part("ShowSkip_Button"));
            game.Click(Part("Skip_Button"));
        }
        Assert.Equal(0, ends);
        game.Until(() => Screen is null);
        game.Frames();
        Assert.Equal(skips ? [first, last] : [first, second, last], told);
        CreatePlayerStoryProcess.Dissolve(() => ends += 10);        // there is none any more
        Assert.Equal(11, ends);

        static Node Part(string name) => Screen!.Node.GetAllBelow<Widget>().Find(widget => widget.Name == name)!.Node;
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
        Assert.Equal([first, second, last], told);
    }
}
