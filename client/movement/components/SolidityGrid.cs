namespace PathComponents;

/// <summary>A grid whose cells are solid for good, or for now.</summary>
public class SolidityGrid : Grid
{
    /// <summary>As [column, row].</summary>
    byte[,] m_solidList = new byte[0, 0];
    bool[,] m_dynSolidList = new bool[0, 0];

    public override void Awake(Vector3 origin, int rows, int columns, float cellSize)
    {
        base.Awake(origin, rows, columns, cellSize);
        (m_solidList, m_dynSolidList) = (new byte[columns, rows], new bool[columns, rows]);
    }

    public bool IsBothBlocked(int column, int row) => m_solidList[column, row] != 0 || m_dynSolidList[column, row];

    public bool IsBlocked(int index) => !Has(index) || IsBothBlocked(index % m_numberOfColumns, index / m_numberOfColumns);
    public bool IsBlocked(Vector3 position) => IsBlocked(GetCellIndex(position));

    public byte GetBlock(int index) => Has(index) ? m_solidList[index % m_numberOfColumns, index / m_numberOfColumns] : default;

    public void SetSolidity(byte[,] cells) => m_solidList = (byte[,])cells.Clone();
    public void SetSolidity(Vector3 position, byte value) => SetSolidity(GetCellIndex(position), value);
    public void SetDynSolidity(Vector3 position, bool solid) => SetDynSolidity(GetCellIndex(position), solid);

    public void SetSolidity(int index, byte value)
    {
        if (Has(index)) m_solidList[index % m_numberOfColumns, index / m_numberOfColumns] = value;
    }

    public void SetDynSolidity(int index, bool solid)
    {
        if (Has(index)) m_dynSolidList[index % m_numberOfColumns, index / m_numberOfColumns] = solid;
    }

    /// <summary>Where a ray, seen from above, meets a cell that is solid for good or leaves the grid; to a fiftieth of a cell.</summary>
    public void Raycast2D(Ray ray, out Vector3 point)
    {
        const int steps = 50;
        var level = ray.Direction with { Y = 0 };
        point = ray.Start;
        while (level != Vector3.Zero && IsInBounds(point) && GetBlock(GetCellIndex(point)) == 0)
            point += Vector3.Normalize(level) * CellSize / steps;
    }

    bool Has(int index) => index >= 0 && index < NumberOfCells;
}
