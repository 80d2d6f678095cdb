/*
 * Lists the contents of one package for the user's own career and sells it. SetUI fills the
 * window, a click asks for confirmation of the cost, and the confirmation sends the package's id
 * through ShopModule.
 */
using Engine.UI;

/// <summary>Shows what is in a limited package, and buys it. Parameter: the package.</summary>
public sealed class ReturnPackageShowUI : WindowUI
{
    [Child("picture")] readonly Picture txIcon = null!;
    [Child("title")] readonly Label lblName = null!;
    [Child("limit")] readonly Label lblLimit = null!;
    [Child("fee")] readonly MoneyTemplateUI lblPrice = null!;
    [Child("btn")] readonly Button btnBuy = null!;
    [Child("contents")] readonly Grid gd = null!;

    protected override bool ClosesOnClickBeside => true;

    public override void SetUI(object?[] uiParams)
    {
        // Both the package and a user with career data are needed, as the rewards depend on
        // profession and race; without either, nothing is filled in and no click is attached.
        if (Param<RewardPackagePrototype?>(0, null) is not { } package
            || EntityManager.User is not { professionData: { } career } user) return;
        Utilities.SetItemIcon(txIcon, package.Icon, makePix: false);
        (lblName.Text, lblLimit.Text) = (package.Name, package.IsLocked ? package.VipText : package.LimitText);
        lblPrice.Show(package.MoneyType, package.DiscountPrice);
        gd.Show(package.GetReward(user.profession, (int)career.race),
            (CommonIcon icon, GameReward reward) => icon.Init(reward.Type, reward.ID, reward.Count, isShowName: true));
        // Being sold out isn't tested here, as the list doesn't open such a package.
        btnBuy.Interactive = !package.IsLocked;
        btnBuy.OnClick(() => btnBuy_Click(package));
    }

    void btnBuy_Click(RewardPackagePrototype package) => UIControlCenter.UIPanelManager.OpenMessageBoxCostMoney(
        package.Name, (int)package.MoneyType, package.DiscountPrice, "", "", () => callback(package));

    void callback(RewardPackagePrototype package)
    {
        // The window closes without waiting for the server's answer, which ShopModule handles and
        // announces to the page.
        ShopModule.SendBuyPackage(package.PrototypeId);
        Close();
    }
}
