public static partial class ModuleHelper
{
    /// <summary>
    /// Nullable here; MailModule.Instance hands it out as never null.
    /// </summary>
    public static MailModule? mailModule => Shortcut<MailModule>.Module;
}
