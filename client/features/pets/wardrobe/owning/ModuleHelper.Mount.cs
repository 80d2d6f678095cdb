public static partial class ModuleHelper
{
    /// <summary>
    /// May be null; MountModule.Instance asserts that it isn't.
    /// </summary>
    public static MountModule? mountModule => Shortcut<MountModule>.Module;
}
