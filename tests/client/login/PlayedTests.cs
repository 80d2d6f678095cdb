/*
 * Plays the way in as a person would, with mouse and keys on a real window: name, terms, notices,
 * server, new character, world, then back to the character list and in again. Each press brings up
 * the screen that the following See asks for, so the steps can not change places. Keep stores the
 * stages under numbered names that follow the order of play.
 */
namespace Tests.ClientRoom.Login;

/// <summary>
/// The trait lets a runner pick or leave out the tests that need a window.
/// </summary>
[Trait("needs", "window")]
public class PlayedTests
{
    [Fact]
    public void The_road_from_the_first_picture_to_the_world_and_back()
    {
        // Asked before the game is made, so that elsewhere the test is skipped without opening
        // anything.
        if (!OperatingSystem.IsLinux()) Assert.Skip("Only there is a hand for the mouse.");
        using var game = TestGame.ForHands();
        game.Play(.3);
        game.Keep("01-update");
        var asking = game.See<LoginUITemp>(EnumUIType.LoginTempUI);
        game.Type("yunxingke");
        game.Keep("02-name");
        game.Press(asking, "btn");
        var terms = game.See<UserProtocolUI>(EnumUIType.UserProtocolUI);
        game.Keep("03-terms");
        game.Press(terms, "ok");
        game.Play(.5);
        game.Press(game.See<LoginUI>(EnumUIType.LoginUI), "protocol/Off");      // here the player ticks the box himself
        var notices = game.See<NoticeUI>(EnumUIType.NoticeUI);
        game.Keep("04-notices");
        game.Press(notices, "ok");
        var login = game.See<LoginUI>(EnumUIType.LoginUI);
        game.Keep("05-login");
        game.Press(login, "login/login/selectServer");
        var servers = game.See<SelectServerUI>(EnumUIType.SelectServerUI);
        game.Keep("06-servers");
        game.Press(servers, "svRight/Table/recommend/Grid/0");
        game.Play(.5);

        // This is the login screen found before the server window opened; it is used again once
        // that window has had half a second to go.
        game.Press(login, "login/enter");
        var creation = game.See<CreatePlayerUI>(EnumUIType.CreatePlayerUI);
        game.Play(1.5);
        game.Keep("07-creation");
        game.Press(creation, "sexList/female");
        game.Play(4);
        game.Drag(640, 380, 90);
        game.Keep("08-turned");
        game.Press(creation, "name");
        // Selects what already stands in the field, so that the typed name replaces it instead of
        // being added to it.
        game.Strike("ctrl+a");
        game.Type("Yun Xingke");
        game.Press(creation, "enterGame");
        // State and scene are both awaited, for the state alone does not tell which scene is
        // current.
        game.Play(() => game.State == GameStateManager.MainGameState && Engine.Scenes.Current.Name == "Scene_RiChu");
        game.Play(1);
        game.Keep("09-world");

        GameStateManager.Instance.SetActiveState(GameStateManager.ReSelectPlayerState);       // as the settings' button does
        var selection = game.See<SelectRoleUI>(EnumUIType.SelectRoleUI);
        game.Play(1.5);
        game.Keep("10-characters");
        game.Press(selection, "delete");
        var deletion = game.See<DeleteRoleUI>(EnumUIType.DeleteRoleUI);
        game.Keep("11-deletion");
        game.Press(deletion, "cancleBtn");
        game.Play(.5);
        // The deletion was cancelled, so the character is still there to enter with.
        game.Press(selection, "enter");
        game.Play(() => game.State == GameStateManager.MainGameState);
    }
}
