namespace Server;

/// <summary>A seat in a war group, with its rights.</summary>
/// <param name="Rank">A smaller one is higher.</param>
[Table("Power")]
public sealed record SeatRow(int Id, [Column("type")] int Rank, [Column("power")] int[] Rights);

/// <summary>One level of a war group's building.</summary>
/// <param name="UpLimit">The levels that other buildings need before it is raised.</param>
/// <param name="UpTime">Hours.</param>
/// <param name="Gives">The most funds of a bank, the most members of quarters, all skill points of a school.</param>
[Table("Building")]
public sealed record BuildingRow(
    int Id, [Column("type")] BuildingKind Kind, int Level, int NextId, Dictionary<int, int> UpLimit, int UpCost, int UpTime, int KeepCost,
    int Gives);

/// <summary>One level of a skill that war groups teach.</summary>
/// <param name="Exp">Until the next level.</param>
/// <param name="SkillCost">The group's points for teaching the next level.</param>
[Table("WarSkill")]
public sealed record GroupSkillRow(
    int Id, [Column("pos")] int Slot, [Column("skillLevel")] int Level, int CharLevel, int NeedHistory, int Exp,
    [Column("nextskill")] int Next, int SkillCost, Dictionary<Stat, long> Attribute, int CostItem);

/// <summary>A flag that a war group may fly.</summary>
[Table("Flag")]
public sealed record GroupFlagRow(int Id);
