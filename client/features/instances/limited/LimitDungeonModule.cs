/*
 * Stands between the server and the trial's screens: it sends the requests to enter and leave, and
 * keeps the tiers, attempts and team damage that the server pushes. The answers to those requests
 * set or clear the end time in LimitDungeonManager, which the battle clock follows. The
 * configuration has to arrive before the player's data, because the attempts left are worked out
 * from the total it brings. Damage pushes open or refresh the damage ranking while the player is
 * inside.
 */
using static NotificationNames;

/// <summary>The trial, a dungeon that lasts as long as its activity: a few runs alone each day, and teams ranked by their damage.</summary>
public sealed class LimitDungeonModule : BaseObject, IServerMessage
{
    /// <summary>Of the function, the operational activity and the ranking.</summary>
    public const int Id = (int)EnumSystemOpen.LimitDungeon;

    /// <summary>
    /// Codes of different messages: failed belongs to the configuration and data pushes, entered to
    /// the answers on entering and leaving, taken to DailyReward. The equal values aren't
    /// interchangeable.
    /// </summary>
    const int failed = 0, entered = 1, taken = 1;

    List<LimitDungeonPrototype> prototypes = [];
    long teamBestDamage;
    bool teamRewardGottenState;
    int totalChallengTimes, remainChallengeTimes;
    OperateInfo? operateInfo;

    public static LimitDungeonModule Instance => ModuleManager.Instance.GetModule<LimitDungeonModule>()!;

    public static void SendMsgToCGActDungeonEnter() => Send(new CGActDungeonEnter());

    public static void SendMsgToCGActDungeonTeamEnter() => Send(new CGActDungeonTeamEnter());

    public static void SendMsgToCGActDungeonExit() => Send(new CGActDungeonExit());

    public static void SendMsgToCGActDungeonTeamExit() => Send(new CGActDungeonTeamExit());

    public OperateInfo? GetOperateInfo() => operateInfo;

    public IReadOnlyList<LimitDungeonPrototype> GetAllPrototype() => prototypes;

    public long GetTeamBestDamage() => teamBestDamage;

    public bool CheckTeamRewardGotten() => teamRewardGottenState;

    public int GetRemainChallengeTimes() => remainChallengeTimes;

    public int GetTotalChallengTimes() => totalChallengTimes;

    public string GetTipTitle() => prototypes.FirstOrDefault()?.TipTitle ?? "";

    public string GetTipDesc() => prototypes.FirstOrDefault()?.TipDesc ?? "";

    public void RefreshInfo(OperateInfo? Info)
    {
        operateInfo = Info;
        // Null is stored as "no activity", but nobody is notified of it.
        if (Info is null) return;
        LogCtrl.Debug(Info.IsRunning() ? " 服务器向客户端推送<color=red> 秘境活动 </color>活动开启" : $"Trial: {Info.Status}, {Info.CliendEndTime}");
        // Posted whether the activity runs or not, and without content, so listeners have to look
        // up the state themselves.
        Post(SYSTEM_OPEN_FUNCTION);
    }

    public void RegisterMessageHandler()
    {
        var net = NetManager.Instance;
        net.Register<GCPushActDungeonConfigData>(HandleGCPushActDungeonConfigData);
        net.Register<GCActDungeonData>(HandleGCActDungeonData);
        net.Register<GCActDungeonResult>(HandleGCActDungeonResult);
        net.Register<GCActDungeonTeamResult>(HandleGCActDungeonTeamResult);
        net.Register<GCPushDamage>(HandleGCPushDamage);
    }

    protected override void OnLoad()
    {
        Listen(PUSHOPERATEINFO_REFRESH, EventPushOperateInfo);
        Listen(CHANGE_SCENE, EventChangeScene);
    }

    void EventPushOperateInfo(Notification notify)
    {
        // Content of another type counts as an empty list. The push may hold other activities,
        // which are passed over.
        foreach (var info in notify.Content as IEnumerable<OperateInfo> ?? [])
            if (info.Sid == Id) RefreshInfo(info);
    }

    /// <summary>The word that he has left gets lost with a broken line.</summary>
    static void EventChangeScene(Notification notify)
    {
        // Leave clears EndTimeState, so finding it still set outside the trial means that the
        // clean-up hasn't happened yet. Once it has, further changes of scene do nothing here.
        if (LimitDungeonManager.Instance.EndTimeState && !LimitDungeonManager.IsInside) Leave();
    }

    void HandleGCPushActDungeonConfigData(GCPushActDungeonConfigData push)
    {
        // A failed push leaves the earlier tiers and total in place.
        if (push.Result == failed)
        {
            LogCtrl.Error("获取秘境挑战配表 失败");
            return;
        }
        LogCtrl.Info("获取秘境挑战配表 成功");
        // A new list is built instead of emptying the old one, so a list already handed out by
        // GetAllPrototype doesn't change under its reader.
        prototypes = [];
        foreach (var config in push.configsList)
        {
            prototypes.Add(new());
            prototypes[^1].InitData(config);
        }
        // The daily total is read from the first row only; an empty push keeps the previous total.
        if (prototypes is [var first, ..]) totalChallengTimes = first.Amount;
    }

    void HandleGCActDungeonData(GCActDungeonData push)
    {
        if (push.Result == failed)
        {
            LogCtrl.Error("推送秘境挑战数据 失败");
            return;
        }
        LogCtrl.Info("推送秘境挑战数据 成功");
        (teamBestDamage, teamRewardGottenState) = (push.TeamDamage, push.DailyReward == taken);
        // With 3 runs a day and 1 used, 2 are left; 5 used would give 0, not -2. Before the
        // configuration has come the total is 0, and so is the result.
        remainChallengeTimes = Math.Max(0, totalChallengTimes - push.SingleNum);
        MainUIRedPointListioner.UpdateRedPointState(EnumSystemOpen.LimitDungeon, remainChallengeTimes > 0);
        Tell(LIMIT_DUNGEON_REFRESH);
    }

    static void HandleGCActDungeonResult(GCActDungeonResult result) => Apply("单人秘境挑战", result.Result, result.LastTime);

    static void HandleGCActDungeonTeamResult(GCActDungeonTeamResult result) =>
        Apply("团队秘境挑战", result.Result, result.LastTime);

    /// <summary>
    /// Shared by the answers for single and team runs. Any result other than entered is handled as
    /// having left.
    /// </summary>
    static void Apply(string kind, int result, int secondsLeft)
    {
        LogCtrl.Info(kind + (result == entered ? " 进入" : " 退出"));
        if (result == entered) LimitDungeonManager.Instance.SetEndTime(secondsLeft, true);
        else Leave();
    }

    /// <summary>
    /// Reached from the server's answer and from the change of scene. It clears the countdown
    /// first, then closes both windows that belong to a run.
    /// </summary>
    static void Leave()
    {
        LimitDungeonManager.Instance.ResetEndTimeState();
        Screens.CloseUI(EnumUIType.LimitDungeonBattleUI);
        Screens.CloseUI(EnumUIType.DamageRankUI);
    }

    static void HandleGCPushDamage(GCPushDamage push)
    {
        // A push that arrives after the player has left mustn't bring back the window that Leave
        // closed.
        if (push.Damage <= 0 || !LimitDungeonManager.IsInside) return;
        if (Screens.GetUI<DamageRankUI>(EnumUIType.DamageRankUI) is { } open) open.RefreshUI(push);
        else Screens.OpenUI(EnumUIType.DamageRankUI, [push]);
    }
}
