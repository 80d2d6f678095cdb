namespace Server;

/// <summary>The terms of the battle on the wall.</summary>
/// <param name="NumberMin">Residents fill a room up to so many.</param>
/// <param name="StopEnterTime">Seconds after a room has opened. All times are seconds.</param>
/// <param name="KillWin">The score that wins at once.</param>
/// <param name="Walls">Where the walls stand that setting 5021 names.</param>
[Table("BattleField")]
public sealed record BattlefieldRow(
    int SceneId, int NumberMin, int NumberMax, int PreparationTime, int BattleTime, int RewardTime, int StopEnterTime,
    int KillWin, int CountDown, int FlagRed, int FlagBlue, int FlagColorless, Vector2 PosRed, Vector2 PosBlue,
    Vector2 StandRed, Vector2 StandBlue, int Wall, float[][] Walls, int KillScore, int FlagScore, int ColorlessScore,
    Goods WinReward, Goods LoseReward, Goods MvpReward)
{
    public Vector2 HomeOf(int camp) => camp == Battle.Red ? PosRed : PosBlue;

    /// <summary>Where a camp's flag stands, and where it brings the others; the colourless one stands between them.</summary>
    public Vector2 StandOf(int camp) => camp switch { Battle.Red => StandRed, Battle.Blue => StandBlue, _ => (StandRed + StandBlue) / 2 };

    public int FlagOf(int camp) => camp switch { Battle.Red => FlagRed, Battle.Blue => FlagBlue, _ => FlagColorless };
}

/// <summary>How far a battle on the wall has come, as clients number it.</summary>
public enum BattlePhase { Wait = 1, Begin, End }

/// <summary>How a battle on the wall stands: a note of its place.</summary>
public sealed class Battle
{
    public const int Red = 6, Blue = 7, Nobody = 0;

    public readonly record struct Tally(int Score, int Kills, int Deaths);

    public BattlePhase Phase { get; set; } = BattlePhase.Wait;
    public long PhaseEnds { get; set; }

    /// <summary>By camp.</summary>
    public Dictionary<int, int> Scores { get; } = new() { [Red] = 0, [Blue] = 0 };

    /// <summary>By player.</summary>
    public Dictionary<long, Tally> Tallies { get; } = [];

    /// <summary>By player, once it is decided.</summary>
    internal Dictionary<long, GCGreatWallReward> Results { get; } = [];
}
