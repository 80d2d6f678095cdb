/// <summary>Settings that hold whole numbers, each with the id of its row in the table System.</summary>
public enum EnumSystemIntParam
{
    // Message tips
    MessageTipsColor = 55,

    // Stall market
    MarketStallCount = 2038,
    MarketStallOnSaleTime = 2039,
    MarketStallOnSaleGridPrice = 2041,
    MarketStallOnSaleRate = 2042,
    MarketStallRegion = 2043,
    MarketStallAddPrice = 2407,
    MarketStallPrice = 3029,

    // Treasure maps
    TreasureMonsterDisTime = 2070,
    TreasureUseTime = 2069,

    // Dialogues and quests
    MissionDialogueSpeed = 4007,
    MissionTeamNum = 1206,
    EffectIDHeadMissionNotComplete = 713,
    EffectIDHeadMissionComplete = 714,
    CompleteEffectId_text = 708,
    CompleteEffectId = 709,
    Player_Animation_Name_Collect = 4008,
    NpcIcon = 2104,

    // Climb tower
    ClimbTowerTime = 1401,
    ClimbTowerIntervalTime = 1403,
    ClimbTowerFail = 5012,
    ClimbTowerFinish = 5013,

    // Drop effects by equipment quality
    EffectIDEquipBlue = 702,
    EffectIDEquipPurple = 703,
    EffectIDEquipOrange = 704,
    EffectIDEquipGold = 705,

    // Team
    TeamFlagCaptain = 2087,

    // Apprenticeship
    NovitiateGraduateRegion = 2082,
    NovitiateLevelDisciple = 2083,
    NovitiateTeacher = 2084,
    NovitiateLevelTeacher = 2085,
    NovitiateDiscipleCount = 2079,
    NovitiateMsgLevelDisciple = 2089,
    NovitiateMsgLevelTeacher = 2090,
    FindNovitiateNpc = 2410,

    // Friends
    FriendRecommendIntervalTime = 2092,

    // Character
    ChangeNameCost = 3026,
    SwitchProfessionYuanBaoCost = 7006,
    SwitchSexYuanBaoCost = 7007,
    QiLiaoShuEffectId = 7005,

    // Screens
    ExclusiveUI = 4011,

    // Revive
    ReviveFreeNum = 2093,

    // Transformation
    TransformersEffect = 736,
    TransformersFull = 748,
    TransformersAddSp = 747,
    TransformersEffectMain = 746,

    // Caravan run
    RunBusinessRobLimit = 2064,
    RunBusinessRobProfigSpace = 2064,
    RunBusinessRobEndPos = 2409,
    SwitchRunBusinessRewardType = 3056,

    // Items and rewards
    CombineSucceed = 722,
    RegisterCum = 737,
    PreferenceGridEffect = 758,

    // Map screen
    MapDephtSortType = 2106,
    MapPointEnd = 2108,
    MapPath = 2109,
    MapFlagRed = 2110,
    MapFlagNone = 2111,
    MapFlagBlue = 2112,

    // Events
    ShrineBossPos = 5031,
    GreatWallRed = 5016,
    GreatWallBlue = 5017,
}
