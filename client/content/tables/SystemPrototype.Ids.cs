/// <summary>The settings that the game asks for by name.</summary>
public sealed partial class SystemPrototype
{
    // Character and world
    public const int BornDungeonId = 48;
    /// <summary>
    /// The number is the id of a row in this table, not the setting itself: the speed is the text
    /// in row 3053. The caller's choice of getter decides how that text is read, so GetIntParam
    /// throws on "3.5" where GetFloatParam takes it. Changing a number here points the game at
    /// another row and needs the same move in the table.
    /// </summary>
    public const int WalkSpeed = 3053;
    public const int FollowDistance = 2035;
    /// <summary>
    /// Start of a run, not a single icon: GetNpcHeadIconByType adds the type to it, so type 0 reads
    /// row 16 and type 3 row 19. Type 13 reaches row 29, and row 30 already belongs to
    /// TargetFriendCampEff.
    /// </summary>
    public const int NpcCommonHeadIcon = 16;
    public const int ProfessionIcon = 100;
    public const int MaleDeathAudioId = 4400;
    public const int FemaleDeathAudioId = 4401;
    public const int ChangeScene = 721;

    // Bag, warehouse and money
    public const int InitPackageNum = 5;
    public const int MaxPackageNum = 6;
    public const int OpenPackageCost = 7;
    public const int OpenPackageLevel = 8;
    public const int OpenStoragePageCost = 3027;
    public const int StorageMaxOpenPageNum = 2074;
    public const int MoneyExchange = 2073;
    public const int PayUIParam = 2107;

    // Quality colours
    public const int WhiteColor = 9;
    /// <summary>
    /// Quality 2. The colours must keep consecutive ids in order of quality, because QualityRow
    /// counts on from WhiteColor and doesn't look at the other names: quality 2 gives 9 - 1 + 2 =
    /// 10. Moving one colour alone would leave the lookups by quality reading the old row.
    /// </summary>
    public const int GreenColor = 10;
    public const int BlueColor = 11;
    public const int PurpleColor = 12;
    public const int OrangeColor = 13;
    public const int YellowColor = 14;
    /// <summary>
    /// Quality 7, the end of the run: 9 - 1 + 7 = 15. The next id, 16, is NpcCommonHeadIcon, so an
    /// eighth colour can't be added without moving one of the two.
    /// </summary>
    public const int RedColor = 15;

    // Targets and camps
    public const int TargetFriendCampEff = 30;
    public const int TargetNeutralCampEff = 31;
    public const int TargetUnFriendCampEff = 32;
    public const int TargetBossEff = 33;
    public const int CampFriendColor = 37;
    public const int CampNeutralColor = 38;
    public const int CampUnFriendColor = 39;
    public const int CampSelfColor = 52;
    /// <summary>
    /// Shares row 52 with CampSelfColor, so editing that row recolours both; a colour of its own
    /// needs a new row and a new id.
    /// </summary>
    public const int CampSelfPetColor = 52;
    public const int CampWargroupColor = 53;
    public const int CampTeamColor = 54;
    public const int ProtectCamp = 41;
    public const int WarGroupCamp = 43;
    public const int KillCamp = 44;
    public const int SwitchTargetMaxDistance = 3004;
    /// <summary>
    /// GetMaxAttribute reads this row for the one attribute type that has a limit. An empty or
    /// missing text there means no limit and gives -1, while a text that is no whole number gives
    /// 0.
    /// </summary>
    public const int Attirbute_Max_Sp = 2024;

    // Identity
    public const int IdentityJoinAward = 2021;
    public const int IdentityChangeCost = 2027;
    public const int ChangeIdentityNpcPos = 3070;
    public const int IdentityEquipUpEffect = 762;

    // Revive and hang-up
    public const int ReviveWaitTime = 2001;
    public const int ReviveCostItem = 2046;
    public const int ReviveCostNum = 2047;
    public const int ReviveSytemOpenId = 2094;
    public const int LocalRebornEffect = 712;
    public const int HangUpDrugLowProgress = 2030;
    public const int HangupStateEffect = 764;

    // War group
    public const int WarGroupCreateLevel = 2048;
    public const int WarGroupCreateCostMoney = 2049;
    public const int WarGroupFlagIconName = 2050;
    public const int WarGroupDadaoMaxNum = 4100;
    public const int WarGroupSacrificeCount = 2320;
    public const int WarGroupMaxSacrificeContribute = 2324;
    public const int WarGroupDrinkCost = 3037;
    public const int WARGROUPSKILLEFFECT = 754;
    public const int ScarificeBoxEffect = 735;
    public const int AnswerRightEffect = 3071;
    public const int AnswerWrongEffect = 3072;
    public const int AnswerTotalNum = 3067;

    // Skills
    public const int ChangeQigongCost = 3005;
    public const int SkillLearnEffect = 755;
    public const int SkillSettingEffect = 734;
    public const int SkillPosOpenLevel = 3047;

    // Effects of the local player and NPCs
    public const int NPCDeathEffectPlayEXP = 700;
    public const int NPCDeathEffectSkillExp = 761;
    public const int LevelUpEffect_MAINUI = 706;
    public const int LevelUpEffect = 707;
    public const int EnterFightEffect = 731;
    public const int LeaveFightEffect = 732;
    public const int MouseClickGroundEffect = 710;
    public const int FightValueUp = 720;
    public const int PetFightEffect = 738;

    // Equipment results
    public const int EquipStrengthSuccess = 717;
    public const int EquipLianjinSuccess = 716;
    public const int EquipLianjinFail = 718;
    public const int EquipWashSuccess = 719;
    public const int EquipRebuildSuccess = 773;

    // Activities, rewards and ranks
    public const int MoneyTreeCirtEffect = 744;
    public const int MoneyTreeEffect = 749;
    /// <summary>
    /// The same row as ScarificeBoxEffect, 735: another effect put in that row shows up under both
    /// names.
    /// </summary>
    public const int ActivityLivenessGetEffect = 735;
    public const int ActivityMaxShowProgress = 3033;
    public const int ActivityPushOpenEffect = 763;
    public const int GloryJinjieSuccess = 728;
    public const int ClimbSweepCost = 1404;
    public const int MissionSortType = 4006;
    public const int RedPacketMaxNum = 2302;
    public const int RedPacketYuanbaoMaxNum = 2303;
    public const int RedPacketGoldMaxNum = 2304;
    public const int RunBusinessShowSimpleScendId = 2078;
}
