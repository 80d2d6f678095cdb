namespace Server;

/// <summary>
/// Counts the merit that a character gains, by the week and for ever. What he has when he leaves a group is frozen until
/// he has spent a night in another.
/// </summary>
sealed class Merit : Feature
{
    const int seasonedPerLevel = 50;

    [On]
    static void Count(Player player, Gained deed)
    {
        if (deed.Good is not { FillsBag: false, Id: (int)Stat.BangGong, Count: var merit }) return;
        var purse = player.Kept<Purse>();
        foreach (var sum in (ReadOnlySpan<Stat>)[Stat.HistoryBangGong, Stat.WeekBangGong])
            purse.Amounts[sum] = Math.Min(purse[sum] + merit, int.MaxValue);
    }

    /// <summary>He has earned it long before this week.</summary>
    [On]
    static void Season(Player player, Seasoned deed)
    {
        player.Trade(get: Goods.Money(Stat.BangGong, deed.Level * seasonedPerLevel));
        player.Kept<Purse>().Amounts[Stat.WeekBangGong] = 0;
    }

    [On]
    static void BeginWeek(Player player, WeekTurned deed)
    {
        var purse = player.Kept<Purse>();
        player.Did(new MeritWeekEnded(purse[Stat.WeekBangGong]));
        purse.Amounts[Stat.WeekBangGong] = 0;
    }

    [On]
    static void Freeze(Player player, LeftWarGroup deed) => Shift(player.Kept<Purse>(), Stat.BangGong, Stat.FreezeBangGong);

    [On]
    static void Thaw(Player player, DayTurned deed)
    {
        if (player.Kept<Membership>().Group != 0) Shift(player.Kept<Purse>(), Stat.FreezeBangGong, Stat.BangGong);
    }

    static void Shift(Purse purse, Stat from, Stat to) =>
        (purse.Amounts[to], purse.Amounts[from]) = (Math.Min(purse[to] + purse[from], int.MaxValue), 0);
}
