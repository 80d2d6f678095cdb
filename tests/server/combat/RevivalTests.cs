using com.quarn.common.message;
using Server;

namespace Tests.ServerRoom;

public sealed class RevivalTests
{
    [Fact]
    public void Who_leaves_dead_comes_back_alive_at_the_safe_point_and_his_free_revivals_return_with_the_day()
    {
        const int onTheSpot = 1;
        using var test = new TestServer(keeps: true);
        var lin = test.Join();
        test.Do(lin, me => me.Put(me.Position + new System.Numerics.Vector2(0, 9)));
        test.Do(lin, Kill);
        lin.Hear(new CGRebornThere { Type = onTheSpot });
        test.Do(lin, Kill);

        test.Restart();
        lin = test.Join();

        Assert.True(test[lin].IsAlive);
        Assert.Equal(test[lin].Place!.Scene.Start, test[lin].Position);
        Assert.Equal(1, test[lin].Kept<Revivals.Counts>().Free);
        test.Skip(TimeSpan.FromDays(1));
        Assert.Equal(0, lin.Hear().OfType<GCPushPlayerCountMsg>().Single().FreeCount);

        void Kill(Player me) => test.Server.Features.Get<Blows>().Hurt(me, int.MaxValue, me);
    }
}
