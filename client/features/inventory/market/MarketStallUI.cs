/*
 * Builds the market window with its two tabs and opens the one given as its first parameter, or
 * Buy without one.
 */
using Engine.UI;

/// <summary>The market: a page to buy on, and the player's own stall.</summary>
public sealed class MarketStallUI : WindowUI
{
    [Child("moneyGrid")] readonly Grid _gridMoney = null!;
    [Child("toggleBuy")] readonly Toggle _toggleBuy = null!;
    [Child("toggleSale")] readonly Toggle _toggleSale = null!;
    [Child("Pages")] readonly TabPages pages = null!;

    EnumMarketUIType _defaultId => Param(0, EnumMarketUIType.Buy);

    public override void OnLoad()
    {
        CharacterHelp.Instance.SetMoneyItems(_gridMoney, UIType);
        _toggleSale.FollowRedPoint(EnumSystemOpen.PitchButton);
        // Show takes the enum's value as an index, so pages are added in the order of
        // EnumMarketUIType.
        pages.Add<MarketStallMainBuy>(_toggleBuy);
        pages.Add<MarketStallMainOnSale>(_toggleSale);
        pages.Show((int)_defaultId);
    }

    public override void OnRelease() => MarketStallManager.Instance.SetCurrentData(null);
}
