/// <summary>One level of a god weapon.</summary>
public sealed class GodWeaponPrototype : GrowthPrototype
{
    /// <summary>The other rows that it names, for the builder to check.</summary>
    [Row<GodWeaponPrototype>] public int[] Links => [NextId, UnlockId];
}
