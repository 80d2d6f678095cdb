using Engine.UI;

/// <summary>A power in digits that roll, and beside it by how much it has changed.</summary>
public sealed class FightPowerNumberChange : Component
{
    const float gap = 12;

    [Child("grid_ChangeList")] readonly Grid grid_ChangeList = null!;
    [Child("Change")] readonly Node change = null!;
    [Child("label_UpFightPower")] readonly Label label_UpFightPower = null!;
    [Child("lable_DownFightPower")] readonly Label lable_DownFightPower = null!;

    /// <param name="onFinish">Called a moment after the last digit has come to rest.</param>
    public void StartPlayChangeAni(long before, long now, Action? onFinish)
    {
        label_UpFightPower.Text = lable_DownFightPower.Text = $"{Math.Abs(now - before)}";
        (label_UpFightPower.Node.Active, lable_DownFightPower.Node.Active) = (before < now, before >= now);
        if (!Node.ActiveInTree)
        {
            onFinish?.Invoke();
            return;
        }
        string digits = $"{now}";
        grid_ChangeList.Show(digits.Index(), (FightPowerChangeItem cell, (int Place, char Digit) entry) =>
            cell.InitItem(entry.Place, entry.Digit - '0', entry.Place == 0 ? onFinish : null));
        float end = grid_ChangeList.Node.LocalPosition.X + digits.Length * grid_ChangeList.CellWidth;
        change.LocalPosition = change.LocalPosition with { X = end + gap };
    }
}
