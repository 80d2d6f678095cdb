/// <summary>The file names of the packages that the whole game shares; all lie in the data folder.</summary>
public static class ResourceAssetbundleDefine
{
    /// <summary>
    /// AssetBundleManager uses such a name as it stands: as the key of an open package, for the
    /// lookup in the version info and, through PackageFolder.Local, to find the file. Whoever
    /// changes one has to change the content with it.
    /// </summary>
    public static readonly string PKG_CONFIG = "pkg_config.dud";
    public static readonly string PKG_SHADER = "pkg_shader.dud";
    public static readonly string PKG_AUDIO_BGM = "pkg_audio_bgm.dud";
    public static readonly string PKG_AUDIO_UI = "pkg_audio_ui.dud";
    public static readonly string PKG_AUDIO_EFFECT = "pkg_audio_effect.dud";
    public static readonly string PKG_AUDIO_MOVIE = "pkg_audio_movie.dud";
    public static readonly string PKG_FONT = "pkg_font.dud";
    /// <summary>
    /// LoadUI opens this one and PKG_UI_CONTROL at their first use and keeps them in uiabs, outside
    /// the reference counts, so UnloadAssetBundle does not reach them there.
    /// </summary>
    public static readonly string PKG_UI_PANEL = "pkg_ui_panel.dud";
    public static readonly string PKG_UI_CONTROL = "pkg_ui_control.dud";
    public static readonly string PKG_UI_LUA = "pkg_ui_lua.dud";
    /// <summary>
    /// GetUITexturePath derives the package of the shown language from this name. A picture missing
    /// there is looked up here, but LoadCNUITexture does not open the package itself: LoadAtlas has
    /// to run first.
    /// </summary>
    public static readonly string PKG_UI_TEXTURE = "pkg_ui_texture.dud";
    /// <summary>
    /// The atlas packages are opened through the list interfacePackages, so a new one has to be
    /// entered there, too. One that the version info lacks is passed over silently.
    /// </summary>
    public static readonly string PKG_ATLAS_COMMON = "pkg_atlas_common.dud";
    public static readonly string PKG_ATLAS_CREATEPLAYER = "pkg_atlas_createplayer.dud";
    public static readonly string PKG_ATLAS_EMOJI = "pkg_atlas_emoji.dud";
    public static readonly string PKG_ATLAS_HUODONG = "pkg_atlas_huodong.dud";
    public static readonly string PKG_ATLAS_MAIL = "pkg_atlas_mail.dud";
    public static readonly string PKG_ATLAS_MAIN = "pkg_atlas_main.dud";
    public static readonly string PKG_ATLAS_MISSION = "pkg_atlas_mission.dud";
    public static readonly string PKG_ATLAS_MOUNTS = "pkg_atlas_mounts.dud";
    public static readonly string PKG_ATLAS_PET = "pkg_atlas_pet.dud";
    public static readonly string PKG_ATLAS_SKILL = "pkg_atlas_skill.dud";
    public static readonly string PKG_ATLAS_TEAM = "pkg_atlas_team.dud";
    public static readonly string PKG_ATLAS_XUNLU = "pkg_atlas_xunlu.dud";
    public static readonly string PKG_ATLAS_LOADINGFRAME = "pkg_atlas_loadingframe.dud";
    /// <summary>
    /// GetRoleBatch chooses a role package by the folder in the model's path: one containing
    /// Role\Mount gives pkg_role_mount.dud. Case and backslashes count.
    /// </summary>
    public static readonly string PKG_ROLE_ANIMATOR = "pkg_role_animator.dud";
    public static readonly string PKG_ROLE_COLLECT = "pkg_role_collect.dud";
    public static readonly string PKG_ROLE_MONSTER = "pkg_role_monster.dud";
    public static readonly string PKG_ROLE_MOUNT = "pkg_role_mount.dud";
    public static readonly string PKG_ROLE_NPC = "pkg_role_npc.dud";
    public static readonly string PKG_ROLE_PET = "pkg_role_pet.dud";
    public static readonly string PKG_ROLE_PLAYER = "pkg_role_player.dud";
    public static readonly string PKG_ROLE_TEST = "pkg_role_test.dud";
    public static readonly string PKG_ROLE_WEAPON = "pkg_role_weapon.dud";
    public static readonly string PKG_ROLE_WINGS = "pkg_role_wings.dud";
    public static readonly string PKG_ROLE_DROP = "pkg_role_drop.dud";
    public static readonly string PKG_SCENE_COMMON_EFFECTS = "pkg_scene_common_effects.dud";
    public static readonly string PKG_SCENE_COMMON_PREFABS = "pkg_scene_common_prefabs.dud";
    public static readonly string PKG_LUA_HOTFIX = "pkg_lua_hotfix.dud";
}
