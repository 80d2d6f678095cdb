/// <summary>Opens the arena's lobby, by asking for the player's record.</summary>
public sealed class InteractConditionArena : InteractConditionBase
{
    public override bool CanInteract() => SystemOpenLimitManager.Instance.IsAlreadyOpen(EnumSystemOpen.Arena);

    public override void ExcuteSomthing()
    {
        ArenaModule.Instance.SendCGGetArenateData();
        CloseUI();
    }
}
