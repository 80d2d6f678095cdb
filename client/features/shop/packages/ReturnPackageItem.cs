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
    [Child("now")] readonly MoneyTemplateUI price = null!;

    public void Show(RewardPackagePrototype package)
    {
        (LblName.Text, LblDis.Text, LblLimit.Text, vip_Limit.Text) = (package.Name, package.Desc, package.LimitText, package.VipText);
        (LblDis.Node.Active, vip_Limit.Node.Active) = (!package.IsLocked, package.IsLocked);
        Utilities.SetItemIcon(TxIcon, package.Icon, makePix: false);
        TxIcon.Look = package.IsLocked ? CanvasLook.Grey : CanvasLook.Plain;
        LblBeforePrice.Text = $"[s]{package.Price}[/s]";
        price.Show(package.MoneyType, package.DiscountPrice);
    }
}
