/*
 * Tries the game's own debugging aids: the debug screen with its naming of controls, the test
 * screen fed by a notification and a module, and the test request over HTTP. Each test gets a game
 * of its own with the content loaded, which Dispose ends. The aids work over frames, so the tests
 * let frames pass or wait for a condition before they look.
 */
using System.Xml.Linq;
using Engine;
using Engine.UI;

namespace Tests.ClientRoom;

public sealed class TestAidTests : IDisposable
{
    readonly TestGame game = TestGame.WithContent();

    public void Dispose() => game.Dispose();

    [Fact]
    public void The_debug_screen_opens_from_the_settings_and_names_the_control_at_a_place()
    {
        game.Open<SettingUI>(EnumUIType.theSettingUI).OpenDebug();
        var screen = game.Shown<DebugPanel>(EnumUIType.DebugPanel);
        var told = new List<string>();
        // The log outlives the screen, so the listener is taken off again once the two frames have
        // passed.
        Log.Written += Hear;
        screen._debugBtn.Node.Add<TestUICollider>();
        game.Frames(2);
        Log.Written -= Hear;
        // The line holds the control's name first and then its path, which leaves out UIRoot.
        Assert.Contains(told, line => line.StartsWith("DebugBtn ") && line.EndsWith(@"\DebugBtn") && !line.Contains("UIRoot"));
        game.Click(screen, "closeBtn");
        game.Until(() => screen == null);

        void Hear(LogLevel level, string text) => told.Add(text);
    }

    [Fact]
    public void The_test_screen_shows_a_notification_and_its_modules_data()
    {
        new TestModule().Load();
        ModuleManager.Instance.GetModule<TestModule>()!.bossType = 7;
        // A small page with just the controls this test needs, built without the window manager;
        // that is why OnLoad is called by hand below.
        var file = XElement.Parse("""
            <panel><node name="parent"><button name="sendButton" /><label name="playerIDLabel" /><label name="typeLabel" /></node></panel>
            """);
        var screen = Pages.PageFiles.Compile("pages/TestUI.xml", file).Build(UIControlCenter.UIParent).Add<TestUI>();
        screen.OnLoad();
        // A text is shown, while a number leaves the label empty and clears the 42 of the first
        // round. The 7 comes from the module both times.
        foreach (var (content, shown) in new (object, string)[] { ("42", "42"), (42, "") })
        {
            MessageController.Instance.SendNotification("TestUINotify", null, content);
            Assert.Equal([shown, "7"], screen.Node.GetAllBelow<Label>().TakeLast(2).Select(label => label.Text));
        }
    }

    [Fact]
    public void The_test_request_reaches_a_service_and_reads_its_answer()
    {
        // The answer is 3 if the request names iOS as its platform, so a 3 proves that the field
        // arrived and that the answer was read.
        game.Server.Web.Answer("index.html", asked => new { errorCode = (string?)asked["platForm"] == "iOS" ? 3 : 0 });
        var aid = new Node("aid").Add<TestHttp>();
        aid.Address = game.Server.Web.Address + "index.html";
        game.Frames();
        aid.SendHttpMessage();
        game.Until(() => aid.ErrorCode is not null);
        Assert.Equal(3, aid.ErrorCode);
    }
}
