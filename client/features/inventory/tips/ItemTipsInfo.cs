/*
 * Fills the text of a tip from the table row that bid and sid name, and measures it for
 * ItemTipsPanel, which places its buttons and sizes its frame by Height. FreshData writes all
 * lines, hides those that don't apply and ends in SetTreasurePosition, which lays the lines out
 * again. A caller with a treasure position must therefore set it after FreshData, which clears it,
 * and read Height last.
 */
using Engine.UI;

/// <summary>What a tip says about an item, a currency or an attribute.</summary>
public sealed class ItemTipsInfo : Component
{
    [Child("item")] readonly UIItemNormalScr _itemUI = null!;
    [Child("itemName")] readonly Label _lblItemName = null!;
    [Child("typeName")] readonly Label _lblItemType = null!;
    [Child("level")] readonly Label _lblItemLevel = null!;
    [Child("lines")] readonly Table lines = null!;
    [Child("desc")] readonly Label _lblItemDes = null!;
    [Child("lastTimeLabel")] readonly Node _lblTimeLabel = null!;
    [Child("lastTimeLabel/lastTime")] readonly Label _lblItemLastTime = null!;
    [Child("selllIcon")] readonly Picture _sellIcon = null!;
    [Child("selllIcon/sellPrice")] readonly Label _lblSellPrice = null!;
    [Child("lblPosition")] readonly Label _lblPosition = null!;
    [Child("labUpShel")] readonly Label _labOnSale = null!;

    /// <summary>From the tip's upper edge to the end of the last line.</summary>
    public float Height => Bounds.Of(lines.Node).Size.Y - lines.Node.LocalPosition.Y;

    public float GetDesHeight() => _lblItemDes.Height;

    /// <param name="timeOutMs">When it expires, by the player's own clock; 0 for never.</param>
    /// <param name="upShelfLimitTime">From when on the market takes it, in milliseconds since 1970.</param>
    public void FreshData(int bid, int sid, bool bind = false, long timeOutMs = 0, long upShelfLimitTime = 0)
    {
        // Attributes and currencies share one table; items have their own.
        BasePrototype? row = (EnumBID)bid switch
        {
            EnumBID.Player or EnumBID.Money => InitPrototype.Of(sid),
            EnumBID.Item => ItemPrototype.Of(sid),
            _ => null,
        };
        // Without a row the tip keeps what it showed before.
        if (row is null) return;
        // Null for a currency or an attribute, which then gets no level, price or sale icon.
        var item = row as ItemPrototype;
        UIItemFreshUtility.FreshUIPackNormalItem(_itemUI, bid, sid, 0, bind);
        _lblItemName.Text = SystemPrototype.GetColorStringByQuality(row.Quality, row.Name);
        _lblItemDes.Text = row.Desc;
        _lblItemType.Text = item?.typeName ?? ((InitPrototype)row).typeName;
        // A level of 0 is shown as 1 but compared as 0, so it counts as reached even without a
        // user.
        _lblItemLevel.Text = item is null ? ""
            : UIUtility.GetConditionStr(Lang.SomeLevel.With(Math.Max(1, item.level)), item.level <= (EntityManager.User?.level ?? 0));
        _sellIcon.Node.Active = item is { CanSale: true };
        _lblSellPrice.Text = $"{item?.price}";
        CostMoneyHelper.SetMoneyIcon(_sellIcon, EnumAttributeType.Coin);
        _lblTimeLabel.Active = timeOutMs > 0;
        _lblItemLastTime.Text = TimeManager.Instance.GetTimeSecondFormat(timeOutMs);
        _labOnSale.Node.Active = upShelfLimitTime > 0;
        string freeFrom = TimeManager.Instance.GetTimeSecondFormatNew(upShelfLimitTime);
        _labOnSale.Text = Lang.MarketStall_UpShelTime.With(freeFrom);
        // Removes the position of the item shown before and lays out the lines.
        SetTreasurePosition("");
    }

    public void SetTreasurePosition(string text)
    {
        (_lblPosition.Text, _lblPosition.Node.Active) = (text, text != "");
        // Needed after lines were shown or hidden, or gaps would remain and Height would be wrong.
        lines.Reposition();
    }
}
