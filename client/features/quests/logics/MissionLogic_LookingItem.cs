using static MissionStatusType;

/// <summary>Bring items: "kind,id,count". Its status follows the bag, and the NPC's menu hands them over.</summary>
public sealed class MissionLogic_LookingItem : MissionFightLogic
{
    public static List<GameReward> GetCostList(string[] texts)
    {
        if (texts is [var only]) return GameReward.ConvertRewards(only);
        LogCtrl.Error("  Get Reward Error  ");
        return [];
    }

    public static bool IsEnouthItem(MissionInfo quest, bool showTip) =>
        CostRewardHelper.IsCostEnough(GetCostList(quest.table_Mission.completeParams), showTip);

    public override EnumMissionLogicType GetEmunMissionType() => EnumMissionLogicType.LookingItem;

    /// <summary>Once the server has taken the items, the bag no longer counts.</summary>
    public override MissionStatusType GetMissionStatus(MissionInfo quest) =>
        quest.ServerStatus == Complete || IsEnouthItem(quest, showTip: false) ? Complete : NotComplete;

    public override int GetMissionEnityId(MissionInfo quest, MissionStatusType status) =>
        status == Complete ? quest.table_Mission.completeNpcId : quest.table_Mission.underwayNpcId;

    public override bool IsMissionTarget(MissionInfo quest, BaseEntity entity, bool isSelect) =>
        entity.EntitySid > 0 && entity.EntitySid == GetMissionEnityId(quest, GetMissionStatus(quest));

    protected override TargetManager.DelegateSelectTargetFilter FoesOf(MissionInfo quest) => static foe => foe.EntityBid == EnumBID.Monster;

    public override void OnInit(MissionInfo quest)
    {
        base.OnInit(quest);
        Refresh(quest);
    }

    public override void OnStart(MissionInfo quest)
    {
        if (quest.ServerStatus == Complete) Refresh(quest);
        else if (GetMissionStatus(quest) == Complete || quest.table_Mission.notCompletePosition.Length > 0)
            MovePosition(quest, isSelect: false);
        else MoveEndCallFunc(quest, null);
    }

    public override void Refresh(MissionInfo quest)
    {
        if (quest.ServerStatus == Complete) quest.SendServer_DeliverMission();
    }

    /// <summary>A function brings the item; without one the beasts at the quest's place have it.</summary>
    protected override void MoveEndCallFunc(MissionInfo quest, BaseEntity? entity)
    {
        var row = quest.table_Mission;
        if (GetMissionStatus(quest) != NotComplete || row.underwayNpcId > 0)
        {
            if (entity is not null && !Missions.WaitsForWindows(quest)) TargetManager.Instance.SelectTarget(entity);
            return;
        }
        if (GetCostList(row.completeParams) is [var first, ..] && int.TryParse(row.taskItem, out int function))
            ItemHelper.JumpToOrigin(function, first.ID);
        else if (row.notCompletePosition.Length > 0) base.MoveEndCallFunc(quest, entity);
        else LogCtrl.Error($"The quest {quest.missionId} doesn't say where its item comes from.");
    }
}
