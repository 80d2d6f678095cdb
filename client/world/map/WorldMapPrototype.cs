/// <summary>A place on the map of the world.</summary>
public sealed partial class WorldMapPrototype : BasePrototype
{
    /// <summary>"x,y" from the middle of the picture.</summary>
    public string position { get; private set; } = "";

    [Row<SceneMapPrototype>] public int sceneID { get; private set; }

    /// <summary>The fortress that stands there; below 1 for none.</summary>
    public int fortId { get; private set; }
}
