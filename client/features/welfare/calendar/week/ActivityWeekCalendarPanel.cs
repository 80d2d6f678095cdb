/// <summary>The week's plan: a line for each time at which something begins.</summary>
public sealed class ActivityWeekCalendarPanel : WindowUI
{
    [Child("listview")] readonly CellList list = null!;

    public override void OnLoad() => list.Show(ActivityManager.GetWeekActityList());
}
