/*
 * Moves the player after his car by a small state machine whose state, FindCarState, is written in
 * SetFlowState, where the server is told as well. A car in sight is followed by FollowDirector;
 * for one out of sight the server is asked, and StartFindCarPosition changes scene if need be and
 * sets FindFlow. EventRefreshTime then checks every second of a run whether the car has come into
 * sight, has been lost or stands beside the next NPC. Breaks store the state in rememberedFlow,
 * from which RunBusinessStart resumes.
 */
using FlowState = EnumRunBusinessFlowState;

/// <summary>Keeps the player with his car, and walks the captain to the NPC at the end of a leg.</summary>
public sealed partial class RunBusinessManager
{
    const float followDistance = 2, searchDistance = 1;

    /// <summary>How he followed when something broke it off; the next start takes it up again.</summary>
    FlowState rememberedFlow;

    /// <summary>Once for each contract.</summary>
    bool mayWalkToNpc;

    public FlowState FindCarState { get; private set; }

    /// <summary>He follows a car that stands beside this one: its captain has to talk to him.</summary>
    public NPCEntity? Host { get; private set; }

    /// <summary>He follows the car or looks for it.</summary>
    public bool IsAfterCar => FindCarState is not (FlowState.None or FlowState.PauseFlow);

    public void SetFlowState(FlowState state, bool force = false)
    {
        // An unchanged state sends nothing, so callers may repeat themselves; force sends it
        // again.
        if (state == FindCarState && !force) return;
        // To the server a pause and an end are the same cancel; the difference is kept here.
        // Finding and FindFlow send nothing, as the player is still walking on his own.
        if (state is FlowState.None or FlowState.PauseFlow) RunBusinessModule.SendMsgCGCancelFollowCar();
        else if (state == FlowState.Flow) RunBusinessModule.SendMsgCGFollowCar();
        FindCarState = state;
        Post(NotificationNames.RUNBUSINESS_STATE_FLOW_CAR);
    }

    public void StopFindCarPosition()
    {
        // With nothing to stop, the player's AI and the camera of events around him are left
        // alone, but the members' state is still posted.
        if (FindCarState != FlowState.None) Halt(FlowState.None);
        Post(NotificationNames.RUNBUSINESS_REFRESH_MEMBER_STATE);
        LogCtrl.Debug(" StopFindCarPosition  ");
    }

    /// <summary>The captain steers for himself.</summary>
    public void PauseFlowCar()
    {
        // In None there is nothing to pause, and a change to PauseFlow would make RunBusinessStart
        // believe that he had been following.
        if (RunState == EnumRunBusinessState.RunBusiness && FindCarState != FlowState.None && TeamModule.PlayerIsCaptain())
            Halt(FlowState.PauseFlow);
    }

    public void FollowCar(BaseEntity entity)
    {
        SetFlowState(FlowState.Flow);
        FollowDirector.Instance.StartFollow(entity.entityId);
        FollowDirector.Instance.UpdateFollowDistance(followDistance);
    }

    public void SendMsgFindCarPosition()
    {
        if (GetCommodityCarData() is not { } car) return;
        // An entity exists for a car in sight, which can be followed directly; otherwise its
        // position has to come from the server.
        if (EntityOf(car) is { } entity) FollowCar(entity);
        else RunBusinessModule.SendMsgCGGetCarPos(car.CarId);
    }

    public void StartFindCarPosition(FlowState state)
    {
        if (GetCommodityCarData() is not { } car) LogCtrl.Error(" StartFindCarPosition Error Data Is Null  {0}", state);
        else if (state == FlowState.None) LogCtrl.Error(" StartFindCarPosition Error  {0}", state);
        else if (state != FlowState.Finding) return;
        else if (car.SceneId < 1 || car.SceneId == SceneParamManager.Instance.SceneId) SetFlowState(FlowState.FindFlow);
        else MapTransferManager.Instance.ChangeScene(car.SceneId, Arrived, showTip: false);

        void Arrived(bool changed)
        {
            if (changed) SetFlowState(FlowState.FindFlow);
        }
    }

    public void PlayerRevive() => LoseSight();

    static BaseEntity? EntityOf(CommodityCarData car) => EntityManager.Instance.GetEntity(car.CarId);

    void EventChangeScene(Notification notification) => LoseSight();

    void LoseSight()
    {
        // Applies to Flow alone: a player in FindFlow expects not to see the car and must go on
        // searching through a scene change.
        if (FindCarState != FlowState.Flow) return;
        // Stored before the stop, which sets FindCarState to None.
        rememberedFlow = FlowState.Flow;
        StopFindCarPosition();
    }

    void Halt(FlowState state)
    {
        AIController.Instance.StopAIAction(EntityManager.UserId);
        SetFlowState(state);
        FollowDirector.Instance.Clear();
    }

    void EventRefreshTime(Notification notification)
    {
        if (RunningCar is not { } car) return;
        var entity = EntityOf(car);
        // This may set FindCarState to None, so the tests below see the state after the loss and
        // not the one at the start of the tick.
        if (entity is null) LoseSight();
        var host = HostBeside(entity);
        // Outside FindFlow he may be sent to the host. In FindFlow, a car that has come into sight
        // turns the search into following; until then he walks towards its last known position.
        if (FindCarState != FlowState.FindFlow) WalkTo(host);
        else if (entity is not null) FollowCar(entity);
        else AIController.Instance.DoMove<AStartMovePosition>(EntityManager.User, car.Position, searchDistance);
        // IsAfterCar is read after WalkTo, which may just have stopped the following; the host is
        // then withdrawn.
        TellOf(IsAfterCar ? host : null);
    }

    /// <summary>Who waits at the end of the leg, once the car stands beside him.</summary>
    NPCEntity? HostBeside(BaseEntity? car) =>
        TeamModule.PlayerIsCaptain() && GetNextPathPrototype() is { npcId: > 0 } next && next.sceneId == SceneParamManager.Instance.SceneId
            && EntityManager.Instance.GetEntityForSid<NPCEntity>(next.npcId) is [var npc, ..]
            && InteractManager.IsInInteractionDistance(car, npc) ? npc : null;

    void TellOf(NPCEntity? host)
    {
        // The check runs every second, so the arrival is announced when the host changes and not
        // at each tick.
        if (host == Host) return;
        Host = host;
        if (host is not null) MessageTipsManager.ShowMessage(LangStringDefine.Caravan_Arrived, host.entityName);
    }

    void WalkTo(NPCEntity? host)
    {
        if (!mayWalkToNpc || host is null || GetNextPathPrototype() is not { } next) return;
        // Taken before the stop resets it, so that the next leg's start follows again if he was
        // following here.
        rememberedFlow = FindCarState;
        StopFindCarPosition();
        // Without this the next tick would send him off again while he is walking or talking.
        mayWalkToNpc = false;
        // If the next leg has legs to choose from, the path screen opens on arrival and the NPC
        // isn't selected. Otherwise there is no callback, and he is selected.
        bool forks = GetChoiceIds(next) is [_, ..];
        MapTransferManager.TransferMapSid(host.position, forks ? _ => RunBusinessSelectPathUI.Open(next) : null, next.npcId,
            isSelect: !forks, MapTransferManager.Near, npcSearchRadius);
    }
}
