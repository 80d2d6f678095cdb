/// <summary>A position in a war group.</summary>
public sealed class WarGroupPowerPrototype : BasePrototype
{
    static readonly FromTables<ILookup<int, WarGroupPowerPrototype>> byType =
        new(() => PrototypeManager.Instance.GetTableList<WarGroupPowerPrototype>().ToLookup(row => row.type));

    /// <summary>1 the leader to 10 a plain member.</summary>
    public int type { get; private set; }

    /// <summary>What it allows, by EWarGroupMemberPrivilege.</summary>
    public int[] powerList { get; private set; } = [];

    /// <summary>The types of positions, in table order.</summary>
    public static IEnumerable<int> typeList => byType.Value.Select(group => group.Key);

    /// <summary>The ids of all positions of a type.</summary>
    public static IEnumerable<int> GetTypePosList(int type) => byType.Value[type].Select(row => row.PrototypeId);

    public static string GetTypeName(int type) => byType.Value[type].FirstOrDefault()?.Name ?? "";

    protected override void OnLoadData(XmlRow element)
    {
        type = XmlUtil.GetAttribute<int>(element, "type");
        powerList = XmlUtil.ParseString<int>(XmlUtil.GetAttribute<string>(element, "power"), XmlUtil.Commas);
    }
}
