using Engine.UI;

/// <summary>The window in which looks grow. Parameters: the tab, and an item whose group is chosen first.</summary>
public sealed class FancyDressUI : WindowUI
{
    [Child("Pages")] readonly TabPages pages = null!;
    [Child("Grid_Toggle")] readonly Grid gdToggle = null!;
    [Child("Appellation_Toggle")] readonly Toggle tgAppellation = null!;
    [Child("Fasion_Toggle")] readonly Toggle tgFasion = null!;
    [Child("Wings_Toggle")] readonly Toggle tgWings = null!;
    [Child("titleTemplate/moneyGrid")] readonly Grid gdMoney = null!;

    bool itemTaken;

    /// <summary>Hands the item over, once; 0 for none.</summary>
    public int TakeItem()
    {
        int item = itemTaken ? 0 : Param(1, otherwise: 0);
        itemTaken = true;
        return item;
    }

    public override void OnLoad()
    {
        Add<FancyAppellationUI>(tgAppellation, EnumSystemOpen.Appellation, EnumFancyDressUIType.Appellation);
        Add<FancyExteriorUI>(tgFasion, EnumSystemOpen.Fashion, EnumFancyDressUIType.Fashion);
        Add<FancyWingsUI>(tgWings, EnumSystemOpen.Wings, EnumFancyDressUIType.Wings);
        gdToggle.Reposition();
        FancyDressModule.Instance.CheckRedPoint();
        pages.Show(Param(0, otherwise: (int)EnumFancyDressUIType.Fashion));
        CharacterHelp.Instance.SetMoneyItems(gdMoney, UIType);
    }

    void Add<T>(Toggle tab, EnumSystemOpen function, EnumFancyDressUIType kind) where T : FancySonUI, new()
    {
        tab.Node.Active = SystemOpenLimitManager.Instance.IsAlreadyOpen(function);
        if (tab.Node.Active) pages.Add<T>(tab, function, (int)kind);
    }
}
