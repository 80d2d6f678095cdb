/// <summary>What a piece of equipment is worth.</summary>
public static class EquipEx
{
    /// <summary>Its attributes by EnumAttributeType, without the fight power.</summary>
    public static Dictionary<int, int> GetEquipValue(EquipInfo? info)
    {
        var values = new Dictionary<int, int>();
        foreach (var attribute in info?.charAttrList ?? [])
            if (attribute.Key != (int)EnumAttributeType.Fighting) values[attribute.Key] = attribute.Value;
        return values;
    }

    /// <summary>The fight power that the server has worked out; -1 when it hasn't.</summary>
    public static int GetEquipFight(EquipInfo? info) =>
        info?.charAttrList.FirstOrDefault(static attribute => attribute.Key == (int)EnumAttributeType.Fighting)?.Value ?? -1;

    /// <summary>The fight power of its own attributes, without what strengthening has added.</summary>
    public static double GetEquipBaseFight(EquipInfo? info)
    {
        if (info is null || PrototypeManager.Instance.GetPrototype<EquipPrototype>(info.Sid) is not { } row) return 0;
        double sum = 0;
        foreach (var attribute in info.charAttrList)
            if (attribute.Key != (int)EnumAttributeType.Fighting && row.Value.GetValueOrDefault(attribute.Key) is [_, _, var weight, ..])
                sum += (double)attribute.Value * weight;
        return sum;
    }
}
