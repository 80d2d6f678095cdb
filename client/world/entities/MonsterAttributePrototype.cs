/// <summary>The numbers that a kind of monster begins with.</summary>
public sealed partial class MonsterAttributePrototype : BasePrototype
{
    public int GroupId { get; private set; }

    /// <summary>By <see cref="EnumAttributeType"/>.</summary>
    public Dictionary<int, long> BaseProp { get; } = [];

    protected override void OnLoadData(XmlRow element)
    {
        // "1,500|2,30" gives 1 the value 500 and 2 the value 30. Empty entries are dropped, so an
        // empty text leaves BaseProp empty.
        foreach (string entry in element.Text("baseProto").Split('|', StringSplitOptions.RemoveEmptyEntries))
            if (entry.Split(',') is not [var key, var value]
                || !BaseProp.TryAdd(XmlUtil.ParseString<int>(key), XmlUtil.ParseString<long>(value)))
                throw new FormatException($"'{entry}' in baseProto is no pair of numbers, or its attribute stands there twice.");
    }
}
