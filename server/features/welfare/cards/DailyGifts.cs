/*
 * Keeps one set of ids for the day: the free gift under -1 and each pack under its product id. A
 * claim or a paid order goes into the set and the client is told of that one entry, and the same
 * set refuses a second order until the turn of the day empties it.
 */
namespace Server;

/// <summary>A free gift each day, and packs that are sold once a day and delivered as soon as they are paid.</summary>
sealed class DailyGifts : Feature
{
    const int free = -1, freeGiftSetting = 70001;
    const int waiting = 1, taken = 2;

    [Table("DailyGift")]
    sealed record PackRow(int ChargeId, Goods Reward);

    sealed class DailyGiftsTaken
    {
        public HashSet<int> Ids = [];
    }

    [On]
    void ClaimFree(Player player, CGReceiveDailyGift wish)
    {
        Call.IfRefused(new GCRefreshDailyGift { Result = 0 });
        Require(wish.Sid == free, Texts.Claim_NotReached);
        player.ClaimOnce(player.Kept<DailyGiftsTaken>().Ids, free, Tables.Setting<Goods>(freeGiftSetting));
        TellTaken(player, free);
    }

    [On] void Check(Player player, Ordering order) =>
        Require(!player.Kept<DailyGiftsTaken>().Ids.Contains(order.Product.Id), Texts.Card_Held);

    [On]
    void Deliver(Player player, Recharged order)
    {
        // A product without a row here is left alone.
        if (Tables.All<PackRow>().FirstOrDefault(row => row.ChargeId == order.Product.Id) is not { } pack) return;
        player.Kept<DailyGiftsTaken>().Ids.Add(pack.ChargeId);
        Get<Mail>().GiveOrSend(player, pack.Reward);
        TellTaken(player, pack.ChargeId);
    }

    [On]
    void Renew(Player player, DayTurned deed)
    {
        player.Kept<DailyGiftsTaken>().Ids.Clear();
        Tell(player);
    }

    [Tells(Arrival.Welfare)]
    void Tell(Player player)
    {
        var (ids, push) = (player.Kept<DailyGiftsTaken>().Ids, new GCLoginPushDailyGift());
        // The union lists the free gift even before it is taken. A pack shows up only once it is
        // paid, so waiting is only ever sent for the free gift.
        foreach (int id in ids.Union([free])) push.AddInfo(new() { Sid = id, State = ids.Contains(id) ? taken : waiting });
        player.Send(push);
    }

    static void TellTaken(Player player, int id) =>
        player.Send(new GCRefreshDailyGift { Result = 1, Info = new() { Sid = id, State = taken } });
}
