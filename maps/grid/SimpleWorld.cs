namespace Maps;

/// <summary>Where one can walk in a scene: square cells from the origin along x and z. For one thread only.</summary>
public sealed partial class SimpleWorld
{
    public const float FLOAT_THRESHHOLD = .0001f, c_cellSize = 1, c_cellSizeFactor = 1 / c_cellSize;
    public static readonly Vector3 c_InvalidPos = Vector3.Zero;

    public enum E_LayerType { e_ground, e_middle, e_hight, e_airwall }

    /// <summary>One cell: its place along x, then along z.</summary>
    public readonly record struct CellCoordinate(int row, int column)
    {
        public CellCoordinate(int value) : this(value, value) { }

        public bool IsEqual(CellCoordinate other) => this == other;

        public string GetString() => $"[row:{row}, column:{column}]";
    }

    byte[,] m_solidList = new byte[0, 0];
    bool[,] m_dynSolidList = new bool[0, 0];
    int width, height;

    public SimpleWorld() { }

    /// <param name="cells">As [x, z]; the grid keeps the array itself.</param>
    public SimpleWorld(byte[,] cells) => Take(cells);

    /// <summary>The grid of the scene that the client shows. Server and builder make their own.</summary>
    public static SimpleWorld Instance { get; } = new();

    /// <summary>Hears what is wrong with a file, a shape or a move.</summary>
    public Action<string> LogError { get; set; } = Console.Error.WriteLine;
    public Action<string>? LogDebug { get; set; }

    /// <summary>The layer of every question that names none.</summary>
    public E_LayerType m_bflag { get; set; }

    /// <summary>Whether the dynamic layer blocks too.</summary>
    public bool mCheckDynamicBlock { get; set; } = true;

    /// <summary>One can walk there, but no way is to lead through them.</summary>
    public HashSet<CellCoordinate> Avoided { get; } = [];

    /// <summary>Loads a block file; a broken one is logged, and the map in force stays.</summary>
    public void LoadBlockDate(byte[]? bytes)
    {
        try { LoadBlockFile(bytes); }
        catch (InvalidDataException e) { LogError(e.Message); }
    }

    public void LoadBlockFile(byte[]? bytes) => Take(BlockFile.Read(bytes));

    void Take(byte[,] cells)
    {
        (width, height) = (cells.GetLength(0), cells.GetLength(1));
        (m_solidList, m_dynSolidList) = (cells, new bool[width, height]);
        Avoided.Clear();
    }

    public byte[,] GetSolidList() => m_solidList;
    public bool[,] GetDynSolidList() => m_dynSolidList;
    public int GetNumberOfSide_wide() => width;
    public int GetNumberOfSide_hight() => height;

    public byte GetValue(int x, int z) => IsInBounds(x, z) ? m_solidList[x, z] : default;

    /// <summary>The x of a cell index: unlike the file, the index runs along z first.</summary>
    public int GetRow(int index) => height == 0 ? 0 : index / height;
    public int GetColumn(int index) => height == 0 ? index : index % height;

    public bool IsInBounds(int index) => index >= 0 && index < width * height;
    public bool IsInBounds(int x, int z) => (uint)x < (uint)width && (uint)z < (uint)height;
    public bool IsInBounds(Vector3 position) =>
        position.X >= 0 && position.X <= width * c_cellSize && position.Z >= 0 && position.Z <= height * c_cellSize;

    /// <summary>-1 outside the map.</summary>
    public int GetIndexByPos(Vector3 position)
    {
        if (!IsInBounds(position)) return -1;
        var (x, z) = GetCellCoordinateByPos(position);
        return x * height + z;
    }

    /// <summary>The middle of a cell, at height 0.</summary>
    public Vector3 GetPosByIndex(int index) => IsInBounds(index) ? Centre(new(GetRow(index), GetColumn(index))) : c_InvalidPos;

    public CellCoordinate GetCellCoordinateByPos(Vector3 position) =>
        IsInBounds(position) ? new((int)(position.X * c_cellSizeFactor), (int)(position.Z * c_cellSizeFactor)) : new(-1);

    public CellBounds GetCellBounds(int index) => new(GetPosByIndex(index), Vector3.One);

    static Vector3 Centre(CellCoordinate cell) => new(cell.row * c_cellSize + .5f, 0, cell.column * c_cellSize + .5f);

    public bool IsBlocked(int x, int z, E_LayerType layer) =>
        !IsInBounds(x, z) || (m_solidList[x, z] & Cell.BlockingBit(layer)) != 0 || mCheckDynamicBlock && m_dynSolidList[x, z];

    public bool IsBlocked(int x, int z) => IsBlocked(x, z, m_bflag);
    public bool IsBlocked(CellCoordinate cell) => IsBlocked(cell.row, cell.column, m_bflag);
    internal bool IsShut(CellCoordinate cell) => IsBlocked(cell) || Avoided.Contains(cell);
    public bool IsBlocked(int index, E_LayerType layer) => IsBlocked(GetRow(index), GetColumn(index), layer);
    public bool IsBlocked(int index) => IsBlocked(index, m_bflag);
    public bool IsBlocked(Vector3 position) => IsBlocked(position, m_bflag);

    public bool IsBlocked(Vector3 position, E_LayerType layer)
    {
        var (x, z) = GetCellCoordinateByPos(position);
        return IsBlocked(x, z, layer);
    }

    public bool IsAirWall(int x, int z, E_LayerType layer) =>
        !IsInBounds(x, z) || layer == E_LayerType.e_ground && (m_solidList[x, z] & Cell.AirWall) != 0;

    public bool IsAirWall(int index, E_LayerType layer) => IsAirWall(GetRow(index), GetColumn(index), layer);
    public bool IsAirWall(CellCoordinate cell) => IsAirWall(cell.row, cell.column, m_bflag);
}
