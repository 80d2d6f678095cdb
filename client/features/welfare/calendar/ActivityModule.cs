/// <summary>The calendar's messages: progress, claims, the hours of timed activities, and the team boss's ranking.</summary>
public sealed class ActivityModule : BaseObject, IServerMessage
{
    const int teamBossScene = 300020;

    public static ActivityModule Instance => ModuleManager.Instance.GetModule<ActivityModule>()!;

    public List<TeamBossRankInfo> teamBossRankList { get; } = [];

    static ActivityManager Calendar => ActivityManager.Instance;

    public static void SendGetAcitiveTreasure(int actId) => Send(new CGGetActBoxMsg { ActId = actId });

    public static void SendGetLivenessAward(int id) => Send(new CGGetActivenessAwardMsg { AwardId = id });

    public static void SendStartActityBoss(long id) => Send(new GCStartActivityBossMsg { NpcId = id });

    public void RegisterMessageHandler()
    {
        NetManager.Instance.Register<GCActivityDataResult>(ActivityDataNotify);
        NetManager.Instance.Register<GCGetActBoxResult>(HandleBox);
        NetManager.Instance.Register<GCActivenessAwardResult>(HandleAward);
        NetManager.Instance.Register<GCActivityStageMsg>(NotifyActivityState);
        NetManager.Instance.Register<GCPushTeamBossRankInfo>(HandleTeamBossRanks);
        NetManager.Instance.Register<GCOpenTimeBossResult>(static _ =>
        {
            if (TeamModule.PlayerIsCaptain() && !HangUpManager.Instance.IsHangUp) HangUpManager.Instance.Hunt(null, static () => true);
        });
    }

    public void HandleChangeScene(Notification? notification)
    {
        bool fights = SceneParamManager.Instance.SceneId == teamBossScene
            && ActivityPrototype.Of(EnumActivityType.TeamBoss)?.IsUnderWay() == true;
        Tell(NotificationNames.TEAM_BOSS_REFRESH_RANKBUTTON, fights);
    }

    protected override void OnLoad() => Listen(NotificationNames.CHANGE_SCENE, HandleChangeScene);

    static void ActivityDataNotify(GCActivityDataResult result)
    {
        foreach (var data in result.actDataList) Calendar.UpdateActityInfo(data);
        if (result.hadGetAwardIdList.Count > 0) Calendar.AwardLivenessIdList.Clear();
        foreach (int id in result.hadGetAwardIdList) Calendar.AddAwardLivenessId(id);
        if (result.HasActiveness) Calendar.UpdateCurrentLiveness(result.Activeness);
        Calendar.UpdateRedPointState();
    }

    static void HandleBox(GCGetActBoxResult result)
    {
        if (NetManager.ResultSuccess(result.Result)) Post(NotificationNames.ACTIVITY_REFRESH_ACTIVITYUI);
    }

    static void HandleAward(GCActivenessAwardResult result)
    {
        if (!NetManager.ResultSuccess(result.Result)) return;
        Calendar.AddAwardLivenessId(result.AwardId);
        Post(NotificationNames.ACTIVITY_REFRESH_LIVENESSUI);
    }

    void NotifyActivityState(GCActivityStageMsg stage)
    {
        foreach (var entry in stage.timeDataList)
        {
            Calendar.UpdateWillOpenState(entry);
            if (entry.ActId == (int)EnumActivityType.Quiz) WarGroupManager.Instance.answerRightNum = 0;
            if (entry.ActId == (int)EnumActivityType.TeamBoss) HandleChangeScene(null);
        }
        if (stage.timeDataList.Count > 0) ActivityManager.TellOpenState();
    }

    void HandleTeamBossRanks(GCPushTeamBossRankInfo push)
    {
        teamBossRankList.Clear();
        teamBossRankList.AddRange(push.rankInfoList);
        Tell(NotificationNames.TEAM_BOSS_RANK_REFRESH);
    }
}
