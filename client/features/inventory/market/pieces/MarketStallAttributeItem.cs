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

    /// <summary>With an arrow that says whether it is better or worse than what the player wears there.</summary>
    public void SetContentUpDown(EquipInfo info, ShowEquipAttribute itemData, bool showBg)
    {
        if (info.Row() is not { } row) return;
        int comparison = row.FitsProfession ? itemData.CompareWith(EquipModule.Instance.GetPartEquip(row.Part)) : 0;
        SetContent(itemData.StrKey, itemData.GetStrValue(), showBg, up: comparison > 0, down: comparison < 0);
    }

    public void SetContent(string strName, string strValue, bool showBg, bool up = false, bool down = false)
    {
        (_labName.Text, _labValue.Text) = (strName, strValue);
        (_sprUp.Active, _sprDown.Active, _sprBg.Active) = (up, down, showBg);
    }
}
