/*
 * Tests path finding over a grid: the A* planner by itself, the WayFinder that answers one search
 * after another, and the binary heap. Plan runs a new planner to its end in a single update and
 * gives its rough path, or null if it failed. The tests compare that path, or walk the finder's
 * legs over the map.
 */
using System.Numerics;
using static Tests.MapsRoom.Sketch;

namespace Tests.MapsRoom;

public class PlannerTests
{
    static Vector3[]? Plan(SimpleWorld world, Vector3 from, Vector3 to, int nodes = 6000)
    {
        var planner = new AStarPlannerEx(world, nodes);
        planner.StartANewPlan(from, to);
        planner.Update(int.MaxValue);
        Assert.True(planner.HasPlanCompleted());
        return planner.HasPlanFailed() ? null : planner.GetRoughPath();
    }

    [Fact]
    public void A_plan_ends_beside_the_goal_and_then_at_the_very_place()
    {
        // The path begins at the middle of the start's cell, not at the start itself, and its last
        // point is the exact goal in place of that cell's middle.
        Assert.Equal([At(.5, .5), At(1.5, .5), At(2.2, .7)], Plan(Open(4), At(.1, .1), At(2.2, .7))!);
        Assert.Equal([At(.5, .5), At(.9, .9)], Plan(Open(4), At(.1, .1), At(.9, .9))!);
    }

    [Fact]
    public void A_plan_fails_without_a_way_or_beyond_its_budget()
    {
        var world = World("..#...", "..#...", "..#...");
        Assert.Null(Plan(world, At(.5, .5), At(5.5, .5)));
        Assert.Null(Plan(world, At(.5, .5), At(2.5, .5)));
        // Even straight along the diagonal the way crosses 60 cells, more than the 50 nodes
        // allowed.
        Assert.Null(Plan(Open(60), At(.5, .5), At(59.5, 59.5), nodes: 50));
    }

    [Fact]
    public void A_path_keeps_off_air_walls_where_it_can()
    {
        var world = World(".........", "...~~~...", "...~#~...", "...~#~...");
        // The free top row offers a longer way round; the row below it would be shorter but
        // crosses air walls.
        Assert.DoesNotContain(Plan(world, At(.5, .5), At(8.5, .5))!, point => world.IsAirWall(world.GetCellCoordinateByPos(point)));
    }

    [Fact]
    public void One_finder_serves_plan_after_plan_with_legs_that_can_be_walked()
    {
        var random = new Random(1);
        var cells = new byte[60, 60];
        // Blocks stand only where x and z are multiples of 3, so two cells stay open between
        // neighbours and a way exists. The start's x and the goal's z lie one cell past such a
        // multiple, so neither point falls into a block.
        for (int i = 0; i < 300; i++) cells[random.Next(20) * 3, random.Next(20) * 3] = Cell.Ground;
        Cell.AddAirWalls(cells);
        var world = new SimpleWorld(cells);
        var finder = new WayFinder(world);
        for (int i = 0; i < 100; i++)
        {
            Vector3 from = At(random.Next(20) * 3 + 1.4, random.Next(59) + .3), to = At(random.Next(59) + .6, random.Next(20) * 3 + 1.2);
            foreach (var bend in finder.Find(from, to)!)
            {
                // Samples a point 37 % along the leg as well as its end, since a leg between two
                // free points could still cut through a block.
                Assert.False(world.IsBlocked(Vector3.Lerp(from, bend, .37f)) || world.IsBlocked(bend));
                from = bend;
            }
            Assert.Equal(to, from);
        }
    }

    [Fact]
    public void The_heap_hands_out_the_smallest_and_drops_what_doesnt_fit()
    {
        BinaryHeap<int, Comparer<int>> heap = new(Comparer<int>.Default) { 5, 1, 4, 2, 0 };
        Assert.True(heap.Remove(4));
        // The 0 was added fifth and doesn't come out, though it would be the smallest: the heap
        // had no room after four. The 4 was taken from the middle, and the order still holds.
        Assert.Equal([1, 2, 5], [heap.Remove(), heap.Remove(), heap.Remove()]);
    }
}
