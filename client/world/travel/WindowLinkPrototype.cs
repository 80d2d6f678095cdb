/// <summary>A journey that the server offers in a box.</summary>
public sealed partial class WindowLinkPrototype : BasePrototype
{
    /// <summary>Where it leads; the scene's type decides how one gets in.</summary>
    [Row<SceneMapPrototype>] public int sceneId { get; private set; }

    [Text] public int TitleTextId { get; private set; }
    [Text] public int WordTextId { get; private set; }
    public int takeLevel { get; private set; }
    public string use { get; private set; } = "";

    /// <summary>The dungeon, where it leads into one.</summary>
    public string activityId { get; private set; } = "";

    public string titleText => GetString(TitleTextId);
    public string wordText => GetString(WordTextId);
}
