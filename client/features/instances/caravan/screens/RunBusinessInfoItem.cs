using Engine.UI;

/// <summary>One kind of goods of a load: how many are left, and what they are worth.</summary>
public sealed class RunBusinessInfoItem : Component
{
    [Child("icon")] readonly Picture icon = null!;
    [Child("labName")] readonly Label _labName = null!;
    [Child("labCount")] readonly Label _labCount = null!;
    [Child("labProfit")] readonly Label _labProfit = null!;
    [Child("objectLine")] readonly Node _objectLine = null!;

    /// <param name="flag">Its place in the list; every other line is shaded.</param>
    public void SetItemContent(CommodityData data, int flag)
    {
        (_labName.Text, _labCount.Text, _labProfit.Text) = (data.Prototype.Name, $"{data.Info.NowNum}", $"{data.GetSumPrice()}");
        Utilities.SetItemIcon(icon, data.Prototype, makePix: false);
        _objectLine.Active = flag % 2 == 0;
    }
}
