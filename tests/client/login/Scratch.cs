/*
 * Collects the position and direction of the scene camera before the login, after it and 200
 * frames into character creation, adds those of CharactorPoint, and shows them as the message of
 * Assert.Fail.
 */
using Engine; using Engine.UI;
namespace Tests.ClientRoom.Login;
public class Scratch {
  [Fact] public void X() {
    using var game = TestGame.AtLogin();
    string s = "";
    var cam = Node.FindInScenes("SceneCamera")!; s += cam.Position + " " + cam.Forward+"\n";
    game.Click(game.LogIn("yunxingke"), "login/enter");
    s += cam.Position + " " + cam.Forward+"\n";
    var ui = game.Shown<CreatePlayerUI>(EnumUIType.CreatePlayerUI); game.Frames(200);
    s += cam.Position + " " + cam.Forward+"\n";
    var m = Node.FindInScenes("CharactorPoint")!; s += m.Position + " " + m.Forward + m.LocalScale;
    Assert.Fail(s);
  } }
