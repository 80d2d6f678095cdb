using Engine;
using Engine.UI;

namespace Tests.ClientRoom.UI;

public class LanguageSelectTests
{
    [Fact]
    public void Choosing_a_language_asks_first_and_then_changes_every_text()
    {
        Store.SetInt("langConfig", (int)DeviceLanguage.ChineseSimplified);
        using var game = TestGame.WithContent(new() { Languages = "ChineseSimplified,English" });
        Assert.True(LanguageSelect.IsShowBtn());
        LanguageSelect.ShowUI();
        var screen = UIControlCenter.UIManager.GetUI<LanguageSelect>(EnumUIType.LanguageSelect)!;
        game.Until(() => screen.State == EnumObjectState.Ready);
        var rows = screen.Node.Find("svRight/table")!.Children.Where(row => row.Active).ToList();
        Assert.Equal([("简体中文", true), ("English", false)],
            rows.Select(row => (row.Find("gang")!.Get<Label>()!.Text, row.Find("Toggle/Sprite")!.Active)));

        game.Click(rows[0]);
        Assert.False(UIControlCenter.UIPanelManager.IsOpenMessageBoxUI());
        game.Click(rows[1]);
        game.Until(() => UIControlCenter.UIPanelManager.IsOpenMessageBoxUI());
        UIControlCenter.UIPanelManager.CloseMessageBox(true);
        Assert.Equal(DeviceLanguage.ChineseSimplified, game.Game.GetCurLanguage());

        game.Click(rows[1]);
        game.Frames(30);
        var box = Node.FindComponents<MessageBox>().Single();
        game.Click(box.Node.Find("View/Confire")!);
        game.Until(() => game.Game.ShowLanguage == DeviceLanguage.English);
        Assert.Equal("Leave the Lamplit Road?", LangStringDefine.GetString(42));
    }

    [Fact]
    public void Where_the_device_offers_one_language_there_is_nothing_to_choose()
    {
        using var game = TestGame.WithContent(new() { Languages = "English" });
        Assert.False(LanguageSelect.IsShowBtn());
    }
}
