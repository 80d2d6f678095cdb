/// <summary>An NPC's option that opens the team's window on the target that its row names.</summary>
public sealed class InteractConditionQuickTeam : InteractConditionBase
{
    public override bool CanInteract() => true;

    public override void ExcuteSomthing()
    {
        CloseUI();
        TeamModule.Instance.OpenTeamUIToTarget(Number ?? TeamModule.NoTarget);
    }
}
