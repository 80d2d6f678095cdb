/// <summary>An option that only sends a request.</summary>
/// <param name="request">None when the row or the NPC doesn't give what it takes.</param>
/// <param name="needs">The function that must be open.</param>
public sealed class InteractConditionRequest(Func<InteractConditionBase, PacketDistributed?> request, EnumSystemOpen? needs = null)
    : InteractConditionBase
{
    public override bool CanInteract() => needs is not { } function || SystemOpenLimitManager.Instance.IsOpen(function);

    public override void ExcuteSomthing()
    {
        if (request(this) is { } message) NetManager.Instance.Send(message);
        CloseUI();
    }
}
