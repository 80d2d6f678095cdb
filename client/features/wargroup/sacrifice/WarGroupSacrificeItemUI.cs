/*
 * Fills one cell of the offering grid from its table row and starts the offering when its button
 * is pressed. Show binds the button to the row it was given, so a cell that is shown again acts
 * for its new row. The click checks the count of offerings first, then the purse, and only then is
 * the server asked.
 */
using Engine.UI;

/// <summary>An offering: what it costs, and what it brings.</summary>
public sealed class WarGroupSacrificeItemUI : Component, ICell<SacrificePrototype>
{
    [Child("icon")] readonly Picture icon = null!;
    [Child("sacrificeName")] readonly Label title = null!;
    [Child("contributeNum")] readonly Label merit = null!;
    [Child("contributeMoney")] readonly Label funds = null!;
    [Child("price")] readonly MoneyTemplateUI price = null!;
    [Child("sacrificeBtn")] readonly Button sacrificeBtn = null!;

    public void Show(SacrificePrototype config)
    {
        Utilities.SetItemIcon(icon, config, makePix: false);
        (title.Text, merit.Text, funds.Text) = (config.Name, $"+{config.contribute}", $"+{config.money}");
        price.Refresh(config.cost);
        sacrificeBtn.OnClick(() => OnSacrificeButtonClicked(config));
    }

    static void OnSacrificeButtonClicked(SacrificePrototype config)
    {
        // A row whose cost column was empty has no price, and its button does nothing.
        if (config.cost is not { } cost) return;
        if (WarGroupManager.Instance.sacrificeCount >= WarGroupManager.Instance.maxSacrificeCount)
            MessageTipsManager.ShowMessage(LangStringDefine.WARGROUP_SACRIFICE_COUNT_ENOUGH);
        else CostMoneyHelper.Pay(cost.moneyType, cost.money, () => WarGroupModule.SendWarGroupSacrifice(config.PrototypeId));
    }
}
