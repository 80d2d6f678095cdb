/// <summary>What a piece of equipment is worth.</summary>
public static class EquipEx
{
    /// <summary>None for a piece that no table knows.</summary>
    public static EquipPrototype? Row(this EquipInfo? info) => info is null ? null : EquipPrototype.Of(info.Sid);

    /// <summary>The name of a piece or an item in the colour of its quality.</summary>
    public static string ColouredName(this BasePrototype? row) =>
        row is null ? "" : SystemPrototype.GetColorStringByQuality(row.Quality, row.Name);

    /// <summary>Its power, with what upgrades have added in brackets; empty when the server has named none.</summary>
    public static string ScoreText(EquipInfo info)
    {
        int fight = GetEquipFight(info);
        if (fight < 0) return "";
        long own = (long)GetEquipBaseFight(info);
        string caption = Lang.Equip_Score;
        return fight - own < 1 ? $"{caption}{fight}" : $"{caption}{own} ( + {fight - own})";
    }

    /// <summary>Its attributes by EnumAttributeType, without the fight power.</summary>
    public static Dictionary<int, int> GetEquipValue(EquipInfo? info)
    {
        var values = new Dictionary<int, int>();
        if (info is null) return values;
        foreach (var attribute in info.charAttrList)
            if (attribute.Key != (int)EnumAttributeType.Fighting) values[attribute.Key] = attribute.Value;
        return values;
    }

    /// <summary>The fight power that the server has worked out; -1 when it hasn't.</summary>
    public static int GetEquipFight(EquipInfo? info) =>
        info?.charAttrList.FirstOrDefault(static attribute => attribute.Key == (int)EnumAttributeType.Fighting)?.Value ?? -1;

    /// <summary>The fight power that washed lines add; none when there are no lines.</summary>
    public static int? GetWashedFight(IEnumerable<EquipWashInfo> lines) =>
        lines.LastOrDefault(static line => line.AttrId == (int)EnumAttributeType.Fighting)?.AttrVal;

    /// <summary>The fight power of its own attributes, without what strengthening has added.</summary>
    public static double GetEquipBaseFight(EquipInfo? info)
    {
        if (info is null || info.Row() is not { } row) return 0;
        double sum = 0;
        foreach (var attribute in info.charAttrList)
            if (attribute.Key != (int)EnumAttributeType.Fighting && row.Value.GetValueOrDefault(attribute.Key) is [_, _, var weight, ..])
                sum += (double)attribute.Value * weight;
        return sum;
    }
}
