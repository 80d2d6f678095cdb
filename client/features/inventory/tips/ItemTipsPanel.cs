/*
 * Shows the tip of a stack, or of a bare bid and id, with the buttons that suit the view.
 * RefreshByData and RefreshById both fill the text first and then call refreshViewType, which sets
 * the row, switches the buttons and has Lay fit the frame to them. The deeds work on Stack, which
 * is looked up again at each click, because the bag may change while the tip is open. Changes of
 * the bag also close a tip whose stack is gone.
 */
using Engine.UI;
using static EnumItemViewType;

/// <summary>
/// Tells about an item or a currency, and offers what can be done with it where the player clicked. Parameters: a stack and
/// the view; or none, for a tip that is filled by <see cref="RefreshById"/>.
/// </summary>
public sealed partial class ItemTipsPanel : BaseUI
{
    const float padding = 16;

    [Child("Container")] readonly Sprite _spBg = null!;
    [Child("Container/tipsInfo")] readonly ItemTipsInfo _tipsInfoPanel = null!;
    [Child("Container/Node_Grid")] readonly Grid _gridNode = null!;
    [Child("closeBtn")] readonly Button close = null!;
    [Child("usebtn")] readonly Button _btnUse = null!;
    [Child("onSaleBtn")] readonly Button _btnOnsale = null!;
    [Child("sellbtn")] readonly Button _btnSell = null!;
    [Child("sendBtn")] readonly Button _btnSend = null!;
    [Child("combinebtn")] readonly Button _btnCombine = null!;
    [Child("toPackageBtn")] readonly Button _btnToPackage = null!;
    [Child("toStorageBtn")] readonly Button _btnToStorage = null!;
    [Child("approachBtn")] readonly Button _btnApproach = null!;

    UIMessageBlock? outside;
    PackageItem? _packageData;
    /// <summary>
    /// Set only for items; null for currencies and attributes, which turns off the buttons that
    /// test it.
    /// </summary>
    ItemPrototype? row;
    EnumItemViewType _viewType = Self;

    /// <summary>The stack that was shown; its slot's object may hold another by now.</summary>
    long shownPid;

    /// <summary>The frame, with its pivot at the upper left.</summary>
    public Widget Frame => _spBg;

    public override void OnAwake()
    {
        outside = UIExtraManager.SetUIToMessageBlock(Node, _ => Close(), isMask: false);
        close.OnClick(Close);
        _btnUse.OnClick(useBtnClick);
        // These two aren't bound by OnStack: the use button looks up the stack itself, and the
        // approach needs just the row, so it works for a tip without a stack.
        _btnApproach.OnClick(approachBtnClick);
        OnStack(_btnSell, sellBtnClick);
        OnStack(_btnSend, sendBtnClick);
        OnStack(_btnCombine, combineBtnClick);
        OnStack(_btnOnsale, onSaleBtnClick);
        OnStack(_btnToPackage, toPackageBtnClick);
        OnStack(_btnToStorage, toStorageBtnClick);
        this.Listen(CloseIfGone, NotificationNames.REFRESH_PACKAGE_ITEM, NotificationNames.REFRESH_PACKAGE_ALL_ITEM);
    }

    public override void SetUI(object?[] uiParams)
    {
        Screens.Set2Top(Node);
        // With any other number of parameters the tip stays unfilled until RefreshById is called.
        if (uiParams.Length == 2) RefreshByData(uiParams[0] as PackageItem, Param(1, Self));
    }

    /// <summary>
    /// The approach panel hangs beneath this tip and must not outlast it.
    /// </summary>
    public override void OnRelease() => Screens.CloseMutexUI(EnumUIType.ItemApproachPanel);

    public void RefreshByData(PackageItem? item, EnumItemViewType viewType)
    {
        if (item is null) return;
        (_packageData, shownPid) = (item, item.pid);
        _tipsInfoPanel.FreshData(item.bid, item.prototypeId, item.bind, item.outTimeMs, item.upShelfLimitTime);
        // After FreshData, which clears the position, and before the layout, which measures the
        // lines.
        _tipsInfoPanel.SetTreasurePosition(TreasurePosition(item));
        refreshViewType(item.bid, item.prototypeId, viewType);
    }

    public void RefreshById(int bid, int id, EnumItemViewType viewType, bool bind = false, long outTimeMS = 0, long upShelfLimitTime = 0)
    {
        // With no stack, the stack buttons do nothing and changes of the bag don't close the tip.
        _packageData = null;
        _tipsInfoPanel.FreshData(bid, id, bind, outTimeMS, upShelfLimitTime);
        refreshViewType(bid, id, viewType);
    }

    static string TreasurePosition(PackageItem item)
    {
        const int perMetre = 10000;
        // An empty text hides the line: for items without map data, of another type, or whose
        // scene or position is unknown. A raw X of 250000 reads 25.
        if (item.info is not { HasTreasureMapInfo: true, TreasureMapInfo: var site }) return "";
        if (item.GetItemPrototype()?.type != EnumItemType.TreasureMap) return "";
        if (SceneMapPrototype.Of(site.SceneId) is not { } map || !site.HasPos) return "";
        return Lang.Item_Treasure_Desc.With(map.Name, site.Pos.X / perMetre, site.Pos.Z / perMetre);
    }

    void refreshViewType(int bid, int id, EnumItemViewType viewType)
    {
        _viewType = viewType;
        row = bid == (int)EnumBID.Item ? ItemPrototype.Of(id) : null;
        LogCtrl.Debug("type:{0} bid:{1} sid:{2}", viewType, bid, id);
        // Use, combine, sell and market are offered only where the player looks at his own things.
        bool own = viewType is Bag or Self;
        _btnUse.Node.Active = own && row is { isUse: true };
        _btnCombine.Node.Active = own && row is { newSid: > 0, costNum: > 0 };
        _btnSell.Node.Active = own && row is { CanSale: true };
        _btnOnsale.Node.Active = own && _packageData?.CanOnSale() == true;
        _btnSend.Node.Active = viewType == Chat;
        // The row is tested for both views, Other and Chat, so a visible approach button implies a
        // row with origins.
        _btnApproach.Node.Active = viewType is Other or Chat && row is { itemObtain.Length: > 0 };
        _btnToPackage.Node.Active = viewType == StorageToBag;
        _btnToStorage.Node.Active = viewType == BagToStorage;
        outside?.SetBlockObjEnable(false);      // or it would hide the slot that was clicked
        Lay();
        // Stays off beside the bag, the warehouse and gifts, so that the slots there can still be
        // clicked while the tip is open.
        outside?.SetBlockObjEnable(!own && viewType is not (StorageToBag or BagToStorage or Gift));

        if (!_btnApproach.Node.Active) Screens.CloseMutexUI(EnumUIType.ItemApproachPanel);
        else Screens.GetUI<ItemApproachPanel>(EnumUIType.ItemApproachPanel)?.Refresh(row!.itemObtain, id);
    }

    /// <summary>
    /// Runs after the texts and buttons are set, since it measures both. With a text height of 300
    /// the grid starts at -316, and two lines of 60 make the frame 316 + 120 + 8 = 444 high.
    /// </summary>
    void Lay()
    {
        float top = _tipsInfoPanel.Height + padding;
        // Rounded up to whole lines: 7 cells at 2 a line make 4.
        int lines = (_gridNode.Cells.Count + _gridNode.CellsPerLine - 1) / _gridNode.CellsPerLine;
        _gridNode.Node.LocalPosition = _gridNode.Node.LocalPosition with { Y = -top };
        _gridNode.Reposition();
        _spBg.Height = top + lines * _gridNode.CellHeight + padding / 2;
        // Last, because the place depends on the finished height.
        TipPlace.BesidePointer(_spBg);
    }

    /// <summary>The shown stack, unless it has left its slot meanwhile.</summary>
    PackageItem? Stack => _packageData is { info: not null } item && item.pid == shownPid && IsStillThere(item) ? item : null;

    /// <summary>
    /// A warehouse stack isn't in the bag, so for it the record and pid tests in Stack have to do.
    /// Elsewhere the bag must hold this very object in its slot.
    /// </summary>
    bool IsStillThere(PackageItem item) => _viewType == StorageToBag || ModuleHelper.packageModule?.GetPackItemByPos(item.pos) == item;

    void CloseIfGone()
    {
        if (_packageData is not null && Stack is null) TipsManager.Instance.HideTips();
    }

    /// <summary>
    /// Looks up the stack at the click, not at binding; if it is gone, the click does nothing.
    /// </summary>
    void OnStack(Button button, Action<PackageItem> deed) => button.OnClick(() =>
    {
        if (Stack is { } item) deed(item);
    });
}
