namespace Server;

/// <summary>Shows purse and bag to their owner, and fills them for a seasoned character.</summary>
sealed class Belongings : Feature
{
    const int seasonedGoods = 90001, seasonedPile = 90002;      // settings

    protected internal override void AddTo(Sums sums, Figure figure)
    {
        if (figure is not Player player) return;
        var purse = player.Kept<Purse>();
        foreach (var currency in Purse.Currencies) sums.Set(currency, purse[currency]);
    }

    [Tells(Arrival.Bag)]
    void TellBag(Player player)
    {
        var bag = player.Kept<Bag>();
        var whole = new GCInitBackpackInfoList { Num = bag.Slots(Tables) };
        foreach (var stack in bag.Stacks) whole.AddBackpackInfo(stack.Record());
        player.Send(whole);
    }

    [On]
    void OpenSlots(Player player, Levelled deed)
    {
        const int redraw = 1, done = 1;
        int opened = Bag.SlotsOfLevels(Tables, deed.From, deed.To);
        if (opened == 0) return;
        var bag = player.Kept<Bag>();
        bag.MoreSlots += opened;
        player.Send(new GCUpdateBackpackNum { Num = bag.Slots(Tables), Source = redraw, Result = done });
    }

    /// <summary>Money, and some of every item that the level can use, in at most three quarters of the bag.</summary>
    [On]
    void Season(Player player, Seasoned deed)
    {
        player.Trade(get: Tables.Setting<Goods>(seasonedGoods));
        if (player.IsResident) return;
        var bag = player.Kept<Bag>();
        var items = Tables.All<ItemRow>()
            .Where(item => item.Level <= deed.Level && (item.Id < item.Twin || Tables.Find<ItemRow>(item.Twin) is null))
            .ToList();
        bag.MoreSlots = Math.Max(bag.MoreSlots, items.Count);
        int pile = Tables.Setting<int>(seasonedPile);
        foreach (var item in items.Take(bag.Slots(Tables) * 3 / 4)) player.Trade(get: Goods.Item(item.Id, Math.Clamp(item.Pile, 1, pile)));
    }
}
