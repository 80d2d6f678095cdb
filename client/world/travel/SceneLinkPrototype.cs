/// <summary>A portal: whoever walks into it comes to another scene.</summary>
public sealed class SceneLinkPrototype : BasePrototype
{
    [Row<SceneMapPrototype>] public int sceneId { get; private set; }
    public Vector3 pos { get; private set; }
    [Row<SceneMapPrototype>] public int targetSceneId { get; private set; }
    public string modelPath { get; private set; } = "";
    public int effectId { get; private set; }

    protected override void OnLoadData(XmlRow element)
    {
        sceneId = element.Int("inSceneId");
        pos = GetAttribut_vector3(element, "inPos");
        targetSceneId = element.Int("toSceneId");
        modelPath = element.Text("model");
        effectId = element.Int("effect");
    }
}
