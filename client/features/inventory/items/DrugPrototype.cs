/// <summary>A potion that can lie at hand on the main screen.</summary>
public sealed partial class DrugPrototype : PotionPrototype
{
    public EnumDrugType groupId { get; private set; }

    /// <summary>1 for the single slot, 2 for the group slot.</summary>
    [Column("type")] public int GroupType { get; private set; }
}
