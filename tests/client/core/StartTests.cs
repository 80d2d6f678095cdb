using Engine;

namespace Tests.ClientRoom;

public class StartTests
{
    [Fact]
    public void After_the_update_the_game_gets_ready_and_shows_the_login_scene()
    {
        using var game = TestGame.Start(new() { Languages = "English" });
        ResourcesManager.Instance.InitUpdateTips();
        ResourcesManager.Instance.StartCheck();
        game.Until(() => ResourcesManager.Instance.CurrentStatus == EnumUpdateStatus.LOAD_SERVER_SWITCH);
        Assert.True(GameStateManager.Instance.SetActiveState(GameStateManager.StartGameState));
        Assert.Equal("Leave", LangStringDefine.GetString(44));
        game.Until(() => Scenes.Current.Name == "Scene_DengLu");
        game.Frames(120);       // the login would begin now
    }
}
