using Engine;
using Engine.UI;

namespace Tests.Whole;

/// <summary>A round through all that the main screen's buttons open.</summary>
public static class EveryWindow
{
    /// <param name="shown">Called with the name of each window and page while it is open.</param>
    public static void OpenEveryWindow(this TestGame game, Action<string>? shown = null)
    {
        var wayBack = new WayBack(game);
        wayBack.Take();
        var main = UIControlCenter.UIManager.GetUIObject(EnumUIType.MainUI)!;
        var functions = main.GetAllBelow<MainUIButtonTemplate>().Select(button => ($"{button.systemOpen}", button.Node));
        string[] others = ["bagButton", "Pet_Button", "Friend_Button", "Mission_Tab", "Control_Button", "Chat"];
        foreach (var (name, button) in functions.Concat(others.Select(name => (name, Children.Find(main, name)!))).ToList())
        {
            Open(name, button);
            var tabs = UIRoot.Current!.Node.GetAllBelow<TabPages>().SelectMany(pages => pages.Tabs).Where(tab => !tab.Value).ToList();
            foreach (var (number, tab) in tabs.Index())
                if (tab != null && tab.Node.ActiveInTree) Open($"{name}, page {number}", tab.Node);
            UIControlCenter.UIManager.CloseAllMutexUI();
            wayBack.Take();
        }

        void Open(string name, Node button)
        {
            SystemSettingManager.Instance.StayAwake();
            Pointers.Click(button);
            game.Pass(seconds: .6);
            shown?.Invoke(name);
        }
    }
}
