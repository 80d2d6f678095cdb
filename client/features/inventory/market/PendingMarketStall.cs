/// <summary>One of the player's listings has expired.</summary>
public sealed class PendingMarketStall(EnumSystemOpen pendingType) : PendingBase(pendingType)
{
    public override void RefreshPending() =>
        SetPendingStatus(MarketStallManager.GetStallDetialList().Exists(MarketStallManager.HasExpired));
}
