using Engine.UI;

/// <summary>The day's liveness on a bar, with its awards where they are reached.</summary>
public sealed class LivenessGridUI : Component
{
    [Child("calendarBtn")] readonly Button week = null!;
    [Child("timeBtn")] readonly Button reminders = null!;
    [Child("curLiveness")] readonly Label current = null!;
    [Child("progress")] readonly ProgressBar bar = null!;
    [Child("livenessGrid")] readonly Node awards = null!;
    [Child("livenessItem")] readonly LivenessGridItem template = null!;

    readonly List<LivenessGridItem> cells = [];

    public void Refresh()
    {
        var calendar = ActivityManager.Instance;
        int total = calendar.TotalLiveness;
        current.Text = $"{calendar.CurrentLiveness}";
        bar.ShowShare(total == 0 ? 0 : calendar.CurrentLiveness, total);
        float length = bar.Node.Get<Sprite>()!.Width;
        var rows = ActivityLivenessPrototype.All;
        Utilities.SetListData(cells, rows, () => awards.AddChild(template.Node).Get<LivenessGridItem>(), (cell, row) =>
        {
            cell.Node.LocalPosition = new(total == 0 ? 0 : length * row.Liveness / total, 0, 0);
            cell.Refresh(row);
        });
    }

    protected override void OnWake()
    {
        week.OnClick(() => Screens.OpenMutexUI(EnumUIType.ActivityWeekCalendarPanel));
        reminders.OnClick(() => Screens.OpenMutexUI(EnumUIType.ActivityPushPanel));
        this.Listen(NotificationNames.ACTIVITY_REFRESH_LIVENESSUI, Refresh);
    }
}
