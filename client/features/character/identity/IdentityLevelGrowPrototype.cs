/// <summary>A level of an identity.</summary>
public sealed partial class IdentityLevelGrowPrototype : BasePrototype
{
    public int level { get; private set; }

    /// <summary>0 or less at the top.</summary>
    [Column("nextId"), Row<IdentityLevelGrowPrototype>] public int next { get; private set; }

    [Row<IdentityPrototype>] public int identity { get; private set; }

    /// <summary>What it takes to leave this level.</summary>
    [Column("nextExp")] public int needExp { get; private set; }

    public int titleId { get; private set; }

    /// <summary>Learnt with this level; negative for none.</summary>
    [Row<SkillLogicPrototype>] public int skillId { get; private set; }

    [Text] public int LevelDescId { get; private set; }

    /// <summary>The cart of a merchant of this level.</summary>
    [Row<NPCPrototype>] public int npcId { get; private set; }

    public int extraReward { get; private set; }

    /// <summary>The most that caravans pay in a day, by currency.</summary>
    public Dictionary<int, int> DailyRewardLimitDict { get; } = [];

    /// <summary>Says what opens its skill.</summary>
    public string levelDesc => GetString(LevelDescId);

    public SkillLogicPrototype? Skill => skillId < 0 ? null : SkillLogicPrototype.Of(skillId);

    public static List<IdentityLevelGrowPrototype> GetPrototypeListByIdentity(EnumIdentityType camp) =>
        IdentityLevelGrowPrototype.All.FindAll(row => row.identity == (int)camp);

    protected override void OnLoadData(XmlRow element)
    {
        foreach (string entry in element.Texts("dailyGoldLimit", XmlUtil.Bar))
            if (XmlUtil.ParseString<int>(entry, XmlUtil.Commas) is not [_, var currency, var most, ..]
                || !DailyRewardLimitDict.TryAdd(currency, most))
                throw new FormatException($"'{entry}' in dailyGoldLimit has fewer than three numbers, or its currency stands there twice.");
    }
}
