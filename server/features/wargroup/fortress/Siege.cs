namespace Server;

/// <summary>How it goes when the player who begins it storms the fort, or holds it.</summary>
/// <param name="Goals">From the outermost gate to the heart.</param>
/// <param name="Guard">A figure of the garrison, and <paramref name="Thrower"/> who comes with each wave to throw oil at a player.</param>
/// <param name="Oil">The skill of gates and heart.</param>
/// <param name="Fire">A buff of the inner gate.</param>
/// <param name="Firmness">What a goal off guard spares itself of each blow, in hundredths of a per cent.</param>
/// <param name="Wave">Seconds until the fallen come again.</param>
[Table("Siege")]
sealed record SiegeRow(
    int Id, Situation[] Goals, Situation Defenders, Situation Attackers, int Guard, int Thrower, int Oil, int Fire, int Firmness, int Wave);

/// <summary>How a siege stands: a note of its place. Every fort is stormed northwards, gate after gate, up to its heart.</summary>
sealed class Siege
{
    const float halfWall = 2;

    public SiegeRow Row = null!;

    /// <summary>The defending group; 0 when only a garrison is there.</summary>
    public long Holder;

    /// <summary>In the end that of the winner.</summary>
    public string HolderName = "";
    public long Ends, NextPulse;

    /// <summary>Whether the defenders have come out to those who strike the outer gate.</summary>
    public bool HasSallied;

    /// <summary>The gates from the outermost, then the heart; the fallen too.</summary>
    public List<Npc> Goals = [];

    /// <summary>The only one among the attackers who is no player.</summary>
    public Npc? Thrower;
    public long NextWave;

    /// <summary>By attacking group: the harm that it has done to the heart, and where its fallen rise.</summary>
    public Dictionary<long, long> Harm = [];
    public Dictionary<long, int> RisePoints = [];

    public Npc Heart => Goals[^1];

    /// <summary>What has to fall next.</summary>
    public Npc Front => Goals.Find(goal => goal.IsAlive) ?? Heart;

    public static long GroupOf(Player player) => player.Kept<Membership>().Group;

    public bool Defends(Figure figure) => figure.Answerable is Player player ? GroupOf(player) == Holder : figure != Thrower;

    /// <summary>Whether a gate stands between them.</summary>
    public bool Parts(Figure one, Figure other) => Goals.Exists(gate => gate != Heart && IsAhead(gate, one) != IsAhead(gate, other));

    /// <summary>Who is pushed into its doorway is still before it.</summary>
    public static bool IsAhead(Npc goal, Figure figure) => goal.IsAlive && figure.Position.Y < goal.Home.Y + halfWall;
}
