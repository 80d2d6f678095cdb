/// <summary>
/// Every screen's number, as tables and saved settings know it. A screen that can be opened has a row: the name of its
/// file in assets/screens, the class that drives it, and whether it covers the whole window.
/// </summary>
public enum EnumUIType
{
    /// <summary>
    /// The row has a null class, so code that reads the class from a row has to allow for null
    /// here. The value is -1 and not 0: a field of this type that nobody has set holds 0, which no
    /// member names, so it equals neither none nor a screen.
    /// </summary>
    [UIDefine("", null)]
    none = -1,
    /// <summary>
    /// TheConnectUI reads its parameters by position: whether to show at once, the seconds to stay,
    /// an ActionQueue and the message. With false, 5 and no queue it stays unseen for 2 seconds,
    /// shows for 5 and then gives up, after 7 in all.
    /// </summary>
    [UIDefine("Panel_connecting", typeof(TheConnectUI))]
    theConnectUI = 1,
    /// <summary>
    /// Has a number but no row, so it can't be opened. The main screen that can is MainUI, number
    /// 4; this member in its place names neither a file nor a class.
    /// </summary>
    theMainUI = 2,
    /// <summary>
    /// One word stands for three things here: the file in the string, the class in typeof and the
    /// member below. typeof looks for types alone, so the member of the same name doesn't get in
    /// its way. The compiler checks the class but not the string: when the file is renamed, the
    /// string has to be changed by hand.
    /// </summary>
    [UIDefine("LoginUI", typeof(LoginUI), isFull: true)]
    LoginUI = 3,
    [UIDefine("MainUI", typeof(MainUI))]
    MainUI = 4,
    /// <summary>
    /// The class is UIHeadPanel, while the file and the member are HeadUI. One can't be worked out
    /// from the other; the row is what ties them together.
    /// </summary>
    [UIDefine("HeadUI", typeof(UIHeadPanel))]
    HeadUI = 5,
    [UIDefine("CharacterUI", typeof(CharacterUI), isFull: true)]
    CharacterUI = 6,
    [UIDefine("ItemTipsUI", typeof(ItemTipsPanel))]
    ItemTipsUI = 7,
    [UIDefine("Panel_MissionMainUI", typeof(MainMissionUI), isFull: true)]
    Panel_MissionMainUI = 8,
    [UIDefine("Panel_MissionDialogueUI", typeof(MissionDialogueUI), isFull: true)]
    Panel_MissionDialogueUI = 9,
    [UIDefine("Panel_SmallProgress", typeof(SmallProgressUI))]
    Panel_SmallProgress = 10,
    [UIDefine("CreatePlayerUI", typeof(CreatePlayerUI))]
    CreatePlayerUI = 11,
    [UIDefine("EquipTipsUI", typeof(EquipTipsPanel))]
    EquipTipsUI = 12,
    [UIDefine("EquipOperateUI", typeof(EquipOperateUI), isFull: true)]
    EquipOperateUI = 13,
    [UIDefine("BatchUseItemUI", typeof(BatchUseItemUI))]
    BatchUseItemUI = 14,
    [UIDefine("EquipStrengthenSuitUI", typeof(EquipStrengthenSuitUI))]
    EquipStrengthenSuitUI = 15,
    [UIDefine("Panel_LoadingUI", typeof(LoadingUI), isFull: true)]
    Panel_LoadingUI = 16,
    /// <summary>
    /// Easily confused with SubTitleUI, number 36, which has another file and class and covers the
    /// whole window, as this one doesn't.
    /// </summary>
    [UIDefine("Panel_MissionSubtitleUI", typeof(MissionSubtitleUI))]
    Panel_MissionSubtitleUI = 17,
    [UIDefine("ChatUI", typeof(ChatUI))]
    ChatUI = 18,
    [UIDefine("ChatOtherUI", typeof(ChatOtherUI))]
    ChatOtherUI = 19,
    [UIDefine("ChatOptionUI", typeof(ChatOptionUI))]
    ChatOptionUI = 20,
    [UIDefine("Panel_MissionUsePropUI", typeof(MissionUsePropUI))]
    Panel_MissionUsePropUI = 21,
    [UIDefine("Panel_SocialUI", typeof(SocialUI), isFull: true)]
    Panel_SocialUI = 22,
    [UIDefine("ReviveUI", typeof(ReviveUI))]
    ReviveUI = 23,
    [UIDefine("Panel_FriendRecommendUI", typeof(FriendRecommendUI))]
    Panel_FriendRecommendUI = 24,
    [UIDefine("Panel_FriendOperateTipUI", typeof(FriendOperateTipUI))]
    Panel_FriendOperateTipUI = 25,
    [UIDefine("SelectServerUI", typeof(SelectServerUI))]
    SelectServerUI = 26,
    [UIDefine("Panel_MapTitleUI", typeof(MapTitleUI))]
    Panel_MapTitleUI = 27,
    [UIDefine("Panel_SkillLearnUI", typeof(SkillLearnUI), isFull: true)]
    Panel_SkillLearnUI = 28,
    [UIDefine("NoticeUI", typeof(NoticeUI))]
    NoticeUI = 29,
    [UIDefine("Panel_MessageTipsMiddleUI", typeof(MessageTipsMiddleUI))]
    Panel_MessageTipsMiddleUI = 30,
    [UIDefine("SelectRoleUI", typeof(SelectRoleUI), isFull: true)]
    SelectRoleUI = 31,
    [UIDefine("WaitUI", typeof(WaitUI))]
    WaitUI = 32,
    /// <summary>
    /// The same words come in three orders: file TempLoginUI, class LoginUITemp, member
    /// LoginTempUI. A search for one of them misses the other two. Unlike LoginUI, number 3, it
    /// isn't marked as full.
    /// </summary>
    [UIDefine("TempLoginUI", typeof(LoginUITemp))]
    LoginTempUI = 33,
    [UIDefine("NewEquipTips", typeof(EquipNewTips))]
    NewEquipTipsUI = 34,
    [UIDefine("Panel_NPCDialogueUI", typeof(NPCDialogueUI), isFull: true)]
    Panel_NPCDialogueUI = 35,
    [UIDefine("SubTitleUI", typeof(SubTitleUI), isFull: true)]
    SubTitleUI = 36,
    [UIDefine("TreasureBoxPanel", typeof(TreasureBoxPanel))]
    TreasureBoxPanel = 37,
    [UIDefine("SpeakerUI", typeof(SpeakerUI))]
    SpeakerUI = 38,
    [UIDefine("DungeonTipsUI", typeof(DungeonTipsUI))]
    DungeonTipsUI = 39,
    [UIDefine("DungeonFinishUI", typeof(DungeonFinishUI))]
    DungeonFinishUI = 40,
    [UIDefine("ShopUI", typeof(ShopUI), isFull: true)]
    ShopUI = 41,
    [UIDefine("Panel_SurfaceUI", typeof(SurfaceUI), isFull: true)]
    Panel_SurfaceUI = 42,
    [UIDefine("GetIdentityPanel", typeof(GetIdentityPanel))]
    GetIdentityPanel = 43,
    [UIDefine("IdentityPanel", typeof(IdentityPanel), isFull: true)]
    IdentityPanel = 44,
    [UIDefine("IdentitySecuricarPanel", typeof(IdentitySecuricarPanel))]
    IdentitySecuricarPanel = 45,
    [UIDefine("PetUI", typeof(PetUI), isFull: true)]
    PetUI = 46,
    [UIDefine("PetRenameUI", typeof(PetRenameUI))]
    PetRenameUI = 47,
    /// <summary>
    /// This file also serves MainDrugListPanel, number 108, which drives it with another class. A
    /// change to the nodes in the file has to suit both classes.
    /// </summary>
    [UIDefine("HangUpDrugListPanel", typeof(HangUpDrugListPanel))]
    HangUpDrugListPanel = 48,
    [UIDefine("PetLevelUpUI", typeof(PetLevelUpUI))]
    PetLevelUpUI = 49,
    [UIDefine("ChatSettingUI", typeof(ChatSettingUI))]
    ChatSettingUI = 50,
    [UIDefine("Panel_MapUI", typeof(MapUI), isFull: true)]
    Panel_MapUI = 51,
    [UIDefine("Panel_RunBusinessUI", typeof(RunBusinessUI), isFull: true)]
    Panel_RunBusinessUI = 52,
    /// <summary>
    /// The step from 52 to 54 leaves 53 without a member. C# doesn't check a cast from a number to
    /// an enum, so a 53 from a table would become a value without complaint, and only the search
    /// for its row would come up empty.
    /// </summary>
    [UIDefine("WarGroupApplyPanel", typeof(WarGroupApplyPanel), isFull: true)]
    WarGroupApplyPanel = 54,
    [UIDefine("WarGroupPanel", typeof(WarGroupPanel), isFull: true)]
    WarGroupPanel = 55,
    [UIDefine("WarGroupRenameUI", typeof(WarGroupRenamePanel))]
    WarGroupRenamePanel = 56,
    [UIDefine("WarGroupHistoryPanel", typeof(WarGroupHistoryPanel))]
    WarGroupHistoryPanel = 57,
    /// <summary>
    /// The file says Declaration, the member and the class say Decalara. The string follows the
    /// file's name, so a rename of the class must not be carried over into it.
    /// </summary>
    [UIDefine("WarGroupModifyDeclarationUI", typeof(WarGroupModifyDecalaraPanel))]
    WarGroupModifyDecalaraPanel = 58,
    [UIDefine("WarGroupSendApplyUI", typeof(WarGroupSendApplyUI))]
    WarGroupSendApplyUI = 59,
    [UIDefine("WarGroupJobPanel", typeof(WarGroupPosPanel))]
    WarGroupPosPanel = 60,
    [UIDefine("WarGroupSkillSettingPanel", typeof(WarGroupBuildSetSkillPanel))]
    WarGroupBuildSetSkillPanel = 61,
    [UIDefine("WarGroupJobSettingUI", typeof(WarGroupPosSettingPanel))]
    WarGroupPosSettingPanel = 62,
    [UIDefine("ActivityPanel", typeof(ActivityPanel), isFull: true)]
    ActivityPanel = 63,
    [UIDefine("ActivityRemainPanel", typeof(ActivityRemainPanel))]
    ActivityRemainPanel = 64,
    [UIDefine("AutoFindPathTipPanel", typeof(AutoFindPathTipPanel))]
    AutoFindPathTipPanel = 65,
    /// <summary>
    /// 66 to 68 have no member. The member's name is no help in finding the file: ToString gives
    /// "theSettingUI", while the file is Panel_SettingUI, as the string in the row says.
    /// </summary>
    [UIDefine("Panel_SettingUI", typeof(SettingUI), isFull: true)]
    theSettingUI = 69,
    [UIDefine("Panel_Team", typeof(TeamUI), isFull: true)]
    theTeamUI = 70,
    [UIDefine("Panel_MessageCostMoneyUI", typeof(MessageCostMoneyUI))]
    Panel_MessageCostMoneyUI = 71,
    [UIDefine("Panel_TreasureMonsterUI", typeof(TreasureMonsterUI))]
    Panel_TreasureMonsterUI = 72,
    [UIDefine("Panel_MissionItemListUI", typeof(MissionItemListUI))]
    Panel_MissionItemListUI = 73,
    [UIDefine("Panel_AttributeChangeUI", typeof(AttributeChangeUI))]
    Panel_AttributeChangeUI = 74,
    [UIDefine("Panel_AutoUseItemTipsUI", typeof(AutoUseItemTipsUI))]
    Panel_AutoUseItemTipsUI = 75,
    [UIDefine("Panel_ClimbTowerInfoUI", typeof(ClimbTowerInfoUI))]
    Panel_ClimbTowerInfoUI = 76,
    [UIDefine("Panel_ClimbTowerUI", typeof(ClimbTowerUI), isFull: true)]
    Panel_ClimbTowerUI = 77,
    /// <summary>
    /// The RunBusiness screens from 78 to 83, and 129 further down, lack isFull;
    /// Panel_RunBusinessUI, number 52, is the one that covers the whole window.
    /// </summary>
    [UIDefine("Panel_RunBusinessRobSaleUI", typeof(RunBusinessRobSaleUI))]
    Panel_RunBusinessRobSaleUI = 78,
    [UIDefine("Panel_RunBusinessRobInfoUI", typeof(RunBusinessRobInfoUI))]
    Panel_RunBusinessRobInfoUI = 79,
    [UIDefine("Panel_RunBusinessConfirmUI", typeof(RunBusinessConfirmUI))]
    Panel_RunBusinessConfirmUI = 80,
    /// <summary>
    /// The member has a small b in Runbusiness, the file and the class a capital one. Enum.Parse
    /// minds the case unless told otherwise, so the text "Panel_RunBusinessContractUI" doesn't give
    /// this member. The same goes for number 82.
    /// </summary>
    [UIDefine("Panel_RunBusinessContractUI", typeof(RunBusinessContractUI))]
    Panel_RunbusinessContractUI = 81,
    [UIDefine("Panel_RunBusinessSimpleUI", typeof(RunBusinessSimpleUI))]
    Panel_RunbusinessSimpleUI = 82,
    [UIDefine("Panel_RunBusinessInfoUI", typeof(RunBusinessInfoUI))]
    Panel_RunBusinessInfoUI = 83,
    [UIDefine("GreatWallDescUI", typeof(GreatWallDescUI))]
    GreatWallDescUI = 84,
    /// <summary>
    /// Nothing in the file's name recalls the class or the member, so a search for
    /// FightPowerChangeUI among the files finds nothing. This row is the place to look up which
    /// file belongs to the class.
    /// </summary>
    [UIDefine("Panel_zhandoulibianhua", typeof(FightPowerChangeUI))]
    FightPowerChangeUI = 85,
    [UIDefine("GreatWallResultUI", typeof(GreatWallResultUI))]
    GreatWallResultUI = 86,
    [UIDefine("RankUI", typeof(RankUI), isFull: true)]
    RankUI = 87,
    [UIDefine("Panel_ShrineUI", typeof(ShrineUI))]
    Panel_ShrineUI = 88,
    [UIDefine("GreatWallCountDownUI", typeof(GreatWallCountDownUI))]
    GreatWallCountDownUI = 89,
    [UIDefine("Panel_MarketStallUI", typeof(MarketStallUI), isFull: true)]
    Panel_MarketStallUI = 90,
    /// <summary>
    /// The member is spelled Marsk, the file and the class Market. Code that names the member has
    /// to write Marsk, while the string has to keep Market to match the file.
    /// </summary>
    [UIDefine("Panel_MarketStallOnSaleUI", typeof(MarketStallOnSaleUI))]
    Panel_MarskStallOnSaleUI = 91,
    [UIDefine("Panel_NumKeyboard", typeof(NumberKeyboardUI))]
    Panel_NumKeyboard = 92,
    [UIDefine("EquipForgeDetailUI", typeof(EquipForgeDetailUI))]
    EquipForgeDetailUI = 93,
    [UIDefine("SystemOpenTipPanel", typeof(SystemOpenTipPanel))]
    SystemOpenTipPanel = 94,
    [UIDefine("ItemApproachPanel", typeof(ItemApproachPanel))]
    ItemApproachPanel = 95,
    /// <summary>
    /// Panel_ stands in the file's name but not in the member's, while Panel_NovitiateDeleteUI,
    /// number 99, has it in both. So the prefix can't simply be added or cut to get from one name
    /// to the other.
    /// </summary>
    [UIDefine("Panel_ProgressCollectUI", typeof(ProgressCollectUI))]
    ProgressCollectUI = 96,
    [UIDefine("FortressDescUI", typeof(FortressDescUI))]
    FortressDescUI = 97,
    [UIDefine("FortressInfoUI", typeof(FortressInfoUI))]
    FortressInfoUI = 98,
    [UIDefine("Panel_NovitiateDeleteUI", typeof(NovitiateDeleteUI))]
    Panel_NovitiateDeleteUI = 99,
    [UIDefine("FortCancelTakeUI", typeof(FortCancelTakeUI))]
    FortCancelTakeUI = 100,
    /// <summary>
    /// No row, so no file or class goes with 101. The members after it wouldn't shift if it were
    /// removed, since each has its number written out, but a stored 101 would lose its name.
    /// </summary>
    SDKLoginUI = 101,
    [UIDefine("FortressEnterUI", typeof(FortressEnterUI))]
    FortressEnterUI = 102,
    [UIDefine("FortressFightUI", typeof(FortressFightUI))]
    FortressFightUI = 103,
    [UIDefine("DeleteRolePanel", typeof(DeleteRoleUI))]
    DeleteRoleUI = 104,
    [UIDefine("HonorTitleTipPanel", typeof(HonorTitleTipPanel))]
    HonorTitleTipPanel = 105,
    [UIDefine("BatchSellItemUI", typeof(BatchSellItemUI))]
    BatchSellItemUI = 106,
    [UIDefine("Panel_ChangeNameUI", typeof(ChangeNameUI))]
    Panel_ChangeNameUI = 107,
    /// <summary>
    /// Shares its file with number 48 but has a class of its own. The file's name therefore doesn't
    /// tell which screen is meant: "HangUpDrugListPanel" fits both 48 and 108. A dictionary keyed
    /// by file name couldn't hold both rows; one keyed by number can.
    /// </summary>
    [UIDefine("HangUpDrugListPanel", typeof(MainDrugListPanel))]
    MainDrugListPanel = 108,
    [UIDefine("BuyMoneyPanel", typeof(BuyMoneyPanel))]
    BuyMoneyPanel = 109,
    [UIDefine("Panel_CharacterOtherUI", typeof(CharacterOtherUI), isFull: true)]
    Panel_CharacterOtherUI = 110,
    [UIDefine("UserProtocolUI", typeof(UserProtocolUI))]
    UserProtocolUI = 111,
    [UIDefine("Panel_GiftUI", typeof(GiftUI), isFull: true)]
    Panel_GiftUI = 112,
    [UIDefine("SkillTipsUI", typeof(SkillTipsUI))]
    SkillTipsUI = 113,
    [UIDefine("Panel_ExitWargroupUI", typeof(WarGroupExitLand))]
    WarGroupExitLand = 114,
    [UIDefine("GiftBag", typeof(GiftChangeUI))]
    GiftBag = 115,
    [UIDefine("FirePanel", typeof(FirePanelUI))]
    FirePanel = 116,
    [UIDefine("ChatAudioUI", typeof(ChatAudioUI))]
    ChatAudioUI = 117,
    /// <summary>
    /// 118 has no member. The name joins those of ItemTipsUI, 7, and ItemApproachPanel, 95, but
    /// this is a third screen with its own file and class.
    /// </summary>
    [UIDefine("ItemTipsWithApproachPanel", typeof(ItemTipsWithApproachPanel))]
    ItemTipsWithApproachPanel = 119,
    [UIDefine("NewTitle", typeof(NewTitleUI))]
    NewTitle = 120,
    [UIDefine("WallCampUI", typeof(WallCampUI))]
    WallCampUI = 121,
    [UIDefine("Panel_GiftRewardRecoveryUI", typeof(GiftRewardRecoveryUI))]
    Panel_GiftRewardRecoveryUI = 122,
    [UIDefine("Panel_Helpnote", typeof(HelpNoteUI))]
    Panel_Helpnote = 123,
    [UIDefine("Panel_PreferenceUI", typeof(PreferenceUI))]
    Panel_PreferenceUI = 124,
    [UIDefine("Panel_NewSurfaceUI", typeof(NewSurfaceUI))]
    Panel_NewSurfaceUI = 125,
    [UIDefine("SendSystemRedPacketPanel", typeof(SendSystemRedPacketPanel))]
    SendSystemRedPacketPanel = 126,
    [UIDefine("RedPacketDetailPanel", typeof(RedPacketDetailPanel))]
    RedPacketDetailPanel = 127,
    [UIDefine("SendRedPacketPanel", typeof(SendRedPacketPanel))]
    SendRedPacketPanel = 128,
    [UIDefine("Panel_RunBusinessSelectPathUI", typeof(RunBusinessSelectPathUI))]
    RunBusinessSelectPathUI = 129,
    [UIDefine("Panel_FirstStoryTextUI", typeof(FirstStoryTextUI), isFull: true)]
    FirstStoryTextUI = 130,
    [UIDefine("WarGroupSignUI", typeof(WarGroupSignUI))]
    WarGroupSignUI = 131,
    [UIDefine("Panel_ItemExchangeUI", typeof(ItemExchangeUI))]
    Panel_ItemExchangeUI = 132,
    [UIDefine("LevelPowerPurchaseUI", typeof(LevelPowerPurchaseUI))]
    LevelPowerPurchaseUI = 133,
    [UIDefine("ActivityWeekCalendar", typeof(ActivityWeekCalendarPanel))]
    ActivityWeekCalendarPanel = 134,
    [UIDefine("ActivityTipsPanel", typeof(ActivityTipsPanel))]
    ActivityTipsPanel = 135,
    [UIDefine("ActivityPushPanel", typeof(ActivityPushPanel))]
    ActivityPushPanel = 136,
    /// <summary>
    /// The file's name begins with Retrun, the member and the class with Return. If the string were
    /// brought into line with the class and the file were not renamed too, the row would no longer
    /// name the file.
    /// </summary>
    [UIDefine("RetrunPackageShowUI", typeof(ReturnPackageShowUI))]
    ReturnPackageShowUI = 137,
    [UIDefine("Panel_PreferenceGridERankUI", typeof(PreferenceGridERankUI))]
    Panel_PreferenceGridERankUI = 138,
    [UIDefine("Panel_PowerSaving", typeof(PowerSavingUI))]
    Panel_PowerSaving = 139,
    [UIDefine("FirstChargeUI", typeof(FirstChargeUI), isFull: true)]
    FirstChargeUI = 140,
    [UIDefine("Panel_PreferenceGridRewardUI", typeof(PreferenceGridRewardUI))]
    Panel_PreferenceGridRewardUI = 141,
    [UIDefine("EquipSuitActiveUI", typeof(EquipSuitActiveUI))]
    EquipSuitActiveUI = 142,
    [UIDefine("BuffPanel", typeof(BuffPanel))]
    BuffPanel = 143,
    [UIDefine("Panel_DungeonContractUI", typeof(DungeonContractUI))]
    Panel_DungeonContractUI = 144,
    /// <summary>
    /// The third number without a row, after 2 and 101. Code that goes through all the members has
    /// to allow for a missing UIDefine and can't take every member for a screen.
    /// </summary>
    CardTemplate = 145,
    [UIDefine("WarGroupAskQuestionPanel", typeof(WarGroupAskQuestionPanel))]
    WarGroupAskQuestionPanel = 146,
    [UIDefine("Panel_ShrineRankUI", typeof(ShrineRankUI))]
    Panel_ShrineRankUI = 147,
    [UIDefine("Panel_CombineMsgBoxUI", typeof(CombineMsgBoxUI))]
    Panel_CombineMsgBoxUI = 148,
    [UIDefine("Panel_AchieveRewardUI", typeof(AchieveRewardUI))]
    Panel_AchieveRewardUI = 149,
    [UIDefine("BossHomeUI", typeof(BossHomeUI), isFull: true)]
    BossHomeUI = 150,
    [UIDefine("BossHomeRankUI", typeof(BossHomeRankUI))]
    BossHomeRankUI = 151,
    [UIDefine("GodWeaponUI", typeof(GodWeaponUI), isFull: true)]
    GodWeaponUI = 152,
    [UIDefine("GodWeaponSkillUI", typeof(GodWeaponSkillUI))]
    GodWeaponSkillUI = 153,
    [UIDefine("Panel_LanguageSelect", typeof(LanguageSelect))]
    LanguageSelect = 154,
    [UIDefine("Panel_PurchaseGift", typeof(PurchaseGiftUI))]
    PurchaseGiftUI = 155,
    [UIDefine("EquipRebuildDetailUI", typeof(EquipRebuildDetailUI))]
    EquipRebuildDetailUI = 156,
    [UIDefine("WishTreeDetailUI", typeof(WishTreeDetailUI))]
    WishTreeDetailUI = 157,
    [UIDefine("TitleUI", typeof(TitleUI))]
    TitleUI = 158,
    [UIDefine("NewAchievement", typeof(NewAchievementUI))]
    NewAchievementUI = 159,
    [UIDefine("Panel_ClimbTowerMutilUI", typeof(ClimbTowerMutilUI), isFull: true)]
    Panel_ClimbTowerMutilUI = 160,
    [UIDefine("NoticeWebView", typeof(NoticeWebView))]
    NoticeWebView = 161,
    [UIDefine("PeakLevelUI", typeof(PeakLevelUI))]
    PeakLevelUI = 162,
    [UIDefine("ArenaUI", typeof(ArenaUI), isFull: true)]
    ArenaUI = 163,
    [UIDefine("EquipStrengthenUI", typeof(EquipStrengthenPanelUI))]
    EquipStrengthenPanelUI = 164,
    [UIDefine("ArenaBattleRewardUI", typeof(ArenaBattleRewardUI))]
    ArenaBattleRewardUI = 165,
    [UIDefine("ArenaBattleReportUI", typeof(ArenaBattleReportUI))]
    ArenaBattleReportUI = 166,
    [UIDefine("ArenaBattleUI", typeof(ArenaBattleUI))]
    ArenaBattleUI = 167,
    [UIDefine("ArenaBattleEndUI", typeof(ArenaBattleEndUI))]
    ArenaBattleEndUI = 168,
    [UIDefine("EquipWashDetailUI", typeof(EquipWashDetailUI))]
    EquipWashDetailUI = 169,
    [UIDefine("FancyDressUI", typeof(FancyDressUI), isFull: true)]
    FancyDressUI = 170,
    [UIDefine("EmblemUI", typeof(EmblemUI))]
    EmblemUI = 171,
    [UIDefine("EmblemDetailUI", typeof(EmblemDetailUI))]
    EmblemDetailUI = 172,
    [UIDefine("WarGroupFightUI", typeof(WarGroupFightUI), isFull: true)]
    WarGroupFightUI = 173,
    /// <summary>
    /// Wargroup has a small g in the file, class and member of 174 and 175, but a capital one in
    /// WarGroupFightUI, 173. A search that minds the case finds either that one or these two.
    /// </summary>
    [UIDefine("WargroupBattleUI", typeof(WargroupBattleUI))]
    WargroupBattleUI = 174,
    [UIDefine("WargroupBattleEndUI", typeof(WargroupBattleEndUI))]
    WargroupBattleEndUI = 175,
    [UIDefine("BuyLevelPowerPurchaseUI", typeof(BuyLevelPowerPurchaseUI))]
    BuyLevelPowerPurchaseUI = 176,
    /// <summary>
    /// The file is plain LootingPanel; the class and the member put Preference before Looting.
    /// LootingAwardRecord, the next number, is a separate screen and isn't marked as full.
    /// </summary>
    [UIDefine("LootingPanel", typeof(PreferenceLootingUI), isFull: true)]
    PreferenceLootingUI = 177,
    [UIDefine("LootingAwardRecord", typeof(LootingAwardRecord))]
    LootingAwardRecord = 178,
    [UIDefine("HierarchicalProtocolUI", typeof(HierarchicalProtocolUI))]
    HierarchicalProtocolUI = 179,
    [UIDefine("UserSecretProtocolUI", typeof(UserSecretProtocolUI))]
    UserSecretProtocolUI = 180,
    [UIDefine("NoviceGiftUI", typeof(NoviceGiftUI))]
    NoviceGiftUI = 181,
    [UIDefine("Panel_FriendSendGiftsUI", typeof(FriendSendGiftsUI))]
    Panel_FriendSendGiftsUI = 182,
    [UIDefine("LimitDungeonPanel", typeof(LimitDungeonPanel))]
    LimitDungeonPanel = 183,
    [UIDefine("LimitDungeonBattleUI", typeof(LimitDungeonBattleUI))]
    LimitDungeonBattleUI = 184,
    [UIDefine("DamageRankUI", typeof(DamageRankUI))]
    DamageRankUI = 185,
    [UIDefine("LimitDungeonRankUI", typeof(LimitDungeonRankUI))]
    LimitDungeonRankUI = 186,
    [UIDefine("GemOperateUI", typeof(GemOperateUI), isFull: true)]
    GemOperateUI = 187,
    [UIDefine("Panel_GemSyntonyUI", typeof(GemSyntonyUI))]
    Panel_GemSyntonyUI = 188,
    [UIDefine("SwitchProfessionPanel", typeof(SwitchProfessionPanel))]
    SwitchProfessionPanel = 189,
    [UIDefine("SwitchSexPanel", typeof(SwitchSexPanel))]
    SwitchSexPanel = 190,
    [UIDefine("Panel_TeamBossRankUI", typeof(TeamBossRankUI))]
    Panel_TeamBossRankUI = 191,
    /// <summary>
    /// The numbers jump from 191 to 200, so 192 to 199 have no member. C# counts on from the member
    /// above when no number is given: a new one would get 201 after this member, but 192 just
    /// before it.
    /// </summary>
    [UIDefine("DebugPanel", typeof(DebugPanel))]
    DebugPanel = 200,
}
