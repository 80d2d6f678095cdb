/*
 * Shows one category as a toggle, with its sub-categories below while it is unfolded. It decides
 * nothing itself: clicks go to the callbacks of MarketStallMenu, which then fills the rows anew.
 */
using Engine.UI;

/// <summary>A category in the market's menu, and below it its sub-categories.</summary>
[Control("MarketStall_Menu")]
public sealed class MarketStallMenuBidItem : Component
{
    [Child("btnNode")] readonly Toggle _btnNode = null!;
    [Child("btnNode/labName")] readonly Label _labName = null!;
    [Child("subs")] readonly Grid subs = null!;

    public void Inital(MarketStallBidData data, bool unfolded, Action clicked, Action<MarketStallSubData> chosen)
    {
        (_labName.Text, _btnNode.Value) = (data.Name, unfolded);
        _btnNode.OnClick(clicked);
        // A folded category gets an empty list, which leaves no sub-categories below it.
        subs.Show<Toggle, MarketStallSubData>(unfolded ? data.GetDatas() : [], ShowSub, chosen);
    }

    static void ShowSub(Toggle row, MarketStallSubData sub)
    {
        row.Node.GetBelow<Label>(inactiveToo: true)!.Text = sub.Name;
        row.Value = sub == MarketStallManager.Instance.CurrentSubData;
    }
}
