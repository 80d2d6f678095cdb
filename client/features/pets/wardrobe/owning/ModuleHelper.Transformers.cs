public static partial class ModuleHelper
{
    /// <summary>
    /// May be null; TransformersModule.Instance asserts that it isn't.
    /// </summary>
    public static TransformersModule? transformersModule => Shortcut<TransformersModule>.Module;
}
