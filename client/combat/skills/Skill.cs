/// <summary>A skill that somebody has learnt, and its cooldown. Each level is a row of its own.</summary>
public sealed class Skill
{
    SkillLogicPrototype? skillLogicConfig;
    SkillLearnPrototype? skillLearnConfig;

    public int SkillId { get; private set; }

    /// <summary>As the server counts: 0 the normal attack, from 1 the slots of the bar, -1 nowhere.</summary>
    public int pos { get; set; } = -1;

    public ClientCDInstance cdInstance { get; private set; } = new();

    public SkillLogicPrototype? SkillLogicConfig => skillLogicConfig ??= SkillLogicPrototype.Of(SkillId);

    public SkillLearnPrototype? SkillLearnConfig => skillLearnConfig ??= SkillLearnPrototype.Of(SkillId);

    public bool IsNormal => SkillLogicConfig is { isNormal: true };
    public string Name => SkillLogicConfig?.Name ?? "";
    public string Icon => SkillLogicConfig?.Icon ?? "";
    public int Level => SkillLogicConfig?.level ?? 0;

    /// <summary>Becomes that skill, ready to be cast. False when the table doesn't have it.</summary>
    public bool Initialization(int skillId)
    {
        LevelUp(skillId);
        cdInstance = new();
        return SkillLogicConfig is not null;
    }

    /// <summary>A running cooldown goes on.</summary>
    public void LevelUp(int skillId)
    {
        SkillId = skillId;
        ReloadConfig();
    }

    public void ReloadConfig() => (skillLogicConfig, skillLearnConfig) = (null, null);

    public bool IsCD() => cdInstance.IsCD();

    public bool IsCostEnough(long ownMP) => SkillLogicConfig is { } row && ownMP >= row.costMp;

    public void StartCD()
    {
        if (SkillLogicConfig is { } row) cdInstance.StartCD(row.cdTime, row.cdTime);
    }

    public float GetCDProgress() => cdInstance.GetCDProgress();
}
