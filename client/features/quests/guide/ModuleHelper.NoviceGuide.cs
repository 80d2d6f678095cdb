public static partial class ModuleHelper
{
    public static NoviceGuideModule? noviceGuideModule => Shortcut<NoviceGuideModule>.Module;
}
