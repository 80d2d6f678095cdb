/*
 * Keeps two lists side by side: the player's listings, and the goods in his bag that can be
 * listed. A click in either prepares the shared sale data in MarketStallManager and opens the
 * pricing window. Both lists are filled anew when the page is enabled, and the listings also on
 * MARKET_REFRESH_MINE_STALL.
 */
using Engine.UI;

/// <summary>The player's stall: his listings, and beside them what in his bag the market takes.</summary>
[Control("MarketStall_MainOnSale")]
public sealed class MarketStallMainOnSale : Component
{
    [Child("stallGrid")] readonly CellList _stallGrid = null!;
    [Child("labStallCount")] readonly Label _labStallCount = null!;
    [Child("labTaxRate")] readonly Label _labTaxRate = null!;
    [Child("labEmpty")] readonly Label _labEmpty = null!;
    [Child("btnInfomation")] readonly Button _btnInfomation = null!;
    [Child("objectBagNode")] readonly MarketStallSimpleBag _marketSimpleBag = null!;

    static int Tax => SystemPrototype.GetIntConfig(EnumSystemIntParam.MarketStallOnSaleRate);

    protected override void OnWake()
    {
        _marketSimpleBag.ActionRefreshBag = RefreshEmptyHint;
        _labTaxRate.Text = Lang.MarketStall_Today_Rate.With(Tax);
        _btnInfomation.OnClick(Explain);
        this.Listen(NotificationNames.MARKET_REFRESH_MINE_STALL, RefreshListings);
    }

    /// <summary>The small bag doesn't follow what is bought while this page is hidden.</summary>
    protected override void OnEnabled()
    {
        // The false keeps OnSalePackItem from opening the stall panel, which is only needed when
        // selling starts elsewhere.
        _marketSimpleBag.InitialBagList(MarketStallManager.GetCanOnSaleData,
            item => MarketStallManager.Instance.OnSalePackItem(item, false));
        RefreshListings();
    }

    void RefreshListings()
    {
        _stallGrid.Show(MarketStallManager.GetStallDetialList(), MarketStallManager.Instance.OnSaleOff);
        _labStallCount.Text = $"({_stallGrid.Count}/{SystemPrototype.GetIntConfig(EnumSystemIntParam.MarketStallCount)})";
        // Has to follow the Show above, because the hint reads the grid's new count.
        RefreshEmptyHint();
    }

    /// <summary>
    /// Depends on both lists, so the bag calls it too: an empty stall invites the player to sell
    /// only if the bag holds something the market takes.
    /// </summary>
    void RefreshEmptyHint()
    {
        bool hasGoods = _marketSimpleBag.ListDatas.Count > 0;
        _labEmpty.Node.Active = _stallGrid.Count == 0;
        _labEmpty.Text = hasGoods ? Lang.MarketStall_Empty : Lang.MarketStall_NothingToSell;
    }

    static void Explain() => CharacterHelp.ShowHelpNote(
        Lang.MarketStall_Help_Title,
        Lang.MarketStall_Help.With(Tax));
}
