namespace Builder;

/// <summary>Smooth curves through rows of numbers, which never swing out beyond their rows.</summary>
public static class Spline
{
    /// <summary>The rows with so many steps from each to the next.</summary>
    public static float[][] Through(float[][] rows, int steps) =>
        [.. Enumerable.Range(0, (rows.Length - 1) * steps + 1).Select(i => At(rows, i / (float)steps))];

    /// <summary>The numbers at a place between the rows: 1.5 lies halfway from the second to the third.</summary>
    public static float[] At(float[][] rows, float place)
    {
        if (rows.Length == 1) return rows[0];
        int row = Math.Clamp((int)place, 0, rows.Length - 2);
        float t = place - row, t2 = t * t, t3 = t2 * t;
        var numbers = new float[rows[0].Length];
        for (int i = 0; i < numbers.Length; i++)
            numbers[i] = rows[row][i] + (rows[row + 1][i] - rows[row][i]) * (3 * t2 - 2 * t3)
                + Slope(rows, row, i) * (t3 - 2 * t2 + t) + Slope(rows, row + 1, i) * (t3 - t2);
        return numbers;
    }

    static float Slope(float[][] rows, int row, int i)
    {
        if (row == 0) return rows[1][i] - rows[0][i];
        float before = rows[row][i] - rows[row - 1][i];
        if (row == rows.Length - 1) return before;
        float after = rows[row + 1][i] - rows[row][i];
        if (before * after <= 0) return 0;
        return MathF.MinMagnitude((before + after) / 2, 3 * MathF.MinMagnitude(before, after));
    }
}
