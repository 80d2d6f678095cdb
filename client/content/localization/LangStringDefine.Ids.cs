/// <summary>The messages that the game shows by name: ids of rows in the table Message.</summary>
public static partial class LangStringDefine
{
    // The device and days
    public const int Monday = 1178, Tuesday = 1179, Wednesday = 1180, Thursday = 1181, Friday = 1182,
        Saturday = 1183, Sunday = 1184, SomeDay = 1185, Activity_NoLimitTime = 1186;

    // General
    public const int Nothing = 1187, SystemOpenSomeLevel = 6402, JobNotOpen = 5008, SpeedPerHour = 7239;

    // Roles
    public const int Name_Length_12 = 5005, Select_Role_Delete = 5007, DeleteRoleSucess = 5004, DeleteRoleKeyWord = 5009,
        DeleteRoleKeyWordWrong = 5010;

    // Money and what is missing
    public const int GoldReplaceCoinMessage = 12, YuanbaoReplaceLoakYuanbaoMessage = 13, ItemNotEnough = 1, YuanbaoNotEnough = 2,
        BindYuanbaoNotEnough = 10, GoldNotEnough = 11, BinGoldNotEnough = 3, BangGongNotEnough = 14, FightPowerNotEnough = 29,
        SomeMoneyNotEnough = 30;

    // What the player got
    public const int GetIdentityExp = 31, SkillExpHadMax = 1260, GetSkillExp = 1261, UseSkillExp = 1262, ChatSystemGetBindGold = 6,
        ChatSystemGetGold = 7, ChatSystemGetYuanbao = 8, ChatSystemGetBindYuanbao = 9, SystemGetWargroupMoney = 15,
        SystemGetMoneyTips = 19, SystemGetItemTips = 20, SystemGetEquipTips = 21, Item_Add_In_ChatSystem = 26,
        Equip_Add_In_ChatSystem = 27, Exp_Add_In_ChatSystem = 28, PeakExp_Add_In_ChatSystem = 46, GetMenggong = 16, FreezeMenggong = 8729,
        UnFreezeMenggong = 8739, PkModeCoolTime = 194;

    // Exchanging money
    public const int GoldExchange = 24, YuanbaoExchange = 25, BindYuanbaoGetWay = 320, GoldGetWay = 321, BindGoldGetWay = 322,
        BuyMoneySuccess = 323, BindYuanbaoExchangeDesc = 324, GoldExchangeDesc = 325, BindGoldExchangeDesc = 326, MyYuanbaoMsg = 327,
        MyGoldMsg = 328, GetBindYuanbaoMsg = 329, GetGoldMsg = 330, GetBindGoldMsg = 331;

    // Skills and items
    public const int PlayerMPNotEnough = 1012, LearnSkillSuccess = 1014, ITEM_USE_ISCD = 200, ITEM_SELL_QUALITY_CONFIRM = 4038,
        ITEM_SELL = 8021;

    // Time and money by name
    public const int YearAgo = 8583, MonthAgo = 8584, WeekAgo = 8585, HourAgo = 8586, MinuteAgo = 8587, Online = 8588, Day = 8406,
        Hour = 8407, Minute = 8408, Yuanbao = 4004, LockYuanBao = 4005, Gold = 4006, Coin = 4007;

    // The bag
    public const int Package_AutoOpenPackageLevel = 4008, Package_OpenCost = 4009, SomeLevel = 4010, BatchUse = 4011, BatchSell = 4012,
        DeleteTimeoutItem = 4013, ItemProtectNotEnough = 4014, Fighting = 4016, MoneyNotEnough = 4017, Version = 4018, Profession = 4019,
        Sale = 4020;

    // Servers and login
    public const int Server_GetList_Error = 4801, Server_Login_No_Server = 4802, Server_Login_Fix = 4803,
        Server_Get_AccountId_Error = 4804, Server_Login_Forbidden_Forever = 4805, Server_Login_Forbidden_Time = 4806,
        Server_Status_0 = 4807, Server_Status_1 = 4808, Server_Status_2 = 4809, Server_Status_3 = 4810, Server_Group_Recommend = 4811,
        Server_Group_Last = 4812, Server_Get_Notice = 4813, Server_Login_Wait = 4814, Server_Account_Full = 4825,
        Server_None = 41, Server_Unreachable = 4830;

    // Over a head in a fight
    public const int HUD_Evade = 1120, HUD_NotHit = 1121, HUD_Stun = 1122, HUD_Crit = 1123, HUD_Immune = 1124;

    // Equipment
    public const int Equip_Refine_Auto_Timeout = 4202, Equip_Strengthen_Tips = 4203, Equip_Strengthen_Use_Protect = 4204,
        Equip_Strengthen_Tips_Success = 4205, Equip_Strengthen_Tips_Fail = 4206, Equip_Sale_Tips = 4207, Equip_Score = 4208,
        Equip_Wash_Success = 4209, Equip_Wash_Change_Success = 4210, Equip_Wash_Change_Not_Enough = 4211,
        Equip_Wash_Limit_Lock_Num = 4212, Equip_Strength_Level = 4213, Equip_Strength_Level_With_Mark = 4214, Equip_Lianjin_Level = 4215,
        Equip_Refine_Level = 4216, Equip_Refine_Prop = 4217, Equip_Extra_Prop_Title = 4218, Equip_Not_Select = 4219,
        Equip_Extra_Not_Have_Prop = 4220, Equip_Extra_Success = 4221, Equip_Extra_None = 4222, Equip_Extra_Current_Have_Prop = 4223,
        Equip_Current = 4224, Equip_Basic_Prop = 4225, Equip_Forbid_Sale = 4226;

    // Teams
    public const int Team_ChangeTargte = 4613, Team_SomeOneHasJoinTeam = 4601, Team_HasJoinTeam = 4606, Team_HasInvited = 4621,
        Team_LastMemberLeaveTeam = 4614, Team_SomeOneLeaveTeam = 4616, Team_BeCallFollowInDungeon = 4623, Team_KickTeam = 4617,
        Team_BeKickTeam = 4618, Team_OneKeyCall = 4627, Team_CreateTeam = 4630, Team_CanFollow = 4631, Team_SuccessApply = 4634,
        Team_RefuseApply = 4612, Team_ChangeCaption = 4615, Team_InTeam = 4635, Team_SendedTeamFollow = 4646, Team_SomeOneApply = 4645,
        Team_HadLeaveTeam = 4654, Team_CantFollow = 4648, Team_LeaveTeamInDungeon = 4649, Team_LeaveTeamInRunBusiness = 7219,
        Team_Matching = 4665, Team_CancelMatching = 4666, Team_SomeOneInvited = 4659, Team_SomeOneRefuseInvited = 4612,
        Team_SomeOneInvitedYouFollow = 4655, Team_TeamFullCantMatch = 4656, Team_TeamTarget = 4658, Team_Near = 4661,
        Team_ConfirmLeaveTeam = 4662, Team_ChoiceCorrectTarget = 4660, Team_DontChoiceTargetCantMatch = 4657,
        Team_CantInvitedLevel = 4640, Team_CantCreateTeamInScene = 4667, Team_YouIdentityNotMatchTeam = 4643,
        Team_SomeOneApplyCaptain = 4676, Team_SomeOneHasApplyCaptain = 4678, Team_YouHadApplyCaptain = 4687, Team_NoFriendInvite = 4690,
        Team_YouHadInviteSomeOne = 4679;

    // Settings
    public const int Setting_Success = 5608, Setting_PlayerName = 4822, Setting_ServerName = 4823, Setting_PlayerID = 4824;

    // Attack modes
    public const int AttackMode_Peace = 190, AttackMode_All = 191, AttackMode_InFight_NotChange = 193, AttackMode_ChangePeace = 2001,
        AttackMode_ChangePK = 2002, AttackMode_ChangeWargroup = 2003, AttackMode_ChangeIdentity = 2004,
        AttackMode_InNeutralScene_NotChange = 23045, PKKillValueNone = 3100, PKKillValueChange = 3102;

    // Chat
    public const int Chat_New_Message_Tips = 4405, Chat_Level_Tips = 4406, Chat_Cooldown = 4407, Chat_Empty = 4408, Chat_Max = 4409,
        Chat_SystemName = 4410;

    // Learning skills
    public const int SKILL_LEVEL = 1021, SKILL_CONSUME = 1022, SKILL_NEEDLV = 1023, SKILL_NEEDEXP = 1024, SKILL_NEEDTQ = 1025,
        LearnSkillFailed_Level = 1001, LearnSkillFailed_Exp = 1002, LearnSkillFailed_Item = 1003, LearnSkillFailed_BindGold = 1004,
        ConfirLearnQigong = 1006, LearnSkillLevelMax = 1007;

    // Friends
    public const int ReplaceBuffConfirm = 1231, HasStrongerBuff = 1232, UseItem_LessLevel = 4021, Friend_Other_Addition = 5202,
        Friend_Mine_Addition = 5203, Friend_Select_None = 5204, Friend_In_Friend = 5205, Friend_Delete_Friend = 5206,
        Friend_Not_More = 5207, Friend_Is_Enemy = 5208, Team_Friend_Is_Enemy = 5209, Team_Team_Create = 5210, Friend_List_Friend = 5211,
        Friend_List_Enemy = 5212, Friend_List_Black = 5213, Friend_Value_Friend = 5214, Friend_Value_Enemy = 5215,
        Friend_Start_Chat = 5216, Friend_Not_Addition_Self = 5217, Friend_Not_Select = 4411, Friend_Interval = 5229,
        Friend_Is_BlackList = 10707;

    // Mail
    public const int Mission_Level = 1604, Mail_Delete_Succeed = 5803, Mail_Left_Time = 5811, Mail_Send_Time = 5810,
        Mail_Vaild_Time = 5804, Mail_Delete_Reward = 5807, Mail_List_Empty = 5809;

    // Using items
    public const int Item_Combine_Not_Select = 1010, Item_Treasure_Desc = 4024, Item_Auto_Use_Time = 4025, Item_Add_Money = 19,
        Item_Add_In_BagItem = 20, Item_Add_In_BagEquip = 21, Treasure_Ing = 4035;

    // Identities
    public const int IdentitySkillOpenCondition = 7006, IdentityLevelUp = 7000, IdentityAdvanceLevelNotEnough = 7005, IdentityJie = 7007,
        IdentityAdvanceLevel = 7008, IdentitySingleTrainMax = 7009, IdentitySelectConfirm = 7011, IdentitySelect = 5220,
        IdentityCannotUseItem = 7013, IdentityUseItemMustAdvance = 7014, IdentityUseItemMustTrain = 7015, IdentityAdvanceMax = 7018,
        IdentityMaxLevel = 7020, GetIdentitySkill = 7019, IndentitySkillExp = 7021, IndentitySkillDes = 7022;

    // Revival
    public const int ReviveTime = 1505, WaitReviveTime = 5014;

    // Appearance
    public const int Transform_ING = 5404, Transform_Not_Enough_Sp = 7801, Transform_Lock_Succeed = 5402, Transform_Limit_Level = 8204,
        Transform_Limit_PreviousId = 8205, Transform_Limit_Cost = 8307, Transform_Left_Time = 8306, Transform_Not_Get = 8303,
        Transform_Use_Mount = 8302, Transform_Use_Wings = 8309, Transform_Use_Tran = 8310, Transform_Use_Exterior = 8311,
        Transform_IsActive = 8312, Transform_IsForever = 8313;

    // Potions in the automatic fight
    public const int HangUpDrugDesc_HP = 8001, HangUpDrugDesc_MP = 8002, HangUpDrugDesc_PetHP = 8003, HangUpDrugDesc_PetMP = 8004,
        HangUpDrug_HP_OPEN = 8005, HangUpDrug_MP_OPEN = 8006, HangUpDrug_PetHP_OPEN = 8007, HangUpDrug_PetMP_OPEN = 8008,
        HangUpDrug_HP_CLOSE = 8009, HangUpDrug_MP_CLOSE = 8010, HangUpDrug_PetHP_CLOSE = 8011, HangUpDrug_PetMP_CLOSE = 8012,
        HangUp_Setting_Success = 5608, Hangup_DrugNotEough_HP = 8013, Hangup_DrugNotEough_MP = 8014, Hangup_DrugNotEough_PETHP = 8015,
        Hangup_DrugNotEough_PETMP = 8016, Hangup_Drug_Level_Enough = 8017, Hangup_Drug_Levle_NotEnough = 8018;

    // Connection
    public const int Reconnect_TryConnect = 4815, Reconnect_OffLine = 4816, Login_ForceOnLine = 4817, Login_OtherLogin = 4818,
        ReLogin_BackToLoginUI = 4819, ChangeRole = 5011;

    // Lines
    public const int BreakAwayBlock = 5012, LineBusy = 212, LineChanging = 211, Line = 210;

    // War groups
    public const int WARGROUP_APPLYMESSAGE_TOOLONG = 8506, WARGROUP_APPLYMESSAGE_NOT_EMPTY = 8507, WARGROUP_APPLYMESSAGE_SEND = 8509,
        WARGROUP_NAME_NAME_LENGTH = 8510, WARGROUP_DECLARATION_LENGTH = 8513, WARGROUP_CREATE_LEVEL_NOT_ENOUGH = 8515,
        WARGROUP_MONEY_NOT_ENOUGH = 8516, WARGROUP_CREATE_SUCCESS = 8517, WARGROUP_SETPOS_SUCCESS = 8520,
        WARGROUP_LEAVE_CONFIRM_MESSAGE = 8523, WARGROUP_MODIFY_NAME_NOTIFY = 8524, WARGROUP_BUILD_LEVEL_NOT_ENOUGH = 8528,
        WARGROUP_WARGOUPMONEY_NOT_ENOUGH = 8529, WARGROUP_BUILD_LEVELUP_TO = 8530, WARGROUP_MEMBERNUM_MAX = 8546,
        WARGROUP_EXIT_SUCCESS = 8547, WARGOURP_JOINNOTIFY = 8552, WARGROUP_POS_NO_PLAYER = 8582,
        WARGROUP_MODIFY_DECALARATION_LASTWORD = 8589, WARGROUP_BUILD_LEVEL_MAX = 8561, WARGROUP_BUILD_LEVELUP_CONDITION_NOT_ENOUGH = 8562,
        WARGROUP_SKILL_LEVEL_MAX = 8563, WARGROUP_USER_SKILL_MAX = 8564, WARGROUP_SKILL_NOT_OPEN_CANNOT_LEARN = 8619,
        WARGROUP_NO_POWER = 8565, WARGROUP_NO_POWER_POSMAX = 8566, WARGROUP_LEADER_NOT_EXIT = 8567,
        WARGROUP_HISTORY_CONTRIBUTE_NOT_ENOUGH = 8569, WARGROUP_LEVEL_NOT_ENOUGH = 8570, WARGROUP_CREATE_DECLARATION = 8571,
        WARGROUP_SKILL_NOT_OPEN = 8598, WARGROUP_SKILL_LEARN_PROGRESS = 8599, WARGROUP_KICKOUT_SUCCESS = 8600,
        WARGROUP_SETTINGSKILL_SETSUCCESS = 8601, WARGROUP_SETTINGSKILL_CANNOT_RESET = 8602, WARGROUP_SEARCH_EMPTY = 8605,
        WARGROUP_LEARN_SKILL_NOT_JOIN = 1015, WARGROUPACTIVITY_MUST_JOIN = 1016, WARGROUP_APPLY_FIRSTPAGE = 8595,
        WARGROUP_APPLY_MAXPAGE = 8596, WARGROUP_TITLE = 8597, WARGROUP_AUTOAPPLY_OPEN = 8609, WARGROUP_AUTOAPPLY_CLOSE = 8610,
        WARGROUP_AGREE_JOIN = 8611, WARGROUP_CONFIRM_RENAME = 8621, WARGROUP_RENAME_SUCCESS = 8622, WARGROUP_SEARCH_ONLY_ID = 8722,
        WARGROUP_CHANGELEADER_CONFIRM = 8723, WARGROUP_DEFAULT_SIGN = 8701, WARGROUP_SIGN_SUCCESS = 8705,
        WARGROUP_SACRIFICE_COUNT_ENOUGH = 8706, WARGROUP_DRINK_CONFIRM = 1200, WARGROUP_DRINKED = 1202, WARGROUP_ALL_DRINKED = 1203,
        WARGROUP_BUILD_HOUSE_FULL = 8724, WARGROUP_BUILD_BANK_FULL = 8725, WARGROUP_BUILD_LOBBY_FULL = 8726,
        WARGROUP_BUILD_SKILL_FULL = 8727, WARGROUP_SKILL_HELP_TITLE = 8730, WARGROUP_SKILL_HELP_CONTEXT = 8731,
        REDPACKED_HELP_TITLE = 7437, REDPACKED_HELP_CONTEXT = 7438, REDPACKET_ROBOT_MAX = 7418, REDPACKET_SEND_SUCCESS = 7436,
        WARGROUP_CREATE_TITLE = 8733, WARGROUP_CREATE_CONTEXT = 8734, WARGROUP_KILL_MAX = 1825, WARGROUP_BUILDING_LEVELUP_CONFIRM = 8736,
        WARGROUP_BUILDING_LEVELUP_SUCCESS = 8737, WARGROUP_BUILDING_LEVLEUP_FINISH = 8738, WARGROUP_DATI_START_TIME = 1246,
        WARGROUP_DATI_SINGLE_ENDTIME = 1247, WARGROUP_BEGIN_DATI = 1240, WARGROUP_DATI_INDEX = 1248, WARGROUP_LEARN_SKILL_ADDEXP = 8740,
        WARGROUP_LEARN_SKILL_LEVELUP = 8741, WARGROUP_MODIFY_DECALAR_SUCCESS = 8742, WARGROUP_NO_FORTRESS = 8743,
        WARGROUP_JOIN_IS_FULL = 8546, LEARN_SKILL_HELP_TITLE = 23007, LEARN_SKILL_HELP_CONTEXT = 23006;

    // Caravans
    public const int RunBusiness_BuyOK = 7205, RunBusiness_Team_Cancel = 7206, RunBusiness_Team_NotNear = 7207,
        RunBusiness_Friend_NotA = 7208, RunBusiness_Cancel = 7209, RunBusiness_Commodity_Limit = 7211, RunBusiness_Refuse_Contract = 7212,
        RunBusiness_Contract_Succeed = 7213, RunBusiness_Lost_Commodity = 7216, RunBusiness_Profit_Less = 7217,
        RunBusiness_Team_Leave = 7219, RunBusiness_Attack_Car = 7221, RunBusiness_Get_Car_Item = 7222, RunBusiness_BtnConfirmTime = 7229,
        RunBusiness_BtnCancelTime = 7230, RunBusiness_BtnConfirm = 7231, RunBusiness_BtnCancel = 7232, RunBusiness_WaitOtherTime = 7233,
        RunBusiness_IsContinue = 7234, RunBusiness_Purchased = 7235, RunBusiness_Switch_RunBusiness = 7236,
        RunBusiness_ContractCaptian = 7237, RunBusiness_NotTeam = 7238, RunBusiness_Change_PkMode = 7225,
        RunBusiness_Not_RunBusiness = 7226, RunBusiness_RunBusinessMsg = 7240, RunBusiness_Alone = 7241, RunBusiness_Multi = 7242,
        RunBusiness_DailyRewardLimit = 23059;

    // The tower
    public const int ClimbTower_Exit_Tips = 9001, ClimbTower_Limit = 9002, ClimbTower_None = 9003, ClimbTower_Start = 9004,
        ClimbTower_Two_Fail = 9005, ClimbTower_Finish = 9007, ClimbTower_Fight = 9006;

    // Quests
    public const int Mission_Only_Captain = 1634, Mission_Team_IsFollow = 1636, Mission_Finish_Ghost = 1614, Mission_Finish_Team = 1616,
        Mission_Finish_Treasure = 1615, Mission_Finish_WarGroup = 1618, Mission_IsGet_Ghost = 1607, Mission_IsGet_Treasure = 1608,
        Mission_IsGet_Team = 1613, Mission_IsGet_WarGroup = 1617, Mission_Team_Need_Count = 12306, Mission_Type_Name = 9201,
        Dungeon_Exit_Confirm = 3010;

    // Activities
    public const int ActivityType_Person = 1167, ActivityType_Team = 1168, ActivityType_Wargroup = 1169,
        Activity_Get_LivenessAward_Tomorrow = 13052, ActivityOpenTime = 1162, ActivityCloseTime = 1163, ActivityOpenTips = 1164,
        ActivityGreatWallWait = 14046, EidActivitis_Send = 23031;

    // Titles
    public const int WearGlorySuccess = 8403, GetHonorTitle = 8410, GloryDue = 8404, GloryLastTime = 8412, GloryRedPacketDesc = 7433;

    // Mounts and the warehouse
    public const int Mount_Not_Equip = 7904, Mount_Not_Preview = 7907, Storage_Open_Tips = 4031, Storage_Open_Success = 4027,
        Storage_ToPackage_Full = 4001, Storage_ToStorage_Full = 4028, Storage_TimeLimitItem = 4029, Storage_ItemCD = 4030;

    // The stall market
    public const int MarketStall_CanBuyCount = 8113, MarketStall_None_Data = 8122, MarketStall_Level = 8114, MarketStall_OnSucceed = 8102,
        MarketStall_FailedOnBuy = 8104, MarketStall_BuyInfo = 8105, MarketStall_OnFailed = 8106, MarketStall_BuySucceed = 8103,
        MarketStall_OnSale = 8107, MarketStall_Min_Price = 8112, MarketStall_MaxCount = 8125, MarketStall_OnSaleTime = 8126,
        MarketStall_CanNotModify = 8127, MarketStall_UpShelTime = 4033, MarketStall_AddPriceMax = 8123, MarketStall_SubPriceMin = 8124,
        MarketStall_Today_Rate = 8117, MarketStall_Tips_Title = 8115, MarketStall_Tips_Content = 8116;

    // Players and their names
    public const int DeArchiveTimeNext = 192, DeArchiveTimeMax = 197, DeArchiveTimeMaxTitle = 199, Shrine_CanNot_Change_PkModel = 9606,
        Player_Identity_None = 7010, Player_Pet_Name = 7023, Player_BeLong_Private = 7024, Player_BeLong_Team = 7025,
        NPC_Title_Symbol = 20000, Tip_KillValue = 205, Tip_KillNoneValue = 207, Go_To_Map = 209;

    // Masters and apprentices
    public const int Novitiate_Need_Teacher = 9334, Novitiate_Need_Disciple = 9341, Novitiate_List_Teacher = 9350,
        Novitiate_List_Disciple = 9351, Novitiate_Sure_Teacher = 9314, Novitiate_Sure_Disciple = 9315,
        Novitiate_Force_Delete_Disciple = 9329, Novitiate_Disciple_Region = 9345, Novitiate_Join = 9352, Novitiate_Sigin_Succeed = 9335,
        Novitiate_Team_Not_Captian = 9316, Novitiate_Team_Number_Error = 9317, Novitiate_Box_Graduate_Disciple = 9320,
        Novitiate_Box_Graduate_Teacher = 9321, Novitiate_Team_NULL_Disciple = 9301, Novitiate_Is_Friend = 9304,
        Novitiate_CD_Teacher = 9307, Novitiate_CD_Disciple = 9308;

    // Maps and names
    public const int Map_Can_Not_Open_Tip = 21001, Character_Change_NameTip = 5013, Character_Change_Name = 5003,
        IdentityNotInPeace = 7012;

    // Who struck whom
    public const int Revive_Kill_Name = 300, Revive_Kill_Empty = 312, Revive_Kill_Des = 301, Revive_LeftCount = 306;

    // Gifts and cards
    public const int Gift_LeftTime = 7401, Gift_LoginGive = 7410, ChangeScene_NotLevel = 21000, Money_Warming = 333,
        MonthCard_Waring = 7512, MonthCard_TitleWaring = 7511, ZUNXIANGCARD_SHIXIAO = 7504, DailyGift_RreeReward = 7600,
        DailyGift_YuanBao = 7601, DailyGift_LiBao = 7602, DailyGift_Goumai = 7603, DailyGift_Success = 7604, MonthCard_ChiXu = 7518,
        MonthCard_ShengYu = 7519, MonthCard_GouMai = 7520, ZunXiangCard = 7521, MonthCard_Success = 7527, FerlowCard_Success = 7528,
        FerlowCard_Active = 7529, Time_Second = 7530;

    // Along the way
    public const int KillTips = 1506, Rank_NotInList = 14007, FortressPublishTips = 14231, EnterName = 5019, AutoFindPath = 5628,
        AutoHang = 5629, AutoTeamFollow = 5630, PropExchange = 14000;

    // Languages
    public const int LanguageSelect = 4827, LanguageChangeTips = 4828, LanguageSelectDown = 4829;

    // The mystery store
    public const int DartCar = 7263, MysticalStoreSecond = 7709, MysticalStoreTips = 7710, MysticalStoreTimeOver = 7711,
        MysticalStoreFreeTimes = 7713, BuyTips = 7534;

    // Gems
    public const int Level_Unlock_Condition = 16417, Gem = 23046, Null = 23047, Combine_Unbound_To_Bound = 23048,
        Inlay_Unbound_To_Bound = 23049, Player_Level_Unlock_Condition = 23050, Unbound_Item_Num = 4044, Bound_Item_Num = 4045,
        Gem_Syntony_Level = 23051, Equip_Score_In_Gem = 23052, Gem_Syntony_Condition = 23053, Can_Fuse_Gem_Num = 23054,
        Gem_Help_Title = 23055, Gem_Help_Content = 23056, Gem_Syntony = 23057;

    // Changing profession
    public const int Switch_Profession_Tips = 23060, Switch_Sex_Tips = 23061, Whos_Team = 23069;
}
