/// <summary>The page to buy on. Beside the menu stand a sub-category's goods or, once goods are chosen, a page of their listings.</summary>
[Control("MarketStall_MainBuy")]
public sealed class MarketStallMainBuy : ShownPage
{
    [Child("SubNode")] readonly MarketStallSubNode _marketSubNode = null!;
    [Child("DetailNode")] readonly MarketStallDetailNode _marketDetailNode = null!;

    static MarketStallManager Market => MarketStallManager.Instance;

    protected override void OnWake()
    {
        // Comes when the counts of a sub-category have arrived. If goods were already chosen,
        // their first page has just been asked for, and its arrival switches on to the listings.
        ListenWhileShown(NotificationNames.MARKET_SELECT_MENU_ITEM, _ => OpenSubView(Market.CurrentSubData));
        ListenWhileShown(NotificationNames.MARKET_SELECT_SUB_ITEM, _ => ShowListings());
    }

    /// <summary>
    /// Notifications are heard only while the page is shown, so on its return it picks the view
    /// from the manager's state.
    /// </summary>
    protected override void OnShown() => OpenDetialView();

    void OpenSubView(MarketStallSubData? sub)
    {
        (_marketSubNode.Node.Active, _marketDetailNode.Node.Active) = (true, false);
        _marketSubNode.SetContent(sub);
    }

    void OpenDetialView()
    {
        // SelectSubType clears the listing, which is why a newly chosen sub-category leads back to
        // its goods.
        if (Market.BuyData.DetailInfo is null)
        {
            OpenSubView(Market.CurrentSubData);
            return;
        }
        ShowListings();
    }

    void ShowListings()
    {
        (_marketSubNode.Node.Active, _marketDetailNode.Node.Active) = (false, true);
        _marketDetailNode.RefreshContent();
    }
}
