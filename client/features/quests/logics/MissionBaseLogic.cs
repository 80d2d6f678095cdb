using System.Diagnostics.CodeAnalysis;

/// <summary>What working on a quest means. All quests of one logic share its one object.</summary>
public abstract class MissionBaseLogic : BaseLogic
{
    const float searchRadius = 5;

    bool _isAvailable = true;

    protected static MissionManager Missions => MissionManager.Instance;

    /// <summary>A quest that exists is whole: see <see cref="MissionInfo.Create"/>.</summary>
    public static bool MissionIsAvailable([NotNullWhen(true)] MissionInfo? quest) => quest is not null;

    /// <summary>Whether the quest is complete and needs nobody to take it back.</summary>
    /// <param name="autoDev">Then it is handed in, too.</param>
    public static bool IsAutoDeliver(MissionInfo quest, bool autoDev)
    {
        var row = quest.table_Mission;
        bool delivers = quest.ServerStatus == MissionStatusType.Complete && (row.HasOneTarget || row.completeNpcId < 1);
        if (delivers && autoDev) quest.SendServer_DeliverMission();
        return delivers;
    }

    public static void UpdateCompleteMissionEffect(MissionInfo quest)
    {
        if (quest.GetMissionStatus() != MissionStatusType.Complete || !quest.table_Mission.isShowEffect) return;
        MainUI.PlayEffect(SystemPrototype.GetIntConfig(EnumSystemIntParam.CompleteEffectId_text));
        EntityManager.User?.AddEffect(SystemPrototype.GetIntConfig(EnumSystemIntParam.CompleteEffectId));
    }

    public virtual EnumMissionLogicType GetEmunMissionType() => EnumMissionLogicType.None;

    public virtual MissionStatusType GetMissionStatus(MissionInfo quest) => quest.ServerStatus;

    /// <summary>The row of whom or what the quest leads to; below 1 for nobody.</summary>
    public virtual int GetMissionEnityId(MissionInfo quest, MissionStatusType status) =>
        GetMissionStatus(quest) == MissionStatusType.Complete ? quest.table_Mission.completeNpcId : -1;

    public virtual void OnInit(MissionInfo quest)
    {
        _isAvailable = true;
        IsAutoDeliver(quest, autoDev: true);
        RefreshShowInfos(quest, isEnter: true);
    }

    public virtual void OnStart(MissionInfo quest) => MovePosition(quest, isSelect: true);

    public virtual void OnStop(MissionInfo quest)
    {
        MapTransferManager.Instance.StopWalk();
        Missions.SetMonsterId(0);
        _isAvailable = false;
    }

    public virtual void OnEnd(MissionInfo quest) => RefreshShowInfos(quest, isEnter: false);

    /// <summary>The quest's record has changed.</summary>
    public virtual void Refresh(MissionInfo quest)
    {
        if (quest.ServerStatus != MissionStatusType.Complete || IsAutoDeliver(quest, autoDev: true)) return;
        if (Missions.IsRunning(quest)) Missions.ReceiveAutoMission();
    }

    /// <param name="isSelect">The player has selected it, and the quest acts on that.</param>
    public virtual bool IsMissionTarget(MissionInfo quest, BaseEntity entity, bool isSelect)
    {
        if (entity.EntitySid != GetMissionEnityId(quest, quest.ServerStatus) || entity.EntitySid < 1) return false;
        if (isSelect && quest.ServerStatus == MissionStatusType.Complete && IsNearOrWalks(entity))
            DialogueManager.Instance.ShowMissionTalk(quest, MissionStatusType.Complete);
        return true;
    }

    /// <summary>Walks to a place, unless the logic was stopped.</summary>
    public void EventMoveNormal(Vector3 position, Action<EventArgsAStarFind>? arrive)
    {
        if (_isAvailable) MapTransferManager.TransferMapNone(position, arrive, MapTransferManager.Near);
    }

    /// <summary>Walks to somebody, unless the logic was stopped.</summary>
    public void EventMoveFinsSid(Vector3 position, Action<EventArgsAStarFind>? arrive, int npcId, bool isSelect)
    {
        if (_isAvailable) MapTransferManager.TransferMapSid(position, arrive, npcId, isSelect, MapTransferManager.Near, searchRadius);
    }

    /// <summary>The player has arrived, at this entity if the quest leads to one.</summary>
    protected virtual void MoveEndCallFunc(MissionInfo quest, BaseEntity? entity) { }

    /// <summary>
    /// False when he is too far to talk; then he walks there, and selects it again. His click counts there, too, unless he has opened
    /// a window on the way.
    /// </summary>
    protected static bool IsNearOrWalks(BaseEntity entity)
    {
        if (InteractManager.IsInInteractionDistance(entity)) return true;
        bool hasClicked = UserController.IsTouching;
        var beside = Screens.MutexUIs;
        MapTransferManager.TransferMapSid(entity.position, Select, entity.EntitySid, isSelect: false, MapTransferManager.Near, searchRadius);
        return false;

        void Select(EventArgsAStarFind end)
        {
            if (end.Entity is not { } found) return;
            if (hasClicked && !Screens.HasMutexUIBut(beside)) UserController.HandleTouchEntity(found.entityId);
            else TargetManager.Instance.SelectTarget(found);
        }
    }

    /// <summary>How far from the quest's place he stops.</summary>
    protected virtual float DistanceTo(MissionInfo quest) => MapTransferManager.Near;

    /// <summary>Takes the player to where the quest leads now, in whichever scene.</summary>
    protected void MovePosition(MissionInfo quest, bool isSelect)
    {
        if (!MissionManager.TryGetPositionParam(quest, out int dungeonId, out int sceneId, out var position))
        {
            LogCtrl.Error(" TryGetPositionParam Error " + quest.missionId);
            return;
        }
        var row = quest.table_Mission;
        int npcId = GetMissionEnityId(quest, GetMissionStatus(quest));
        if (dungeonId > 0) MapTransferManager.Instance.EnterDungeon(dungeonId, EventMovePosition, Missions.GetTransferShowTip());
        else MapTransferManager.Instance.ChangeScene(sceneId, EventMovePosition, isFly: row.canFly == 1, Missions.GetTransferShowTip());

        void EventMovePosition(bool changedScene)
        {
            Missions.ArriveByStep();
            if (changedScene && row.sceneAutotask == 1) return;
            if (npcId < 1) MapTransferManager.TransferMapNone(position, Arrive, DistanceTo(quest));
            else MapTransferManager.TransferMapSid(position, Arrive, npcId, isSelect, MapTransferManager.Near, searchRadius);
        }

        // On the way the quest may have ended, or have been made anew after a broken line, or he may have opened a window.
        void Arrive(EventArgsAStarFind end)
        {
            if (Missions.GetMissionInfo(quest.missionId) is { } held && !Missions.WaitsToFight(held)) MoveEndCallFunc(held, end.Entity);
        }
    }

    static void RefreshShowInfos(MissionInfo quest, bool isEnter)
    {
        foreach (var (bid, sid) in quest.table_Mission.ShownFigures) PlanesManager.Instance.EnterPlanes(bid, sid, isEnter);
    }
}
