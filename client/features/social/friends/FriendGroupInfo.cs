/// <summary>One of the player's lists of other players; nobody is on it twice.</summary>
public sealed class FriendGroupInfo(EnumFriendType type)
{
    /// <summary>
    /// An Online value other than 1 counts as off. AtEnd is a mark for AddFriendInfo, not a
    /// position.
    /// </summary>
    public const int Online = 1, AtEnd = -1;

    public EnumFriendType FriendType => type;
    public List<FriendInfo> ListFriend { get; } = [];

    public FriendInfo? GetFriendInfo(long playerId) => IndexOf(playerId) is >= 0 and var index ? ListFriend[index] : null;

    public int GetOnLineNum() => ListFriend.Count(info => info.Online == Online);

    public void Initial(IEnumerable<FriendInfo> infos)
    {
        ListFriend.Clear();
        AddFriendInfo(infos, AtEnd);
    }

    /// <summary>
    /// Whoever is already listed is taken out first, so adding him again moves him. Adding A and B
    /// at 0 to [C, A] gives [A, C], then [A, B, C]. The removal can shorten the list below the
    /// index, hence the Math.Min. The infos mustn't be ListFriend itself, which changes during the
    /// loop.
    /// </summary>
    public void AddFriendInfo(IEnumerable<FriendInfo> infos, int index)
    {
        foreach (var info in infos)
        {
            DelFriendInfo(info.PlayerID);
            ListFriend.Insert(index == AtEnd ? ListFriend.Count : Math.Min(index++, ListFriend.Count), info);
        }
    }

    public void DelFriendInfo(IEnumerable<FriendInfo> infos)
    {
        foreach (var info in infos) DelFriendInfo(info.PlayerID);
    }

    /// <summary>
    /// Replaces entries in place, so the order stays; players who aren't on the list are skipped.
    /// </summary>
    public void UpdateInfo(IEnumerable<FriendInfo> infos)
    {
        foreach (var info in infos)
            if (IndexOf(info.PlayerID) is >= 0 and var index) ListFriend[index] = info;
    }

    void DelFriendInfo(long playerId) => ListFriend.RemoveAll(info => info.PlayerID == playerId);

    int IndexOf(long playerId)
    {
        for (int i = 0; i < ListFriend.Count; i++)
            if (ListFriend[i].PlayerID == playerId) return i;
        return -1;
    }
}
