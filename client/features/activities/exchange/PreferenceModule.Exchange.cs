/// <summary>How often each offer of the item exchange was taken, by the player and by all.</summary>
public sealed partial class PreferenceModule
{
    /// <summary>
    /// Keyed by offer. An offer without an entry has null counts, which PropExchangeData never
    /// takes as used up.
    /// </summary>
    readonly Dictionary<int, OperateItemInfo> mapPropExchangeProgress = [];

    public static void SendMsgPropExchange(int id) => Send(new CGIemExchange { Id = id });

    public OperateItemInfo? GetPropExchangeProgress(int id) => mapPropExchangeProgress.GetValueOrDefault(id);

    void RegisterExchange()
    {
        NetManager.Instance.Register<GCLoginPushConfig>(HandleGCLoginPushConfig);
        NetManager.Instance.Register<GCLoginPushItemChangeInfo>(HandleGCLoginPushItemChangeInfo);
        NetManager.Instance.Register<GCIemExchangeResult>(HandleGCIemExchangeResult);
        NetManager.Instance.Register<GCUpdateTotalNum>(HandleGCUpdateTotalNum);
    }

    static void HandleGCLoginPushConfig(GCLoginPushConfig push)
    {
        PreferenceManager.Instance.TempletMapInitial(
            push.configList.Select(PropExchangeClient.ConvertData), row => row.Type,
            id => new PreferenceLogicItemExchange(id), (logic, row) => logic.AddDataToMap(row));
        ModuleDebug($"{push.configList.Count} exchanges were told.");
    }

    void HandleGCLoginPushItemChangeInfo(GCLoginPushItemChangeInfo push) => KeepExchangeCounts(push.operateItemInfoList);

    void HandleGCIemExchangeResult(GCIemExchangeResult result)
    {
        // A success without counts leaves the stored ones alone and refreshes nothing.
        if (NetManager.ResultSuccess(result.Result) && result.HasOperateItemInfo) KeepExchangeCounts(result.OperateItemInfo);
    }

    /// <summary>
    /// The update brings only the total, and KeepExchangeCounts replaces whole records, so the
    /// player's own number is carried over. With 2 by him and 40 by all stored, an update to 41
    /// gives 2 and 41; without the copy his 2 would fall to 0 and a used-up offer would open again.
    /// </summary>
    void HandleGCUpdateTotalNum(GCUpdateTotalNum update) => KeepExchangeCounts(new OperateItemInfo
    {
        Id = update.Id, ServerNum = update.ServerNum, ExchangeNum = GetPropExchangeProgress(update.Id)?.ExchangeNum ?? 0,
    });

    void KeepExchangeCounts(params IEnumerable<OperateItemInfo> records)
    {
        foreach (var counts in records)
        {
            mapPropExchangeProgress[counts.Id] = counts;
            ModuleDebug($"Exchange {counts.Id}: {counts.ExchangeNum} by the player, {counts.ServerNum} by all.");
        }
        // Comes after the loop, so that a batch causes one refresh and offers read the new counts
        // when they are asked again.
        PreferenceManager.Instance.RefreshActivity(PropExchange);
    }
}
