namespace Server;

/// <summary>Trades materials and money for what an NPC offers.</summary>
sealed class Barter : Feature
{
    [Table("ItemExchange")]
    sealed record Offer(Goods ItemCost, Goods MoneyCost, [Column("itemId")] Goods Gives);

    [On]
    void Exchange(Player player, CGItemExchange wish)
    {
        Call.IfRefused(new GCItemExchange { Result = 0 });
        var offer = Tables.Get<Offer>(wish.Id);
        player.Trade(pay: offer.ItemCost + offer.MoneyCost, get: offer.Gives);
        player.Send(new GCItemExchange { Result = 1 });
    }
}
