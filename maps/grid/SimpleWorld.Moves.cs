namespace Maps;

public sealed partial class SimpleWorld
{
    /// <summary>Where a step ends: at its target, or slid along the wall in its way. Nobody gets out of a blocked cell.</summary>
    public Vector3 Move(Vector3 curPosition, Vector3 offset)
    {
        var free = GetCellCoordinateByPos(curPosition);
        if (IsBlocked(free)) return curPosition;
        var target = curPosition + offset with { Y = 0 };
        var last = GetCellCoordinateByPos(target);
        if (Touch(free, last)) return IsBlocked(last) ? Slide(curPosition, target, free, last) : target;
        free = new(-1);
        foreach (var cell in GetAllCells(curPosition, target))
        {
            if (IsBlocked(cell)) return Slide(curPosition, target, free, cell);
            free = cell;
        }
        return target;
    }

    /// <summary>
    /// For somebody who is stopped while he runs nearly along an axis: the place next to him from which he gets on, if any.
    /// A wall that runs at a slant is a flight of cells, and sliding alone would catch him in each of its notches.
    /// </summary>
    public Vector3? SideStep(Vector3 position, Vector3 heading)
    {
        const float nearlyStraight = .85f;      // a cosine
        bool alongX = Math.Abs(heading.X) > Math.Abs(heading.Z);
        var (ahead, side) = alongX ? (Vector3.UnitX, Vector3.UnitZ) : (Vector3.UnitZ, Vector3.UnitX);
        if (Vector3.Dot(heading, ahead) < 0) ahead = -ahead;
        if (Vector3.Dot(heading, side) < 0) side = -side;
        if (Vector3.Dot(heading, ahead) < nearlyStraight) return null;
        if (!IsBlocked(position + ahead)) return position + ahead;
        // A post or a signboard, up to three cells wide, doesn't stop him either.
        for (int cells = 1; cells <= 2; cells++)
            foreach (var aside in (ReadOnlySpan<Vector3>)[side, -side])
                if (IsFree(aside) && IsFree(aside * cells) && IsFree(aside * cells + ahead)) return position + aside;
        return null;

        bool IsFree(Vector3 offset) => !IsBlocked(position + offset);
    }

    static bool Touch(CellCoordinate a, CellCoordinate b) => Math.Abs(a.row - b.row) <= 1 && Math.Abs(a.column - b.column) <= 1;

    Vector3 Slide(Vector3 from, Vector3 target, CellCoordinate free, CellCoordinate blocked)
    {
        const float justInside = .4999f;
        // Leaving the map is no fault of the grid: there is just no cell to slide along.
        if (!IsInBounds(free.row, free.column) || blocked.row < 0) return from;
        if (!Touch(free, blocked))
        {
            LogError("Vector3 SimpleWorld.Move(Vector3 curPosition, Vector3 offset): current cell and target cell are not neighbors. "
                + $"[{free.row},{free.column}] -> [{blocked.row},{blocked.column}]");
            return from;
        }
        var edge = Centre(free) + new Vector3(blocked.row - free.row, 0, blocked.column - free.column) * justInside;
        if (blocked.row == free.row) return target with { Z = edge.Z };
        if (blocked.column == free.column) return target with { X = edge.X };

        bool freeAlongX = !IsBlocked(blocked.row, free.column), freeAlongZ = !IsBlocked(free.row, blocked.column);
        bool xFirst = Math.Abs(target.Z - from.Z) > Math.Abs(target.X - from.X);
        if (freeAlongX && (xFirst || !freeAlongZ)) return new(ClampPositionInCell(target.X, blocked.row, FLOAT_THRESHHOLD), from.Y, edge.Z);
        return freeAlongZ ? new(edge.X, from.Y, ClampPositionInCell(target.Z, blocked.column, FLOAT_THRESHHOLD)) : from;
    }

    public static float ClampPositionInCell(float value, int cell, float threshold) =>
        Math.Clamp(value, cell * c_cellSize + threshold, (cell + 1) * c_cellSize - threshold);

    /// <summary>How far one gets in a direction, looking once every step.</summary>
    public Vector3 GetFinalPos(Vector3 currPos, Vector3 dir, float length, float step)
    {
        const float leastStep = .01f;
        if (length < step || dir == Vector3.Zero) return currPos;
        (dir, step) = (Vector3.Normalize(dir), Math.Max(step, leastStep));
        for (float gone = step; gone < step + length - leastStep; gone += step)
            if (IsBlocked(currPos + dir * gone)) return currPos + dir * (gone - step);
        return currPos + dir * length;
    }

    /// <summary>The place itself when it is free; else the middle of the first free cell in ever wider squares around it.</summary>
    public bool GetNearbyPassablePosition(out Vector3 newPosition, Vector3 curPosition, int maxRadius)
    {
        newPosition = curPosition;
        if (!IsBlocked(curPosition)) return true;
        var middle = new Vector3(MathF.Floor(curPosition.X) + .5f, curPosition.Y, MathF.Floor(curPosition.Z) + .5f);
        for (int r = 1; r <= maxRadius; r++)
        {
            var free = FirstFree(middle + new Vector3(-r, 0, -r), Vector3.UnitX, 2 * r + 1)
                ?? FirstFree(middle + new Vector3(-r, 0, 1 - r), Vector3.UnitZ, 2 * r)
                ?? FirstFree(middle + new Vector3(r, 0, r), -Vector3.UnitX, 2 * r)
                ?? FirstFree(middle + new Vector3(r, 0, r - 1), -Vector3.UnitZ, 2 * r - 1);
            if (free is null) continue;
            newPosition = free.Value;
            return true;
        }
        return false;
    }

    Vector3? FirstFree(Vector3 start, Vector3 step, int count)
    {
        for (int i = 0; i < count; i++)
            if (!IsBlocked(start + step * i)) return start + step * i;
        return null;
    }
}
