/// <summary>A look as the wardrobe lists it: all rows that share a model.</summary>
public sealed class SurfaceDataGroup(IGrouping<int, AppearancePrototype> rows)
{
    public int GroupId => rows.Key;

    public IEnumerable<AppearancePrototype> Rows => rows;

    /// <summary>A transformation has just one, which isn't shown.</summary>
    public List<SurfaceDataColor> ListColors { get; } =
        [.. rows.GroupBy(row => row.colourId).Select(times => new SurfaceDataColor(rows.Key, times.Key, times.First().color, [.. times]))];
}

/// <summary>One colour of a look, with a row for each duration.</summary>
public sealed record SurfaceDataColor(int GroupId, int ColorId, string ColorStr, List<AppearancePrototype> ListTimes);
