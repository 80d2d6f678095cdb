/// <summary>Names in the messages of the server, which knows rows but not the player's language.</summary>
public static partial class LocalizationConfig
{
    public const string EVENT_EXTEND = "_EVENT_", ITEM_EXTEND = "_ITEM_", TITLE_EXTEND = "_TITLE_", EQUIP_EXTEND = "_EQUIP_",
        SCENE_EXTEND = "_SCENE_", MSG_EXTEND = "_MESSAGE_", SCENE_GLORY = "_GLORY_", SCENE_CLIMB = "_CLIMB_",
        NPC_Name = "_NPCNAME_", WARGOURP_JOB = "_WARGROUPJOB_", WARGOURP_BUILDING = "_WARGROUPBUILDING_",
        IDENTITY_EXTEND = "_IDENTITY_", FORT_EXTEND = "_FORT_", SYS_EXTEND = "_SYSCONFIG_", MAKE_TEAM = "_MAKETEAM_";

    /// <summary>The first token that a text holds decides. What stands around the number is left out.</summary>
    static readonly (string Token, Func<string, string?> Expand)[] tokens =
    [
        (EVENT_EXTEND, text => After(EVENT_EXTEND, text).Split(':') is [var kind, var id]
            && int.TryParse(kind, out int bid) && int.TryParse(id, out int sid)
            ? Utilities.GetItemDataInfo(bid, sid, 1)?.Name : null),
        Row<ItemPrototype>(ITEM_EXTEND, item => SystemPrototype.GetColorStringByQuality(item.Quality, item.Name)),
        Row<HonorTitlePrototype>(TITLE_EXTEND),
        Row<EquipPrototype>(EQUIP_EXTEND),
        Row<SceneMapPrototype>(SCENE_EXTEND),
        Number(MSG_EXTEND, LangStringDefine.GetString),
        Row<GloryPrototype>(SCENE_GLORY),
        Row<ClimbTowerPrototype>(SCENE_CLIMB),
        (MAKE_TEAM, MakeTeam),
        Only<NPCPrototype>(NPC_Name),
        Only<WarGroupPowerPrototype>(WARGOURP_JOB),
        Only<WarGroupBuildPrototype>(WARGOURP_BUILDING),
        Only<IdentityPrototype>(IDENTITY_EXTEND),
        Only<FortressPrototype>(FORT_EXTEND),
        Only<SystemPrototype>(SYS_EXTEND, setting => setting.param),
    ];

    /// <summary>Puts names in place of tokens like "_ITEM_120"; a text that isn't meant so, like a player's name, stays as it is.</summary>
    public static string AnalyzeSystemMessage(string str)
    {
        foreach (var (token, expand) in tokens)
            if (str.Contains(token, StringComparison.Ordinal)) return expand(str) ?? str;
        return str;
    }

    /// <summary>The token that tells of a team looking for members.</summary>
    public static string GetMakeTeamString(int msgId, int id, int count, int minLv, int maxLv, string ext) =>
        $"{MAKE_TEAM}{msgId},{id},{count},{minLv},{maxLv},{ext}";

    /// <summary>The number follows the token, anywhere in the text. Without such a row the text stays.</summary>
    static (string, Func<string, string?>) Row<T>(string token, Func<T, string>? name = null) where T : BasePrototype =>
        (token, text => int.TryParse(After(token, text), out int id) ? Name(id, name) : null);

    /// <summary>The text is the token and the number. Without such a row the number is left.</summary>
    static (string, Func<string, string?>) Only<T>(string token, Func<T, string>? name = null) where T : BasePrototype =>
        Number(token, id => Name(id, name) ?? id.ToString());

    static (string, Func<string, string?>) Number(string token, Func<int, string> name) =>
        (token, text => int.TryParse(text.Replace(token, ""), out int id) ? name(id) : null);

    static string? Name<T>(int id, Func<T, string>? name = null) where T : BasePrototype =>
        PrototypeManager.Instance.GetPrototype<T>(id) is { } row ? name?.Invoke(row) ?? row.Name : null;

    static string After(string token, string text) => text.Replace(token, "|").Split('|')[1];

    static string? MakeTeam(string text) =>
        text.Replace(MAKE_TEAM, "").Split(',') is [var message, var target, var count, var least, var most, var link] &&
        int.TryParse(message, out int msgId) && int.TryParse(target, out int id)
            && TeamTargetPrototype.Of(id) is { } row
            ? LangStringDefine.GetString(msgId, row.idName, count, least, most, link) : null;
}
