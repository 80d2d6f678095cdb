using Engine.UI;

/// <summary>A price with its currency, red when the player can't pay it: the part "price".</summary>
public sealed class MoneyTemplateUI : Component
{
    [Child("money")] readonly Label _lblMoney = null!;
    [Child("moneyType")] readonly Picture _txMoneyIcon = null!;

    EnumAttributeType moneyType;
    long money;
    bool exange;

    public void Refresh(CostMoneyHelper.CostMoney? cost, int time = 1)
    {
        if (cost is not null) Show(cost.moneyType, (long)cost.money * time);
    }

    /// <param name="exange">Whether the free currency may stand in for the bound one.</param>
    public void Show(EnumAttributeType moneyType, long money, bool exange = true)
    {
        (this.moneyType, this.money, this.exange) = (moneyType, money, exange);
        ShowMoney();
        CostMoneyHelper.SetMoneyIcon(_txMoneyIcon, moneyType);
    }

    /// <summary>The answer to a purchase may come before the purse has changed.</summary>
    protected override void OnWake() => this.Listen(NotificationNames.REFRESH_USER_MONEY, ShowMoney);

    void ShowMoney()
    {
        if (moneyType != 0) UIUtility.SetLabelText(_lblMoney, $"{money}", CostMoneyHelper.MoneyEnough(moneyType, money, exange));
    }
}
