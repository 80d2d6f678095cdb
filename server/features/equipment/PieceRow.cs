namespace Server;

/// <summary>What can be done to a piece, in the order of its row's flags.</summary>
public enum Upgrade { Strengthen, Refine, Wash, Inherit, Advance, Rebuild }

/// <summary>A kind of equipment.</summary>
/// <param name="Ranges">For each attribute the least, the most, and what a point adds to the piece's power.</param>
/// <param name="SkillAttributes">What its skill gives the wearer.</param>
[Table("Equip")]
public sealed record PieceRow(
    int Id, [Column("pos")] int Part, int Profession, int Race, int Level, int BindingWay, int Type, int ValueLevel, int Quality,
    int Price, [Column("powerMax")] int MostStrengthened, [Column("awakeMax")] int MostRefined, [Column("awakeGroupId")] int RefineGroup,
    bool[] IsCultivate, [Column("attribute")] Dictionary<Stat, int[]> Ranges, [Column("skillID")] int Skill,
    Dictionary<Stat, long> SkillAttributes)
{
    public const int Weapon = 1, Coat = 3, LastPart = 9;

    public bool Allows(Upgrade upgrade) => IsCultivate.ElementAtOrDefault((int)upgrade);

    /// <summary>Professions 1 to 3 are the first race, 4 to 6 the second.</summary>
    public bool Fits(int profession) =>
        Part is >= Weapon and <= LastPart && (Profession == 0 || Profession == profession)
            && (Race, profession) is not ((1, > 3) or (2, <= 3));

    public int Weight(Stat stat) => Ranges.GetValueOrDefault(stat) is [_, _, var weight, ..] ? weight : 0;
}
