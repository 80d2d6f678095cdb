/*
 * Hosts the feeding page under its tab and keeps that tab's red point up to date. OnLoad stores
 * the item from the parameters before it opens the page, because the page fetches it through
 * TakeItem when shown. A later showing of the page gets 0 and so starts at the first weapon.
 */
using Engine.UI;

/// <summary>The window of the god weapons. Parameters: the tab, and an item whose weapon is chosen first.</summary>
public sealed class GodWeaponUI : WindowUI
{
    [Child("Pages")] readonly TabPages pages = null!;
    [Child("Grid_Toggle/Update_Toggle")] readonly Toggle _tgUpdate = null!;
    [Child("titleTemplate/moneyGrid")] readonly Grid _gdMoney = null!;

    int item;

    /// <summary>Hands the item over, once; 0 for none.</summary>
    public int TakeItem()
    {
        (int taken, item) = (item, 0);
        return taken;
    }

    public override void OnLoad()
    {
        item = Param(1, otherwise: 0);
        pages.Add<GodWeaponUpdateUI>(_tgUpdate, index: (int)EnumGodWeaponUIType.Update);
        // Listening starts before the check below, so that the tab gets its red point from that
        // very post.
        this.Listen(NotificationNames.GOD_WEAPON_REFRESH_RED_POINT, handleRedpoint);
        GodWeaponModule.Instance.CheckRedPoint();
        openGodWeaponUIType(Param(0, EnumGodWeaponUIType.Update));
        CharacterHelp.Instance.SetMoneyItems(_gdMoney, UIType);
    }

    void openGodWeaponUIType(EnumGodWeaponUIType type)
    {
        if (type != EnumGodWeaponUIType.Update) LogCtrl.Debug($"没有适配的类型：{(int)type}");
        pages.Show((int)type);
    }

    void handleRedpoint(Notification notification)
    {
        if (notification.Content is List<int> groups) _tgUpdate.ShowRedPoint(groups.Count > 0);
    }
}
