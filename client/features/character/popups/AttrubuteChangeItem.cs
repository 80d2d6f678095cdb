using Engine.UI;

/// <summary>One changed attribute of the pop-up, and its way in and out.</summary>
public sealed class AttrubuteChangeItem : Component
{
    const float secondsApart = .1f, comingSeconds = .3f, firstLeaves = 1.5f, leavingSeconds = .7f, startY = -200;

    [Child("labAttributeName")] readonly Label title = null!;
    [Child("labPreviousValue")] readonly Label previous = null!;
    [Child("labCurrentValue")] readonly Label current = null!;
    [Child("sprAdd")] readonly Node up = null!;
    [Child("sprSub")] readonly Node down = null!;

    /// <summary>When the entry at a place in the list has gone. They leave twice as far apart as they came.</summary>
    public static float End(int place) => firstLeaves + 2 * secondsApart * place + leavingSeconds;

    public void Show(AttributeDataChange change)
    {
        title.Text = CharacterHelp.GetAttributeName(change.Key);
        string before = CharacterHelp.AmountOf(change.Key, change.PreviousValue);
        current.Text = CharacterHelp.AmountOf(change.Key, change.CurrentValue);
        bool isSeen = before != current.Text;       // less than what is written changes nothing
        previous.Text = isSeen ? before : "";
        (up.Active, down.Active) = (isSeen && change.GetSub() > 0, isSeen && change.GetSub() < 0);
    }

    /// <param name="time">Seconds since the pop-up began.</param>
    public void ShowAt(float time, int place, float height)
    {
        float come = Math.Clamp((time - secondsApart * place) / comingSeconds, 0, 1);
        Node.LocalPosition = new(0, float.Lerp(startY, -place * height, Curve.In.At(come)), 0);
        Node.Get<Widget>()!.Alpha = Math.Clamp((End(place) - time) / leavingSeconds, 0, come);
    }
}
