/*
 * Checks where and in what state a dead player returns after leaving. The servers keep their data,
 * so a restart stands for switching off: afterwards the player must join again and is read through
 * the new client. Each test first moves him away from the start, so that the place where he
 * returns can be told from it.
 */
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
        // He must die a second time, since the revival on the spot has made him alive again.
        test.Do(lin, Kill);

        test.Restart();
        lin = test.Join();

        Assert.True(test[lin].IsAlive);
        Assert.Equal(test[lin].Place!.Scene.Start, test[lin].Position);
        // Free counts the free revivals already used: one by now, and none after the day has
        // turned, which the client is told without asking.
        Assert.Equal(1, test[lin].Kept<Revivals.Counts>().Free);
        test.Skip(TimeSpan.FromDays(1));
        Assert.Equal(0, lin.Hear().OfType<GCPushPlayerCountMsg>().Single().FreeCount);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Who_leaves_a_copy_dead_stands_where_he_stood_before(bool bySwitchingOff)
    {
        const int quietScene = 1001;
        using var test = new TestServer(keeps: true);
        var lin = test.Join();
        test.Do(lin, me => me.Put(me.Position - new System.Numerics.Vector2(0, 9)));
        var before = test[lin].Position;
        test.Do(lin, me => me.Enter(test.Server.Places.OpenCopy(me.Realm, quietScene, seconds: 600)));
        lin.Hear(new CGEnterSceneOk { Flag = 1 });
        test.Do(lin, Kill);
        if (bySwitchingOff)
        {
            test.Restart();
            lin = test.Join();
        }
        else
        {
            test.Do(lin, static me => me.GoBack());
            lin.Hear(new CGEnterSceneOk { Flag = 1 });
        }
        // Both ways out must end alike: at the point 9 away from the start, alive and outside the
        // copy.
        Assert.Equal((before, true, false), (test[lin].Position, test[lin].IsAlive, test[lin].Place!.IsCopy));
    }

    static void Kill(Player me) => me.Server.Features.Get<Blows>().Hurt(me, int.MaxValue, me);
}
