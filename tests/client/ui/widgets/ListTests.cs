/*
 * Checks UIListView, which shows long data with a few reused cells, and PageScrollView, which
 * snaps to pages. The constructor builds a clipped scroll view with a list of at most eight cells,
 * each 100 high; Fill adds the entries, and Seen tells which of them lie inside the clip, from the
 * top. Tests scroll or change the data and compare texts. List and view catch up as frames run, so
 * Fill and Seen run some themselves.
 */
using System.Numerics;
using Engine;
using Engine.UI;

namespace Tests.ClientRoom;

public class ListTests
{
    sealed class Row : UIListItem
    {
        public static int Built;
        /// <summary>
        /// Holds the data the cell was last initialised with, so a cell that is moved without being
        /// filled again shows up as a wrong entry.
        /// </summary>
        public object? Shown;
        public override void OnInitItem() => (Shown, Built) = (data, Built + 1);
    }

    readonly UIListView list;
    readonly Panel panel;
    readonly ScrollView view;

    public ListTests()
    {
        Runtime.Start(new Devices());
        var root = new Node("root");
        root.Add<UIRoot>();
        // Inactive until prefab, parent and sizes are set, because the components wake when the
        // node becomes active.
        var node = new Node("sv", root) { Active = false };
        panel = node.Add<Panel>();
        (panel.Clipping, panel.BaseClip) = (Clipping.Soft, new(0, -200, 300, 400));     // four rows and a bit of the fifth
        view = node.Add<ScrollView>();
        list = node.Add<UIListView>();
        list.mItemParent = new Node("rows", node);
        list.mPrefabTem = new Node("row", node);
        list.mPrefabTem.Add<Row>();
        var box = list.mPrefabTem.Add<Solid>();
        (box.Width, box.Height) = (300, 100);
        (list.maxInstanceCount, list.itemHeight) = (8, 100);
        node.Active = true;
        Frames.Run(1);
    }

    void Fill(int count)
    {
        for (int i = 0; i < count; i++) list.AddDataItem<Row>($"entry {i}");
        Frames.Run(2);
    }

    /// <summary>The entries that the player can see, from the top, each where it belongs.</summary>
    string[] Seen()
    {
        Frames.Run(3);
        // FinalClip.Y is the middle of the clip and 200 half its height; in the same way a row
        // reaches 50 up and down from its position.
        float top = panel.FinalClip.Y + 200, bottom = panel.FinalClip.Y - 200;
        return [.. list.GetInstanceList<Row>().OfType<Row>()
            .Where(row => row.tran.LocalPosition.Y - 50 < top && row.tran.LocalPosition.Y + 50 > bottom)
            .OrderByDescending(row => row.tran.LocalPosition.Y).Select(row => $"{row.Shown}")];
    }

    /// <summary>
    /// Both ends are included: Entries(30, 34) has five texts.
    /// </summary>
    static string[] Entries(int first, int last) => [.. Enumerable.Range(first, last - first + 1).Select(i => $"entry {i}")];

    [Fact]
    public void Scrolling_a_long_list_shows_every_entry_in_turn_with_the_same_few_cells()
    {
        Fill(1000);
        Assert.Equal(8, list.GetChildInstanceCount());
        Assert.Equal(Entries(0, 4), Seen());
        // Fifty steps of 60 make 3000 units, 30 rows of 100, so entry 30 comes to the top.
        for (int way = 0; way < 3000; way += 60)
        {
            view.MoveRelative(new Vector3(0, 60, 0));
            Frames.Run(1);
        }
        Assert.Equal(Entries(30, 34), Seen());
        Assert.Equal(8, list.GetChildInstanceCount());
        view.SetDragAmount(0, 1);       // as the scroll bar does
        Assert.Equal("entry 999", Seen()[^1]);
    }

    [Theory]
    [InlineData(20, 500, 497, 501)]     // below what can be seen: just into view
    [InlineData(500, 20, 20, 24)]       // above
    [InlineData(10, 999, 996, 999)]
    public void Moving_to_an_entry_brings_it_into_view(int from, int to, int first, int last)
    {
        Fill(1000);
        list.MoveTo(from, immediately: true);
        list.MoveTo(to, immediately: true);
        var seen = Seen();
        Assert.Contains($"entry {to}", seen);
        // The range is an outer limit: fewer entries may be seen, but none outside it.
        Assert.Empty(seen.Except(Entries(first, last)));
        // The entry is in view already, so moving to it again mustn't shift the list.
        list.MoveTo(to, immediately: true);
        Assert.Equal(seen, Seen());
    }

    [Fact]
    public void Removing_and_inserting_keep_the_rest_in_place()
    {
        Fill(12);
        list.RemoveItem(1);
        Assert.Equal(["entry 0", .. Entries(2, 5)], Seen());
        list.Insert<Row>(1, 1);
        list.ChangeItem(1, "new");
        Assert.Equal(["entry 0", "new", .. Entries(2, 4)], Seen());
        // One entry was removed and one inserted, so there are twelve again and this empties the
        // list.
        for (int i = 0; i < 12; i++) list.RemoveItem(0);
        Assert.Equal((0, 0), (list.GetChildInstanceCount(), list.dataCount));
    }

    [Fact]
    public void A_change_to_an_entry_out_of_sight_is_seen_later()
    {
        Fill(100);
        // Eight cells can't reach entry 50 from the top, so the change has to be kept in the data
        // until a cell is filled with it.
        list.ChangeItem(50, "changed");
        list.MoveTo(50, immediately: true);
        Assert.Contains("changed", Seen());
    }

    [Fact]
    public void A_pager_turns_one_page_for_each_long_enough_drag()
    {
        var node = new Node("pages", Node.FindInScenes("root")) { Active = false };
        node.Add<Panel>().BaseClip = new(0, 0, 600, 300);
        var pages = node.Add<ScrollView>();
        (pages.Movement, pages.RestrictWithinPanel) = (Movement.Horizontal, false);
        var pager = node.Add<PageScrollView>();
        pager.Initial(600, 3, 50);
        node.Active = true;
        var turned = new List<int>();
        pager.EventPageChange = turned.Add;
        // A drag of exactly 50 doesn't turn the page, 51 does. The last drag finds no fourth page
        // and reports page 2 again, so the node rests at -2 * 600 = -1200.
        foreach (float way in (float[])[-50, -51, -200, -200])
        {
            pages.DragStarted!();
            pages.MoveRelative(new(way, 0, 0));
            pages.MomentumMoved!();
            // A second momentum call within the same drag mustn't turn another page.
            pages.MomentumMoved!();
            Frames.Run(200);
        }
        Assert.Equal([1, 2, 2], turned);
        Assert.Equal(-1200, node.LocalPosition.X, .2f);
    }
}
