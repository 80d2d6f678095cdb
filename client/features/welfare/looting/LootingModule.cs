/// <summary>The share draw: its prizes, the shares that are sold, who bought lately, and who won before.</summary>
public sealed class LootingModule : BaseObject, IServerMessage
{
    public const int LootingType = (int)EnumSystemOpen.Preference_Looting;
    const int maxShowName = 20;
    const long recordsLast = 15 * TimeSpan.MillisecondsPerDay;

    readonly Dictionary<int, Queue<string>> buyPlayers = [];
    /// <summary>
    /// Set only while the draw runs; GetEndTime takes null as a sign that there is nothing to count
    /// down to.
    /// </summary>
    OperateInfo? operateInfo;
    List<LootingData> LootingDatas = [];
    List<LootInfo> lootInfos = [];
    List<RewardInfo> rewardInfos = [];

    public static LootingModule Instance => ModuleManager.Instance.GetModule<LootingModule>()!;

    public static string Title => SystemOpenLimitPrototype.GetPrototypeByUI(LootingType)?.Name ?? "";

    /// <summary>The next draw.</summary>
    public long startTime { get; private set; }

    /// <summary>The sale ends.</summary>
    public long stopTime { get; private set; }

    /// <summary>From then on, nothing limits the shares.</summary>
    public long limitTime { get; private set; }

    public static void SendMsgCGGetLootBuyData() => Send(new CGGetLootBuyData());

    public static void SendMsgCGLootBuy(int sid, int num) => Send(new CGLootBuy { Sid = sid, Num = num });

    public LootingData? GetData(int sid) => LootingDatas.Find(row => row.id == sid);

    public int GetBuyNum(int id) => InfoOf(id)?.SelfBuyNum ?? 0;

    public int GetTotalBuyNum(int id) => InfoOf(id)?.TotalNum ?? 0;

    /// <summary>The first row of each run of one group.</summary>
    public List<LootingData> GetTypeGroup() => [.. LootingDatas.Where((row, at) => at == 0 || row.group != LootingDatas[at - 1].group)];

    /// <summary>The row that words a group's tab; none until one of its prizes is on sale.</summary>
    public LootingData? GetLootingData(int group) => GetRewardInfos(group) is [var first, ..] ? GetData(first.Sid) : null;

    /// <summary>
    /// Keeps the order in which the server sent the sales. GetLootingData takes the first of them
    /// to word the tab, so that order matters. An info whose Sid has no row belongs to no group and
    /// is left out.
    /// </summary>
    public List<LootInfo> GetRewardInfos(int group) => lootInfos.FindAll(info => GetData(info.Sid)?.group == group);

    /// <summary>The oldest first.</summary>
    public List<string> GetBuyPlayers(int group) => [.. buyPlayers.GetValueOrDefault(group) ?? []];

    public void ClearGroup(int group) => buyPlayers.GetValueOrDefault(group)?.Clear();

    /// <summary>
    /// Each group keeps its latest 20 names: the 21st pushes out the oldest. The notification is
    /// told once for each name, after the queue is trimmed, so listeners never see more than 20.
    /// </summary>
    public void AddPlayer(int group, params IEnumerable<string> names)
    {
        if (!buyPlayers.TryGetValue(group, out var queue)) buyPlayers[group] = queue = new();
        foreach (string name in names)
        {
            queue.Enqueue(name);
            if (queue.Count > maxShowName) queue.Dequeue();
            Tell(NotificationNames.REFRESH_LOOT_PLAYERNAME);
        }
    }

    /// <summary>
    /// Gives the caption with the time left until startTime. It is empty when the draw isn't
    /// running, when there is no caption, or when GetLeftTime has nothing left to say.
    /// </summary>
    public string GetEndTime(string desc)
    {
        if (operateInfo is null || desc == "") return "";
        string left = TimeManager.Instance.GetLeftTime(startTime, showMinutes: true, hasSeconds: true);
        return left == "" ? "" : desc + left;
    }

    /// <summary>
    /// Winners that share one RewardTime make one entry, newest first, so index 0 is the latest
    /// draw. Its items are taken from the first winner of the group. Anything older than 15 days is
    /// dropped.
    /// </summary>
    public List<LootingAwardRecordData> GetAwardRecord()
    {
        long oldest = TimeManager.Instance.GetCurrentTime() - recordsLast;
        var draws = rewardInfos.Where(won => won.RewardTime >= oldest).GroupBy(won => won.RewardTime).OrderByDescending(draw => draw.Key);
        return [.. draws.Select(Entry)];

        static LootingAwardRecordData Entry(IGrouping<long, RewardInfo> draw, int index) =>
            new(draw.Key, [.. draw.Select(won => won.Name)], [.. draw.First().itemInfosList], index);
    }

    /// <summary>
    /// Null changes nothing. A running draw opens the system's entry; any other status empties the
    /// rows, sales, winners and names before closing it, so that a later draw starts with none of
    /// them.
    /// </summary>
    public void Refresh(OperateInfo? info)
    {
        if (info is null) return;
        operateInfo = info;
        LogCtrl.Debug($"The share draw has the status {info.Status} until {info.CliendEndTime}.");
        if (info.IsRunning()) SystemOpenLimitManager.Instance.Open(LootingType, 0);
        else
        {
            operateInfo = null;
            LootingDatas = [];
            lootInfos = [];
            rewardInfos = [];
            buyPlayers.Clear();
            SystemOpenLimitManager.Instance.Close(LootingType);
        }
    }

    public void RegisterMessageHandler()
    {
        var net = NetManager.Instance;
        // These rows must arrive before the sales: ReplaceSales and AddSale find a buyer's group
        // through them, and skip the names of a Sid that has no row.
        net.Register<GCPushLootXml>(push => LootingDatas = [.. push.xmlList.Select(LootingData.ConventData)]);
        net.Register<GCPushLootData>(HandleData);
        net.Register<GCLootBuyResult>(HandleBuyResult);
        net.Register<GCLootAddBuyPlayer>(sale => AddSale(sale.Sid, sale.TotalNum, sale.AddPlayers));
        net.Register<GCGetLootBuyDataResult>(result => ReplaceSales(result.lootInfosList));
    }

    LootInfo? InfoOf(int id) => lootInfos.Find(info => info.Sid == id);

    /// <summary>
    /// The times and winners are set before ReplaceSales because that tells REFRESH_LOOT_UIINFO,
    /// and its listeners read them.
    /// </summary>
    void HandleData(GCPushLootData push)
    {
        (startTime, limitTime, stopTime) = (push.StartTime, push.LimitTime, push.StopTime);
        rewardInfos = [.. push.rewardInfosList];
        ReplaceSales(push.lootInfosList);
    }

    void HandleBuyResult(GCLootBuyResult result)
    {
        // Num goes in as the player's new total of shares, not as an amount to add. A failed
        // purchase changes nothing here.
        if (NetManager.ResultSuccess(result.Result)) AddSale(result.Sid, result.TotalNum, result.AddPlayers, result.Num);
    }

    /// <summary>A full list brings all names again, so those before go.</summary>
    void ReplaceSales(IEnumerable<LootInfo> infos)
    {
        lootInfos = [.. infos];
        // ClearGroup empties the queues but leaves the keys in place. Removing entries here would
        // change the dictionary while it is being walked.
        foreach (int group in buyPlayers.Keys) ClearGroup(group);
        foreach (var info in lootInfos)
            if (GetData(info.Sid) is { } row) AddPlayer(row.group, info.buyPlayersList);
        Tell(NotificationNames.REFRESH_LOOT_UIINFO);
    }

    /// <summary>
    /// Takes in a sale by anyone. A Sid not yet listed gets a new entry. Without own, as when
    /// another player bought, the player's count stays as it was; total always replaces the old
    /// sum.
    /// </summary>
    void AddSale(int sid, int total, string buyer, int? own = null)
    {
        if (InfoOf(sid) is not { } info) lootInfos.Add(info = new() { Sid = sid });
        (info.TotalNum, info.SelfBuyNum) = (total, own ?? info.SelfBuyNum);
        Tell(NotificationNames.REFRESH_LOOT_BUYNUM);
        if (GetData(sid) is { } row) AddPlayer(row.group, buyer);
    }
}
