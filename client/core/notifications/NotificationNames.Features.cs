/// <summary>The names of what changes in the features.</summary>
public static partial class NotificationNames
{
    /// <summary>
    /// The text is the key under which MessageController keeps the handlers, and letter case
    /// counts. A send under a text that nobody has subscribed to returns without an error, so a
    /// mismatch shows only as a screen that doesn't refresh. Use the constant on both sides.
    /// </summary>
    public const string REFRESH_PACKAGE_ITEM = "refresh_package_item";
    public const string REFRESH_PACKAGE_NUM = "refresh_package_num";
    public const string REFRESH_PACKAGE_ALL_ITEM = "refresh_package_all_item";

    /// <summary>
    /// The compiler copies a constant into the code that uses it. After a change of text, each
    /// assembly that names it has to be built again, or sender and listener look under different
    /// keys.
    /// </summary>
    public const string PACKAGE_COMBINE_RESULT = "package_combine_result";

    public const string STORAGE_OPEN_UI = "storage_open_ui";
    public const string STORAGE_REFRESH_UI = "storage_refresh_ui";
    public const string STORAGE_REFRESH_UI_SINGLEPOS = "storage_refresh_ui_singlepos";
    /// <summary>
    /// Has a capital P inside; "storage_refresh_openpage" would be another key.
    /// </summary>
    public const string STORAGE_REFRESH_OPENPAGE = "storage_refresh_openPage";

    public const string MISSION_NOTIFY = "mission_notify";
    /// <summary>
    /// Shares its ending with mission_notify, but only equal texts match: handlers of one aren't
    /// called for the other, and a listener that needs both has to subscribe to both.
    /// </summary>
    public const string MISSION_UPDATENOTIFY = "mission_updatenotify";
    public const string MISSION_COMPLETE = "mission_complete";

    /// <summary>
    /// The text has an underscore between execute and mission that the name lacks, so it can't be
    /// had by lowering the name.
    /// </summary>
    public const string AUTO_EXECUTEMISSION = "auto_execute_mission";

    public const string MISSION_CHOOSE = "mission_choose";
    public const string MISSION_GETOTHER = "mission_get_other";

    /// <summary>
    /// Handlers of one name run in the order in which they were added, as AddNotification appends.
    /// Between names the order of the sends decides: if a result is sent first and this afterwards,
    /// all handlers of the result are done before the first one here starts.
    /// </summary>
    public const string EQUIP_REFRESH = "equip_refresh";
    public const string EQUIP_STRENGTHEN_RESULT = "equip_strengthen_result";
    public const string EQUIP_STRENGTHEN_UI = "equip_strengthen_ui";
    public const string EQUIP_REFINE_RESULT = "equip_refine_result";
    public const string EQUIP_WASH_LOCK = "equip_wash_lock";
    public const string EQUIP_WASH_RESULT = "equip_wash_result";
    public const string EQUIP_INHERIT_RESULT = "equip_inherit_result";
    public const string EQUIP_NEW_TIPS = "equip_new_tips";
    public const string EQUIP_FORGE_RESULT = "equip_forge_result";
    public const string EQUIP_HIDE_SELECT = "equip_hide_select";
    /// <summary>
    /// If a handler of this name ends its own node, listeners on that node that joined through
    /// Listen are silent from then on, even within the same send. A handler added directly to
    /// MessageController is still called, because the send goes through the array it began with.
    /// </summary>
    public const string EQUIP_OPERATEUI_CLOSE = "equip_operateui_close";
    public const string EQUIP_REFRESH_RED_POINT = "equip_refresh_red_point";
    public const string EQUIP_REFRESH_DECOMPOSE = "equip_refresh_decompose";
    public const string EQUIP_REBUILD_RESULT = "equip_rebuild_result";
    public const string EQUIP_ADVANCE_RESULT = "equip_advance_result";

    public const string GEM_LOAD_RESULT = "gem_load_result";
    public const string GEM_UNLOAD_RESULT = "gem_unload_result";
    public const string GEM_REFRESH_RED_POINT = "gem_refresh_red_point";
    /// <summary>
    /// A key apart from EQUIP_OPERATEUI_CLOSE; sending one doesn't reach those who wait for the
    /// other.
    /// </summary>
    public const string GEM_OPERATEUI_CLOSE = "gem_operateui_close";

    /// <summary>
    /// A handler that throws ends the send, and those added after it aren't called. A handler that
    /// may fail should catch its own exceptions if the others have to run regardless.
    /// </summary>
    public const string CHAT_REFRESH = "chat_refresh";
    public const string CHAT_REFUSED = "chat_refused";
    public const string CHAT_EMOJI = "chat_emoji";
    public const string CHAT_ITEM = "chat_item";
    public const string CHAT_SPEAKER = "chat_speaker";
    public const string CHAT_OTHER_UI = "chat_other_ui";
    public const string CHAT_MAINUI_ENABLE = "chat_mainui_enable";
    public const string CHAT_AUDIO_SPEECHTOTEXT = "chat_audio_speechtotext";
    /// <summary>
    /// The text says alreadyread, with a y that the name doesn't have.
    /// </summary>
    public const string CHAT_AUDIO_ALREADREAD = "chat_audio_alreadyread";

    public const string FRIEND_SEND_MSG = "friend_send_msg";
    public const string FRIEND_REFRESH_LIST = "friend_refresh_list";
    public const string FRIEND_RECOMMEND = "friend_recommend";
    public const string FRIEND_SELECT = "friend_select";
    /// <summary>
    /// Written without underscores, like RefreshTeamData further down. Whoever spells the text out
    /// has to keep its capitals.
    /// </summary>
    public const string REFRESH_SYSTEM_SETTING_PANEL = "RefreshSystemSettingPanel";
    /// <summary>
    /// The text is in capitals like the name, so "friend_toggle_redpoint" would find no handlers of
    /// this one.
    /// </summary>
    public const string FRIEND_TOGGLE_REDPOINT = "FRIEND_TOGGLE_REDPOINT";
    /// <summary>
    /// The text ends in content, without the last letter of the name.
    /// </summary>
    public const string FRIEND_CHAT_CONTENTY = "friend_chat_content";

    public const string PET_ATTRIBUTE_HP_CHANGE = "pet_attribute_hp_change";
    public const string PET_ATTRIBUTE_MP_CHANGE = "pet_attribute_mp_change";

    /// <summary>
    /// In this group the names mix capitals and small letters while the texts are all small, so
    /// nameof would give a different key. Start and end are separate keys that nothing ties
    /// together: whoever subscribes between the two hears only the end, and its handler has to cope
    /// without a start.
    /// </summary>
    public const string Cinema_Subtitle_Start = "cinema_subtitle_start";
    public const string Cinema_Subtitle_End = "cinema_subtitle_end";
    public const string Cinema_SubtitlePrinter_Start = "cinema_subtitleprinter_start";
    public const string Cinema_SubtitlePrinter_End = "cinema_subtitleprinter_end";
    public const string Cinema_CutScene_End = "cinema_cutscene_end";

    public const string MAIL_REFRESH = "mail_refresh";
    public const string MAIL_READ_CONTENT = "mail_read_content";
    public const string MAIL_SELECT = "mail_select";

    public const string TRANSFORMERS_SELECT_ITEM = "transformers_select_item";
    /// <summary>
    /// The text says select_refresh where the name says ITEM_REFRESH; search for both when tracing
    /// who uses it.
    /// </summary>
    public const string TRANSFORMERS_ITEM_REFRESH = "transformers_select_refresh";
    public const string TRANSFORMERS_REFRESH_STATE = "transformers_refresh_state";

    public const string GUIDE_REFRESH_TRANSFORMERS = "guide_refresh_transformers";

    /// <summary>
    /// This and the next two constants hold the same text and are therefore one notification: a
    /// send under one calls the handlers added under all three, and Notification.Name doesn't tell
    /// which was meant. A component that listens to two of them is called twice for one send. A
    /// switch on the name can't have two of them as case labels, since the compiler rejects equal
    /// ones.
    /// </summary>
    public const string MOUNT_REFRESH_DATA = "mount_refresh_data";
    public const string EXTERIOR_REFRESH_DATA = "mount_refresh_data";
    /// <summary>
    /// A text of its own would cut this off from listeners that subscribed under the mount or
    /// exterior constant, so look through the uses of all three before parting them.
    /// </summary>
    public const string WINGS_REFRESH_DATA = "mount_refresh_data";
    public const string MOUNT_REFRESH_BUTTONICON = "mount_refresh_buttonicon";

    /// <summary>
    /// The constant fixes only the key, not what travels with it. Before changing the content or
    /// parameters of a send, look up each listener of that name, as the compiler doesn't check that
    /// the two sides agree on types.
    /// </summary>
    public const string Shop_Buy_Success = "shop_buy_success";
    public const string Shop_Refresh_Limits = "shop_refresh_limits";
    public const string Shop_Charge_Success = "shop_charge_success";
    public const string Shop_Boss_Server = "shop_boss_server";
    public const string Shop_Jump_Charge = "shop_jump_charge";
    public const string Shop_Vip_Result = "shop_vip_result";
    public const string Shop_Reward_Package_Buy_Success = "shop_reward_package_buy_success";
    public const string Shop_Refresh_Red_Point = "shop_refresh_red_point";

    public const string TEHUI_CARD = "tehui_card";

    /// <summary>
    /// The text spells refresh in the usual way, unlike the name. Renaming the constant leaves the
    /// key as it is; changing the text makes a new key.
    /// </summary>
    public const string IDENTITY_RERFESH_EXP_LEVEL = "identity_refresh_exp_level";
    public const string IDENTITY_RERFESH_TRAIN_ATTR = "identity_refresh_train_attr";
    public const string IDENTITY_CHANGE_IDENTITY = "identity_change_identity";

    public const string PET_STATE_CHANGE = "pet_state_change";
    public const string PET_NAME_CHANGE = "pet_name_change";
    public const string PET_TRAIN_SHOW = "pet_train_show";
    public const string PET_TRAIN_SAVE = "pet_train_save";
    /// <summary>
    /// The text reads pet_fefine_success. Code that uses the constant agrees whatever the letters
    /// are; code that writes the text out has to copy them exactly.
    /// </summary>
    public const string PET_REFINE_SUCCESS = "pet_fefine_success";
    public const string PET_LEVEL_UP = "pet_level_up";
    public const string PET_SKILL_SELECT = "pet_skill_select";
    public const string PET_SKILL_REFRESH = "pet_skill_refresh";
    public const string PET_SKILL_UP = "pet_skill_up";
    public const string PET_HUANHUA = "pet_huanhua";
    public const string PET_DEAD = "pet_dead";
    public const string PET_REFRESH_RED_POINT = "pet_refresh_red_point";
    public const string PET_SKILL_EFFECT = "pet_skill_effect";
    public const string PET_HANDBOOK_RESULT = "pet_handbook_result";

    /// <summary>
    /// Sender depends on the way of sending: the module itself with BaseObject.Tell, null with
    /// Post. A handler that reads Sender has to allow for null unless it knows the sending code.
    /// </summary>
    public const string DUNGEON_EVENT_COMPLETE = "dungeon_event_complete";
    public const string DUNGEON_RESET_TIME = "dungeon_reset_time";
    public const string DUNGEON_RESET_UI = "dungeon_reset_ui";
    public const string DUNGEON_OVER = "dungeon_over";
    public const string DUNGEON_SYNC_TIME = "dungeon_sync_time";

    public const string WARGROUP_APPLYUI_REFRESH_WARGROUPLIST = "wargroup_applyui_refresh_wargrouplist";
    public const string WARGROUP_APPLYUI_APPLY_REFRESH = "wargroup_applyui_apply_refresh";

    /// <summary>
    /// Begins with wargrop_, as does WARGROUP_UI_OPEN_APPLYUI, so a filter on texts that begin with
    /// wargroup_ passes over both.
    /// </summary>
    public const string WARGROUP_APPLYUI_REFRESH_SEARCHLIST = "wargrop_applyui_refresh_searchlist";

    public const string WARGROUP_APPLYUI_SELECT_WARGROUP = "wargroup_applyui_select_wargroup";
    public const string WARGROUP_UI_REFRESH_DECLARATION = "wargroup_ui_refresh_declaration";
    public const string WARGROUP_UI_REFRESH_NAME = "wargroup_ui_refresh_name";

    public const string WARGROUP_UI_OPEN_APPLYUI = "wargrop_ui_open_applyui";

    public const string WARGROUP_UI_REFRESH_MEMBERUI = "wargroup_ui_refresh_memberui";
    public const string WARGROUP_UI_BUILD_REFRESH_DETAIL = "wargroup_ui_build_refresh_detail";
    public const string WARGROUP_UI_SETSKILL_REFRESH = "wargroup_ui_setskill_refresh";
    public const string WARGROUP_UI_LEARNSKILL_REFRESH = "wargroup_ui_learnskill_refresh";
    public const string WARGROUP_SETPOS_REFRESH = "wargroup_setpos_refresh";
    public const string WARGROUP_MEMBERUI_AUTOJOIN_REFRESH = "wargroup_memberui_autojoin_refresh";
    public const string WARGROUP_UI_REFRESH_MONEY = "wargroup_ui_refresh_money";
    public const string WARGROUP_REFRESH_ATTR = "wargroup_refresh_attr";
    public const string WARGROUP_REFRESH_SIGN_MSG = "wargroup_refresh_sign_msg";
    public const string WARGROUP_REFRESH_SIGN_BTN = "wargroup_refresh_sign_btn";
    public const string WARGROUP_REFRESH_WEAL_REDPOINT = "wargroup_refresh_weal_redpoint";
    public const string WARGROUP_REFRESH_SACRIFICEUI = "wargroup_refresh_sacrificeui";
    public const string WARGROUP_REFRESH_HISTORY = "wargroup_refresh_history";
    public const string WARGROUP_REFRESH_FIREUI = "wargroup_refresh_fireui";
    /// <summary>
    /// In capitals like its name, unlike the texts around it; a filter on small letters misses it.
    /// </summary>
    public const string WARGROUP_REFRESH_RIGHT_ANSWER = "WARGROUP_REFRESH_RIGHT_ANSWER";
    public const string WARGROUP_REFRESH_FIGHT_RANK = "wargroup_refresh_fight_rank";

    /// <summary>
    /// The texts of this group begin with runBusiness_, with a capital B.
    /// </summary>
    public const string RUNBUSINESS_REFRESH_COMMODITY = "runBusiness_refresh_commodity";
    public const string RUNBUSINESS_REFRESH_BUYCOUNT = "runBusiness_refresh_buy_count";
    /// <summary>
    /// The text ends in com_number where the name says CAR_NUM, and the next one in robber_number
    /// for ROB_NUM.
    /// </summary>
    public const string RUNBUSINESS_REFRESH_CAR_NUM = "runBusiness_refresh_com_number";
    public const string RUNBUSINESS_REFRESH_ROB_NUM = "runBusiness_refresh_robber_number";
    public const string RUNBUSINESS_REFRESH_MEMBER_STATE = "runBusiness_refresh_member_state";
    public const string RUNBUSINESS_STATE = "runBusiness_state";
    public const string RUNBUSINESS_STATE_FLOW_CAR = "runBusiness_state_flow_car";
    public const string RUNBUSINESS_CAR_SHIELD_CHANGE = "runBusiness_car_shield_change";

    public const string REFRESH_TEAM_DATA = "RefreshTeamData";

    public const string TEAM_CHANGEFOLLOW = "team_changefollow";
    public const string TEAM_CHANGECAPTAIN = "team_changecaptain";
    public const string TEAM_BORDER = "team_border";
    public const string TEAM_REFRESH_MEMBER_POS = "team_refresh_member_pos";
    public const string TEAM_CHANGE_MATCH = "team_change_match";
    public const string TEAM_REFRESH_TEAM_LIST = "team_refresh_team_list";
    public const string TEAM_TARGET_CHANGE = "team_target_change";
    public const string TEAM_SHOW_INVITE_PANEL = "team_show_invite_panel";
    public const string TEAM_REFRESH_TEAM_TARGET_DATA = "team_refresh_team_target_data";
    public const string TEAM_CHANGE_TEAM_MATCH = "team_change_team_match";
    /// <summary>
    /// The text says apply where the name has APPLAY.
    /// </summary>
    public const string TEAM_REFRESH_APPLAY_LIST = "team_refresh_apply_list";
    public const string TEAM_JOIN = "team_join";
    public const string TEAM_REFRESH_PLAYER_STATUS = "team_refresh_player_status";
    public const string TEAM_NOT_APPLIED = "team_not_applied";
    public const string TEAM_NOT_INVITED = "team_not_invited";

    public const string CLIMB_TOWER_INITIAL = "climb_tower_initial";
    public const string CLIMB_TOWER_REFRESH = "climb_tower_refresh";
    public const string CLIMB_TOWER_SWEEP_FINISH = "climb_tower_sweep_finish";
    public const string CLIMB_MUTIL_REFRESH_ITEM = "climb_mutil_refresh_item";

    public const string LIMIT_DUNGEON_REFRESH = "limit_dungeon_refresh";

    public const string ACTIVITY_REFRESH_ACTIVITYUI = "activity_refresh_activityui";
    public const string ACTIVITY_REFRESH_LIVENESSUI = "activity_refresh_livenessui";
    public const string ACTIVITY_SHOW_OPEN_STATE = "activity_show_open_state";
    public const string ACTIVITY_REFRESH_REMAINUI = "activity_refresh_remainui";

    /// <summary>
    /// Begins with redpakcet in name and text, the two below with redpacket; a search for one
    /// spelling doesn't find the other.
    /// </summary>
    public const string REDPAKCET_PUSH_NEW = "redpakcet_push_new";

    public const string REDPACKET_REFRESH_ALL_PACKAGE = "redpacket_refresh_all_package";
    public const string REDPACKET_REFRESH_ALL_PACKAGE_NUM = "redpacket_refresh_all_package_num";

    /// <summary>
    /// The text reads gfw_udpate_score, so a search for "update" finds the constant but not the
    /// key.
    /// </summary>
    public const string GFW_UPDATE_SCORE = "gfw_udpate_score";
    public const string HONOR_TITLE_REFRESH = "honor_title_refresh";

    public const string GLORY_LISTITEM_REFRESH = "glory_listitem_refresh";
    public const string GLORY_OPEN_REFRESH = "GLORY_OPEN_REFRESH";
    public const string GLORY_REFRESH_REDPOINT = "glory_refresh_redpoint";
    public const string GLORY_LEVEL_UP = "glory_level_up";

    public const string ACHIEVEMENT_REFRESH_REDPOINT = "achievement_refresh_redpoint";
    public const string RANK_REFRESH = "rank_refresh";

    public const string SHRINE_REFRESH_POINT = "shrine_refresh_point";
    public const string SHRINE_REFRESH_RANK = "shrine_refresh_rank";

    public const string MARKET_SELECT_MENU_ITEM = "market_select_menu_item";
    public const string MARKET_SELECT_SUB_ITEM = "market_select_sub_item";
    public const string MARKET_REFRESH_MINE_STALL = "market_refresh_mine_stall";
    public const string MARKET_REFRESH_OTHER_SALE = "market_refresh_other_sale";

    public const string FORTRESS_SIGN_UP = "fortress_sign_up";
    public const string FORTRESS_SIGN_CANCEL = "fortress_sign_cancel";
    public const string FORTRESS_REFRESH_RELIVE_POINT = "fortress_refresh_relive_point";
    public const string FORTRESS_REFRESH_GATE_HP = "fortress_refresh_gate_hp";

    public const string NOVITIATE_REFRESH_LIST = "novitiate_refresh_list";
    /// <summary>
    /// Holds the same text as NOVITIATE_REFRESH_LIST, so either send reaches the listeners of both.
    /// If a component listens under both constants, the array holds two handlers and one send calls
    /// it twice. Removing a handler under either name takes one entry out of that same array.
    /// </summary>
    public const string NOVITIATE_REFRESH_ACHIEVE = "novitiate_refresh_list";

    public const string GIFT_LEVEL_REFRESH = "gift_level_refresh";
    public const string GIFT_ONLINE_REFRESH = "gift_online_refresh";
    public const string GIFT_CUMULATE_LOGIN = "gift_cumulate_login";
    /// <summary>
    /// The text ends in revovery, which counts when it is written out.
    /// </summary>
    public const string GIFT_REWARD_RECOVERY = "gift_reward_revovery";
    public const string GIFT_REFRESH_REGISTER = "gift_refresh_register";
    public const string GIFT_REGISTER_CUMUL = "gift_register_cumul";
    public const string GIFT_MONEY_TREE = "gift_money_tree";
    public const string GIFT_MONEYTREE_CIRT = "gift_moneytree_cirt";
    public const string GIFT_WISHTREE_REFRESH = "gift_wishtree_refresh";
    /// <summary>
    /// The text is gift_backflow_refresh: one word for back flow, and an ending that the name
    /// leaves out.
    /// </summary>
    public const string GIFT_BACK_FLOW = "gift_backflow_refresh";
    public const string GIFT_JOURNEY_REFRESH = "gift_journey_refresh";
    public const string GIFT_JOURNEY_REFRESHITEM = "gift_journey_refreshItem";

    public const string PREFERENCE_REFRESH_STATUS = "preference_refresh_status";
    public const string PREFERENCE_REFRESH_PROGRESS = "preference_refresh_progress";
    public const string PREFERENCE_REFRESH_DATA = "preference_refresh_data";
    public const string PREFERENCE_REFRESH_POINT = "preference_refresh_point";

    public const string GIFT_DAY_TURNED = "gift_day_turned";
    public const string GIFT_CARD = "gift_card";
    public const string CARD_STATE = "card_state";
    public const string DAILY_GIFT = "daily_gift";
    public const string DAILYGIFT_CARD = "dailygift_card";
    public const string FREE_STATE = "free_state";
    public const string DAILYGIFT_STATE = "dailygift_state";
    /// <summary>
    /// The text ends in returnward, shorter than the name's RETURNREWARD.
    /// </summary>
    public const string GIFT_REFRESH_RETURNREWARD = "gift_refresh_returnward";
    public const string LEVELPOWERPURCHASE_SUCCESS = "levelpowerpurchase_success";
    public const string WORLD_BOSS_REFRESH = "world_boss_refresh";

    public const string BOSS_HOME_EXCHANGE_ITEM = "boss_home_exchange_item";
    public const string BOSS_HOME_REFRESH_TIME = "boss_home_refresh_time";
    public const string BOSS_HOME_RED_POINT = "boss_home_red_point";
    public const string BOSS_HOME_REFRESH_WATCH = "boss_home_refresh_watch";

    public const string GOD_WEAPON_REFRESH_RED_POINT = "god_weapon_refresh_red_point";
    public const string GOD_WEAPON_UPDATE_REFRESH = "god_weapon_update_refresh";

    /// <summary>
    /// Notifications aren't kept: a screen that opens after a send never hears of it and has to
    /// read the present state itself. Follow covers this by calling the refresh once at the start
    /// and then at each notification.
    /// </summary>
    public const string ARENA_REFRESH_DESTROY_TIME = "arena_refresh_destroy_time";
    public const string ARENA_REFRESH_INIT_TIME = "arena_refresh_init_time";
    public const string ARENA_REFRESH_END_TIME = "arena_refresh_end_time";
    public const string ARENA_REFRESH_UI = "arena_refresh_ui";

    public const string FANCY_DRESS_REFRESH_RED_POINT = "fancy_dress_refresh_red_point";
    public const string FANCY_DRESS_APPELLATION_UPDATE_REFRESH = "fancy_dress_appellation_update_refresh";
    public const string FANCY_DRESS_FASHION_UPDATE_REFRESH = "fancy_dress_fashion_update_refresh";
    public const string FANCY_DRESS_WINGS_UPDATE_REFRESH = "fancy_dress_wings_update_refresh";

    /// <summary>
    /// RegisterAllModule passes over EmblemModule outside test editions. Subscribing to these names
    /// works there all the same; the handlers just wait until something is sent.
    /// </summary>
    public const string EMBLEM_REFRESH_RED_POINT = "emblem_refresh_red_point";
    public const string EMBLEM_ACTIVATE = "emblem_activate";
    public const string EMBLEM_UPDATE = "emblem_update";
    public const string EMBLEM_UPDATE_LEVEL = "emblem_update_level";
    public const string EMBLEM_STONE_SELECT = "emblem_stone_select";
    public const string EMBLEM_STONE_REFRESH_STAGE = "emblem_stone_refresh_stage";
    public const string EMBLEM_STONE_ACTIVE = "emblem_stone_active";
    public const string EMBLEM_STONE_REFRESH_STRENGTHEN = "emblem_stone_refresh_strengthen";
    public const string EMBLEM_STONE_LINE_VISIBLE = "emblem_stone_line_visible";
    public const string EMBLEM_STONE_EFFECT = "emblem_stone_effect";

    public const string REFRESH_BUY_LEVELPOWER = "refresh_buy_levelpower";
    public const string REFRESH_LOOT_PLAYERNAME = "refresh_loot_playername";
    public const string REFRESH_LOOT_BUYNUM = "refresh_loot_buynum";
    public const string REFRESH_LOOT_UIINFO = "refresh_loot_uiinfo";

    public const string KILL_BOSS_SUCCESS = "kill_boss_success";

    public const string TEAM_BOSS_RANK_REFRESH = "team_boss_rank_refresh";
    /// <summary>
    /// A new name needs no registration: AddNotification makes the entry with the first handler,
    /// and RemoveNotification drops it with the last. The compiler rejects a second constant of the
    /// same name but not a second one with the same text, so search for the text before adding it.
    /// </summary>
    public const string TEAM_BOSS_REFRESH_RANKBUTTON = "team_boss_refresh_rankbutton";
}
