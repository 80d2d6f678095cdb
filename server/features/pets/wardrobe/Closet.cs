namespace Server;

/// <summary>The kinds of looks, numbered like the items that grant them.</summary>
public enum LookKind { Form = 1, Mount, Fashion, Wings }

/// <summary>A row of any of the four tables of looks.</summary>
/// <param name="TimeLimit">Days; negative for good.</param>
/// <param name="ConditionLimit">Kinds of conditions with their parameters.</param>
/// <param name="MoveSpeed">How much faster a mount is than walking, in per cent.</param>
[Table("Mount")]
public sealed record LookRow(
    int Id, string Icon, int ModelGroupId, int ColourId, int TimeLimit, int[][] ConditionLimit, Goods ItemCost, int SexLimit,
    int TransformWing, int MoveSpeed, int BuffId, [Column("attrInfo")] Dictionary<Stat, long> Gains);

/// <summary>A player's looks of one kind.</summary>
public sealed class Rack
{
    public const long Forever = -1;

    /// <summary>When each runs out.</summary>
    public Dictionary<int, long> Until = [];

    /// <summary>0 for none.</summary>
    public int Worn;
}

/// <summary>All the looks of a player. Everybody has the first transformation.</summary>
public sealed class Closet
{
    public const int FirstForm = 1;

    public Rack Fashions = new(), Mounts = new(), Wings = new();
    public Rack Forms = new() { Until = { [FirstForm] = Rack.Forever }, Worn = FirstForm };

    public Rack Of(LookKind kind) => kind switch
    {
        LookKind.Fashion => Fashions,
        LookKind.Mount => Mounts,
        LookKind.Wings => Wings,
        _ => Forms,
    };
}
