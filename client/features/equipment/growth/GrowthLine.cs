/// <summary>An attribute of something that grows, now and at its next level.</summary>
public sealed record GrowthLine(int Id, long Now, long Next)
{
    /// <summary>As <see cref="Next"/>: there is no next value.</summary>
    public const int None = -1;

    /// <summary>Sums both sides up by attribute, in the order in which the attributes first come.</summary>
    public static List<GrowthLine> Merge(IEnumerable<KeyValuePair<int, int>> now, IEnumerable<KeyValuePair<int, int>> next)
    {
        var current = now.ToLookup(pair => pair.Key, pair => (long)pair.Value);
        var coming = next.ToLookup(pair => pair.Key, pair => (long)pair.Value);
        var ids = current.Concat(coming).Select(values => values.Key).Distinct();
        return [.. ids.Select(id => new GrowthLine(id, current[id].Sum(), coming.Contains(id) ? coming[id].Sum() : None))];
    }
}
