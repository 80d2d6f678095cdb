/// <summary>Use an item at a place: "0,item,count". The item comes with the quest, not from the bag.</summary>
public sealed class MissionLogic_UseProp : MissionBaseLogic
{
    protected override void MoveEndCallFunc(MissionInfo quest, BaseEntity? entity)
    {
        if (GetMissionStatus(quest) != MissionStatusType.NotComplete || quest.table_Mission.Numbers() is not [_, var item, _]) return;
        if (Missions.WaitsForWindows(quest)) return;
        var used = new ActionQueue();
        used.QueueAction(quest.SendServer_MissionComplete);
        SmallProgressManager.Instance.ShowSmallProgress((int)EnumBID.Item, item, used, null, EnumUIType.Panel_MissionUsePropUI);
    }
}
