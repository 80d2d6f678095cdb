using com.quarn.common.message;
using Server;

namespace Tests.ServerRoom;

public sealed class BonfireTests : IDisposable
{
    const int fireSeconds = 600;

    readonly TestServer test = new(new() { Level = 40 }, keeps: true);
    RawClient lin;

    public BonfireTests()
    {
        lin = test.Join();
        test.Do(lin, me => test.Server.Features.Get<WarGroups>().Found(me, "Lamps", "One road."));
    }

    public void Dispose() => test.Dispose();

    long Jade => test[lin].Kept<Purse>()[Stat.YuanBao];

    /// <summary>Gives how much the fire adds.</summary>
    int ComeToTheFire()
    {
        lin.Hear(new CGEnterManorMsg());
        return lin.Hear(new CGEnterSceneOk { Flag = 1 }).OfType<GCPushWarGroupExpMsg>().Last().AddOdds;
    }

    [Theory]
    [InlineData("the last one has left")]
    [InlineData("the server has died")]
    public void The_wine_that_he_has_paid_for_warms_him_at_the_next_fire_of_the_day_too(string after)
    {
        test.Do(lin, me => me.Trade(get: Goods.Money(Stat.YuanBao, 100)));
        int plain = ComeToTheFire();
        Assert.Equal(1, lin.Hear(new CGExpDrinkMsg()).OfType<GCExpDrinkResult>().Single().Result);
        if (after == "the last one has left") lin.Hear(new CGExitManorMsg(), new CGEnterSceneOk { Flag = 1 });
        else
        {
            test.Crash();
            lin = test.Join();
        }
        Assert.Equal(plain + 20, ComeToTheFire());
    }

    [Fact]
    public void Whom_the_fire_warms_no_more_it_sells_no_wine()
    {
        test.Do(lin, me => me.Trade(get: Goods.Money(Stat.YuanBao, 100)));
        ComeToTheFire();
        test.Pass(fireSeconds);
        lin.Hear(new CGExitManorMsg(), new CGEnterSceneOk { Flag = 1 });
        ComeToTheFire();
        long before = Jade;
        Assert.Empty(lin.Hear(new CGExpDrinkMsg()).OfType<GCExpDrinkResult>());
        Assert.Equal(before, Jade);
    }
}
