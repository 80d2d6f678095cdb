namespace Maps;

public sealed partial class SimpleWorld
{
    /// <summary>What entering an air wall adds to a way's length.</summary>
    internal const float AirWallCost = 2;

    public enum eNeighborDirection { kNoNeighbor = -1, kLeft, kTL, kTop, kTR, kRight, KBR, kBottom, kBL, kNumNeighbors }

    /// <summary>The step of each direction; the even ones are straight.</summary>
    internal static ReadOnlySpan<sbyte> StepX => [-1, -1, 0, 1, 1, 1, 0, -1];
    internal static ReadOnlySpan<sbyte> StepZ => [0, 1, 1, 1, 0, -1, -1, -1];

    /// <summary>-1 outside the map.</summary>
    public int GetNeighbor(int index, eNeighborDirection direction)
    {
        if ((uint)direction >= StepX.Length) return -1;
        int x = GetRow(index) + StepX[(int)direction], z = GetColumn(index) + StepZ[(int)direction];
        return IsInBounds(x, z) ? x * height + z : -1;
    }

    public int GetNeighbors(int index, out int[] neighbors) => Neighbors(index, 1, out neighbors);

    /// <summary>The four that share an edge with the cell.</summary>
    public int GetEndNeighbors(int index, out int[] neighbors) => Neighbors(index, 2, out neighbors);

    int Neighbors(int index, int every, out int[] neighbors)
    {
        neighbors = new int[StepX.Length];
        int count = StepX.Length / every;
        for (int i = 0; i < count; i++) neighbors[i] = GetNeighbor(index, (eNeighborDirection)(i * every));
        return count;
    }

    public bool GetBlockNeighbors(int index)
    {
        for (var direction = eNeighborDirection.kLeft; direction < eNeighborDirection.kNumNeighbors; direction++)
            if (GetNeighbor(index, direction) is >= 0 and var neighbor && IsBlocked(neighbor)) return true;
        return false;
    }

    public eNeighborDirection GetNeighborDirection(int index, int neighborIndex)
    {
        for (var direction = eNeighborDirection.kLeft; direction < eNeighborDirection.kNumNeighbors; direction++)
            if (GetNeighbor(index, direction) == neighborIndex) return direction;
        return eNeighborDirection.kNoNeighbor;
    }

    public float GetDistance(int indexA, int indexB) => Vector3.Distance(GetPosByIndex(indexA), GetPosByIndex(indexB));

    public float GetGCost(int from, int to) => StepCost(GetDistance(from, to), IsAirWall(to, m_bflag));

    public float GetHCost(int from, int goal) => Estimate(GetDistance(from, goal), IsAirWall(from, m_bflag));

    internal static float StepCost(float distance, bool intoAirWall) => intoAirWall ? distance + AirWallCost : distance;

    internal static float Estimate(float distance, bool fromAirWall) => fromAirWall ? distance * 2 : distance;
}
