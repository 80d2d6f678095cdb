/// <summary>An NPC's offer to enrol the player for the battle on the wall.</summary>
public sealed class InteractConditionGreatWall : InteractConditionBase
{
    public override bool CanInteract() => true;

    public override void ExcuteSomthing()
    {
        GreatWallModule.SendJoinTheWar();
        CloseUI();
    }
}
