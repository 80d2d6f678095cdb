/// <summary>The values that washing can bring.</summary>
public sealed partial class EquipWashPrototype : BasePrototype
{
    /// <summary>An attribute and one of its values in each entry.</summary>
    [Column("washAtt")] public List<List<int>> WashAttribute { get; private set; } = [];

    /// <summary>The rows that count for a piece of equipment, in its order.</summary>
    public static IEnumerable<EquipWashPrototype> For(int equipId) =>
        (EquipPrototype.Of(equipId)?.WashIds ?? [])
            .Select(id => EquipWashPrototype.Of(id))
            .OfType<EquipWashPrototype>();

    /// <summary>The values of each attribute, from the least to the most.</summary>
    public Dictionary<int, List<int>> GetDict() => WashAttribute
        .Where(entry => entry.Count >= 2)
        .GroupBy(entry => entry[0], entry => entry[1])
        .ToDictionary(values => values.Key, values => values.Order().ToList());
}
