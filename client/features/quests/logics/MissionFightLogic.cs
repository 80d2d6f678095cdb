/// <summary>A quest that the auto-battle does, on the foes that the quest lets it choose.</summary>
public abstract class MissionFightLogic : MissionBaseLogic
{
    public override void OnStop(MissionInfo quest)
    {
        base.OnStop(quest);
        TargetManager.Instance.ExtraSelectTargetFilter = null;
        if (EntityManager.User is not { IsDeath: false } user) return;      // his death has seen to the rest
        HangUpManager.Instance.Stop();
        user.EnterState(EntityLogicStateType.Idle);
    }

    public override void Refresh(MissionInfo quest)
    {
        // The filter may be that of another hunt, which goes on.
        if (quest.ServerStatus == MissionStatusType.Complete && Missions.IsRunning(quest))
            TargetManager.Instance.ExtraSelectTargetFilter = null;
        base.Refresh(quest);
    }

    protected override float DistanceTo(MissionInfo quest) =>
        quest.GetMissionStatus() == MissionStatusType.NotComplete ? HangUpManager.Reach : base.DistanceTo(quest);

    /// <summary>All are his foes again once the run has ended, or while he follows a captain.</summary>
    protected static void Fight(MissionInfo quest, Predicate<BaseEntity> isFoe)
    {
        TargetManager.Instance.ExtraSelectTargetFilter = foe => !Missions.IsRunning(quest) || TeamModule.Follows || isFoe(foe);
        HangUpManager.Instance.SetState(true);
        if (MissionManager.TryGetPositionParam(quest, out _, out int scene, out var place) && scene == SceneParamManager.Instance.SceneId)
            HangUpManager.Instance.startPos = place;
    }
}

/// <summary>Fight whatever is there.</summary>
public sealed class MissionLogic_FBInstance : MissionFightLogic
{
    protected override void MoveEndCallFunc(MissionInfo quest, BaseEntity? entity)
    {
        if (quest.ServerStatus == MissionStatusType.NotComplete) Fight(quest, _ => true);
    }
}

/// <summary>Kill monsters of some camps: "camp,camp,count".</summary>
public sealed class MissionLogic_KillMonsterCamp : MissionFightLogic
{
    protected override void MoveEndCallFunc(MissionInfo quest, BaseEntity? entity)
    {
        if (quest.ServerStatus == MissionStatusType.NotComplete && quest.table_Mission.Numbers() is [.. { Count: > 0 } camps, _])
            Fight(quest, foe => foe is NPCEntity { npcPrototype: { } row } && camps.Contains(row.Camp));
    }
}
