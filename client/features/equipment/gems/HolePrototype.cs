/// <summary>A hole for a gem, on one part of the equipment.</summary>
public sealed partial class HolePrototype : BasePrototype
{
    /// <summary>The kind of gem that it takes: the items' typeDetail.</summary>
    public int HoleGemType { get; private set; }

    [Text] public int GemTypeNameId { get; private set; }

    /// <summary>The part that it belongs to.</summary>
    public int HoleEquipType { get; private set; }

    [Text] public int EquipTypeNameId { get; private set; }

    /// <summary>The sprites of the empty hole, and of the filled one in a piece's tip.</summary>
    public string HoleIcon { get; private set; } = "";
    public string HoleTipsIcon { get; private set; } = "";

    public int LimitType { get; private set; }

    /// <summary>The player's level from which it is open.</summary>
    public int LimitValue { get; private set; }

    /// <summary>The shop's six parameters, for a player who looks for such gems.</summary>
    [Column("itemObtain")] public List<string> JumpDataList { get; private set; } = [];

    public string GemTypeName => GetString(GemTypeNameId);

    public string EquipTypeName => GetString(EquipTypeNameId);
}
