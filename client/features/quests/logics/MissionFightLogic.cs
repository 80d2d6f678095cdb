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

    protected static void Fight(TargetManager.DelegateSelectTargetFilter isFoe)
    {
        TargetManager.Instance.ExtraSelectTargetFilter = isFoe;
        HangUpManager.Instance.SetState(true);
    }
}

/// <summary>Fight whatever is there.</summary>
public sealed class MissionLogic_FBInstance : MissionFightLogic
{
    protected override void MoveEndCallFunc(MissionInfo quest, BaseEntity? entity)
    {
        if (quest.ServerStatus == MissionStatusType.NotComplete) Fight(_ => true);
    }
}

/// <summary>Kill monsters of some camps: "camp,camp,count".</summary>
public sealed class MissionLogic_KillMonsterCamp : MissionFightLogic
{
    protected override void MoveEndCallFunc(MissionInfo quest, BaseEntity? entity)
    {
        if (quest.ServerStatus == MissionStatusType.NotComplete && quest.table_Mission.Numbers() is [.. { Count: > 0 } camps, _])
            Fight(foe => foe is NPCEntity { npcPrototype: { } row } && camps.Contains(row.Camp));
    }
}
