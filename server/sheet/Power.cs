namespace Server;

/// <summary>A player's power: the weighted sum of all that the features add to his sheet.</summary>
public sealed class Power : Feature
{
    const int weightsSetting = 92001;

    Dictionary<Stat, double> Weights => field ??= Tables.Setting<Dictionary<Stat, double>>(weightsSetting);

    /// <summary>What some attributes are worth.</summary>
    public long Of(IEnumerable<KeyValuePair<Stat, long>> values) =>
        (long)values.Sum(value => value.Value * Weights.GetValueOrDefault(value.Key));

    protected internal override void AddTo(Sums sums, Figure figure)
    {
        if (figure is Player) sums.Power = Of;
    }
}
