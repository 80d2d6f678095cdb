/*
 * Checks the server clock, cool-downs, delays and the texts made from times. The constructor puts
 * a TestTime behind Clock, and Dispose restores the system clock and a neutral server time and
 * zone, since all of these are static and would leak into other tests.
 */
using Engine;

namespace Tests.ClientRoom;

public class TimeTests : IDisposable
{
    public TimeTests() => Clock.Machine = new TestTime();

    public void Dispose()
    {
        Clock.Machine = TimeProvider.System;
        TimeManager.setServerTime(0, "");
        TimeManager.serverTimeZone = 0;
    }

    [Fact]
    public void The_servers_clock_and_zone_rule_and_a_broken_zone_changes_nothing()
    {
        var time = TimeManager.Instance;
        TimeManager.setServerTime(TimeManager.GetLocalTime() + 3_600_000, "8");
        Assert.Equal(3_600_000, time.GetCurrentTime() - TimeManager.GetLocalTime(), 100d);
        // One hour ahead of the local clock plus zone 8 makes 9 hours.
        Assert.Equal(9, (time.CurrentTimeWithTimezone - Clock.UtcNow).TotalHours, 3);
        // Zones that are no number, too large or NaN, then times at or beyond the edge of what a
        // date can hold. In the last two the zone is valid, so it is the time that must be
        // refused.
        foreach (var (now, zone) in (ReadOnlySpan<(long, string)>)[(5, "east"), (5, "1e300"), (5, "NaN"),
            (253_402_300_799_999, "0"), (long.MinValue, "0")])
            TimeManager.setServerTime(now, zone);
        Assert.Equal(9, (time.ToServerLocalTime(time.GetCurrentTime()) - Clock.UtcNow).TotalHours, 3);
        // Whole days are dropped: a day and 10 seconds ahead leaves 10. A moment that has passed
        // gives -1, however long ago it was.
        Assert.Equal(10, time.GetResidueSeconds(time.GetUnix() + 86_400 + 10), 1d);
        Assert.Equal(-1, time.GetResidueSeconds(time.GetUnix() - 5));
    }

    [Fact]
    public void An_answer_that_waited_while_the_machine_slept_doesnt_set_the_clock_back()
    {
        using var game = TestGame.InWorld();
        // The answer carries a time 31 seconds old. Taking it over would set the client back by as
        // much, far outside the one second allowed below.
        game.OnServer(me => me.Send(new com.quarn.common.message.GCheartbeatServerBack
        {
            ServerTime = game.Server.Clock.Now - 31_000, Timezone = game.Server.Clock.Zone,
        }));
        game.Frames(10);
        Assert.Equal(game.Server.Clock.Now, TimeManager.GetTimeStamp(), 1000d);
    }

    [Fact]
    public void A_cool_down_shrinks_to_nothing()
    {
        var cooling = new CDInstance();
        // 5 of 10 seconds are left, hence a progress of one half. ContinueCD takes the moment of
        // the end instead, here one millisecond ago.
        cooling.StartCD(5000, 10_000);
        Assert.True(cooling.IsCD());
        Assert.Equal(.5f, cooling.GetCDProgress(), .01f);
        cooling.ContinueCD(TimeManager.GetTimeStamp() - 1, 10_000);
        Assert.Equal((false, 0), (cooling.IsCD(), cooling.GetCDProgress()));
    }

    [Fact]
    public void A_delayed_node_appears_after_its_time()
    {
        using var game = TestGame.Start();
        var node = new Node("late");
        node.Add<Delay>();
        // After .9 seconds the node is still hidden; after 1.2 it has appeared.
        game.Frames(9, .1f);
        Assert.False(node.Active);
        game.Frames(3, .1f);
        Assert.True(node.Active);
    }

    [Fact]
    public void Spans_and_moments_become_texts()
    {
        using var game = TestGame.Start(new() { Languages = "English" });
        (int Id, string Text)[] texts =
            [(8406, "d"), (8407, "h"), (8408, "m"), (309, "{0}s"), (8584, " months"), (8586, " hours"), (8587, " minutes")];
        // A message row points through ChineseId to a translation row, whose English column gives
        // the text.
        TestGame.PutRows<MessagePrototype>(string.Concat(texts.Select(t => $"<row id='{t.Id}' ChineseId='{t.Id}'/>")));
        TestGame.PutRows<TranslatePrototype>(string.Concat(texts.Select(t => $"<row id='{t.Id}' English='{t.Text}'/>")));
        var time = TimeManager.Instance;
        const long minute = 60_000, hour = 60 * minute, day = 24 * hour;
        long now = time.GetCurrentTime();
        // Units are rounded down: 3 days stay 72 hours, 40 days are 1 month, half a minute is 0
        // minutes. The extra millisecond keeps each span from falling just short of its boundary.
        Assert.Equal(["72 hours", "1 months", "0 minutes"],
            new[] { 3 * day, 40 * day, 30_000 }.Select(ago => time.GetTimeDiff(now - ago - 1)));
        Assert.Equal("1d2h", time.GetLeftTime(now + day + 2 * hour + 5 * minute, false, false));
        // The first flag adds the minutes; 4 and a half of them show as 4.
        Assert.Equal("1d2h4m", time.GetLeftTime(now + day + 2 * hour + 5 * minute - 30_000, true, false));
        Assert.Equal(("", "00 : 00", "04:59"),
            (time.GetLeftTime(now - day, true, true), time.GetResidueTimeFormat(-1), time.GetResidueTimeFormat(5 * minute - 1)));
        Assert.Equal(("0d 0h 0m", "1d 1h 1m"), (time.GetTimeFormat(-5), time.GetTimeFormat(day + hour + minute)));
        Assert.Equal("1970-1-2 3:4:5", time.GetTimeSecondFormat(day + 3 * hour + 4 * minute + 5000));
    }

    [Theory]
    [InlineData(1, 13)]
    [InlineData(7, 14)]
    public void A_moment_reads_as_on_the_players_own_clock_of_that_day(int month, int hour)
    {
        using var game = TestGame.Start();
        // A transition's time of day must carry the date 1 January of year 1, or the rule can't be
        // created.
        var twoOClock = new DateTime(1, 1, 1, 2, 0, 0);
        var summer = TimeZoneInfo.AdjustmentRule.CreateAdjustmentRule(DateTime.MinValue.Date, DateTime.MaxValue.Date, TimeSpan.FromHours(1),
            TimeZoneInfo.TransitionTime.CreateFixedDateRule(twoOClock, 4, 1),
            TimeZoneInfo.TransitionTime.CreateFixedDateRule(twoOClock, 10, 1));
        Clock.Machine = new TestTime
        {
            Zone = TimeZoneInfo.CreateCustomTimeZone("road", TimeSpan.FromHours(1), null, null, null, [summer])
        };
        // 12:03 UTC reads as 13:03 in January, and as 14:03 in July, when summer time adds an
        // hour. The offset has to come from the moment's own date, not from today's.
        long moment = new DateTimeOffset(2026, month, 5, 12, 3, 0, TimeSpan.Zero).ToUnixTimeMilliseconds();
        Assert.Equal(($"2026-{month}-5 {hour}:3:0", $"2026-0{month}-05 {hour}:03:00"),
            (TimeManager.Instance.GetTimeSecondFormatNew(moment), TimeManager.Instance.GetSDKNeedTime(moment)));
    }
}
