/// <summary>The activities of one tab: first what can be joined, last what is done.</summary>
public sealed class ActivityGridUI : Component
{
    [Child("activeListView")] readonly CellList list = null!;
    [Child("infoUI")] readonly ActivityInfoUI details = null!;

    ActivityPrototype.EGroup _showGroup;

    public void Show(ActivityPrototype.EGroup group)
    {
        _showGroup = group;
        Refresh();
    }

    public List<ActivityInfo> GetDataList() =>
    [
        .. ActivityManager.Instance.GetInfoListByGroup(_showGroup)
            .OrderByDescending(info => info.CanJoin()).ThenBy(info => info.IsFinish()).ThenBy(info => info.sortId),
    ];

    public void Refresh()
    {
        list.Show(GetDataList(), info => details.Refresh(info.Config));
        if (list.Count == 0) return;
        list.Choose(0);
        list.ScrollTo(0);
    }

    protected override void OnWake() => this.Listen(NotificationNames.ACTIVITY_REFRESH_ACTIVITYUI, Refresh);
}
