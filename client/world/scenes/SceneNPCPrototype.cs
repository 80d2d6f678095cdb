/// <summary>Where one NPC of a scene stands.</summary>
public sealed partial class SceneNPCPrototype : BasePrototype
{
    [Column("sceneId"), Row<SceneMapPrototype>] public int SceneID { get; set; }
    [Column("npcId"), Row<NPCPrototype>] public int NPCID { get; set; }
    [Column("npcGroupId")] public int NPCGroupID { get; set; }
    [Column("BirthPos")] public Vector3 BirthPositon { get; set; }
    public Vector3 ToDirection { get; set; } = Vector3.UnitZ;
    [Column("patrolTypeId")] public EnumPatrolType PatrolType { get; set; }

    /// <summary>The points of its path, like "1,0,2|3,0,4".</summary>
    public string PatrolParams { get; set; } = "";

    /// <summary>How far it wanders from its birthplace, in metres.</summary>
    public float EditorRadiusParam { get; set; }

    public int StayTime { get; set; }

    public static bool HasPath(EnumPatrolType kind) => kind is EnumPatrolType.Once or EnumPatrolType.Loop;

    public bool HasPath() => HasPath(PatrolType);

    protected override void OnLoadData(XmlRow element)
    {
        if (PatrolType == EnumPatrolType.Radius) EditorRadiusParam = element.Float("patrolId");
        else PatrolParams = element.Text("patrolId");
    }
}
