public static partial class ModuleHelper
{
    public static ArenaModule? arenaModule => Shortcut<ArenaModule>.Module;
}
