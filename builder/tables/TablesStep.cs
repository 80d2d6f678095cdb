namespace Builder;

/// <summary>Packs the tables once all of them have passed their check.</summary>
static class TablesStep
{
    public static void Make(IReadOnlyList<Source> sources, PackageWriter package)
    {
        var faults = new TableCheck(sources).Faults();
        if (faults.Count > 0) throw new AggregateException(faults);
        foreach (var source in sources) package.Add("text", source.Name, source.File, source.Bytes);
    }
}
