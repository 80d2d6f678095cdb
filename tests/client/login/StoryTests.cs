using Engine;
using Engine.UI;

namespace Tests.ClientRoom.Login;

public class StoryTests
{
    static FirstStoryTextUI? Screen => UIControlCenter.UIManager.GetUI<FirstStoryTextUI>(EnumUIType.FirstStoryTextUI);

    static string Words => Screen?.Node.GetAllBelow<Label>().Find(label => label.Name == "Label_roleWords")?.Text ?? "";

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_new_character_hears_the_story_once_and_whoever_waits_for_its_end_hears_of_it(bool skips)
    {
        using var game = TestGame.InWorld(server => server.World.TellsStory = true);
        int ends = 0;
        CreatePlayerStoryProcess.Dissolve(() => ends++);
        game.Until(() => Words.StartsWith("Long ago"));
        if (skips)
        {
            game.Frames(60 * 5);
            game.Click(Screen!.Node.GetAllBelow<Widget>().Find(widget => widget.Name == "ShowSkip_Button")!.Node);
            game.Click(Screen!.Node.GetAllBelow<Widget>().Find(widget => widget.Name == "Skip_Button")!.Node);
        }
        else game.Until(() => Words.StartsWith("Then somebody"));
        game.Until(() => Words.Contains("Yun Xingke, it is your turn"));
        Assert.Equal(0, ends);
        game.Until(() => Screen is null);
        game.Frames();
        CreatePlayerStoryProcess.Dissolve(() => ends += 10);
        Assert.Equal(11, ends);

        GameStateManager.Instance.SetActiveState(GameStateManager.ReSelectPlayerState);
        game.Click(game.Shown<SelectRoleUI>(EnumUIType.SelectRoleUI), "enter");
        game.Until(() => game.State == GameStateManager.MainGameState);
        game.Frames(10);
        Assert.Null(Screen);
    }
}
