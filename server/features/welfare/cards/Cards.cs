namespace Server;

/// <summary>The month card pays on each of its days. The honour card is kept for good, and pays while a month card runs.</summary>
sealed class Cards : Feature
{
    const int month = 1, honour = 2, termsSetting = 2202;
    const int waiting = 1, taken = 2, notActive = 3;

    sealed class HeldCards
    {
        /// <summary>When each was bought; for a month card that was paid twice, a month later.</summary>
        public Dictionary<int, long> Bought = [];

        public HashSet<int> TakenToday = [];
    }

    /// <summary>Currency, daily amount, days.</summary>
    int[] Terms => Tables.Setting<int[]>(termsSetting);

    [On]
    void Claim(Player player, CGReceiveWelfare wish)
    {
        Call.IfRefused(new GCReceiveWelfare { Result = 0, Sid = wish.Sid });
        var cards = player.Kept<HeldCards>();
        Require(MonthRuns(cards) && cards.Bought.ContainsKey(wish.Sid), Texts.Claim_NotReached);
        player.ClaimOnce(cards.TakenToday, wish.Sid, Goods.Money((Stat)Terms[0], Terms[1]));
        player.Send(new GCReceiveWelfare { Result = 1, Sid = wish.Sid });
    }

    [On]
    void Check(Player player, Ordering order)
    {
        var cards = player.Kept<HeldCards>();
        if (order.Product.Id == month) Require(!MonthRuns(cards), Texts.Card_Held);
        if (order.Product.Id != honour) return;
        Require(MonthRuns(cards), Texts.Card_NeedsMonth);
        Require(!cards.Bought.ContainsKey(honour), Texts.Card_Held);
    }

    [On]
    void HandOver(Player player, Recharged order)
    {
        if (order.Product.Id is not (month or honour)) return;
        var cards = player.Kept<HeldCards>();
        bool prolongs = order.Product.Id == month && MonthRuns(cards);
        cards.Bought[order.Product.Id] = prolongs ? cards.Bought[month] + Terms[2] * TimeSpan.MillisecondsPerDay : Clock.Now;
        Tell(player);
    }

    [On]
    void Renew(Player player, DayTurned deed)
    {
        SendMissed(player, deed.DaysPassed);
        player.Kept<HeldCards>().TakenToday.Clear();
        Tell(player);
    }

    /// <summary>What is bought for each day is paid for each day, whether he was there or not.</summary>
    void SendMissed(Player player, int daysPassed)
    {
        var cards = player.Kept<HeldCards>();
        if (!cards.Bought.TryGetValue(month, out long bought)) return;
        var lastSeen = Clock.Wall.Date.AddDays(-daysPassed);
        int paidDays = Math.Clamp((Clock.WallAt(bought).Date.AddDays(Terms[2]) - lastSeen).Days, 0, daysPassed);
        int missed = paidDays * cards.Bought.Count - (paidDays > 0 ? cards.TakenToday.Count : 0);
        Get<Mail>().SendUnfetched(player, Goods.Money((Stat)Terms[0], Terms[1]) * missed);
    }

    [Tells(Arrival.Welfare)]
    void Tell(Player player)
    {
        var (cards, push) = (player.Kept<HeldCards>(), new GCLoginPushReceive());
        if (!MonthRuns(cards)) push.AddInfo(new() { Sid = honour, State = notActive, OrderTime = cards.Bought.GetValueOrDefault(honour) });
        else
        {
            foreach (var (id, bought) in cards.Bought)
            {
                push.AddInfo(new()
                {
                    Sid = id, State = cards.TakenToday.Contains(id) ? taken : waiting,
                    OrderTime = Clock.MomentOf(Clock.WallAt(bought).Date),      // the client counts the days that are left from it
                });
            }
        }
        player.Send(push);
    }

    bool MonthRuns(HeldCards cards) =>
        cards.Bought.TryGetValue(month, out long bought) && Clock.Wall < Clock.WallAt(bought).Date.AddDays(Terms[2]);
}
