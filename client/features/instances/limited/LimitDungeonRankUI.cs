/*
 * Shows the trial's ranking as RankModule delivers it. Whether the list is still fresh or has to
 * be fetched, it arrives through handleRankRefresh, and so does the one that RankClock requests
 * when a new count is due.
 */
using Engine.UI;

/// <summary>Whose teams have done most harm in the trial, with the player's best line below.</summary>
public sealed class LimitDungeonRankUI : WindowUI
{
    [Child("selfPanel")] readonly LimitDungeonRankItem m_obj_selfPanel = null!;
    [Child("nextRefreshTime")] readonly Label m_lbl_nextRefreshTime = null!;
    [Child("svRight")] readonly CellList m_lv_right = null!;

    public override void OnLoad()
    {
        // Has to come before the request, since a fresh list is announced during that very call.
        this.Listen(NotificationNames.RANK_REFRESH, handleRankRefresh);
        RankModule.Instance.GetRankListByType(LimitDungeonModule.Id);
        RankClock.Begin(m_lbl_nextRefreshTime, LimitDungeonModule.Id);
    }

    void handleRankRefresh(Notification notify)
    {
        // All rankings share this notification, so those of other types are ignored.
        if (notify.Content is LimitDungeonModule.Id) refreshRankList(LimitDungeonModule.Id);
    }

    void refreshRankList(int rankId)
    {
        var lines = RankModule.Instance.GetRankList(rankId).Index().ToList();
        m_lv_right.Show<LimitDungeonRankItem, (int Index, RankInfo Info)>(lines, static (row, line) => row.Init(line.Index, line.Info));
        var own = lines.FindAll(line => line.Item.PlayerId == EntityManager.UserId);
        m_obj_selfPanel.Node.Active = own.Count > 0;
        if (own.Count == 0) return;
        // The player can stand in several lines; the one with the highest Param5 wins and keeps
        // its place. With 500 at index 2 and 300 at index 7, third place is shown.
        var (index, best) = own.MaxBy(line => line.Item.Param5);
        m_obj_selfPanel.Init(index, best);
    }
}
