/// <summary>Kill monsters of one kind: "monster,count". One that belongs to somebody is summoned first.</summary>
public sealed class MissionLogic_KillMonster : MissionFightLogic
{
    protected override TargetManager.DelegateSelectTargetFilter FoesOf(MissionInfo quest)
    {
        int monster = quest.table_Mission.Numbers().FirstOrDefault();
        return foe => foe.EntityBid is EnumBID.Monster or EnumBID.ArenaRobot && foe.EntitySid == monster;
    }

    protected override void MoveEndCallFunc(MissionInfo quest, BaseEntity? entity)
    {
        if (quest.ServerStatus == MissionStatusType.NotComplete && quest.table_Mission.Numbers() is [var monster, _, ..])
        {
            if (!HasMissionMonster(monster)) MissionModule.SendMsgCGCatchCreatMonster(quest.missionId);
            Missions.SetMonsterId(monster);
        }
        base.MoveEndCallFunc(quest, entity);
    }

    static bool HasMissionMonster(int sid) => NPCPrototype.Of(sid)?.BelongType switch
    {
        EnumBelongType.None => true,
        EnumBelongType.Private =>
            EntityManager.Instance.GetEntityForSid<NPCEntity>(sid).Exists(npc => !npc.IsDeath && npc.ContainBelongId(EntityManager.UserId)),
        EnumBelongType.Team => EntityManager.Instance.GetEntityForSid<NPCEntity>(sid).Exists(npc => !npc.IsDeath && npc.CanAttack()),
        _ => false,
    };
}
