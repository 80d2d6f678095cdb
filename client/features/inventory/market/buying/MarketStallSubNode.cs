/// <summary>The goods of a sub-category; a click asks for their listings.</summary>
[Control("MarketStall_SubNode")]
public sealed class MarketStallSubNode : Component
{
    [Child("stallGrid")] readonly CellList _stallGrid = null!;

    public void SetContent(MarketStallSubData? sub)
    {
        if (sub is null) return;
        var market = MarketStallManager.Instance;
        _stallGrid.Show(sub.GetDatas(),
            (MarketStallSubItem cell, SalesPrototype row) => cell.SetContent(row, market.GetItemCount(row.sid)), market.SelectCurrentId);
        _stallGrid.ScrollTo(0);
    }
}
