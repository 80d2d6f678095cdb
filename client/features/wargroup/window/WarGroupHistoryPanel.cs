/*
 * Shows either the history or the sacrifice log of WarGroupManager, as the window's first
 * parameter says. OnLoad picks the list and the matching title, fills the table, follows the
 * history notification and scrolls to the end.
 */
using Engine.UI;
using static WarGroupModule;

/// <summary>One of the war group's logs. Parameter: <see cref="EGetWargroupInfoType"/>, History or Sacrifice.</summary>
public sealed class WarGroupHistoryPanel : WindowUI
{
    [Child("histroyListView/anchor")] readonly Table _table = null!;
    [Child("Title")] readonly Node _historyTitleObj = null!;
    [Child("sacrificeTitle")] readonly Node _sacrificeTitleObj = null!;
    [Child("empty")] readonly Node _sacrificeEmptyObj = null!;

    public override void OnLoad()
    {
        var historyType = Param(0, EGetWargroupInfoType.History);
        var group = WarGroupManager.Instance;
        var log = historyType == EGetWargroupInfoType.History ? group.historyList : group.sacrificeHistoryList;
        _historyTitleObj.Active = historyType == EGetWargroupInfoType.History;
        _sacrificeTitleObj.Active = historyType == EGetWargroupInfoType.Sacrifice;
        // Only an empty sacrifice log shows this hint; an empty history leaves it hidden.
        _sacrificeEmptyObj.Active = _sacrificeTitleObj.Active && log.Count == 0;
        // Index numbers the lines from 0; the row makes its node's name and its alternating
        // background from that number.
        this.Follow(() => _table.Show(log.Index(), (WarGroupHistoryItem row, (int Index, HistoryData Line) entry) =>
            row.OnInitItem(entry.Line, entry.Index)), NotificationNames.WARGROUP_REFRESH_HISTORY);
        // Comes after the table has been given its rows, as the end to scroll to depends on them.
        _table.Node.GetAbove<ScrollView>()!.SetDragAmount(0, 1);        // the news stands at the end
    }
}
