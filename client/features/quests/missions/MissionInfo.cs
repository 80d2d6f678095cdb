/// <summary>A quest that the player holds: the server's record, its row, and the logic that works on it. It always has all three.</summary>
public sealed class MissionInfo
{
    /// <summary>What is shown on receiving it hasn't ended yet.</summary>
    bool awaitsAction;

    bool hasStarted;

    MissionInfo(TaskInfor record, MissionPrototype row, MissionBaseLogic logic, bool isNew)
    {
        TaskInformation = record;
        table_Mission = row;
        missionLogic = logic;
        isNewMission = isNew;
    }

    public TaskInfor TaskInformation { get; private set; }
    public MissionPrototype table_Mission { get; }
    public MissionBaseLogic missionLogic { get; }

    /// <summary>It came while he played, not with the list at his login.</summary>
    public bool isNewMission { get; }

    /// <summary>It came while he played, and he hasn't set out for it yet.</summary>
    public bool AwaitsItsTurn => isNewMission && !hasStarted;

    public int missionId => TaskInformation.TaskID;

    /// <summary>The logic may know better: see <see cref="GetMissionStatus"/>.</summary>
    public MissionStatusType ServerStatus => (MissionStatusType)TaskInformation.Status;

    public EnumMissionLogicType LogicType => missionLogic.GetEmunMissionType();

    /// <summary>None for a quest whose row or logic is unknown.</summary>
    public static MissionInfo? Create(TaskInfor record, bool isNew)
    {
        if (MissionPrototype.Of(record.TaskID) is not { } row)
            LogCtrl.Warn($"There is no quest {record.TaskID}.");
        else if (BaseLogic.GetLogic(row.logicName.Trim()) is MissionBaseLogic logic) return new(record, row, logic, isNew);
        else LogCtrl.Error($"The quest {record.TaskID} has the unknown logic {row.logicName}.");
        return null;
    }

    /// <summary>Whether a row with that trigger shows something as its quest comes to that status.</summary>
    public static bool CheckHasEvent(int triggerType, MissionStatusType status) => (triggerType, status)
        is (MissionPrototype.OnReceiving, MissionStatusType.NotComplete) or (MissionPrototype.OnCompleting, MissionStatusType.Complete);

    public void OnInit()
    {
        awaitsAction = isNewMission && CheckHasEvent(table_Mission.triggerType, MissionStatusType.NotComplete);
        if (!awaitsAction) missionLogic.OnInit(this);
        else PlayActions(Begin);
    }

    public void OnStart()
    {
        hasStarted = true;
        Begin();        // the page may have been closed over the player's head
        // A quest that hands itself in is still here when its request was lost with the line.
        if (!MissionBaseLogic.IsAutoDeliver(this, autoDev: true)) missionLogic.OnStart(this);
    }

    public void OnStop() => missionLogic.OnStop(this);

    public void OnEnd()
    {
        if (!CheckHasEvent(table_Mission.triggerType, MissionStatusType.Complete)) missionLogic.OnEnd(this);
        else PlayActions(() =>
        {
            missionLogic.OnEnd(this);
            MissionBaseLogic.UpdateCompleteMissionEffect(this);
        });
    }

    public void SetTaskInfo(TaskInfor record) => TaskInformation = record;

    public void RefreshMission(TaskInfor record)
    {
        SetTaskInfo(record);
        missionLogic.Refresh(this);
    }

    public MissionStatusType GetMissionStatus() => missionLogic.GetMissionStatus(this);

    public bool IsMissionTarget(BaseEntity entity, bool isSelect) => missionLogic.IsMissionTarget(this, entity, isSelect);

    public MissionStatusType GetMissionEnityStatus(BaseEntity entity) =>
        IsMissionTarget(entity, isSelect: false) ? GetMissionStatus() : MissionStatusType.None;

    public void SendServer_MissionComplete() => MissionModule.SendServer_MissionComplete(missionId);

    public void SendServer_DeliverMission() => MissionModule.SendServer_DeliverMission(missionId);

    void Begin()
    {
        if (!awaitsAction) return;
        awaitsAction = false;
        missionLogic.OnInit(this);
    }

    /// <summary>Only the first of the row's two actions is waited for.</summary>
    void PlayActions(Action then)
    {
        var (row, actions) = (table_Mission, MissionActionManager.Instance);
        MissionManager.Instance.StopAllMissionLogic(isPause: true);
        actions.EventTriggerType(row.playType, row.playbackParameters, then);
        if (row.playType1 != 0) actions.EventTriggerType(row.playType1, row.playbackParameters1, null);
    }
}
