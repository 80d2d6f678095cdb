/*
 * Lists the packages that ShopModule holds, and reloads them when the page is shown, after a
 * purchase and when the server has sent a new set.
 */
using Engine.UI;

/// <summary>The shop's page with the limited packages.</summary>
[Control("RetrunPackageUI")]
public sealed class ReturnPackageUI : Component
{
    [Child("heading/Label")] readonly Label lblTitle = null!;
    [Child("empty")] readonly Label lblEmpty = null!;
    [Child("packages")] readonly CellList gd = null!;

    protected override void OnWake()
    {
        lblTitle.Text = Lang.PackagesTitle;
        this.Listen(loadList, NotificationNames.Shop_Reward_Package_Buy_Success, NotificationNames.Shop_Refresh_Red_Point);
    }

    protected override void OnEnabled()
    {
        loadList();
        gd.ScrollTo(0);
    }

    void loadList()
    {
        // The notifications also arrive while the page is hidden. Going on then would clear the
        // flag below for packages that the player hasn't seen; OnEnabled loads the list later
        // anyway.
        if (!Node.ActiveInTree) return;
        ShopModule.Instance.IsShowRewardPackage = false;
        gd.Show(ShopModule.Instance.GetRewardPackageList(), ReturnPackageItem.Self_Click);
        lblEmpty.Text = gd.Count == 0 ? Lang.PackagesNone : "";
    }
}
