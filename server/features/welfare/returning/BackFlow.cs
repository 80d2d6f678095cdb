/*
 * Adds up liveness over a character's welcome and gives each table row whose threshold the total
 * reaches. CameBack starts the count afresh, DidActivity refreshes today's part, and DayTurned
 * moves that part into the earlier days. The first day turn that finds the welcome over closes the
 * count and mails what was reached but not claimed.
 */
namespace Server;

/// <summary>A chain of rewards for all the liveness that a returning character gathers while it is welcomed.</summary>
sealed class BackFlow : Feature
{
    const int operation = 1102;

    /// <param name="Activity">The liveness that it takes.</param>
    [Table("BackFlow")]
    sealed record StepRow(int Id, int Activity, Rewards Reward);

    sealed class BackFlowProgress
    {
        /// <summary>
        /// Stays true past the end of the welcome until Renew has sent the rest, so that the mail
        /// goes out once.
        /// </summary>
        public bool IsOpen;
        /// <summary>
        /// The total is the sum of both. Count overwrites Today with the day's whole figure, so it
        /// may join EarlierDays only when the day turns, or it would count twice.
        /// </summary>
        public int EarlierDays, Today;
        public HashSet<int> Taken = [];
    }

    [On]
    static void Begin(Player player, CameBack deed)
    {
        var progress = player.Kept<BackFlowProgress>();
        progress.IsOpen = true;
        progress.EarlierDays = 0;
        progress.Today = 0;
        progress.Taken = [];
    }

    [On]
    void Claim(Player player, CGBackFlowReward wish)
    {
        Call.IfRefused(new GCBackFlowRewardResult { Result = 0 });
        var (progress, step) = (player.Kept<BackFlowProgress>(), Tables.Get<StepRow>(wish.Id));
        Require(Get<Comebacks>().IsWelcomed(player), Texts.Operation_Over);
        Require(progress.EarlierDays + progress.Today >= step.Activity, Texts.Claim_NotReached);
        player.ClaimOnce(progress.Taken, step.Id, step.Reward.For(player));
        var result = new GCBackFlowRewardResult { Result = 1 };
        foreach (int id in progress.Taken) result.AddHistory(id);
        player.Send(result);
    }

    [On]
    void Count(Player player, DidActivity deed)
    {
        if (Get<Comebacks>().IsWelcomed(player)) Call.Then(() =>      // when the calendar has counted it
        {
            player.Kept<BackFlowProgress>().Today = Get<Liveness>().Of(player);
            TellProgress(player);
        });
    }

    [On]
    void Renew(Player player, DayTurned deed)
    {
        if (player.Kept<BackFlowProgress>() is not { IsOpen: true } progress) return;
        (progress.EarlierDays, progress.Today) = (progress.EarlierDays + progress.Today, 0);
        // Today's points were added before this test, so those of the last day still count for the
        // mail: 80 from earlier days and 30 from the last make 110, which reaches a step of 100.
        progress.IsOpen = Get<Comebacks>().IsWelcomed(player);
        if (progress.IsOpen) return;
        Get<Mail>().SendUnfetched(player, [.. Tables.All<StepRow>()
            .Where(step => progress.EarlierDays >= step.Activity && !progress.Taken.Contains(step.Id))
            .SelectMany(step => step.Reward.For(player))]);
        TellTimes(player, isOpen: false);
    }

    [Tells(Arrival.Welfare)]
    public void Tell(Player player)
    {
        if (!Get<Comebacks>().IsWelcomed(player)) return;
        TellTimes(player, isOpen: true);
        var push = new GCPushBackFlowConfig();
        foreach (var step in Tables.Pushed<BackFlowConfig>("BackFlow")) push.AddConfig(step);
        player.Send(push);
        TellProgress(player);
    }

    static void TellTimes(Player player, bool isOpen)
    {
        var (comeback, push) = (player.Kept<Comeback>(), new GCPushOperateInfo());
        // Comeback keeps its times until the next return, so the closing record still carries
        // those of the welcome that has ended.
        push.AddOperateInfos(Operations.Record(new(operation, Number: 1, comeback.Start, comeback.End, comeback.End), isOpen));
        player.Send(push);
    }

    void TellProgress(Player player)
    {
        var progress = player.Kept<BackFlowProgress>();
        // StartID takes the first row, so the table must not be empty.
        var push = new GCPushBackFlowData { Activity = progress.EarlierDays + progress.Today, StartID = Tables.All<StepRow>()[0].Id };
        foreach (int id in progress.Taken) push.AddHistory(id);
        player.Send(push);
    }
}
