/*
 * Gives each character its own cycle, as long as the table of days, in which it signs today, makes
 * up missed days and claims prizes for the number signed. Sign, MakeUp, ClaimPrize and Tell fetch
 * the cycle through CycleOf, which starts it on first use and rolls it over once it has run out.
 * Sign and MakeUp both go through Give, which books the day in Days, the set that prizes are
 * measured by.
 */
namespace Server;

/// <summary>The sign-in: a cycle with a reward for each day, counted from a character's first, and prizes for many days.</summary>
sealed class SignIns : Feature
{
    const int freeMakeUps = 3, daysMissedBySeasoned = 2;

    [Table("Register")]
    sealed record DayRow(int Id, [Column("itemId")] Goods Reward);

    [Table("CumulativeRegister")]
    sealed record PrizeRow(int Id, [Column("param")] int Days, [Column("itemId")] Goods Reward);

    sealed class SignInCycle
    {
        /// <summary>
        /// FirstDay is a day number of Clock.Today, and 0 means that no cycle has begun. MadeUp
        /// counts the days made up in this cycle.
        /// </summary>
        public int FirstDay, MadeUp;
        public long LastSigned;
        public HashSet<int> Days = [], Prizes = [];
    }

    [On]
    void Sign(Player player, CGGetRegisterMsg wish)
    {
        Call.IfRefused(new GCGetRegisterResult { Result = 0, RegisterId = wish.RegisterId });
        var cycle = CycleOf(player);
        Require(wish.RegisterId == Today(cycle), Texts.Claim_NotReached);
        Give(player, cycle, wish.RegisterId);
        cycle.LastSigned = Clock.Now;
        player.Send(new GCGetRegisterResult { Result = 1, RegisterId = wish.RegisterId });
    }

    [On]
    void MakeUp(Player player, CGGetRetroactiveMsg wish)
    {
        Call.IfRefused(new GCGetRetroactiveResult { Result = 0, RegisterId = wish.RegisterId });
        var cycle = CycleOf(player);
        // Only the latest gap can be filled, so they close backwards: on day 5 with 1 and 4
        // signed, 3 comes first and then 2. This relies on the rows being in order of Id.
        int latestMissed = Tables.All<DayRow>().LastOrDefault(day => day.Id < Today(cycle) && !cycle.Days.Contains(day.Id))?.Id ?? 0;
        Require(cycle.MadeUp < freeMakeUps && wish.RegisterId == latestMissed, Texts.Claim_NotReached);
        Give(player, cycle, latestMissed);
        cycle.MadeUp++;
        player.Send(new GCGetRetroactiveResult { Result = 1, RegisterId = latestMissed });
    }

    [On]
    void ClaimPrize(Player player, CGGetCumuRegisterMsg wish)
    {
        Call.IfRefused(new GCGetCumuRegisterResult { Result = 0, RegisterId = wish.RegisterId });
        var (cycle, prize) = (CycleOf(player), Tables.Get<PrizeRow>(wish.RegisterId));
        // Days made up count like those signed in time.
        Require(cycle.Days.Count >= prize.Days, Texts.Claim_NotReached);
        player.ClaimOnce(cycle.Prizes, prize.Id, prize.Reward);
        player.Send(new GCGetCumuRegisterResult { Result = 1, RegisterId = prize.Id });
    }

    /// <summary>
    /// Setting the first day two days back puts a fresh character on day 3, with days 1 and 2 open
    /// to be made up.
    /// </summary>
    [On] void Season(Player player, Seasoned deed) => player.Kept<SignInCycle>().FirstDay = Clock.Today - daysMissedBySeasoned;

    [On] void Renew(Player player, DayTurned deed) => Tell(player);

    [Habit]
    static void SignDaily(Player resident, GCRegisterInfo heard)
    {
        // Day and list come from the same message, so once the day is listed a further message
        // brings no second wish.
        if (!heard.registerDayList.Contains(heard.WeekDay)) resident.Ask(new CGGetRegisterMsg { RegisterId = heard.WeekDay });
    }

    [Tells(Arrival.Welfare)]
    void Tell(Player player)
    {
        var cycle = CycleOf(player);
        var info = new GCRegisterInfo
        {
            WeekDay = Today(cycle), LastRegisterTime = cycle.LastSigned,
            GetRetroactiveNum = freeMakeUps - cycle.MadeUp, RegisterNum = cycle.Days.Count,
        };
        foreach (int day in cycle.Days) info.AddRegisterDay(day);
        foreach (int prize in cycle.Prizes) info.AddCumuRegisterDay(prize);
        player.Send(info);
    }

    void Give(Player player, SignInCycle cycle, int day) => player.ClaimOnce(cycle.Days, day, Tables.Get<DayRow>(day).Reward);

    /// <summary>
    /// Counts from 1, and a first day that lies ahead also gives 1.
    /// </summary>
    int Today(SignInCycle cycle) => Math.Max(0, Clock.Today - cycle.FirstDay) + 1;

    SignInCycle CycleOf(Player player)
    {
        var cycle = player.Kept<SignInCycle>();
        if (cycle.FirstDay == 0) cycle.FirstDay = Clock.Today;
        // Moves on by whole cycles, so the days keep their rhythm after a long absence: with 30
        // rows, a first day of 100 and today 165, two cycles are over, the new one began on 160
        // and today is its day 6.
        int length = Tables.All<DayRow>().Count, over = (Clock.Today - cycle.FirstDay) / length;
        if (over > 0)
        {
            // Prizes reached but not claimed are mailed before the sets that tell of them are
            // emptied.
            Get<Mail>().SendUnfetched(player, [.. Tables.All<PrizeRow>()
                .Where(prize => cycle.Days.Count >= prize.Days && !cycle.Prizes.Contains(prize.Id)).SelectMany(prize => prize.Reward)]);
            cycle.FirstDay += over * length;
            cycle.MadeUp = 0;
            cycle.Days = [];
            cycle.Prizes = [];
        }
        return cycle;
    }
}
