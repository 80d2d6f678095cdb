using Engine.UI;

/// <summary>A card of the market: a listing with its price, or just a price that another asks.</summary>
[Control("MarketStall_OnSaleOtherItem")]
public sealed class MarketStallMyStallItem : Component, ICell<StallItemDetailInfo>
{
    [Child("item")] readonly UIItemNormalScr _item = null!;
    [Child("labName")] readonly Label title = null!;
    [Child("labPrice")] readonly Label _labPrice = null!;
    [Child("labTag")] readonly Node _labTag = null!;
    [Child("sprFlag")] readonly Node _sprFlag = null!;

    public void Show(StallItemDetailInfo listing)
    {
        ShowGoods(_item, title, listing.Bid, listing.Sid, listing.Num);
        _labPrice.Text = $"{listing.Price}";
        _labTag.Active = MarketStallManager.IsPile(listing.Bid, listing.Sid);
        _sprFlag.Active = MarketStallManager.HasExpired(listing);
    }

    /// <summary>Fills a slot, and writes the name beside it in the colour of its quality. Gives the row of the goods.</summary>
    public static BasePrototype? ShowGoods(UIItemNormalScr slot, Label name, int bid, int sid, int count)
    {
        BasePrototype? row = (EnumBID)bid switch
        {
            EnumBID.Item => ItemPrototype.Of(sid),
            EnumBID.Equip => EquipPrototype.Of(sid),
            _ => null,
        };
        if (row is null) LogCtrl.Error($"  Bid Type Error . BID: {bid}   {sid}");
        UIItemFreshUtility.FreshUIPackNormalItem(slot, bid, sid, count);
        name.Text = row.ColouredName();
        return row;
    }

    /// <summary>Where a click leads on instead of choosing, the card doesn't stay lit.</summary>
    protected override void OnStart()
    {
        if (Node.GetAbove<CellList>() is { Selects: false }) Node.Get<Toggle>()!.Changed += card => card.Value = false;
    }
}
