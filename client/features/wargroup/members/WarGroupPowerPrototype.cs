/// <summary>A position in a war group.</summary>
public sealed partial class WarGroupPowerPrototype : BasePrototype
{
    public const int leaderId = 100;

    static readonly FromTables<ILookup<int, WarGroupPowerPrototype>> byType =
        new(() => WarGroupPowerPrototype.All.ToLookup(row => row.type));

    /// <summary>1 the leader to 10 a plain member.</summary>
    public int type { get; private set; }

    /// <summary>What it allows, by EWarGroupMemberPrivilege.</summary>
    [Column("power")] public int[] powerList { get; private set; } = [];

    /// <summary>The types of positions, in table order.</summary>
    public static IEnumerable<int> typeList => byType.Value.Select(group => group.Key);

    public static string GetPowerName(int id) => WarGroupPowerPrototype.Of(id)?.Name ?? "";

    public static bool HasPower(int id, EWarGroupMemberPrivilege power) =>
        WarGroupPowerPrototype.Of(id)?.powerList.Contains((int)power) == true;

    /// <summary>The seats that have one holder each.</summary>
    public static List<WarGroupPowerPrototype> GetPowerPrototypeList() =>
        WarGroupPowerPrototype.All.FindAll(row => row.type != (int)EnumWarGroupPos.Member);

    /// <summary>The types that rank below a position.</summary>
    public static List<int>? GetLessTypeList(int posId) =>
        WarGroupPowerPrototype.Of(posId) is { } row ? [.. typeList.Where(type => type > row.type)] : null;
}
