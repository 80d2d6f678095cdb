public static partial class ModuleHelper
{
    public static TeamModule? teamModule => Shortcut<TeamModule>.Module;
}
