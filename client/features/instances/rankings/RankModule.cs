/// <summary>Fetches ranking lists for all screens that show one, and keeps each until the server's next count.</summary>
public sealed class RankModule : BaseObject, IServerMessage
{
    readonly Dictionary<int, IReadOnlyList<RankInfo>> dicRank = [];
    readonly Dictionary<int, long> dicRefresh = [];
    long nextRefreshTime;

    public static RankModule Instance => ModuleHelper.rankModule!;

    public void RegisterMessageHandler() => NetManager.Instance.Register<GCRankListResult>(handleGCRankListResult);

    /// <summary>The answer is "rank_refresh" with the type as its content; it comes at once while the list is fresh.</summary>
    public void GetRankListByType(int type)
    {
        bool isFresh = TimeManager.Instance.GetCurrentTime() <= getNextRefreshTime(type) && dicRank.ContainsKey(type);
        if (isFresh) Post(NotificationNames.RANK_REFRESH, type);
        else sendGetRankList(type);
    }

    /// <summary>First place first; empty until the server has answered.</summary>
    public IReadOnlyList<RankInfo> GetRankList(int type) => dicRank.GetValueOrDefault(type) ?? [];

    /// <summary>0 for a list that never came.</summary>
    public long getNextRefreshTime(int type) => dicRefresh.GetValueOrDefault(type);

    /// <summary>That of the last answer, whatever its type.</summary>
    public long GetNextRefreshTime()
    {
        const long beforeAnyAnswer = 10_000;
        return nextRefreshTime != 0 ? nextRefreshTime : TimeManager.Instance.GetCurrentTime() + beforeAnyAnswer;
    }

    static void sendGetRankList(int type)
    {
        UIControlCenter.UIPanelManager.OpenConnectingUI();
        Send(new CGGetRankListMsg { Type = type });
    }

    void handleGCRankListResult(GCRankListResult result)
    {
        UIControlCenter.UIPanelManager.CloseConnectingUI();
        dicRank[result.Type] = result.rankInfoList;
        dicRefresh[result.Type] = nextRefreshTime = result.NextRefreshTime;
        Tell(NotificationNames.RANK_REFRESH, result.Type);
    }
}
