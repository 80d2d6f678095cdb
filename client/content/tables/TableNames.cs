/// <summary>
/// The names of all tables, in the order of loading. Each is a file in assets/tables; one without a file is packed empty.
/// </summary>
public static class TableNames
{
    /// <summary>
    /// The order decides only which table wins: when two files name the same row class, the later
    /// one with rows replaces the earlier. It doesn't make earlier tables available to later ones,
    /// because LoadTexts starts all the reads before it stores the first result; a row class
    /// therefore can't rely on another table, not even Translate, while its columns are read. A
    /// name here finds the asset, while the row class comes from the type in the file's root. A
    /// name that the package lacks logs an error, an empty file only a notice, and the remaining
    /// tables still load.
    /// </summary>
    public static readonly string[] All =
    [
        "Translate", "Message", "SysConfig", "Localization", "Actlevel", "RandomName", "SysOpenLimit",
        "GuideInstancing", "SkillLogic", "Buff",
        "SkillLearn", "QiGong", "SkillEffectState", "XinFa", "Camp", "PkMode", "AttributeLevelGrow", "AttributeView", "ProfessionChoice",
        "CurrencyUI", "BasePrototype", "Npc", "NpcInteractive", "MonsterAttr", "Mission", "MissionTalk", "MissionPoolLevelReward",
        "PlanesInfoPrototype", "Item", "Particel", "Equip", "EquipStrengthen", "EquipRefine", "EquipForge", "EquipWash", "ChatCommon",
        "ChatEmoji", "ChatVIP", "SceneMap", "SceneLink", "WorldMap", "Mount", "Loading", "Audio", "Movie", "DungeonEventFunc",
        "DungeonEvent", "Dungeon", "ClimbTower", "Transformers", "Wings", "Exterior", "TeamTarget", "ViewList", "ViewType", "SetupQuality",
        "Shop", "Charge", "Identity", "IdentityEquip", "IdentityLevelGrow", "PetBasis", "PetExp", "PetEvolution", "PetSkillLevelUp",
        "PetBook", "HangUp", "Hangupdrug", "Commodity", "Path", "Building", "Sacrifice", "SacrificeBox", "Power", "WarSkill", "Flag",
        "Weal", "Mail", "DropOut", "ActivityReward", "ActivityTable", "Title", "Glory", "Rank", "Sales", "Guide", "CurrencySummary",
        "WorldLevel", "FortWar", "Question", "GraduationReward", "Progress", "Kill", "Drug", "UserProtocol", "LevelGift", "CumulativeLogin",
        "OnlineReward", "MoneyTree", "Register", "CumulativeRegister", "RewardRecovery", "BattleField", "Vip", "RedPack", "DailyGift",
        "ItemExchange", "ReturnReward", "LevelPowerPurchaseLimit", "WindowLink", "FirstCharge", "UpgradeLimit", "OperationalActivities",
        "TitleTable", "UILabelLanguagePrototype", "BossHome", "GodWeapon", "GodWeaponSkill", "RechargeConsumption", "NpcList", "SceneNpc",
        "WishTree", "TeamTower", "Journey", "PeakLevel", "ArenaRank", "Salutation", "Clothes", "Limb", "MustBag", "Hole", "Syntony",
        "PardelActivityRewardTable",
    ];

    /// <summary>Those that only the test editions have.</summary>
    public static readonly string[] Testing = ["Emblem", "StoneStage", "StoneStrengthen", "GroupFight", "GroupFightReward"];
}
