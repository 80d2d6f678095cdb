/// <summary>Knows whether something waits for the player in one function, and lights its red point.</summary>
public abstract class PendingBase(EnumSystemOpen pendingType)
{
    public EnumSystemOpen PendingType => pendingType;

    public bool HasPending { get; private set; }

    /// <summary>Runs when the function is open; what the feature's own lists need is collected here.</summary>
    public virtual void InitialData() => RefreshPending();

    /// <summary>Looks whether something waits now.</summary>
    public abstract void RefreshPending();

    public void SetPendingStatus(bool hasPending)
    {
        HasPending = hasPending;
        MainUIRedPointListioner.UpdateRedPointState(pendingType, hasPending);
    }
}

/// <summary>
/// Something waits as long as this exists: the feature makes it when there is something to get, and removes it afterwards.
/// </summary>
public sealed class PendingAlways(EnumSystemOpen pendingType) : PendingBase(pendingType)
{
    public override void RefreshPending() => SetPendingStatus(true);
}
