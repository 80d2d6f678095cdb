/*
 * Checks the helpers that pages are built with: lists and grids filled by a callback, tab pages,
 * steppers, countdowns, notification listeners and the type check on panel parameters. The
 * constructor builds the page "ShortWays" under the UI parent in a Chinese-language game, and Part
 * fetches a component from it by node name. Tests fill a part, run frames where layout or clicks
 * need them, and read back the state or the values that the callbacks collected.
 */
using Engine;
using Engine.UI;
using Tests.Pages;

namespace Tests.ClientRoom.UI;

public sealed class ShortWayTests : IDisposable
{
    readonly TestGame game = TestGame.WithContent(TestGame.InChinese);
    readonly Node window;

    public ShortWayTests()
    {
        window = PageFiles.Build("ShortWays", UIControlCenter.UIParent);
        game.Frames(20);
    }

    public void Dispose() => game.Dispose();

    T Part<T>(string name) where T : class => ObjectCommon.GetChild(window, name)!.Get<T>()!;

    /// <summary>
    /// The fill callback for lists of numbers; the label then shows the entry itself, so a reused
    /// cell can be told from its text.
    /// </summary>
    static void Write(Label label, int number) => label.Text = $"{number}";

    [Fact]
    public void A_long_list_has_few_cells_and_each_click_and_mark_belongs_to_the_entry_that_is_shown()
    {
        var (list, chosen) = (Part<CellList>("Rows"), new List<int>());
        // The entries are 1000 to 1499, so index 1 holds 1001 and index 300 holds 1300.
        list.Show<Label, int>(Enumerable.Range(1000, 500), Write, chosen.Add);
        game.Frames();
        game.Click(list.CellAt(1)!);
        list.ScrollTo(300);
        game.Frames(2);
        Assert.InRange(list.Node.GetAllBelow<Toggle>().Count, 4, 6);
        // The clicked entry 1 is out of view, and the cells now in use mustn't carry its mark.
        Assert.DoesNotContain(list.Node.GetAllBelow<Toggle>(), cell => cell.Value);
        game.Click(list.CellAt(300)!);
        Assert.Equal([1001, 1300], chosen);

        // The new entries begin one later, so 1300 moves from index 300 to 299; the selection
        // follows the entry, not the index.
        list.Show<Label, int>(Enumerable.Range(1001, 499), Write);
        Assert.Equal(299, list.SelectedIndex);
        Assert.Equal("1300", list.Node.GetAllBelow<Toggle>().Single(cell => cell.Value).Node.GetBelow<Label>()!.Text);

        // 1300 isn't among these entries, so the selection falls back to -1.
        list.Show<Label, int>([7, 8], Write, chosen.Add);
        game.Frames(2);
        Assert.Equal(-1, list.SelectedIndex);
        game.Click(list.CellAt(0)!);        // it has come back from far down
        Assert.Equal(7, chosen[^1]);
    }

    /// <summary>
    /// In "Slots" the cells are 80 apart and five fit: index 4 is at 4 * 80 = 320 in the first row,
    /// and index 5 starts the next one, 80 lower. In "Sideways" index 5 is still at the same
    /// height, 400 to the right.
    /// </summary>
    [Theory]
    [InlineData("Slots", 5, 0, -80)]
    [InlineData("Slots", 4, 320, 0)]
    [InlineData("Sideways", 5, 400, 0)]
    public void A_grid_puts_as_many_cells_side_by_side_as_fit(string name, int index, float right, float up)
    {
        var list = Part<CellList>(name);
        list.Show(Enumerable.Range(0, 40), (UIItemNormalScr slot, int number) => slot.SetPrototypeID(number));
        Assert.Equal(new(right, up, 0), list.CellAt(index)!.LocalPosition - list.CellAt(0)!.LocalPosition);
    }

    [Fact]
    public void A_hidden_list_can_be_filled_and_an_empty_one_says_so()
    {
        var (list, gifts) = (Part<CellList>("Slots"), Part<Grid>("Gifts"));
        // The lists are filled while nothing in the window is active, so the result has to be
        // there once it is shown.
        window.Active = false;
        list.Show<Label, int>([], Write);
        gifts.Show<GameReward>([new(4000, 11001, 2), new(4000, 11002, 3)]);
        // The second call replaces the first: one icon is left, with the count 5.
        gifts.Show<GameReward>([new(4000, 11002, 5)]);
        window.Active = true;
        game.Frames();
        Assert.True(list.Node.Find("Empty")!.Active);
        Assert.Equal("5", Assert.Single(gifts.Node.GetAllBelow<CommonIcon>()).LblNum!.Text);
    }

    [Fact]
    public void Listening_goes_on_while_hidden_and_ends_when_the_window_closes()
    {
        int heard = 0;
        Part<Label>("Clock").Follow(() => heard++, "news");
        window.Active = false;
        MessageController.Instance.SendNotification("news");
        // The next notification is sent before a frame ends the window, so listening has to stop
        // with Destroy itself. The count of 2 is made up of a call by Follow and the one while
        // hidden.
        window.Destroy();
        MessageController.Instance.SendNotification("news");
        game.Frames();
        Assert.Equal(2, heard);
        Assert.False(MessageController.Instance.HasNotificationHandler("news"));
    }

    [Fact]
    public void A_page_is_made_when_first_shown_and_a_closed_function_keeps_its_tab_shut()
    {
        var (pages, first, second) = (Part<TabPages>("Pages"), Part<Toggle>("First"), Part<Toggle>("Second"));
        pages.Add<ServerListItem>(first, EnumSystemOpen.WarGroupButton);
        pages.Add<SelectRoleItem>(second);
        // Adding a page registers its type and tab; its node isn't built yet.
        Assert.Empty(pages.Node.Children);
        pages.Show(0);
        game.Frames();
        // The first tab's function is closed, so neither Show(0) nor this click may build its
        // page; the second page is the current one.
        game.Click(first.Node);
        Assert.Equal((1, false, true), (pages.Current, first.Value, second.Value));
        Assert.True(first.Node.Get<Visual>()!.Alpha < second.Node.Get<Visual>()!.Alpha, "The closed tab looks as if it were open.");
        Assert.Same(pages.Get<SelectRoleItem>()!.Node, Assert.Single(pages.Node.Children));
    }

    [Fact]
    public void A_count_stays_within_its_limits_and_can_be_typed()
    {
        var (count, told) = (Part<Stepper>("Count"), new List<int>());
        // 50 is cut to the limit of 9. "more" then changes nothing and tells nothing, "less" gives
        // 8, and the third digit key of the pad gives 3.
        count.Set(50, least: 1, most: 9);
        count.Changed += told.Add;
        game.Click(count, "more");
        game.Click(count, "less");
        game.Click(count, "field");
        var keys = game.Shown<NumberKeyboardUI>(EnumUIType.Panel_NumKeyboard);
        game.Click(keys.Node.GetAllBelow<Lable_Num>()[2].Node);
        game.Click(keys, "btnOk");
        Assert.Equal([8, 3], told);
    }

    [Fact]
    public void A_countdown_ends_once()
    {
        var (label, ended) = (Part<Label>("Clock"), 0);
        // An hour is 3,600,000 ms; adding half a minute before the whole-number division by 60,000
        // rounds to the nearest minute, so a few milliseconds gone still give 60.
        Countdown.Begin(label, TimeManager.GetTimeStamp() + 3_600_000, left => $"{(left + 30_000) / 60_000}", () => ended++);
        Assert.Equal("60", label.Text);
        // The end is already past. This countdown takes the label over from the first, and its end
        // is told once, though three frames run.
        Countdown.Begin(label, TimeManager.GetTimeStamp() - 1, ended: () => ended++);
        game.Frames(3);
        Assert.Equal(("00:00:00", 1), (label.Text, ended));
    }

    [Fact]
    public void A_parameter_of_the_wrong_type_is_an_error()
    {
        // The expected message has to be announced before the panel is opened, since opening
        // raises it.
        game.Expect("MainDrugListPanel takes a Int32 as parameter 0, but got String");
        game.Open<MainDrugListPanel>(EnumUIType.MainDrugListPanel, "two");
    }
}
