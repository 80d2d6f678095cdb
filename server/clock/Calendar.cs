namespace Server;

/// <summary>
/// Tells each character once that the day or the week has turned: at midnight, or when it next logs in. What a character has or
/// may do each day begins anew by this alone.
/// </summary>
static class Calendar
{
    sealed class LastDay
    {
        public int Day;
    }

    public static void Watch(GameServer server)
    {
        var clock = server.Clock;
        clock.At(clock.MomentOf(clock.Wall.Date.AddDays(1)), () =>
        {
            foreach (var player in server.World.Players) server.Call.Then(() => Turn(player));
            Watch(server);
        });
    }

    /// <summary>On which he was last in the world. While a day begins for him, that is still the one before.</summary>
    public static int LastDayOf(Player player) => player.Kept<LastDay>().Day;

    public static void Turn(Player player)
    {
        var last = player.Kept<LastDay>();
        int before = last.Day, today = player.Server.Clock.Today;
        if (before > 0 && today > before)
        {
            if (ServerClock.WeekOf(today) > ServerClock.WeekOf(before)) player.Did(new WeekTurned());
            player.Did(new DayTurned(today - before));
        }
        last.Day = today;       // also back, where the clock of an earlier version has run ahead
    }
}
