/// <summary>Calendar rows that the code knows by number.</summary>
public enum EnumActivityType
{
    GreatWall = 16, Shrine = 18, FortressFight = 21, ShrineBoss = 22, Fortress = 27, Quiz = 30, Arena = 37, GroupFight = 38, TeamBoss = 41,
}

/// <summary>An activity of the calendar: when it is open, what it gives, and where one joins it.</summary>
public sealed partial class ActivityPrototype : BasePrototype
{
    public enum EGroup { None = -1, Daily, Limit }

    public enum EType { Person, Team, Wargroup }

    public enum EOpenType { Day, Week, Month }

    public readonly record struct Reward(int attrId, int itemId);

    public int sortId { get; private set; }
    public string typeIcon { get; private set; } = "";
    public EGroup group { get; private set; }
    public EType type { get; private set; }
    public int level { get; private set; }

    /// <summary>Joins that count in a day; below 0 without a limit.</summary>
    public int num { get; private set; }

    /// <summary>The calendar's tabs list it.</summary>
    public bool isOpen { get; private set; }

    /// <summary>Only timed activities have one.</summary>
    public ActivityOpenDesc? openDesc { get; private set; }

    public EnumSystemOpen functionId { get; private set; }
    public int singleLiveness { get; private set; }
    public int maxLiveness { get; private set; }
    public ScenePos? sPos { get; private set; }
    public ScenePos? sPos1 { get; private set; }
    [Row<NPCPrototype>] public int npcid { get; private set; }
    [Row<NPCPrototype>] public int npcid1 { get; private set; }
    [Row<ItemPrototype>] public int treasureItemId { get; private set; }
    public EnumIdentityType identity { get; private set; }
    [Row<NpcInteractivePrototype>] public int npcInteractiveID { get; private set; }
    public List<Reward> reward { get; private set; } = [];
    public int sceneMapId { get; private set; }
    public bool showInWeekUI { get; private set; }

    /// <summary>The player may set a reminder, which comes <see cref="broadcastTime"/> minutes before.</summary>
    public bool isPush { get; private set; }

    public int broadcastTime { get; private set; }
    public string broadcastStr { get; private set; } = "";

    /// <summary>A box asks the player when it opens.</summary>
    public bool pushRemind { get; private set; }

    [Text] public int TimeDescId { get; private set; }
    [Text] public int TypeDescId { get; private set; }
    [Text] public int RemainOpenDescId { get; private set; }
    [Text] public int CycleDescId { get; private set; }
    [Text] public int TagNameId { get; private set; }

    public string timeDesc => GetString(TimeDescId);
    public string typeDesc => GetString(TypeDescId);
    public string remainOpenDesc => GetString(RemainOpenDescId);
    public string cycleDesc => GetString(CycleDescId);
    public string tagName => GetString(TagNameId);

    public ScenePos? pos => IsOfSecondRace ? sPos1 : sPos;
    public int npcId => IsOfSecondRace ? npcid1 : npcid;

    /// <summary>There is a place to walk to, or an option that joins it.</summary>
    public bool LeadsSomewhere => npcInteractiveID > 0 || pos is not null;

    /// <summary>Only the test editions have the groups' contest.</summary>
    public bool IsInEdition => !Is(EnumActivityType.GroupFight) || Game.Instance.IsTestEdition;

    static bool IsOfSecondRace =>
        (EnumProfession?)EntityManager.User?.profession is EnumProfession.ZhanShi or EnumProfession.FaShi or EnumProfession.Mushi;

    public static ActivityPrototype? Of(EnumActivityType id) => PrototypeManager.Instance.GetPrototype<ActivityPrototype>((int)id);

    public static ActivityPrototype? GetActivityPrototypeBySystemOpen(EnumSystemOpen open) =>
        PrototypeManager.Instance.GetTableList<ActivityPrototype>().Find(row => row.functionId == open);

    public bool Is(EnumActivityType id) => PrototypeId == (int)id;

    public bool IsUnderWay() =>
        ActivityManager.Instance.GetActivityData(PrototypeId) is { gmStart: true } || (openDesc?.IsUnderWay() ?? true);

    /// <summary>A moment in milliseconds; the server's word counts before the table's.</summary>
    public long GetEndTime() => ActivityManager.Instance.GetActivityData(PrototypeId)?.EndTime ?? openDesc?.GetEndTime() ?? 0;

    /// <summary>Milliseconds until it begins.</summary>
    public long GetBeginTime() => openDesc?.GetBeginLastTime() ?? 0;

    protected override void OnLoadData(XmlRow element)
    {
        (sortId, typeIcon, level, num) = (Number("sortId"), Words("typeIcon"), Number("level"), Number("number"));
        (group, type, identity) = ((EGroup)Number("group"), (EType)Number("type"), (EnumIdentityType)Number("identity"));
        (isOpen, showInWeekUI) = (Number("isOpen") > 0, Number("weekCalendar") > 0);
        (isPush, pushRemind) = (Number("isPush") > 0, Number("pushRemind") > 0);
        (functionId, sceneMapId) = ((EnumSystemOpen)Number("functionId"), Number("sceneMapId"));
        (singleLiveness, maxLiveness, treasureItemId) = (Number("rewardActive"), Number("rewardActiveMax"), Number("itemId"));
        (sPos, npcid, sPos1, npcid1) = (Place("position"), Number("npcId"), Place("position1"), Number("npcId1"));
        npcInteractiveID = Number("npcInteractiveID");
        (broadcastStr, broadcastTime) = (Words("broadcastStr"), Number("broadcastTime"));
        (TimeDescId, TypeDescId, CycleDescId) = (Number("timeDescId"), Number("typeMessageId"), Number("cycleTimeMessageId"));
        (RemainOpenDescId, TagNameId) = (Number("openDescId"), Number("tagNameId"));
        reward = [.. XmlUtil.ParseString(Words("reward"), XmlUtil.Bar).Select(ReadReward)];
        if (group != EGroup.Limit) return;
        openDesc = new((EOpenType)Number("cycleTime"));
        openDesc.Parse(Words("time"));

        int Number(string column) => XmlUtil.GetAttribute<int>(element, column);
        string Words(string column) => XmlUtil.GetAttribute<string>(element, column);

        ScenePos? Place(string column)
        {
            if (Words(column) == "") return null;
            var place = new ScenePos();
            place.Parse(Words(column));
            return place;
        }
    }

    static Reward ReadReward(string entry) =>
        XmlUtil.ParseString<int>(entry, XmlUtil.Commas) is [var kind, var id] ? new(kind, id) : default;
}
