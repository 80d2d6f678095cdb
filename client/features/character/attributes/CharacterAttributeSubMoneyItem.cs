using Engine.UI;

/// <summary>A currency, how much of it the player has, and the way to its shop.</summary>
public sealed class CharacterAttributeSubMoneyItem : Component
{
    [Child("labCount")] readonly Label count = null!;
    [Child("labName")] readonly Label title = null!;
    [Child("icon")] readonly Picture icon = null!;
    [Child("btnOK")] readonly Node shop = null!;
    [Child("Sprite")] readonly Node back = null!;

    public void SetContent(CurrencySummaryPrototype row, bool showBack)
    {
        (count.Text, title.Text, back.Active) = ($"{EntityManager.User?.GetIntAttribute(row.type)}", row.Name, showBack);
        Utilities.SetItemIcon(icon, row.Icon, makePix: false);
        shop.Active = row.shopId.Count == 2;
        shop.OnClick(() => Screens.OpenMutexUI(EnumUIType.ShopUI, [.. row.shopId]));
    }
}
