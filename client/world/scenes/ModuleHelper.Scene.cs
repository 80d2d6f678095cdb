public static partial class ModuleHelper
{
    /// <summary>
    /// Looks the scene module up through Shortcut; may be null.
    /// </summary>
    public static SceneModule? sceneModule => Shortcut<SceneModule>.Module;
}
