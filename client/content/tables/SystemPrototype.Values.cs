/*
 * Turns the texts of the System table into numbers, colours and marked-up strings. A getter finds
 * its row with Of, takes param, which may come from the translated texts, and parses it with the
 * invariant culture, so that "1.5" reads the same on every machine. Most getters parse anew on
 * each call; GetIntConfig and ContainExclusiveUI keep their results in FromTables, which drops
 * them when PrototypeManager.Version rises. Lookups by quality or NPC type compute the row id from
 * the first id of a run.
 */
using System.Globalization;

/// <summary>The settings' values. A missing row gives 0 or ""; a text where a number belongs throws.</summary>
public sealed partial class SystemPrototype
{
    const int QualityDesc = 10085;
    /// <summary>
    /// The one attribute type for which GetMaxAttribute looks up a limit; other types get -1
    /// without a lookup.
    /// </summary>
    const int MaxSpType = 3041;

    /// <summary>
    /// Begins empty and is filled by GetIntConfig one setting at a time; a change of the tables
    /// swaps in a new empty map, so old numbers don't outlive their rows.
    /// </summary>
    static readonly FromTables<Dictionary<EnumSystemIntParam, int>> _mapIntConfig = new(() => []);
    static readonly FromTables<int[]> listExclusiveUI = new(ReadExclusiveUI);

    public static int GetIntParam(int id) => SystemPrototype.Of(id) is { } row ? int.Parse(row.param, CultureInfo.InvariantCulture) : 0;

    public static float GetFloatParam(int id) =>
        SystemPrototype.Of(id) is { } row ? float.Parse(row.param, CultureInfo.InvariantCulture) : 0;

    public static string GetStringParam(int id) => SystemPrototype.Of(id)?.param ?? "";

    public static string GetStringConfig(int id) => GetStringParam(id);

    /// <summary>Six hexadecimal digits.</summary>
    public static string GetColorStringByColor(int id) => GetStringParam(id);

    public static int GetIntConfig(EnumSystemIntParam id)
    {
        // Zeros from missing or unreadable rows are kept too, so their log line comes once per
        // table version and not on each call.
        if (!_mapIntConfig.Value.TryGetValue(id, out int value)) _mapIntConfig.Value[id] = value = GetIntPrototype((int)id);
        return value;
    }

    /// <summary>0, and a line in the log, when the text is no number.</summary>
    public static int GetIntPrototype(int id)
    {
        if (SystemPrototype.Of(id) is not { } row) return 0;
        if (TryParse(row.param, out int value)) return value;
        LogCtrl.Error(" GetIntPrototype Error  " + row.param);
        return 0;
    }

    public static string GetColorStringByQuality(int quality) => GetStringParam(QualityRow(WhiteColor, quality));

    public static string GetColorStringByQuality(int quality, string name) => $"[{GetColorStringByQuality(quality)}]{name}[-]";

    public static Colour GetColorByQuality(int quality)
    {
        if (SystemPrototype.Of(QualityRow(WhiteColor, quality)) is not { param: var digits }) return Colour.White;
        // Two digits per channel: "FF8000" gives 255/255 = 1, 128/255 = about 0.5, and 0. Fewer
        // than six digits throw when the slice runs past the end.
        return new(Part(0), Part(2), Part(4));

        float Part(int start) => byte.Parse(digits.AsSpan(start, 2), NumberStyles.HexNumber, CultureInfo.InvariantCulture) / 255f;
    }

    /// <summary>
    /// Quality 1 reads row 10086 and quality 3 row 10088; 0 and below read row 10086 as well.
    /// </summary>
    public static string GetQualityDesc(int quality) => GetStringParam(QualityRow(QualityDesc + 1, quality));

    public static string GetNpcHeadIconByType(int type) => GetStringParam(NpcCommonHeadIcon + type);

    /// <summary>The most that an attribute can reach; -1 where there is no limit.</summary>
    public static int GetMaxAttribute(int type) =>
        type != MaxSpType || GetStringParam(Attirbute_Max_Sp) is not { Length: > 0 } text ? -1 : TryParse(text, out int value) ? value : 0;

    public static int GetBornDungeonId() => GetIntParam(BornDungeonId);

    /// <summary>Whether a screen (EnumUIType) closes others when it opens.</summary>
    public static bool ContainExclusiveUI(int uiType) => listExclusiveUI.Value.Contains(uiType);

    /// <summary>The glow of dropped equipment.</summary>
    public static int GetQualEffectId(int qual) => qual switch
    {
        3 => GetIntConfig(EnumSystemIntParam.EffectIDEquipBlue),
        4 => GetIntConfig(EnumSystemIntParam.EffectIDEquipPurple),
        5 => GetIntConfig(EnumSystemIntParam.EffectIDEquipOrange),
        6 => GetIntConfig(EnumSystemIntParam.EffectIDEquipGold),
        _ => 0,
    };

    /// <summary>
    /// Null or empty content comes back as it is, so that no bare colour marks appear.
    /// </summary>
    public static string GetMessageTipsString(string content) =>
        string.IsNullOrEmpty(content) ? content : $"[{GetStringParam((int)EnumSystemIntParam.MessageTipsColor)}]{content}[-]";

    /// <summary>Rows by quality begin with quality 1, which also stands for those below.</summary>
    static int QualityRow(int first, int quality) => first - 1 + Math.Max(quality, 1);

    /// <summary>
    /// An empty text counts as missing, which lets a caller tell an unset value from a real 0.
    /// </summary>
    static int IntOr(int id, int missing) =>
        GetStringParam(id) is { Length: > 0 } text ? int.Parse(text, CultureInfo.InvariantCulture) : missing;

    static bool TryParse(string text, out int value) => int.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out value);

    /// <summary>
    /// The empty array matters: FromTables notes the version only after this returns, so an
    /// exception let through would come again on each call. With it, the error is logged once per
    /// version and no screen counts as exclusive.
    /// </summary>
    static int[] ReadExclusiveUI()
    {
        string text = GetStringParam((int)EnumSystemIntParam.ExclusiveUI);
        try { return XmlUtil.ParseString<int>(text, XmlUtil.Commas); }
        catch (FormatException)
        {
            LogCtrl.Error(" Str Is Null " + text);
            return [];
        }
    }
}
