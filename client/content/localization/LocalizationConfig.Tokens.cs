/// <summary>Names in the messages of the server, which knows rows but not the player's language.</summary>
public static partial class LocalizationConfig
{
    public const string MAKE_TEAM = "_MAKETEAM_";

    /// <summary>The first token that a text holds decides. What stands around the number is left out.</summary>
    static readonly (string Token, Func<string, string?> Expand)[] tokens =
    [
        ("_EVENT_", text => After("_EVENT_", text).Split(':') is [var kind, var id] && int.TryParse(id, out int number) ? RewardName(kind, number) : null),
        Row<ItemPrototype>("_ITEM_", item => SystemPrototype.GetColorStringByQuality(item.Quality, item.Name)),
        Row<HonorTitlePrototype>("_TITLE_"),
        Row<EquipPrototype>("_EQUIP_"),
        Row<SceneMapPrototype>("_SCENE_"),
        Number("_MESSAGE_", LangStringDefine.GetString),
        Row<GloryPrototype>("_GLORY_"),
        Row<ClimbTowerPrototype>("_CLIMB_"),
        (MAKE_TEAM, MakeTeam),
        Only<NPCPrototype>("_NPCNAME_"),
        Only<WarGroupPowerPrototype>("_WARGROUPJOB_"),
        Only<WarGroupBuildPrototype>("_WARGROUPBUILDING_"),
        Only<IdentityPrototype>("_IDENTITY_"),
        Only<FortressPrototype>("_FORT_"),
        Only<SystemPrototype>("_SYSCONFIG_", setting => setting.param),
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

    static string? RewardName(string kind, int id) => kind switch
    {
        "2000" => Name<InitPrototype>(id),
        "4000" => Name<ItemPrototype>(id),
        "5000" => Name<EquipPrototype>(id),
        "8000" or "9000" => Name<NPCPrototype>(id),
        _ => null,
    };

    static string After(string token, string text) => text.Replace(token, "|").Split('|')[1];

    static string? MakeTeam(string text) =>
        text.Replace(MAKE_TEAM, "").Split(',') is [var message, var target, var count, var least, var most, var link] &&
        int.TryParse(message, out int msgId) && int.TryParse(target, out int id) && PrototypeManager.Instance.GetPrototype<TeamTargetPrototype>(id) is { } row
            ? LangStringDefine.GetString(msgId, row.idName, count, least, most, link) : null;
}
