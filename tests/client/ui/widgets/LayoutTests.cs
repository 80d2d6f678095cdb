/*
 * Checks the positions that FunctionGrid and CreateCircle give to plain nodes under one parent,
 * written as rounded "x,y" text.
 */
using Engine;

namespace Tests.ClientRoom;

public class LayoutTests
{
    readonly Node parent;

    public LayoutTests()
    {
        Runtime.Start(new Devices());
        parent = new Node("parent");
    }

    Node[] Children(int count) => [.. Enumerable.Range(0, count).Select(i => new Node($"{i}", parent))];

    /// <summary>
    /// Adding 0 turns a negative zero into a plain one, which would otherwise be printed as "-0".
    /// </summary>
    static string Places(IEnumerable<Node> nodes) =>
        string.Join(" ", nodes.Select(node => $"{MathF.Round(node.LocalPosition.X) + 0},{MathF.Round(node.LocalPosition.Y) + 0}"));

    /// <summary>
    /// Limit 0 keeps the five remaining cells in one row; limit 2 starts a new column, 200 to the
    /// left, after two cells.
    /// </summary>
    [Theory]
    [InlineData(0, "0,0 -200,0 -400,0 -600,0 -800,0")]
    [InlineData(2, "0,0 0,-200 -200,0 -200,-200 -400,0")]
    public void Columns_follow_each_other_to_the_left(int limit, string expected)
    {
        var cells = Children(6);
        cells[2].Destroy();         // still there until the frame ends
        var grid = parent.Add<FunctionGrid>();
        grid.RowLimit = limit;
        grid.Reposition();
        Assert.Equal(expected, Places(cells.Where(cell => !cell.Ending)));
    }

    [Fact]
    public void A_circle_runs_clockwise_from_the_top()
    {
        var circle = parent.Add<CreateCircle>();
        // Run with an empty list first, which has to be harmless.
        circle.ExcuteCircle();
        foreach (var node in Children(4)) circle.AddListObjs(node);
        circle.ExcuteCircle();
        // The first node lies at the right and the others follow in quarter turns, downwards
        // first.
        Assert.Equal("200,0 0,-200 -200,0 0,200", Places(circle.ListObjs));
    }
}
