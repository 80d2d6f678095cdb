/*
 * Each realm has one stored draw, reached through Current, which first settles it if it is due and
 * then lets the residents buy. A timer asks for it on each minute, and so do the handlers when a
 * player opens the operation, lists the prizes or buys, so that they work on a draw still to come.
 * Buy checks the limits and takes payment, Sell records the stake and tells the others, and Award
 * turns stakes into winners and mail.
 */
namespace Server;

/// <summary>Sells shares of prizes, draws the winners by their shares each evening, and mails them what they have won.</summary>
sealed partial class Looting : Feature
{
    const int operation = 1110, prizeMail = 70101, namesTold = 6;
    const long minute = TimeSpan.MillisecondsPerMinute, day = TimeSpan.MillisecondsPerDay, recordsLast = 15 * day;

    IReadOnlyList<SharedPrizeRow> Prizes => Tables.All<SharedPrizeRow>();

    /// <summary>A realm that nobody plays on draws when somebody comes back.</summary>
    protected internal override void Start() => Clock.At((Clock.Now / minute + 1) * minute, () =>
    {
        foreach (var realm in World.Players.Where(player => !player.IsResident).Select(player => player.Realm).Distinct())
            Call.Then(() => Current(realm));
        // Arranges the next run, as Start sets just one moment: the next whole minute.
        Start();
    });

    [On]
    void Open(Player player, OperationOpened deed)
    {
        if (player.IsResident || deed.Run.Id != operation) return;
        var (draw, table) = (Current(player.Realm), new GCPushLootXml());
        foreach (var row in Tables.Pushed<LootXml>("Looting")) table.AddXml(row);
        player.Send(table);
        Push(player, draw);
    }

    [On]
    void List(Player player, CGGetLootBuyData wish)
    {
        var (draw, result) = (Current(player.Realm), new GCGetLootBuyDataResult());
        foreach (var prize in Prizes) result.AddLootInfos(Record(player, draw, prize));
        player.Send(result);
    }

    [On]
    void Buy(Player player, CGLootBuy wish)
    {
        Call.IfRefused(new GCLootBuyResult { Result = 0, Sid = wish.Sid });
        Get<Operations>().Running(player, operation);
        var (draw, prize) = (Current(player.Realm), Tables.Get<SharedPrizeRow>(wish.Sid));
        Require(prize.CostNum.Contains(wish.Num), Refusal.NoClick);
        Require(Clock.Now <= Before(draw, Prizes[0].StopBuyTime), Texts.Looting_SaleOver);
        // After UnlimitTime neither the prize's total nor the VIP limit holds, until the sale
        // stops.
        if (Clock.Now <= Before(draw, Prizes[0].UnlimitTime))
        {
            // A VIP level beyond the array takes its last entry.
            int most = prize.VipBuyNum[Math.Min(Get<Vips>().LevelOf(player), prize.VipBuyNum.Length - 1)];
            // With 100 shares in all, 95 sold, a limit of 10 and 3 held, the smaller of 5 and 7
            // leaves 5.
            int left = Math.Min(prize.MaxBuyNum - draw.Sold(prize.Id), most - draw.HeldBy(player, prize.Id));
            Require(wish.Num <= left, Texts.Looting_OnlySoMany, Math.Max(0, left));
        }
        player.Trade(pay: prize.Cost * wish.Num);
        Sell(player, draw, prize, wish.Num);
        player.Send(new GCLootBuyResult
        {
            Result = 1, Sid = prize.Id, TotalNum = draw.Sold(prize.Id), Num = draw.HeldBy(player, prize.Id), AddPlayers = player.Name,
        });
    }

    void Sell(Player buyer, ShareDraw draw, SharedPrizeRow prize, int shares)
    {
        // Goes in before the news is made, so that the total counts these shares.
        draw.Stakes.Add(new(prize.Id, buyer.Id, buyer.Name, shares, buyer.IsResident));
        var news = new GCLootAddBuyPlayer { Sid = prize.Id, TotalNum = draw.Sold(prize.Id), AddPlayers = buyer.Name };
        foreach (var other in Audience(buyer.Realm).Where(other => other != buyer)) other.Send(news);
    }

    /// <summary>The realm's draw, after all that was due.</summary>
    ShareDraw Current(Realm realm)
    {
        var draw = Store.Get<ShareDraw>(realm.Id);
        bool isDue = draw.DrawsAt <= Clock.Now;
        if (isDue)
        {
            // Award reads the old stakes and draw time, so it has to run before both are replaced.
            foreach (var prize in Prizes) Award(realm, draw, prize);
            // With a start at 20:00, settling at 20:01 sets tomorrow's 20:00, and settling days
            // late at 10:00 sets today's.
            var today = Clock.Wall.Date + Prizes[0].StartTime.ToTimeSpan();
            (draw.DrawsAt, draw.Stakes) = (Clock.MomentOf(today > Clock.Wall ? today : today.AddDays(1)), []);
            draw.Winners.RemoveAll(winner => winner.Time < Clock.Now - recordsLast);
        }
        // Comes before the push, so that the shares residents buy now are in it.
        LetResidentsPlay(realm, draw);
        if (isDue)
            foreach (var player in Audience(realm)) Push(player, draw);
        return draw;
    }

    /// <summary>Each share is a lot, and nobody wins one prize twice.</summary>
    void Award(Realm realm, ShareDraw draw, SharedPrizeRow prize)
    {
        // FindAll makes a new list, so the lots can shrink while the stakes stay.
        var lots = draw.Stakes.FindAll(stake => stake.Prize == prize.Id);
        for (int won = 0; won < prize.RewardNum && lots.Count > 0; won++)
        {
            var lucky = Dice.Pick(lots, stake => stake.Shares);
            // Takes out all purchases of the winner, not just the drawn one. If the buyers run
            // out, fewer than RewardNum win.
            lots.RemoveAll(stake => stake.Buyer == lucky.Buyer);
            draw.Winners.Add(Win(prize, lucky.Name, draw.DrawsAt));
            if (!lucky.IsResident && Server.Players.Character(realm, lucky.Buyer) is { } winner)
                Get<Mail>().Send(winner, prizeMail, prize.Reward);
        }
    }

    /// <summary>Clients take all winners of one moment for those of one prize, so each prize gets a millisecond of its own.</summary>
    static DrawWinner Win(SharedPrizeRow prize, string name, long drawnAt) => new(prize.Id, name, drawnAt + prize.Id);

    /// <summary>Who is still arriving hasn't got the prizes yet, and is told everything at once behind them.</summary>
    IEnumerable<Player> Audience(Realm realm) =>
        World.On(realm).Where(player => player is { IsResident: false, IsArriving: false, Place: not null });

    /// <summary>
    /// Subtracting TimeOnly values goes round the clock and is never negative: for a draw at 20:00,
    /// 19:50 lies 10 minutes before it and 21:00 lies 23 hours before.
    /// </summary>
    long Before(ShareDraw draw, TimeOnly time) => draw.DrawsAt - (long)(Prizes[0].StartTime - time).TotalMilliseconds;

    void Push(Player player, ShareDraw draw)
    {
        var push = new GCPushLootData
        {
            StartTime = draw.DrawsAt, LimitTime = Before(draw, Prizes[0].UnlimitTime), StopTime = Before(draw, Prizes[0].StopBuyTime),
        };
        foreach (var prize in Prizes) push.AddLootInfos(Record(player, draw, prize));
        foreach (var winner in draw.Winners)
        {
            var won = new RewardInfo { Name = winner.Name, RewardTime = winner.Time };
            // A winner whose prize is no longer in the table is still named, without goods.
            foreach (var good in Tables.Find<SharedPrizeRow>(winner.Prize)?.Reward ?? Goods.None) won.AddItemInfos(good.Record());
            push.AddRewardInfos(won);
        }
        player.Send(push);
    }

    static LootInfo Record(Player player, ShareDraw draw, SharedPrizeRow prize)
    {
        var info = new LootInfo { Sid = prize.Id, TotalNum = draw.Sold(prize.Id), SelfBuyNum = draw.HeldBy(player, prize.Id) };
        // These are the latest purchases, so one who bought twice can be named twice.
        foreach (var stake in draw.Stakes.Where(stake => stake.Prize == prize.Id).TakeLast(namesTold)) info.AddBuyPlayers(stake.Name);
        return info;
    }
}
