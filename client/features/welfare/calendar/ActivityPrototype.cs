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

    /// <summary>Of rewards that only some levels get: the id, the first and the last level.</summary>
    int[][] rewardLevels = [];

    public int sortId { get; private set; }
    public string typeIcon { get; private set; } = "";
    public EGroup group { get; private set; }
    public EType type { get; private set; }
    public int level { get; private set; }

    /// <summary>The last level that it is for; 0 without one.</summary>
    public int levelMax { get; private set; }

    /// <summary>Joins that count in a day; below 0 without a limit.</summary>
    [Column("number")] public int num { get; private set; }

    /// <summary>The calendar's tabs list it.</summary>
    public bool isOpen { get; private set; }

    /// <summary>Only timed activities have one.</summary>
    public ActivityOpenDesc? openDesc { get; private set; }

    public EnumSystemOpen functionId { get; private set; }
    [Column("rewardActive")] public int singleLiveness { get; private set; }
    [Column("rewardActiveMax")] public int maxLiveness { get; private set; }

    /// <summary>While it is open, each foe that falls in this scene counts.</summary>
    public int hunt { get; private set; }

    public ScenePos? sPos { get; private set; }
    public ScenePos? sPos1 { get; private set; }
    [Column("npcId"), Row<NPCPrototype>] public int npcid { get; private set; }
    [Column("npcId1"), Row<NPCPrototype>] public int npcid1 { get; private set; }
    public ScenePos? robbersPos { get; private set; }
    [Row<NPCPrototype>] public int robbersNpcId { get; private set; }
    [Column("itemId"), Row<ItemPrototype>] public int treasureItemId { get; private set; }
    public EnumIdentityType identity { get; private set; }
    [Row<NpcInteractivePrototype>] public int npcInteractiveID { get; private set; }
    public List<Reward> reward { get; private set; } = [];
    public int sceneMapId { get; private set; }
    [Column("weekCalendar")] public bool showInWeekUI { get; private set; }

    /// <summary>The player may set a reminder, which comes <see cref="broadcastTime"/> minutes before.</summary>
    public bool isPush { get; private set; }

    public int broadcastTime { get; private set; }
    public string broadcastStr { get; private set; } = "";

    /// <summary>A box asks the player when it opens.</summary>
    public bool pushRemind { get; private set; }

    [Text] public int TimeDescId { get; private set; }
    [Column("typeMessageId"), Text] public int TypeDescId { get; private set; }
    [Column("openDescId"), Text] public int RemainOpenDescId { get; private set; }
    [Column("cycleTimeMessageId"), Text] public int CycleDescId { get; private set; }
    [Text] public int TagNameId { get; private set; }

    public string timeDesc => GetString(TimeDescId);
    public string typeDesc => GetString(TypeDescId);
    public string remainOpenDesc => GetString(RemainOpenDescId);
    public string cycleDesc => GetString(CycleDescId);
    public string tagName => GetString(TagNameId);

    public ScenePos? pos => IsForRobber ? robbersPos : IsOfSecondRace ? sPos1 : sPos;
    public int npcId => IsForRobber ? robbersNpcId : IsOfSecondRace ? npcid1 : npcid;

    public bool IsOutgrown => levelMax > 0 && EntityManager.User?.level > levelMax;

    /// <summary>There is a place to walk to, or an option that joins it.</summary>
    public bool LeadsSomewhere => npcInteractiveID > 0 || pos is not null;

    /// <summary>He is where it takes place.</summary>
    public bool IsHere => SceneParamManager.Instance.SceneId == sceneMapId;

    /// <summary>Only the test editions have the groups' contest.</summary>
    public bool IsInEdition => !Is(EnumActivityType.GroupFight) || Game.Instance.IsTestEdition;

    /// <summary>He begins elsewhere than merchants and guards.</summary>
    bool IsForRobber => robbersPos is not null && IdentityManager.Instance.identityCamp == EnumIdentityType.Robber;

    static bool IsOfSecondRace =>
        (EnumProfession?)EntityManager.User?.profession is EnumProfession.ZhanShi or EnumProfession.FaShi or EnumProfession.Mushi;

    public static ActivityPrototype? Of(EnumActivityType id) => ActivityPrototype.Of((int)id);

    public static ActivityPrototype? GetActivityPrototypeBySystemOpen(EnumSystemOpen open) =>
        ActivityPrototype.All.Find(row => row.functionId == open);

    public bool Is(EnumActivityType id) => PrototypeId == (int)id;

    public bool IsUnderWay() =>
        ActivityManager.Instance.GetActivityData(PrototypeId) is { gmStart: true } || (openDesc?.IsUnderWay() ?? true);

    /// <summary>The server has told that nothing is left to do in the running period.</summary>
    public bool HasEndedEarly => ActivityManager.Instance.GetActivityData(PrototypeId) is { IsOver: true, EndTime: var end }
        && openDesc?.GetUnderwayBeginTime() + TimeSpan.MillisecondsPerSecond < end;

    public List<Reward> GetRewards(int playerLevel) => reward.FindAll(one =>
        Array.Find(rewardLevels, levels => levels[0] == one.itemId) is not [_, var from, var to]
            || from <= playerLevel && playerLevel <= to);

    /// <summary>A moment in milliseconds; the server's word counts before the table's.</summary>
    public long GetEndTime() => ActivityManager.Instance.GetActivityData(PrototypeId)?.EndTime ?? openDesc?.GetEndTime() ?? 0;

    /// <summary>Milliseconds until it begins.</summary>
    public long GetBeginTime() => openDesc?.GetBeginLastTime() ?? 0;

    protected override void OnLoadData(XmlRow element)
    {
        sPos = Place("position");
        sPos1 = Place("position1");
        robbersPos = Place("robbersPosition");
        reward = [.. element.Texts("reward", XmlUtil.Bar).Select(ReadReward)];
        XmlUtil.ParseString(element.Text("rewardLevels"), XmlUtil.Bar, XmlUtil.Commas, out rewardLevels);
        if (group != EGroup.Limit) return;
        openDesc = new((EOpenType)element.Int("cycleTime"));
        openDesc.Parse(element.Text("time"));

        ScenePos? Place(string column)
        {
            if (element.Text(column) == "") return null;
            var place = new ScenePos();
            place.Parse(element.Text(column));
            return place;
        }
    }

    static Reward ReadReward(string entry) =>
        XmlUtil.ParseString<int>(entry, XmlUtil.Commas) is [var kind, var id] ? new(kind, id) : default;
}
