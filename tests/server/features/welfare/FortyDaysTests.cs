using com.quarn.common.message;
using Server;

namespace Tests.ServerRoom.Features.Welfare;

public class FortyDaysTests
{
    const int days = 40;

    [Fact]
    public void Who_asks_for_everything_twice_a_day_gets_each_reward_once()
    {
        var granted = Live();
        Assert.Equal(days, granted[nameof(GCGetRegisterResult)]);
        Assert.Equal(5 + 2, granted[nameof(GCGetCumuRegisterResult)]);      // a whole cycle, and twelve days of the next
        Assert.Equal(14, granted[nameof(GCGetLoginGiftResult)]);
        Assert.Equal(days * 8, granted[nameof(GCGetOnlineGiftResult)]);
        Assert.Equal(days * 10, granted[nameof(GCGetMoneyTreeResult)]);
        Assert.Equal(days, granted[nameof(GCRefreshDailyGift)]);
        Assert.Equal(2 * 30, granted[nameof(GCReceiveWelfare)]);
        Assert.Equal(days, granted[nameof(GCGetActBoxResult)]);
        Assert.Equal(days * 2, granted[nameof(GCActivenessAwardResult)]);
    }

    /// <returns>How many rewards each kind of answer has granted.</returns>
    public static Dictionary<string, int> Live()
    {
        using var server = new TestServer();
        var client = server.Join();
        List<PacketDistributed> heard = [];
        server.Do(client, me =>
        {
            me.Trade(get: Goods.Money(Stat.LockYuanBao, 10_000));
            foreach (int card in (int[])[1, 2]) me.Did(new Recharged(server.Server.Tables.Get<ChargeRow>(card), Offer: 0));
        });
        for (int day = 0; day < days; day++, SkipToMorning())
        {
            AskTwice(28, id => new CGGetRegisterMsg { RegisterId = id });
            AskTwice(5, id => new CGGetCumuRegisterMsg { RegisterId = id });
            AskTwice(14, id => new CGGetLoginGiftMsg { LoginGiftId = id });
            AskTwice(10, _ => new CGGetMoneyTreeMsg());
            AskTwice(2, id => new CGReceiveWelfare { Sid = id });
            AskTwice(1, _ => new CGReceiveDailyGift { Sid = -1 });
            server.Do(client, me => me.Did(new DidActivity(Id: 1, Times: 10)));
            AskTwice(3, id => new CGGetActBoxMsg { ActId = id });
            AskTwice(5, id => new CGGetActivenessAwardMsg { AwardId = id });
            for (int gift = 0; gift < 8; gift++)
            {
                server.Skip(TimeSpan.FromMinutes(30));
                AskTwice(8, id => new CGGetOnlineGiftMsg { OnlineId = id });
            }
        }
        return heard.Where(answer => answer.GetType().GetProperty("Result")?.GetValue(answer) is 1)
            .CountBy(answer => answer.GetType().Name).ToDictionary();

        void AskTwice(int rows, Func<int, PacketDistributed> wish) =>
            heard.AddRange(client.Hear([.. Enumerable.Range(1, rows).SelectMany(id => new[] { wish(id), wish(id) })]));

        void SkipToMorning() => server.Skip(server.Server.Clock.Wall.Date.AddDays(1).AddHours(8) - server.Server.Clock.Wall);
    }
}
