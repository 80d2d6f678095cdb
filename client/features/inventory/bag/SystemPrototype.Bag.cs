using System.Globalization;

/// <summary>The settings of the bag.</summary>
public sealed partial class SystemPrototype
{
    static readonly FromTables<Dictionary<int, int>> openLevelDic = new(ReadOpenLevels);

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

    static Dictionary<int, int> ReadOpenLevels()
    {
        var slots = new Dictionary<int, int>();
        foreach (string piece in GetStringParam(OpenPackageLevel).Split('|'))
            if (piece.Split(XmlUtil.Commas) is [var level, var count])
                slots.Add(int.Parse(level, CultureInfo.InvariantCulture), int.Parse(count, CultureInfo.InvariantCulture));
        return slots;
    }
}
