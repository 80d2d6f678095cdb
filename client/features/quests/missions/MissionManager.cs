using static NotificationNames;

/// <summary>Owns the quests that the player holds, and follows every change to them.</summary>
public sealed partial class MissionManager : Singleton<MissionManager>
{
    const int none = -1;

    /// <summary>A quest that follows another takes its slot, and so its place in the order.</summary>
    readonly Dictionary<int, MissionInfo> dic_Mission = [];

    public int curCompleteMissionId { get; private set; } = none;

    (string Name, ControllerHandler Handler)[] Heard => field ??=
    [
        (PLAYER_ATTRIBUTE_LEVEL_CHANGE, EventLevelChange),
        (USER_BUILD_END, EventUserBulidEnd),
        (SKILLPANEL_LEARN_QIGONG, EventLeanQiGong),
        (IDENTITY_CHANGE_IDENTITY, EventLeanIdentity),
    ];

    public override void On_Init()
    {
        foreach (var (name, handler) in Heard) Listen(name, handler);
    }

    public override void On_Destroy()
    {
        base.On_Destroy();
        ClearMission();
        (isAutoMission, CurRuningMissionId, curCompleteMissionId) = (false, none, none);
        (isPlayMovie, afterMovie, next, storyFrom) = (false, null, null, null);
    }

    public MissionInfo? GetMissionInfo(int missionId) => dic_Mission.GetValueOrDefault(missionId);

    public IReadOnlyDictionary<int, MissionInfo> GetMissionDic() => dic_Mission;

    public bool ContainMissionType(EnumMissionType type) => dic_Mission.Values.Any(quest => quest.table_Mission.type == type);

    public bool IsCompeleteMission(int missionId) => ModuleHelper.missionModule?.IsCompleteMission(missionId) ?? false;

    /// <summary>The letter by which lists sort a kind; empty for one that the setting doesn't name.</summary>
    public static string GetMissionTypeName(EnumMissionType type)
    {
        int place = Array.IndexOf(SystemPrototype.GetStringParam(SystemPrototype.MissionSortType).Split('|'), $"{(int)type}");
        return place < 0 ? "" : $"{(char)('a' + place)}";
    }

    public void ClearMission() => dic_Mission.Clear();

    public void InitialAllMission()
    {
        ClearMission();
        foreach (var record in ModuleHelper.missionModule?.list_Mission ?? []) CreateMission(record.TaskID, isNew: false);
        RefreshAllPackItem();
        missionState.RefreshAllEntityHeadInfo();        // those who stand near came before the list
        Tell(MISSION_UPDATENOTIFY);
        // What he has done on a broken line the server hasn't heard, or has answered in vain.
        if (HasRunOut) CurRuningMissionId = MissionPrototype.Of(CurRuningMissionId)?.nextId ?? none;
        ReceiveAutoMission();
    }

    /// <param name="isNew">It came while he played, not with the list.</param>
    public MissionInfo? CreateMission(int missionId, bool isNew)
    {
        if (ModuleHelper.missionModule?.GetTaskInfo(missionId) is not { } record) return null;
        if (MissionInfo.Create(record, isNew) is not { } quest)
        {
            dic_Mission.Remove(missionId);
            return null;
        }
        dic_Mission[missionId] = quest;
        quest.OnInit();
        return quest;
    }

    public void EventRefreshMission(GCTaskInforBack message)
    {
        switch ((MissionUpdate)message.Type, message.TaskInfors)
        {
            case (MissionUpdate.Changed, { } record):
                RefreshMission(record.TaskID, record);
                break;
            case (MissionUpdate.New, { } record):
                if (CreateMission(record.TaskID, isNew: true) is not { } added) return;
                AddMissionAutoExcute(added, message);
                break;
            case (MissionUpdate.Finished, { } record):
                CompleteMission(record.TaskID);
                if (HasRunOut && Story is { AwaitsItsTurn: true }) ReceiveMainMission();
                else ReceiveAutoMission();      // whom he has come to see may have spoken of another quest first
                break;
            case (MissionUpdate.Followed, { } record):
                CompleteMission(message.OldTaskID);
                if (CreateMission(record.TaskID, isNew: true) is not { } next) return;
                var goesOn = HasRunOut || message.OldTaskID == CurRuningMissionId ? next : Running;
                if (isAutoMission && goesOn is not null) AutoExecuteMissionDungonNotLeave(goesOn);
                else if (next.table_Mission.type > EnumMissionType.Side)
                    MessageTipsManager.ShowMessage(LangStringDefine.Mission_NextWaits, NameOf(next.table_Mission.type));
                break;
        }
        Announce(message);
    }

    public void RefreshMission(int missionId, TaskInfor record)
    {
        if (dic_Mission.Count == 0) return;
        if (!dic_Mission.ContainsKey(missionId))
        {
            LogCtrl.Error($"The quest {missionId} has changed, but the player holds only {string.Join(", ", dic_Mission.Keys)}.");
            CreateMission(missionId, isNew: false);
        }
        GetMissionInfo(missionId)?.RefreshMission(record);
    }

    public void CompleteMission(int missionId)
    {
        if (GetMissionInfo(missionId) is not { } quest) return;
        curCompleteMissionId = missionId;
        if (IsRunning(quest)) quest.OnStop();       // what he does by himself goes on
        quest.OnEnd();
        if (quest.table_Mission.ifAutotask == 1)
        {
            bool isForLesson = GuideClientPrototype.All.Exists(step => step.taskId == missionId);       // who has had it walks on
            if (!isForLesson) StopAllMissionLogic(isPause: false);
            else if (ModuleHelper.noviceGuideModule?.HasLessonAfter(missionId) == true && !PopUps.IsAmongHunters) MakeWayForLesson();
        }
        dic_Mission.Remove(missionId);
        if (next == quest) next = null;
        Tell(MISSION_COMPLETE, missionId);
        MessageController.Instance.SendNotification(SYSTEM_OPEN_FUNCTION);
    }

    /// <summary>If a beast holds the lesson back, he doesn't stand there to wait for it.</summary>
    void MakeWayForLesson()
    {
        StopAllMissionLogic(isPause: false);
        RightMoment.Await(() => PopUps.IsAmongHunters || IsTakenUp(), () =>
        {
            if (!IsTakenUp()) ReceiveMainMission();
        });

        bool IsTakenUp() => isAutoMission || NoviceGuideManager.Instance.IsNoviceGuide || UserActionListener.PushJoy
            || EntityManager.User is { IsFindingPath: true };
    }

    /// <summary>Lets the quests of one logic look at their targets again.</summary>
    public void SimRefreshMissionType(EnumMissionLogicType logicType)
    {
        foreach (var quest in WithLogic(logicType)) EventRefreshMission(ChangeOf(quest));
    }

    /// <summary>An item quest's status follows the bag. Who has fought for the items brings them back.</summary>
    public void RefreshAllPackItem()
    {
        foreach (var quest in WithLogic(EnumMissionLogicType.LookingItem))
        {
            Announce(ChangeOf(quest));
            bool hasAll = quest.GetMissionStatus() == MissionStatusType.Complete;
            if (hasAll && IsRunning(quest) && HangUpManager.Instance.IsHangUp) ReceiveAutoMission();
        }
    }

    void EventLevelChange(Notification notification) => SimRefreshMissionType(EnumMissionLogicType.Level);

    void EventUserBulidEnd(Notification notification) => SimRefreshMissionType(EnumMissionLogicType.Level);

    void EventLeanQiGong(Notification notification) => SimRefreshMissionType(EnumMissionLogicType.QiGong);

    void EventLeanIdentity(Notification notification) => SimRefreshMissionType(EnumMissionLogicType.Identity);

    MissionInfo[] WithLogic(EnumMissionLogicType logicType) => [.. dic_Mission.Values.Where(quest => quest.LogicType == logicType)];

    static GCTaskInforBack ChangeOf(MissionInfo quest) =>
        new() { Type = (int)MissionUpdate.Changed, OldTaskID = quest.missionId, TaskInfors = quest.TaskInformation };

    void Announce(GCTaskInforBack message)
    {
        missionState.RefreshAllEntityHeadInfo();
        Tell(MISSION_NOTIFY, message);
    }

    void Tell(string name, object? content = null) => MessageController.Instance.SendNotification(name, this, content);
}
