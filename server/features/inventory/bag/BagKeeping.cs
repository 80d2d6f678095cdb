namespace Server;

/// <summary>Sells from the bag, puts it in order, and opens more of its slots.</summary>
sealed class BagKeeping : Feature
{
    const int slotPrice = 7;        // a setting
    const int done = 1;

    [Table("Item")]
    sealed record ItemPrice(bool IsSales, int Price);

    /// <summary>What has expired is thrown away like this, and brings nothing.</summary>
    [On]
    void Sell(Player player, CGSellItem wish)
    {
        var bag = player.Kept<Bag>();
        var stack = bag.At(wish.Gid, wish.Pid);
        int price = stack.HasExpired(Clock) ? 0 : PriceOf(stack);
        bag.Use(player, stack, wish.Num);
        player.Trade(get: Goods.Money(Stat.Coin, price) * wish.Num);
        player.Send(new GCPushSellItem { Result = done, BackpackInfo = stack.Record() });
    }

    [On]
    void Arrange(Player player, CGArrangeBackpack wish)
    {
        var stacks = player.Kept<Bag>().Stacks;
        Tidying.Arrange(Tables, stacks);
        var answer = new GCPushArrangeBackpack { Result = done };
        foreach (var stack in stacks) answer.AddBackpackInfo(stack.Record());
        player.Send(answer);
    }

    [On]
    void BuySlots(Player player, CGOpenNewBackpack wish)
    {
        var bag = player.Kept<Bag>();
        Require(wish.Num > 0 && wish.Num <= Bag.MostSlots(Tables) - bag.Slots(Tables), Refusal.NoClick);
        player.Trade(pay: Tables.Setting<Goods>(slotPrice) * wish.Num);
        bag.Open(player, wish.Num);
    }

    int PriceOf(BagStack stack)
    {
        if (stack.Kind == EnumBID.Equip) return Tables.Get<PieceRow>(stack.Id).Price;
        var item = Tables.Get<ItemPrice>(stack.Id);
        Require(item.IsSales, Texts.ItemCantBeSold);
        return item.Price;
    }
}
