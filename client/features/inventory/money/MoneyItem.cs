using Engine.UI;

/// <summary>An amount of a currency with a caption: the part "moneyLine".</summary>
public sealed class MoneyItem : Component
{
    [Child("moneyIcon")] readonly Picture _icon = null!;
    [Child("moneyNum")] readonly Label _num = null!;
    [Child("msg")] readonly Label _msg = null!;

    public void SetMoney(EnumAttributeType type, long num)
    {
        CostMoneyHelper.SetMoneyIcon(_icon, type);
        _num.Text = $"{num}";
    }

    public void SetMsg(string msg) => _msg.Text = msg;
}
