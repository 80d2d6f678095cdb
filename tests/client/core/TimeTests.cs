using Engine;

namespace Tests.ClientRoom;

public class TimeTests : IDisposable
{
    public void Dispose()
    {
        TimeManager.setServerTime(0, "");
        TimeManager.serverTimeZone = 0;
    }

    [Fact]
    public void The_servers_clock_and_zone_rule_and_a_broken_zone_changes_nothing()
    {
        var time = TimeManager.Instance;
        TimeManager.setServerTime(TimeManager.GetLocalTime() + 3_600_000, "8");
        Assert.Equal(3_600_000, time.GetCurrentTime() - TimeManager.GetLocalTime(), 100d);
        Assert.Equal(9, (time.CurrentTimeWithTimezone - DateTime.UtcNow).TotalHours, 3);
        Assert.Throws<FormatException>(() => TimeManager.setServerTime(5, "east"));
        Assert.Equal(9, (time.ToServerLocalTime(time.GetCurrentTime()) - DateTime.UtcNow).TotalHours, 3);
        Assert.Equal(10, time.GetResidueSeconds(time.GetUnix() + 86_400 + 10), 1d);
        Assert.Equal(-1, time.GetResidueSeconds(time.GetUnix() - 5));
    }

    [Fact]
    public void A_cool_down_shrinks_to_nothing()
    {
        var cooling = new CDInstance();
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
        game.Frames(9, .1f);
        Assert.False(node.Active);
        game.Frames(3, .1f);
        Assert.True(node.Active);
    }
}
