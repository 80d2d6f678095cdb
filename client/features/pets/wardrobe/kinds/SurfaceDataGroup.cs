/// <summary>A look as the wardrobe lists it: all rows that share a model.</summary>
public sealed record SurfaceDataGroup(int GroupId, string Icon)
{
    /// <summary>None for a transformation.</summary>
    public List<SurfaceDataColor> ListColors { get; } = [];

    /// <summary>Only a transformation holds its durations itself; others have them by colour.</summary>
    public List<SurfaceDataTime> ListTimes { get; } = [];

    public IEnumerable<SurfaceDataTime> AllTimes => ListColors.SelectMany(colour => colour.ListTimes).Concat(ListTimes);

    public SurfaceDataColor AddDataColor(SurfaceDataColor data)
    {
        ListColors.Add(data);
        return data;
    }

    public void AddDataTime(SurfaceDataTime data) => ListTimes.Add(data);

    public SurfaceDataColor? GetColor(int colorId) => ListColors.Find(colour => colour.ColorId == colorId);

    public bool ContainTime(int timeKey) => AllTimes.Any(option => option.Key == timeKey);

    public SurfaceDataTime GetFirstTimeData() => AllTimes.First();
}

/// <summary>One colour of a look.</summary>
public sealed record SurfaceDataColor(int GroupId, int ColorId, string ColorStr)
{
    public List<SurfaceDataTime> ListTimes { get; } = [];

    public void AddDataTime(SurfaceDataTime data) => ListTimes.Add(data);
}

/// <summary>One duration of a look: a row of its table, and so what is picked, unlocked and worn.</summary>
public sealed record SurfaceDataTime(int Key, string TimeDes);
