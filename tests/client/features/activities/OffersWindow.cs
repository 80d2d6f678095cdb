using Engine;
using Engine.UI;

namespace Tests.ClientRoom.Features.Activities;

/// <summary>The way to a page of the offers' window.</summary>
static class OffersWindow
{
    /// <summary>Opens the offers, and clicks an activity's entry.</summary>
    public static T OpenOffer<T>(this TestGame game, int activity) where T : Component
    {
        game.Until(() => PreferenceManager.Instance.ContainLogic(activity));
        var window = game.Open<PreferenceUI>(EnumUIType.Panel_PreferenceUI);
        game.Pass(seconds: 1);
        game.ClickEntry(window, activity);
        game.Pass(seconds: .5);
        return window.Node.GetBelow<T>()!;
    }

    /// <summary>Scrolls to an entry of a menu window, and clicks it.</summary>
    public static void ClickEntry(this TestGame game, MenuWindowUI window, int id)
    {
        var entry = Children.Find(window.Node, $"tableMenu/{id}")!;
        entry.GetAbove<ScrollView>()!.SetDragAmount(0, (float)entry.Index / Math.Max(1, entry.Parent!.Children.Count - 1));
        game.Frames(2);
        game.Click(entry.Get<GiftMeunItem>()!.ToggleItem.Node);
    }
}
