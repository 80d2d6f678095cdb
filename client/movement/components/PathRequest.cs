namespace PathComponents;

/// <summary>One agent's wish for a path, and its search.</summary>
public sealed class PathRequest(PathPlanParams wish, IPathAgent agent) : IPathRequestQuery
{
    List<int>? solution;

    /// <summary>The game time at which it wants to be planned.</summary>
    public double Due { get; private set; }

    public IReadOnlyList<int> GetSolutionPath() => solution ?? [];
    public Vector3[] GetSolutionPath(IPathTerrain terrain) => [.. GetSolutionPath().Select(terrain.GetPathNodePos)];
    public Vector3 GetStartPos() => wish.m_startPos;
    public Vector3 GetGoalPos() => wish.m_goalPos;
    public IPathAgent GetPathAgent() => agent;
    public bool HasCompleted() => solution is not null;
    public bool HasSuccessfullyCompleted() => solution is [_, ..];
    public bool HasFailed() => solution is [];

    public void Plan(IPathTerrain terrain, IPlanningWorld world, int mostNodes)
    {
        if (HasCompleted()) wish = new(agent.GetPathAgentFootPos(), wish.m_target, wish.m_replanInterval);
        solution = Search(world, terrain.GetPathNodeIndex(GetStartPos()), terrain.GetPathNodeIndex(GetGoalPos()), mostNodes);
        Due = wish.m_replanInterval > 0 && !HasFailed() ? Clock.Time + wish.m_replanInterval : double.PositiveInfinity;
        if (HasFailed()) agent.OnPathAgentRequestFailed();
        else agent.OnPathAgentRequestSucceeded(this);
    }

    /// <summary>From the goal back, so that the steps come out in walking order.</summary>
    static List<int> Search(IPlanningWorld world, int start, int goal, int mostNodes)
    {
        if (world.IsNodeBlocked(start) || world.IsNodeBlocked(goal)) return [];
        Dictionary<int, (float Cost, int Next)> known = new() { [goal] = (0, goal) };
        PriorityQueue<int, float> open = new([(goal, 0)]);
        while (!known.ContainsKey(start))
        {
            if (known.Count > mostNodes || !open.TryDequeue(out int node, out _)) return [];
            foreach (int neighbor in world.GetNeighbors(node).Where(neighbor => !world.IsNodeBlocked(neighbor)))
            {
                float cost = known[node].Cost + world.GetGCost(neighbor, node);
                if (known.TryGetValue(neighbor, out var before) && before.Cost <= cost) continue;
                known[neighbor] = (cost, node);
                open.Enqueue(neighbor, cost + world.GetHCost(neighbor, start));
            }
        }
        List<int> path = [start];
        while (path[^1] != goal) path.Add(known[path[^1]].Next);
        return path;
    }
}
