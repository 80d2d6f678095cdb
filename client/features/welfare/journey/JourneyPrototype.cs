/// <summary>What a journey's task counts. Only the server knows what each means.</summary>
public enum Enum_Journey_Type
{
    None, LevelUp, Activity, Strengthen, SkillLvUp, CulturePets, EquipForge, EquipSuccinct, EquipAlchemy, IdentityLevel, IdentityTraining,
}

/// <summary>A task of a new character's first days.</summary>
public sealed partial class JourneyPrototype : BasePrototype
{
    /// <summary>From 1.</summary>
    public int Day { get; private set; }

    [Column("groupName1"), Text] public int GroupNameId { get; private set; }
    public string GroupName => GetString(GroupNameId);
    [Column("type")] public Enum_Journey_Type JourneyType { get; private set; }

    /// <summary>The progress that it takes.</summary>
    public int TypeParam { get; private set; }

    public string Reward { get; private set; } = "";

    /// <summary>Where the progress is made; 0 for nowhere.</summary>
    [Row<SystemOpenLimitPrototype>] public int UiId { get; private set; }

    public List<GameReward> GetReward(int profession, int race) =>
        GameReward.ConvertRewardListByRaceAndProfession(Reward, race, profession);
}
