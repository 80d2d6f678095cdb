public static partial class ModuleHelper
{
    /// <summary>
    /// May be null by its type; GiftModule.Instance counts on a module.
    /// </summary>
    public static GiftModule? giftModule => Shortcut<GiftModule>.Module;
}
