using static Maps.PathNode;
using static Maps.SimpleWorld;

namespace Maps;

/// <summary>Finds a way over the cells, a few steps of the search at a time. It keeps clear of air walls and dislikes turning.</summary>
public sealed class AStarPlannerEx
{
    public enum ePlanStatus { kInvalid = -1, kPlanning, kPlanSucceeded, kPlanFailed }

    const float TurnCost = .5f, Diagonal = 1.41421356f;
    /// <summary>The start, the goal and one more.</summary>
    const int LeastNodes = 3;

    /// <summary>The heap holds slots, and finds their nodes' F side by side: most of a search's time goes into these comparisons.</summary>
    readonly struct ByTotal(float[] totals) : IComparer<int>
    {
        // Costs are never negative, and such numbers have the order of their bits.
        public int Compare(int a, int b) => BitConverter.SingleToInt32Bits(totals[a]) - BitConverter.SingleToInt32Bits(totals[b]);
    }

    readonly SimpleWorld world;
    readonly float[] totals;
    readonly BinaryHeap<int, ByTotal> m_openNodes;
    readonly SlotPool<PathNode> m_nodePool;
    readonly List<PathNode> m_solution = [];
    /// <summary>
    /// For each cell: below <see cref="settled"/> if this search hasn't seen it, equal if it is closed or blocked, else by how much
    /// more tells its node's slot. Each search begins above all marks of the last, so nothing has to be cleared.
    /// </summary>
    long[] m_expandedNodes = [];
    long settled;
    /// <summary>Cells that this search has looked at; blocked ones count, though they get no node.</summary>
    int seen;
    ePlanStatus m_planStatus = ePlanStatus.kInvalid;
    PathNode m_startNode = null!, m_goalNode = null!;
    CellCoordinate goalCell;
    Vector3 mBeginPos, mEndPos;

    /// <param name="maxNumberOfNodes">A search fails when it has looked at so many cells.</param>
    public AStarPlannerEx(SimpleWorld world, int maxNumberOfNodes)
    {
        ArgumentOutOfRangeException.ThrowIfLessThan(maxNumberOfNodes, LeastNodes);
        this.world = world;
        totals = new float[maxNumberOfNodes];
        m_openNodes = new(new(totals)) { Capacity = maxNumberOfNodes };
        m_nodePool = new(maxNumberOfNodes, static () => new());
    }

    /// <summary>Only the goal's own cell ends the search; without it, one that is a cell or two short does.</summary>
    public bool PrecisionSeeking { get; set; }

    public IReadOnlyList<PathNode> Solution => m_solution;

    public Vector3 GetBeginPos() => mBeginPos;
    public Vector3 GetEndPos() => mEndPos;
    public bool HasPlanSucceeded() => m_planStatus == ePlanStatus.kPlanSucceeded;
    public bool HasPlanFailed() => m_planStatus == ePlanStatus.kPlanFailed;
    public bool HasPlanCompleted() => HasPlanSucceeded() || HasPlanFailed();
    public bool IsPlanInvalid() => m_planStatus == ePlanStatus.kInvalid;
    public void Clear() => m_planStatus = ePlanStatus.kInvalid;

    public void StartANewPlan(Vector3 begin, Vector3 end)
    {
        (mBeginPos, mEndPos) = (begin, end);
        if (world.IsBlocked(begin) || world.IsBlocked(end)) m_planStatus = ePlanStatus.kPlanFailed;
        else StartANewPlanIndex(world.GetIndexByPos(begin), world.GetIndexByPos(end));
    }

    public void StartANewPlanIndex(int start, int goal)
    {
        m_planStatus = ePlanStatus.kPlanFailed;
        if (!world.IsInBounds(start) || !world.IsInBounds(goal)) return;
        if (m_expandedNodes.Length != world.GetSolidList().Length) m_expandedNodes = new long[world.GetSolidList().Length];
        m_nodePool.Clear();
        m_openNodes.Clear();
        m_solution.Clear();
        (settled, seen) = (settled + m_nodePool.Capacity + 1, 0);
        goalCell = new(world.GetRow(goal), world.GetColumn(goal));
        (m_startNode, m_goalNode) = (GetNode(start), GetNode(goal));
        if (goal != start && world.IsBlocked(goal)) m_expandedNodes[goal] = settled;
        m_startNode.G = 0;
        m_startNode.F = m_startNode.H = world.GetHCost(start, goal);
        OpenNode(m_startNode);
        m_planStatus = ePlanStatus.kPlanning;
    }

    public void Update(int cycles)
    {
        for (int i = 0; i < cycles && m_planStatus == ePlanStatus.kPlanning; i++) m_planStatus = RunSingleAStarCycle();
    }

    public ePlanStatus RunSingleAStarCycle()
    {
        bool mapChanged = m_expandedNodes.Length != world.GetSolidList().Length;
        if (mapChanged || m_openNodes.Count == 0) return ePlanStatus.kPlanFailed;
        var node = m_nodePool[m_openNodes.Remove()];
        CloseNode(node);
        int height = world.GetNumberOfSide_hight();
        var (row, column) = Math.DivRem(node.Index, height);
        if (PlanSucceeded(node, row, column))
        {
            ConstructSolution();
            return ePlanStatus.kPlanSucceeded;
        }
        for (int direction = 0; direction < StepX.Length; direction++)
        {
            int x = row + StepX[direction], z = column + StepZ[direction], index = x * height + z;
            if (!world.IsInBounds(x, z) || m_expandedNodes[index] == settled) continue;
            if (m_expandedNodes[index] < settled)
            {
                if (seen + 1 >= m_nodePool.Capacity) return ePlanStatus.kPlanFailed;
                if (world.IsShut(new(x, z)))
                {
                    (m_expandedNodes[index], seen) = (settled, seen + 1);
                    continue;
                }
            }
            var neighbor = GetNode(index);
            bool airWall = world.IsAirWall(x, z, world.m_bflag);
            float cost = node.G + StepCost(direction % 2 == 0 ? 1 : Diagonal, airWall);
            if (cost >= neighbor.G) continue;
            neighbor.H = Estimate(DistanceToGoal(x, z), airWall);
            RecordParentNodeAndPathCosts(neighbor, node, (eNeighborDirection)direction, cost);
            OpenNode(neighbor);
        }
        return ePlanStatus.kPlanning;
    }

    /// <summary>The middles of the cells on the way, then the very end; none without a solution.</summary>
    public Vector3[]? GetRoughPath()
    {
        if (m_solution.Count == 0) return null;
        var path = new Vector3[m_solution.Count + 1];
        for (int i = 0; i < m_solution.Count; i++) path[i] = world.GetPosByIndex(m_solution[i].Index);
        path[^1] = mEndPos;
        return path;
    }

    PathNode GetNode(int index) => m_expandedNodes[index] > settled ? m_nodePool[SlotOf(index)] : CreateNode(index);

    int SlotOf(int index) => (int)(m_expandedNodes[index] - settled - 1);

    PathNode CreateNode(int index)
    {
        var (slot, node) = m_nodePool.Get();
        (m_expandedNodes[index], seen) = (settled + 1 + slot, seen + 1);
        node.Awake(index, eState.kUnvisited);
        return node;
    }

    /// <summary>One that is open already keeps its place in the heap, with its new costs.</summary>
    void OpenNode(PathNode node)
    {
        int slot = SlotOf(node.Index);
        totals[slot] = node.F;
        if (node.State != eState.kOpen) m_openNodes.Add(slot);
        node.State = eState.kOpen;
    }

    void CloseNode(PathNode node) => (node.State, m_expandedNodes[node.Index]) = (eState.kClosed, settled);

    static void RecordParentNodeAndPathCosts(PathNode node, PathNode parent, eNeighborDirection direction, float cost)
    {
        node.G = direction == parent.ParentDirection ? cost : cost + TurnCost;
        (node.F, node.Parent, node.ParentDirection) = (node.G + node.H, parent, direction);
    }

    float DistanceToGoal(int x, int z) => new Vector2(x - goalCell.row, z - goalCell.column).Length() * c_cellSize;

    bool PlanSucceeded(PathNode node, int row, int column)
    {
        const float nextToGoal = 1.1f;
        if (node == m_goalNode) return true;
        if (PrecisionSeeking || Math.Abs(row - goalCell.row) + Math.Abs(column - goalCell.column) > 2) return false;
        for (int straight = 0; straight < StepX.Length; straight += 2)
        {
            int x = row + StepX[straight], z = column + StepZ[straight];
            if (world.IsShut(new(x, z)) || DistanceToGoal(x, z) >= nextToGoal) continue;
            m_goalNode = GetNode(x * world.GetNumberOfSide_hight() + z);
            m_goalNode.Parent = node;
            return true;
        }
        return false;
    }

    void ConstructSolution()
    {
        for (var node = m_goalNode; node != m_startNode; node = node.Parent!) m_solution.Add(node);
        m_solution.Add(m_startNode);
        m_solution.Reverse();
    }
}
