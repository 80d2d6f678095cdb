namespace Server;

/// <summary>Each day's chain of rewards for time online. The minutes of one count from the claim of the one before.</summary>
sealed class OnlineGifts : Feature
{
    /// <summary>Clients count in whole seconds, so they may ask a moment early.</summary>
    const long grace = 2 * TimeSpan.MillisecondsPerSecond;

    [Table("OnlineReward")]
    sealed record GiftRow(int Id, [Column("time")] int Minutes, [Column("itemId")] Goods Reward);

    sealed class OnlineTime
    {
        /// <summary>Milliseconds of earlier visits, and the moment from which this one counts.</summary>
        public long Earned, Since;

        public HashSet<int> Taken = [];
    }

    [On]
    void Claim(Player player, CGGetOnlineGiftMsg wish)
    {
        Call.IfRefused(new GCGetOnlineGiftResult { Result = 0, OnlineId = wish.OnlineId });
        var (time, gift) = (player.Kept<OnlineTime>(), Tables.Get<GiftRow>(wish.OnlineId));
        bool isNext = Tables.All<GiftRow>().FirstOrDefault(row => !time.Taken.Contains(row.Id))?.Id == gift.Id;
        Require(isNext && Earned(time) + grace >= gift.Minutes * TimeSpan.MillisecondsPerMinute, Texts.Claim_NotReached);
        player.ClaimOnce(time.Taken, gift.Id, gift.Reward);
        (time.Earned, time.Since) = (0, Clock.Now);
        player.Send(new GCGetOnlineGiftResult { Result = 1, OnlineId = gift.Id });
    }

    [On] void Begin(Player player, LoggedIn deed) => player.Kept<OnlineTime>().Since = Clock.Now;

    [On]
    void Pause(Player player, LoggedOut deed)
    {
        var time = player.Kept<OnlineTime>();
        (time.Earned, time.Since) = (Earned(time), Clock.Now);
    }

    [On]
    void Renew(Player player, DayTurned deed)
    {
        var time = player.Kept<OnlineTime>();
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

    long Earned(OnlineTime time) => time.Earned + Math.Max(0, Clock.Now - time.Since);
}
