/// <summary>Puts the player through a link of the scene, such as a fort's postern; never one who besieges it.</summary>
public sealed class InteractConditionSceneLinkId : InteractConditionBase
{
    public override bool CanInteract() => !FortressModule.Instance.IsAttacker;

    public override void ExcuteSomthing()
    {
        if (Number is { } link) PlayerModule.SendMsgCGResetPos(link);
        CloseUI();
    }
}
