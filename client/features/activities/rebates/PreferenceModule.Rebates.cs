/// <summary>The rebates that run for days on end: the one for growth and the platform's.</summary>
public sealed partial class PreferenceModule
{
    /// <summary>
    /// The progress by group. A group that was never told has no entry and reads as 0.
    /// </summary>
    readonly Dictionary<int, int> FosterRebateProgress = [];
    /// <summary>
    /// The ids of the claimed rewards, filled by the full push and then by each successful claim.
    /// </summary>
    readonly List<int> FosterRebateHistory = [];

    /// <summary>
    /// 0 from the moment the table arrives until the platform's data is told.
    /// </summary>
    public int ChannelRebate_Money { get; private set; }

    public static void SendCGFosterRebateReward(int id) => Send(new CGFosterRebateReward { TempalteId = id });

    public int GetFosterRebateProgress(int group) => FosterRebateProgress.GetValueOrDefault(group);

    public bool CheckFosterRebateReceived(int id) => FosterRebateHistory.Contains(id);

    /// <summary>
    /// Passes on the row's Type as the activity's id, a way to make its logic, and the step that
    /// files a row there. AddDataToMap keeps one entry for each row id, so a row that is told again
    /// refreshes its entry instead of doubling it.
    /// </summary>
    static void MakeRebates<TConfig, TData>(IEnumerable<TConfig> rows, Func<int, PreferenceLogicRebate<TConfig, TData>> make)
        where TConfig : RebateConfig where TData : RebateData<TConfig> =>
        Manager.TempletMapInitial(rows, row => row.Type, make, (logic, row) => logic.AddDataToMap(row));

    void RegisterRebates()
    {
        var net = NetManager.Instance;
        net.Register<GCPushFosterRebateXml>(HandleGCPushFosterRebateXml);
        net.Register<GCPushFosterRebateData>(HandleGCPushFosterRebateData);
        net.Register<GCFosterRebateRewardResult>(HandleGCFosterRebateRewardResult);
        net.Register<GCUpdateFosterRebate>(HandleGCUpdateFosterRebate);
        net.Register<GCPushChannelRebateXml>(HandleGCPushChannelRebateXml);
        net.Register<GCPushChannelRebateData>(HandleGCPushChannelRebateData);
    }

    static void HandleGCPushFosterRebateXml(GCPushFosterRebateXml table)
    {
        MakeRebates(table.xmlList.Select(FosterRebateConfig.ConvertData), id => new PreferenceLogicFosterRebate(id));
        ModuleDebug($"{table.xmlList.Count} rewards for growth were told.");
    }

    void HandleGCPushFosterRebateData(GCPushFosterRebateData data)
    {
        // The push holds the full state, so the old one goes first; otherwise groups and claims
        // that it no longer lists would stay. If it lists a group twice, the later value counts.
        FosterRebateProgress.Clear();
        FosterRebateHistory.Clear();
        foreach (var progress in data.rebateDataList) FosterRebateProgress[progress.Group] = progress.Param;
        FosterRebateHistory.AddRange(data.historyList);
        // Under Initial, a rebate's Refresh also hands the player's VIP level to its rows, which
        // decides who sees them.
        Manager.RefreshLogic(EnumOperateType.Initial, EnumPreferenceRefreshIdType.LogicId, [FosterRebate]);
        ModuleDebug($"Growth: {data.rebateDataList.Count} fields and {data.historyList.Count} claimed rewards were told.");
    }

    void HandleGCFosterRebateRewardResult(GCFosterRebateRewardResult result)
    {
        ModuleDebug($"Reward {result.TempalteId} for growth: result {result.Result}.");
        if (!NetManager.ResultSuccess(result.Result)) return;
        // From here on CheckFosterRebateReceived answers true for this reward, so it must come
        // before the refresh.
        FosterRebateHistory.Add(result.TempalteId);
        Manager.RefreshRow(FosterRebate, result.TempalteId);
    }

    void HandleGCUpdateFosterRebate(GCUpdateFosterRebate update)
    {
        // Param is the new value of this group, not an increase; the other groups keep theirs.
        FosterRebateProgress[update.FosterRebate.Group] = update.FosterRebate.Param;
        Manager.RefreshActivity(FosterRebate);
        ModuleDebug($"Growth in field {update.FosterRebate.Group}: {update.FosterRebate.Param}.");
    }

    void HandleGCPushChannelRebateXml(GCPushChannelRebateXml table)
    {
        // The table resets the amount, so only data that comes after it counts.
        ChannelRebate_Money = 0;
        int platform = Game.Instance.PlatformTools.GetCurrentPlatform();
        // A row may list several platforms, and is kept if the current one is among them. An
        // activity with no such row gives MakeRebates nothing to file.
        var rows = table.xmlList.Select(ChannelRebateConfig.ConvertConfig).Where(row => row.Channel.Contains(platform));
        MakeRebates(rows, id => new PreferenceLogicChannelRebate(id));
    }

    void HandleGCPushChannelRebateData(GCPushChannelRebateData data)
    {
        // Set ahead of the refresh, which is what makes the page read it.
        ChannelRebate_Money = data.Money;
        Manager.RefreshLogic(EnumOperateType.Refresh, EnumPreferenceRefreshIdType.LogicId, [ChannelRebateType]);
    }
}
