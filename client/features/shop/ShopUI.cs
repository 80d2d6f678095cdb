using Engine.UI;
using static NotificationNames;
using static ShopModule;

/// <summary>
/// Shops as tabs, with their goods in two levels of groups. Parameters, all optional: the shops with ":" between, then the
/// shop, the upper group, the lower group and the goods to select, and an item to look for.
/// </summary>
public sealed class ShopUI : WindowUI
{
    const int none = -1, mallTitle = 5609;

    [Child("Title_Label")] readonly Label title = null!;
    [Child("Money_Grid")] readonly Grid purses = null!;
    [Child("Grid_Toggle")] readonly Grid tabs = null!;
    [Child("Goods")] readonly Node goodsPage = null!;
    [Child("Group/sv")] readonly ScrollView groupView = null!;
    [Child("Group/sv/table")] readonly Table groups = null!;
    [Child("List")] readonly CellList list = null!;
    [Child("Detail")] readonly ShopDetail detail = null!;
    [Child("ChargePage")] readonly Node chargeUI = null!;
    [Child("VipPage")] readonly Node vipUI = null!;
    [Child("PackagePage")] readonly Node packageUI = null!;
    [Child("Nothing")] readonly Node nothing = null!;

    OrderedDictionary<int, ShopShelves> shopDict = [];
    int defaultSelectShop, defaultSelectFatherId, defaultSelectSonId, defaultSelectId;

    List<ShopPrototype> Shelf => shopDict[defaultSelectShop][defaultSelectFatherId][defaultSelectSonId];

    public override void SetUI(object?[] uiParams)
    {
        int Number(int index) => int.TryParse($"{uiParams.ElementAtOrDefault(index)}", out int number) ? number : none;

        int[] shopIdList = XmlUtil.ParseString<int>($"{uiParams.FirstOrDefault()}", [':']);
        if (shopIdList.Contains(ChargeTab)) title.Text = LangStringDefine.GetString(mallTitle);
        (defaultSelectShop, defaultSelectFatherId, defaultSelectSonId, defaultSelectId) = (Number(1), Number(2), Number(3), Number(4));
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
        jumpToShop();
    }

    public override void OnLoad()
    {
        CharacterHelp.Instance.SetMoneyItems(purses, UIType);
        this.Listen(Shop_Jump_Charge, handleJumpCharge);
        this.Listen(Shop_Refresh_Red_Point, ShowTabs);
        this.Listen(Shop_Buy_Success, () =>
        {
            if (goodsPage.Active) list.Show(Shelf, sellItem_Click);
        });
    }

    public override void OnRelease() => MessageController.Instance.SendNotification(Shop_Refresh_Red_Point);

    bool IsInWantedGroups(ShopPrototype row) =>
        (defaultSelectFatherId < 0 || row.GroupFather == defaultSelectFatherId)
        && (defaultSelectSonId < 0 || row.GroupSon == defaultSelectSonId);

    void ShowTabs() => tabs.Show(shopDict.Keys.Zip(GetShopIdNames(shopDict.Keys)),
        (ShopToggleItem tab, (int Id, string Name) shop) =>
            tab.Init(shop.Name, shop.Id == defaultSelectShop, Instance.HasRedPoint(shop.Id)),
        shop => shopToggle_Click(shop.Item1));

    /// <summary>A shop that was opened without the recharge tab gets it now.</summary>
    void handleJumpCharge()
    {
        if (!shopDict.ContainsKey(ChargeTab)) shopDict = GetShopDict([.. shopDict.Keys, ChargeTab], none, none, out _);
        if (shopDict.ContainsKey(ChargeTab)) shopToggle_Click(ChargeTab);
    }

    void shopToggle_Click(int shopId)
    {
        if (shopId == defaultSelectShop) return;
        if (defaultSelectShop == PackageTab) MessageController.Instance.SendNotification(Shop_Refresh_Red_Point);
        (defaultSelectShop, defaultSelectFatherId, defaultSelectSonId, defaultSelectId) = (shopId, none, none, none);
        jumpToShop();
    }

    void jumpToShop()
    {
        chargeUI.Active = defaultSelectShop == ChargeTab;
        vipUI.Active = defaultSelectShop == VipTab;
        packageUI.Active = defaultSelectShop == PackageTab;
        nothing.Active = defaultSelectShop == none;
        goodsPage.Active = defaultSelectShop is not (ChargeTab or VipTab or PackageTab or none);
        ShowTabs();
        if (!goodsPage.Active) return;
        showCurrentShopById();
        groupView.ResetPosition();
    }

    /// <summary>Whatever is wanted but isn't there gives way to the first that is.</summary>
    void showCurrentShopById()
    {
        var shop = shopDict[defaultSelectShop];
        if (!shop.ContainsKey(defaultSelectFatherId)) defaultSelectFatherId = shop.GetAt(0).Key;
        var sons = shop[defaultSelectFatherId];
        if (!sons.ContainsKey(defaultSelectSonId)) defaultSelectSonId = sons.GetAt(0).Key;

        List<ShopGroupInfo> unfolded = [.. sons.Select(son => new ShopGroupInfo(son.Key, son.Value[0].GroupSonName))];
        groups.Show(GetGroupFatherList(shop), (ShopGroupItem item, ShopGroupInfo father) =>
            item.Init(father, father.Id == defaultSelectFatherId ? unfolded : [], defaultSelectSonId, ChooseGroup));

        int index = Math.Max(0, Shelf.FindIndex(row => row.PrototypeId == defaultSelectId));
        list.Show(Shelf, sellItem_Click);
        list.ScrollTo(index);
        defaultSelectId = none;
        list.Choose(index);
    }

    void ChooseGroup(int fatherId, int? sonId)
    {
        if (fatherId == defaultSelectFatherId && (sonId ?? defaultSelectSonId) == defaultSelectSonId) return;
        (defaultSelectFatherId, defaultSelectSonId, defaultSelectId) = (fatherId, sonId ?? none, none);
        showCurrentShopById();
    }

    void sellItem_Click(ShopPrototype row)
    {
        if (row.PrototypeId == defaultSelectId) return;
        defaultSelectId = row.PrototypeId;
        detail.showSelectCell(row, isInitParam: true);
    }
}
