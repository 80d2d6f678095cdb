using com.quarn.common.message;

namespace Tests.ServerRoom;

public class OperationRuleTests
{
    const int store = 1100;

    [Fact]
    public void Who_plays_through_midnight_hears_an_activity_end_and_its_next_run_open()
    {
        using var server = new TestServer();
        using var lin = server.Join();
        server.Skip(TimeSpan.FromDays(6));
        Assert.Single(lin.Hear().OfType<GCOperateEnd>(), end => end.Sid == store);
        server.Skip(TimeSpan.FromDays(1));
        Assert.Single(lin.Hear().OfType<GCOperateOpen>(), open => open.Sid == store);
    }
}
