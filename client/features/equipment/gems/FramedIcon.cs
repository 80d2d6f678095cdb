using Engine.UI;

/// <summary>An icon in the frame of its quality that leaves clicks to the row it stands in: the part "framedIcon".</summary>
public sealed class FramedIcon : Component
{
    [Child("quality")] readonly Sprite iconQuality = null!;
    [Child("icon")] readonly Picture icon = null!;
    [Child("bind")] readonly Node goBind = null!;

    public void Show(BasePrototype row, bool bound = false)
    {
        icon.Texture = AssetBundleManager.Instance.LoadUITexture(row.Icon);
        UIItemFreshUtility.ChangeItemQualityBg(iconQuality, row.Quality);
        (icon.Enabled, goBind.Active) = (true, bound);
    }

    /// <summary>Only a frame, with what belongs in it if that has a picture.</summary>
    public void ShowEmpty(string frame = "slot_empty", Texture? hint = null)
    {
        iconQuality.SpriteName = frame;
        icon.Texture = hint;
        icon.Enabled = hint is not null;
        goBind.Active = false;
    }
}
