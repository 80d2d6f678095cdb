/*
 * Shows the sale prepared in MarketStallManager.OnSaleData and sends the player's decision on it.
 * ShowSale redraws the goods, buttons and time from that sale, after input in the price node and
 * after news about the stall. The prices of others arrive separately, through
 * MARKET_REFRESH_OTHER_SALE. InitialOn or InitialOff must have run before the window opens, since
 * its buttons follow from the state they leave.
 */
using Engine.UI;

/// <summary>Goods with their price, beside what others ask: to put them on sale, to take them off, or to put them on again.</summary>
public sealed class MarketStallOnSaleUI : WindowUI
{
    [Child("btnOn")] readonly Button _btnOn = null!;
    [Child("btnOff")] readonly Button _btnOff = null!;
    [Child("btnReOn")] readonly Button _btnReOn = null!;
    [Child("labTime")] readonly Label _labTime = null!;
    [Child("goods")] readonly MarketStallGoods goods = null!;
    [Child("price")] readonly MarketStallOnSalePriceNode price = null!;
    [Child("viewOther")] readonly CellList others = null!;
    [Child("labOtherTips")] readonly Node _labOtherTips = null!;
    [Child("labOtherTips2")] readonly Node _labOtherTips2 = null!;

    protected override bool ClosesOnClickBeside => true;

    static MarketStallOnSaleData Sale => MarketStallManager.Instance.OnSaleData;

    public override void OnLoad()
    {
        _btnOn.OnClick(PutOn);
        _btnReOn.OnClick(PutOn);
        _btnOff.OnClick(TakeOff);
        price.Changed += ShowSale;
        this.Listen(NotificationNames.MARKET_REFRESH_MINE_STALL, FollowListing);
        ShowSale();
    }

    /// <summary>The answer may come before the first frame.</summary>
    public override void OnAwake() => this.Listen(NotificationNames.MARKET_REFRESH_OTHER_SALE, ShowOtherPrices);

    /// <summary>Others may buy some of it, or all, while he looks at it.</summary>
    void FollowListing()
    {
        // Goods still in the bag have no listing to follow.
        if (Sale.StallItemDetail is not { } shown) return;
        if (MarketStallManager.GetStallDetialList().Find(listing => listing.StallID == shown.StallID) is not { } listing) Close();
        else
        {
            // The sale still holds the old listing, so it takes over the new count and price
            // before anything is redrawn.
            Sale.InitialOff(listing);
            ShowSale();
            price.RefreshContent();
        }
    }

    void ShowSale()
    {
        var state = Sale.GetState();
        _btnOn.Node.Active = state == EnumOnSaleType.On;
        // An expired listing offers two ways out: back to the bag or on sale again.
        _btnOff.Node.Active = state is EnumOnSaleType.Off or EnumOnSaleType.ReOn;
        _btnReOn.Node.Active = state == EnumOnSaleType.ReOn;
        _labTime.Text = Sale.GetLeftTime();
        if (Sale.OnSalePrototype is not { } row) return;
        goods.Show(row.bid, row.sid, Sale.OnSaleCount, row.bid == (int)EnumBID.Equip ? Piece() : null);
    }

    /// <summary>
    /// At most one source is set, since preparing a sale clears both: a listing has its piece built
    /// from its details, a stack in the bag brings its own.
    /// </summary>
    static EquipInfo? Piece() =>
        Sale.StallItemDetail is { } listing ? MarketStallManager.CreateEquiinfo(listing) : Sale.OnSalePackItem?.info?.EquipInfo;

    void ShowOtherPrices()
    {
        if (Sale.OnSalePrototype is not { } row) return;
        var prices = MarketStallManager.Instance.GetOtherPrice();
        // Only prices are known, so each is wrapped in a listing of the same goods for the cells
        // to show.
        others.Show(prices.Select(price => new StallItemDetailInfo { Bid = row.bid, Sid = row.sid, Price = price }));
        (_labOtherTips.Active, _labOtherTips2.Active) = (prices.Count == 0, prices.Count > 0);
    }

    /// <summary>
    /// Serves both buttons, as On itself tells a new listing from an expired one. When it returns
    /// false, because the price is too low or the stall is full, the window stays open so that the
    /// player can react.
    /// </summary>
    void PutOn() => CostMoneyHelper.Pay(EnumAttributeType.Coin, MarketStallManager.GetMoneyGrid(), () =>
    {
        if (Sale.On()) Close();
    });

    void TakeOff()
    {
        Sale.Off();
        Close();
    }
}
