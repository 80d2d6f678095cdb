public static partial class ModuleHelper
{
    /// <summary>
    /// Looked up on each read and may be null, so check it.
    /// </summary>
    public static PlayerModule? playerModule => Shortcut<PlayerModule>.Module;
}
