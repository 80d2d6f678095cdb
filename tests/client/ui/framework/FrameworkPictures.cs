using Engine;

namespace Tests.ClientRoom.UI;

[Trait("needs", "window")]
public class FrameworkPictures
{
    static UIPanelManager Boxes => UIControlCenter.UIPanelManager;

    [Fact]
    public void A_question_stands_over_the_mask()
    {
        using var game = TestGame.InWindow();
        Boxes.OpenDoubleMessageBox("确定退出“长风”战团吗？\n[FF8D78]失去 1,200 荣誉，24 小时内不能加入其他战团[-]", "退出", "留下", null);
        game.Frames(30);
        using var picture = game.Picture();
        Pictures.Check(picture, "message_box.png");
    }

    [Fact]
    public void The_connecting_panel_says_that_the_game_waits()
    {
        using var game = TestGame.InWindow();
        Boxes.OpenConnectingUI(msg: "正在连接服务器…");
        game.Frames(10, .3f);
        using var picture = game.Picture();
        Pictures.Check(picture, "connecting.png");
    }

    [Fact]
    public void The_next_function_is_announced()
    {
        using var game = TestGame.InWindow();
        UIUtility.LoadAndInstance<SystemForeshowUI>(UIControlCenter.UIParent, "MainSystemForeshow")!.Node.LocalPosition = new(480, 250, 0);
        UIControlCenter.UIManager.OpenMutexUI(EnumUIType.SystemOpenTipPanel, [9]);
        Boxes.OpenMessageTips(90001, 8, "自动战斗");
        game.Frames(30);
        using var picture = game.Picture();
        Pictures.Check(picture, "next_function.png");
    }

    [Fact]
    public void Things_are_deleted_with_a_pull()
    {
        using var game = TestGame.InWindow();
        Boxes.OpenMessageBoxDeletePanel("“长风”和它的一切都会消失，找不回来。", (_, _, _, _) => { });
        game.Frames(30);
        using var picture = game.Picture();
        Pictures.Check(picture, "delete_box.png");
    }

    [Fact]
    public void A_price_is_shown_with_its_question()
    {
        using var game = TestGame.InWindow();
        Boxes.OpenMessageBoxCostItem("多开五格背包吗？", [new(2000, 2002, 5), new(4000, 111001, 2)], "", "", null);
        game.Frames(30);
        using var picture = game.Picture();
        Pictures.Check(picture, "cost_box.png");
    }
}
