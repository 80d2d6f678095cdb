/// <summary>What a god weapon learns at a level.</summary>
public sealed partial class GodWeaponSkillPrototype : BasePrototype
{
    [Column("idHallows")] public int Group { get; private set; }
    [Column("level")] public int UnlockLevel { get; private set; }
    [Column("attribute")] public Dictionary<int, int> AttributeValue { get; private set; } = [];
    [Column("power")] public int Fight { get; private set; }
}
