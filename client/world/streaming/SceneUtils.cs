/// <summary>Finds its way in the loaded scene.</summary>
public static class SceneUtils
{
    /// <summary>The root that is named like the current scene.</summary>
    public static Node? GetActiveSceneMainObj() => Scenes.Current.Roots.FirstOrDefault(static root => root.Name == Scenes.Current.Name);
}
