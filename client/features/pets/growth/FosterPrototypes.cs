/// <summary>One level of an appellation.</summary>
public sealed partial class AppellationPrototype : GrowthPrototype
{
    [Column("title"), Row<GloryPrototype>] public int UnlockTitleId { get; private set; }
}

/// <summary>One level of a fashion.</summary>
public sealed partial class ExteriorFosterPrototype : GrowthPrototype
{
    /// <summary>His, then hers; owning any of them unlocks it.</summary>
    [Column("exterior"), Row<ExteriorPrototype>] public int[] UnlockFashionId { get; private set; } = [];
}

/// <summary>One level of a pair of wings.</summary>
public sealed partial class WingsFosterPrototype : GrowthPrototype
{
    /// <summary>The first is shown; owning any of them unlocks it.</summary>
    [Column("wings"), Row<WingsPrototype>] public int[] UnlockWings { get; private set; } = [];
}
