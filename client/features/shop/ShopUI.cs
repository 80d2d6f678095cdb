using Engine.UI;
using static NotificationNames;
using static ShopModule;

/// <summary>
/// Shops as tabs, with their goods in two levels of groups. Parameters, all optional: the shops with ":" between, then the
/// shop, the upper group, the lower group and the goods to select, and an item to look for.
/// </summary>
public sealed class ShopUI : WindowUI
{
    /// <summary>The tabs that hold pages instead of goods.</summary>
    public const int defaultChargeId = 100000000, defaultVipId = 100000001, defaultReturnPackageId = 100000002;

    const int none = -1;

    [Child("Title_Label")] readonly Label title = null!;
    [Child("Money_Grid")] readonly Grid purses = null!;
    [Child("Grid_Toggle")] readonly Grid toggleList = null!;
    [Child("Goods")] readonly Node goodsPage = null!;
    [Child("Group/sv")] readonly ScrollView groupView = null!;
    [Child("Group/sv/table")] readonly Table fatherGroupList = null!;
    [Child("List")] readonly CellList sellItemList = null!;
    [Child("Detail")] readonly ShopDetail detail = null!;
    [Child("ChargePage")] readonly Node chargeUI = null!;
    [Child("VipPage")] readonly Node vipUI = null!;
    [Child("PackagePage")] readonly Node packageUI = null!;
    [Child("Nothing")] readonly Node nothing = null!;

    OrderedDictionary<int, ShopShelves> shopDict = [];
    List<int> redList = [];
    int defaultSelectShop, defaultSelectFatherId, defaultSelectSonId, defaultSelectId;

    List<ShopPrototype> Shelf => shopDict[defaultSelectShop][defaultSelectFatherId][defaultSelectSonId];

    public override void SetUI(object?[] uiParams)
    {
        int Number(int index) => int.TryParse($"{uiParams.ElementAtOrDefault(index)}", out int number) ? number : none;

        int[] shopIdList = XmlUtil.ParseString<int>($"{uiParams.FirstOrDefault()}", [':']);
        if (shopIdList.Contains(defaultChargeId)) title.Text = Lang.ShopTitle;
        defaultSelectShop = Number(1);
        defaultSelectFatherId = Number(2);
        defaultSelectSonId = Number(3);
        defaultSelectId = Number(4);
        int targetSid = Number(5);
        if (targetSid == none && !shopIdList.Contains(defaultSelectShop)) defaultSelectShop = shopIdList.FirstOrDefault(none);

        shopDict = GetShopDict(shopIdList, defaultSelectShop, targetSid, out var targets);
        int bound = targetSid - ItemPrototype.Unbinding;        // shops sell the bound form of what a link may name unbound
        if (targets.Count == 0 && bound > 0) GetShopDict(shopIdList, defaultSelectShop, bound, out targets);
        if ((targets.Find(IsInWantedGroups) ?? targets.FirstOrDefault()) is { } target)
            (defaultSelectFatherId, defaultSelectSonId, defaultSelectId) = (target.GroupFather, target.GroupSon, target.PrototypeId);
        if (!shopDict.ContainsKey(defaultSelectShop))
        {
            LogCtrl.Debug($"当前玩家状态无法展示商店ID：{defaultSelectShop}");
            defaultSelectShop = shopDict.Keys.FirstOrDefault(none);
        }
        checkRedPoint();
        jumpToShop();
        if (goodsPage.Active && targets.Count == 0 && ItemPrototype.Of(targetSid) is { } missed) TellMissing(missed);
    }

    public override void OnLoad()
    {
        CharacterHelp.Instance.SetMoneyItems(purses, UIType);
        this.Listen(Shop_Jump_Charge, handleJumpCharge);
        this.Listen(Shop_Refresh_Red_Point, handleRedPoint);
        this.Listen(RefreshGoods, Shop_Buy_Success, Shop_Refresh_Limits);
    }

    public override void OnRelease() => MessageController.Instance.SendNotification(Shop_Refresh_Red_Point);

    bool IsInWantedGroups(ShopPrototype row) =>
        (defaultSelectFatherId < 0 || row.GroupFather == defaultSelectFatherId)
        && (defaultSelectSonId < 0 || row.GroupSon == defaultSelectSonId);

    /// <summary>His next click isn't meant for whatever stands first, so nothing is chosen.</summary>
    void TellMissing(ItemPrototype item)
    {
        sellItemList.Select(none);
        (detail.Node.Active, defaultSelectId) = (false, none);
        MessageTipsManager.ShowMessage(LangStringDefine.ShopNotForYouYet, item.ColouredName());
    }

    void RefreshGoods()
    {
        if (goodsPage.Active) sellItemList.Show(Shelf, sellItem_Click);
    }

    void ShowTabs()
    {
        toggleList.Show(shopDict.Keys.Zip(GetShopIdNames(shopDict.Keys)),
            (ShopToggleItem tab, (int Id, string Name) shop) =>
                tab.Init(shop.Name, shop.Id == defaultSelectShop, redList.Contains(shop.Id)),
            shop => shopToggle_Click(shop.Item1));
        foreach (var (tab, shop) in toggleList.Node.Children.Skip(1).Zip(shopDict.Keys))
            UIExtraManager.SetButtonEventHandlerSign($"{shop}", tab);
    }

    void checkRedPoint() => redList = [.. shopDict.Keys.Where(Instance.HasRedPoint)];

    void handleRedPoint()
    {
        checkRedPoint();
        ShowTabs();
    }

    /// <summary>A shop that was opened without the recharge tab gets it now.</summary>
    void handleJumpCharge()
    {
        if (!shopDict.ContainsKey(defaultChargeId)) shopDict = GetShopDict([.. shopDict.Keys, defaultChargeId], none, none, out _);
        if (shopDict.ContainsKey(defaultChargeId)) shopToggle_Click(defaultChargeId);
    }

    void shopToggle_Click(int shopId)
    {
        if (shopId == defaultSelectShop) return;
        if (defaultSelectShop == defaultReturnPackageId && redList.Contains(defaultReturnPackageId))
            MessageController.Instance.SendNotification(Shop_Refresh_Red_Point);
        defaultSelectShop = shopId;
        defaultSelectFatherId = defaultSelectSonId = defaultSelectId = none;
        jumpToShop();
    }

    void jumpToShop()
    {
        showOtherShopUI(defaultSelectShop switch
        {
            defaultChargeId => EnumShopUIType.Charge,
            defaultVipId => EnumShopUIType.VIP,
            defaultReturnPackageId => EnumShopUIType.ReturnPackage,
            _ => EnumShopUIType.None,
        });
        ShowTabs();
        if (!goodsPage.Active) return;
        showCurrentShopById();
        groupView.ResetPosition();
    }

    void showOtherShopUI(EnumShopUIType type)
    {
        goodsPage.Active = chargeUI.Active = vipUI.Active = packageUI.Active = nothing.Active = false;
        var page = type switch
        {
            EnumShopUIType.Charge => chargeUI,
            EnumShopUIType.VIP => vipUI,
            EnumShopUIType.ReturnPackage => packageUI,
            _ => defaultSelectShop == none ? nothing : goodsPage,
        };
        page.Active = true;
    }

    /// <summary>Whatever is wanted but isn't there gives way to the first that is.</summary>
    void showCurrentShopById()
    {
        var shop = shopDict[defaultSelectShop];
        if (!shop.ContainsKey(defaultSelectFatherId)) defaultSelectFatherId = shop.GetAt(0).Key;
        var sons = shop[defaultSelectFatherId];
        if (!sons.ContainsKey(defaultSelectSonId)) defaultSelectSonId = sons.GetAt(0).Key;

        List<ShopGroupInfo> groupInfoList = [.. sons.Select(son => new ShopGroupInfo(son.Key, son.Value[0].GroupSonName))];
        fatherGroupList.Show(GetGroupFatherList(shop), (ShopGroupItem item, ShopGroupInfo father) =>
            item.Init(father, father.Id == defaultSelectFatherId ? groupInfoList : [], defaultSelectSonId,
                shopFatherItem_Click, sonGroupItem_Click));

        LogCtrl.Debug($"ShopId:{defaultSelectShop} FatherId:{defaultSelectFatherId} SonId:{defaultSelectSonId}");
        int index = Math.Max(0, Shelf.FindIndex(row => row.PrototypeId == defaultSelectId));
        sellItemList.Show(Shelf, sellItem_Click);
        sellItemList.ScrollTo(index);
        defaultSelectId = none;
        sellItemList.Choose(index);
    }

    void shopFatherItem_Click(int fatherId)
    {
        if (fatherId != defaultSelectFatherId) sonGroupItem_Click(fatherId, none);
    }

    void sonGroupItem_Click(int fatherId, int sonId)
    {
        if (fatherId == defaultSelectFatherId && sonId == defaultSelectSonId) return;
        (defaultSelectFatherId, defaultSelectSonId, defaultSelectId) = (fatherId, sonId, none);
        showCurrentShopById();
    }

    void sellItem_Click(ShopPrototype row)
    {
        if (row.PrototypeId == defaultSelectId) return;
        (detail.Node.Active, defaultSelectId) = (true, row.PrototypeId);
        detail.showSelectCell(row, isInitParam: true);
    }
}
