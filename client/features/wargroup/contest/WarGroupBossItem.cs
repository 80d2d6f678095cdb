using Engine.UI;

/// <summary>A day of the week with the face of its boss.</summary>
public sealed class WarGroupBossItem : Component, ICell<GroupFightPrototype>
{
    [Child("icon")] readonly Picture icon = null!;
    [Child("name")] readonly Label day = null!;

    public void Show(GroupFightPrototype row)
    {
        Utilities.SetItemIcon(icon, row, makePix: false);
        day.Text = row.Name;
    }
}
