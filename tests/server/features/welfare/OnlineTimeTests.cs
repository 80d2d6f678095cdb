/*
 * Crashes the server and reads from the online gift's clock how much of the time played was kept.
 */
using com.quarn.common.message;

namespace Tests.ServerRoom.Features.Welfare;

public class OnlineTimeTests
{
    [Fact]
    public void A_crash_costs_hardly_a_minute_of_the_time_online()
    {
        using var test = new TestServer(keeps: true);
        test.Join();
        test.Pass(4 * 60 + 30);
        test.Crash();
        // The hour offline must not count: of 4.5 minutes played, between 4 and 4.6 are expected.
        test.Skip(TimeSpan.FromHours(1));
        using var lin = test.Connect();
        lin.Play("Lin");
        long time = lin.Hear(new CGEnterSceneOk { Flag = 1 }).OfType<GCOnlineGiftInfo>().Last().GetTime;
        Assert.InRange(TimeSpan.FromMilliseconds(time).TotalMinutes, 4, 4.6);
    }
}
