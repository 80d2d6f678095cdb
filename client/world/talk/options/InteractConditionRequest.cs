/// <summary>An option that only sends a request.</summary>
/// <param name="request">None when the row or the NPC doesn't give what it takes.</param>
public sealed class InteractConditionRequest(Func<InteractConditionBase, PacketDistributed?> request)
    : InteractConditionBase
{
    public override bool CanInteract() => true;

    public override void ExcuteSomthing()
    {
        if (request(this) is { } message) NetManager.Instance.Send(message);
        CloseUI();
    }
}
