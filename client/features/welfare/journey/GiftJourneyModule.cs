/// <summary>The tasks of a new character's first days: how far he is with each kind, and what he has claimed.</summary>
public sealed class GiftJourneyModule : BaseObject, IServerMessage
{
    const int operation = (int)EnumSystemOpen.Welfare_Journey;

    readonly Dictionary<Enum_Journey_Type, int> ParamProgress = [];
    readonly HashSet<(Enum_Journey_Type Kind, int Id)> ReceivedID = [];
    List<GiftJourneyLogic> TableDict = [];
    OperateInfo? operateInfo;

    public static GiftJourneyModule Instance => ModuleManager.Instance.GetModule<GiftJourneyModule>()!;

    public bool IsOpen => TimeManager.Instance.GetCurrentTime() < operateInfo?.CliendEndTime;

    public static void SendMsgCGGetJourneyReward(int id) => Send(new CGGetJourneyReward { Sid = id });

    public int GetProgress(Enum_Journey_Type kind) => ParamProgress.GetValueOrDefault(kind);

    public bool IsReceivedID(Enum_Journey_Type kind, int id) => ReceivedID.Contains((kind, id));

    public GiftJourneyLogic? GetLogicByDay(int day) => TableDict.Find(logic => logic.Day == day);

    public IReadOnlyList<GiftJourneyLogic> GetAllDayInfo() => TableDict;

    /// <summary>How many days have begun. The start is a time on the server's wall, written as if it were UTC.</summary>
    public int GetCurDay()
    {
        if (operateInfo is null) return 0;
        var start = TimeManager.Instance.UnixConvertToTime(operateInfo.StartTime / TimeSpan.MillisecondsPerSecond);
        return (int)Math.Ceiling((TimeManager.Instance.CurrentTimeWithTimezone - start).TotalDays);
    }

    public bool CheckRedByDay(int day) =>
        GetLogicByDay(day)?.Tasks.Any(task => GiftJourneyLogic.GetState(task) == ClaimState.Claimable) ?? false;

    public bool CheckRed() => TableDict.TakeWhile(logic => logic.Day <= GetCurDay()).Any(logic => CheckRedByDay(logic.Day));

    public long GetEndTime() => operateInfo.ShownEnd();

    public string GetTimeString() => TimeManager.Instance.GetLeftTime(GetEndTime(), showMinutes: true, hasSeconds: false);

    /// <summary>Once the journey has ended, nothing opens it again before the next login.</summary>
    public void RefreshInfo(OperateInfo info)
    {
        LogCtrl.Debug($"The journey has the status {info.Status} until {info.CliendEndTime}.");
        operateInfo = info;
        if (info.IsRunning()) ReadTasks();
        else ReleaseData();
        GiftManager.RefreshPendingJourney();
        Post(NotificationNames.SYSTEM_OPEN_FUNCTION);
    }

    public void RegisterMessageHandler()
    {
        NetManager.Instance.Register<GCPushJourneyInfo>(push => InitData(push.infoList));
        NetManager.Instance.Register<GCGetJourneyRewardResult>(HandleResult);
        NetManager.Instance.Register<GCUpdateJourneyParam>(HandleProgress);
        Listen(NotificationNames.PUSHOPERATEINFO_REFRESH, HandleOperateInfos);
    }

    /// <summary>When the journey ends, too.</summary>
    protected override void OnRelease()
    {
        (operateInfo, TableDict) = (null, []);
        ParamProgress.Clear();
    }

    void HandleOperateInfos(Notification notification)
    {
        foreach (var info in notification.Content as IEnumerable<OperateInfo> ?? [])
            if (info.Sid == operation) RefreshInfo(info);
    }

    void AddReceivedID(Enum_Journey_Type kind, int id) => ReceivedID.Add((kind, id));

    void SetParamProgress(Enum_Journey_Type kind, int value) => ParamProgress[kind] = value;

    void ReadTasks()
    {
        var days = JourneyPrototype.All.GroupBy(task => task.Day);
        TableDict = [.. days.Select(day => new GiftJourneyLogic(day.Key, [.. day]))];
    }

    void InitData(IEnumerable<JourneyInfo> kinds)
    {
        ReadTasks();
        ReceivedID.Clear();
        foreach (var info in kinds)
        {
            var kind = (Enum_Journey_Type)info.Type;
            foreach (int id in info.ownIdList) AddReceivedID(kind, id);
            SetParamProgress(kind, info.Param);
        }
        Tell(EnumOperateType.Initial);
    }

    void HandleProgress(GCUpdateJourneyParam update)
    {
        SetParamProgress((Enum_Journey_Type)update.Type, update.Param);
        Tell(EnumOperateType.RefreshAll);
    }

    void HandleResult(GCGetJourneyRewardResult result)
    {
        if (!NetManager.ResultSuccess(result.Result)) return;
        if (JourneyPrototype.Of(result.Sid) is { } task)
            AddReceivedID(task.JourneyType, result.Sid);
        Tell(EnumOperateType.Refresh);
        Tell(NotificationNames.GIFT_JOURNEY_REFRESHITEM);
    }

    void Tell(EnumOperateType change)
    {
        GiftManager.RefreshPendingJourney();
        Tell(NotificationNames.GIFT_JOURNEY_REFRESH, change);
    }
}
