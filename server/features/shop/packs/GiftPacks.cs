namespace Server;

/// <summary>Offers the gift packs one after the other, each until it is bought or its time is up.</summary>
sealed class GiftPacks : Feature
{
    const int activity = 1101, offered = 0, gone = 1;

    /// <summary>A client that hears of its first pack later than this after an arrival only shows the button.</summary>
    const float quietSeconds = 60;

    /// <param name="Level">The lowest and the highest, as are the next two.</param>
    [Table("GiftPack")]
    sealed record PackRow(int Id, long[] Level, long[] Vip, long[] Power, [Column("itemId")] Rewards Reward, int ChargeId,
        [Column("time")] int Seconds);

    sealed class GiftPackBook
    {
        public HashSet<int> Gone = [];
        public int Current;
        public long Ends;
    }

    /// <summary>An order may be delivered at a login before the packs are described.</summary>
    sealed class Told
    {
        public Session? Line;
    }

    /// <summary>A client opens their window by itself.</summary>
    bool AreOffered(Player player) =>
        Server.Settings.OffersPopUp && player.Session is not null && Get<Operations>().Counting(player, activity) is not null;

    [On]
    void Describe(Player player, OperationOpened deed)
    {
        if (deed.Run.Id != activity || !AreOffered(player)) return;
        if (Get<OfferWindows>().MayOpen(player)) Describe(player);
        else Clock.After(quietSeconds, () =>
        {
            if (AreOffered(player)) Describe(player);
        });
    }

    void Describe(Player player)
    {
        var push = new GCPushOperateBagConfig();
        foreach (var config in Tables.Pushed<OperateBagConfig>("GiftPack")) push.AddConfig(config);
        player.Send(push);
        player.Note<Told>().Line = player.Session;
        Advance(player);
    }

    [On]
    void Grow(Player player, Levelled deed)
    {
        if (AreOffered(player) && player.Kept<GiftPackBook>().Current == 0) Advance(player);
    }

    [On]
    void Buy(Player player, CGOperateBagBuy wish) =>
        Get<Orders>().Place(player, Tables.Find<PackRow>(wish.TemplateId)?.ChargeId ?? 0, wish.TemplateId);

    [On]
    void Check(Player player, Ordering deed)
    {
        if (!Tables.All<PackRow>().Any(row => row.ChargeId == deed.Product.Id)) return;
        var book = player.Kept<GiftPackBook>();
        Require(deed.Offer != 0 && deed.Offer == book.Current && book.Ends > Clock.Now, Texts.Operation_Over);
    }

    [On]
    void Deliver(Player player, Recharged deed)
    {
        if (Tables.Find<PackRow>(deed.Offer) is not { } row || row.ChargeId != deed.Product.Id) return;
        player.Kept<GiftPackBook>().Gone.Add(row.Id);
        Get<Mail>().GiveOrSend(player, row.Reward.For(player));
        player.Send(new GCOperateBagBuyResult { Result = 1, TemplateId = row.Id });
        Advance(player);
    }

    /// <summary>Ends the current pack if it is due, begins the next that suits him, and tells how all of them stand.</summary>
    void Advance(Player player)
    {
        if (!AreOffered(player) || player.Note<Told>().Line != player.Session) return;
        var book = player.Kept<GiftPackBook>();
        if (book.Current != 0 && book.Ends <= Clock.Now) book.Gone.Add(book.Current);
        if (book.Current == 0 || book.Gone.Contains(book.Current))
        {
            var next = Tables.All<PackRow>().FirstOrDefault(row => !book.Gone.Contains(row.Id) && Suits(player, row));
            (book.Current, book.Ends) = next is null ? (0, 0) : (next.Id, Clock.In(next.Seconds));
        }

        var push = new GCPushOperateBagMsg();
        foreach (int id in book.Gone) push.AddBagMsg(new() { TemplateId = id, Status = gone });
        if (book.Current != 0)
        {
            push.AddBagMsg(new() { TemplateId = book.Current, Status = offered, EndTime = book.Ends });
            Clock.At(book.Ends, () => Advance(player));
        }
        player.Send(push);
    }

    bool Suits(Player player, PackRow row)
    {
        return Within(player.Level, row.Level) && Within(Get<Vips>().LevelOf(player), row.Vip)
            && Within(player.Sheet[Stat.Fighting], row.Power);

        static bool Within(long value, long[] range) => range[0] <= value && value <= range[1];
    }
}
