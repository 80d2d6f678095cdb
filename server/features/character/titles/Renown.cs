namespace Server;

/// <summary>A character's titles and achievements.</summary>
sealed class Renown
{
    public const long Never = -1;

    /// <summary>Times are milliseconds since 1970.</summary>
    public sealed record Earned(long At, long Ends, bool Claimed = false);

    public Dictionary<int, Earned> Glories = [];

    /// <summary>Those counters that nobody else keeps.</summary>
    public Dictionary<GloryCounter, long> Counts = [];

    /// <summary>Where its counter stood when a title ran out: it has to be earned anew.</summary>
    public Dictionary<int, long> CountsFrom = [];

    public int Worn;
}
