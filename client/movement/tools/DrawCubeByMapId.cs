using static Maps.PathNode;

/// <summary>Shows an obstacle file as a cube for each cell, changes cells one by one or by flooding, and writes the file back.</summary>
public static class DrawCubeByMapId
{
    const float Alpha = .55f, Lift = .1f;
    static readonly Vector3 size = new(.8f, .3f, .8f);

    static string m_mappath = "", mMapId = "";
    static ObstacleFile? file;
    static Node? mCubeObject;
    /// <summary>As [x, z]; each is named by its row and its column.</summary>
    static DebugCube[,] mCubes = new DebugCube[0, 0];

    /// <summary>The layer that is shown and changed.</summary>
    public static SimpleWorld.E_LayerType GetBlockLayer { get; set; }

    public static bool IsShown => file is not null && mCubeObject != null;

    /// <summary>The rows, which lie along z.</summary>
    static int mObsSize_x => mCubes.GetLength(1);

    /// <summary>The columns, which lie along x.</summary>
    static int mObsSize_z => mCubes.GetLength(0);

    public static string GetObsFilePathByMapId(string mapId) => Path.Combine(Environment.CurrentDirectory, "objs", mapId + ".obs");

    public static void DrawMapCube(string path, string mapId) => Draw(path, mapId, withOrigin: false);
    public static void DrawMergerMapCube(string path, string mapId) => Draw(path, mapId, withOrigin: true);

    public static void SaveBlockData() => Save(withOrigin: true);
    public static void SaveMergerBlockData() => Save(withOrigin: false);

    public static Node? CubeAt(Vector3 point)
    {
        if (!IsShown) return null;
        int x = (int)MathF.Floor(point.X - file!.mPos_x), z = (int)MathF.Floor(point.Z - file.mPos_z);
        return Has(x, z) ? mCubes[x, z].Node : null;
    }

    public static void SetBlockState(Node? selectObj, eBlockType state)
    {
        if (CellOf(selectObj) is var (x, z)) Paint(x, z, state);
    }

    public static void SetAllState(Node? selectObj, eBlockType state)
    {
        if (CellOf(selectObj) is var (x, z)) UpdateCubeData(z, x, state);
    }

    /// <summary>Floods from a cell, depth first, through all that touch and are of another kind.</summary>
    public static void UpdateCubeData(int i, int j, eBlockType state)
    {
        if (!Has(j, i)) return;
        // Off the ground a cell painted as an air wall stays open, and would be met again for ever.
        HashSet<(int, int)> seen = [];
        Stack<IEnumerator<(int Row, int Column)>> scans = [];
        Enter(i, j);
        while (scans.TryPeek(out var scan))
        {
            if (scan.MoveNext()) Enter(scan.Current.Row, scan.Current.Column);
            else scans.Pop();
        }

        void Enter(int row, int column)
        {
            if (!seen.Add((row, column))) return;
            Paint(column, row, state);
            scans.Push(UpdateAllCubeData(row - 1, row + 1, column - 1, column + 1, state));
        }
    }

    /// <summary>The root stays.</summary>
    public static void ClearCube()
    {
        foreach (var cube in mCubes) cube.Node.DestroyNow();
        (file, mCubes) = (null, new DebugCube[0, 0]);
    }

    public static void RemoveAllCube()
    {
        ClearCube();
        mCubeObject?.DestroyNow();
    }

    public static void DrawCubeDemo(Vector3 position, Node? parent) =>
        DebugCube.Make("Cube", parent, position, Vector3.One).Colour = new(0, 1, 0);

    static void Draw(string path, string mapId, bool withOrigin)
    {
        if (path == "")
        {
            LogCtrl.Error("error mapName");
            return;
        }
        ObstacleFile read;
        try { read = ObstacleFile.Load(path, withOrigin); }
        catch (Exception e) when (e is IOException or InvalidDataException)
        {
            LogCtrl.Error("The obstacles of {0}: {1}", mapId, e.Message);
            return;
        }
        var (columns, rows) = (read.Cells.GetLength(0), read.Cells.GetLength(1));
        if (mapId != mMapId || !IsShown || (columns, rows) != (mObsSize_z, mObsSize_x))
        {
            ClearCube();
            mCubes = new DebugCube[columns, rows];
        }
        if (mCubeObject == null) mCubeObject = new("RootCube" + GetBlockLayer);
        (m_mappath, mMapId, file) = (path, mapId, read);
        for (int i = 0; i < rows; i++)
            for (int j = 0; j < columns; j++) DrawCube(new(read.mPos_x + j + .5f, 0, read.mPos_z + i + .5f), read.Cells[j, i], i, j);
        LogCtrl.Info("draw map cube end");
    }

    static void DrawCube(Vector3 position, byte flags, int i, int j)
    {
        var cube = mCubes[j, i] ??= DebugCube.Make($"{i}_{j}", mCubeObject, position, size);
        cube.Node.Position = position with { Y = GetHeight(position) };
        UpdateCubeColor(cube, GetLayerBlock(flags));
    }

    static float GetHeight(Vector3 position) => (Physics.GroundHeight(position.X, position.Z) ?? position.Y) + Lift;

    static void UpdateCubeColor(DebugCube cube, eBlockType kind) => cube.Colour = MapTools.ColourOf(kind, Alpha);

    /// <summary>The cells of a range that a flood goes on to, each as it is by then. An air wall ends the look along its row.</summary>
    static IEnumerator<(int Row, int Column)> UpdateAllCubeData(int firstRow, int lastRow, int firstColumn, int lastColumn,
        eBlockType state)
    {
        for (int i = firstRow; i <= lastRow; i++)
            for (int j = firstColumn; j <= lastColumn; j++)
            {
                if (!Has(j, i)) continue;
                var kind = GetLayerBlock(file!.Cells[j, i]);
                if (kind == eBlockType.kAirWall) break;
                if (kind != state) yield return (i, j);
            }
    }

    static void Save(bool withOrigin)
    {
        if (file is null) return;
        file.Save(m_mappath, withOrigin);
        LogCtrl.Info("save block data end");
    }

    static bool Has(int x, int z) => (uint)x < mObsSize_z && (uint)z < mObsSize_x;

    static eBlockType GetLayerBlock(byte flags) => Cell.Kind(flags, GetBlockLayer);

    static (int X, int Z)? CellOf(Node? cube) =>
        cube?.Name.Split('_') is [var row, var column, ..] && int.TryParse(row, out int z) && int.TryParse(column, out int x) && Has(x, z)
            ? (x, z) : null;

    static void Paint(int x, int z, eBlockType state)
    {
        SetLayerBlock(ref file!.Cells[x, z], state);
        UpdateCubeColor(mCubes[x, z], GetLayerBlock(file.Cells[x, z]));
    }

    /// <summary>Unlike the brush, this takes a cell's air wall away on every layer.</summary>
    static void SetLayerBlock(ref byte flags, eBlockType state) =>
        flags = Cell.Painted((byte)(flags & ~Cell.AirWall), GetBlockLayer, state);
}
