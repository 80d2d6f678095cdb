/// <summary>What is bought once and pays day by day: the two plans and the festival fund.</summary>
public sealed partial class PreferenceModule
{
    /// <summary>Here every other result is a success.</summary>
    const int claimRefused = 0;

    /// <summary>
    /// Keyed by the plan's Sid, which also serves as its activity in the progress map.
    /// </summary>
    readonly Dictionary<int, GCPushEtfData> mapETF = [];
    /// <summary>
    /// Keyed by gear, with the free and the paid half of a day as separate entries.
    /// </summary>
    readonly Dictionary<int, FundFestival> mapFundFestival = [];

    public static void SendMsgCGGetFundFestival(int id, int type) => Send(new CGGetFundFestival { Id = id, Type = type });

    public GCPushEtfData? GetETFData(int sid) => mapETF.GetValueOrDefault(sid);

    public FundFestival? GetFundFestivalData(int id) => mapFundFestival.GetValueOrDefault(id);

    void RegisterPlans()
    {
        var net = NetManager.Instance;
        net.Register<GCPushEtfXml>(handleGCPushEtfXml);
        net.Register<GCPushEtfData>(handleGCPushEtfData);
        net.Register<GCGetEtfRewardResult>(handleGCGetEtfRewardResult);
        net.Register<GCFundFestivalAllTableMsg>(HandleGCFundFestivalAllTableMsg);
        net.Register<GCFundFestivalInfo>(HandleGCFundFestivalInfo);
        net.Register<GCGetFundFestivalResult>(HandleGCGetFundFestivalResult);
    }

    /// <summary>
    /// Rows that belong to neither plan are dropped before conversion.
    /// </summary>
    static void handleGCPushEtfXml(GCPushEtfXml table) =>
        Manager.TempletMapInitial(table.xmlsList.Where(row => row.Type is ETF1 or ETF2).Select(RechargeOperateInfoClient.ConvertData));

    void handleGCPushEtfData(GCPushEtfData data)
    {
        // The data is stored before the two refreshes, so that conditions which read it see the
        // new state.
        mapETF[data.Sid] = data;
        // The time of purchase is reduced to a flag: above 0 it gives Bought, otherwise 0.
        // RefreshProgress is silent if that flag hasn't changed, so the activity is refreshed
        // separately for changes in the rest of the data.
        RefreshProgress(data.Sid, data.BuyTime > 0 ? Bought : 0);
        Manager.RefreshActivity(data.Sid);
    }

    void handleGCGetEtfRewardResult(GCGetEtfRewardResult result)
    {
        if (result.Result == claimRefused) return;
        // The claim is added to the data that was pushed earlier. If none has come, the claim is
        // only logged, and the row is refreshed all the same.
        if (GetETFData(result.Sid) is { } data) data.AddRewardList(result.TemplateId);
        else LogCtrl.Error($"A reward of plan {result.Sid} came before its data.");
        Manager.RefreshRow(result.Sid, result.TemplateId);
    }

    /// <summary>Only paid gears are gears of the activity; each carries its free one.</summary>
    void HandleGCFundFestivalAllTableMsg(GCFundFestivalAllTableMsg table)
    {
        // A lookup accepts repeated ids and gives an empty sequence for a missing one, so the
        // pairing can be tested without exceptions.
        var free = table.rechagreOperateList.Where(row => row.BuyType == RechargeOperateInfoClient.Free).ToLookup(row => row.Id);
        var paid = table.rechagreOperateList.Where(row => row.BuyType == RechargeOperateInfoClient.Paid).ToList();
        // One paid gear without its free half rejects the whole table, before activityOfGear or
        // the manager has been touched.
        if (paid.Find(row => !free.Contains(row.FreeGear)) is { } single)
        {
            LogCtrl.Error($"Festival gear {single.Id} lacks its free gear {single.FreeGear}.");
            return;
        }
        // Both halves are registered, because claims are stored under either id and ForgetRun must
        // find them all.
        foreach (var row in table.rechagreOperateList) activityOfGear[row.Id] = row.Type;
        // The free half is converted first and becomes Reward2 of the paid one. First() can't fail
        // here, since the check above found a free row for each paid gear.
        Manager.TempletMapInitial(paid.Select(row =>
            RechargeOperateInfoClient.ConvertData(row, RechargeOperateInfoClient.ConvertData(free[row.FreeGear].First(), reward2: null))));
        ModuleDebug($"{table.rechagreOperateList.Count} festival gears were told.");
    }

    void HandleGCFundFestivalInfo(GCFundFestivalInfo info)
    {
        foreach (var claim in info.operateList) mapFundFestival[claim.Id] = claim;
        if (info.HasId && info.HasPlan) RefreshProgress(info.Id, info.Plan);
        ModuleDebug($"Festival fund {info.Id} has the progress {info.Plan}, and {info.operateList.Count} claimed gears were told.");
    }

    void HandleGCGetFundFestivalResult(GCGetFundFestivalResult result)
    {
        ModuleDebug($"Festival gear {result.Id} of activity {result.Type}: result {result.Result}.");
        if (result.Result == claimRefused) return;
        // A repeated claim keeps the first record and is logged, but the refresh below still runs.
        if (!mapFundFestival.TryAdd(result.Id, new() { Id = result.Id, Times = 1 }))
            LogCtrl.Error($"Gear {result.Id} of activity {result.Type} was claimed twice.");
        // Only a record that carries a free half goes on to the refresh. For any other the claim
        // is stored and nothing is announced.
        if (Manager.GetRechargeOperateInfoClient(result.Type, result.Id) is not { Reward2: { } free } paid) return;
        // 1 only when both ids are claimed: with the free half taken and the paid one open it is
        // 0. PreferenceNodeStyleA reads this flag to decide whether the list goes back to its
        // start.
        int both = mapFundFestival.ContainsKey(paid.Id) && mapFundFestival.ContainsKey(free.Id) ? 1 : 0;
        Manager.RefreshLogic(EnumOperateType.Refresh, EnumPreferenceRefreshIdType.Id, [result.Type, paid.Id, both]);
    }
}
