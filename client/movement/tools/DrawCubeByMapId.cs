using static Maps.PathNode;

/// <summary>Shows an obstacle file as a cube for each cell, changes cells one by one or by flooding, and writes the file back.</summary>
public static class DrawCubeByMapId
{
    const float Alpha = .55f, Lift = .1f;
    static readonly Vector3 size = new(.8f, .3f, .8f);

    static string m_mappath = "";
    static ObstacleFile? file;
    static Node? mCubeObject;
    /// <summary>As [x, z]; each is named by its row and its column.</summary>
    static DebugCube[,] mCubes = new DebugCube[0, 0];

    /// <summary>The layer that is shown and changed.</summary>
    public static SimpleWorld.E_LayerType GetBlockLayer { get; set; }

    public static bool IsShown => file is not null && mCubeObject != null;

    public static string GetObsFilePathByMapId(string mapId) => Path.Combine(Environment.CurrentDirectory, "objs", mapId + ".obs");

    public static void DrawMapCube(string path, string mapId) => Draw(path, mapId, withOrigin: false);
    public static void DrawMergerMapCube(string path, string mapId) => Draw(path, mapId, withOrigin: true);

    public static void SaveBlockData() => Save(withOrigin: true);
    public static void SaveMergerBlockData() => Save(withOrigin: false);

    public static Node? CubeAt(Vector3 point)
    {
        if (!IsShown) return null;
        int x = (int)MathF.Floor(point.X - file!.X), z = (int)MathF.Floor(point.Z - file.Z);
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

    /// <summary>Floods from a cell through all that touch and are of another kind; an air wall ends the look along its row.</summary>
    public static void UpdateCubeData(int i, int j, eBlockType state)
    {
        if (!Has(j, i)) return;
        HashSet<(int X, int Z)> seen = [(j, i)];
        Stack<(int X, int Z)> ahead = new(seen);
        while (ahead.TryPop(out var cell))
        {
            Paint(cell.X, cell.Z, state);
            for (int z = cell.Z - 1; z <= cell.Z + 1; z++)
                for (int x = cell.X - 1; x <= cell.X + 1; x++)
                {
                    if (!Has(x, z)) continue;
                    if (KindOf(x, z) == eBlockType.kAirWall) break;
                    if (KindOf(x, z) != state && seen.Add((x, z))) ahead.Push((x, z));
                }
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
        ClearCube();
        if (mCubeObject == null) mCubeObject = new("RootCube" + GetBlockLayer);
        (m_mappath, file, mCubes) = (path, read, new DebugCube[read.Cells.GetLength(0), read.Cells.GetLength(1)]);
        for (int x = 0; x < mCubes.GetLength(0); x++)
            for (int z = 0; z < mCubes.GetLength(1); z++)
            {
                var place = new Vector3(read.X + x + .5f, 0, read.Z + z + .5f);
                place.Y = (Physics.GroundHeight(place.X, place.Z) ?? 0) + Lift;
                mCubes[x, z] = DebugCube.Make($"{z}_{x}", mCubeObject, place, size);
                mCubes[x, z].Colour = MapTools.ColourOf(KindOf(x, z), Alpha);
            }
        LogCtrl.Info("draw map cube end");
    }

    static void Save(bool withOrigin)
    {
        if (file is null) return;
        file.Save(m_mappath, withOrigin);
        LogCtrl.Info("save block data end");
    }

    static bool Has(int x, int z) => (uint)x < mCubes.GetLength(0) && (uint)z < mCubes.GetLength(1);

    static eBlockType KindOf(int x, int z) => Cell.Kind(file!.Cells[x, z], GetBlockLayer);

    static (int X, int Z)? CellOf(Node? cube) =>
        cube?.Name.Split('_') is [var row, var column, ..] && int.TryParse(row, out int z) && int.TryParse(column, out int x) && Has(x, z)
            ? (x, z) : null;

    /// <summary>Unlike the brush, this takes a cell's air wall away on every layer.</summary>
    static void Paint(int x, int z, eBlockType state)
    {
        file!.Cells[x, z] = Cell.Painted((byte)(file.Cells[x, z] & ~Cell.AirWall), GetBlockLayer, state);
        mCubes[x, z].Colour = MapTools.ColourOf(KindOf(x, z), Alpha);
    }
}
