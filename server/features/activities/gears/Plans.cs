/*
 * Sells plans and a festival fund that are paid for once with real money and then pay out by day.
 * Check stops an order before it is paid, Deliver records the purchase time in the player's Plan
 * for the run, and the two Claim methods pay single rows from then on. SendRest mails what is
 * unclaimed when the run ends. Both products share DayRow, Plan and the claimed ids but have their
 * own tables and messages, and they count their days from different moments.
 */
namespace Server;

/// <summary>What is bought once and pays day by day: the plans from the day of the purchase, the festival fund from its start.</summary>
sealed class Plans : Feature
{
    const string plans = "Etf", festival = "FundFestival";
    const int paidInFull = 65501;       // a mail

    /// <param name="GearParam">Its day: from 1 in a plan, from 0 in the festival.</param>
    [Table(plans)]
    sealed record DayRow(int Id, int Type, int[] VipLimit, Rewards Reward, int GearParam, [Column("bannerButtonParam")] int Product,
        [Column("buyType")] bool IsPaid = true) : Tier(Id, Type, VipLimit, Reward);

    sealed class Plan
    {
        /// <summary>
        /// In Unix milliseconds; 0 means not bought, which the claims, the mails and the order
        /// check all rely on.
        /// </summary>
        public long BoughtAt;
        public HashSet<int> Claimed = [];
    }

    sealed class BoughtPlans : PerRun<Plan>;

    IReadOnlyList<DayRow> PlanRows => Tables.All<DayRow>();

    IReadOnlyList<DayRow> FestivalRows => Tables.AllIn<DayRow>(festival);

    [On]
    void Open(Player player, OperationOpened deed)
    {
        if (player.IsResident) return;
        int id = deed.Run.Id;
        // An activity is either a plan or a fund, so both messages are filled and the one with
        // rows is sent. If neither has any, the run belongs to another feature.
        var (plan, fund) = (new GCPushEtfXml { Sid = id }, new GCFundFestivalAllTableMsg());
        foreach (var row in Tables.Pushed<EtfXml>(plans).Where(row => row.Type == id)) plan.AddXmls(row);
        foreach (var row in Tables.Pushed<FundFestivalInfo>(festival).Where(row => row.Type == id)) fund.AddRechagreOperate(row);
        if (plan.xmlsList.Count + fund.rechagreOperateList.Count == 0) return;
        player.Send(plan.xmlsList.Count > 0 ? plan : fund);
        Tell(player, deed.Run);
    }

    /// <summary>What is paid for comes for all days, and what is free for those on which he could have fetched it.</summary>
    [On]
    void SendRest(Player player, OperationEnded deed)
    {
        var rows = PlanRows.Concat(FestivalRows).Where(row => row.Type == deed.Run.Id).ToList();
        if (player.IsResident || rows.Count == 0) return;
        var plan = PlanIn(player, deed.Run);
        Get<Mail>().SendUnfetched(player, Tier.Unfetched(rows, player, row => !plan.Claimed.Contains(row.Id) && IsReached(row) ? 1 : 0));

        // A buyer gets the paid rows of days still to come as well. Free rows depend on his last
        // visit: seen last three days after the start, he gets days 0 to 3, less those claimed.
        bool IsReached(DayRow row) => row.IsPaid ? plan.BoughtAt != 0 : Days(from: deed.Run.Start, to: deed.LastSeen) >= row.GearParam;
    }

    /// <summary>
    /// Refuses the order while that is still possible. Products that no paid row names pass
    /// through, and the first row's activity stands for the product, so its rows must share one
    /// Type.
    /// </summary>
    [On]
    void Check(Player player, Ordering deed)
    {
        if (RowsOf(deed.Product) is not [var first, ..]) return;
        var run = Need(Get<Operations>().Counting(player, first.Type), Texts.Operation_Over);
        Require(PlanIn(player, run).BoughtAt == 0, Texts.Gear_BoughtAlready);
    }

    /// <summary>A payment can't be refused: one that comes too late, or a second time, brings all that it buys by mail.</summary>
    [On]
    void Deliver(Player player, Recharged deed)
    {
        if (RowsOf(deed.Product) is not [var first, ..] rows) return;
        // Without a counting run, or with a plan already bought, the payment falls through to the
        // mail, and BoughtAt stays as it was, so the running plan's days don't shift.
        if (Get<Operations>().Counting(player, first.Type) is { } run && PlanIn(player, run) is { BoughtAt: 0 } plan)
        {
            plan.BoughtAt = Clock.Now;
            Tell(player, run);
            return;
        }
        Goods all = [.. rows.SelectMany(row => row.Reward.For(player))];
        Get<Mail>().Send(player, paidInFull, all.Merged());
    }

    [On]
    void Claim(Player player, CGGetEtfReward wish)
    {
        Call.IfRefused(new GCGetEtfRewardResult { Sid = wish.Sid, TemplateId = wish.TemplateId, Result = 0 });
        var row = Need(PlanRows.FirstOrDefault(row => (row.Type, row.Id) == (wish.Sid, wish.TemplateId)), Refusal.NoClick);
        var plan = PlanIn(player, Get<Operations>().Running(player, row.Type));
        // The day of purchase is day 1, hence the + 1: a row with GearParam 2 opens after the next
        // midnight in UTC. Add returns false for a row that was claimed before.
        row.Pay(player, isNew: plan.Claimed.Add(row.Id), reached: plan.BoughtAt != 0 && DaysSince(plan.BoughtAt) + 1 >= row.GearParam);
        player.Send(new GCGetEtfRewardResult { Sid = row.Type, TemplateId = row.Id, Result = 1 });
    }

    [On]
    void Claim(Player player, CGGetFundFestival wish)
    {
        Call.IfRefused(new GCGetFundFestivalResult { Type = wish.Type, Id = wish.Id, Result = 0 });
        var row = Need(FestivalRows.FirstOrDefault(row => (row.Type, row.Id) == (wish.Type, wish.Id)), Refusal.NoClick);
        var run = Get<Operations>().Running(player, row.Type);
        var plan = PlanIn(player, run);
        bool isHis = !row.IsPaid || plan.BoughtAt != 0;
        // No + 1 here, as the festival's days begin at 0 on its first day. They run from the start
        // of the run, so a late buyer can claim the earlier days at once.
        row.Pay(player, isNew: plan.Claimed.Add(row.Id), reached: isHis && DaysSince(run.Start) >= row.GearParam);
        player.Send(new GCGetFundFestivalResult { Type = row.Type, Id = row.Id, Result = 1 });
    }

    static Plan PlanIn(Player player, OperationRun run) => player.Kept<BoughtPlans>().In(run);

    /// <summary>
    /// Plans send the purchase time, from which days can be counted; the fund just tells whether it
    /// was bought.
    /// </summary>
    void Tell(Player player, OperationRun run)
    {
        var plan = PlanIn(player, run);
        if (PlanRows.Any(row => row.Type == run.Id))
        {
            var data = new GCPushEtfData { Sid = run.Id, BuyTime = plan.BoughtAt };
            foreach (int id in plan.Claimed) data.AddRewardList(id);
            player.Send(data);
            return;
        }
        var info = new GCFundFestivalInfo { Id = run.Id, Plan = plan.BoughtAt == 0 ? 0 : 1 };
        foreach (int id in plan.Claimed) info.AddOperate(new() { Id = id, Times = 1 });
        player.Send(info);
    }

    /// <summary>
    /// Free rows are left out, so a payment that is delivered by mail brings just what it bought.
    /// </summary>
    List<DayRow> RowsOf(ChargeRow product) => [.. PlanRows.Concat(FestivalRows).Where(row => row.IsPaid && row.Product == product.Id)];

    long DaysSince(long moment) => Days(moment, Clock.Now);

    /// <summary>
    /// Counts the UTC midnights between two moments, not spans of 24 hours: from 23:00 to 01:00 is
    /// 1. Dividing the difference instead would give 0 there.
    /// </summary>
    static long Days(long from, long to) => to / TimeSpan.MillisecondsPerDay - from / TimeSpan.MillisecondsPerDay;
}
