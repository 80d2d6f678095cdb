using static NotificationNames;

/// <summary>Keeps the player's record and history in the arena, and opens its screens when the server says so.</summary>
public sealed partial class ArenaModule : BaseObject, IServerMessage
{
    const int refused = 0;

    /// <summary>The record that comes next has been asked for, and opens the arena's screen.</summary>
    bool signal;

    public static ArenaModule Instance => ModuleHelper.arenaModule!;

    public GCPushArenaData? ArenaData { get; private set; }

    /// <summary>The oldest fight first.</summary>
    public List<BattleInfo> ReportList { get; } = [];

    public long EnemyId { get; private set; }

    /// <summary>The rank that the record names.</summary>
    public ArenaRankPrototype? Rank => ArenaData is null ? null : ArenaRankPrototype.Of(ArenaData.RankId);

    public string WinRate =>
        ArenaData is { CurNum: not 0 } data ? FormattableString.Invariant($"{100f * data.CurWin / data.CurNum:f1}%") : "0%";

    public static bool IsWon(BattleInfo fight) => fight.Result == 0;

    public static string ResultText(BattleInfo fight) => IsWon(fight) ? Lang.Arena_Won : Lang.Arena_Lost;

    /// <summary>The rank that the record's points fall in. Just after a fight that may be another than <see cref="Rank"/>.</summary>
    public ArenaRankPrototype? GetRankResult() =>
        ArenaData is { } data ? ArenaRankPrototype.All.Find(rank => rank.Holds(data.Point)) : null;

    public void SendCGGetArenateData()
    {
        signal = true;
        Send(new CGGetArenateData());
    }

    public static void SendCGGetBattleHisroey() => Send(new CGGetBattleHistory());

    public static void SendCGArenaAddNum() => Send(new CGArenaAddNum());

    public static void SendCGLeaveArena() => Send(new CGLeaveArena());

    public void RegisterMessageHandler()
    {
        var net = NetManager.Instance;
        net.Register<GCPushArenaData>(handleGCPushArenaData);
        net.Register<GCBattleHistory>(handleGCBattleHisroey);
        net.Register<GCArenaMatchResult>(handleGCArenaMatchResult);
        net.Register<GCArenaCancelMatchResult>(handleGCArenaCancelMatchResult);
        net.Register<GCArenaAddNumResult>(handleGCArenaAddNumResult);
        net.Register<GCEnterArenaResult>(handleGCEnterArenaResult);
        net.Register<GCArenaMatchSuccess>(handleGCArenaMatchSuccess);
        net.Register<GCLeaveArenaResult>(handleGCLeaveArenaResult);
        net.Register<GCPushArenaTimeInfo>(handleGCPushArenaTimeInfo);
    }

    void handleGCPushArenaData(GCPushArenaData data)
    {
        ArenaData = data;
        if (signal) Screens.OpenMutexUI(isCloseOthers: true, EnumUIType.ArenaUI);
        signal = false;
    }

    void handleGCBattleHisroey(GCBattleHistory history)
    {
        const int wholeList = 0, justOver = 1;
        var screens = Screens;
        if (history.Operate == wholeList) ReportList.Clear();
        ReportList.AddRange(history.battleInfoList);
        LogCtrl.Debug("handleGCBattleHisroey: Operate" + history.Operate);
        if (history.Operate == wholeList) screens.OpenMutexUI(isCloseOthers: false, EnumUIType.ArenaBattleReportUI);
        if (history.Operate != justOver) return;
        screens.CloseUI(EnumUIType.ArenaBattleUI);
        screens.OpenUI(EnumUIType.ArenaBattleEndUI, [history]);
    }

    void handleGCArenaAddNumResult(GCArenaAddNumResult reply)
    {
        if (reply.Result == refused || ArenaData is null) return;
        ArenaData.Count = reply.Count;
        Post(ARENA_REFRESH_UI);
    }

    void handleGCEnterArenaResult(GCEnterArenaResult reply)
    {
        if (reply.Result == refused) return;
        ArenaData?.Count = reply.Count;
        EnemyId = reply.Guid;
    }

    static void handleGCLeaveArenaResult(GCLeaveArenaResult reply)
    {
        if (reply.Result != refused) Screens.CloseUI(EnumUIType.ArenaBattleUI);
    }

    static void handleGCPushArenaTimeInfo(GCPushArenaTimeInfo times)
    {
        const long preparation = 6000;
        if (times.EndTime > 0) Post(ARENA_REFRESH_END_TIME, times.EndTime);
        if (times.InitTime > 0) Post(ARENA_REFRESH_INIT_TIME, times.InitTime + preparation);
        if (times.DestoryTime <= 0) return;
        Post(ARENA_REFRESH_DESTROY_TIME, times.DestoryTime);
        Post(DUNGEON_OVER);
    }
}
