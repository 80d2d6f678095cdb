public static partial class ModuleHelper
{
    /// <summary>
    /// Nullable here; FriendModule.Instance hands it out as never null.
    /// </summary>
    public static FriendModule? friendModule => Shortcut<FriendModule>.Module;
}
