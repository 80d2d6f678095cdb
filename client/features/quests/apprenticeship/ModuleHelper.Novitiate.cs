public static partial class ModuleHelper
{
    public static NovitiateModule? novitiateModule => Shortcut<NovitiateModule>.Module;
}
