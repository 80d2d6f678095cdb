/*
 * Draws a cell for each slot that the bag shows, and switches between the bag alone, the bag with
 * the warehouse, and taking things apart, which hides the slots. Notifications about the bag or
 * the player's level run Refresh, which reads everything again from PackageModule. Each change of
 * view goes through Open, which hides the tips and notifies listeners, and then Show, which sets
 * what is visible. The two side panels are loaded when first needed and kept.
 */
using Engine.UI;
using static NotificationNames;

/// <summary>The bag's page of the character window: its slots, and the ways to the warehouse and to taking things apart.</summary>
[Control("Character_Bag")]
public sealed class PackageUI : Component
{
    enum View { Bag, Storage, Decompose }

    [Child("slots")] readonly Node slots = null!;
    [Child("listview")] readonly CellList _listview = null!;
    [Child("storageBtn")] readonly Button _btnStorage = null!;
    [Child("bagBtn")] readonly Button _btnBag = null!;
    [Child("clearupBtn")] readonly Button _btnClearUp = null!;
    [Child("decomposeBtn")] readonly Button _btnDecompose = null!;
    [Child("bagNum")] readonly Label _lbBagNum = null!;
    [Child("room")] readonly ProgressBar room = null!;

    /// <summary>What stands on the first locked slots: one for each level that will open some.</summary>
    readonly Dictionary<int, string> autoOpenDescDic = [];

    View view;
    StorageUI? _storageUI;
    DecomposeUI? _decomposeUI;

    public bool isDecompose => view == View.Decompose;

    /// <summary>
    /// Null is ruled out because OnStart wires the handlers that use this only when the module
    /// exists.
    /// </summary>
    static PackageModule Bag => ModuleHelper.packageModule!;

    /// <summary>Also when the player clicks the tab again while the warehouse is open: the window then shows his figure again.</summary>
    protected override void OnEnabled() => Open(View.Bag);

    protected override void OnDisabled() => TipsManager.Instance.HideTips();

    protected override void OnStart()
    {
        if (ModuleHelper.packageModule is null) return;
        // Ages the marks by one page. A mark set while the page was closed starts at 0 and
        // survives this once; one set while it was open starts at 1 and goes now.
        Bag.RefreshItemNew();
        _btnStorage.OnClick(() => Open(View.Storage));
        _btnDecompose.OnClick(() => Open(View.Decompose));
        _btnBag.OnClick(OnBagClicked);
        _btnClearUp.OnClick(Arrange);
        // The level counts too, since it decides the words on locked slots and how many slots are
        // shown.
        this.Follow(Refresh, REFRESH_PACKAGE_ITEM, REFRESH_PACKAGE_NUM, REFRESH_PACKAGE_ALL_ITEM, PLAYER_ATTRIBUTE_LEVEL_CHANGE);
    }

    void Refresh()
    {
        OrganizationAutoOpen();
        // createNum can fall, for instance when a level is reached before the server has opened
        // its slots. Cells already in the list are then kept.
        var gids = Enumerable.Range(0, Math.Max(Bag.createNum, _listview.Count));
        _listview.Show(gids, (PackageItemUI cell, int gid) => cell.Show(gid, autoOpenDescDic.GetValueOrDefault(gid, "")), OnSlotClicked);
        _lbBagNum.Text = $"{Bag.totalItemNum}/{Bag.openNum}";
        // Without the cast, 12 of 30 would divide as integers to 0 instead of 0.4.
        room.Value = (float)Bag.totalItemNum / Bag.openNum;
    }

    void OrganizationAutoOpen()
    {
        autoOpenDescDic.Clear();
        int gid = Bag.openNum;
        foreach (var (level, count) in SystemPrototype.GetAutoOpenPackageLevel())
        {
            // Each level takes one cell, however many slots it opens: with 30 open, two coming
            // levels are written on slots 30 and 31. Without a user the comparison is false and
            // nothing is written.
            if (level > EntityManager.User?.level && count > 0)
                autoOpenDescDic[gid++] = Lang.Package_AutoOpenPackageLevel.With(level);
        }
    }

    void OnSlotClicked(int gid)
    {
        if (gid >= Bag.openNum)
        {
            TipsManager.Instance.HideTips();
            // Slots open in order, so the offer covers all from the first locked one to the one
            // clicked: with 30 open, a click on slot 32 offers 3.
            SlotPurchase.Offer(gid + 1 - Bag.openNum);
            return;
        }
        if (Bag.GetPackItemByPos(gid) is not { } item) TipsManager.Instance.HideTips();
        else TipsManager.Instance.ShowTips(item, view == View.Storage ? EnumItemViewType.BagToStorage : EnumItemViewType.Bag);
        // The mark has served once the slot is clicked; the page is drawn again only if there was
        // one.
        if (Bag.RemoveNewItem(gid)) Refresh();
    }

    void Arrange()
    {
        TipsManager.Instance.HideTips();
        // No slot has the number -1, so nothing stays selected; after arranging, the same slot may
        // hold something else.
        _listview.Select(-1);
        PackageModule.SendArrangePackage();
    }

    void OnBagClicked()
    {
        TipsManager.Instance.HideTips();
        // Asks only when things still lie ready to be taken apart. The view then changes in the
        // question's callback, not here.
        if (isDecompose && EquipModule.Instance.IsDecomposeLeftNotEmpty())
            Question.Ask(LangStringDefine.Decompose_Leave, () => Open(View.Bag));
        else Open(View.Bag);
    }

    void Open(View next)
    {
        TipsManager.Instance.HideTips();
        // Sent before the view changes, so a listener that reads isDecompose still finds the old
        // one. The last value is true when the plain bag comes.
        MessageController.Instance.SendNotification(STORAGE_OPEN_UI, this, null, next == View.Bag);
        Show(next);
    }

    void Show(View next)
    {
        view = next;
        _btnStorage.Node.Active = _btnDecompose.Node.Active = view == View.Bag;
        _btnBag.Node.Active = view != View.Bag;
        slots.Active = view != View.Decompose;
        ModuleHelper.storageModule?.IsUIShow = view == View.Storage;
        // A panel that was never opened is null and is passed over.
        _storageUI?.Node.Active = view == View.Storage;
        _decomposeUI?.Node.Active = isDecompose;
        // Loaded at the first visit, then used again. If loading gives null, Show is skipped and
        // the next visit tries once more.
        if (view == View.Storage) (_storageUI ??= UIUtility.LoadAndInstance<StorageUI>(Node, "Character_Strorage", isTop: true))?.Show();
        if (isDecompose) (_decomposeUI ??= UIUtility.LoadAndInstance<DecomposeUI>(Node, "Character_Decompose", isTop: true))?.Show();
    }
}
