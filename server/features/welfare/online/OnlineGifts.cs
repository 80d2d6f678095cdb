namespace Server;

/// <summary>Each day's chain of rewards for time online. The minutes of one count from the claim of the one before.</summary>
sealed class OnlineGifts : Feature
{
    /// <summary>Clients count in whole seconds, so they may ask a moment early.</summary>
    const long grace = 2 * TimeSpan.MillisecondsPerSecond;

    const double secondsBetweenNotes = 60;

    [Table("OnlineReward")]
    sealed record GiftRow(int Id, [Column("time")] int Minutes, [Column("itemId")] Goods Reward);

    sealed class OnlineTime
    {
        /// <summary>Milliseconds of earlier visits, and the moment from which this one counts.</summary>
        public long Earned, Since;

        public HashSet<int> Taken = [];
    }

    /// <summary>So that hardly a minute is lost with the server.</summary>
    protected internal override void Start() => Clock.Every(secondsBetweenNotes, () =>
    {
        foreach (var player in World.Players.Where(player => !player.IsResident && player.Place is not null)) Note(player);
    });

    [On]
    void Claim(Player player, CGGetOnlineGiftMsg wish)
    {
        Call.IfRefused(new GCGetOnlineGiftResult { Result = 0, OnlineId = wish.OnlineId });
        var (time, gift) = (player.Kept<OnlineTime>(), Tables.Get<GiftRow>(wish.OnlineId));
        Require(gift == Next(time) && IsEarned(gift, Earned(time)), Texts.Claim_NotReached);
        player.ClaimOnce(time.Taken, gift.Id, gift.Reward);
        (time.Earned, time.Since) = (0, Clock.Now);
        player.Send(new GCGetOnlineGiftResult { Result = 1, OnlineId = gift.Id });
    }

    [On] void Begin(Player player, LoggedIn deed) => player.Kept<OnlineTime>().Since = Clock.Now;

    [On] void Pause(Player player, LoggedOut deed) => Note(player);

    [On]
    void Renew(Player player, DayTurned deed)
    {
        var time = player.Kept<OnlineTime>();
        long earned = player.Place is null ? time.Earned : Earned(time);
        if (Next(time) is { } gift && IsEarned(gift, earned)) Get<Mail>().SendUnfetched(player, gift.Reward);
        (time.Earned, time.Since, time.Taken) = (0, Clock.Now, []);
        Tell(player);
    }

    [Tells(Arrival.Welfare)]
    void Tell(Player player)
    {
        var time = player.Kept<OnlineTime>();
        var info = new GCOnlineGiftInfo { GetTime = Earned(time), OpenLimit = 1 };
        foreach (int id in time.Taken) info.AddOnlineReward(new() { OnlineId = id });
        player.Send(info);
    }

    void Note(Player player)
    {
        var time = player.Kept<OnlineTime>();
        (time.Earned, time.Since) = (Earned(time), Clock.Now);
    }

    GiftRow? Next(OnlineTime time) => Tables.All<GiftRow>().FirstOrDefault(row => !time.Taken.Contains(row.Id));

    static bool IsEarned(GiftRow gift, long time) => time + grace >= gift.Minutes * TimeSpan.MillisecondsPerMinute;

    long Earned(OnlineTime time) => time.Earned + Math.Max(0, Clock.Now - time.Since);
}
