namespace Maps;

public sealed partial class SimpleWorld
{
    /// <summary>The shapes on the dynamic layer by their ids; they outlast a map.</summary>
    readonly Dictionary<int, Block2D> mDicDynamicBlock = [];
    int mNextDynamicID = 1;

    public void SetDynSolidity(int index, bool solid)
    {
        if (IsInBounds(index)) m_dynSolidList[GetRow(index), GetColumn(index)] = solid;
    }

    /// <summary>Puts a circle or a rectangle on the dynamic layer, or takes it off. Returns its id; 0 for anything else.</summary>
    public int SetDynSolidity(Block2D? block, bool solid)
    {
        if (block is not (Circle or Rectangle)) return 0;
        if (solid && block.id == 0) block.id = mNextDynamicID++;
        if (block is Rectangle turned && turned.direction != Vector2.Zero) turned.direction = Vector2.Normalize(turned.direction);
        var known = mDicDynamicBlock.GetValueOrDefault(block.id);
        if (solid ? known?.IsEqual(block) == true : known is null) return block.id;
        MarkShapes(false);
        if (solid)
        {
            Block2D copy = block is Circle ? new Circle() : new Rectangle();
            copy.Init(block);
            copy.SetCellList(copy is Circle circle ? GetAllCells(circle) : GetAllCells((Rectangle)copy));
            mDicDynamicBlock[block.id] = copy;
        }
        else mDicDynamicBlock.Remove(block.id);
        MarkShapes(true);
        return block.id;
    }

    void MarkShapes(bool solid)
    {
        foreach (var shape in mDicDynamicBlock.Values)
            foreach (var (x, z) in shape.listCell!)
                if (IsInBounds(x, z)) m_dynSolidList[x, z] = solid;
    }

    public List<CellCoordinate> GetAllCells(Circle? circle)
    {
        if (circle is not { radius: > 0 }) return NoCells("circle is null or circle.radius is 0");
        var reach = new Vector2(circle.radius);
        var cells = CellsBetween(circle.position - reach, circle.position + reach);
        cells.RemoveAll(cell =>
        {
            var outside = Vector2.Max(Vector2.Abs(circle.position - Flat(cell)) - new Vector2(c_cellSize / 2), Vector2.Zero);
            return outside.LengthSquared() > circle.radius * circle.radius + FLOAT_THRESHHOLD;
        });
        return cells;
    }

    public List<CellCoordinate> GetAllCells(Rectangle? rectangle)
    {
        if (rectangle?.listCorners is not { } corners) return NoCells("rectangle or rectangle.listCorners is null");
        if (corners.Count != 4) return NoCells("rectangle.listCorners.Count is not 4: " + corners.Count);
        Vector2 low = corners.Aggregate(Vector2.Min), high = corners.Aggregate(Vector2.Max);
        if (Math.Max(high.X - low.X, high.Y - low.Y) / 2 < FLOAT_THRESHHOLD) return CellsBetween(corners[0], corners[0]);
        var cells = CellsBetween(low, high);
        for (int i = 0; i < 4; i++) CutAlongEdge(cells, corners[(i + 3) % 4], corners[i], corners[(i + 1) % 4]);
        return cells;
    }

    /// <summary>Drops the cells that lie wholly beyond the edge from the previous corner to this one.</summary>
    void CutAlongEdge(List<CellCoordinate> cells, Vector2 previous, Vector2 corner, Vector2 next)
    {
        var edge = corner - previous;
        if (edge == Vector2.Zero) return;
        var normal = Vector2.Normalize(new(edge.Y, -edge.X));
        float inward = Vector2.Dot(next - corner, normal);
        if (inward == 0)
        {
            LogError("SimpleWorld.GetAllCells(): nextDistance==curDistance");
            return;
        }
        var outward = inward < 0 ? normal : -normal;
        float reach = edge.X * edge.Y == 0 ? c_cellSize : (Math.Abs(normal.X) + Math.Abs(normal.Y)) * c_cellSize / 2;
        cells.RemoveAll(cell => Vector2.Dot(Flat(cell) - corner, outward) > reach + FLOAT_THRESHHOLD);
    }

    static Vector2 Flat(CellCoordinate cell) => new(Centre(cell).X, Centre(cell).Z);

    List<CellCoordinate> CellsBetween(Vector2 low, Vector2 high)
    {
        static int CellOf(float place) => (int)MathF.Floor(place * c_cellSizeFactor);
        mListTempCellCoordinate.Clear();
        for (int x = Math.Max(CellOf(low.X), 0); x <= Math.Min(CellOf(high.X), width - 1); x++)
            for (int z = Math.Max(CellOf(low.Y), 0); z <= Math.Min(CellOf(high.Y), height - 1); z++) mListTempCellCoordinate.Add(new(x, z));
        return mListTempCellCoordinate;
    }

    List<CellCoordinate> NoCells(string why)
    {
        LogError(why);
        mListTempCellCoordinate.Clear();
        return mListTempCellCoordinate;
    }

    /// <summary>Marks or clears the dynamic layer under a box, and one cell further along x and z.</summary>
    public void DynRasterize(CellBounds? box, bool add)
    {
        if (box is not { } bounds) return;
        Vector3 low = bounds.Min * c_cellSizeFactor, high = bounds.Max * c_cellSizeFactor;
        int firstX = (int)low.X, firstZ = (int)low.Z, lastX = (int)high.X + 1, lastZ = (int)high.Z + 1;
        if (firstX < 0 || firstZ < 0 || lastX > width || lastZ > height)
        {
            LogDebug?.Invoke($"The door at {bounds.Centre} reaches beyond the map: its position may be wrong.");
            return;
        }
        foreach (var (x, z) in CellsBetween(new Vector2(firstX, firstZ) * c_cellSize, new Vector2(lastX, lastZ) * c_cellSize))
            m_dynSolidList[x, z] = add;
    }
}
