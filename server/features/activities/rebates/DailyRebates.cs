/*
 * Keeps a tally for a player in each of three activities: jade recharged in a day, jade spent in a
 * day, and single recharges of particular products. Recharging and spending events raise the
 * tally, and the claim handlers pay from it. Handlers that need the current day reach it through
 * TallyOf, which first closes a finished day: it mails what was earned but not fetched, then
 * clears the counts. Tell sends the client the state after a change. When the run ends, SendRest
 * mails what the last tallied day still owes.
 */
namespace Server;

/// <summary>Rewards a day's recharges, its spending and its single recharges. Days turn at the machine's midnight.</summary>
sealed class DailyRebates : Feature
{
    /// <summary>
    /// Both tables have the layout of DayRow, but its attribute binds it to the first, so rows of
    /// the second are read by naming the table in RowsOf.
    /// </summary>
    const string totals = "DailyRebate", singles = "DailyPay";
    const int recharging = 1105, spending = 1106, singleRecharge = 1108;

    /// <param name="GearParam">The amount; for single recharges, how often they are rewarded.</param>
    [Table(totals)]
    sealed record DayRow(int Id, int Type, int[] VipLimit, Rewards Reward, int Day, int GearParam, [Column("paramType")] int Product)
        : Tier(Id, Type, VipLimit, Reward);

    /// <summary>
    /// One day's progress in one run. Claims counts rewards fetched, at most 1 for a row of the
    /// totals. Earned is filled for single recharges only, Amount for the other two.
    /// </summary>
    sealed class Tally
    {
        /// <summary>
        /// Day counts from 1 at the start of the run. It is 0 in a new tally, so the first TallyOf
        /// always sets it.
        /// </summary>
        public int Day, Amount;

        /// <summary>By row.</summary>
        public Dictionary<int, int> Claims = [], Earned = [];
    }

    sealed class DailyTallies : PerRun<Tally>;

    [On]
    void Open(Player player, OperationOpened deed)
    {
        int id = deed.Run.Id;
        if (id is not (recharging or spending or singleRecharge) || player.IsResident) return;
        var (totalRows, singleRows) = (new GCPushDailyRebateXml(), new GCPushDailyPayXml());
        foreach (var row in Tables.Pushed<DailyRebateXml>(totals).Where(row => row.Type == id)) totalRows.AddXml(row);
        foreach (var row in Tables.Pushed<DailyPayXml>(singles).Where(row => row.Type == id)) singleRows.AddXml(row);
        player.Send(id == singleRecharge ? singleRows : totalRows);
        Tell(player, deed.Run);
    }

    /// <summary>
    /// Midnight clears nothing by itself: Tell goes through TallyOf, which does the closing. A
    /// player who is absent now has his day closed at the next call that needs his tally.
    /// </summary>
    [On]
    void TurnDay(Player player, DayTurned deed)
    {
        if (player.Place is null) return;       // he is logging in, and will be told all
        foreach (int id in (int[])[recharging, spending, singleRecharge])
            if (Get<Operations>().Counting(player, id) is { } run) Tell(player, run);
    }

    /// <summary>
    /// Takes the tally as it stands and not through TallyOf, so the rows are those of the last day
    /// tallied, even if midnight has passed since.
    /// </summary>
    [On]
    void SendRest(Player player, OperationEnded deed)
    {
        if (deed.Run.Id is recharging or spending or singleRecharge && !player.IsResident)
            SendUnfetched(player, deed.Run, player.Kept<DailyTallies>().In(deed.Run));
    }

    [On]
    void Count(Player player, Spent deed)
    {
        if (Jade.Of(deed.Good) is > 0 and var jade) Add(player, spending, jade);
    }

    [On]
    void Count(Player player, Recharged deed)
    {
        // One recharge counts twice: its jade towards the day's total, and its product towards the
        // single recharges below.
        Add(player, recharging, Jade.Of(deed));
        if (Get<Operations>().Counting(player, singleRecharge) is not { } run) return;
        var earned = TallyOf(player, run).Earned;
        // Earned stops at the row's limit. With GearParam 3, a fourth purchase gives Min(3, 3 + 1)
        // = 3.
        foreach (var row in RowsOfToday(run).Where(row => row.Product == deed.Product.Id))
            earned[row.Id] = Math.Min(row.GearParam, earned.GetValueOrDefault(row.Id) + 1);
        Tell(player, run);
    }

    [On]
    void Claim(Player player, CGDailyRebateReward wish)
    {
        Call.IfRefused(new GCDailyRebateRewardResult { TempalteId = wish.TempalteId, Result = 0 });
        var row = Tables.Get<DayRow>(wish.TempalteId);
        var run = Get<Operations>().Running(player, row.Type);
        // This must come before Amount is read, or yesterday's jade could pay for a row of today.
        var tally = TallyOf(player, run);
        // The id comes from the client and may name a row of another day, so it has to be among
        // today's.
        bool isToday = RowsOfToday(run).Any(today => today.Id == row.Id);
        row.Pay(player, isNew: tally.Claims.TryAdd(row.Id, 1), reached: isToday && tally.Amount >= row.GearParam);
        player.Send(new GCDailyRebateRewardResult { TempalteId = row.Id, Result = 1 });
    }

    [On]
    void Claim(Player player, CGDailyPayReward wish)
    {
        Call.IfRefused(new GCDailyPayRewardResult { TempalteId = wish.TempalteId, Result = 0 });
        var run = Get<Operations>().Running(player, singleRecharge);
        // Searched among today's rows of the singles table, as a lookup by id alone would read the
        // table of the totals.
        var row = Need(RowsOfToday(run).FirstOrDefault(row => row.Id == wish.TempalteId), Texts.Operation_Over);
        var tally = TallyOf(player, run);
        int claims = tally.Claims.GetValueOrDefault(row.Id);
        // Two bounds apply: the row's limit, and the purchases made today. With GearParam 3, two
        // earned and one claimed, one more claim passes and the next does not.
        row.Pay(player, isNew: claims < row.GearParam, reached: claims < tally.Earned.GetValueOrDefault(row.Id));
        tally.Claims[row.Id] = claims + 1;
        player.Send(new GCDailyPayRewardResult { TempalteId = row.Id, Num = claims + 1, Result = 1 });
    }

    void Add(Player player, int activity, int jade)
    {
        if (Get<Operations>().Counting(player, activity) is not { } run) return;
        var tally = TallyOf(player, run);
        tally.Amount = Jade.Sum(tally.Amount, jade);
        Tell(player, run);
    }

    void Tell(Player player, OperationRun run)
    {
        // Telling can also mail and clear, when this is the first call on a new day.
        var tally = TallyOf(player, run);
        if (run.Id == singleRecharge)
        {
            var pays = new GCPushDailyPayData { Sid = run.Id, Day = tally.Day };
            foreach (var (id, earned) in tally.Earned)
                pays.AddDailyPays(new() { TemplateId = id, Total = earned, Num = tally.Claims.GetValueOrDefault(id) });
            player.Send(pays);
            return;
        }
        var data = new GCPushDailyRebateData { Sid = run.Id, Day = tally.Day, Money = tally.Amount };
        foreach (int id in tally.Claims.Keys) data.AddHistory(id);
        player.Send(data);
    }

    /// <summary>
    /// The order matters: the mail is worked out from the old day's number, amount and claims, so
    /// it goes before they are overwritten.
    /// </summary>
    Tally TallyOf(Player player, OperationRun run)
    {
        var tally = player.Kept<DailyTallies>().In(run);
        if (tally.Day < DayOf(run))
        {
            SendUnfetched(player, run, tally);
            tally.Day = DayOf(run);
            tally.Amount = 0;
            tally.Claims = [];
            tally.Earned = [];
        }
        return tally;
    }

    /// <summary>
    /// The callback gives how many rewards a row still owes. A single recharge earned 3 times and
    /// claimed once owes 2; a total owes 1 once its amount is reached, and 0 after the claim.
    /// </summary>
    void SendUnfetched(Player player, OperationRun run, Tally tally) =>
        Get<Mail>().SendUnfetched(player, Tier.Unfetched(RowsOf(run, tally.Day), player, row =>
            (run.Id == singleRecharge ? tally.Earned.GetValueOrDefault(row.Id) : tally.Amount >= row.GearParam ? 1 : 0)
            - tally.Claims.GetValueOrDefault(row.Id)));

    /// <summary>
    /// Counts calendar days, not spans of 24 hours: a run that starts at 22:00 is in its day 2 at
    /// 00:30.
    /// </summary>
    int DayOf(OperationRun run) => (Clock.Wall.Date - Clock.WallAt(run.Start).Date).Days + 1;

    /// <summary>
    /// With rows for days 1, 3 and 7, day 2 gets those of day 3, and day 8 gets none.
    /// </summary>
    IEnumerable<DayRow> RowsOfToday(OperationRun run) => RowsOf(run, DayOf(run));

    /// <summary>A day without rows has those of the next day with some.</summary>
    IEnumerable<DayRow> RowsOf(OperationRun run, int number) =>
        Tables.AllIn<DayRow>(run.Id == singleRecharge ? singles : totals).Where(row => row.Type == run.Id && row.Day >= number)
            .GroupBy(row => row.Day).MinBy(day => day.Key) ?? Enumerable.Empty<DayRow>();
}
