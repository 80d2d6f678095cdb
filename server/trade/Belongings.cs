namespace Server;

/// <summary>Shows purse and bag to their owner, and fills them for a seasoned character.</summary>
sealed class Belongings : Feature
{
    const int seasonedMoney = 90001, seasonedFreeGoods = 90002;      // settings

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
        // Tips speak of it till then.
        foreach (var stack in bag.Stacks.Where(stack => stack.LockedUntil <= Clock.Now)) stack.LockedUntil = 0;
        var whole = new GCInitBackpackInfoList { Num = bag.Slots(Tables) };
        foreach (var stack in bag.Stacks) whole.AddBackpackInfo(stack.Record());
        player.Send(whole);

        // That list empties no slot and redraws nothing, but after a broken line a client may hold what is long gone.
        var empty = new GCPushItemReduce { Result = 1 };
        foreach (int slot in Enumerable.Range(0, whole.Num).Except(bag.Stacks.Select(stack => stack.Slot)))
            empty.AddBackpackInfo(new() { Gid = slot, Num = 0 });
        player.Send(empty);
    }

    [On]
    void OpenSlots(Player player, Levelled deed)
    {
        int opened = Bag.SlotsOfLevels(Tables, deed.From, deed.To);
        if (opened > 0) player.Kept<Bag>().Open(player, opened);
    }

    /// <summary>Money, and the items whose rows say so, in at most three quarters of the bag.</summary>
    [On]
    void Season(Player player, Seasoned deed)
    {
        player.Trade(get: Tables.Setting<Goods>(seasonedMoney));
        if (player.IsResident) return;
        var bag = player.Kept<Bag>();
        var goods = Tables.All<ItemRow>()
            .Where(item => item.Seasoned > 0 && item.Level <= deed.Level)
            .Where(item => item.Id < item.Twin || Tables.Find<ItemRow>(item.Twin) is null)
            .Select(item => new Good(EnumBID.Item, item.Id, item.Seasoned))
            .Concat(Tables.Setting<Goods>(seasonedFreeGoods))
            .ToList();
        bag.MoreSlots += Math.Max(0, (bag.Stacks.Count + goods.Count) * 4 / 3 - bag.Slots(Tables));
        foreach (var good in goods.Where(good => player.CanCarry([good]))) player.Trade(get: [good]);
    }
}
