using Engine.UI;

/// <summary>The window of the god weapons. Parameters: the tab, and an item whose weapon is chosen first.</summary>
public sealed class GodWeaponUI : WindowUI
{
    [Child("Pages")] readonly TabPages pages = null!;
    [Child("Grid_Toggle/Update_Toggle")] readonly Toggle tgUpdate = null!;
    [Child("titleTemplate/moneyGrid")] readonly Grid gdMoney = null!;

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
        pages.Add<GodWeaponUpdateUI>(tgUpdate, EnumSystemOpen.GodWeapon, (int)EnumGodWeaponUIType.Update);
        GodWeaponModule.Instance.CheckRedPoint();
        pages.Show(Param(0, otherwise: (int)EnumGodWeaponUIType.Update));
        CharacterHelp.Instance.SetMoneyItems(gdMoney, UIType);
    }
}
