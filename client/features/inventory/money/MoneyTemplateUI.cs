using Engine.UI;

/// <summary>A price with its currency, red when the player can't pay it: the part "price".</summary>
public sealed class MoneyTemplateUI : Component
{
    [Child("money")] readonly Label _lblMoney = null!;
    [Child("moneyType")] readonly Picture _txMoneyIcon = null!;

    public void Refresh(CostMoneyHelper.CostMoney? cost, int time = 1)
    {
        if (cost is not null) Show(cost.moneyType, (long)cost.money * time);
    }

    public void Show(EnumAttributeType moneyType, long money)
    {
        CostMoneyHelper.SetLabelMoney(_lblMoney, moneyType, money);
        CostMoneyHelper.SetMoneyIcon(_txMoneyIcon, moneyType);
    }
}
