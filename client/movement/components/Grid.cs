namespace PathComponents;

/// <summary>Square cells anywhere on the level: rows along z, columns along x, and an index that runs along x first.</summary>
public class Grid
{
    protected int m_numberOfRows, m_numberOfColumns;
    protected Vector3 m_origin;

    public float CellSize { get; private set; }
    public int NumberOfCells => m_numberOfRows * m_numberOfColumns;

    public virtual void Awake(Vector3 origin, int rows, int columns, float cellSize)
    {
        m_origin = origin;
        m_numberOfRows = rows;
        m_numberOfColumns = columns;
        CellSize = cellSize;
    }

    public CellBounds GetGridBounds()
    {
        var size = new Vector3(m_numberOfColumns, 0, m_numberOfRows) * CellSize;
        return new(m_origin + size / 2, size with { Y = 1 });
    }

    public bool IsInBounds(Vector3 position) =>
        (position - m_origin) / CellSize is { X: >= 0 and var x, Z: >= 0 and var z } && x <= m_numberOfColumns && z <= m_numberOfRows;

    /// <summary>-1 outside; the far edges belong to the last cells.</summary>
    public int GetCellIndex(Vector3 position)
    {
        if (!IsInBounds(position)) return -1;
        var cell = (position - m_origin) / CellSize;
        return Math.Min((int)cell.Z, m_numberOfRows - 1) * m_numberOfColumns + Math.Min((int)cell.X, m_numberOfColumns - 1);
    }

    /// <summary>The cell's lower corner.</summary>
    public Vector3 GetCellPosition(int index) => m_origin + new Vector3(index % m_numberOfColumns, 0, index / m_numberOfColumns) * CellSize;

    public Vector3 GetCellCenter(int index) => GetCellPosition(index) + new Vector3(CellSize, 0, CellSize) / 2;

    public CellBounds GetCellBounds(int index) => new(GetCellCenter(index), new(CellSize, 1, CellSize));

    public void DebugDraw(Colour colour)
    {
        Vector3 alongX = Vector3.UnitX * CellSize, alongZ = Vector3.UnitZ * CellSize;
        for (int row = 0; row <= m_numberOfRows; row++)
            DebugLines.Add(m_origin + alongZ * row, m_origin + alongZ * row + alongX * m_numberOfColumns, colour);
        for (int column = 0; column <= m_numberOfColumns; column++)
            DebugLines.Add(m_origin + alongX * column, m_origin + alongX * column + alongZ * m_numberOfRows, colour);
    }
}
