/// <summary>Friends whose messages the player hasn't read. Whoever changes the list asks for a new look at it.</summary>
public sealed class PendingFriend(EnumSystemOpen pendingType) : PendingBase(pendingType)
{
    readonly HashSet<long> _listReds = [];

    public int RedsCount => _listReds.Count;

    public void Addition(long playerId) => _listReds.Add(playerId);
    public void Remove(long playerId) => _listReds.Remove(playerId);
    public bool Contain(long playerId) => _listReds.Contains(playerId);

    public override void RefreshPending() => SetPendingStatus(RedsCount > 0);
}
