public static partial class ModuleHelper
{
    /// <summary>
    /// Can be null, so callers have to allow for a missing module.
    /// </summary>
    public static GreatWallModule? greatWallModule => Shortcut<GreatWallModule>.Module;
}
