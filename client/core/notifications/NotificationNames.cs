/// <summary>
/// The names under which features tell each other about changes. Some names share one text: whoever listens to one of
/// them hears them all.
/// </summary>
public static partial class NotificationNames
{
    /// <summary>
    /// These are constants, so the compiler copies each text into the code that uses it. After a
    /// text changes here, assemblies that were built with the earlier text keep it until they are
    /// rebuilt. The compiler refuses a second constant of the same name in this partial class, but
    /// accepts a second one with the same text.
    /// </summary>
    public const string HTTP_URL = "http_url";
    public const string HTTP_ZIP = "http_zip";
    public const string HTTP_EXCEPTION = "http_exception";
    public const string HTTP_MSG_ERROR = "http_msg_error";

    public const string Login_HttpServer = "login_httpserver";
    public const string Login_GetServerList = "login_getserverlist";
    public const string Login_Notice = "login_notice";
    public const string Login_GetNotice = "login_getnotice";
    public const string Login_SDKLogin = "login_sdklogin";
    public const string Login_RefreshServerItem = "login_refreshserveritem";
    public const string Login_RefreshWait = "login_refreshwait";
    public const string Login_SDKLoginSuccess = "login_sdkloginsuccess";
    public const string Login_User_Accept_Protocol = "login_user_accept_protocol";
    public const string Login_IsIOSReview = "login_isIOSReview";

    /// <summary>
    /// C# strings differ when only their case differs, and this text mixes cases:
    /// "gametimecount_onesecond" would be another string. Passing the constant instead of a typed
    /// copy keeps sender and listener on the same text.
    /// </summary>
    public const string GAMETIMECOUNT_ONESECOND = "gameTimeCount_OneSecond";
    public const string GAMESCENE_CHANGECOMPLETE = "gameScene_ChangeComplete";
    public const string UI_OPEN = "ui_Open";
    public const string CLOSE_ALL_UI = "close_all_ui";
    public const string OPEN_MUTEX_UI = "open_mutex_ui";
    public const string CLOSE_MUTEX_UI = "close_mutex_ui";
    public const string SET_RANDOM_NAME = "set_random_name";
    public const string REFRESH_SELECTROLE_UI = "refresh_selectrole_ui";
    public const string HEAD_REFRESH_TARGET = "head_refresh_target";
    public const string CREAT_HEAD_UI = "create_head_ui";
    public const string DEL_HEAD_UI = "del_head_ui";
    public const string REFRESH_HEAD_UI = "refresh_head_ui";

    public const string SELECT_PLAYER = "select_player";
    /// <summary>
    /// This is a text of its own, so a handler that was added under SELECT_PLAYER alone isn't
    /// registered for it. A feature that reacts to both adds two entries to its Subscriptions, and
    /// one Clear drops both.
    /// </summary>
    public const string SELECT_PLAYER_AGAIN = "select_player_again";

    public const string CLEAR_SELECT_PLAYER = "clear_select_player";
    /// <summary>
    /// The text doesn't follow the constant's name, so a search for this notification by its text
    /// has to look for "start_skill_cd".
    /// </summary>
    public const string USER_CAST_SKILL = "start_skill_cd";
    public const string REFRESH_NORMAL_SKILL_ICON = "resfresh_normal_skill_icon";

    public const string REFRESH_ALL_SKILL_ICON = "refresh_all_skill_icon";
    public const string REFRESH_LEARN_SKILL = "refresh_learn_skill";
    /// <summary>
    /// Besides the suffix, the capital R sets this text apart from "refresh_learn_skill"; putting
    /// "_single" behind the text of REFRESH_LEARN_SKILL doesn't give it.
    /// </summary>
    public const string REFRESH_LEARN_SKILL_SINGLE = "Refresh_learn_skill_single";
    public const string REFRESH_SETTING_SKILL = "refresh_setting_skill";

    public const string OTHER_ENTITY_CAST_SKILL = "other_entity_cast_skill";
    public const string SKILLPANEL_LEARN_QIGONG = "skillpanel_learn_qigong";
    public const string SHOW_SKILLUI_FOR_CASTSKILL = "show_skillui_for_castskill";
    public const string SEND_SETTING_SKILL = "send_setting_skill";
    public const string SKILL_SETTING_SELECT_SKILL = "skill_setting_select_skill";
    public const string REFRESH_LEARN_XINFA = "refresh_learn_xinfa";
    public const string SHOW_HUD_NUM = "show_hud_num";
    public const string DEL_HUD_NUM = "del_hud_num";

    public const string CHOOSE_SCENE_OBJECT = "choose_scene_object";

    public const string CHANGE_SCENE = "change_scene";
    public const string ENTER_SCENE_OK = "enter_scene_ok";

    public const string USER_BUILD_END = "user_build_end";
    public const string USER_CHANGE_EQUIP = "user_change_equip";

    public const string REFRESH_USER_MONEY = "refresh_user_money";
    public const string REFRESH_USER_ATTRIBUTE = "refresh_user_attribute";
    public const string REFRESH_PET_ATTRIBUTE = "refresh_pet_attribute";
    public const string REFRESH_TARGET_ATTIBUTE = "refresh_target_attribute";

    /// <summary>
    /// The text names no SP: whoever meets "tween_player_attribute_change" while tracing
    /// notifications has to come back to this constant.
    /// </summary>
    public const string PLAYER_ATTRIBUTE_SP_CHANGE = "tween_player_attribute_change";

    public const string PLAYER_ATTRIBUTE_LEVEL_CHANGE = "player_attribute_level_change";
    public const string PLAYER_ATTRIBUTE_PEAK_LEVEL_CHANGE = "player_attribute_peak_level_change";
    public const string PLAYER_ATTRIBUTE_VIP_LEVEL_CHANGE = "player_attribute_gip_level_change";
    public const string PLAYER_ATTRIBUTE_HP_CHANGE = "player_attribute_hp_change";
    public const string PLAYER_ATTRIBUTE_MP_CHANGE = "player_attribute_mp_change";
    /// <summary>
    /// Shares its text with PLAYER_ATTRIBUTE_PK_MODE_CHANGE, so a handler can't tell from the name
    /// which of the two was meant. A switch with a case for each of these constants doesn't
    /// compile, because the case labels are equal.
    /// </summary>
    public const string PLAYER_ATTRIBUTE_CAMP_CHANGE = "player_attribute_camp_change";
    /// <summary>
    /// If a feature adds one handler to its Subscriptions under this name and under
    /// PLAYER_ATTRIBUTE_CAMP_CHANGE, the list holds the pair ("player_attribute_camp_change",
    /// handler) twice, and Clear asks for the removal of that same pair twice.
    /// </summary>
    public const string PLAYER_ATTRIBUTE_PK_MODE_CHANGE = "player_attribute_camp_change";
    public const string PLAYER_ATTRIBUTE_EXP_CHANGE = "player_attribute_exp_change";
    public const string PLAYER_ATTRIBUTE_PEAK_EXP_CHANGE = "player_attribute_peak_exp_change";
    public const string PLAYER_ATTRIBUTE_SKILLEXP_CHANGE = "player_attribute_skillexp_change";
    public const string PLAYER_ATTRIBUTE_FIGHT_CHANGE = "player_attribute_fight_change";
    public const string PLAYER_ATTRIBUTE_BINGGOLD_CHANGE = "player_attribute_binggold_change";

    public const string OTHER_PLAYER_ATTRIBUTE_HP_CHANGE = "other_player_attribute_binggold_change";
    public const string USER_BUFF_CHANGED = "user_buff_changed";
    public const string PLAYER_SHIELD_HP_CHANGE = "player_shield_hp_change";

    public const string DIALOGUE_REFRESH_CONTENT = "dialogue_refresh_content";

    public const string HANGUP_CHANGEDRUG = "HangUp_changeDrug";
    public const string HANGUP_REFRESH_SKILL = "hangup_refresh_skill";
    public const string HANGUP_REFRESH_DRUG = "hangup_refresh_drug";
    public const string HANGUP_REFRESH_SETTING = "hangup_refresh_setting";
    public const string HANGUP_REFRESH_STATE = "hangup_refresh_state";

    public const string SYSTEM_OPEN_FUNCTION = "system_open_function";

    public const string UPDATE_MESSAGE = "update_message";
    public const string UPDATE_PROGRESS_EXTRACT = "update_progerss_extract";
    public const string UPDATE_PROGRESS_SWITCH = "update_progerss_switch";
    public const string UPDATE_PROGRESS_DOWNLOAD = "update_progress_download";
    public const string UPDATE_PROGRESS_LOAD = "update_progress_load";
    public const string UPDATE_PROGRESS_CRC = "update_progress_crc";
    /// <summary>
    /// Not to be confused with UPDATE_PROGRESS_DOWNLOAD, which has the same words in another order:
    /// "update_download_progress" and "update_progress_download" are separate texts, each with its
    /// own listeners.
    /// </summary>
    public const string UPDATE_DOWNLOAD_PROGRESS = "update_download_progress";
    public const string UPDATE_DOWNLOAD_PROGRESS_DETAIL = "update_download_progress_detail";
    public const string UPDATE_ERROR_WINDOW = "update_error_window";
    /// <summary>Something to read before the update goes on.</summary>
    public const string UPDATE_NOTICE = "update_notice";
    public const string UPDATE_NO_WIFI_DOWNLOAD = "update_no_wifi_download";
    public const string UPDATE_RESOURCE_VERSION = "update_resource_version";
    public const string UPDATE_GET_CDN_ADDRESS = "update_get_cdn_address";
    public const string UPDATE_NOT_ENOUGH_STORAGE = "update_not_enough_storage";
    public const string UPDATE_CRC_CHECK = "update_crc_check";

    public const string FIND_PATH_LIST = "find_path_list";

    /// <summary>
    /// The text ends like that of FIND_PATH_LIST but is a different one: "map_refresh_path_list"
    /// here, "find_path_list" there.
    /// </summary>
    public const string MAP_REFRESH_USER_PATH = "map_refresh_path_list";
    /// <summary>
    /// The constant speaks of a point, the text of a member; in a trace this notification appears
    /// as "map_refresh_member_pos".
    /// </summary>
    public const string MAP_REFRESH_POINT_POS = "map_refresh_member_pos";
    public const string MAP_REFRESH_WORLD_TIPS = "map_refresh_world_tips";
    public const string MAP_REFRESH_WORLD = "map_refresh_world";
    public const string MAP_REFRESH_FORT = "map_refresh_fort";

    public const string KEYBOARD_REFRESH = "keyboard_refresh";
    public const string KEYBOARD_CLOSE = "keyboard_close";

    public const string MAIN_TOP_MENU_STATE = "main_top_menu_state";
    /// <summary>
    /// The whole of "main_top_menu_state" is the beginning of this text, so names have to be
    /// compared in full. A test by prefix would take this one for MAIN_TOP_MENU_STATE, just as it
    /// would take "map_refresh_world_tips" for MAP_REFRESH_WORLD.
    /// </summary>
    public const string MAIN_TOP_MENU_STATECHANGE = "main_top_menu_statechange";

    public const string COUNT_DOWN_FINISH = "count_down_finish";
    public const string MAINUI_REFRESH_USEDRUG = "mainui_refresh_usedrug";
    /// <summary>
    /// Begins with "update_" like the group from UPDATE_MESSAGE to UPDATE_CRC_CHECK, yet stands
    /// among the names for the main UI. The prefix alone therefore doesn't pick out that group.
    /// </summary>
    public const string UPDATE_NOVICEGUIDE = "update_noviceguide";
    public const string MAINUI_SHOWBUTTONGROUP = "mainUI_showButtonGroup";
    public const string NOVICEGUIDE_REFRESH = "noviceguide_refresh";

    public const string TIPS_SHOE_MESSAGE = "tips_show_message";

    public const string LANGUAGE_SELECT_REFRESH = "language_select_refresh";
    public const string PURCHASEGIFTUI_REFRESH = "purchasegiftui_refresh";
    public const string PUSHOPERATEINFO_REFRESH = "pushOperateInfo_refresh";
    public const string FOSTERREBATE_ITEM_REFRESH = "FosterRebate_Item_refresh";

    public const string UI_LINERENDER = "ui_linerender";
    public const string UP_STATSGAMEINFO = "up_statsgameinfo";
}
