using Engine.UI;

/// <summary>A line of the week's plan, from Monday to Sunday; today's column is lit.</summary>
public sealed class ActivityWeekCalendarItem : Component, ICell<WeekActivityData>
{
    [Child("time")] readonly Label time = null!;
    [Child("days")] readonly Grid days = null!;

    public void Show(WeekActivityData line)
    {
        int today = ActivityPrototype.OpenTime.WeekdayOf(TimeManager.Instance.CurrentTimeWithTimezone);
        time.Text = line.GetStartTime();
        days.Show(Enumerable.Range(1, WeekActivityData.Days), (Label name, int day) =>
        {
            name.Text = RowOn(day)?.Name ?? "";
            name.Node.Parent!.Find("select")!.Active = day == today;
        }, day =>
        {
            if (RowOn(day) is { } row) Screens.OpenMutexUI(EnumUIType.ActivityTipsPanel, [row]);
        });

        ActivityPrototype? RowOn(int day) => ActivityPrototype.Of(line.nameList.GetValueOrDefault(day));
    }
}
