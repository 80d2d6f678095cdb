/// <summary>Whether a gift pack is on offer to the player, and until when.</summary>
public sealed record PurchaseGiftData(int TemplateId, int Status, long EndTime)
{
    public bool IsOffered => Status == 0;
}
