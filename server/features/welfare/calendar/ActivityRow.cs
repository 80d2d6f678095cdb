namespace Server;

/// <summary>The player has taken part in an activity of the calendar: the one way to raise its count and his liveness.</summary>
public sealed record DidActivity(int Id, int Times = 1) : Deed;

/// <summary>How a timed activity's periods repeat.</summary>
public enum Cycle { Day, Week, Month }

/// <summary>One stretch of time in which an activity is open, in milliseconds.</summary>
public sealed record Period(long Start, long End);

/// <summary>An activity of the calendar.</summary>
/// <param name="Number">Joins that count in a day; below 0 without a limit.</param>
/// <param name="Round">Each quest of this round is a join.</param>
/// <param name="Hunt">So is each foe that falls in this scene while the activity is open.</param>
/// <param name="HeldOpen">It is open between its periods too, as if an operator had opened it.</param>
/// <param name="LevelMax">The last level that it is for; 0 without one.</param>
[Table("ActivityTable")]
public sealed record ActivityRow(
    int Id, [Column("group")] bool IsTimed, [Column("isOpen")] bool IsListed, int Level, int Number, [Column("cycleTime")] Cycle Cycle,
    [Column("time")] Hours Hours, int RewardActive, int RewardActiveMax, [Column("itemId")] int Box, int Round, int Hunt, bool HeldOpen,
    int LevelMax)
{
    public bool IsFor(Player player) => Level <= player.Level && (LevelMax == 0 || player.Level <= LevelMax);

    public int LivenessFor(int joins) => (int)Math.Min((long)joins * RewardActive, Math.Max(0, RewardActiveMax));
}
