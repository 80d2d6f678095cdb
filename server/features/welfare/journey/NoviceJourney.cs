/*
 * Handlers for levelling, training, forging and the like all end in Count, which raises a counter
 * for the kind of deed, or only reports a level, and Claim measures a task against that number.
 * DayOf starts the journey when it is first asked, and the rest hangs on its answer: whether deeds
 * count, which tasks may be claimed and when the end has come. Turn then mails what was earned and
 * not claimed.
 */
namespace Server;

/// <summary>Counts what a character does in its first days, and rewards the tasks of each day that has begun.</summary>
sealed class NoviceJourney : Feature
{
    const int operation = 909, lengthInDays = 90909;       // the latter is a setting

    enum Kind { Level = 1, Activity, Strengthen, Skill, Pet, Forge, Wash, Refine, IdentityLevel, IdentityTraining }

    [Table("Journey")]
    sealed record TaskRow(int Id, int Day, Kind Type, int TypeParam, Rewards Reward);

    sealed class JourneyProgress
    {
        public int FirstDay;
        public Dictionary<Kind, int> Counts = [];
        public HashSet<int> Taken = [];
    }

    [On] void Rise(Player player, Levelled deed) => Count(player, Kind.Level, 0);
    [On] void Rise(Player player, RoseInIdentity deed) => Count(player, Kind.IdentityLevel, 0);
    [On] void Join(Player player, DidActivity deed) => Count(player, Kind.Activity, deed.Times);
    [On] void Learn(Player player, SkillRaised deed) => Count(player, Kind.Skill);
    [On] void Train(Player player, TrainedPet deed) => Count(player, Kind.Pet, deed.Times);
    [On] void Train(Player player, TrainedOutfit deed) => Count(player, Kind.IdentityTraining);
    [On] void Forge(Player player, Forged deed) => Count(player, Kind.Forge);

    [On]
    void Improve(Player player, ChangedPiece deed)
    {
        if (deed.Action == PieceAction.Strengthen) Count(player, Kind.Strengthen, deed.Times);
        if (deed.Action == PieceAction.Wash) Count(player, Kind.Wash, deed.Times);
        if (deed.Action == PieceAction.Refine) Count(player, Kind.Refine, deed.Times);
    }

    [On]
    void Claim(Player player, CGGetJourneyReward wish)
    {
        Call.IfRefused(new GCGetJourneyRewardResult { Result = 0, Sid = wish.Sid });
        var task = Tables.Get<TaskRow>(wish.Sid);
        Require(IsUnderWay(player), Texts.Operation_Over);
        // The day holds back the claim and not the counting, so deeds done earlier count for a
        // later day's task.
        Require(task.Day <= DayOf(player), Texts.Journey_DayNotBegun);
        // Tasks of one kind share a counter and a claim uses none of it up: a count of 5 meets
        // both 3 and 5.
        Require(Progress(player, task.Type) >= task.TypeParam, Texts.Claim_NotReached);
        player.ClaimOnce(player.Kept<JourneyProgress>().Taken, task.Id, task.Reward.For(player));
        player.Send(new GCGetJourneyRewardResult { Result = 1, Sid = task.Id });
    }

    /// <summary>A new day may light the red point, and the day after the last ends the journey.</summary>
    [On]
    void Turn(Player player, DayTurned deed)
    {
        // The left side is the day number before this turn, so a journey that was over by then
        // isn't mailed twice. With a length of 7, a return on day 9 after 2 days gives 7 and goes
        // on; the next day's turn gives 9 and stops.
        if (DayOf(player) - deed.DaysPassed > Tables.Setting<int>(lengthInDays)) return;
        if (!IsUnderWay(player))
        {
            var taken = player.Kept<JourneyProgress>().Taken;
            Get<Mail>().SendUnfetched(player, [.. Tables.All<TaskRow>()
                .Where(task => Progress(player, task.Type) >= task.TypeParam && !taken.Contains(task.Id))
                .SelectMany(task => task.Reward.For(player))]);
        }
        TellAll(player);
    }

    [Tells(Arrival.Welfare)]
    void Tell(Player player)
    {
        if (IsUnderWay(player)) TellAll(player);
    }

    void TellAll(Player player)
    {
        // Needs FirstDay to be set, which both callers see to by asking IsUnderWay or DayOf first.
        var journey = player.Kept<JourneyProgress>();
        var firstMidnight = DateOnly.FromDayNumber(journey.FirstDay).ToDateTime(TimeOnly.MinValue);
        long start = new DateTimeOffset(firstMidnight, TimeSpan.Zero).ToUnixTimeMilliseconds();     // clients add the zone to their now
        // The midnight after the last day: 7 days from day 100 end as day 107 begins, when DayOf
        // gives 8.
        long end = Clock.MomentOf(firstMidnight.AddDays(Tables.Setting<int>(lengthInDays)));
        var times = new GCPushOperateInfo();
        times.AddOperateInfos(Operations.Record(new(operation, Number: 1, start, end, end), IsUnderWay(player)));
        player.Send(times);
        // Once it is over, the state of the operation is all that the client gets.
        if (!IsUnderWay(player)) return;
        var push = new GCPushJourneyInfo();
        foreach (var tasks in Tables.All<TaskRow>().GroupBy(task => task.Type))
        {
            var info = new JourneyInfo { Type = (int)tasks.Key, Param = Progress(player, tasks.Key) };
            foreach (var task in tasks.Where(task => journey.Taken.Contains(task.Id))) info.AddOwnId(task.Id);
            push.AddInfo(info);
        }
        player.Send(push);
    }

    /// <param name="more">0 for a level, which is read and not counted.</param>
    void Count(Player player, Kind kind, int more = 1)
    {
        // Residents are tested first, so that a deed of theirs doesn't start a journey through
        // DayOf.
        if (player.IsResident || !IsUnderWay(player)) return;
        if (more > 0) player.Kept<JourneyProgress>().Counts[kind] = Progress(player, kind) + more;
        player.Send(new GCUpdateJourneyParam { Type = (int)kind, Param = Progress(player, kind) });
    }

    static int Progress(Player player, Kind kind) => kind switch
    {
        Kind.Level => player.Level,
        Kind.IdentityLevel => player.Kept<Identity>().Level,
        _ => player.Kept<JourneyProgress>().Counts.GetValueOrDefault(kind),
    };

    bool IsUnderWay(Player player) => DayOf(player) <= Tables.Setting<int>(lengthInDays);

    /// <summary>From 1, on the day that it is first asked.</summary>
    int DayOf(Player player)
    {
        var journey = player.Kept<JourneyProgress>();
        // 0 stands for a journey not begun, so even a mere question from IsUnderWay sets the first
        // day.
        if (journey.FirstDay == 0) journey.FirstDay = Clock.Today;
        return Clock.Today - journey.FirstDay + 1;
    }
}
