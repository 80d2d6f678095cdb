using Engine;
using Tests.ClientRoom.Features.Activities;

namespace Tests.ClientRoom.Features.Welfare;

/// <summary>What a player does again and again in the welfare window.</summary>
public static class WelfareSteps
{
    public static GiftUI OpenGifts(this TestGame game, EnumSystemOpen tab)
    {
        var window = UIControlCenter.UIManager.GetUI<GiftUI>(EnumUIType.Panel_GiftUI) ?? game.Open<GiftUI>(EnumUIType.Panel_GiftUI);
        game.Pass(1);       // the menu slides in
        game.ClickEntry(window, (int)tab);
        game.Frames(3);
        return window;
    }

    /// <summary>The page that is shown.</summary>
    public static CustomUIBase Page(this TestGame game, EnumSystemOpen tab) => game.OpenGifts(tab).Node.GetBelow<WelfarePage>()!;

    /// <summary>Logs out, and stays away so long.</summary>
    public static void Away(this TestGame game, TimeSpan span)
    {
        GameStateManager.Instance.SetActiveState(GameStateManager.ReLoginState);
        game.Until(() => game.Server.World.Players.Count == 0);
        game.Skip(span);
    }

    public static void Agree(this TestGame game) => game.Agree(questions: 1);

    public static void ClickWhenShown(this TestGame game, Component screen, string path)
    {
        game.Until(() => Children.Find(screen.Node, path) is { ActiveInTree: true });
        game.Click(screen, path);
    }
}
