/*
 * Fills one cell of the recharge page from a ChargePrototype row. The cell keeps no state: the
 * mark of a first purchase is worked out from ShopModule.FirstList each time Show runs, so it
 * follows a purchase only when the list is shown again.
 */
using Engine.UI;

/// <summary>A pack of jade with its price, and the bonus of the first or of a later purchase.</summary>
public sealed class ShopChargeItem : Component, ICell<ChargePrototype>
{
    [Child("icon")] readonly Picture TxIcon = null!;
    [Child("cost")] readonly Label LblCost = null!;
    [Child("gain")] readonly Label LblGet = null!;
    [Child("gainMoney")] readonly Picture gainMoney = null!;
    [Child("bonus")] readonly Node GoFirst = null!;
    [Child("bonus/amount")] readonly Label LblFirst = null!;
    [Child("bonus/money")] readonly Picture bonusMoney = null!;
    [Child("first")] readonly Node GoSpFirst = null!;

    public void Show(ChargePrototype row)
    {
        Utilities.SetItemIcon(TxIcon, row.Icon, makePix: false);
        LblCost.Text = row.PriceText;
        LblGet.Text = Lang.RechargeGain.With(ChargePrototype.AmountOf(row.Get));
        CostMoneyHelper.SetMoneyIcon(gainMoney, (EnumAttributeType)row.Get.FirstOrDefault());
        GoSpFirst.Active = !ShopModule.Instance.FirstList.Contains(row.PrototypeId);
        GoFirst.Active = row.Bonus.Count > 1;
        // A bonus is a currency followed by an amount. With fewer than two numbers the bonus node
        // was just hidden, so the icon and label inside it can keep their old contents.
        if (row.Bonus is not [var currency, var amount, ..]) return;
        CostMoneyHelper.SetMoneyIcon(bonusMoney, (EnumAttributeType)currency);
        LblFirst.Text = $"{amount}";
    }
}
