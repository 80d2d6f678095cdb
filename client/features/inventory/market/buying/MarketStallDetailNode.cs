/*
 * Draws the manager's current page, and hands the chosen listing to the detail panel beside it.
 * The arrows only ask for another page; the numbers and the list change when the answer has come
 * and MarketStallMainBuy calls RefreshContent.
 */
using Engine.UI;

/// <summary>A page of the listings of one kind of goods, beside the chosen one.</summary>
[Control("MarketStall_DetailNode")]
public sealed class MarketStallDetailNode : Component
{
    [Child("listings")] readonly CellList _grid = null!;
    [Child("btnLeft")] readonly Button _btnLeft = null!;
    [Child("btnRight")] readonly Button _btnRight = null!;
    [Child("labPage")] readonly Label _labPage = null!;
    [Child("DetailInfo")] readonly MarketStallDetailInfo _marketDetailInfo = null!;

    static MarketStallManager Market => MarketStallManager.Instance;

    public void RefreshContent()
    {
        var page = Market.GetPageData();
        _grid.Show(page, Choose);
        // FindIndex gives -1 when nothing is chosen or the chosen listing has sold out.
        _grid.Select(page.FindIndex(IsSameItem));
        _labPage.Text = $"{Market.CurrentPageNum}/{Market.MaxPageNum}";
        (_btnLeft.Interactive, _btnRight.Interactive) = (Market.CurrentPageNum > 1, Market.CurrentPageNum < Market.MaxPageNum);
        RefreshDetailInfo();

        // Compares ids and not objects, since a page that is sent again brings new objects for the
        // same listings.
        static bool IsSameItem(StallItemDetailInfo listing) => listing.StallID == Market.BuyData.DetailInfo?.StallID;
    }

    protected override void OnWake()
    {
        _btnLeft.OnClick(() => Market.SetPageNumber(Market.CurrentPageNum - 1));
        _btnRight.OnClick(() => Market.SetPageNumber(Market.CurrentPageNum + 1));
    }

    void Choose(StallItemDetailInfo listing)
    {
        Market.SelectBuyData(listing);
        // Only the panel is redrawn, as the page itself hasn't changed.
        RefreshDetailInfo();
    }

    void RefreshDetailInfo() => _marketDetailInfo.RefreshContent();
}
