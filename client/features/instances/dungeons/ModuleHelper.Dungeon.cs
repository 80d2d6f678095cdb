public static partial class ModuleHelper
{
    public static DungeonModule? dungeonModule => Shortcut<DungeonModule>.Module;
}
