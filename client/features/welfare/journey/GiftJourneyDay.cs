using Engine.UI;

/// <summary>The button of one of the journey's days; those still to come wear a lock.</summary>
public sealed class GiftJourneyDay : Component
{
    [Child("labName")] readonly Label label = null!;
    [Child("active")] readonly Node active = null!;
    [Child("disable")] readonly Node disable = null!;
    [Child("redPoint")] readonly Node redPoint = null!;

    public void SetContent(GiftJourneyLogic day, bool isChosen)
    {
        bool hasBegun = day.Day <= GiftJourneyModule.Instance.GetCurDay();
        (label.Text, label.Bold) = (day.Tasks[0].GroupName, isChosen);
        (active.Active, disable.Active) = (isChosen, !hasBegun);
        redPoint.Active = hasBegun && GiftJourneyModule.Instance.CheckRedByDay(day.Day);
    }
}
