using BossGroups = System.Collections.Generic.OrderedDictionary<string, System.Collections.Generic.List<BossHomePrototype>>;

/// <summary>Knows which bosses of the boss home live and how many entries the player has, and asks his way in and out.</summary>
public sealed partial class BossHomeModule : BaseObject, IServerMessage, IUpdate
{
    const int killed = 1, usualBoss = 1001;

    static readonly FromTables<OrderedDictionary<int, BossGroups>> bossData = new(() => new(
        from row in Rows
        group row by row.BOSSType into type
        select KeyValuePair.Create(type.Key, new BossGroups(
            type.GroupBy(row => row.GroupName).Select(rows => KeyValuePair.Create(rows.Key, rows.ToList()))))));

    readonly Dictionary<int, BossHome> serverData = [];

    /// <summary>It may ask for fresh records, once.</summary>
    bool isCheck;

    public static BossHomeModule Instance => ModuleManager.Instance.GetModule<BossHomeModule>()!;

    /// <summary>The rows by type and group, in the table's order.</summary>
    public static OrderedDictionary<int, BossGroups> BossData => bossData.Value;

    public EnumUpdateOrder Order => EnumUpdateOrder.First;

    public int WatchBOSSId { get; private set; }

    /// <summary>The one that he last set out for.</summary>
    public int CurrentFightBoss { get; private set; }

    /// <summary>Milliseconds that he may stay with that one; none without a limit.</summary>
    public long? SceneTime =>
        (BossHomePrototype.Of(CurrentFightBoss) ?? BossHomePrototype.Of(usualBoss)) is { SceneTime: > 0 and var time } ? time : null;

    static List<BossHomePrototype> Rows => BossHomePrototype.All;

    static long Now => TimeManager.GetTimeStamp();

    public static bool IsAlive(BossHome record) => record.KillStatus != killed && record.BeginTime <= Now;

    public static void SendExchangeNum(int id) => Send(new CGExchangeNum { TemplateId = id });

    /// <param name="id">0 watches none.</param>
    public static void SendWatchBoss(int id) => Send(new CGStarBoss { TemplateId = id });

    public static void SendLeave() => Send(new CGLeaveBossHome());

    public void SendEnterBoss(int id)
    {
        CurrentFightBoss = id;
        Send(new CGEnterBossHome { TemplateId = id });
    }

    public BossHome? GetBossHome(int id) => serverData.GetValueOrDefault(id);

    /// <summary>Milliseconds until a dead boss is back; else 0.</summary>
    public long GetBossReliveTime(int bossId) => GetBossHome(bossId) is { KillStatus: killed } dead ? Math.Max(0, dead.BeginTime - Now) : 0;

    /// <summary>By type, the bosses that he can fight now.</summary>
    public ILookup<int, int> GetRedPointData() => Rows.Where(CanFight).ToLookup(row => row.BOSSType, row => row.PrototypeId);

    /// <summary>Several bosses stand in a field. From this one he would gain nothing, and it leaves him alone.</summary>
    public bool IsForOthers(BaseEntity foe) =>
        foe is NPCEntity && Rows.Find(row => row.NPCID == foe.EntitySid) is { } boss
        && GetBossHome(boss.PrototypeId) is { } record && !IsForHim(boss, record)
        && EntityManager.User?.IsInBattle(foe.entityId) != true;

    public void UpdateData(BossHome record)
    {
        if (serverData.ContainsKey(record.TmplateId)) serverData[record.TmplateId] = record;
        TellChange(NotificationNames.BOSS_HOME_RED_POINT);
    }

    public void OnUpdate(float ElapsedSeconds)
    {
        if (!isCheck) return;
        foreach (var record in serverData.Values)
        {
            if (record.KillStatus != killed || record.BeginTime > Now) continue;
            isCheck = false;
            Send(new CGGetBossHoemInfo());
            return;
        }
    }

    protected override void OnLoad() => Listen(NotificationNames.ENTER_SCENE_OK, WalkToBoss);

    bool CanFight(BossHomePrototype row) => row.BOSSType != BossHomePrototype.LastIdentityType
        && GetBossHome(row.PrototypeId) is { } record && IsAlive(record) && IsForHim(row, record);

    static bool IsForHim(BossHomePrototype row, BossHome record) => row is { SuitsLevel: true, SuitsVip: true, SuitsIdentity: true }
        && (row is { TakesTickets: true, AddNumItem: not [] } ? !row.LacksItem : record.Num > 0);

    void TellChange(string change)
    {
        Post(change);
        MainUIRedPointListioner.UpdateRedPointState(EnumSystemOpen.BossHome, GetRedPointData().Count > 0);
    }

    void WalkToBoss(Notification notification)
    {
        if (SceneParamManager.Instance.GetCurrentType() is not (EnumSceneType.BossHome or EnumSceneType.IdentityBossHome)) return;
        if (BossHomePrototype.Of(CurrentFightBoss) is { IsForIdentities: true } row)
            MapTransferManager.TransferMapNone(row.Pos, null, MapTransferManager.Near);
    }
}
