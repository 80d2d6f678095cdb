/// <summary>Makes the rank activities, and hands rankings to them and to the dice boards.</summary>
public sealed partial class PreferenceManager
{
    public void TempletRankAllTableMsg(IEnumerable<OperateRankInfo> rows) =>
        TempletMapInitial(rows, row => row.Type, id => new PreferenceLogicRank(id), (logic, row) => logic.AddDataToMap(row));

    void EventRefreshRankInfo(Notification notification)
    {
        if (notification.Content is { } type) RefreshLogic(EnumOperateType.RefreshAll, EnumPreferenceRefreshIdType.Rank, [type]);
    }
}
