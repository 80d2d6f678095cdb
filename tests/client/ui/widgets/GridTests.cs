/*
 * Checks the scrolling GridView, the template-based GridFrame and the cell animation of
 * UITableCellSmooth on a bare runtime without game content. Make builds a clipped panel with a
 * filled grid, and Seen reads back which entries lie inside the clip, so the scrolling tests
 * compare entry numbers instead of positions. The small nested classes record what the widgets do
 * to them. Layout and loading run over frames, so Frames.Run has to come between a change and a
 * check.
 */
using System.Numerics;
using Engine;
using Engine.UI;

namespace Tests.ClientRoom;

public class GridTests
{
    sealed class Cell : ListItemBase
    {
        public override void SetItemCellData(object? data, Component? manager)
        {
            base.SetItemCellData(data, manager);
            Shown++;
        }

        /// <summary>
        /// Static, because the grid makes the cells itself; it is not reset between tests, so they
        /// compare it with a value read earlier.
        /// </summary>
        public static int Shown;
    }

    sealed class Row : UIFrameTemplate
    {
        public string Text = "";
        public bool Selected;
        public override void OnAwake() { }
        public override void Refresh(object? data) => Text = $"{data}";
        public override void SetSelect(bool select) => Selected = select;
    }

    /// <summary>
    /// Expects the Grid on its own node and an child named "template" below it.
    /// </summary>
    sealed class Names : GridFrame<Row, string>
    {
        public List<string> Data = [];
        public string Clicked = "";
        public override Grid GetUIGrid() => Node.Get<Grid>()!;
        public override Row GetTemplateUI() => Node.Find("template")!.Get<Row>()!;
        public override List<string> GetDataList() => Data;
        public override void OnTemplateUIClicked(string data) => Clicked = data;
    }

    readonly Node root;

    public GridTests()
    {
        Runtime.Start(new Devices());
        root = new Node("root");
        root.Add<UIRoot>();
    }

    /// <summary>350 units high or wide; the grid begins at its upper left corner.</summary>
    (GridView, Panel) Make(Arrangement arrangement, int count)
    {
        // The clip is centred on (175, -175), so it spans 0 to 350 across and 0 to -350 down:
        // three whole cells of 100 and half of a fourth.
        var panel = new Node("view", root).Add<Panel>();
        (panel.Clipping, panel.BaseClip) = (Clipping.Soft, new(175, -175, 350, 350));
        var grid = new Node("grid", panel.Node).Add<GridView>();
        grid.Arrangement = arrangement;
        grid.CellsPerLine = 4;
        grid.CellWidth = 100;
        grid.CellHeight = 100;
        var template = new Node("cell");
        template.Add<Cell>();
        template.Add<Solid>().Pivot = Pivot.TopLeft;
        grid.numOfRows = _ => count;
        grid.itemForRowAtIndexPath = (view, _) => view.CreateNewItem(template);
        // The view scrolls across the direction in which a line is filled: rows of four scroll
        // vertically, columns of four horizontally. InitViewList is a routine, so the grid is
        // ready after the frames below, not on return.
        grid.StartRoutine(grid.InitViewList([.. Enumerable.Range(0, count).Select(i => $"entry {i}")], arrangement == Arrangement.Horizontal
            ? Movement.Vertical
            : Movement.Horizontal));
        Frames.Run(4);
        return (grid, panel);
    }

    /// <summary>The entries of which any can be seen, each where it belongs.</summary>
    static int[] Seen(GridView grid, Panel panel)
    {
        Frames.Run(2);
        // The corners are brought into the grid's own space, so the result holds however far the
        // view has scrolled.
        var (low, high) = (grid.Node.ToLocal(panel.WorldCorners[0]), grid.Node.ToLocal(panel.WorldCorners[2]));
        // With the pivot at the top left, a cell reaches 100 to the right and 100 down from its
        // position. Unscrolled, a cell at Y -300 counts because -300 > -350, while one at -400
        // doesn't. The number follows the six characters of "entry ".
        return [.. grid.Items.Where(cell => cell.Visible && cell.Position.X + 100 > low.X && cell.Position.X < high.X
            && cell.Position.Y > low.Y && cell.Position.Y - 100 < high.Y)
            .Select(cell => int.Parse($"{cell.Data}"[6..])).Order()];
    }

    [Fact]
    public void A_grid_of_any_length_scrolls_with_the_cells_that_can_be_seen()
    {
        var (grid, panel) = Make(Arrangement.Horizontal, 5000);
        // 5000 entries in lines of 4 make 1250 rows; 350 units touch 4 rows, and with one more
        // loaded there are 5 * 4 = 20 cells.
        Assert.Equal((20, 1250, 4, 5), (grid.Items.Count, grid.allRow, grid.viewRow, grid.loadRow));
        Assert.Equal(Enumerable.Range(0, 16), Seen(grid, panel));
        int before = Cell.Shown;
        // Twenty steps of 50 move the view 1000 units, ten rows, so the first entry seen becomes
        // 10 * 4 = 40. Ten rows are 40 cells; the limit of 44 below leaves room for one more row.
        for (int way = 0; way < 1000; way += 50)
        {
            panel.Node.Get<ScrollView>()!.MoveRelative(new Vector3(0, 50, 0));
            Frames.Run(1);
        }
        Assert.Equal(Enumerable.Range(40, 16), Seen(grid, panel));
        Assert.InRange(Cell.Shown - before, 1, 44);             // only what comes into view is shown anew
        grid.MoveToIndex(2501);
        Assert.Contains(2501, Seen(grid, panel));
        panel.Node.Get<ScrollView>()!.SetDragAmount(0, 1);      // as the scroll bar does
        Assert.Equal(4999, Seen(grid, panel)[^1]);
    }

    [Fact]
    public void A_view_may_move_on_when_its_grid_is_gone()
    {
        var (grid, panel) = Make(Arrangement.Horizontal, 5000);
        grid.MoveToIndex(2501);
        Frames.Run(2);
        grid.Node.Destroy();
        Frames.Run(2);
        // Read after the destruction has had its frames, so a later increase could come from
        // nothing but the moved clip.
        int shown = Cell.Shown;
        panel.ClipOffset = new(0, -1000);
        Frames.Run(2);
        Assert.Equal(shown, Cell.Shown);
    }

    [Fact]
    public void Columns_go_to_the_right_and_places_beyond_the_last_entry_stay_empty()
    {
        // 22 entries fill five columns of four and leave two in a sixth. At the far end the view
        // touches columns 2 to 5, which hold entries 8 to 21, 14 in number.
        var (grid, panel) = Make(Arrangement.Vertical, 22);
        Assert.Equal(Enumerable.Range(0, 16), Seen(grid, panel));
        grid.MoveToIndex(21);
        Assert.Equal(Enumerable.Range(8, 14), Seen(grid, panel));
    }

    [Fact]
    public void A_click_selects_one_row_and_surplus_rows_wait_for_later()
    {
        var grid = new Node("names", root);
        grid.Add<Grid>();
        new Node("template", grid) { Active = false }.Add<Row>();
        var names = grid.Add<Names>();
        names.Data = ["a", "b", "c"];
        names.Refresh();
        // The inactive template doesn't appear in this result, nor does a row that waits unused.
        string[] Shown() => [.. grid.GetAllBelow<Row>().Select(row => row.Text + (row.Selected ? "*" : ""))];
        // Child 0 is the template, so children 1 and 3 are the rows "a" and "c".
        Pointers.Click(grid.Children[1]);
        Pointers.Click(grid.Children[3]);
        Assert.Equal(["a", "b", "c*"], Shown());
        Assert.Equal("c", names.Clicked);
        names.Data = ["d", "e"];
        names.Refresh();
        Assert.Equal(["d", "e"], Shown());
        // The template and three rows: the row that "c" had is kept, though there are two entries
        // now.
        Assert.Equal(4, grid.Children.Count);
    }

    [Fact]
    public void Cells_come_in_until_they_fill_the_view()
    {
        var panel = new Node("view", root).Add<Panel>();
        (panel.Clipping, panel.BaseClip) = (Clipping.Soft, new(0, 0, 300, 250));
        // Inactive until the columns, cells and listener are set, so that the table wakes with its
        // cells in place.
        var node = new Node("table", panel.Node) { Active = false };
        var table = node.Add<UITableCellSmooth>();
        table.Columns = 1;
        for (int i = 0; i < 5; i++) new Node($"{i}", node).Add<Solid>().Pivot = Pivot.TopLeft;
        int ended = 0;
        table.OnSmoothFinished.QueueAction(() => ended++);
        node.Active = true;
        Frames.Run(1);
        string Heights() => string.Join(" ", node.Children.Select(cell => $"{cell.LocalPosition.Y:0}"));
        // The cells wait 250 units, the height of the view, below their final places of 0, -100,
        // -200 and so on.
        Assert.Equal("-250 -350 -450 -550 -650", Heights());
        table.BeginUiCellSmooth();
        Frames.Run(30);         // half a second: the first has nearly arrived, the third has just set out
        float[] on = [.. node.Children.Select(cell => cell.LocalPosition.Y)];
        Assert.True(on[0] > -20 && on[2] > -450 && on[2] < -200 && on[3] == -550 && ended == 0, Heights());
        Frames.Run(20);
        // A tiny negative height is formatted as "-0", hence the Replace; "-100" and the like
        // don't contain that text.
        Assert.Equal(("0 -100 -200 -300 -400", 1), (Heights().Replace("-0", "0"), ended));
    }
}
