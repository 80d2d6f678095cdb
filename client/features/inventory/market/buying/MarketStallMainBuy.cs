using Engine.UI;

/// <summary>The page to buy on. Beside the menu stand a sub-category's goods or, once goods are chosen, a page of their listings.</summary>
[Control("MarketStall_MainBuy")]
public sealed class MarketStallMainBuy : Component
{
    [Child("SubNode")] readonly Node _marketSubNode = null!;
    [Child("SubNode/stallGrid")] readonly CellList goods = null!;
    [Child("DetailNode")] readonly Node _marketDetailNode = null!;
    [Child("DetailNode/listings")] readonly CellList listings = null!;
    [Child("DetailNode/btnLeft")] readonly Button _btnLeft = null!;
    [Child("DetailNode/btnRight")] readonly Button _btnRight = null!;
    [Child("DetailNode/labPage")] readonly Label _labPage = null!;
    [Child("DetailInfo")] readonly MarketStallDetailInfo _marketDetailInfo = null!;

    static MarketStallManager Market => MarketStallManager.Instance;

    protected override void OnStart()
    {
        _btnLeft.OnClick(() => Market.SetPageNumber(Market.CurrentPageNum - 1));
        _btnRight.OnClick(() => Market.SetPageNumber(Market.CurrentPageNum + 1));
        this.Listen(NotificationNames.MARKET_SELECT_MENU_ITEM, OpenSubView);
        this.Follow(OpenDetialView, NotificationNames.MARKET_SELECT_SUB_ITEM);
    }

    void OpenSubView()
    {
        (_marketSubNode.Active, _marketDetailNode.Active) = (true, false);
        goods.Show(Market.CurrentSubData?.GetDatas() ?? [], Market.SelectCurrentId);
        goods.ScrollTo(0);
    }

    void OpenDetialView()
    {
        if (Market.BuyData.DetailInfo is not { } chosen)
        {
            OpenSubView();
            return;
        }
        (_marketSubNode.Active, _marketDetailNode.Active) = (false, true);
        var page = Market.GetPageData();
        listings.Show(page, Choose);
        listings.Select(page.FindIndex(listing => listing.StallID == chosen.StallID));
        _labPage.Text = $"{Market.CurrentPageNum}/{Market.MaxPageNum}";
        (_btnLeft.Interactive, _btnRight.Interactive) = (Market.CurrentPageNum > 1, Market.CurrentPageNum < Market.MaxPageNum);
        _marketDetailInfo.RefreshContent();
    }

    void Choose(StallItemDetailInfo listing)
    {
        Market.SelectBuyData(listing);
        _marketDetailInfo.RefreshContent();
    }
}
