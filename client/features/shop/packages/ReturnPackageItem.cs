/*
 * Draws one limited package in the list and opens its window on a click. Show takes the texts,
 * which are already worked out, from the package, and lets IsLocked choose between the plain and
 * the grey look.
 */
using Engine.UI;

/// <summary>A limited package on its page; grey while it is for other VIP levels.</summary>
public sealed class ReturnPackageItem : Component, ICell<RewardPackagePrototype>
{
    [Child("title")] readonly Label LblName = null!;
    [Child("icon")] readonly Picture TxIcon = null!;
    [Child("note")] readonly Label LblDis = null!;
    [Child("vip")] readonly Label vip_Limit = null!;
    [Child("limit")] readonly Label LblLimit = null!;
    [Child("before")] readonly Label LblBeforePrice = null!;
    [Child("now")] readonly MoneyTemplateUI LblNowPrice = null!;

    public static void Self_Click(RewardPackagePrototype package)
    {
        // Just a sold-out package ignores the click. A locked one still opens, and the window then
        // disables its buy button.
        if (!package.IsSoldOut) Screens.OpenMutexUI(false, EnumUIType.ReturnPackageShowUI, [package]);
    }

    public void Show(RewardPackagePrototype package)
    {
        LblName.Text = package.Name;
        LblDis.Text = package.Desc;
        LblLimit.Text = package.LimitText;
        vip_Limit.Text = package.VipText;
        Utilities.SetItemIcon(TxIcon, package.Icon, makePix: false);
        // The old price is wrapped in strike-through tags; the price to pay stands in LblNowPrice.
        LblBeforePrice.Text = $"[s]{package.Price}[/s]";
        LblNowPrice.Show(package.MoneyType, package.DiscountPrice);
        SetCanBuy(!package.IsLocked);
    }

    /// <summary>
    /// The note and the VIP text exclude each other: exactly one of them is visible.
    /// </summary>
    void SetCanBuy(bool canBuy)
    {
        (LblDis.Node.Active, vip_Limit.Node.Active) = (canBuy, !canBuy);
        TxIcon.Look = canBuy ? CanvasLook.Plain : CanvasLook.Grey;
    }
}
