/*
 * Checks tab selection through UITabGroup and the slide-in of UITabsAnimation on a bare runtime.
 * Tabs builds tabs with an "on" and an "off" node each and lets both the tab and its group write
 * to heard, so the order of the calls can be compared; Lit names the tabs that look selected.
 */
using Engine;
using Engine.UI;

namespace Tests.ClientRoom;

public class TabTests
{
    readonly List<string> heard = [];
    readonly Node row;

    public TabTests()
    {
        Runtime.Start(new Devices());
        row = new Node("tabs");
    }

    UITabGroup Tabs(int count)
    {
        for (int i = 0; i < count; i++)
        {
            string name = $"tab {i}";
            var tab = new Node(name, row).Add<UITab>();
            (tab.selectObj, tab.rejectObj) = (new Node("on", tab.Node), new Node("off", tab.Node));
            tab.onClick.Add(() => heard.Add(name));
        }
        Frames.Run(1);
        // The group wasn't added by hand: it comes with the tabs and is looked up after they have
        // had a frame.
        var group = row.Get<UITabGroup>()!;
        group.onClick = index => heard.Add($"{index}");
        return group;
    }

    string Lit => string.Join(" ", row.Children.Where(tab => tab.Find("on")!.Active && !tab.Find("off")!.Active).Select(tab => tab.Name));

    [Fact]
    public void One_tab_is_selected_at_a_time_and_each_change_is_told_once()
    {
        var group = Tabs(3);
        Pointers.Click(group.tabs[0].Node);
        group.SetActiveTab(2);
        Pointers.Click(group.tabs[2].Node);     // already selected
        // A change tells the group's index first and then the tab's own click, whether it came
        // from a click or from SetActiveTab.
        Assert.Equal(["0", "tab 0", "2", "tab 2"], heard);
        Assert.Equal(("tab 2", 2), (Lit, group.selectIndex));
        // A repeatable tab tells its own click again, but the group stays silent since the
        // selection hasn't changed.
        group.tabs[2].repeatable = true;
        Pointers.Click(group.tabs[2].Node);
        Assert.Equal(["tab 2"], heard[4..]);
        // A tab whose handler returns false can't be selected, so index 2 stays.
        group.tabs[1].OnGetFuncOpenHandler = () => false;
        Pointers.Click(group.tabs[1].Node);
        Assert.Equal(2, group.selectIndex);
    }

    [Fact]
    public void Tabs_slide_in_one_after_the_other_and_hidden_ones_leave_no_gap()
    {
        row.Active = false;
        var slide = row.Add<UITabsAnimation>();
        // The places are 0, -50 and -100; with the middle tab hidden, the third is expected at
        // -50.
        slide.tabs = [.. Enumerable.Range(0, 3).Select(i => new Node($"{i}", row) { LocalPosition = new(0, i * -50, 0) })];
        (slide.from, slide.to, slide.tabs[1].Active) = (-300, 0, false);
        bool ended = false;
        MessageController.Instance.AddNotification(UITabsAnimation.Ended, _ => ended = true);
        row.Active = true;
        Frames.Run(34);         // the first has set out, the last hasn't
        Assert.InRange(slide.tabs[0].LocalPosition.X, -299, -1);
        Assert.Equal(new(-300, -50, 0), slide.tabs[2].LocalPosition);
        Assert.False(ended);
        Frames.Run(15);
        Assert.Equal((new(0, -50, 0), true), (slide.tabs[2].LocalPosition, ended));
        // The controller is shared beyond this test, so the handler has to be taken off again.
        MessageController.Instance.RemoveAllNotification();
    }
}
