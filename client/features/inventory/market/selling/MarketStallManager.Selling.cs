/// <summary>The player's own stall.</summary>
public sealed partial class MarketStallManager
{
    List<int> _listOtherPrice = [];

    public MarketStallOnSaleData OnSaleData { get; } = new();

    /// <summary>The player's own listings.</summary>
    public static List<StallItemDetailInfo> GetStallDetialList() => MarketStallModule.GetModule()?.GetStallDetailInfoAll() ?? [];

    /// <summary>What in the bag may be listed.</summary>
    public static List<PackageItem> GetCanOnSaleData() => ModuleHelper.packageModule?.GetAllDatas().FindAll(item => item.CanOnSale()) ?? [];

    public static int GetPriceMin() => PriceBounds().Min;

    public static int GetPriceMax() => PriceBounds().Max;

    /// <summary>The fee for one listing, in silver.</summary>
    public static int GetMoneyGrid() => SystemPrototype.GetIntConfig(EnumSystemIntParam.MarketStallOnSaleGridPrice);

    /// <summary>What others ask for the goods that are being priced.</summary>
    public IReadOnlyList<int> GetOtherPrice() => _listOtherPrice;

    public static void RefreshSelfStall()
    {
        PendingManager.Instance.CreateOrRefreshPending(EnumSystemOpen.PitchButton);
        Notify(NotificationNames.MARKET_REFRESH_MINE_STALL);
    }

    /// <summary>About the goods that are being priced.</summary>
    public static void ShowTips()
    {
        var (min, max) = Instance.OnSaleData.GetPriceBounds();
        CharacterHelp.ShowHelpNote(Lang.MarketStall_Tips_Title, Lang.MarketStall_Tips_Content.With(GetMoneyGrid(), min, max));
    }

    /// <summary>Lets the player price something from his bag.</summary>
    /// <param name="openStallUI">Opens his stall behind it.</param>
    public void OnSalePackItem(PackageItem item, bool openStallUI)
    {
        if (openStallUI) OpenMarketPanel(EnumMarketUIType.OnSale, 0);
        OnSaleData.InitialOn(item, 1);
        OpenOnSale();
    }

    /// <summary>Shows one of his listings, to take it off or to put it on again.</summary>
    public void OnSaleOff(StallItemDetailInfo detailInfo)
    {
        OnSaleData.InitialOff(detailInfo);
        OpenOnSale();
    }

    public void ProcessOtherSale(IEnumerable<int> priceList)
    {
        _listOtherPrice = [.. priceList];
        Notify(NotificationNames.MARKET_REFRESH_OTHER_SALE);
    }

    void OpenOnSale()
    {
        if (OnSaleData.OnSalePrototype is not { } goods) return;
        Screens.OpenMutexUI(EnumUIType.Panel_MarskStallOnSaleUI);
        MarketStallModule.SendMsgCGGetOtherPlayerSale(goods.bid, goods.sid);
    }

    static (int Min, int Max) PriceBounds()
    {
        string setting = SystemPrototype.GetStringParam((int)EnumSystemIntParam.MarketStallPrice);
        if (XmlUtil.ParseString<int>(setting, XmlUtil.Commas) is [var min, var max]) return (min, max);
        LogCtrl.Error($"MarketStallPrice should be the lowest and the highest price, but is '{setting}'.");
        return (-1, -1);
    }
}
