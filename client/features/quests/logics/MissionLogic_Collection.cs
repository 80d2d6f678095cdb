using static MissionStatusType;

/// <summary>Gather something: "device,count,0,distance", and perhaps the message that says what he does.</summary>
public sealed class MissionLogic_Collection : MissionBaseLogic
{
    /// <summary>Metres that he walks nearer than he must, so that he is surely in reach.</summary>
    const float margin = .25f;

    public override EnumMissionLogicType GetEmunMissionType() => EnumMissionLogicType.Collection;

    public override void OnStart(MissionInfo quest) => MovePosition(quest, isSelect: GetMissionStatus(quest) == Complete);

    public override int GetMissionEnityId(MissionInfo quest, MissionStatusType status) => status switch
    {
        Complete => quest.table_Mission.completeNpcId,
        NotComplete => Target(quest)?.Device ?? -1,
        _ => -1,
    };

    /// <summary>One was counted, and more are wanted: on to the next.</summary>
    public override void Refresh(MissionInfo quest)
    {
        base.Refresh(quest);
        if (quest.ServerStatus == NotComplete && Missions.IsRunning(quest)) MoveEndCallFunc(quest, null);
    }

    public override bool IsMissionTarget(MissionInfo quest, BaseEntity entity, bool isSelect)
    {
        if (!base.IsMissionTarget(quest, entity, isSelect)) return false;
        if (isSelect && entity is DeviceEntity device) CollectionEntity(quest, device, isSelect: false);
        return true;
    }

    protected override void MoveEndCallFunc(MissionInfo quest, BaseEntity? entity)
    {
        if (GetMissionStatus(quest) != NotComplete || Target(quest) is not { } target) return;
        var device = entity is DeviceEntity { CanCollection: true } reached ? reached : NextDevice(target.Device);
        if (device is not null) CollectionEntity(quest, device, isSelect: true);
    }

    /// <summary>The nearest that is there; when he has taken all, one grows again.</summary>
    static DeviceEntity? NextDevice(int sid)
    {
        var devices = EntityManager.Instance.GetEntityForSid<DeviceEntity>(sid);
        if (devices.Count == 0 || EntityManager.User is not { } user) return null;
        var next = devices.Where(device => device.CanCollection)
            .MinBy(device => InteractManager.GetDistance(user.position, device.position))
            ?? devices[Chance.Dice.Next(devices.Count - 1)];
        next.SetCollectionState(true);
        return next;
    }

    void CollectionEntity(MissionInfo quest, DeviceEntity device, bool isSelect)
    {
        if (GetMissionStatus(quest) != NotComplete || Target(quest) is not { } target || EntityManager.User is not { } user) return;
        if (Missions.IsRunning(quest) && Missions.WaitsForWindows(quest)) return;
        if (InReach())
        {
            if (user.isMount) Missions.Dismount(then: Gather);
            else Gather();
            return;
        }
        var there = new ActionQueue();
        there.QueueAction(() =>
        {
            if (isSelect && InReach()) TargetManager.Instance.SelectTarget(device);
        });
        AIController.Instance.DoMove<AStartMovePosition>(user, device.position, target.Distance - margin, [there]);

        void Gather()
        {
            if (InReach()) StartCollection(user, device, target.Text, isSelect);
            else Missions.ReceiveAutoMission();     // the server has put him back meanwhile
        }

        bool InReach() => InteractManager.IsInInteractionDistance(device, target.Distance);
    }

    static void StartCollection(UserEntity user, DeviceEntity device, int text, bool isSelect)
    {
        if (device.NpcPrototype is not { } row) return;
        if (Setting(EnumSystemIntParam.Player_Animation_Name_Collect) is { Length: > 0 } move) user.characterInstance?.PlayAnimation(move);
        if (isSelect) TargetManager.Instance.SelectTarget(device);
        var done = new ActionQueue();
        done.QueueAction(CollectionSucceed, device);
        done.QueueAction(MissionModule.SendServer_Collection, device.EntitySid);
        var shown = new SmallProgressData(row.Name, Setting(EnumSystemIntParam.NpcIcon), LangStringDefine.GetString(text));
        SmallProgressManager.Instance.ShowSmallProgress(row.CollectionTime, shown, done, null, EnumUIType.ProgressCollectUI,
            hideAll: true, isReplace: true);
    }

    static void CollectionSucceed(DeviceEntity device)
    {
        EntityManager.User?.characterInstance?.PlayAnimation(LogicStateBase.IDLE);
        TargetManager.Instance.ClearTarget(device.entityId);
        device.SetCollectionState(false);
    }

    static string Setting(EnumSystemIntParam id) => SystemPrototype.GetStringConfig((int)id);

    static (int Device, int Distance, int Text)? Target(MissionInfo quest)
    {
        switch (quest.table_Mission.Numbers())
        {
            case [var device, _, _, var distance, var text]: return (device, distance, text);
            case [var device, _, _, var distance, ..]: return (device, distance, LangStringDefine.Gathering);
            default:
                LogCtrl.Error($"The quest {quest.missionId} needs four numbers in completeParams.");
                return null;
        }
    }
}
