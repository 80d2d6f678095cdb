namespace Server;

/// <summary>A character has logged in after a week or more away.</summary>
sealed record CameBack : Deed;

/// <summary>The two weeks after a character's return.</summary>
sealed class Comeback
{
    public long Start, End;
}

/// <summary>Notices who returns after a long time.</summary>
sealed class Comebacks : Feature
{
    const int daysAway = 7, daysOfWelcome = 14;

    public bool IsWelcomed(Player player) => Clock.Now < player.Kept<Comeback>().End;

    /// <summary>Who stands in the world at midnight hasn't been away.</summary>
    [On]
    void Notice(Player player, DayTurned deed)
    {
        if (deed.DaysPassed < daysAway || player.Place is not null || player.IsResident || IsWelcomed(player)) return;
        var comeback = player.Kept<Comeback>();
        (comeback.Start, comeback.End) = (Clock.Now, Clock.MomentOf(Clock.Wall.Date.AddDays(daysOfWelcome)));
        player.Did(new CameBack());
    }
}
