/// <summary>Pieces of names.</summary>
public sealed partial class RandomNamePrototype : BasePrototype
{
    /// <summary>
    /// Serves both sexes, while the other pieces have one column for men and one for women.
    /// </summary>
    [Column("surname")] public string familyName { get; private set; } = "";
    [Column("manName")] public string maleName { get; private set; } = "";
    [Column("womanName")] public string femaleName { get; private set; } = "";
}
