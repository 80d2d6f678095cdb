public static partial class ModuleHelper
{
    /// <summary>
    /// Can be null, so callers use ?. with a fallback value.
    /// </summary>
    public static LoginModule? loginModule => Shortcut<LoginModule>.Module;
}
