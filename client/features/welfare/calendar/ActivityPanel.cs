using Engine.UI;
using static ActivityPrototype;

/// <summary>The calendar: the daily and the timed activities, the chosen one's details, and the day's liveness.</summary>
public sealed class ActivityPanel : WindowUI
{
    [Child("tableGroup/dayTab")] readonly Toggle dayTab = null!;
    [Child("tableGroup/timeTab")] readonly Toggle timeTab = null!;
    [Child("activesUI")] readonly ActivityGridUI activities = null!;
    [Child("livenessUI")] readonly LivenessGridUI liveness = null!;

    /// <summary>The first of two parameters may name a function, as text: its activity's tab is shown.</summary>
    public override void SetUI(object?[] uiParams)
    {
        foreach (var (tab, group) in new[] { (dayTab, EGroup.Daily), (timeTab, EGroup.Limit) })
        {
            tab.OnClick(() => Show(group));
            tab.ShowRedPoint(ActivityManager.Instance.GetInfoListByGroup(group).Exists(info => info.ShowRedPoint()));
        }
        var asked = uiParams is [string text, _, ..] && int.TryParse(text, out int function)
            ? GetActivityPrototypeBySystemOpen((EnumSystemOpen)function)
            : null;
        Show(asked?.group ?? EGroup.Daily);
    }

    void Show(EGroup group)
    {
        (group == EGroup.Limit ? timeTab : dayTab).Value = true;
        activities.Show(group);
        liveness.Refresh();         // what he does while the window is open counts at once
    }
}
