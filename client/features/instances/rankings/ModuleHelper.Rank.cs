public static partial class ModuleHelper
{
    /// <summary>
    /// RankModule.Instance takes this as never null, so the module must exist first.
    /// </summary>
    public static RankModule? rankModule => Shortcut<RankModule>.Module;
}
