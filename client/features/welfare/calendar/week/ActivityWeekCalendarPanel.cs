/// <summary>The week's plan: a line for each time at which something begins. It opens at the present hour.</summary>
public sealed class ActivityWeekCalendarPanel : WindowUI
{
    [Child("listview")] readonly CellList list = null!;

    public override void OnLoad()
    {
        this.Follow(() => list.Show(ActivityManager.GetWeekActityList()), NotificationNames.GIFT_DAY_TURNED);
        var now = TimeManager.Instance.CurrentTimeWithTimezone;
        list.ScrollTo(ActivityManager.GetWeekActityList().FindLastIndex(line => (line.startHour, line.startMinuts).CompareTo((now.Hour, now.Minute)) <= 0));
    }
}
