using static NotificationNames;

/// <summary>What the server says of the queue and the battle.</summary>
public sealed partial class GreatWallModule
{
    const int done = 1;
    const int secondsToAnswer = 5004, blockingWalls = 5021;       // settings

    public void RegisterMessageHandler()
    {
        var net = NetManager.Instance;
        net.Register<GCGreatWallEntry>(handleGCGreatWallEntry);
        net.Register<GCEnterGreatWallRequest>(handleGCEnterGreatWallRequest);
        net.Register<GCUpdateGreatWallState>(handleGCUpdateGreatWallState);
        net.Register<GCBroadcastGreatWallNotice>(handleGCBroadcastGreatWallNotice);
        net.Register<GCUpdateGreatWallCampScore>(handleGCUpdateGreatWallCampScore);
        net.Register<GCGreatWallViewScore>(handleGCGreatWallViewScore);
        net.Register<GCCountDown>(handleGCCountDown);
        net.Register<GCReEnrollGreatWall>(handleGCReEnrollGreatWall);
        net.Register<GCGreatWallReward>(handleGCGreatWallReward);
        net.Register<GCPickupFlag>(static _ => { });       // the carrier's record shows the flag
        net.Register<GCPushMapFlagPos>(handleGCPushFlagPos);
        net.Register<GCPushMapFlagDel>(handleGCPushMapFlagDel);
        net.Register<GCCancelGreatWall>(handleCancelGreatWall);
    }

    void handleGCGreatWallEntry(GCGreatWallEntry reply)
    {
        if (reply.Result != done)
        {
            LogCtrl.Debug("战场加入失败");
            return;
        }
        (SignUpTime, IsInWaitQueue) = (reply.SignUp, true);
        ActivityManager.Instance.ListForQueue((int)EnumActivityType.GreatWall);
        if (reply.IsLogin == 0) MessageTipsManager.ShowMessage(LangStringDefine.GreatWall_Enrolled);
        Post(ACTIVITY_SHOW_OPEN_STATE);
    }

    void handleCancelGreatWall(GCCancelGreatWall reply)
    {
        if (reply.Result == done) LeaveQueue();
    }

    void handleGCEnterGreatWallRequest(GCEnterGreatWallRequest offer)
    {
        LogCtrl.Debug($"A place in room {offer.RoomId}");
        CurrentRoomId = offer.RoomId;
        LeaveQueue();
        UIControlCenter.UIPanelManager.OpenMessageBoxCountDown(Lang.GreatWall_Offer,
            EnumMessageBoxType.doubleButton, Clicks.Handler(Accept), Clicks.Handler(() => SendEnterTheWar(refuse)),
            EnumMessageBoxCountDownType.OK, SystemPrototype.GetFloatParam(secondsToAnswer));

        void Accept()
        {
            IsShowCamp = false;
            SendEnterTheWar(accept);
        }
    }

    void handleGCUpdateGreatWallState(GCUpdateGreatWallState push)
    {
        var state = (EnumGreateWallStatusType)push.State;
        if (state is >= EnumGreateWallStatusType.Wait and <= EnumGreateWallStatusType.End) CurrentStatus = state;
        if (push.HasRoomId) CurrentRoomId = push.RoomId;
        if (push.HasCamp) CurrentCamp = (EnumGreatWallCampType)push.Camp;
        if (!IsShowCamp) Screens.OpenUI(EnumUIType.WallCampUI, [WallCampUI.GreatWall]);
        IsShowCamp = true;
        if (CurrentStatus == EnumGreateWallStatusType.Begin) OpenWalls();
        if (CurrentStatus == EnumGreateWallStatusType.End) Post(DUNGEON_OVER);
        if (push.HasRewardTime) RunClock(push.RewardTime);
        LogCtrl.Debug($"{CurrentStatus} in room {CurrentRoomId}, camp {CurrentCamp}");
    }

    void RunClock(long end)
    {
        EndTime = end;
        long left = end - TimeManager.GetTimeStamp();
        if (left is >= int.MinValue and <= int.MaxValue) Post(DUNGEON_RESET_TIME, (int)left);
    }

    static void OpenWalls()
    {
        foreach (string piece in SystemPrototype.GetStringParam(blockingWalls).Split(','))
            if (long.TryParse(piece, out long id))
                DynamicEntityBlockMgr.Instance.DeleteDynamicEntity(EntityManager.Instance.GetEntity<NPCEntity>(id));
        LogCtrl.Debug("删除了长城阻挡");
    }

    static void handleGCBroadcastGreatWallNotice(GCBroadcastGreatWallNotice notice)
    {
        LogCtrl.Debug("收到一条战场公告：{0}", LangStringDefine.GetString(notice.MsgId));
        MessageTipsManager.ShowMessage(notice.MsgId);
    }

    void handleGCUpdateGreatWallCampScore(GCUpdateGreatWallCampScore score) => Tell(GFW_UPDATE_SCORE, score);

    static void handleGCGreatWallViewScore(GCGreatWallViewScore list)
    {
        UIControlCenter.UIPanelManager.CloseConnectingUI();
        Screens.OpenMutexUI(EnumUIType.GreatWallDescUI, [list]);
    }

    static void handleGCCountDown(GCCountDown count)
    {
        LogCtrl.Debug("开始倒计时");
        Utilities.ShowCountDownUI(count.Time, EnumCountDownType.GreatWall);
    }

    void handleGCReEnrollGreatWall(GCReEnrollGreatWall question) => PopUps.Ask(Unasked.FromGame,
        static () => Question.Ask(LangStringDefine.GreatWall_EnrolAgain, SendReJoinTheWar),
        isNews: () => !IsInWaitQueue && ActivityManager.Instance.GetActivityInfo((int)EnumActivityType.GreatWall)?.IsUnderWay() == true);

    void handleGCGreatWallReward(GCGreatWallReward result)
    {
        Result = result;
        Screens.OpenMutexUI(true, EnumUIType.GreatWallResultUI);
    }
}
