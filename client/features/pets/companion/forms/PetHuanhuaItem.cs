/*
 * Draws one cell for both PetAuthUI, which passes a level and a lock, and PetHuanhuaUI, which
 * leaves both at their defaults and so shows neither.
 */
using Engine.UI;

/// <summary>A form or a book in the strip below the models.</summary>
public sealed class PetHuanhuaItem : Component
{
    [Child("quality")] readonly Sprite SpQuality = null!;
    [Child("icon")] readonly Picture TxIcon = null!;
    [Child("select")] readonly Node GoSelect = null!;
    [Child("level")] readonly Label LblLevel = null!;
    [Child("locked")] readonly Node LblUnlock = null!;

    public void Show(BasePrototype row, bool selected, bool hasRedPoint, int level = 0, bool locked = false)
    {
        UIItemFreshUtility.ChangeItemQualityBg(SpQuality, row.Quality);
        TxIcon.Texture = AssetBundleManager.Instance.LoadUITexture(row.Icon);
        // White is set explicitly so that a cell once drawn as locked gets its colours back.
        TxIcon.Colour = locked ? Colour.Black : Colour.White;
        (GoSelect.Active, LblUnlock.Active, LblLevel.Text) = (selected, locked, level > 0 ? $"+{level}" : "");
        this.ShowRedPoint(hasRedPoint);
    }
}
