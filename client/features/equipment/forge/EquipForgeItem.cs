/*
 * Fills one entry of the recipe list from the row of the equipment that the recipe makes, not from
 * the recipe itself.
 */
using Engine.UI;

/// <summary>A recipe in the list: what it makes, for which part and for whom.</summary>
public sealed class EquipForgeItem : Component, ICell<EquipForgePrototype>
{
    [Child("icon")] readonly Picture icon = null!;
    [Child("quality")] readonly Sprite quality = null!;
    [Child("name")] readonly Label LblName = null!;
    [Child("type")] readonly Label LblType = null!;
    [Child("wearer")] readonly Label wearer = null!;

    public void Show(EquipForgePrototype recipe)
    {
        // Without a row for the product, the cell keeps what it showed before.
        if (EquipPrototype.Of(recipe.EquipId) is not { } product) return;
        icon.Texture = AssetBundleManager.Instance.LoadUITexture(product.Icon);
        UIItemFreshUtility.ChangeItemQualityBg(quality, product.Quality);
        (LblName.Text, LblType.Text) = (product.ColouredName(), product.PartDesc);
        // A null or empty wearer means that there is no restriction.
        wearer.Text = product.Wearer is { Length: > 0 } some ? some : Lang.ForEverybody;
    }
}
