/// <summary>The chain of rewards that a returning player earns by being active, for as long as the server keeps it open for him.</summary>
public sealed class BackFlowModule : BaseObject, IServerMessage
{
    public const int BackFlowType = 1102;

    OperateInfo? operateInfo;

    public static BackFlowModule Instance => ModuleManager.Instance.GetModule<BackFlowModule>()!;

    public bool IsBackFlow { get; private set; }

    /// <summary>The player's points.</summary>
    public int Activity { get; private set; }

    public int StartID { get; private set; }
    public List<BackFlowClientConfig> BackFlowConfigs { get; } = [];
    public BackFlowClientConfig? TempletInfo => BackFlowConfigs.FirstOrDefault();

    /// <summary>The steps that he has taken.</summary>
    public List<int> History { get; private set; } = [];

    public List<BackFlowData> ShowData { get; } = [];

    public static void SendMsgCGBackFlowReward(int id) => Send(new CGBackFlowReward { Id = id });

    public long GetEndTime() => operateInfo.ShownEnd();

    public string GetTimeString() => TimeManager.Instance.GetLeftTime(GetEndTime(), showMinutes: true, hasSeconds: false);

    public void RegisterMessageHandler()
    {
        NetManager.Instance.Register<GCPushBackFlowConfig>(HandleConfig);
        NetManager.Instance.Register<GCPushBackFlowData>(HandleData);
        NetManager.Instance.Register<GCBackFlowRewardResult>(HandleResult);
        Listen(NotificationNames.PUSHOPERATEINFO_REFRESH, HandleOperateInfos);
    }

    void Forget()
    {
        IsBackFlow = false;
        Activity = StartID = 0;
        History = [];
        BackFlowConfigs.Clear();
        ShowData.Clear();
    }

    void HandleOperateInfos(Notification notification)
    {
        foreach (var info in notification.Content as IEnumerable<OperateInfo> ?? [])
            if (info.Sid == BackFlowType) Refresh(info);
    }

    void Refresh(OperateInfo info)
    {
        (operateInfo, IsBackFlow) = (info, info.IsRunning());
        if (!IsBackFlow) Forget();
        CheckRed();
        Post(NotificationNames.SYSTEM_OPEN_FUNCTION);
    }

    void HandleConfig(GCPushBackFlowConfig push)
    {
        BackFlowConfigs.Clear();
        BackFlowConfigs.AddRange(push.configList.Select(config => new BackFlowClientConfig(config)));
    }

    void HandleData(GCPushBackFlowData push)
    {
        bool isNewChain = push.StartID != StartID;
        (Activity, History, StartID) = (push.Activity, [.. push.historyList], push.StartID);
        if (isNewChain) GetConfigs();
        Tell(isNewChain ? EnumOperateType.Initial : EnumOperateType.RefreshAll);
    }

    void HandleResult(GCBackFlowRewardResult result)
    {
        if (!NetManager.ResultSuccess(result.Result)) return;
        History = [.. result.historyList];
        Tell(EnumOperateType.RefreshAll);
    }

    /// <summary>A chain that leads back into itself ends there.</summary>
    void GetConfigs()
    {
        ShowData.Clear();
        var seen = new HashSet<int>();
        for (int id = StartID; id != 0 && seen.Add(id) && BackFlowConfigs.Find(config => config.Id == id) is { } step; id = step.NextId)
            ShowData.Add(new(TempletInfo!, step));
    }

    void CheckRed() => MainUIRedPointListioner.UpdateRedPointState(
        EnumSystemOpen.Welfare_BackFlow, ShowData.Exists(step => step.GetState() == ClaimState.Claimable));

    void Tell(EnumOperateType change)
    {
        CheckRed();
        Tell(NotificationNames.GIFT_BACK_FLOW, change);
    }
}
