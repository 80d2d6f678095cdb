/// <summary>Something waits for as long as a question is answered with yes.</summary>
public sealed class PendingWhile(EnumSystemOpen pendingType, Func<bool> waits) : PendingBase(pendingType)
{
    public override void RefreshPending() => SetPendingStatus(waits());
}
