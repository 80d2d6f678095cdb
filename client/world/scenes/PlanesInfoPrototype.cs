/// <summary>A figure of a scene that only those see whose quests call for it.</summary>
public sealed partial class PlanesInfoPrototype : BasePrototype
{
    [Column("bidId")] public int Bid { get; private set; }
    [Column("npcId"), Row<NPCPrototype>] public int Sid { get; private set; }
    [Column("sceneId"), Row<SceneMapPrototype>] public int SceneID { get; private set; }
}
