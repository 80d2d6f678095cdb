using System.Globalization;

/// <summary>The settings' values. A missing row gives 0 or ""; a text where a number belongs throws.</summary>
public sealed partial class SystemPrototype
{
    const int QualityDesc = 10085;
    const int MaxSpType = 3041;

    static readonly FromTables<Dictionary<EnumSystemIntParam, int>> _mapIntConfig = new(() => []);
    static readonly FromTables<Dictionary<int, int>> openLevelDic = new(ReadOpenLevels);
    static readonly FromTables<int[]> listExclusiveUI = new(ReadExclusiveUI);

    public static int GetIntParam(int id) => Find(id) is { } row ? int.Parse(row.param, CultureInfo.InvariantCulture) : 0;

    public static float GetFloatParam(int id) => Find(id) is { } row ? float.Parse(row.param, CultureInfo.InvariantCulture) : 0;

    public static string GetStringParam(int id) => Find(id)?.param ?? "";

    public static string GetStringConfig(int id) => GetStringParam(id);

    /// <summary>Six hexadecimal digits.</summary>
    public static string GetColorStringByColor(int id) => GetStringParam(id);

    public static int GetIntConfig(EnumSystemIntParam id)
    {
        if (!_mapIntConfig.Value.TryGetValue(id, out int value)) _mapIntConfig.Value[id] = value = GetIntPrototype((int)id);
        return value;
    }

    /// <summary>0, and a line in the log, when the text is no number.</summary>
    public static int GetIntPrototype(int id)
    {
        if (Find(id) is not { } row) return 0;
        if (TryParse(row.param, out int value)) return value;
        LogCtrl.Error(" GetIntPrototype Error  " + row.param);
        return 0;
    }

    /// <summary>Bag slots that are open from the start.</summary>
    public static int GetInitPackageNum() => IntOr(InitPackageNum, 0);

    public static int GetMaxPackageNum() => IntOr(MaxPackageNum, 100);

    /// <summary>The kind of money that opens a bag slot, and its price.</summary>
    public static int GetOpenPackageNumCost(out int cost)
    {
        cost = 0;
        if (GetStringParam(OpenPackageCost).Split(XmlUtil.Commas) is not [var money, var price]) return 0;
        cost = int.Parse(price, CultureInfo.InvariantCulture);
        return int.Parse(money, CultureInfo.InvariantCulture);
    }

    /// <summary>How many bag slots open at which level.</summary>
    public static Dictionary<int, int> GetAutoOpenPackageLevel() => openLevelDic.Value;

    /// <summary>Bag slots that the player's next levels will open.</summary>
    public static int GetFreeOpenPackageNum()
    {
        int level = EntityManager.User?.level ?? 0;
        return GetAutoOpenPackageLevel().Sum(entry => entry.Key > level ? entry.Value : 0);
    }

    public static string GetColorStringByQuality(int quality) => GetStringParam(QualityRow(WhiteColor, quality));

    public static string GetColorStringByQuality(int quality, string name) => $"[{GetColorStringByQuality(quality)}]{name}[-]";

    public static Colour GetColorByQuality(int quality)
    {
        if (Find(QualityRow(WhiteColor, quality)) is not { param: var digits }) return Colour.White;
        return new(Part(0), Part(2), Part(4));

        float Part(int start) => byte.Parse(digits.AsSpan(start, 2), NumberStyles.HexNumber, CultureInfo.InvariantCulture) / 255f;
    }

    public static string GetQualityDesc(int quality) => GetStringParam(QualityRow(QualityDesc + 1, quality));

    public static string GetNpcHeadIconByType(int type) => GetStringParam(NpcCommonHeadIcon + type);

    /// <summary>The row of a profession by its number; the icons of its portrait stand in it.</summary>
    public static ProfessionChoicePrototype? GetProfessionData(int type) => PrototypeManager.Instance.GetPrototype<ProfessionChoicePrototype>(ProfessionIcon + type);

    public static string GetProfessionHeadIconByType(int type) => GetProfessionData(type)?.Icon ?? "";

    /// <summary>The mark of an identity; empty without one.</summary>
    public static string GetIdentityIcon(int identityId) =>
        identityId > 0 && PrototypeManager.Instance.GetPrototype<PkModePrototype>(identityId) is { } row ? row.Icon : "";

    /// <summary>What a change of the inner path costs.</summary>
    public static CostItemHelper.CostItem? GetChangeQigongCost() =>
        Find(ChangeQigongCost) is { } row ? CostItemHelper.CostItem.Read(row.param) : null;

    /// <summary>The effect under a selected target.</summary>
    public static int GetTargetCampEffectId(EnumCamp camp) => camp switch
    {
        EnumCamp.UnFriendly => IntOr(TargetUnFriendCampEff, 0),
        EnumCamp.Friendly => IntOr(TargetFriendCampEff, 0),
        EnumCamp.Neutral => IntOr(TargetNeutralCampEff, 0),
        _ => 0,
    };

    public static int GetSwitchTargetMaxDistance() => IntOr(SwitchTargetMaxDistance, 10);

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

    public static string GetMessageTipsString(string content) =>
        string.IsNullOrEmpty(content) ? content : $"[{GetStringParam((int)EnumSystemIntParam.MessageTipsColor)}]{content}[-]";

    static SystemPrototype? Find(int id) => PrototypeManager.Instance.GetPrototype<SystemPrototype>(id);

    /// <summary>Rows by quality begin with quality 1, which also stands for those below.</summary>
    static int QualityRow(int first, int quality) => first - 1 + Math.Max(quality, 1);

    static int IntOr(int id, int missing) => GetStringParam(id) is { Length: > 0 } text ? int.Parse(text, CultureInfo.InvariantCulture) : missing;

    static bool TryParse(string text, out int value) => int.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out value);

    static Dictionary<int, int> ReadOpenLevels()
    {
        var slots = new Dictionary<int, int>();
        foreach (string piece in GetStringParam(OpenPackageLevel).Split('|'))
            if (piece.Split(XmlUtil.Commas) is [var level, var count])
                slots.Add(int.Parse(level, CultureInfo.InvariantCulture), int.Parse(count, CultureInfo.InvariantCulture));
        return slots;
    }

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
