public static partial class ModuleHelper
{
    public static MissionModule? missionModule => Shortcut<MissionModule>.Module;
}
