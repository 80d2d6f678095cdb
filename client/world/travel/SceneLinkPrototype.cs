/// <summary>A portal: whoever walks into it comes to another scene.</summary>
public sealed partial class SceneLinkPrototype : BasePrototype
{
    [Column("inSceneId"), Row<SceneMapPrototype>] public int sceneId { get; private set; }
    [Column("inPos")] public Vector3 pos { get; private set; }
    [Column("toSceneId"), Row<SceneMapPrototype>] public int targetSceneId { get; private set; }
    [Column("model")] public string modelPath { get; private set; } = "";
    [Column("effect")] public int effectId { get; private set; }
}
