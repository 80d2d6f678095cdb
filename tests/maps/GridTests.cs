/*
 * Tests the walking grid: reading and writing its file, finding cells along lines and under
 * shapes, sliding along walls, air walls, brushes and smoothing of paths. Most maps are drawn as
 * text with Sketch, where x runs to the right and z upwards from the bottom row. Cells are
 * compared as pairs of digits, x before z.
 */
using System.Numerics;
using static Maps.PathNode;
using static Maps.SimpleWorld;
using static Tests.MapsRoom.Sketch;

namespace Tests.MapsRoom;

public class GridTests
{
    static readonly byte[] file = [0, 3, 0, 2, 0, 1, 0, 8, 0, 0];

    [Fact]
    public void The_file_runs_along_x_and_the_index_along_z()
    {
        var world = new SimpleWorld(BlockFile.Read(file));
        // Index 2 is cell (1, 0), because the two cells with x = 0 come first; index 1 is
        // therefore (0, 1).
        Assert.True(world.IsBlocked(1, 0) && world.IsBlocked(2));
        Assert.True(world.IsAirWall(1, E_LayerType.e_ground));
        Assert.False(world.IsBlocked(1, 0, E_LayerType.e_middle) || world.IsAirWall(1, E_LayerType.e_middle));
        Assert.Equal((3, -1), (world.GetGCost(0, 1), world.GetNeighbor(0, eNeighborDirection.kTL)));
        // What lies outside the map counts as blocked: a position on its far edge, one that is not
        // a number, and a negative index.
        Assert.True(world.IsBlocked(At(3, 1)) && world.IsBlocked(At(float.NaN, 1)) && world.IsBlocked(-1));
        Assert.Equal(file, BlockFile.Write(world.GetSolidList()));
    }

    [Theory]
    [InlineData(1), InlineData(3), InlineData(9), InlineData(11)]
    public void A_broken_file_leaves_the_map_as_it_was(int length)
    {
        List<string> errors = [];
        var world = new SimpleWorld(Cells("#")) { LogError = errors.Add };
        // The sound file has ten bytes. Lengths 1, 3 and 9 cut it short, and 11 keeps the extra
        // zero. Each must log one error and leave the old map, one cell wide.
        world.LoadBlockDate([.. file.Append<byte>(0).Take(length)]);
        Assert.Single(errors);
        Assert.Equal(1, world.GetNumberOfSide_wide());
    }

    /// <summary>
    /// A line through a corner touches the cells on both sides of it: from 00 to 11 it also lists
    /// 01 and 10. A start on a border counts the cell before it too, hence 00 for x = 1.
    /// </summary>
    [Theory]
    [InlineData(.5, .5, 2.5, 1.5, "00 10 11 21")]
    [InlineData(.5, .5, 2.5, 2.5, "00 01 10 11 12 21 22")]
    [InlineData(1.5, 2.5, .5, .5, "12 11 01 00")]
    [InlineData(1, .5, 2.5, .5, "00 10 20")]
    public void A_line_touches_every_cell_on_its_way(double x, double z, double toX, double toZ, string cells) =>
        Assert.Equal(cells, Text(Open(4).GetAllCells(At(x, z), At(toX, toZ))));

    /// <summary>
    /// The wall covers x from 2 to 3 and z from 1 to 3. In the first case x would reach 2.5 and is
    /// held just before 2, while z still gains its whole .5.
    /// </summary>
    [Theory]
    [InlineData(1.5, 1.2, 1, .5, 1.9999, 1.7)]      // along the wall
    [InlineData(.5, 1.2, 3, .3, 1.9999, 1.5)]       // from afar
    [InlineData(1.5, 1.5, .8, .9, 1.9999, 2.4)]     // past its corner
    [InlineData(2.5, 1.5, -1, 0, 2.5, 1.5)]         // not out of it
    [InlineData(.5, .5, -3, 0, .5, .5)]             // not off the map
    public void A_step_into_a_wall_slides(double x, double z, double byX, double byZ, double endX, double endZ) =>
        Near(At(endX, endZ), World("....", "..#.", "..#.", "....").Move(At(x, z), At(byX, byZ)));

    [Fact]
    public void The_nearest_free_cell_is_looked_for_from_the_lower_left()
    {
        var world = World("##.", "###", ".##");
        Assert.True(world.GetNearbyPassablePosition(out var free, At(1.2, 1.2), 1));
        Assert.Equal(At(.5, .5), free);
        Assert.False(World("#").GetNearbyPassablePosition(out _, At(.5, .5), 30));
    }

    [Fact]
    public void Air_walls_make_a_band_one_cell_wide()
    {
        var cells = Cells(".....", ".#...", ".....");
        Cell.AddAirWalls(cells);
        Assert.Equal(Cells("~~~..", "~#~..", "~~~.."), cells);
    }

    /// <summary>
    /// On the ground 1 is a block and 8 an air wall; 2 and 4 are blocks on the other two layers. So
    /// 3 with an air wall on the ground becomes 8 + 2 = 10. The other layers keep no air wall: in 5
    /// the 4 just goes, which leaves 1.
    /// </summary>
    [Theory]
    [InlineData(8, E_LayerType.e_ground, eBlockType.kBlock, 1)]
    [InlineData(3, E_LayerType.e_ground, eBlockType.kAirWall, 10)]
    [InlineData(8, E_LayerType.e_middle, eBlockType.kBlock, 10)]
    [InlineData(5, E_LayerType.e_hight, eBlockType.kAirWall, 1)]
    public void A_brush_changes_its_own_layer(byte before, E_LayerType layer, eBlockType kind, byte after) =>
        Assert.Equal(after, Cell.Painted(before, layer, kind));

    [Fact]
    public void Taking_a_shape_off_leaves_the_one_that_overlaps_it()
    {
        var world = Open(9);
        var circle = new Circle { position = new(4.5f, 4.5f), radius = .6f };
        // The radius of .6 passes the cell's sides, .5 away, but not its corners, about .71 away,
        // so the diagonal neighbours stay out.
        Assert.Equal("34 43 44 45 54", Text(world.GetAllCells(circle)));
        world.SetDynSolidity(circle, true);
        world.SetDynSolidity(new Maps.Rectangle { position = new(4.5f, 4.5f), direction = Vector2.One, size = new(.2f, 6) }, true);
        world.SetDynSolidity(circle, false);
        // Both shapes covered cell (4, 4), so taking the circle off must not free it. The strip's
        // long side runs along its direction, through (6, 6) and not through (6, 2).
        Assert.True(world.IsBlocked(4, 4) && world.IsBlocked(6, 6));
        Assert.False(world.IsBlocked(6, 2));
    }

    [Fact]
    public void Smoothing_keeps_only_the_corners()
    {
        Vector3[] rough = [At(.5, .5), At(1.5, .5), At(2.5, .5), At(2.5, 1.5), At(2.5, 2.5)];
        Assert.Equal([rough[0], rough[2], rough[4]], Open(4).GetSmoothPathEx(rough)!);
        // Here the corner gives way to the point midway between its neighbours: (1.5, .5) and
        // (2.5, 1.5) give (2, 1).
        Assert.Equal([rough[0], At(2, 1), rough[4]], Open(4).GetSmoothPath(rough)!);
    }
}
