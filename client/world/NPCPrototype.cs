/// <summary>Someone or something in the world that isn't a player: people, monsters, things to gather.</summary>
public sealed partial class NPCPrototype : BasePrototype
{
    [Column("name")] public string NPCName { get; private set; } = "";
    public int Level { get; private set; }
    [Column("model"), Model] public string ModelName { get; private set; } = "";
    [Column("scalingOfUi")] public float UIScaleRate { get; private set; }

    /// <summary>Its set of actions.</summary>
    public int ActLevel { get; private set; }

    /// <summary>How it stands in the talk window.</summary>
    [Column("tranSformP")] public Vector3 MissionPosition { get; private set; }

    [Column("tranSformR")] public Vector3 MissionRotate { get; private set; }
    [Column("tranSformS")] public Vector3 MissionScale { get; private set; }

    /// <summary>1 when it turns to whoever chooses it.</summary>
    public int FaceTo { get; private set; }

    /// <summary>Not 0 for a foe of rank.</summary>
    [Column("monsterNpc")] public int MonsterType { get; private set; }

    public bool IsBoss => MonsterType is >= 3 and <= 5;

    [Text] public int DialogueId { get; private set; }
    [Row<AudioPrototype>] public int SoundID { get; private set; }
    public int Camp { get; private set; }
    public List<int> InteractionID { get; private set; } = [];
    public int EffectID { get; private set; }
    [Text] public int TitleId { get; private set; }

    /// <summary>Marks what can be gathered.</summary>
    [Column("modelEffects"), Row<ParticelPrototype>] public int ModelEffectID { get; private set; }

    /// <summary>1 when it hides while it can't be gathered.</summary>
    public int BodiesDisappear { get; private set; }

    public int[] BirthBuff { get; private set; } = [];
    public EnumBelongType BelongType { get; private set; }
    [Icon] public string headIcon { get; private set; } = "";
    [Column("npcBlockType")] public EnumDynamicBlockType BlockTyoe { get; private set; }

    /// <summary>Of a circle radius and width, of a rectangle length and width.</summary>
    public float[] BlockParam { get; private set; } = [];

    /// <summary>0 when it has no name over its head.</summary>
    [Column("namePlateDisplay")] public int IsDisplayNamePlate { get; private set; }

    /// <summary>Not 0 when it has a deed instead of words.</summary>
    [Column("openui")] public int OpenUI { get; private set; }

    [Column("birthEffect"), Row<ParticelPrototype>] public int[] birthEffectList { get; private set; } = [];

    /// <summary>0 when it never attacks first.</summary>
    public int ackType { get; private set; }

    [Column("playerHangingPoint")] public int HangingPoint { get; private set; }
    [Column("monsterAttrID")] public int MonsterAttrId { get; private set; }
    public string bornAction { get; private set; } = "";

    /// <summary>Milliseconds; 0 until it goes by itself.</summary>
    public int bodiesDisappearTime { get; private set; }

    /// <summary>Decimetres a second.</summary>
    public int MoveSpeed { get; private set; }

    public bool acceptLight { get; private set; }

    public enum EnumSelectType { CanSelect, CannotSelect }

    [Column("selected")] public EnumSelectType SelectType { get; private set; }
    public bool CanSelect => SelectType == EnumSelectType.CanSelect;

    /// <summary>Its size in the world; 1 as the model is.</summary>
    public float ScaleRate { get; private set; }

    /// <summary>Seconds that it takes to gather it.</summary>
    public float CollectionTime { get; private set; }

    public bool ShowHP { get; private set; }

    public BodyCapsule Body { get; private set; } = BodyCapsule.Default;
    public Vector3 controllerPos => Body.Centre;
    public float controllerRadius => Body.Radius;
    public float controllerHeight => Body.Height;

    public string Dialogue => GetString(DialogueId);
    public string Title => GetString(TitleId);

    protected override void OnLoadData(XmlRow element)
    {
        if (BlockTyoe != EnumDynamicBlockType.None) BlockParam = ReadBlock(element);
        ScaleRate = element.Int("scalingOfModel") * .01f;
        CollectionTime = element.Int("time") * .001f;
        ShowHP = !element.Bool("showHp");
        Body = BodyCapsule.Read(element);
    }

    static float[] ReadBlock(XmlRow element) => element.Floats("blockParam", XmlUtil.Commas) is { Length: >= 2 } sizes
        ? sizes
        : throw new FormatException("A figure that blocks the way needs two numbers in blockParam.");
}
