/*
 * Draws the selected warehouse page and turns clicks into tips, page changes and requests to the
 * server. The selected page is kept in StorageModule, where the item tip and the storing request
 * read it too. RefreshByPage sets it and fills both grids; the notifications that follow the
 * server's replies lead back there. The module has to exist before anything here runs.
 */
using Engine.UI;
using static NotificationNames;

/// <summary>The warehouse beside the bag: one page of slots, and a button for each page that there can be.</summary>
[Control("Character_Strorage")]
public sealed class StorageUI : Component
{
    [Child("itemGrid")] readonly Grid _itemGrid = null!;
    [Child("pageGrid")] readonly Grid _pageGrid = null!;
    [Child("clearupBtn")] readonly Button _clearnUpBtn = null!;

    static StorageModule Module => ModuleHelper.storageModule!;

    public void Show() => RefreshByPage(0);

    public void RefreshByPage(int page)
    {
        // Set before the grids are filled, because the slots and the page buttons read it from the
        // module.
        Module.selectPage = page;
        _itemGrid.Show<UIItemNormalScr, int>(Enumerable.Range(0, StorageModule.SlotsPerPage), FillSlot, OnSlotClicked);
        _pageGrid.Show(Enumerable.Range(0, StorageModule.GetSystemMaxOpenPage()), OnPageClicked);
    }

    protected override void OnWake()
    {
        _clearnUpBtn.OnClick(Arrange);
        this.Listen(Refresh, STORAGE_REFRESH_UI, STORAGE_REFRESH_UI_SINGLEPOS);
        // Turns to the page just bought: when the total has become 4, that is page 3.
        this.Listen(STORAGE_REFRESH_OPENPAGE, () => RefreshByPage(Module.MaxOpenedPage - 1));
    }

    void Refresh() => RefreshByPage(Module.selectPage);

    static PackageItem? ItemAt(int pos) => Module.GetIteminfo(Module.selectPage, pos);

    static void FillSlot(UIItemNormalScr slot, int pos) => UIItemFreshUtility.FreshUIPackNormalItem(slot, ItemAt(pos));

    static void OnSlotClicked(int pos)
    {
        if (ItemAt(pos) is { } item) TipsManager.Instance.ShowTips(item, EnumItemViewType.StorageToBag);
        else TipsManager.Instance.HideTips();
    }

    /// <summary>An open tip would name a slot that holds something else afterwards.</summary>
    static void Arrange()
    {
        TipsManager.Instance.HideTips();
        StorageModule.SendArrangeStorage(Module.selectPage);
    }

    void OnPageClicked(int page)
    {
        // A click on the current page changes nothing and leaves an open tip alone.
        if (page == Module.selectPage) return;
        TipsManager.Instance.HideTips();
        // With 3 pages open, 0 to 2 can be shown; a click on any lock beyond offers page 3, the
        // next in order, at the price with index 3.
        if (page < Module.MaxOpenedPage) RefreshByPage(page);
        else OfferNextPage();
    }

    static void OfferNextPage()
    {
        if (StorageModule.GetOpenPageCost(Module.MaxOpenedPage) is not { } price)
        {
            LogCtrl.Error("没有找到对应的开启仓库页数消耗");
            return;
        }
        string question = Lang.Storage_Open_Tips;
        UIControlCenter.UIPanelManager.OpenMessageBoxCostMoney(
            question, (int)price.moneyType, price.money, "", "", StorageModule.SendBuyPage);
    }
}
