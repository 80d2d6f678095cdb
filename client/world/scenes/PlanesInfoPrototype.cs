/// <summary>A figure of a scene that only those see whose quests call for it.</summary>
public sealed class PlanesInfoPrototype : BasePrototype
{
    public int Bid { get; private set; }
    [Row<NPCPrototype>] public int Sid { get; private set; }
    [Row<SceneMapPrototype>] public int SceneID { get; private set; }

    protected override void OnLoadData(XmlRow element)
    {
        Bid = element.Int("bidId");
        Sid = element.Int("npcId");
        SceneID = element.Int("sceneId");
    }
}
