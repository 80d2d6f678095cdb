using Engine.UI;

/// <summary>Goods, with how many of them are on sale.</summary>
[Control("MarketStall_NodeItem")]
public sealed class MarketStallSubItem : Component
{
    [Child("item")] readonly UIItemNormalScr _item = null!;
    [Child("labName")] readonly Label _labName = null!;
    [Child("labCount")] readonly Label _labCount = null!;

    public void SetContent(SalesPrototype row, int count)
    {
        MarketStallMyStallItem.ShowGoods(_item, _labName, row.bid, row.sid, 0);
        _labCount.Text = Lang.MarketStall_CanBuyCount + count;
    }

    /// <summary>A click leads on instead of choosing, so the card doesn't stay lit.</summary>
    protected override void OnStart() => Node.Get<Toggle>()!.Changed += card => card.Value = false;
}
