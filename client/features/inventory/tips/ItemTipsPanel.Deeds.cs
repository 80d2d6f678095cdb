/// <summary>The other buttons.</summary>
public sealed partial class ItemTipsPanel
{
    const int fusePage = 2, combinePage = 3;

    /// <summary>
    /// A stack of several goes on to the batch window, where the number is chosen; a single item is
    /// sold at once.
    /// </summary>
    void sellBtnClick(PackageItem item)
    {
        Close();
        if (item.pileNum > 1) Screens.OpenMutexUI(EnumUIType.BatchSellItemUI, [item]);
        else item.Sell(1);
    }

    void sendBtnClick(PackageItem item)
    {
        string link = CommonUtils.ItemToString(item);
        Screens.CloseMutexUI(EnumUIType.ItemTipsUI, EnumUIType.ChatOtherUI);
        ChatItemInfo.Offer(item.itemName, link);
    }

    void combineBtnClick(PackageItem item)
    {
        // The gem screen gets the stack itself, the equipment screen only the prototype's number,
        // and that only if the combining function is open; otherwise the tip stays.
        if (row?.type == EnumItemType.Gem) GoTo(EnumUIType.GemOperateUI, fusePage, item);
        else if (SystemOpenLimitManager.Instance.IsOpen(EnumSystemOpen.Intensify_combine, sendMsg: true))
            GoTo(EnumUIType.EquipOperateUI, combinePage, (long)item.prototypeId);
    }

    void approachBtnClick()
    {
        // ItemApproachPanel reads these by position: the rows first, then the item.
        if (row is { itemObtain.Length: > 0 }) Screens.OpenMutexUI(EnumUIType.ItemApproachPanel, [row.itemObtain, row.PrototypeId]);
    }

    void onSaleBtnClick(PackageItem item)
    {
        Close();
        item.PutOnSale();
    }

    /// <summary>
    /// The tip stays open after the request; StorageModule hides it when the server has confirmed
    /// the move. The stack is taken to lie on the selected page.
    /// </summary>
    static void toPackageBtnClick(PackageItem item)
    {
        if (ModuleHelper.packageModule?.IsFull() == true) MessageTipsManager.ShowMessage(LangStringDefine.Storage_ToPackage_Full);
        else if (ModuleHelper.storageModule is { } storage) StorageModule.SendToPackage(storage.selectPage, item.pos, item.pid);
    }

    static void toStorageBtnClick(PackageItem item)
    {
        // Cooling and expiring items are refused here; whether there is room is checked in Store.
        if (item.IsCD()) MessageTipsManager.ShowMessage(LangStringDefine.Storage_ItemCD);
        else if (item.outTimeMs > 0) MessageTipsManager.ShowMessage(LangStringDefine.Storage_TimeLimitItem);
        else ModuleHelper.storageModule?.Store(item);
    }
}
