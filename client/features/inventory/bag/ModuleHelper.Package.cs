public static partial class ModuleHelper
{
    /// <summary>
    /// Can be null; PackageItem.Refresh then takes 0 as the cool-down's end.
    /// </summary>
    public static PackageModule? packageModule => Shortcut<PackageModule>.Module;
}
