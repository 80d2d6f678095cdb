/// <summary>How a skill looks when someone casts it who follows another path.</summary>
public sealed partial class SkillEffectStatePrototype : BasePrototype
{
    /// <summary>
    /// Keyed by skill and path together, as one skill can look different for several paths. Should
    /// two rows share a pair, the later one replaces the earlier without an error.
    /// </summary>
    static readonly FromTables<Dictionary<(int Skill, int Path), SkillEffectStatePrototype>> _protoList = new(() =>
    {
        var rows = new Dictionary<(int, int), SkillEffectStatePrototype>();
        foreach (var row in SkillEffectStatePrototype.All) rows[(row.skillId, row.profession)] = row;
        return rows;
    });

    /// <summary>
    /// This is the id of a skill row, and each level has its own, so a look has to be given for
    /// each level that needs it.
    /// </summary>
    [Column("skillid"), Row<SkillLogicPrototype>] public int skillId { get; private set; }

    /// <summary>The caster's path; <see cref="EnumProfession"/> from 101.</summary>
    public int profession { get; private set; }

    [Row<ParticelPrototype>] public int[] castEffect { get; private set; } = [];
    [Row<ParticelPrototype>] public int[] missilesEffect { get; private set; } = [];
    [Row<ParticelPrototype>] public int[] hitEffect { get; private set; } = [];

    /// <summary>None when the skill looks as always.</summary>
    public static SkillEffectStatePrototype? GetPrototype(int skillId, int profession) =>
        profession > 0 ? _protoList.Value.GetValueOrDefault((skillId, profession)) : null;

    /// <summary>
    /// Null means that there is no row for this caster, or that the profession is below 1; an empty
    /// array means a row that names no effect. Callers have to tell the two apart.
    /// </summary>
    public static int[]? GetCastEffect(int skillId, int profession) => GetPrototype(skillId, profession)?.castEffect;

    public static int[]? GetMissilesEffect(int skillId, int profession) => GetPrototype(skillId, profession)?.missilesEffect;

    public static int[]? GetHitEffect(int skillId, int profession) => GetPrototype(skillId, profession)?.hitEffect;
}
