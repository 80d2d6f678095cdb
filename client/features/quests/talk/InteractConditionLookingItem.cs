/// <summary>An NPC's offer to take the items that a quest asks for.</summary>
public sealed class InteractConditionLookingItem : InteractConditionBase
{
    MissionInfo? _missionInfo;

    /// <summary>Among all his quests: another may lead to the same NPC.</summary>
    public override bool CanInteract()
    {
        _missionInfo = InteractTarget is not { } npc ? null : MissionManager.Instance.GetMissionDic().Values
            .FirstOrDefault(quest => quest.LogicType == EnumMissionLogicType.LookingItem && quest.IsMissionTarget(npc, isSelect: false));
        return _missionInfo is not null;
    }

    public override void ExcuteSomthing()
    {
        CloseUI();
        if (_missionInfo is not { } quest || !MissionLogic_LookingItem.IsEnouthItem(quest, showTip: true)) return;
        int[] thanks = [.. quest.table_Mission.completeTalk.Skip(1)];       // the talk that offered this has shown the first line
        Action<PackageItem> handOver = thanks is []
            ? _ => quest.SendServer_MissionComplete()
            : _ => DialogueManager.Instance.ShowDialogueUI(thanks, _ => quest.SendServer_MissionComplete(), waitTime: 0);
        var wanted = MissionLogic_LookingItem.GetCostList(quest.table_Mission.completeParams);
        Screens.OpenMutexUI(EnumUIType.Panel_MissionItemListUI, [wanted, handOver]);
    }
}
