using static LangStringDefine;

/// <summary>What the shop says about its goods.</summary>
public static class ShopTexts
{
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
        string people = UIUtility.GetConditionStr(race, EquipModule.Instance.IsYourRace(piece.Race));
        return $"{string.Concat(ranges)}{LevelLine(piece.Level)}\n{(piece.Wearer == "" ? people : $"{people} · {piece.Wearer}")}";
    }

    public static string Limit(ShopPrototype row)
    {
        if (row.NumLimit < 1) return "";
        if (row.IsSoldOut) return Lang.ShopSoldOut;
        string text = row.RefreshType switch
        {
            0 => Lang.ShopLeftOnce,
            1 => Lang.ShopLeftToday,
            2 => Lang.ShopLeftThisWeek,
            3 => Lang.ShopLeftThisMonth,
            _ => Lang.ShopLeftAtAll,
        };
        string whose = row.LimitRange switch
        {
            EnumShopLimitType.Wargroup => Lang.ShopLimitGroup,
            EnumShopLimitType.Server => Lang.ShopLimitServer,
            _ => Lang.ShopLimitYou,
        };
        return text.With(row.Remaining, whose);
    }

    public static void TellBought(ShopPrototype row, GCBuyGoodsResult reply)
    {
        var (tip, lastTip) = row.RefreshType switch
        {
            1 => (ShopBoughtToday, ShopDayBought),
            2 => (ShopBoughtThisWeek, ShopWeekBought),
            -1 => (ShopBought, ShopSoldOut),
            _ => (ShopBoughtSome, ShopAllBought),
        };
        if (!reply.HasBuyNum || tip == ShopBought) MessageTipsManager.ShowMessage(ShopBought, row.Item?.Name);
        else MessageTipsManager.ShowMessage(tip, reply.BuyNum, row.Item?.Name, row.Remaining);
        if (reply.HasBuyNum && row.IsSoldOut) MessageTipsManager.ShowMessage(lastTip);
    }

    static string LevelLine(int level) => (EntityManager.User?.level >= level ? Lang.ShopLevelMet : Lang.ShopLevelUnmet).With(level);
}
