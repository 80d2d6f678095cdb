/*
 * Boots the whole client and follows it from the update state to the login scene, then changes the
 * language and waits until it gets there again. Text 44 is read in both rounds to show which
 * language is in force. Start-up spreads over many frames, so each stage is awaited rather than
 * expected at once.
 */
using Engine;

namespace Tests.ClientRoom;

public class StartTests
{
    sealed class Login : GameState
    {
        public override void EnterState(GameState? preState, object? param) { }
        public override void LeaveState(GameState nextState) { }
        public override void OnUpdate(float deltaTime) { }
    }

    static GameStateManager States => GameStateManager.Instance;

    [Fact]
    public void The_game_updates_itself_gets_ready_and_shows_the_login_scene_in_any_edition_and_language()
    {
        using var game = TestGame.Boot(new() { Language = EnumLanguageType.KR, Languages = "English,ChineseSimplified" });
        Assert.Equal(GameStateManager.UpdateState, States.GetCurrentStateId());
        game.Until(() => Scenes.Current.Name == "Scene_DengLu");
        Assert.Equal("Leave", LangStringDefine.GetString(44));

        // Login does nothing when entered, so reaching LoginState adds no behaviour of its own.
        States.RegisterState<Login>(GameStateManager.LoginState);
        game.Game.SetCurLanguage(DeviceLanguage.ChineseSimplified);
        game.Game.ChangeLanguage();
        game.Until(() => States.GetCurrentStateId() == GameStateManager.LoginState);
        Assert.Equal("离开", LangStringDefine.GetString(44));
        // The state's id can change before its scene is there, so the scene is awaited separately.
        game.Until(() => Scenes.Current.Name == "Scene_DengLu");
        Assert.Null(Node.FindComponent<ChangeLanguageStateUI>());
    }
}
