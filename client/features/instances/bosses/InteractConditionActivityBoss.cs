/// <summary>Has its keeper call out the boss of a timed activity.</summary>
public sealed class InteractConditionActivityBoss : InteractConditionBase
{
    public override bool CanInteract() => true;

    public override void ExcuteSomthing()
    {
        if (NpcId is { } keeper) ActivityModule.SendStartActityBoss(keeper);
        CloseUI();
    }
}
