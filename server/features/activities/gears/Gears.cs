/*
 * Keeps, for each player and run, what he recharged, spent or bought, and pays the rows of the
 * activity that this has reached. Recharges and spending arrive as events and raise the Standing;
 * Claim then pays a row through PayGear, or a daily back reward through PayInstalment, and
 * SendRest mails what is left at the end. TimesReached holds the conditions for both claims and
 * mails. Live code gets its Standing from StandingIn, because single recharges start afresh each
 * day and that is where the old day is settled.
 */
using System.Globalization;

namespace Server;

/// <summary>Total and single recharges, total spending, the level fund, the daily payment and the back reward.</summary>
sealed class Gears : Feature
{
    const string table = "RechargeOperate";
    /// <summary>
    /// The first is the Plan of a player who owns the level fund; the second is the id in a claim
    /// that asks for an instalment instead of a row.
    /// </summary>
    const int bought = 1, instalment = 0;

    /// <summary>
    /// Decides what TimesReached tests: the sum in Plan, today's purchases of a product, the level
    /// once the fund is bought, or one row a day.
    /// </summary>
    enum Kind { Compare = 1, Recharge = 2, FundLevel = 3, WelfarePayment = 6 }

    /// <summary>
    /// Which event adds jade to Plan. Rows with Nothing are passed over by both.
    /// </summary>
    enum Measure { Nothing, Recharged, Spent }

    [Table(table)]
    sealed record GearRow(int Id, int Type, int[] VipLimit, Rewards Reward, Kind GearType, int GearParam, Measure Counts, int Times,
        [Column("state3ButtonParam")] int Product, [Column("bannerButtonParam")] Goods FundPrice, int BackNum, Rewards BackReward)
        : Tier(Id, Type, VipLimit, Reward);

    sealed class Standing
    {
        /// <summary>
        /// Plan is a sum of jade, or 1 once the level fund is bought. Instalments counts the back
        /// rewards already paid.
        /// </summary>
        public int Plan, Instalments;

        /// <summary>As yyyymmdd: of the last daily payment or instalment, or of the purchases.</summary>
        public int Day;

        /// <summary>
        /// Claims goes by row id, Purchases by product id; both hold how many times.
        /// </summary>
        public Dictionary<int, int> Claims = [], Purchases = [];
    }

    sealed class GearStandings : PerRun<Standing>;

    int Today => DayAt(Clock.Now);

    /// <summary>
    /// The day in UTC as one number. Such numbers compare in the right order, but their difference
    /// is not a count of days.
    /// </summary>
    static int DayAt(long moment) => int.Parse(DateTimeOffset.FromUnixTimeMilliseconds(moment)
        .ToString("yyyyMMdd", CultureInfo.InvariantCulture), CultureInfo.InvariantCulture);

    [On]
    void Open(Player player, OperationOpened deed)
    {
        var rows = new GCRechargeOperateAllTableMsg();
        foreach (var row in Tables.Pushed<RechargeOperateInfo>(table).Where(row => row.Type == deed.Run.Id)) rows.AddRechagreOperate(row);
        if (player.IsResident || rows.rechagreOperateList.Count == 0) return;
        player.Send(rows);
        Tell(player, deed.Run);
    }

    [On]
    void TurnDay(Player player, OperationDayTurned deed)
    {
        if (!player.IsResident && RowsOf(deed.Run.Id).Any()) Tell(player, deed.Run);
    }

    /// <summary>Also the instalments of the days on which he wasn't there.</summary>
    [On]
    void SendRest(Player player, OperationEnded deed)
    {
        var run = deed.Run;
        if (player.IsResident || !RowsOf(run.Id).Any()) return;
        // Read as it stands, since StandingIn would itself mail and clear the single recharges of
        // an earlier day.
        var standing = player.Kept<GearStandings>().In(run);
        // The day he was last seen stands in for today: a daily payment is owed if he was there on
        // a later day than his last one.
        Get<Mail>().SendUnfetched(player, Unfetched(player, run, standing, DayAt(deed.LastSeen)));
        // With a BackNum of 7 and 3 instalments fetched, the back reward is mailed four times
        // over. Max keeps the factor from going below 0 if the table's number is lowered.
        if (PayingGear(player, run) is { BackNum: var days } row)
            Get<Mail>().SendUnfetched(player, row.BackReward.For(player) * Math.Max(0, days - standing.Instalments));
    }

    [On]
    void Count(Player player, Spent deed)
    {
        if (Jade.Of(deed.Good) is > 0 and var jade) Add(player, Measure.Spent, jade);
    }

    /// <summary>
    /// A recharge counts in two ways: its jade goes to the sums, and its product to the purchases
    /// of single recharges.
    /// </summary>
    [On]
    void Count(Player player, Recharged deed)
    {
        Add(player, Measure.Recharged, Jade.Of(deed));
        int product = deed.Product.Id;
        foreach (var run in Counting(player, row => row.GearType == Kind.Recharge && row.Product == product))
        {
            var purchases = StandingIn(player, run).Purchases;
            purchases[product] = purchases.GetValueOrDefault(product) + 1;
            Tell(player, run);
        }
    }

    [On]
    void BuyFund(Player player, CGBuyFundGiftBag wish)
    {
        // Find and the 0 let an unknown id through here, so that the refusal from the next line
        // still has an answer to send.
        Call.IfRefused(new GCBuyFundGiftBagResult { Type = Tables.Find<GearRow>(wish.Id)?.Type ?? 0, Result = 0 });
        var row = Tables.Get<GearRow>(wish.Id);
        Require(row is { GearType: Kind.FundLevel, FundPrice.Count: > 0 }, Refusal.NoClick);
        // The Plan belongs to the run, so buying through one row opens the levels of the whole
        // activity.
        var standing = StandingIn(player, Get<Operations>().Running(player, row.Type));
        Require(standing.Plan != bought, Texts.Gear_BoughtAlready);
        standing.Plan = bought;
        player.Trade(pay: row.FundPrice);
        player.Send(new GCBuyFundGiftBagResult { Type = row.Type, Result = 1 });
    }

    [On]
    void Claim(Player player, CGGetRechargeOperate wish)
    {
        Call.IfRefused(new GCGetRechargeOperateResult { Id = wish.Id, Type = wish.Type, Result = 0 });
        var run = Get<Operations>().Running(player, wish.Type);
        if (wish.Id == instalment) PayInstalment(player, run);
        else PayGear(player, run, Need(RowsOf(run.Id).FirstOrDefault(row => row.Id == wish.Id), Refusal.NoClick));
        player.Send(new GCGetRechargeOperateResult { Id = wish.Id, Type = wish.Type, Result = 1 });
    }

    void PayGear(Player player, OperationRun run, GearRow row)
    {
        // Rows with a back reward can be claimed while the run still counts; afterwards
        // PayInstalment takes over. Other rows stay open as long as Running finds the run.
        Require(row.BackNum == 0 || run.CountsAt(Clock.Now), Texts.Operation_Over);
        var standing = StandingIn(player, run);
        int claims = standing.Claims.GetValueOrDefault(row.Id);
        // With Times 3, two purchases and one claim, the row pays again: 1 < 3 and 2 > 1. A Times
        // of 0 is taken as 1.
        row.Pay(player, isNew: claims < Math.Max(1, row.Times), reached: TimesReached(player, run, standing, row, Today) > claims);
        standing.Claims[row.Id] = claims + 1;
        // Closes today for daily payments, so the next row has to wait until tomorrow.
        if (row.GearType == Kind.WelfarePayment) standing.Day = Today;
    }

    /// <summary>
    /// How many times a row has been earned, claims included. Purchases come back uncapped, so
    /// callers apply Times themselves: PayGear through isNew, Unfetched through Min. Other kinds
    /// give either the full Times or 0.
    /// </summary>
    int TimesReached(Player player, OperationRun run, Standing standing, GearRow row, int day)
    {
        if (row.GearType == Kind.Recharge) return standing.Purchases.GetValueOrDefault(row.Product);
        bool isReached = row.GearType switch
        {
            Kind.Compare => standing.Plan >= row.GearParam,
            Kind.FundLevel => standing.Plan == bought && player.Level >= row.GearParam,
            _ => standing.Day < day && row.Id == Next(),
        };
        return isReached ? Math.Max(1, row.Times) : 0;

        // The lowest offered id without a claim: after 1 and 2 of three rows, it is 3. Daily
        // payments thus follow the ids, and a missed day delays the rest instead of skipping a
        // row.
        int Next() => Offered(player, run).Select(gear => gear.Id).Except(standing.Claims.Keys).Order().FirstOrDefault();
    }

    /// <summary>
    /// Earned times, capped at Times, less those claimed: five purchases with Times 2 and one claim
    /// leave 1.
    /// </summary>
    Goods Unfetched(Player player, OperationRun run, Standing standing, int day) => Tier.Unfetched(RowsOf(run.Id), player, row =>
        Math.Min(Math.Max(1, row.Times), TimesReached(player, run, standing, row, day)) - standing.Claims.GetValueOrDefault(row.Id));

    /// <summary>After the end, the last gear that was reached pays once a day.</summary>
    void PayInstalment(Player player, OperationRun run)
    {
        var standing = StandingIn(player, run);
        var row = PayingGear(player, run);
        Require(row is not null && !run.CountsAt(Clock.Now), Texts.Claim_NotReached);
        // Day is shared with the daily payments' mark, and here allows one instalment a day until
        // BackNum is used up.
        Require(standing.Instalments < row!.BackNum && standing.Day < Today, Texts.Claim_Taken);
        (standing.Instalments, standing.Day) = (standing.Instalments + 1, Today);
        player.Trade(get: row.BackReward.For(player), source: GoodsSource.Award);
    }

    /// <summary>
    /// Takes the last row in table order that Plan reaches, so rows must stand by rising GearParam:
    /// with 100, 500 and 1000, a Plan of 700 gives the 500 row. If that row has no BackNum the
    /// result is null, even if a lower row has one.
    /// </summary>
    GearRow? PayingGear(Player player, OperationRun run) =>
        Offered(player, run).LastOrDefault(row => row.GearParam <= player.Kept<GearStandings>().In(run).Plan) is { BackNum: > 0 } row
            ? row : null;

    void Add(Player player, Measure measure, int jade)
    {
        foreach (var run in Counting(player, row => row.Counts == measure))
        {
            var standing = StandingIn(player, run);
            standing.Plan = Jade.Sum(standing.Plan, jade);
            Tell(player, run);
        }
    }

    void Tell(Player player, OperationRun run)
    {
        var (standing, kind) = (StandingIn(player, run), KindOf(run));
        var info = new GCRechargeOperateInfo { Id = run.Id, BackNum = standing.Instalments, Day = standing.Day };
        if (kind != Kind.WelfarePayment) info.Plan = standing.Plan;

        // A client keeps a claim until another replaces it, so yesterday's single recharges are told as 0.
        foreach (var row in RowsOf(run.Id).Where(row => kind == Kind.Recharge || standing.Claims.ContainsKey(row.Id)))
            info.AddOperate(new() { Id = row.Id, Times = standing.Claims.GetValueOrDefault(row.Id) });
        foreach (var (product, times) in standing.Purchases) info.AddRecharge(new() { CostId = product, Times = times });
        player.Send(info);
    }

    /// <summary>
    /// Settles a single-recharge run when the day has changed: mails what was earned and not
    /// claimed, then empties claims and purchases. The mail must come first, as it is worked out
    /// from them. Other kinds return untouched. The object returned is the stored one, which
    /// callers change.
    /// </summary>
    Standing StandingIn(Player player, OperationRun run)
    {
        var standing = player.Kept<GearStandings>().In(run);
        if (KindOf(run) != Kind.Recharge || standing.Day >= Today) return standing;
        Get<Mail>().SendUnfetched(player, Unfetched(player, run, standing, standing.Day));
        (standing.Day, standing.Claims, standing.Purchases) = (Today, [], []);
        return standing;
    }

    /// <summary>
    /// The first row speaks for the whole activity, so its rows must share one GearType. Null if it
    /// has no rows.
    /// </summary>
    Kind? KindOf(OperationRun run) => RowsOf(run.Id).FirstOrDefault()?.GearType;

    IEnumerable<GearRow> RowsOf(int activity) => Tables.All<GearRow>().Where(row => row.Type == activity);

    IEnumerable<GearRow> Offered(Player player, OperationRun run) => RowsOf(run.Id).Where(row => row.IsOfferedTo(player));

    /// <summary>
    /// Distinct makes an event count once for an activity, however many of its rows are concerned;
    /// OfType drops those without a counting run.
    /// </summary>
    IEnumerable<OperationRun> Counting(Player player, Func<GearRow, bool> concerned) =>
        Tables.All<GearRow>().Where(concerned).Select(row => row.Type).Distinct()
            .Select(id => Get<Operations>().Counting(player, id)).OfType<OperationRun>();
}
