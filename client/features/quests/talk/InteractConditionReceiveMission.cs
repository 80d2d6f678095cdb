/// <summary>An NPC's offer of a round of quests; the parameter is their kind.</summary>
public sealed class InteractConditionReceiveMission : InteractConditionBase
{
    public override bool CanInteract() => true;

    public override void ExcuteSomthing()
    {
        if (Number is { } kind) MissionManager.SendMsgCGReciveTask((EnumMissionType)kind);
        CloseUI();
    }
}
