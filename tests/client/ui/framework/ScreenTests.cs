using Engine;

namespace Tests.ClientRoom.UI;

public class ScreenTests
{
    public static TheoryData<EnumUIType> All => [.. UIDefineAttribute.Rows.Keys.Where(type => type != EnumUIType.none)];

    /// <summary>Takes in every screen that gets a row in the screen table.</summary>
    [Theory, MemberData(nameof(All))]
    public void Every_screen_opens_lives_and_closes_without_an_error(EnumUIType type)
    {
        using var game = TestGame.WithContent();
        game.Connect();
        var manager = UIControlCenter.UIManager;
        manager.OpenUI(type);
        var screen = manager.GetUI<BaseUI>(type);
        Assert.True(screen is not null, $"{type} doesn't open.");
        game.Frames(60);
        Assert.Equal(EnumObjectState.Ready, screen.State);
        manager.CloseUI(type);
        game.Frames();
        Assert.True(screen == null);
        game.Frames(20);
        Assert.Empty(UIControlCenter.UIParent.Children);
    }
}
