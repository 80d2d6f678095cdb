/*
 * Maps each smith operation to the system function that unlocks it, so that the window's tabs and
 * its check before turning to a page rest on the same mapping.
 */
using static EnumEquipOperateUIType;

/// <summary>Which function opens which of the smith's operations.</summary>
public static class EquipOperations
{
    /// <summary>
    /// Strengthen has no case of its own: it falls to the default, as do None and numbers outside
    /// the enum.
    /// </summary>
    public static EnumSystemOpen Function(this EnumEquipOperateUIType operation) => operation switch
    {
        Refine => EnumSystemOpen.Intensify_refine,
        Combine => EnumSystemOpen.Intensify_combine,
        Wash => EnumSystemOpen.Intensify_wash,
        Inherit => EnumSystemOpen.Intensify_inherit,
        Forge => EnumSystemOpen.Intensify_degree,
        Advance => EnumSystemOpen.Intensify_advance,
        Rebuild => EnumSystemOpen.Intensify_rebuild,
        _ => EnumSystemOpen.Intensify_strength,
    };

    /// <param name="tell">Says when it opens, if it hasn't.</param>
    public static bool IsOpen(this EnumEquipOperateUIType operation, bool tell = false) =>
        SystemOpenLimitManager.Instance.IsOpen(operation.Function(), tell);
}
