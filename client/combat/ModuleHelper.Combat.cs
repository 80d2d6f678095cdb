public static partial class ModuleHelper
{
    public static SkillModule? skillModule => Shortcut<SkillModule>.Module;
}
