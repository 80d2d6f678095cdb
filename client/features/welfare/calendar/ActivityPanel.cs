using Engine.UI;
using static ActivityPrototype;

/// <summary>The calendar: the daily and the timed activities, the chosen one's details, and the day's liveness.</summary>
public sealed class ActivityPanel : WindowUI
{
    [Child("tableGroup/dayTab")] readonly Toggle dayTab = null!;
    [Child("tableGroup/timeTab")] readonly Toggle timeTab = null!;
    [Child("activesUI")] readonly ActivityGridUI activities = null!;
    [Child("livenessUI")] readonly LivenessGridUI liveness = null!;

    long shownSecond;

    /// <summary>The first of two parameters may name a function, as text: its activity's tab is shown.</summary>
    public override void SetUI(object?[] uiParams)
    {
        dayTab.OnClick(() => Show(EGroup.Daily));
        timeTab.OnClick(() => Show(EGroup.Limit));
        var asked = uiParams is [string text, _, ..] && int.TryParse(text, out int function)
            ? GetActivityPrototypeBySystemOpen((EnumSystemOpen)function)
            : null;
        Show(asked?.group ?? EGroup.Daily);
    }

    void Show(EGroup group)
    {
        (group == EGroup.Limit ? timeTab : dayTab).Value = true;
        activities.Show(group);
        ShowProgress();
    }

    void ShowProgress()
    {
        shownSecond = TimeManager.Instance.GetUnix();
        dayTab.ShowRedPoint(Waits(EGroup.Daily));
        timeTab.ShowRedPoint(Waits(EGroup.Limit));
        liveness.Refresh();

        static bool Waits(EGroup group) => ActivityManager.Instance.GetInfoListByGroup(group).Exists(info => info.ShowRedPoint());
    }

    /// <summary>While the window is open, activities begin and end, midnight comes, and what he does still counts.</summary>
    public override void OnUpdate(float deltaTime)
    {
        if (shownSecond == TimeManager.Instance.GetUnix()) return;
        activities.ShowProgress();
        ShowProgress();
    }
}
