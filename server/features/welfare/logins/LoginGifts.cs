namespace Server;

/// <summary>Counts the days on which a character was there, and gives each number's reward once.</summary>
sealed class LoginGifts : Feature
{
    /// <param name="Id">The days that it takes.</param>
    [Table("CumulativeLogin")]
    sealed record GiftRow(int Id, [Column("itemId")] Goods Reward);

    sealed class LoginDays
    {
        public int Count = 1;
        public HashSet<int> Taken = [];
    }

    [On]
    void Claim(Player player, CGGetLoginGiftMsg wish)
    {
        Call.IfRefused(new GCGetLoginGiftResult { Result = 0, LoginGiftId = wish.LoginGiftId });
        var (days, gift) = (player.Kept<LoginDays>(), Tables.Get<GiftRow>(wish.LoginGiftId));
        Require(days.Count >= gift.Id, Texts.Claim_NotReached);
        player.ClaimOnce(days.Taken, gift.Id, gift.Reward);
        player.Send(new GCGetLoginGiftResult { Result = 1, LoginGiftId = gift.Id });
        Tell(player);       // the last one ends the programme
    }

    [On]
    void Count(Player player, DayTurned deed)
    {
        player.Kept<LoginDays>().Count++;
        Tell(player);
    }

    [Tells(Arrival.Welfare)]
    void Tell(Player player)
    {
        var days = player.Kept<LoginDays>();
        bool isOver = Tables.All<GiftRow>().All(gift => days.Taken.Contains(gift.Id));
        var info = new GCLoginGiftInfo { LoginDay = days.Count, OpenLimit = isOver ? 0 : 1 };
        foreach (int id in days.Taken) info.AddLoginGiftId(id);
        player.Send(info);
    }
}
