public static partial class ModuleHelper
{
    public static TitleModule? titleModule => Shortcut<TitleModule>.Module;
}
