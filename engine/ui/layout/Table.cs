using System.Numerics;

namespace Engine.UI;

/// <summary>Where a table's next row goes.</summary>
public enum TableDirection { Down, Up }

/// <summary>Children of different sizes in rows and columns.</summary>
public class Table : CellLayout
{
    /// <summary>0 puts everything in one row.</summary>
    [Setting] public int Columns { get; set; }

    [Setting] public TableDirection Direction { get; set; }

    /// <summary>Room on every side of every cell.</summary>
    [Setting] public Vector2 Padding { get; set; }

    /// <summary>The point of the whole that is on the table's own place.</summary>
    [Setting] public Pivot Pivot { get; set; }

    /// <summary>Where a cell stands in a row or column that is larger than itself.</summary>
    [Setting] public Pivot CellAlignment { get; set; }

    public override void Place(IReadOnlyList<Node> cells)
    {
        int columns = Columns > 0 ? Columns : Math.Max(cells.Count, 1);
        var bounds = new Bounds[cells.Count];
        var columnBounds = new Bounds[columns];
        var rowBounds = new Bounds[(cells.Count + columns - 1) / columns];
        Array.Fill(columnBounds, Bounds.None);
        Array.Fill(rowBounds, Bounds.None);
        for (int i = 0; i < cells.Count; i++)
        {
            var own = Bounds.Of(cells[i], inactiveToo: !HideInactive);
            var scale = new Vector2(cells[i].LocalScale.X, cells[i].LocalScale.Y);
            bounds[i] = own = own.IsNone ? new(default, default) : new(own.Min * scale, own.Max * scale);
            columnBounds[i % columns] = columnBounds[i % columns].With(own);
            rowBounds[i / columns] = rowBounds[i / columns].With(own);
        }
        var part = CellAlignment.Part();
        var whole = columnBounds.Aggregate(Vector2.Zero, (sum, b) => new(sum.X + b.Size.X + 2 * Padding.X, 0));
        whole.Y = rowBounds.Sum(b => b.Size.Y + 2 * Padding.Y);
        // without a pivot, rows that run up begin where those that run down do
        var shift = Pivot == Pivot.TopLeft
            ? default
            : new Vector2(-whole.X * Pivot.Part().X, whole.Y * (Direction == TableDirection.Down ? 1 - Pivot.Part().Y : -Pivot.Part().Y));
        float x = 0, y = 0;
        for (int i = 0; i < cells.Count; i++)
        {
            var own = bounds[i];
            var (column, row) = (columnBounds[i % columns].Size, rowBounds[i / columns].Size);
            float left = x + Padding.X + (column.X - own.Size.X) * part.X;
            float above = (row.Y - own.Size.Y) * (Direction == TableDirection.Down ? 1 - part.Y : part.Y);
            float edge = y + Padding.Y + above;
            Move(cells[i], shift.X + left - own.Min.X, shift.Y + (Direction == TableDirection.Down ? -edge - own.Max.Y : edge - own.Min.Y));
            x += column.X + 2 * Padding.X;
            if (i % columns < columns - 1) continue;
            x = 0;
            y += row.Y + 2 * Padding.Y;
        }
    }
}
