using Engine.UI;

/// <summary>A rank's emblem. Emblems have no letters, so the name always stands below.</summary>
public sealed class CharacterHonorDescItem : Component, ICell<HonorTitlePrototype>
{
    [Child("icon")] readonly Picture icon = null!;
    [Child("name")] readonly Label title = null!;

    public void Show(HonorTitlePrototype config)
    {
        (icon.Node.Active, title.Text) = (config.Icon != "", config.Name);
        Utilities.SetItemIcon(icon, config.Icon, makePix: false);
    }
}
