namespace Server;

/// <summary>How a siege stands: a note of its place. Every fort is stormed northwards, gate after gate, up to its heart.</summary>
sealed class Siege
{
    const float halfWall = 2;

    /// <summary>The defending group; 0 when only a garrison is there.</summary>
    public long Holder;

    /// <summary>In the end that of the winner.</summary>
    public string HolderName = "";
    public long Ends, NextPulse;

    /// <summary>Whether he who began it defends.</summary>
    public bool IsDefence;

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
