namespace Server;

/// <summary>A blow or a buff has taken health from a figure, or from its shield.</summary>
public sealed record Hurt(Figure By, long Amount) : Deed;

/// <summary>A figure has fallen. Who gets the credit hears <see cref="Killed"/> afterwards, in a call of its own.</summary>
public sealed record Died(Figure Killer) : Deed;

/// <summary>A figure has come back to life, where it fell or at the safe point.</summary>
public sealed record Revived(bool IsHere) : Deed;

/// <summary>What fights remember of a figure. Moments are those of the server's clock.</summary>
public sealed class Fighter
{
    /// <summary>When each group of skills can be cast again.</summary>
    public Dictionary<int, long> ReadyAt { get; } = [];

    /// <summary>When any skill can.</summary>
    public long CommonReadyAt { get; set; }

    /// <summary>Until then clients show it casting, or flying through the air.</summary>
    public long BusyUntil { get; set; }

    /// <summary>When its fight is over, unless something more happens.</summary>
    public long PeaceAt { get; set; }

    /// <summary>Who has hurt it in this fight, and how much.</summary>
    public Dictionary<Figure, long> Grudges { get; } = [];

    /// <summary>The hits of its last casts that haven't left it yet.</summary>
    internal List<(int Skill, long At, Alarm Alarm)> Launches { get; } = [];
}

/// <summary>Short ways to ask about a figure in a fight.</summary>
public static class Fighters
{
    const float person = .4f;

    [Table("Npc")]
    sealed record BodyRow([Column("boxParam")] float[] Capsule);

    extension(Figure figure)
    {
        public Fighter Fighter => figure.Note<Fighter>();

        public bool IsFighting => figure.Sheet[Stat.FightState] == 1;

        /// <summary>It is there to be struck.</summary>
        public bool IsPresent => figure is { Place: not null, IsAlive: true } and not Player { IsLoading: true };

        public bool IsBoss => figure is Npc { Row.MonsterNpc: >= 3 and <= 5 };

        /// <summary>A gate, or the heart of a fort.</summary>
        public bool IsBuilding => figure is Npc { Row.MoveSpeed: 0 };

        /// <summary>From its middle to its skin, as clients have it.</summary>
        public float Radius =>
            figure is Npc npc && figure.Server.Tables.Find<BodyRow>(npc.Row.Id) is { Capsule: [_, _, _, var radius, ..] } ? radius : person;
    }
}
