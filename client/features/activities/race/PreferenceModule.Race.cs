/// <summary>The rank activities: their rows, and the player's own scores, which are fresher than the lists.</summary>
public sealed partial class PreferenceModule
{
    readonly Dictionary<int, (int All, int Day)> mapPoint = [];

    public (int All, int Day)? GetMapPointData(int aid) => mapPoint.TryGetValue(aid, out var points) ? points : null;

    void RegisterRaces()
    {
        NetManager.Instance.Register<GCOperateRankAllTableMsg>(HandleGCOperateRankAllTableMsg);
        NetManager.Instance.Register<GCPushPoint>(handleGCPushPoint);
    }

    static void HandleGCOperateRankAllTableMsg(GCOperateRankAllTableMsg table)
    {
        PreferenceManager.Instance.TempletRankAllTableMsg(table.operateRankList);
        ModuleDebug($"{table.operateRankList.Count} rows of rank activities were told.");
    }

    /// <summary>The page may be open: its second button leads to the shop, and he comes back from there.</summary>
    void handleGCPushPoint(GCPushPoint push)
    {
        mapPoint[push.Aid] = (push.PointAll, push.PointDay);
        PreferenceManager.Instance.RefreshLogic(EnumOperateType.RefreshAll, EnumPreferenceRefreshIdType.Rank, [push.Aid]);
    }
}
