using Engine.UI;

/// <summary>A line of a piece's attributes.</summary>
[Control("MarketStall_Goods")]
public sealed class MarketStallAttributeItem : Component
{
    [Child("labKey")] readonly Label _labName = null!;
    [Child("labValue")] readonly Label _labValue = null!;
    [Child("sprUp")] readonly Node _sprUp = null!;
    [Child("sprDown")] readonly Node _sprDown = null!;
    [Child("sprBg")] readonly Node _sprBg = null!;

    /// <param name="comparison">Above 0 for an arrow up, below for one down.</param>
    public void SetContent(ShowEquipAttribute line, int comparison, bool showBg)
    {
        (_labName.Text, _labValue.Text) = (line.StrKey, line.GetStrValue());
        (_sprUp.Active, _sprDown.Active, _sprBg.Active) = (comparison > 0, comparison < 0, showBg);
    }
}
