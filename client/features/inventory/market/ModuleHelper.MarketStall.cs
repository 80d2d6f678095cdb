public static partial class ModuleHelper
{
    /// <summary>
    /// Null is possible here, so callers have to check for it.
    /// </summary>
    public static MarketStallModule? marketStallModule => Shortcut<MarketStallModule>.Module;
}
