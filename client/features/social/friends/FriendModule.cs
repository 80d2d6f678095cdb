using static EnumFriendType;

/// <summary>Holds the player's friends, enemies, blacklist and call history as the server has sent them, and asks for changes.</summary>
public sealed partial class FriendModule : BaseObject, IServerMessage
{
    const int nobody = -1, secondsBetweenLists = 300, secondsThatAListIsFresh = 10;

    readonly Dictionary<EnumFriendType, FriendGroupInfo> MapData = [];

    /// <summary>When each partner last wrote, in seconds since 1970.</summary>
    readonly Dictionary<long, long> recentTimes = [];

    DateTime lastListTime;
    long ownAddRequest = nobody;

    public static FriendModule Instance => ModuleHelper.friendModule!;

    /// <summary>Whom the next answer about a friendship or the blacklist is about; without one it shows no tip.</summary>
    public FriendInfo? PendingRemoval { get; set; }

    public static void SendMsgAdditionBlackList(long playerId) => Send(new CGAddBlack { PlayerID = playerId });

    public static void SendMsgDeleteBlackList(long playerId) => Send(new CGDelBlack { PlayerID = playerId });

    public static void SendMsgCGFindFriend(string name) => Send(new CGFindFriend { Name = name });

    public static void SendFestivalGift(long friend, int count) => Send(new CGCandySendItem { SendGuid = friend, SendNum = count });

    public static void SendMsgRecommend() => Send(new CGRecomFriends());

    public static void SendFriendConfig(bool refuses) => Send(new CGFriendConfig { Flag = refuses ? yes : 0 });

    public void SendMsgAdditionFriend(long playerId)
    {
        ownAddRequest = playerId;
        Send(new CGAddFriend { PlayerID = playerId });
    }

    public void SendMsgDeleteFriend(long playerId)
    {
        PendingRemoval = GetFriendInfo(Friend, playerId);
        Send(new CGDelFriend { Guid = playerId });
    }

    /// <summary>Asks for the friends when nothing has been heard of them for long.</summary>
    public void SendCGFriendList()
    {
        if (ListAge <= secondsBetweenLists || EntityManager.User is null) return;
        lastListTime = Clock.UtcNow;
        Send(new GCFriendList());
    }

    /// <summary>Lets the next <see cref="SendCGFriendList"/> ask, unless the list has only just come.</summary>
    public void ResetSendFriendListTime()
    {
        if (ListAge > secondsThatAListIsFresh) lastListTime = DateTime.MinValue;
    }

    public FriendGroupInfo? GetFriendGroupInfo(EnumFriendType type) => MapData.GetValueOrDefault(type);

    /// <summary>The list itself, or a new one with those that match.</summary>
    public List<FriendInfo>? GetFriendInfos(EnumFriendType type, Predicate<FriendInfo>? match = null)
    {
        var list = GetFriendGroupInfo(type)?.ListFriend;
        if (list is null) LogCtrl.Debug($"GetFriendInfos  Key Error  {type}");
        return match is null ? list : list?.FindAll(match);
    }

    public FriendInfo? GetFriendInfo(EnumFriendType type, long playerId) => GetFriendGroupInfo(type)?.GetFriendInfo(playerId);

    public bool IsFriend(EnumFriendType type, long playerId) => GetFriendInfo(type, playerId) is not null;

    public bool IsFriend(long playerId, EnumFriendType[] types) => types.Any(type => IsFriend(type, playerId));

    /// <summary>
    /// The server keeps the three lists of contacts up to date, but not the call history, nor a record made from a chat line.
    /// </summary>
    public FriendInfo Latest(FriendInfo info) => GetFriendInfo(FriendManager.GetFriendType(info.PlayerID), info.PlayerID) ?? info;

    public void AddRecent(ChatMessage message) => recentTimes[message.From] = message.SendTime;

    public long GetRecentTime(long playerId) => recentTimes.GetValueOrDefault(playerId);

    /// <summary>How the player stands to somebody, in words.</summary>
    public string GetValue(FriendInfo info) => GetFriendInfo(Enemy, info.PlayerID) is { } enemy
        ? Lang.Friend_Value_Enemy.With(enemy.Hatred)
        : Lang.Friend_Value_Friend.With(GetFriendInfo(Friend, info.PlayerID)?.Friendly ?? 0);

    public void RefreshFriendTabRedPoint()
    {
        if (FriendManager.Unread is not { } unread) return;
        bool inHistory = GetFriendGroupInfo(CallHistory)?.ListFriend.Exists(info => unread.Contain(info.PlayerID)) == true;
        MessageController.Instance.SendNotification(NotificationNames.FRIEND_TOGGLE_REDPOINT, this, null, inHistory, false);
    }

    protected override void OnLoad()
    {
        lastListTime = Clock.UtcNow;
        foreach (var type in (EnumFriendType[])[Friend, BlackList, CallHistory, Enemy]) MapData[type] = new(type);
    }

    double ListAge => (Clock.UtcNow - lastListTime).TotalSeconds;
}
