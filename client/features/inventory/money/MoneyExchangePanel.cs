/*
 * Shows a price, the part of it the player lacks and what that part costs in a second currency.
 * Exchange keeps the handler and ties ShowMissing to the money notification, so the amounts are
 * worked out again whenever the purse changes. ShowMissing takes the paying currency and its
 * amount from MoneyExchangeHelper. A click on the exchange button closes the panel and then gives
 * the payer's type to the handler; the two closing buttons leave the handler uncalled.
 */
using Engine.UI;

/// <summary>
/// Offers to pay what is missing of a price with another currency. It sends nothing: the server changes the money as it takes
/// it.
/// </summary>
[Control("Panel_MoneyExchange")]
public sealed class MoneyExchangePanel : Component
{
    const int panelDepth = 1400;        // above all screens, below the floating tips

    [Child("totolNode")] readonly MoneyItem total = null!;
    [Child("needNode")] readonly MoneyItem need = null!;
    [Child("jinbiExchange")] readonly MoneyItem _exchangeUIItem = null!;
    [Child("exchangeBtn")] readonly Button _exchangeBtn = null!;
    [Child("exchangeBtn/msg")] readonly Label _msg = null!;
    [Child("closeBtn")] readonly Button _closeBtn = null!;
    [Child("cancelBtn")] readonly Button cancel = null!;

    MoneyExchageConfirmHandler? _confirmHandler;

    public void Exchange(EnumAttributeType moneyType, long totalNum, MoneyExchageConfirmHandler? handler)
    {
        _confirmHandler = handler;
        this.Follow(() => ShowMissing(moneyType, totalNum), NotificationNames.REFRESH_USER_MONEY);
    }

    void ShowMissing(EnumAttributeType moneyType, long totalNum)
    {
        // Never negative: of a price of 100 with 70 owned 30 is missing, with 120 owned 0. Without
        // a user nothing counts as missing.
        long missing = EntityManager.User is null ? 0 : Math.Max(0, totalNum - CostMoneyHelper.Owned(moneyType));
        total.SetMoney(moneyType, totalNum);
        need.SetMoney(moneyType, missing);
        var payer = MoneyExchangeHelper.PayerOf(moneyType);
        _exchangeUIItem.Node.Active = _exchangeBtn.Node.Active = payer is not null;
        // The payer's line and button are hidden by now, so what they held before can stay.
        if (payer is not { } _destMoneyType) return;
        _exchangeUIItem.SetMoney(_destMoneyType, MoneyExchangeHelper.GetExchange(moneyType, _destMoneyType, missing));
        _msg.Text = _destMoneyType == EnumAttributeType.Gold ? Lang.GoldExchange : Lang.YuanbaoExchange;
        // Bound anew at each refresh, since the payer depends on the wanted currency.
        _exchangeBtn.OnClick(() => OnConfirmClicked(_destMoneyType));
    }

    protected override void OnWake()
    {
        Screens.SetPanelDepth(Node, panelDepth);
        UIExtraManager.SetUIToMessageBlock(Node, _ => CloseFunction());
        _closeBtn.OnClick(CloseFunction);
        cancel.OnClick(CloseFunction);
    }

    void OnConfirmClicked(EnumAttributeType srcType)
    {
        CloseFunction();        // first, for the handler may ask for the next price
        _confirmHandler?.Invoke((int)srcType, false, true);
    }

    static void CloseFunction() => UIControlCenter.UIPanelManager.CloseMoneyExchangePanel();
}
