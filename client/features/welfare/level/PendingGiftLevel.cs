/// <summary>The player has reached the level of a gift that he hasn't claimed.</summary>
public sealed class PendingGiftLevel(EnumSystemOpen pendingType) : PendingBase(pendingType)
{
    public override void RefreshPending()
    {
        if (EntityManager.User is null) return;
        SetPendingStatus(GiftManager.GetMapLevel().Values.Any(gift => GiftManager.StateOf(gift) == ClaimState.Claimable));
    }
}
