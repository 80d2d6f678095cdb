namespace PathComponents;

/// <summary>A grid to plan on, in steps across the cells' edges.</summary>
public sealed class PathGrid : SolidityGrid, IPathTerrain, IPlanningWorld
{
    static readonly Vector3[] steps = [-Vector3.UnitX, Vector3.UnitZ, Vector3.UnitX, -Vector3.UnitZ];

    IHeightmap? m_heightmap;

    public void Awake(Vector3 origin, int rows, int columns, float cellSize, IHeightmap? heightmap)
    {
        Awake(origin, rows, columns, cellSize);
        m_heightmap = heightmap;
    }

    public float GetTerrainHeight(Vector3 position) => m_heightmap?.SampleHeight(position) ?? m_origin.Y;

    public int GetPathNodeIndex(Vector3 position) => GetCellIndex(position);

    public Vector3 GetPathNodePos(int index) => GetValidPathFloorPos(GetCellCenter(index));

    /// <summary>The nearest place within the grid, on the ground.</summary>
    public Vector3 GetValidPathFloorPos(Vector3 position)
    {
        var inside = Vector3.Clamp(position, GetGridBounds().Min, GetGridBounds().Max);
        return inside with { Y = GetTerrainHeight(inside) };
    }

    public void ComputePortalsForPathSmoothing(Vector3[] roughPath, out Vector3[] lefts, out Vector3[] rights)
    {
        var edges =
            roughPath.Zip(roughPath.Skip(1), (a, b) => (Middle: (a + b) / 2, Left: new Vector3(a.Z - b.Z, 0, b.X - a.X) / 2)).ToList();
        (lefts, rights) = ([.. edges.Select(edge => edge.Middle + edge.Left)], [.. edges.Select(edge => edge.Middle - edge.Left)]);
    }

    public IEnumerable<int> GetNeighbors(int index) =>
        steps.Select(step => GetCellIndex(GetCellCenter(index) + step * CellSize)).Where(next => next >= 0);

    public int GetNumNodes() => NumberOfCells;

    public float GetGCost(int from, int to) => Vector3.Distance(GetCellCenter(from), GetCellCenter(to));

    public float GetHCost(int from, int goal) => GetGCost(from, goal);

    public bool IsNodeBlocked(int index) => IsBlocked(index);
}
