public static partial class ModuleHelper
{
    /// <summary>
    /// May be null: some callers test it, the warehouse screen doesn't.
    /// </summary>
    public static StorageModule? storageModule => Shortcut<StorageModule>.Module;
}
