namespace Maps;

public sealed partial class SimpleWorld
{
    /// <summary>The cost of a line that can't be walked.</summary>
    public const float BlockedCost = 1e8f;

    /// <summary>X runs along the axis on which the line gets farther, Y across it.</summary>
    readonly List<Vector2> mListTempPos = [];
    readonly List<CellCoordinate> mListTempCellCoordinate = [];

    /// <summary>Every cell that a line touches, in order. The next call of any form fills the same list anew.</summary>
    public List<CellCoordinate> GetAllCells(Vector3 start, Vector3 goal, bool showLog = false)
    {
        bool alongX = Math.Abs(goal.X - start.X) >= Math.Abs(goal.Z - start.Z);
        Vector2 Turned(Vector3 p) => (alongX ? new Vector2(p.X, p.Z) : new(p.Z, p.X)) * c_cellSizeFactor;
        Sample(Turned(start), Turned(goal));
        if (showLog) LogError($"[{start.X},{start.Z}] -> [{goal.X},{goal.Z}]");
        var cells = mListTempCellCoordinate;
        cells.Clear();
        foreach (var sample in mListTempPos)
        {
            var point = (alongX ? new Vector3(sample.X, 0, sample.Y) : new(sample.Y, 0, sample.X)) * c_cellSize;
            var cell = GetCellCoordinateByPos(point);
            if (cells.Count > 0 && cells[^1] == cell) continue;
            cells.Add(cell);
            if (showLog) LogError($"{cells.Count}: [{point.X},{point.Z}]  cell:{cell.GetString()} blocked:{IsBlocked(cell)}");
        }
        return cells;
    }

    void Sample(Vector2 from, Vector2 to)
    {
        mListTempPos.Clear();
        if (!(Vector2.DistanceSquared(from, to) is > 0 and < float.PositiveInfinity))
        {
            mListTempPos.Add(from);
            return;
        }
        var direction = Vector2.Normalize(to - from);
        int step = direction.X > 0 ? 1 : -1, last = (int)MathF.Floor(to.X);
        AddTempPos(from, direction, true);
        for (int cell = (int)MathF.Floor(from.X); cell != last; cell += step)
        {
            float edge = step > 0 ? cell + 1 : cell;
            AddTempPos(new(edge, from.Y + (edge - from.X) / direction.X * direction.Y), direction, false);
        }
        AddTempPos(to, direction, true);
    }

    /// <summary>A point on a grid line counts for the cells on both sides of it.</summary>
    void AddTempPos(Vector2 point, Vector2 direction, bool isStartOrGoal)
    {
        float a = MathF.Round(point.X), b = MathF.Round(point.Y);
        bool onMajor = Math.Abs(a - point.X) < FLOAT_THRESHHOLD, onMinor = Math.Abs(b - point.Y) < FLOAT_THRESHHOLD;
        float along = direction.X > 0 ? FLOAT_THRESHHOLD : -FLOAT_THRESHHOLD;
        float across = direction.Y > 0 ? FLOAT_THRESHHOLD : -FLOAT_THRESHHOLD;
        var samples = mListTempPos;
        if (onMinor && onMajor)
            samples.AddRange([new(a - along, b - across), new(a - along, b + across), new(a + along, b - across),
                new(a + along, b + across)]);
        else if (onMinor) samples.AddRange([new(point.X, b - across), new(point.X, b + across)]);
        else if (!isStartOrGoal)
        {
            if (samples.Count > 0 && MathF.Floor(samples[^1].Y) != MathF.Floor(point.Y)) samples.Add(new(point.X - along, point.Y));
            samples.Add(new(point.X + along, point.Y));
        }
        else if (onMajor) samples.AddRange([new(a - along, point.Y), new(a + along, point.Y)]);
        else samples.Add(point);
    }

    /// <summary>The level length of a line, and more for each air wall on it.</summary>
    public float GetGCost(Vector3 start, Vector3 goal, bool checkBlock)
    {
        float cost = ((goal - start) with { Y = 0 }).Length();
        if (cost <= 0) return 0;
        var cells = GetAllCells(start, goal);
        if (cells.Count < 2) return cost;
        foreach (var cell in cells)
        {
            if (checkBlock && IsShut(cell)) return BlockedCost;
            if (IsAirWall(cell)) cost += AirWallCost;
        }
        return cost;
    }

    /// <summary>Looks at five points of every cell's length; a corner may slip through between two of them.</summary>
    public bool IsBlocked(Vector3 start, Vector3 goal, bool checkAirWall)
    {
        const int samplesPerCell = 5;
        var way = (goal - start) with { Y = 0 };
        if (way == Vector3.Zero) return false;
        int count = (int)(way.Length() * samplesPerCell * c_cellSizeFactor) + 1, before = GetIndexByPos(start);
        if (IsBlocked(before)) return true;
        for (int i = 1; i <= count; i++)
        {
            int index = GetIndexByPos(start + way * i / count);
            if (index != before && (IsBlocked(index) || checkAirWall && IsAirWall(index, m_bflag))) return true;
            before = index;
        }
        return false;
    }
}
