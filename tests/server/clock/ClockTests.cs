/*
 * Checks the clock of the server: how days and weeks turn, how the Days setting and changes to the
 * machine's clock affect it, and how it keeps step with the client's clock. The tests move time by
 * hand, through TestServer or TestGame, so hours and days pass at once. A Listener added to the
 * server records deeds in the order of their arrival; a restarted server needs a new one. The last
 * test searches the source text for other code that reads the machine's time.
 */
using System.Text.RegularExpressions;
using com.quarn.common.message;
using Server;

namespace Tests.ServerRoom;

public sealed class ClockTests
{
    /// <summary>
    /// The server calls the methods marked On for the type of deed they take. Days and weeks share
    /// one list, so that their order can be compared, too.
    /// </summary>
    sealed class Listener : Feature
    {
        public List<Deed> Heard { get; } = [];
        public List<(long Hunter, long Victim, long Moment)> Kills { get; } = [];

        [On]
        void Kill(Player hunter, Killed deed) => Kills.Add((hunter.Id, deed.Victim.Id, Clock.Now));

        [On]
        void Day(Player player, DayTurned deed) => Heard.Add(deed);

        [On]
        void Week(Player player, WeekTurned deed) => Heard.Add(deed);
    }

    [Fact]
    public void Days_and_weeks_turn_once_for_those_who_play_and_those_who_come_back()
    {
        using var test = new TestServer();
        var listener = test.Server.Features.Add(new Listener());
        var lin = test.Join();
        // The day turns between 11.9 and 12.1 hours after the start: nothing is heard at first,
        // and one DayTurned after the next skip.
        test.Skip(TimeSpan.FromHours(11.9));
        Assert.Empty(listener.Heard);
        test.Skip(TimeSpan.FromHours(.2));
        test.Cut(lin);
        // Who was away for eight days gets a single DayTurned(8) on his return, not eight deeds of
        // one day.
        test.Skip(TimeSpan.FromDays(8));
        test.Join();
        Assert.Equal([new DayTurned(1), new WeekTurned(), new DayTurned(8)], listener.Heard);
    }

    /// <summary>
    /// ahead is the Days setting of the first run; daysBack and zone are what happens to the
    /// machine's clock between runs; stays is how many days ahead of the true date the server must
    /// remain. In the last row it ran 8 days ahead and keeps that date although Days is 0
    /// afterwards.
    /// </summary>
    [Theory]
    [InlineData(0, 1, 0, 0)]        // the date set back for an evening
    [InlineData(0, 0, -12, 0)]      // a journey to the west
    [InlineData(8, 0, 0, 8)]        // once with the clock ahead
    public void No_day_comes_twice_and_none_stays_away(int ahead, int daysBack, int zone, int stays)
    {
        var time = new TestTime();
        var today = time.GetUtcNow().Date;
        using var test = new TestServer(new() { Days = ahead }, keeps: true, time);
        test.Join();
        Restart(daysBack, zone);
        // A negative number of days undoes the first change, so the machine's clock is right again
        // from here on.
        Restart(-daysBack, zone: 0);
        var listener = test.Server.Features.Add(new Listener());
        test.Join();
        Assert.Empty(listener.Heard);
        Assert.Equal(today.AddDays(stays), test.Server.Clock.Wall.Date);
        // After one true day exactly one day must turn, whatever the clock did before.
        test.Restart(meanwhile: () => time.Advance(TimeSpan.FromDays(1)));
        listener = test.Server.Features.Add(new Listener());
        test.Join();
        Assert.Equal([new DayTurned(1)], listener.Heard);

        void Restart(int back, int zone)
        {
            test.Server.Settings = test.Server.Settings with { Days = 0 };
            test.Restart(meanwhile: () =>
            {
                time.SetBack(TimeSpan.FromDays(back));
                time.Zone = TimeZoneInfo.CreateCustomTimeZone("there", TimeSpan.FromHours(zone), null, null);
            });
            int day = test.Server.Ask(() => test.Server.Clock.Today);
            Assert.Equal(DateOnly.FromDateTime(today.AddDays(stays)).DayNumber, day);
        }
    }

    [Fact]
    public void The_days_setting_moves_the_time_that_clients_are_told()
    {
        using var test = new TestServer(new() { Days = 8 });
        var client = test.Connect();
        client.Send(new CGheartbeatClientSend());
        // A new TestTime begins at the same instant as the server's, and no time has passed there,
        // so the sum can be compared exactly.
        Assert.Equal(new TestTime().GetUtcNow().AddDays(8).ToUnixTimeMilliseconds(), client.Expect<GCheartbeatServerBack>().ServerTime);
    }

    [Fact]
    public void Ten_minutes_of_fighting_end_the_same_each_time()
    {
        var first = Fight();
        Assert.Equal(first, Fight());

        static List<object> Fight()
        {
            const int oasis = 1002;
            using var game = TestGame.InWorld(residents: true, level: 60);
            var hunters = game.Server.World.Players.Where(one => Residents.RowOf(one) is { Scene: oasis, Pastime: Pastime.Hunts }).ToList();
            // Puts the player near the first hunter, so that the client's own map entities can be
            // compared as well.
            game.OnServer(me => me.Enter(oasis, hunters[0].Position + new System.Numerics.Vector2(10, 0)));
            game.Until(() => !game.Me.IsLoading);
            var kills = game.Server.Features.Add(new Listener()).Kills;
            game.Pass(600, frame: 1);
            // Without this, two runs in which nobody fought would also be equal.
            Assert.All(hunters, hunter => Assert.True(kills.Count(kill => kill.Hunter == hunter.Id) > 10, $"{hunter.Name} hardly hunts."));
            return [.. kills, .. hunters.Select(one => (one.Sheet[Stat.HP], one.Position)),
                .. EntityManager.Instance.MapCharacter.Keys.Order()];
        }
    }

    [Fact]
    public void Client_and_server_stay_in_step_through_minutes_and_days()
    {
        using var game = TestGame.InWorld();
        long begin = game.Server.Clock.Now;
        game.Pass(60);
        Assert.InRange(game.Server.Clock.Now - begin, 59_999, 60_001);
        game.Skip(TimeSpan.FromDays(8));
        game.Pass(10);
        Assert.InRange(TimeManager.Instance.GetCurrentTime() - game.Server.Clock.Now, -101, 1);     // an answer is read a frame later
        Assert.Null(game.Box);
    }

    [Fact]
    public void Time_goes_on_for_both_when_the_machines_clock_is_set_back()
    {
        using var game = TestGame.InWorld();
        int ticks = 0;
        game.OnServer(_ => game.Server.Clock.Every(1, () => ticks++));
        long server = game.Server.Clock.Now, client = TimeManager.Instance.GetCurrentTime();
        game.SetClockBack(TimeSpan.FromHours(3));
        game.Pass(10);
        Assert.InRange(game.Server.Clock.Now - server, 9_999, 10_001);
        Assert.InRange(TimeManager.Instance.GetCurrentTime() - client, 9_899, 10_101);
        // The tenth tick is due just as the ten seconds end, so it may or may not have come. A
        // timer that followed the machine's clock would stand still for three hours.
        Assert.InRange(ticks, 9, 10);
    }

    [Fact]
    public void Only_the_two_clocks_read_the_time_of_the_machine()
    {
        // Looks at plain text, so a mention in a comment or a string counts as well. Clock.UtcNow
        // doesn't match, because the pattern wants DateTime or DateTimeOffset before the dot.
        var reading = new Regex(@"DateTime(Offset)?\.(UtcNow|Now|Today)|Stopwatch|TickCount");
        var readers = new[] { "client", "engine", "server", "maps", "desktop" }
            .SelectMany(room => Directory.EnumerateFiles(Path.Combine(Pictures.Root(), room), "*.cs", SearchOption.AllDirectories))
            .Where(file => reading.IsMatch(File.ReadAllText(file)));
        Assert.True(!readers.Any(), $"Ask Clock.Machine, Clock.UtcNow or the server's clock in {string.Join(", ", readers)}.");
    }
}
