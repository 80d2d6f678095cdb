namespace Server;

/// <summary>Tells each character once that the day or the week has turned: at midnight, or when it next logs in.</summary>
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

    public static void Turn(Player player)
    {
        var last = player.Kept<LastDay>();
        int before = last.Day, today = player.Server.Clock.Today;
        if (today <= before) return;        // a clock that was set back gives no day twice
        last.Day = today;
        if (before == 0) return;
        if (ServerClock.WeekOf(today) > ServerClock.WeekOf(before)) player.Did(new WeekTurned());
        player.Did(new DayTurned(today - before));
    }
}
