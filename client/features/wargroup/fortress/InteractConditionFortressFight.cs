/// <summary>Lets a war group's member ask for the way into a siege that is under way.</summary>
public sealed class InteractConditionFortressFight : InteractConditionBase
{
    public override bool CanInteract() =>
        EntityManager.User is { warGroupId: > 0 } && ActivityPrototype.Of(EnumActivityType.FortressFight)?.IsUnderWay() == true;

    /// <summary>The talk ends, or it would hide the list of sieges.</summary>
    public override void ExcuteSomthing()
    {
        FortressModule.SendGetEnterInfo();
        CloseUI();
    }
}
