/*
 * Runs a programme that a returning character must accept before it can claim rows whose two
 * conditions hold. CameBack resets the progress, and recharges, day turns and activities feed the
 * figures that ValueOf looks up. Runs, which asks for both welcome and acceptance, gates claims
 * and progress messages. SendRest mails what was reached but not claimed, both when the welcome is
 * found to be over and when a new return begins.
 */
namespace Server;

/// <summary>Offers a returning character its rewards, and once it has accepted, gives each whose conditions hold.</summary>
sealed class ReturnRewards : Feature
{
    /// <summary>
    /// None suits a row that needs fewer than two conditions: ValueOf gives it int.MaxValue, which
    /// meets whatever number stands beside it.
    /// </summary>
    enum Condition { None, Level, Liveness, Charge, LoginDays }

    /// <param name="ReturnParam">Its worth in jade.</param>
    [Table("ReturnReward")]
    sealed record RewardRow(int Id, int ReturnParam, Condition GearType1, int GearParam1, Condition GearType2,
        int GearParam2, Rewards Reward, int Times);

    sealed class ReturnProgress
    {
        /// <summary>
        /// Recharges and login days count during the welcome even without this, so they are there
        /// once he accepts. Claims, the best liveness and the mail need it.
        /// </summary>
        public bool Accepted;
        /// <summary>
        /// LastDay is the day last counted in LoginDays. It also marks a programme that still has
        /// to be wound up: at 0, SendRest does nothing.
        /// </summary>
        public int Charge, LoginDays, LastDay;

        /// <summary>Of his best day.</summary>
        public int Liveness;

        /// <summary>
        /// Number of claims by row; a row without an entry counts as 0.
        /// </summary>
        public Dictionary<int, int> Claims = [];
    }

    int Worth => Tables.All<RewardRow>().Sum(row => row.ReturnParam);

    [On]
    void Begin(Player player, CameBack deed)
    {
        var progress = player.Kept<ReturnProgress>();
        // Must come before the resets, since the mail is worked out from the fields that they
        // clear. It doesn't ask for the welcome, which by now is that of the new return.
        SendRest(player);       // of an earlier return
        progress.Accepted = false;
        progress.Liveness = 0;
        progress.Charge = 0;
        // The day of the return is the first login day, and LastDay keeps CountDay from counting
        // it again.
        progress.LoginDays = 1;
        progress.LastDay = Clock.Today;
        progress.Claims = [];
    }

    [On]
    void OfferAgain(Player player, CGGetStartReturnRewardMsg wish)
    {
        Require(Get<Comebacks>().IsWelcomed(player), Texts.Operation_Over);
        player.Send(new GCPushStartReturnRewardMsg { Money = Worth });
    }

    [On]
    void Accept(Player player, CGGetBoundRoleMsg wish)
    {
        Call.IfRefused(new GCGetBoundRoleResult { Result = 0 });
        Require(Get<Comebacks>().IsWelcomed(player), Texts.Operation_Over);
        player.Kept<ReturnProgress>().Accepted = true;
        player.Send(new GCGetBoundRoleResult { Result = 1 });
        TellProgress(player);
    }

    [On]
    void Claim(Player player, CGGetReturnRewardMsg wish)
    {
        Call.IfRefused(new GCGetReturnRewardResult { Result = 0, RewardId = wish.RewardId });
        var (progress, row) = (player.Kept<ReturnProgress>(), Tables.Get<RewardRow>(wish.RewardId));
        Require(Runs(player), Texts.Operation_Over);
        Require(ValueOf(player, row.GearType1) >= row.GearParam1 && ValueOf(player, row.GearType2) >= row.GearParam2,
            Texts.Claim_NotReached);
        int claims = progress.Claims[row.Id] = progress.Claims.GetValueOrDefault(row.Id) + 1;
        // A Times of 0 still allows one claim: the first counts 1 and passes, the second counts 2
        // and is refused.
        Require(claims <= Math.Max(1, row.Times), Texts.Claim_Taken);
        player.Trade(get: row.Reward.For(player), source: GoodsSource.Award);
        player.Send(new GCGetReturnRewardResult { Result = 1, RewardId = row.Id, Num = claims });
    }

    [On]
    void CountCharge(Player player, Recharged order)
    {
        if (!Get<Comebacks>().IsWelcomed(player)) return;
        player.Kept<ReturnProgress>().Charge += order.Product.Cost;
        TellProgress(player);
    }

    [On]
    void CountDay(Player player, DayTurned deed)
    {
        var progress = player.Kept<ReturnProgress>();
        if (!Get<Comebacks>().IsWelcomed(player))
        {
            SendRest(player);
            // No message ends the programme, but with a worth of 0 no row is meant for him.
            if (progress.LastDay > 0 && player.Place is not null) player.Send(new GCReturnRewardInfo { ReturnParam = 0 });
            // Cleared only after SendRest, which needs it above 0. From then on, further day turns
            // neither mail nor tell anything.
            progress.LastDay = 0;
            return;
        }
        // Adds one login day however long he was away: with a LastDay of 100 and today 104, 3
        // login days become 4. A second call on the same day adds none.
        if (progress.LastDay < Clock.Today) (progress.LastDay, progress.LoginDays) = (Clock.Today, progress.LoginDays + 1);
        TellProgress(player);
    }

    [On]
    void CountLiveness(Player player, DidActivity deed)
    {
        if (Runs(player)) Call.Then(() =>       // when the calendar has counted it
        {
            var progress = player.Kept<ReturnProgress>();
            progress.Liveness = Math.Max(progress.Liveness, Get<Liveness>().Of(player));
        });
    }

    void SendRest(Player player)
    {
        var progress = player.Kept<ReturnProgress>();
        if (progress is not { Accepted: true, LastDay: > 0 }) return;
        // Mails each reached row as often as it could still be claimed: with a Times of 3 and one
        // claim, its goods go out twice, and a row used up adds nothing.
        Get<Mail>().SendUnfetched(player, [.. Tables.All<RewardRow>().Where(row => IsReached(row.GearType1, row.GearParam1)
            && IsReached(row.GearType2, row.GearParam2)).SelectMany(row =>
                row.Reward.For(player) * Math.Max(0, Math.Max(1, row.Times) - progress.Claims.GetValueOrDefault(row.Id)))]);

        // Liveness is judged by his best day, whereas Claim goes by the present figure. The other
        // conditions are read as they stand now.
        bool IsReached(Condition condition, int least) =>
            (condition == Condition.Liveness ? progress.Liveness : ValueOf(player, condition)) >= least;
    }

    [Tells(Arrival.Welfare)]
    void Tell(Player player)
    {
        if (Runs(player)) TellProgress(player);
        else if (Get<Comebacks>().IsWelcomed(player) && Server.Settings.OffersPopUp)
            player.Send(new GCPushStartReturnRewardMsg { Money = Worth });
    }

    void TellProgress(Player player)
    {
        // CountCharge and CountDay call this during the welcome whether or not he has accepted, so
        // the test has to be here.
        if (!Runs(player)) return;
        var progress = player.Kept<ReturnProgress>();
        // One more than the worth stays above 0 even if the rows add up to 0, and so differs from
        // the 0 that CountDay sends at the end.
        var info = new GCReturnRewardInfo { ReturnParam = Worth + 1, Charge = progress.Charge, LoginDays = progress.LoginDays };
        foreach (var (id, claims) in progress.Claims) info.AddRewardMsg(new() { RewardId = id, Num = claims });
        player.Send(info);
    }

    bool Runs(Player player) => Get<Comebacks>().IsWelcomed(player) && player.Kept<ReturnProgress>().Accepted;

    int ValueOf(Player player, Condition condition) => condition switch
    {
        Condition.Level => player.Level,
        Condition.Liveness => Get<Liveness>().Of(player),
        Condition.Charge => player.Kept<ReturnProgress>().Charge,
        Condition.LoginDays => player.Kept<ReturnProgress>().LoginDays,
        _ => int.MaxValue,
    };
}
