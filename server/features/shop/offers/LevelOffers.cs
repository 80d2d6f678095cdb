namespace Server;

/// <summary>Offers a pack for a while to who has reached its level, once.</summary>
sealed class LevelOffers : Feature
{
    enum Kind { Single = 1, Listed }

    [Table("LevelPowerPurchaseLimit")]
    sealed record OfferRow(int Id, Kind Type, [Column("gearParam")] int Level, [Column("timeParam")] int Seconds,
        int PayId, Rewards Reward);

    sealed class LevelOfferBook
    {
        public HashSet<int> Had = [];

        /// <summary>Of those that are on offer now.</summary>
        public Dictionary<int, long> Ends = [];
    }

    [On] void Buy(Player player, CGGetLevelPowerMsg wish) => Order(player, wish.Id);

    [On] void Buy(Player player, CGBuyLevelPower wish) => Order(player, wish.Id);

    [On]
    void Check(Player player, Ordering deed)
    {
        if (!Tables.All<OfferRow>().Any(row => row.PayId == deed.Product.Id)) return;
        Require(player.Kept<LevelOfferBook>().Ends.GetValueOrDefault(deed.Offer) > Clock.Now, Texts.Operation_Over);
    }

    /// <summary>Also when its time has run out while he stood at the till.</summary>
    [On]
    void Deliver(Player player, Recharged deed)
    {
        if (Tables.Find<OfferRow>(deed.Offer) is not { } row || row.PayId != deed.Product.Id) return;
        player.Kept<LevelOfferBook>().Ends.Remove(row.Id);
        Get<Mail>().GiveOrSend(player, row.Reward.For(player));
        if (row.Type == Kind.Single) player.Send(new GCGetLevelPowerResult { Id = row.Id, Result = 1 });
        else player.Send(new GCBuyLevelPowerResult { Id = row.Id, Result = 1 });
    }

    [On]
    void Grow(Player player, Levelled deed)
    {
        if (player.Session is not null && Offer(player, above: deed.From)) Push(player);
    }

    [Tells(Arrival.Shop)]
    void Tell(Player player)
    {
        if (player.IsResident) return;
        if (Server.Settings.OffersPopUp) Offer(player, above: 0);
        Expire(player);
        if (player.Kept<LevelOfferBook>().Had.Count > 0) Push(player);
    }

    void Order(Player player, int offer) => Get<Orders>().Place(player, Tables.Find<OfferRow>(offer)?.PayId ?? 0, offer);

    bool Offer(Player player, int above)
    {
        var book = player.Kept<LevelOfferBook>();
        int before = book.Had.Count;
        foreach (var row in Tables.All<OfferRow>().Where(row => above < row.Level && row.Level <= player.Level))
            if (book.Had.Add(row.Id)) book.Ends[row.Id] = Clock.In(row.Seconds);
        return book.Had.Count > before;
    }

    void Push(Player player)
    {
        var (ends, list) = (player.Kept<LevelOfferBook>().Ends, new GCPushBuyLevelPower());
        if (!ends.Keys.Any(IsSingle)) player.Send(new GCPushTimeOutLevelPower());       // he may have bought it as his line broke
        foreach (var (id, end) in ends)
        {
            if (IsSingle(id)) player.Send(new GCLevelPowerInfo { Id = id, LimitTime = end });
            else list.AddInfo(new() { Id = id, LimitTime = end });
            Clock.At(end, () =>
            {
                if (World.Find(player.Id) is { } playing) Expire(playing);
            });
        }
        player.Send(list);
    }

    void Expire(Player player)
    {
        var ends = player.Kept<LevelOfferBook>().Ends;
        var over = new GCPushBuyLevelPowerTimeOut();
        foreach (var (id, _) in ends.Where(offer => offer.Value <= Clock.Now).ToList())
        {
            ends.Remove(id);
            if (IsSingle(id)) player.Send(new GCPushTimeOutLevelPower { Id = id });
            else over.AddTimeoutIds(id);
        }
        if (over.timeoutIdsList.Count > 0) player.Send(over);
    }

    bool IsSingle(int offer) => Tables.Find<OfferRow>(offer) is { Type: Kind.Single };
}
