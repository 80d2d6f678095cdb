using com.quarn.common.message;
using Server;

namespace Tests.ServerRoom.Features.Welfare;

public class LivenessTests
{
    [Fact]
    public void Who_stands_on_the_road_that_is_to_be_cleared_reads_so_once_whatever_else_begins_then()
    {
        const int oasis = 1002;
        using var test = new TestServer(new() { Level = 20, Announces = true });
        var lin = test.Join();
        test.Do(lin, me => me.Enter(oasis));
        lin.Hear(new CGEnterSceneOk { Flag = 1 });
        test.Skip(TimeSpan.FromMinutes(30));
        lin.Hear();
        test.Skip(TimeSpan.FromMinutes(30));
        Assert.Single(lin.Hear().OfType<GCPushErrorMsg>(), tip => tip.ErrorCode == Texts.Hunt_Begun);
    }
}
