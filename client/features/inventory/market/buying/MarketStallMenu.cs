/// <summary>The market's categories. One is unfolded at a time, and shows its sub-categories.</summary>
[Control("MarketStall_Menu")]
public sealed class MarketStallMenu : Component
{
    [Child("typeList/table")] readonly UITableCellSmooth _table = null!;

    /// <summary>The key of a category.</summary>
    int? unfolded;

    static MarketStallManager Market => MarketStallManager.Instance;

    protected override void OnStart() => InitalMenus();

    void InitalMenus()
    {
        if (Market.GetDatas().Count == 0)
        {
            LogCtrl.Error(" InitalMenus Map Is null ");
            return;
        }
        if (Market.CurrentSubData is null) Market.SelectFirstSubType();      // he came to sell, and now looks at what there is
        unfolded = Market.CurrentSubData?.Bid;
        Refresh();
        _table.OnSmoothFinished.QueueAction(AskUnlessBrowsing);
        _table.SetCellOutScreen();
        _table.BeginUiCellSmooth();
    }

    /// <summary>A quick player has chosen goods while the rows still came in; he isn't sent back.</summary>
    static void AskUnlessBrowsing()
    {
        if (Market.CurrentData is null || !Market.BuyData.IsAvailable()) Market.SelectSubType(Market.CurrentSubData);
    }

    void Refresh() => _table.Show(Market.GetDatas(), (MarketStallMenuBidItem row, MarketStallBidData category) =>
        row.Inital(category, category.Key == unfolded, () => Fold(category), Select));

    /// <summary>Beside an open category stand its own goods, never those of another.</summary>
    void Fold(MarketStallBidData category)
    {
        unfolded = unfolded == category.Key ? null : category.Key;
        if (unfolded is null || Market.CurrentSubData?.Bid == unfolded) Refresh();
        else Select(category.GetDatas()[0]);
    }

    void Select(MarketStallSubData sub)
    {
        Market.SelectSubType(sub);
        Market.SetCurrentData(null);
        Refresh();
    }
}
