using static MissionStatusType;

/// <summary>Talk to somebody: "npc|line,line". Without an NPC the talk begins at the quest's place.</summary>
public sealed class MissionLogic_Dialogue : MissionBaseLogic
{
    public override EnumMissionLogicType GetEmunMissionType() => EnumMissionLogicType.Dialogue;

    /// <summary>With one target line the talk is the hand-in, so the NPC wears that mark from the start.</summary>
    public override MissionStatusType GetMissionStatus(MissionInfo quest) => quest.ServerStatus switch
    {
        NotComplete => quest.table_Mission.HasOneTarget ? Complete : NotComplete,
        Complete => Complete,
        _ => None,
    };

    public override int GetMissionEnityId(MissionInfo quest, MissionStatusType status) => status switch
    {
        Complete => quest.table_Mission.completeNpcId,
        NotComplete => Partner(quest) ?? -1,
        _ => -1,
    };

    public override bool IsMissionTarget(MissionInfo quest, BaseEntity entity, bool isSelect)
    {
        if (entity.EntitySid != GetMissionEnityId(quest, GetMissionStatus(quest)) || entity.EntitySid < 1) return false;
        if (isSelect && IsNearOrWalks(entity) && quest.ServerStatus == NotComplete)
            DialogueManager.Instance.ShowMissionTalk(quest, NotComplete);
        return true;
    }

    protected override void MoveEndCallFunc(MissionInfo quest, BaseEntity? entity)
    {
        // A partner was selected on arrival, and talks already.
        bool talks = quest.ServerStatus == NotComplete ? Partner(quest) <= 0 : !IsAutoDeliver(quest, autoDev: false);
        if (talks) DialogueManager.Instance.ShowMissionTalk(quest, quest.ServerStatus);
    }

    static int? Partner(MissionInfo quest)
    {
        if (quest.table_Mission.completeParams is [var first, _] && int.TryParse(first, out int npcId)) return npcId;
        LogCtrl.Error($"The quest {quest.missionId} needs an NPC and its lines in completeParams.");
        return null;
    }
}
