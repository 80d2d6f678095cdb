/// <summary>Shortcuts to the modules that are asked for most; none while a module isn't registered.</summary>
/// <remarks>Each shortcut stands in a piece of this class beside its module.</remarks>
public static partial class ModuleHelper
{
    static int releases;

    /// <summary>Forgets all modules; each is looked up again when next asked for.</summary>
    public static void Release() => releases++;

    static class Shortcut<T> where T : BaseObject
    {
        static T? module;
        static int found;

        public static T? Module
        {
            get
            {
                if (found != releases) (module, found) = (null, releases);
                return module ??= ModuleManager.Instance.GetModule<T>();
            }
        }
    }
}
