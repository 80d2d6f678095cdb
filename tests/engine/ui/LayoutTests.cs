using System.Numerics;
using Engine;
using Engine.UI;

namespace Tests.EngineRoom.UI;

public class LayoutTests : UITest
{
    static string Places(Node parent) =>
        string.Join(' ', parent.Children.Where(c => c.Active && !c.Ending).Select(c => $"{c.LocalPosition.X:0},{c.LocalPosition.Y:0}"));

    [Theory]
    [InlineData(Arrangement.Horizontal, 2, "0,0 80,0 0,-50 80,-50")]
    [InlineData(Arrangement.Vertical, 2, "0,0 0,-50 80,0 80,-50")]
    [InlineData(Arrangement.Horizontal, 0, "0,0 80,0 160,0 240,0")]
    public void A_grid_fills_its_lines_and_skips_what_is_hidden_or_ends(Arrangement arrangement, int perLine, string places)
    {
        var grid = new Node("grid", Root.Node).Add<Grid>();
        grid.Arrangement = arrangement;
        grid.CellsPerLine = perLine;
        grid.CellWidth = 80;
        grid.CellHeight = 50;
        for (int i = 0; i < 6; i++) Sprite($"{i}", parent: grid.Node);
        grid.Node.Children[1].Active = false;
        grid.Node.Children[3].Destroy();
        grid.Reposition();
        Assert.Equal(places, Places(grid.Node));
    }

    [Fact]
    public void A_table_gives_each_column_and_row_the_room_of_its_largest_cell()
    {
        var table = new Node("table", Root.Node).Add<Table>();
        (table.Columns, table.Padding) = (2, new(5, 2));
        foreach (var (width, height) in new[] { (100, 20), (40, 40), (60, 30), (80, 10) })
            Sprite("cell", width: width, height: height, parent: table.Node);
        table.Reposition();
        Assert.Equal("55,-12 135,-22 35,-61 155,-51", Places(table.Node));
        table.CellAlignment = Pivot.Center;
        table.Reposition();
        Assert.Equal("55,-22 155,-22 55,-61 155,-61", Places(table.Node));
        (table.Direction, table.CellAlignment, table.Pivot) = (TableDirection.Up, Pivot.TopLeft, Pivot.Bottom);
        table.Reposition();
        Assert.Equal("-45,32 35,22 -65,61 55,71", Places(table.Node));
    }

    [Fact]
    public void A_label_knows_its_size_at_once_even_hidden_and_breaks_at_its_width()
    {
        var label = new Node("label") { Active = false }.Add<Label>();
        label.Text = "长安西市";
        float width = label.Width;
        Assert.InRange(width, 71, 73);
        label.Text += "长安西市";
        Assert.Equal(2 * width, label.Width, .01f);
        label.Width = width;
        Assert.Equal((width, 2 * 27f), (label.Width, label.Height));
        Assert.Equal(new Vector2(width, 54), Bounds.Of(label.Node, inactiveToo: true).Size);
        label.Text = "";
        Assert.Equal(0, label.Height);
    }

    [Fact]
    public void Anchors_hold_on_to_the_window_but_go_along_with_a_screen_that_is_moved_away()
    {
        var screen = new Node("screen", Root.Node);
        var anchor = new Node("corner", screen).Add<Anchor>();
        (anchor.Side, anchor.Offset) = (Pivot.TopRight, new(-10, -20));
        Frame();
        Assert.Equal(new Vector3(657, 355, 0), anchor.Node.Position);
        Screen.SetSize(2000, 750);
        screen.LocalPosition = new(0, 15000, 0);
        Frame();
        Assert.Equal(new Vector3(990, 15355, 0), anchor.Node.Position);
    }

    [Fact]
    public void The_window_shows_at_least_the_design_in_any_shape()
    {
        Screen.SetSize(2668, 1500);
        Assert.Equal((2, 1334, 750), (Root.PixelsPerUnit, Root.Width, Root.Height));
        Screen.SetSize(1334, 1000);
        Assert.Equal((true, 1334, 1000), (Root.FitsWidth, Root.Width, Root.Height));
        Assert.Equal(new Vector3(667, 500, 0), Root.FromPixels(new(1334, 1000)));
        Frame();
        Assert.True(Vector3.Distance(new(667, 500, 0), Root.Camera.ViewportToWorld(new(1, 1, 10000))) < .01f);
        Assert.Same(Root.Camera, UIRoot.CameraOf(Layers.Of("UI")));
    }
}
