/// <summary>Keeps the player's quests as the server tells them, and sends what he does about them.</summary>
public sealed class MissionModule : BaseObject, IServerMessage
{
    public const int AnyQuest = -1;

    readonly Dictionary<int, TaskInfor> dic_InitMission = [];
    readonly Dictionary<int, com.quarn.common.message.TaskStatus> dic_MissionStatus = [];
    readonly Dictionary<int, List<int>> dic_callMonsterIds = [];
    readonly HashSet<int> completed = [];

    /// <summary>In the order in which they came; a quest that follows another has its place.</summary>
    public List<TaskInfor> list_Mission { get; } = [];

    public static void SendMsgCGReciveTask(EnumMissionType type, int id)
    {
        var wish = new CGReciveTask { Type = (int)type };
        if (id != AnyQuest) wish.TaskID = id;
        Send(wish);
    }

    public static void SendServer_MissionComplete(int id) => Send(new CGFinishTask { TaskID = id });

    public static void SendServer_DeliverMission(int missionId) => Send(new CGDeliverTask { TaskID = missionId });

    /// <param name="sid">The row of what was gathered.</param>
    public static void SendServer_Collection(int sid) => Send(new CGCollection { Sid = sid });

    public static void SendMsgCGCatchCreatMonster(int id) => Send(new CGCatchCreatMonster { TaskID = id });

    public static List<int>? GetCompleteMovieList() => ModuleHelper.missionModule?.GetCompleteMovie();

    public TaskInfor? GetTaskInfo(int taskId) => list_Mission.Find(held => held.TaskID == taskId);

    /// <summary>How many quests of a round were taken today.</summary>
    public com.quarn.common.message.TaskStatus? GetTaskStatus(EnumMissionType type)
    {
        if (dic_MissionStatus.TryGetValue((int)type, out var counters)) return counters;
        LogCtrl.Error(" GetTaskStatus Is Null  " + type);
        return null;
    }

    public TaskInfor? GetInitTaskInfo(EnumMissionType type) => dic_InitMission.GetValueOrDefault((int)type);

    /// <summary>The rows of the monsters that were summoned for a held quest.</summary>
    public List<int>? GetMonsterIds(int missionId) => dic_callMonsterIds.GetValueOrDefault(missionId);

    public bool IsCompleteMission(int missionId) => completed.Contains(missionId);

    public IReadOnlySet<int> GetCompleteTaskDic() => completed;

    /// <summary>The cut-scenes that the story has left behind; none before the first quest is done.</summary>
    public List<int>? GetCompleteMovie() => completed.Count == 0 ? null :
    [
        .. completed.Select(id => MissionPrototype.Of(id)).OfType<MissionPrototype>()
            .Where(row => row.movieId >= 0 && IsCompleteMission(row.nextId)).Select(row => row.movieId),
    ];

    public void RegisterMessageHandler()
    {
        var net = NetManager.Instance;
        net.Register<TaskInfor>(LogOnly);
        net.Register<com.quarn.common.message.TaskStatus>(LogOnly);
        net.Register<RewardItem>(LogOnly);
        net.Register<CGDeliverTask>(LogOnly);
        net.Register<CGFinishTask>(LogOnly);
        net.Register<GCTaskListBack>(HandleList);
        net.Register<GCTaskInforBack>(HandleUpdate);
        net.Register<GCSendMainTasks>(HandleCompleted);
        net.Register<GCSendTaskMonster>(HandleSummoned);
    }

    /// <summary>Records and requests have numbers too, but mean nothing when they come by themselves.</summary>
    static void LogOnly(PacketDistributed message) => LogCtrl.Debug("quest message {0}", message.getMessageID());

    void HandleSummoned(GCSendTaskMonster message)
    {
        LogCtrl.Debug("summoned {0}", message.MosnterID);
        if (GetTaskInfo(message.TaskID) is not null) dic_callMonsterIds[message.TaskID] = [message.MosnterID];
    }

    void HandleList(GCTaskListBack message)
    {
        list_Mission.Clear();
        list_Mission.AddRange(message.taskInforsList);
        MissionManager.Instance.InitialAllMission();
    }

    void HandleUpdate(GCTaskInforBack message)
    {
        switch ((MissionUpdate)message.Type, message.TaskInfors)
        {
            case (MissionUpdate.New, { } record) when GetTaskInfo(record.TaskID) is null: list_Mission.Add(record); break;
            case (MissionUpdate.New or MissionUpdate.Changed, { } record): Replace(record.TaskID, record); break;
            case (MissionUpdate.Finished, { } record):
                list_Mission.RemoveAll(held => held.TaskID == record.TaskID);
                dic_callMonsterIds.Remove(record.TaskID);
                break;
            case (MissionUpdate.Followed, { } record):
                Replace(message.OldTaskID, record);
                dic_callMonsterIds.Remove(message.OldTaskID);
                break;
            case (MissionUpdate.Stages, _):
                foreach (var stage in message.stageInfoList) dic_InitMission[stage.Type] = stage;
                break;
            case (MissionUpdate.Counters, _):
                foreach (var counters in message.taskStatusList) dic_MissionStatus[counters.Type] = counters;
                break;
        }
        MissionManager.Instance.EventRefreshMission(message);
    }

    /// <summary>After a broken line all of them come again.</summary>
    void HandleCompleted(GCSendMainTasks message)
    {
        foreach (int id in message.taskIdsList)
            if (!completed.Add(id)) LogCtrl.Debug($"Quest {id} was known to be completed.");
        Post(NotificationNames.SYSTEM_OPEN_FUNCTION);
    }

    void Replace(int id, TaskInfor record)
    {
        if (list_Mission.Count == 0) return;
        int place = list_Mission.FindIndex(held => held.TaskID == id);
        if (place >= 0) list_Mission[place] = record;
        else
        {
            LogCtrl.Error($"The quest {record.TaskID} is to replace {id}, which the player doesn't hold.");
            list_Mission.Add(record);
        }
    }
}
