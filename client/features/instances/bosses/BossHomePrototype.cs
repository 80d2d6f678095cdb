/// <summary>A boss of the boss home: where it lives, who may fight it, and what that costs.</summary>
public sealed class BossHomePrototype : BasePrototype
{
    public const int FirstIdentityType = 4, LastIdentityType = 5;

    /// <summary>Its tab.</summary>
    public int BOSSType { get; set; }

    [Text] public int TypeNameId { get; set; }
    [Text] public int GroupNameId { get; set; }
    [Row<NPCPrototype>] public int NPCID { get; set; }
    public int Power { get; set; }

    /// <summary>Kind, id and count of its ticket, or of what buys another entry; may be empty.</summary>
    public List<int> AddNumItem { get; set; } = [];

    public int LimitLevelMin { get; set; }
    public int LimitLevelMax { get; set; }
    public int LimitVIPLevel { get; set; }
    public bool IsWatch { get; set; }
    [Text] public int DropDescId { get; set; }

    /// <summary>Of each drop its kind, its id, and 1 when it is marked.</summary>
    public List<List<int>> DropList { get; set; } = [];

    /// <summary>Of its figure on the screen, in per cent of what fills the stage.</summary>
    public Vector3 Scale { get; set; }

    public float Height { get; set; }

    /// <summary>The most entries that one can hold. Below 1 it takes tickets, and with -1 no entries beside them.</summary>
    public int Time { get; set; }

    [Icon] public string HeadIcon { get; set; } = "";
    public int RefreshSeconds { get; set; }

    /// <summary>Milliseconds that one may stay.</summary>
    public long SceneTime { get; set; }

    public int ActivityId { get; set; }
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
        BOSSType = element.Int("type");
        TypeNameId = element.Int("typeNameId");
        GroupNameId = element.Int("groupNameId");
        NPCID = element.Int("npcId");
        LimitLevelMin = element.Int("levelMin");
        LimitLevelMax = element.Int("levelMax");
        LimitVIPLevel = element.Int("vipMin");
        Power = element.Int("power");
        IsWatch = element.Bool("watch");
        DropDescId = element.Int("dropDescId");
        Time = element.Int("time");
        RefreshSeconds = element.Int("refreshTime");
        SceneTime = element.Int("sceneTime") * TimeSpan.MillisecondsPerSecond;
        ActivityId = element.Int("aid");
        SceneId = element.Int("sceneId");
        Identity = element.Int("identity");
        Scale = GetVector3(element, "scale", ',');
        Pos = GetVector3(element, "posGroup", ',');
        Height = element.Float("height");
        HeadIcon = element.Text("headIcon");
        AddNumItem = GetPrototypeListInt(element, "itemID");
        DropList = [.. element.Texts("dropShow", XmlUtil.Bar).Select(GetPrototypeListInt)];
        if (DropList is [] || DropList.Exists(drop => drop.Count != 3))
            throw new FormatException("dropShow takes drops like \"4000,11201,0\".");
        if (AddNumItem.Count is not (0 or 3)) throw new FormatException("itemID takes a kind, an id and a count.");
        if (Scale == default) throw new FormatException("scale takes three numbers, like \"100,100,100\".");
    }
}
