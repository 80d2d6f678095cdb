namespace Maps;

/// <summary>Plans a whole way at once, as a few straight legs: for those who tell others of every bend.</summary>
public sealed class WayFinder(SimpleWorld world, int maxNumberOfNodes = 35000)
{
    readonly AStarPlannerEx planner = new(world, maxNumberOfNodes);

    /// <summary>The bends after the start, then the end itself; none when there is no way. Bends have height 0.</summary>
    public List<Vector3>? Find(Vector3 start, Vector3 end)
    {
        if (world.IsBlocked(start) || world.IsBlocked(end)) return null;
        if (world.GetGCost(start, end, true) < SimpleWorld.BlockedCost) return [end];
        planner.StartANewPlan(start, end);
        planner.Update(int.MaxValue);
        if (!planner.HasPlanSucceeded()) return null;
        var rough = planner.GetRoughPath()!;
        List<Vector3> bends = [];
        for (int i = 0; i + 1 < rough.Length; i++)
        {
            float around = world.GetGCost(start, rough[i], false) + world.GetGCost(rough[i], rough[i + 1], false);
            if (world.GetGCost(start, rough[i + 1], true) > around + SimpleWorld.FLOAT_THRESHHOLD) bends.Add(start = rough[i]);
        }
        bends.Add(end);
        return bends;
    }
}
