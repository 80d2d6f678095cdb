/// <summary>A level of the second scale, which begins where the first ends.</summary>
public sealed partial class PeakLevelPrototype : BasePrototype
{
    public int Level { get; private set; }

    /// <summary>What it takes to reach the next.</summary>
    [Column("needExp")] public long Exp { get; private set; }

    /// <summary>All that the level adds: each an attribute and its value.</summary>
    [Column("attrInfo")] public List<List<int>> Att { get; private set; } = [];

    public int Power { get; private set; }

    /// <summary>"Peak 3".</summary>
    public static string Caption(long level) => $"{Lang.Peak} {level}";

    /// <summary>None when the level adds nothing to that attribute.</summary>
    public int? BonusOf(int attribute) => Att.Find(bonus => bonus is [var id, _, ..] && id == attribute)?[1];
}
