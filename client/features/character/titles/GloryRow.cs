using Engine.UI;
using GloryData = GloryPrototypeGroup.GloryData;

/// <summary>What the rows of titles and of achievements share: the part "gloryRow".</summary>
public abstract class GloryRow : Component, ICell<GloryData>
{
    [Child("titleIcon")] protected readonly Picture icon = null!;
    [Child("titleName")] protected readonly Label title = null!;
    [Child("progress")] protected readonly Label progress = null!;
    [Child("desc")] readonly Label desc = null!;
    [Child("gd")] readonly Grid rewards = null!;

    public void Show(GloryData data)
    {
        var row = data.config;
        (icon.Node.Active, title.Text, desc.Text) = (row.Icon != "", row.Name, row.GetDescription());
        if (row.Icon != "") Utilities.SetItemIcon(icon, row.Icon, makePix: false);
        rewards.Show(row.Rewards);
        ShowState(data, TitleManager.Instance.GetProgressByGroup(row.GroupId));
    }

    /// <param name="reached">How far the player has come with what it takes.</param>
    protected abstract void ShowState(GloryData data, int reached);
}
