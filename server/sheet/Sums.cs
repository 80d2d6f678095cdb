namespace Server;

/// <summary>
/// Collects what the features add to a sheet. Their order doesn't matter: sums first, then the power that follows from them,
/// then percentages, then what is set.
/// </summary>
public sealed class Sums
{
    readonly Dictionary<Stat, long> added = [], passing = [], set = [];
    readonly Dictionary<Stat, double> percent = [];

    /// <summary>Works a player's power out from what he has for good.</summary>
    internal Func<IEnumerable<KeyValuePair<Stat, long>>, long>? Power { get; set; }

    public void Add(Stat stat, long value) => added[stat] = added.GetValueOrDefault(stat) + value;

    public void Add(IEnumerable<KeyValuePair<Stat, long>> values)
    {
        foreach (var (stat, value) in values) Add(stat, value);
    }

    /// <summary>For what soon ends, like a buff: it counts in a fight, but not for the power.</summary>
    public void AddPassing(IEnumerable<KeyValuePair<Stat, long>> values)
    {
        foreach (var (stat, value) in values) passing[stat] = passing.GetValueOrDefault(stat) + value;
    }

    /// <summary>Percentages add up; a negative one lowers the sum, at most to 0.</summary>
    public void AddPercent(Stat stat, double value) => percent[stat] = percent.GetValueOrDefault(stat) + value;

    /// <summary>This value, whatever the others add.</summary>
    public void Set(Stat stat, long value) => set[stat] = value;

    internal Dictionary<Stat, long> Total()
    {
        if (Power is not null) Add(Stat.Fighting, Power(added));
        Add(passing);
        foreach (var (stat, more) in percent) added[stat] = (long)(added.GetValueOrDefault(stat) * Math.Max(0, 1 + more / 100));
        foreach (var (stat, value) in set) added[stat] = value;
        return added;
    }
}
