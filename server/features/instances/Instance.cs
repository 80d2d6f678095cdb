namespace Server;

/// <summary>A player's client has loaded an instance, or is back in it after a broken line: time to tell him how things stand.</summary>
public sealed record EnteredInstance(Place Place, Instance Instance) : Deed;

/// <summary>A player is out, for whatever reason. What is sent now reaches him before the next scene.</summary>
/// <param name="IsTimeUp">The clock has run out on what was to be decided.</param>
public sealed record LeftInstance(Place Place, Instance Instance, bool IsTimeUp) : Deed;

/// <summary>What all instances know of themselves, whatever is played in them: a note of their place.</summary>
public sealed class Instance
{
    /// <summary>The feature whose rules hold here; none in the open world.</summary>
    public Feature? Host { get; set; }

    /// <summary>The host's own row: a dungeon, a floor, a battlefield.</summary>
    public int Id { get; set; }

    public long Began { get; set; }

    /// <summary>It is decided and paid for.</summary>
    public bool IsOver { get; set; }

    /// <summary>Those for whom it is over already, while their mates go on.</summary>
    public HashSet<long> Out { get; } = [];

    /// <summary>The harm that each player has done here, by his id.</summary>
    public Dictionary<long, long> Damage { get; } = [];
}
