/// <summary>Who looks for an item at the market finds it opened on those goods.</summary>
public sealed class MarketJumps : ItemHandler
{
    public override bool TryJump(SystemOpenLimitPrototype function, int itemId)
    {
        if ((EnumUIType)function.enumUIType != EnumUIType.Panel_MarketStallUI) return false;
        int sid = MarketStallManager.GetRealSalesPrototypeId((int)EnumBID.Item, itemId);
        Screens.CloseMutexUI(EnumUIType.Panel_MarskStallOnSaleUI, EnumUIType.Panel_MarketStallUI);
        MarketStallManager.Instance.OpenMarketPanel(EnumMarketUIType.Buy, MarketStallManager.GetSalesPrototype(sid) is null ? 0 : sid);
        return true;
    }
}
