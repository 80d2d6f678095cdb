/// <summary>The week's plan: a line for each time at which something begins. It opens at the present hour.</summary>
public sealed class ActivityWeekCalendarPanel : WindowUI
{
    [Child("listview")] readonly CellList list = null!;

    public override void OnLoad()
    {
        List<WeekActivityData> plan = [];
        this.Follow(() => list.Show(plan = ActivityManager.GetWeekActityList()), NotificationNames.GIFT_DAY_TURNED);
        var now = TimeManager.Instance.CurrentTimeWithTimezone;
        list.ScrollTo(plan.FindLastIndex(line => (line.startHour, line.startMinuts).CompareTo((now.Hour, now.Minute)) <= 0));
    }
}
