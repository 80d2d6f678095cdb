/*
 * Fills one row with a piece's icon, quality, name and a note from the caller. WornList uses it
 * for worn pieces, and the inherit page for candidates from the bag.
 */
using Engine.UI;

/// <summary>A worn piece in the list of any of the smith's pages.</summary>
public sealed class EquipStrengthenItem : Component
{
    [Child("icon")] readonly Picture icon = null!;
    [Child("quality")] readonly Sprite quality = null!;
    [Child("name")] readonly Label LblName = null!;
    [Child("level")] readonly Label LblLevel = null!;
    [Child("star{0}")] readonly Sprite[] SpStars = null!;

    public void Init(EquipInfo piece, string note, bool withStars)
    {
        // The piece must have a prototype row; everything but the note depends on it.
        var row = piece.Row()!;
        icon.Texture = AssetBundleManager.Instance.LoadUITexture(row.Icon);
        UIItemFreshUtility.ChangeItemQualityBg(quality, row.Quality);
        (LblName.Text, LblLevel.Text) = (row.ColouredName(), note);
        EquipModule.ShowEquipRefineStars(SpStars, withStars ? piece.Rlevel : 0, withStars ? row.AwakeMax : 0);
    }
}
