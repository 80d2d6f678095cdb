using static EnumAttributeType;

/// <summary>A line of a piece's attributes. The least and the most of an attack share one.</summary>
public sealed class ShowEquipAttribute
{
    /// <summary>The rows of the attribute views that name the attacks; lines are sorted in this order too.</summary>
    const int physicalAttack = 1, magicAttack = 2, other = 3;

    readonly KeyValuePair<int, int>[] ListAttributes;

    ShowEquipAttribute(string name, IEnumerable<KeyValuePair<int, int>> values) =>
        (StrKey, ListAttributes) = (name, [.. values.OrderBy(value => value.Key)]);

    public string StrKey { get; }

    /// <summary>The attacks first, then the others as the piece has them.</summary>
    public static List<ShowEquipAttribute> CreateAttributes(EquipInfo? info)
    {
        var lines = new List<ShowEquipAttribute>();
        foreach (var group in EquipEx.GetEquipValue(info).GroupBy(value => GroupOf(value.Key)).OrderBy(group => group.Key))
        {
            if (group.Key == other)
                lines.AddRange(group.Select(value => new ShowEquipAttribute(CharacterHelp.GetAttributeName(value.Key), [value])));
            else if (AttributeViewPrototype.Of(group.Key) is { } view)
                lines.Add(new(view.AttributeName, group));
        }
        return lines;
    }

    public string GetStrValue() => string.Join(" ~ ", ListAttributes.Select(value => value.Value));

    /// <summary>
    /// Above 0 where this line is better than that of a worn piece, or nothing is worn. Of two values their middle counts.
    /// </summary>
    public int CompareWith(EquipInfo? worn)
    {
        if (worn is null) return 1;
        var wornValues = EquipEx.GetEquipValue(worn);
        bool hasAll = ListAttributes.All(value => wornValues.ContainsKey(value.Key));
        long own = ListAttributes.Sum(value => (long)value.Value) / ListAttributes.Length;
        long theirs = hasAll ? ListAttributes.Sum(value => (long)wornValues[value.Key]) / ListAttributes.Length : 0;
        return own.CompareTo(theirs);
    }

    static int GroupOf(int attribute) => (EnumAttributeType)attribute switch
    {
        MinPhysicalAttack or MaxPhysicalAttack => physicalAttack,
        MinMagicAttack or MaxMagicAttack => magicAttack,
        _ => other,
    };
}
