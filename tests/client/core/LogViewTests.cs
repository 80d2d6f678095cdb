/*
 * Clicks the log button twice and checks that logging, the view on screen and the button's caption
 * change together.
 */
using Engine.UI;
using GameLog;

namespace Tests.ClientRoom;

public class LogViewTests
{
    [Fact]
    public void Testers_switch_the_log_and_its_view_with_one_button()
    {
        using var game = TestGame.Start(new() { LogDisplay = true });
        LogCtrl.Info("on the way");
        game.Frames(2);
        var root = UIRoot.Current!.Node;
        Assert.Contains("on the way", root.Find("InGameLog/Lines")!.Get<Label>()!.Text);
        game.Click(root.Find("ShowGameLog")!);
        // One click turns off the writing as well as the view, since LogCtrl stays silent while
        // IsDebug is false.
        Assert.Equal((false, false, "系统Log [关]"),
            (LogCtrl.IsDebug, root.Find("InGameLog")!.Active, root.Find("ShowGameLog/Caption")!.Get<Label>()!.Text));
        game.Click(root.Find("ShowGameLog")!);
        Assert.True(LogCtrl.IsDebug && root.Find("InGameLog")!.Active);
    }
}
