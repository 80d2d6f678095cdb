/// <summary>What a level of a profession asks for and allows.</summary>
public sealed partial class AttributeLevelGrowPrototype : BasePrototype
{
    public int Level { get; private set; }
    [Column("Profession")] public int Profession { get; private set; }

    /// <summary>From this level to the next.</summary>
    public long NeedExp { get; private set; }

    [Column("skill")] public int UnLockSkill { get; private set; }
    public int FightingCapacity { get; private set; }
    public string AttrInfo { get; private set; } = "";

    /// <summary>What rewards that grow with the level are counted from.</summary>
    public int basexp { get; private set; }

    /// <summary>The most skill experience that can be saved up.</summary>
    public int maxSkillExp { get; private set; }
}
