/// <summary>A boss of the boss home: where it lives, who may fight it, and what that costs.</summary>
public sealed partial class BossHomePrototype : BasePrototype
{
    public const int FirstIdentityType = 4, LastIdentityType = 5;

    /// <summary>Its tab.</summary>
    [Column("type")] public int BOSSType { get; set; }

    [Text] public int TypeNameId { get; set; }
    [Text] public int GroupNameId { get; set; }
    [Column("npcId"), Row<NPCPrototype>] public int NPCID { get; set; }
    public int Power { get; set; }

    /// <summary>Kind, id and count of its ticket, or of what buys another entry; may be empty.</summary>
    [Column("itemID")] public List<int> AddNumItem { get; set; } = [];

    [Column("levelMin")] public int LimitLevelMin { get; set; }
    [Column("levelMax")] public int LimitLevelMax { get; set; }
    [Column("vipMin")] public int LimitVIPLevel { get; set; }
    [Column("watch")] public bool IsWatch { get; set; }
    [Text] public int DropDescId { get; set; }

    /// <summary>Of each drop its kind, its id, and 1 when it is marked.</summary>
    [Column("dropShow")] public List<List<int>> DropList { get; set; } = [];

    /// <summary>Of its figure on the screen, in per cent of what fills the stage.</summary>
    public Vector3 Scale { get; set; }

    public float Height { get; set; }

    /// <summary>The most entries that one can hold. Below 1 it takes tickets, and with -1 no entries beside them.</summary>
    public int Time { get; set; }

    [Icon] public string HeadIcon { get; set; } = "";
    [Column("refreshTime")] public int RefreshSeconds { get; set; }

    /// <summary>Milliseconds that one may stay.</summary>
    public long SceneTime { get; set; }

    [Column("aid")] public int ActivityId { get; set; }
    [Row<SceneMapPrototype>] public int SceneId { get; set; }

    /// <summary>Only this identity sees it; 0 for everybody.</summary>
    public int Identity { get; set; }

    public Vector3 Pos { get; set; }

    public string TypeName => GetString(TypeNameId);
    public string GroupName => GroupNameId == 0 ? "empty" : GetString(GroupNameId);
    public string DropDesc => GetString(DropDescId);
    public NPCPrototype? Npc => NPCPrototype.Of(NPCID);
    public bool IsForIdentities => BOSSType is FirstIdentityType or LastIdentityType;
    public bool TakesTickets => Time < 1;

    public bool SuitsLevel => EntityManager.User is { } user && LimitLevelMin <= user.level && user.level <= LimitLevelMax;
    public bool SuitsVip => EntityManager.User?.VIPLevel >= LimitVIPLevel;
    public bool SuitsIdentity => Identity == 0 || Identity == (int)IdentityManager.Instance.identityCamp;
    public bool LacksItem =>
        AddNumItem is [var kind, var id, var count, ..] && !(ModuleHelper.packageModule?.GetItemNum(kind, id) >= count);

    protected override void OnLoadData(XmlRow element)
    {
        SceneTime = element.Int("sceneTime") * TimeSpan.MillisecondsPerSecond;
        Scale = GetVector3(element, "scale", ',');
        Pos = GetVector3(element, "posGroup", ',');
        if (DropList is [] || DropList.Exists(drop => drop.Count != 3))
            throw new FormatException("dropShow takes drops like \"4000,11201,0\".");
        if (AddNumItem.Count is not (0 or 3)) throw new FormatException("itemID takes a kind, an id and a count.");
        if (Scale == default) throw new FormatException("scale takes three numbers, like \"100,100,100\".");
    }
}
