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
}
