/*
 * Follows one player over two runs of the game on the same server folder. In the first he makes a
 * character, enters the world and changes the scene; in the second the same account must be
 * offered that character instead of the creation screen. The first game is disposed at the end of
 * its block, before the second opens the folder.
 */
using com.quarn.common.message;
using Engine.UI;

namespace Tests.ClientRoom.Login;

public class RoadTests
{
    [Fact]
    public void A_new_player_makes_a_character_and_finds_it_again_the_next_day()
    {
        using var folder = new TempFolder();
        using (var game = TestGame.AtLogin(folder["server"]))
        {
            game.Click(game.LogIn("yunxingke"), "login/enter");
            var creation = game.Shown<CreatePlayerUI>(EnumUIType.CreatePlayerUI);
            game.Click(creation, "sexList/female");
            // Put straight into the field, without key strokes; the enterGame button then takes it
            // from there.
            creation.Node.Find("name")!.Get<TextInput>()!.Value = "Yun Xingke";
            game.Click(creation, "enterGame");
            game.Until(() => game.State == GameStateManager.MainGameState);
            Assert.Equal("Yun Xingke", ModuleHelper.sceneModule!.PBSelf!.CharName);
            game.Until(() => game.Server.Received<CGEnterSceneOk>() is { Flag: 1 });
            game.Until(() => ModuleHelper.loginModule!.GetCurrentLineInfo() is { LineName: "Ch. 1" });
            Assert.Equal(("Yun Xingke", (int)EnumSex.Female), (EntityManager.User!.entityName, EntityManager.User.sex));

            ModuleHelper.loginModule!.SendChangeSceneProcess("scene2");
            // The line's name changes from Ch. 1 to Ch. 2 only when the server has answered the
            // request for the scene.
            game.Until(() => ModuleHelper.loginModule!.GetCurrentLineInfo() is { LineName: "Ch. 2" });
        }
        using (var game = TestGame.AtLogin(folder["server"]))
        {
            game.Click(game.LogIn("yunxingke"), "login/enter");
            var selection = game.Shown<SelectRoleUI>(EnumUIType.SelectRoleUI);
            Assert.Equal("Yun Xingke", selection.Node.GetBelow<CellList>()!.CellAt(0)!.Find("name")!.Get<Label>()!.Text);
            game.Click(selection, "enter");
            game.Until(() => game.State == GameStateManager.MainGameState);
        }
    }
}
