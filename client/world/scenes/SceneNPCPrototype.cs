/// <summary>Where one NPC of a scene stands.</summary>
public sealed partial class SceneNPCPrototype : BasePrototype
{
    [Row<SceneMapPrototype>] public int SceneID { get; set; }
    [Row<NPCPrototype>] public int NPCID { get; set; }
    public int NPCGroupID { get; set; }
    public Vector3 BirthPositon { get; set; }
    public Vector3 ToDirection { get; set; } = Vector3.UnitZ;
    public EnumPatrolType PatrolType { get; set; }

    /// <summary>The points of its path, like "1,0,2|3,0,4".</summary>
    public string PatrolParams { get; set; } = "";

    /// <summary>How far it wanders from its birthplace, in metres.</summary>
    public float EditorRadiusParam { get; set; }

    public int StayTime { get; set; }

    public static bool HasPath(EnumPatrolType kind) => kind is EnumPatrolType.Once or EnumPatrolType.Loop;

    public bool HasPath() => HasPath(PatrolType);

    protected override void OnLoadData(XmlRow element)
    {
        SceneID = XmlUtil.GetAttribute<int>(element, "sceneId");
        NPCID = XmlUtil.GetAttribute<int>(element, "npcId");
        NPCGroupID = XmlUtil.GetAttribute<int>(element, "npcGroupId");
        BirthPositon = GetAttribut_vector3(element, "BirthPos");
        ToDirection = GetAttribut_vector3(element, "toDirection");
        PatrolType = (EnumPatrolType)XmlUtil.GetAttribute<int>(element, "patrolTypeId");
        StayTime = XmlUtil.GetAttribute<int>(element, "stayTime");
        if (PatrolType == EnumPatrolType.Radius) EditorRadiusParam = XmlUtil.GetAttribute<float>(element, "patrolId");
        else PatrolParams = XmlUtil.GetAttribute<string>(element, "patrolId");
    }
}
