using Engine.UI;

/// <summary>How every list shows an activity: its icon, its name and its tag.</summary>
public sealed class ActivityFace : Component
{
    [Child("icon")] readonly Picture icon = null!;
    [Child("name")] readonly Label title = null!;
    [Child("tag")] readonly Sprite badge = null!;
    [Child("tag/tagName")] readonly Label tagName = null!;

    public void Show(ActivityPrototype row)
    {
        Utilities.SetItemIcon(icon, row, false);
        (title.Text, tagName.Text) = (row.Name, row.tagName);
        UIAtlasManager.SetSpriteName(badge, row.typeIcon);
    }
}
