/// <summary>The activities of one tab: first what can be joined, last what is done.</summary>
public sealed class ActivityGridUI : Component
{
    [Child("activeListView")] readonly CellList list = null!;
    [Child("infoUI")] readonly ActivityInfoUI details = null!;

    ActivityPrototype.EGroup _showGroup;

    public void Show(ActivityPrototype.EGroup group)
    {
        _showGroup = group;
        ShowProgress();
        SelectDefault();
    }

    public List<ActivityInfo> GetDataList() => [.. ActivityManager.Instance.GetInfoListByGroup(_showGroup).OrderBy(SortShowList)];

    /// <summary>Leaves the list where it is.</summary>
    public void ShowProgress() => list.Show(GetDataList(), info => details.Refresh(info.Config));

    static (bool, bool, int) SortShowList(ActivityInfo info) => (!info.CanJoin(), info.IsFinish(), info.sortId);

    void SelectDefault()
    {
        if (list.Count == 0) return;
        list.Choose(0);
        list.ScrollTo(0);
    }

    protected override void OnWake() => this.Listen(NotificationNames.ACTIVITY_REFRESH_ACTIVITYUI, ShowProgress);
}
