/// <summary>A level of the pet; its id is the level.</summary>
public sealed partial class PetExpPrototype : BasePrototype
{
    /// <summary>What it takes to leave this level.</summary>
    [Column("petUpExp")] public long Exp { get; private set; }
}
