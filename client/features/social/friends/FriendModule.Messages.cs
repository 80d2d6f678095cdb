/*
 * Receives the server's pushes and results about friends, enemies, the blacklist and the call
 * history, and brings the groups in MapData up to date. RegisterMessageHandler ties each message
 * to its handler. Most list pushes go through Change, which alters the group by way of
 * RefreshFriendInfo and then tells the views with FRIEND_REFRESH_LIST. Results of removing,
 * blocking and unblocking end in EndRequest, which names the player held in PendingRemoval and
 * then clears it.
 */
using static EnumFriendType;

/// <summary>What the server says about the lists.</summary>
public sealed partial class FriendModule
{
    const int yes = 1;
    /// <summary>
    /// The operate codes of the list pushes. RefreshFriendInfo leaves the group unchanged for any
    /// other number.
    /// </summary>
    const int replace = 1, add = 2, remove = 3, update = 4;

    public void RegisterMessageHandler()
    {
        var net = NetManager.Instance;
        net.Register<GCRecomFriendsResult>(OnRecommended);
        net.Register<GCPushFriends>(OnFriends);
        // AddFinish lets the manager's queue send its next request after a short wait; without it
        // the queue would stay blocked.
        net.Register<GCAddFriendResult>(_ => FriendManager.Instance.AddFinish());
        net.Register<GCDelFriendResult>(OnFriendRemoved);
        net.Register<GCUpdateBlack>(OnBlackList);
        net.Register<GCAddBlackResult>(_ => EndRequest(LangStringDefine.Friend_Blocked));
        net.Register<GCDelBlackResult>(_ => EndRequest(LangStringDefine.Friend_Unblocked));
        net.Register<GCUpdateEnemy>(push => Change(Enemy, push.Operate, push.friendInfosList));
        net.Register<GCUpdateLastChat>(OnLastChat);
        // The login push has no operate code that is read here; it replaces the whole call
        // history.
        net.Register<GCLoginPushLastChat>(push => Change(CallHistory, replace, push.friendInfosList));
        net.Register<GCFindFriend>(OnFound);
        net.Register<GCFriendOnlineStatus>(OnOnlineStatus);
        net.Register<GCFriendConfig>(OnConfig);
        net.Register<GCCandySendItemResult>(OnGiftSent);
    }

    static void OnRecommended(GCRecomFriendsResult result) =>
        FriendRecommendManager.Instance.ProcessDatasFriend(EnumRecommendType.Friend, result.friendInfosList);

    /// <summary>
    /// A failed search passes an empty list on, so the manager gets an answer either way.
    /// </summary>
    static void OnFound(GCFindFriend found) => FriendRecommendManager.Instance.ProcessDatasFriend(
        EnumRecommendType.FindFriend, found is { Result: yes, HasFriendInfo: true } ? [found.FriendInfo] : []);

    static void OnGiftSent(GCCandySendItemResult result)
    {
        if (result.Result != yes) return;
        MessageTipsManager.ShowMessage(LangStringDefine.EidActivitis_Send);
        PreferenceLogicEidActivitis.GetInstance()?.RefreshCount(result.SendNum, -1);
    }

    void OnFriends(GCPushFriends push)
    {
        lastListTime = Clock.UtcNow;
        RefreshFriendInfo(Friend, push.Operate, push.friendInfosList, FriendGroupInfo.AtEnd);
        // A full list frees a queue that still waits for an answer. The group is already replaced
        // by then, so players who have become friends are skipped when the queue goes on.
        if (push.Operate == replace) FriendManager.Instance.ResumeAdding();
        if (push.Operate == add)
            foreach (var info in push.friendInfosList) Greet(info);
        // Sent directly and not through Change, because this notification also carries the operate
        // code and the players.
        MessageController.Instance.SendNotification(
            NotificationNames.FRIEND_REFRESH_LIST, this, Friend, push.Operate, push.friendInfosList);
    }

    void Greet(FriendInfo friend)
    {
        // The request is forgotten once it is matched, so a later push of the same player gets the
        // tip for being added by somebody else.
        bool wasAsked = friend.PlayerID == ownAddRequest;
        if (wasAsked) ownAddRequest = nobody;
        int tip = wasAsked ? LangStringDefine.Friend_Mine_Addition : LangStringDefine.Friend_Other_Addition;
        MessageTipsManager.ShowMessage(tip, Engine.UI.Markup.Literal(friend.Name));
    }

    void OnFriendRemoved(GCDelFriendResult result)
    {
        // This has to come before EndRequest, which clears PendingRemoval. If the removed friend
        // was the current partner, the selection is emptied and the rows are told.
        if (FriendManager.Instance.IsCurrentFriend(PendingRemoval)) FriendManager.Instance.SetCurrentChatFriend(null, notify: true);
        EndRequest(LangStringDefine.Friend_Delete_Friend);
    }

    void EndRequest(int tip)
    {
        // With nothing pending there is no name to show, so the result passes without a tip.
        if (PendingRemoval is not null) MessageTipsManager.ShowMessage(tip, Engine.UI.Markup.Literal(PendingRemoval.Name));
        PendingRemoval = null;
    }

    void OnBlackList(GCUpdateBlack push)
    {
        Change(BlackList, push.Operate, push.friendInfosList);
        if (push.Operate != add) return;
        // What they wrote before can't be read any more, so it mustn't wait for him either.
        foreach (var info in push.friendInfosList) FriendManager.RefreshPendingFriend(info.PlayerID, EnumOperateType.Delete);
    }

    void OnLastChat(GCUpdateLastChat push)
    {
        // This push has its own codes, where 1 means on top and not replace. Passed on
        // untranslated, a 1 would wipe the call history down to one player. Other codes become 0,
        // which changes nothing. Index 0 puts the player first, and since adding removes his old
        // entry, a partner who is already listed moves up.
        const int onTop = 1, offTheList = 2;
        int operate = push.Operate switch { onTop => add, offTheList => remove, _ => 0 };
        Change(CallHistory, operate, push.HasFriendInfo ? [push.FriendInfo] : [], index: 0);
    }

    /// <summary>The lists of contacts also have pushes of their own for this; the call history hasn't.</summary>
    void OnOnlineStatus(GCFriendOnlineStatus status)
    {
        // A player can be on several lists with a separate FriendInfo in each, so all groups are
        // searched; those without him are passed over.
        foreach (var group in MapData.Values) group.GetFriendInfo(status.PlayerID)?.Online = status.Online;
        Tell(NotificationNames.FRIEND_REFRESH_LIST, CallHistory);
    }

    void OnConfig(GCFriendConfig config)
    {
        SystemSettingManager.Instance.IsForbiddenFriendApply = config.Flag == yes;
        Tell(NotificationNames.REFRESH_SYSTEM_SETTING_PANEL);
    }

    /// <summary>
    /// The group is changed before the views are told, since they read it when they refresh. The
    /// index matters for add alone.
    /// </summary>
    void Change(EnumFriendType type, int operate, IEnumerable<FriendInfo> infos, int index = FriendGroupInfo.AtEnd)
    {
        RefreshFriendInfo(type, operate, infos, index);
        Tell(NotificationNames.FRIEND_REFRESH_LIST, type);
    }

    void RefreshFriendInfo(EnumFriendType type, int operate, IEnumerable<FriendInfo> infos, int index)
    {
        // A type without a group is logged and dropped; Change still sends its notification
        // afterwards.
        if (GetFriendGroupInfo(type) is not { } group)
        {
            LogCtrl.Error($" RefreshFriendInfo Error     {type}   {operate}");
            return;
        }
        switch (operate)
        {
            case replace: group.Initial(infos); break;
            case add: group.AddFriendInfo(infos, index); break;
            case remove: group.DelFriendInfo(infos); break;
            case update: group.UpdateInfo(infos); break;
        }
    }
}
