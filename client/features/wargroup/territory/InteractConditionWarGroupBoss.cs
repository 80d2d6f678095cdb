/// <summary>Calls a boss of the territory out.</summary>
public sealed class InteractConditionWarGroupBoss : InteractConditionBase
{
    public override bool CanInteract() => true;

    public override void ExcuteSomthing()
    {
        if (NpcId is { } boss) WarGroupModule.SendBattleBossAct(boss);
        CloseUI();
    }
}
