/*
 * Plays a week on a simulated clock to show that silver due from one group can be claimed after
 * the player has founded another.
 */
using com.quarn.common.message;
using Server;

namespace Tests.ServerRoom;

public sealed class DividendTests
{
    [Fact]
    public void Who_is_between_two_groups_on_Monday_claims_his_weeks_silver_in_the_next()
    {
        using var test = new TestServer();
        var lin = test.Join();
        var groups = test.Server.Features.Get<WarGroups>();
        test.Do(lin, me =>
        {
            var first = groups.Found(me, "Lamps");
            me.Trade(get: Goods.Money(Stat.BangGong, 500));
            groups.Release(first, me);
        });
        test.Skip(TimeSpan.FromDays(7));
        test.Do(lin, me => groups.Found(me, "Wicks"));
        // Two claims go out together and exactly one is answered, so the same week can't be paid
        // twice.
        Assert.Single(lin.Hear(new CGGetAwardMoneyMsg(), new CGGetAwardMoneyMsg()).OfType<GCGetAwardMoneyResult>());
    }
}
