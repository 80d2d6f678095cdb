/*
 * Edits the count and price of the sale in MarketStallManager.OnSaleData, and holds no amounts of
 * its own. Input that alters the sale goes through Change, which applies it, redraws from the sale
 * and then raises Changed for the owner. The sale has to be prepared before OnStart, which picks
 * the stepped or the typed layout by whether there is a usual price.
 */
using Engine.UI;

/// <summary>How many, and for how much. Goods with a usual price move from it in steps; for the others the player types one.</summary>
[Control("MarketStall_OnSalePriceNode")]
public sealed class MarketStallOnSalePriceNode : Component
{
    static readonly Vector3 keysPlace = new(235, -48, 0);

    [Child("stepped")] readonly Node stepped = null!;
    [Child("stepped/count")] readonly Stepper count = null!;
    [Child("stepped/listed")] readonly Node listedCount = null!;
    [Child("listed/labNumber")] readonly Label _labNumber = null!;
    [Child("stepped/btnSubPrice")] readonly Button _btnSubPrice = null!;
    [Child("stepped/btnAddPrice")] readonly Button _btnAddPrice = null!;
    [Child("stepped/labPrice")] readonly Label _labPrice = null!;
    [Child("stepped/labRecomm")] readonly Label _labRecomm = null!;
    [Child("typed")] readonly Node typed = null!;
    [Child("typed/field")] readonly Button field = null!;
    [Child("typed/field/number")] readonly Label typedPrice = null!;
    [Child("typed/hint")] readonly Node hint = null!;
    [Child("labSumPrice")] readonly Label _labSumPrice = null!;
    [Child("labPundage")] readonly Label _labPundage = null!;
    [Child("btnInfomation")] readonly Button _btnInfomation = null!;

    /// <summary>
    /// Raised after input here, not by RefreshContent, so the owner can call that without setting
    /// off another round.
    /// </summary>
    public event Action? Changed;

    static MarketStallOnSaleData Sale => MarketStallManager.Instance.OnSaleData;

    protected override void OnStart()
    {
        (stepped.Active, typed.Active) = (Sale.HasRecommendMoney(), !Sale.HasRecommendMoney());
        // Only goods still in the bag can be altered. For an existing listing the count is a plain
        // label, and a click on it just brings up the tip that says so.
        count.Node.Active = hint.Active = Sale.CanModifyPrice(showTips: false);
        listedCount.Active = !count.Node.Active;
        listedCount.OnClick(() => Sale.CanModifyPrice(showTips: true));
        count.Changed += wanted => Change(() => Sale.SetOnSaleCount(wanted));
        _btnSubPrice.OnClick(() => Change(Sale.AutoPriceSub));
        _btnAddPrice.OnClick(() => Change(Sale.AutoPriceAdd));
        field.OnClick(TypePrice);
        _btnInfomation.OnClick(MarketStallManager.ShowTips);
        RefreshContent();
    }

    void Change(Action change)
    {
        change();
        // The change may come from the number keyboard when this node is already gone; the sale is
        // altered then, but there are no labels left to fill.
        if (Destroyed) return;
        RefreshContent();
        Changed?.Invoke();
    }

    void TypePrice()
    {
        if (!Sale.CanModifyPrice(showTips: true)) return;
        // Only the upper limit goes to the keyboard; a price below the lowest is turned down
        // later, by the sale's On.
        int highest = MarketStallManager.GetPriceMax();
        NumberkeyboardManager.OpenNumberKeyboardDefault(keysPlace, Sale.Money, highest, (_, price) => Change(() => Sale.SetMoney(price)));
    }

    public void RefreshContent()
    {
        count.Set(Sale.OnSaleCount, least: 1, most: Sale.GetOnSaleMaxCount());
        _labNumber.Text = $"{Sale.OnSaleCount}";
        _labPrice.Text = typedPrice.Text = $"{Sale.Money}";
        // The tax is rounded down: 3 pieces at 50 with a tax of 5 percent make 150 - 7 = 143.
        _labSumPrice.Text = $"{Sale.GetProceeds()}";
        _labPundage.Text = CostRewardHelper.GetCostContent((int)EnumAttributeType.Coin, MarketStallManager.GetMoneyGrid());
        // The switch binds tighter than the plus, so it picks only the ending: nothing at 100, "×
        // 110%" at 110.
        _labRecomm.Text = Lang.MarketStall_UsualPrice + Sale.CurrentChangeRate switch
        {
            MarketStallOnSaleData.UsualRate => "",
            var rate => $"× {rate}%",
        };
    }
}
