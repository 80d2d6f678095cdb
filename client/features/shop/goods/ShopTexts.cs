using static LangStringDefine;

/// <summary>What the shop says about its goods.</summary>
public static class ShopTexts
{
    const int levelMet = 5621, levelUnmet = 5622;
    const int leftAtAll = 5618, leftOnce = 5604, leftToday = 5605, leftThisWeek = 5606, leftThisMonth = 5627, beforeFirstScope = 5622;
    const int bought = 5610, boughtSome = 5611, allBought = 5612;
    const int boughtToday = 5613, boughtThisWeek = 5614, dayBought = 5615, weekBought = 5616;

    public static string Description(ShopPrototype row)
    {
        var tables = PrototypeManager.Instance;
        if (row.Bid != (int)EnumBID.Equip || tables.GetPrototype<EquipPrototype>(row.Sid) is not { } piece)
        {
            int level = row.Bid == (int)EnumBID.Item ? tables.GetPrototype<ItemPrototype>(row.Sid)?.level ?? 0 : 0;
            return $"{row.Item?.Desc}\n{LevelLine(Math.Max(1, level))}";
        }
        var ranges = piece.Value.Select(range =>
            $"{tables.GetPrototype<InitPrototype>(range.Key)?.Name}       {range.Value[0]} ~ {range.Value[1]}\n");
        string race = GetString(piece.Race switch { 1 => EquipForFirstRace, 2 => EquipForSecondRace, _ => EquipForAll });
        string profession = EquipModule.GetProfessionPrototype(piece.Profession, EnumSex.Male)?.Name ?? "";
        return string.Concat(ranges) + LevelLine(piece.Level)
            + $"\n{UIUtility.GetConditionStr(race, EquipModule.Instance.IsYourRace(piece.Race))} "
            + UIUtility.GetConditionStr(profession, piece.FitsProfession);
    }

    public static string Limit(ShopPrototype row)
    {
        if (row.NumLimit < 1) return "";
        if (row.IsSoldOut) return Lang.ShopSoldOut;
        int text = row.RefreshType switch { 0 => leftOnce, 1 => leftToday, 2 => leftThisWeek, 3 => leftThisMonth, _ => leftAtAll };
        return GetString(text, row.Remaining, GetString(beforeFirstScope + Math.Max(1, (int)row.LimitRange)));
    }

    public static void TellBought(ShopPrototype row, GCBuyGoodsResult reply)
    {
        var (tip, lastTip) = row.RefreshType switch
        {
            1 => (boughtToday, dayBought),
            2 => (boughtThisWeek, weekBought),
            -1 => (bought, ShopSoldOut),
            _ => (boughtSome, allBought),
        };
        if (!reply.HasBuyNum || tip == bought) MessageTipsManager.ShowMessage(bought, row.Item?.Name);
        else MessageTipsManager.ShowMessage(tip, reply.BuyNum, row.Item?.Name, row.Remaining);
        if (reply.HasBuyNum && row.IsSoldOut) MessageTipsManager.ShowMessage(lastTip);
    }

    static string LevelLine(int level) => GetString(EntityManager.User?.level >= level ? levelMet : levelUnmet, level);
}
