namespace Engine.UI;

/// <summary>Which way a grid fills: rows that go down, or columns that go right.</summary>
public enum Arrangement { Horizontal, Vertical }

/// <summary>Children in cells of one size, the first one on the grid's own place.</summary>
public class Grid : CellLayout
{
    [Setting] public Arrangement Arrangement { get; set; }

    /// <summary>Cells in a row, or in a column of a vertical grid; 0 for all in one.</summary>
    [Setting] public int CellsPerLine { get; set; }

    [Setting] public float CellWidth { get; set; } = 100;
    [Setting] public float CellHeight { get; set; } = 100;

    public override void Place(IReadOnlyList<Node> cells)
    {
        for (int i = 0; i < cells.Count; i++)
        {
            var (line, place) = CellsPerLine > 0 ? (i / CellsPerLine, i % CellsPerLine) : (0, i);
            if (Arrangement == Arrangement.Vertical) (line, place) = (place, line);
            Move(cells[i], place * CellWidth, -line * CellHeight);
        }
    }
}
