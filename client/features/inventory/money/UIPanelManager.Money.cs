public sealed partial class UIPanelManager
{
    /// <summary>Offers to make up for what is missing of a price. The new offer takes the place of the old.</summary>
    public void OpenMoneyExchangePanel(EnumAttributeType moneyType, long totalNum, MoneyExchageConfirmHandler? handler) =>
        Replace<MoneyExchangePanel>(ref moneyExchangeObject, "Panel_MoneyExchange", tipZ)?.Exchange(moneyType, totalNum, handler);

    public void CloseMoneyExchangePanel() => Remove(moneyExchangeObject);
}
