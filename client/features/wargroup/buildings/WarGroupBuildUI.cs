/// <summary>The page of the war group's buildings.</summary>
public sealed class WarGroupBuildUI : ShownPage
{
    [Child("buidlListView")] readonly CellList _buildlListView = null!;
    [Child("leveupNode")] readonly WarGroupBuildLevelUpNode _buildNode = null!;

    protected override void OnWake()
    {
        ListenWhileShown(NotificationNames.WARGROUP_UI_BUILD_REFRESH_DETAIL, RefreshNotify);
        ListenWhileShown(NotificationNames.WARGROUP_UI_REFRESH_MONEY, RefreshNotify);
    }

    protected override void OnShown() => RefreshListView(0);

    void RefreshNotify(Notification notify) => RefreshListView(_buildlListView.SelectedIndex);

    void RefreshListView(int selected)
    {
        _buildlListView.Show(WarGroupManager.Instance.buildList, _buildNode.Refresh);
        _buildlListView.Choose(selected);
    }
}
