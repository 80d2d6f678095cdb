namespace Maps;

/// <summary>What a search knows of one cell.</summary>
public sealed class PathNode : IComparable<PathNode>
{
    public const int kInvalidIndex = -1;

    public enum eState { kUnvisited, kOpen, kClosed, kBlocked }

    /// <summary>The kinds of cell that a brush paints.</summary>
    public enum eBlockType { kOpen, kBlock, kAirWall }

    /// <summary>The cost from the start and the estimate to the goal together.</summary>
    public float F { get; set; } = float.MaxValue;
    public float G { get; set; } = float.MaxValue;
    public float H { get; set; } = float.MaxValue;
    public PathNode? Parent { get; set; }
    public eState State { get; set; }
    public int Index { get; set; } = kInvalidIndex;
    /// <summary>Of the step from the parent to here.</summary>
    public SimpleWorld.eNeighborDirection ParentDirection { get; set; }

    public void Awake(int index, eState state)
    {
        (Index, State, Parent) = (index, state, null);
        F = G = H = float.MaxValue;
    }

    public int CompareTo(PathNode? other) => (F > other!.F ? 1 : 0) - (F < other.F ? 1 : 0);

    public override string ToString() => $"PathNode:{F}";
}
