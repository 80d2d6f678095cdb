using static EnumFriendType;

/// <summary>Knows whom the player talks to in private and whose lines he hasn't read, and sends his friend requests one by one.</summary>
public sealed partial class FriendManager : Singleton<FriendManager>
{
    const float secondsBetweenRequests = .5f;

    readonly Queue<long> addQueue = [];
    bool isAdding;
    Timer? nextRequest;

    /// <summary>Not always on one of the lists.</summary>
    public FriendInfo? CurChatFriend { get; private set; }

    /// <summary>None until the first partner has been chosen or has written.</summary>
    public static PendingFriend? Unread => PendingManager.Instance.GetPendingData(EnumSystemOpen.Social_Friend) as PendingFriend;

    public static FriendModule? GetFriendModule() => ModuleManager.Instance.GetModule<FriendModule>();

    /// <summary>The groups of the contacts, from the top.</summary>
    public static List<EnumFriendType> GetShowFriendList() => [Friend, BlackList, Enemy];

    public static bool IsFriend(EnumFriendType type, long playerId) => GetFriendModule()?.IsFriend(type, playerId) == true;

    /// <summary>Of the lists that hold him, the one that counts most.</summary>
    public static EnumFriendType GetFriendType(long playerId) => Holding(playerId, BlackList, Enemy, Friend, CallHistory).FirstOrDefault();

    public static List<EnumFriendType> GetFriendTypes(long playerId) => [.. Holding(playerId, BlackList, Enemy, CallHistory, Friend)];

    /// <summary>Only friends are told to be off.</summary>
    public static FriendInfo CreateFriendInfo(long playerId, string name, int level, int profession) =>
        new() { PlayerID = playerId, Name = name, Level = level, Profession = profession, Online = FriendGroupInfo.Online };

    public static FriendInfo? CreateFriendInfo(PlayerEntity? player) =>
        player is null ? null : CreateFriendInfo(player.entityId, player.entityName, player.level, player.profession);

    public static FriendInfo? CreateFriendInfo(NovitiateInfo? info) =>
        info is null ? null : CreateFriendInfo(info.PlayerID, info.Name, info.Level, info.Capper);

    /// <summary>Master and apprentices first, then those who are there, then the closer ones.</summary>
    public static int CompareToFriend(FriendInfo one, FriendInfo other) => Closeness(other).CompareTo(Closeness(one));

    /// <summary>Master and apprentices first, then who has written last.</summary>
    public static int CompareToFriendRecent(FriendInfo one, FriendInfo other)
    {
        int byTime = (IsPartner(other), FriendModule.Instance.GetRecentTime(other.PlayerID))
            .CompareTo((IsPartner(one), FriendModule.Instance.GetRecentTime(one.PlayerID)));
        return byTime != 0 ? byTime : CompareToFriend(one, other);
    }

    public static void OpenFriendOperateTip(FriendInfo? info)
    {
        if (info is not null) Screens.OpenMutexUI(EnumUIType.Panel_FriendOperateTipUI, [info]);
    }

    public static void RefreshPendingFriend(long playerId, EnumOperateType operate)
    {
        if ((Unread ?? PendingManager.Instance.CreatePending(EnumSystemOpen.Social_Friend)) is not PendingFriend unread) return;
        if (operate == EnumOperateType.Addition) unread.Addition(playerId);
        else unread.Remove(playerId);
        PendingManager.Instance.RefreshDataPending(EnumSystemOpen.Social_Friend);
        GetFriendModule()?.RefreshFriendTabRedPoint();
    }

    public bool IsCurrentFriend(long playerId) => CurChatFriend?.PlayerID == playerId;

    public bool IsCurrentFriend(FriendInfo? info) => info is not null && IsCurrentFriend(info.PlayerID);

    public void SetCurrentChatFriend(FriendInfo? info, bool notify)
    {
        CurChatFriend = info;
        if (info is not null) RefreshPendingFriend(info.PlayerID, EnumOperateType.Delete);
        if (notify) MessageController.Instance.SendNotification(NotificationNames.FRIEND_SELECT, this);
    }

    public void OpenFriendChat(long playerId, string name, int level, int profession) =>
        OpenFriendChat(CreateFriendInfo(playerId, name, level, profession));

    public void OpenFriendChat(FriendInfo? info)
    {
        if (info is null)
        {
            LogCtrl.Error(" OpenFriendChat Info Is Null ");
            return;
        }
        SetCurrentChatFriend(info, notify: false);
        SocialUI.Open(EnumSystemOpen.Social_Friend);
        MessageController.Instance.SendNotification(NotificationNames.FRIEND_SEND_MSG, this);
    }

    public void AdditionFriend(long playerId)
    {
        if (GetFriendModule() is not null && !IsFriend(Friend, playerId)) SendAddFriend(playerId);
    }

    /// <summary>A request has been answered, whether it came from the queue or not.</summary>
    public void AddFinish()
    {
        isAdding = false;
        nextRequest?.Cancel();
        nextRequest = Timer.Start(secondsBetweenRequests, StartAddFriend);
    }

    /// <summary>After a broken line the answer that the queue waits for never comes.</summary>
    public void ResumeAdding()
    {
        if (isAdding) AddFinish();
    }

    public override void On_Init()
    {
        Listen(NotificationNames.CHAT_REFRESH, OnChat);
        Listen(NotificationNames.GAMETIMECOUNT_ONESECOND, OnSecond);
    }

    public override void On_Destroy()
    {
        nextRequest?.Cancel();
        base.On_Destroy();
    }

    static IEnumerable<EnumFriendType> Holding(long playerId, params EnumFriendType[] types) =>
        types.Where(type => IsFriend(type, playerId));

    static bool IsPartner(FriendInfo info) => NovitiateManager.GetPlayerIdType(info.PlayerID) != EnumNovitiateLevelType.None;

    static (bool, bool, long) Closeness(FriendInfo info) => (IsPartner(info), info.Online == FriendGroupInfo.Online, info.Friendly);

    static void OnSecond(Notification notification) => GetFriendModule()?.SendCGFriendList();

    void SendAddFriend(long playerId)
    {
        if (!addQueue.Contains(playerId)) addQueue.Enqueue(playerId);
        StartAddFriend();
    }

    void StartAddFriend()
    {
        while (!isAdding && addQueue.TryDequeue(out long playerId))
        {
            if (GetFriendModule() is not { } module || module.IsFriend(Friend, playerId)) continue;
            isAdding = true;
            module.SendMsgAdditionFriend(playerId);
        }
    }
}
