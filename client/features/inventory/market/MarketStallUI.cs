using Engine.UI;

/// <summary>The market: a page to buy on, and the player's own stall.</summary>
public sealed class MarketStallUI : WindowUI
{
    [Child("moneyGrid")] readonly Grid _gridMoney = null!;
    [Child("toggleBuy")] readonly Toggle _toggleBuy = null!;
    [Child("toggleSale")] readonly Toggle _toggleSale = null!;
    [Child("Pages")] readonly TabPages _togManager = null!;

    EnumMarketUIType _defaultId => Param(0, EnumMarketUIType.Buy);

    public override void OnLoad()
    {
        CharacterHelp.Instance.SetMoneyItems(_gridMoney, UIType);
        _toggleSale.FollowRedPoint(EnumSystemOpen.PitchButton);
        _togManager.Add<MarketStallMainBuy>(_toggleBuy);
        _togManager.Add<MarketStallMainOnSale>(_toggleSale);
        _togManager.Show((int)_defaultId);
    }

    public override void OnRelease() => MarketStallManager.Instance.SetCurrentData(null);
}
