/*
 * Builds a random map, picks twenty trips whose ends are connected, and runs them through the
 * game's planner and through Plain, a simple A* to compare with. Then it walls in the first trip's
 * target and measures the longest slice the planner takes while searching in vain. The map is
 * changed last, because the earlier measurements need that trip to be possible. The generator has
 * a fixed seed, so map and trips don't vary between runs.
 */
using System.Diagnostics;
using System.Numerics;
using Maps;

namespace Bench;

/// <summary>The planner beside a plain A* with the same step costs, on 512 x 512 cells of which a quarter are walls.</summary>
static class PathBench
{
    const int Size = 512, Budget = 35000, Slice = 500;

    public static void Run()
    {
        var random = new Random(1);
        var cells = new byte[Size, Size];
        // One cell in four gets Cell.Ground, which acts as the wall here; the default value is
        // open. The single index is split by row: 1,000 becomes [1, 488].
        for (int i = 0; i < cells.Length; i++) cells[i / Size, i % Size] = random.Next(4) == 0 ? Cell.Ground : default;
        var (world, areas) = (new SimpleWorld(cells), new Areas(cells));
        var planner = new AStarPlannerEx(world, Budget);
        // Pairs are drawn lazily, and drawing stops at twenty that fit. Being in the same area,
        // and not a blocked one, means a way exists, so a failed plan is down to the budget.
        Vector3 Somewhere() => world.GetPosByIndex(random.Next(cells.Length));
        (Vector3 From, Vector3 To)[] trips = [.. Enumerable.Range(0, 100_000).Select(_ => (From: Somewhere(), To: Somewhere()))
            .Where(trip => areas.At(trip.From) != Areas.Blocked && areas.At(trip.From) == areas.At(trip.To))
            .Where(trip => Vector3.Distance(trip.From, trip.To) is > 50 and < 150).Take(20)];
        Console.WriteLine(
            $"{trips.Count(trip => Plan(planner, trip.From, trip.To))} of {trips.Length} ways of 50 to 150 m are found within the budget.");
        Measure.Call("20 ways, the planner", () =>
        {
            foreach (var (from, to) in trips) Plan(planner, from, to);
            return null;
        });
        var plain = new Plain(world);
        Measure.Call("20 ways, plain A* on PriorityQueue", () =>
        {
            foreach (var (from, to) in trips) plain.Plan(world.GetIndexByPos(from), world.GetIndexByPos(to));
            return null;
        });

        var (x, z) = world.GetCellCoordinateByPos(trips[0].To);
        // Walls a 7 x 7 block around the target: i = 0 is the corner (-3, -3), i = 24 the target
        // itself, which the next statement opens again. Clamping keeps the block on the map near
        // an edge.
        for (int i = 0; i < 49; i++) cells[Math.Clamp(x + i / 7 - 3, 0, Size - 1), Math.Clamp(z + i % 7 - 3, 0, Size - 1)] = Cell.Ground;
        cells[x, z] = 0;
        // The median of nine runs, so a single interruption doesn't decide the figure.
        double worst = Enumerable.Range(0, 9).Select(_ => LongestFrame(planner, trips[0].From, trips[0].To)).Order().ElementAt(4);
        Console.WriteLine($"| the longest frame's share, for a target that can't be reached | {worst:0} µs | |");
    }

    static bool Plan(AStarPlannerEx planner, Vector3 from, Vector3 to)
    {
        planner.StartANewPlan(from, to);
        // With no limit on the slice, one call carries the search through to its end.
        planner.Update(int.MaxValue);
        return planner.HasPlanSucceeded();
    }

    static double LongestFrame(AStarPlannerEx planner, Vector3 from, Vector3 to)
    {
        double longest = 0;
        // Started before StartANewPlan, so the cost of setting up counts towards the first slice.
        // The loop's last clause restarts it for each later one.
        long start = Stopwatch.GetTimestamp();
        for (planner.StartANewPlan(from, to); !planner.HasPlanCompleted(); start = Stopwatch.GetTimestamp())
        {
            planner.Update(Slice);
            longest = Math.Max(longest, Stopwatch.GetElapsedTime(start).TotalMicroseconds);
        }
        return longest;
    }

    /// <summary>As the textbook has it, with its collections kept from search to search.</summary>
    sealed class Plain(SimpleWorld world)
    {
        /// <summary>
        /// May hold a cell more than once, since a cheaper way adds a new entry and leaves the old
        /// one in place.
        /// </summary>
        readonly PriorityQueue<int, float> open = new();
        readonly Dictionary<int, (float Cost, int Parent)> known = [];
        readonly HashSet<int> closed = [];

        public void Plan(int start, int goal)
        {
            open.Clear();
            known.Clear();
            closed.Clear();
            known[start] = (0, start);
            open.Enqueue(start, 0);
            while (open.TryDequeue(out int node, out _) && node != goal)
            {
                // An outdated entry for a cell already expanded is dropped here.
                if (!closed.Add(node)) continue;
                float soFar = known[node].Cost;
                for (int i = 0; i < 9; i++)
                {
                    // Walks the 3 x 3 cells around the node, in indices of x * Size + z, which
                    // must match the world's own. Even i are the corners, at a cost of √2, and the
                    // centre, i = 4, which falls out below because its known cost is already
                    // lower.
                    int x = node / Size + i / 3 - 1, z = node % Size + i % 3 - 1, next = x * Size + z;
                    float cost = soFar + (i % 2 == 0 ? MathF.Sqrt(2) : 1);
                    // IsBlocked must come first and refuse cells off the map: z = -1 would
                    // otherwise give the index of the last cell in the row before.
                    if (world.IsBlocked(x, z) || known.TryGetValue(next, out var before) && before.Cost <= cost) continue;
                    known[next] = (cost, node);
                    // The priority is the cost so far plus the straight distance to the goal,
                    // which is never more than the way left.
                    open.Enqueue(next, cost + new Vector2(x - goal / Size, z - goal % Size).Length());
                }
            }
        }
    }
}
