/// <summary>A quest that the auto-battle does, on the foes that the quest lets it choose.</summary>
public abstract class MissionFightLogic : MissionBaseLogic
{
    protected abstract TargetManager.DelegateSelectTargetFilter FoesOf(MissionInfo quest);

    /// <summary>Who has stepped out of its fight takes it up again where he stands.</summary>
    protected override float DistanceTo(MissionInfo quest)
    {
        if (quest.GetMissionStatus() != MissionStatusType.NotComplete) return base.DistanceTo(quest);
        var isFoe = FoesOf(quest);
        bool isOn = EntityManager.User is { IsEnterFight: true } user
            && TargetManager.Instance.NearestFoe(user.position, foe => user.IsInBattle(foe.entityId) && isFoe(foe)) is not null;
        return isOn ? Math.Max(HangUpManager.Instance.range, HangUpManager.Reach) : HangUpManager.Reach;
    }

    protected override void MoveEndCallFunc(MissionInfo quest, BaseEntity? entity)
    {
        if (quest.ServerStatus != MissionStatusType.NotComplete) return;
        HangUpManager.Instance.Hunt(FoesOf(quest),
            () => Missions.IsRunning(quest) && Missions.IsInMotion && quest.ServerStatus == MissionStatusType.NotComplete);
        if (MissionManager.TryGetPositionParam(quest, out _, out int scene, out var place) && scene == SceneParamManager.Instance.SceneId)
            HangUpManager.Instance.startPos = place;
    }
}

/// <summary>Fight whatever is there.</summary>
public sealed class MissionLogic_FBInstance : MissionFightLogic
{
    protected override TargetManager.DelegateSelectTargetFilter FoesOf(MissionInfo quest) => static _ => true;
}

/// <summary>Kill monsters of some camps: "camp,camp,count".</summary>
public sealed class MissionLogic_KillMonsterCamp : MissionFightLogic
{
    protected override TargetManager.DelegateSelectTargetFilter FoesOf(MissionInfo quest)
    {
        var camps = quest.table_Mission.Numbers().SkipLast(1).ToList();
        return foe => foe is NPCEntity { npcPrototype: { } row } && camps.Contains(row.Camp);
    }
}
