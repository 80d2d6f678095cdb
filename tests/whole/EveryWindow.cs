using System.Text.RegularExpressions;
using Engine;
using Engine.UI;

namespace Tests.Whole;

/// <summary>A round through all that the main screen's buttons open.</summary>
public static partial class EveryWindow
{
    /// <param name="shown">Called with the name of each window and page while it is open.</param>
    /// <param name="shownAgain">If given, each is then closed, opened once more, and this called.</param>
    public static void OpenEveryWindow(this TestGame game, Action<string>? shown = null, Action<string>? shownAgain = null)
    {
        var wayBack = new WayBack(game);
        wayBack.Take();
        var main = UIControlCenter.UIManager.GetUIObject(EnumUIType.MainUI)!;
        var functions = main.GetAllBelow<MainUIButtonTemplate>().Select(button => ($"{button.systemOpen}", button.Node));
        string[] others = ["bagButton", "Pet_Button", "Friend_Button", "Mission_Tab", "Control_Button", "Chat"];
        foreach (var (name, button) in functions.Concat(others.Select(name => (name, Children.Find(main, name)!))).ToList())
        {
            Open(name, button);
            var pages = Tabs().Index().Where(tab => !tab.Item.Value).ToList();
            foreach (var (number, (place, tab)) in pages.Index())
            {
                var there = shownAgain is null ? tab : Tabs().ElementAtOrDefault(place);
                if (there != null && there.Node.ActiveInTree) Open($"{name}, page {number}", button, place, there.Node);
            }
            Close();

            void Open(string page, Node button, int place = -1, Node? tab = null)
            {
                Click(tab ?? button);
                shown?.Invoke(page);
                if (shownAgain is null) return;
                Close();
                Click(button);
                if (Tabs().ElementAtOrDefault(place) is { } again && again.Node.ActiveInTree) Click(again.Node);
                shownAgain(page);
            }
        }

        void Click(Node button)
        {
            SystemSettingManager.Instance.StayAwake();
            Pointers.Click(button);
            game.Pass(seconds: .6);
        }

        void Close()
        {
            UIControlCenter.UIManager.CloseAllMutexUI();
            wayBack.Take();
        }

        static List<Toggle> Tabs() => [.. UIRoot.Current!.Node.GetAllBelow<TabPages>().SelectMany(static pages => pages.Tabs)];
    }

    /// <summary>What a label says but for its times, which pass by themselves.</summary>
    public static string LastingText(this Label label) => Times().Replace(label.Text, "");

    [GeneratedRegex(@"\d+(:\d+)+|\d+ ?(d|h|min|m|s)(?![a-z])")]
    private static partial Regex Times();
}
