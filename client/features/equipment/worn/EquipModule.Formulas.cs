using System.Globalization;
using Engine.UI;

/// <summary>
/// The arithmetic of upgrades. "Lianjin" is strengthening and "Qianghua" refining. The two ways to strengthen a value round
/// differently in single precision, and each has its users.
/// </summary>
public sealed partial class EquipModule
{
    const float rateUnit = 10000;

    /// <param name="isShowAdd">Adds the rise over the level below in brackets.</param>
    public static string CalculateStrengthenString(int value, int sLevel, bool isShowAdd)
    {
        if (sLevel == 0) return $"{value}";
        if (StrengthenRow(sLevel) is null) return "";
        int now = Strengthened(value, sLevel);
        return isShowAdd ? $"{now} (+{now - Strengthened(value, sLevel - 1)})" : $"{now}";
    }

    public static int Strengthened(int value, int sLevel) =>
        StrengthenRow(sLevel) is { } row ? (int)MathF.Floor((row.AddRate / rateUnit + 1) * value) + row.FixVal : value;

    /// <summary>What strengthening adds.</summary>
    public static int CalculateLianjin(int value, int sLevel) =>
        StrengthenRow(sLevel) is { } row ? (int)MathF.Floor(value / rateUnit * row.AddRate) + row.FixVal : 0;

    /// <summary>What refining adds.</summary>
    public static int CalculateQianghua(int key, int group, int rLevel) =>
        EquipRefinePrototype.Of(group, rLevel)?.Value.GetValueOrDefault(key) ?? 0;

    public static long CalculateRefine(int key, long value, int group, int refineLv) => value + CalculateQianghua(key, group, refineLv);

    /// <summary>A lit star for every ten levels, and dark ones up to the most.</summary>
    public static void ShowEquipRefineStars(Sprite[] sps, int refineLevel, int maxLevel)
    {
        const int levelsPerStar = 10;
        for (int i = 0; i < sps.Length; i++)
        {
            bool lit = i < refineLevel / levelsPerStar;
            sps[i].Node.Active = lit || i < maxLevel / levelsPerStar;
            UIAtlasManager.SetSpriteName(sps[i], lit ? "tips_icon_star" : "tips_icon_stardi");
        }
    }

    /// <summary>The values that washing can bring, sorted, for each attribute; the first row that names one decides.</summary>
    public static Dictionary<int, List<int>> MergeWash(int equipId)
    {
        var ranges = new Dictionary<int, List<int>>();
        foreach (var (key, values) in EquipWashPrototype.For(equipId).SelectMany(row => row.GetDict())) ranges.TryAdd(key, values);
        return ranges;
    }

    /// <summary>Each fifth of a range has the colour of a quality.</summary>
    public static string GetWashColorString(int curKey, int curValue, Dictionary<int, List<int>> dict)
    {
        const string plain = "ffffff";
        if (dict.GetValueOrDefault(curKey) is not [var least, .., var most]) return plain;
        int quality = ((float)(curValue - least) / (most - least)) switch
        {
            < 0 => 0, < .2f => 1, < .4f => 2, < .6f => 3, < .8f => 4, <= 1 => 5, _ => 0,
        };
        return quality == 0 ? plain : SystemPrototype.GetColorStringByQuality(quality);
    }

    /// <summary>Every locked line costs as much again.</summary>
    public static int GetWashCostNum(EquipInfo info, EquipPrototype ep) =>
        ep.WashCost.ElementAtOrDefault(2) * (1 + info.saveWashInfoListList.Count(line => line.IsLock == 1));

    public static bool IsAllRebuildMax(EquipInfo info, EquipPrototype ep) =>
        !info.charAttrList.Any(attribute => ep.Value.GetValueOrDefault(attribute.Key) is [_, var most, ..] && attribute.Value < most);

    /// <summary>Whether it has anything to pass on.</summary>
    public static bool IsCanInherit(EquipInfo info) => info.Slevel != 0 || info.Rlevel != 0 || info.saveWashInfoListList.Count > 0;

    /// <summary>The player has put work or luck into it.</summary>
    public static bool IsUpgraded(EquipInfo info) => IsCanInherit(info) || info.SkillID > 0;

    /// <summary>The question before upgraded pieces are given up, which names them.</summary>
    public static string PartingWith(params IEnumerable<EquipInfo> pieces) =>
        Lang.Equip_Sale_Tips.With(string.Join(" · ", pieces.Select(piece => piece.Row().ColouredName()).Distinct()));

    /// <summary>In bound jade, for inheriting onto a piece of that row.</summary>
    public static int CalculateInheritCost(EquipPrototype? ep)
    {
        const int perGrade = 3001, perQuality = 3002, freeGrades = 4, freeQualities = 3;
        if (ep is null) return 0;
        return SystemPrototype.GetIntParam(perGrade) * Math.Max(0, ep.ValueLevel - freeGrades)
            + SystemPrototype.GetIntParam(perQuality) * Math.Max(0, ep.Quality - freeQualities);
    }

    public static List<EquipInfo> GetEquipsInPackageByPart(EnumEquipPartType part, int limitLevel, EnumEquipOperateUIType t) =>
        BagPieces.FindAll(piece => piece.Row() is { FitsProfession: true } row && row.Part == part && row.ValueLevel <= limitLevel
            && row.IsCanCultivate(t) && (t != EnumEquipOperateUIType.Inherit || IsCanInherit(piece)));

    /// <summary>The piece of a chat link, from its fields joined by bars; none when they are no piece's.</summary>
    public static EquipInfo? ParseFromString(string str)
    {
        const string none = "0";
        if (str.Split('|') is not [_, var sid, var slevel, var rlevel, var washed, var skill, var values, var makeType, var maker, ..])
            return null;
        try
        {
            var info = new EquipInfo { Sid = Number(sid), Slevel = Number(slevel), Rlevel = Number(rlevel), SkillID = Number(skill) };
            foreach (var (key, value) in Pairs(washed)) info.AddSaveWashInfoList(new() { AttrId = key, AttrVal = value });
            foreach (var (key, value) in Pairs(values)) info.AddCharAttr(new() { Key = key, Value = value });
            if (makeType != none) info.MakeType = Number(makeType);
            if (maker != none) info.MakerName = maker;
            return info;
        }
        catch (Exception e) when (e is FormatException or OverflowException) { return null; }

        static int Number(string text) => int.Parse(text, CultureInfo.InvariantCulture);

        static IEnumerable<(int, int)> Pairs(string text) => (text == none ? "" : text).Split('=', StringSplitOptions.RemoveEmptyEntries)
            .Select(pair => pair.Split('#') is [var key, var value] ? (Number(key), Number(value)) : throw new FormatException());
    }

    public static ItemDataInfo? GetItemDataInfo(int sid, int num)
    {
        var info = Utilities.GetItemDataInfo((int)EnumBID.Equip, sid, num);
        if (info is null) LogCtrl.Debug($"在装备表中找不到:{sid}");
        return info;
    }

    public static ProfessionChoicePrototype? GetProfessionPrototype(EnumProfession pro, EnumSex sex) =>
        CharacterHelp.Instance.GetProfessionProType((int)sex, (int)pro);

    static EquipStrengthenPrototype? StrengthenRow(int level)
    {
        var row = EquipStrengthenPrototype.Of(level);
        if (row is null && level != 0) LogCtrl.Error($"错误的装备强化等级：{level}");
        return row;
    }
}
