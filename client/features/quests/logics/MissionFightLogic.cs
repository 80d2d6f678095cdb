/// <summary>A quest that the auto-battle does, on the foes that the quest lets it choose.</summary>
public abstract class MissionFightLogic : MissionBaseLogic
{
    protected override float DistanceTo(MissionInfo quest) =>
        quest.GetMissionStatus() == MissionStatusType.NotComplete ? HangUpManager.Reach : base.DistanceTo(quest);

    protected static void Fight(MissionInfo quest, TargetManager.DelegateSelectTargetFilter isFoe)
    {
        HangUpManager.Instance.Hunt(isFoe,
            () => Missions.IsRunning(quest) && Missions.IsInMotion && quest.ServerStatus == MissionStatusType.NotComplete);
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
