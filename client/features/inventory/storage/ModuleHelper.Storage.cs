public static partial class ModuleHelper
{
    public static StorageModule? storageModule => ModuleManager.Instance.GetModule<StorageModule>();
}
