/*
 * Turns rows of text into grids and worlds for the map tests, and cells back into text, so that a
 * test can show its map and its result at a glance. World and Open let a logged error fail the
 * test.
 */
using System.Numerics;

namespace Tests.MapsRoom;

/// <summary>Grids drawn as text, north up: # blocks, ~ is an air wall.</summary>
static class Sketch
{
    /// <summary>
    /// The last row is z = 0, and the array is indexed by x first: in Cells("#.", "..") the block
    /// is at [0, 1]. The first row sets the width, so the others must be at least as long.
    /// </summary>
    public static byte[,] Cells(params string[] rows)
    {
        var cells = new byte[rows[0].Length, rows.Length];
        for (int z = 0; z < rows.Length; z++)
            for (int x = 0; x < rows[0].Length; x++)
                cells[x, z] = rows[^(z + 1)][x] switch { '#' => Cell.Ground, '~' => Cell.AirWall, _ => 0 };
        return cells;
    }

    public static SimpleWorld World(params string[] rows) => new(Cells(rows)) { LogError = Assert.Fail };

    public static SimpleWorld Open(int size) => new(new byte[size, size]) { LogError = Assert.Fail };

    public static Vector3 At(double x, double z) => new((float)x, 0, (float)z);

    public static string Text(IEnumerable<SimpleWorld.CellCoordinate> cells) =>
        string.Join(' ', cells.Select(cell => $"{cell.row}{cell.column}"));

    public static void Near(Vector3 expected, Vector3 actual, float within = .001f) =>
        Assert.True(CommonMathUtils.LessThanDistance(expected, actual, within), $"{actual} is not at {expected}.");
}
