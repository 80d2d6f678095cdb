using com.quarn.common.message;
using Server;
using Tests.ClientRoom.Features.Welfare;

namespace Tests.ClientRoom.Features.Activities;

public class ExchangeTests
{
    const int id = PreferenceModule.PropExchange, paper = 65601, wick = 65602, horse = 101, chest = 102, daily = 103, forVips = 106;

    static PreferenceLogicItemExchange Exchange => PreferenceManager.Instance.GetLogic<PreferenceLogicItemExchange>(id)!;

    public static PreferenceNodeStyleF Open(TestGame game) => game.OpenOffer<PreferenceNodeStyleF>(id);

    static int Taken(int offer) => PreferenceModule.Instance.GetPropExchangeProgress(offer)!.ExchangeNum;

    static EnumGameRewardState StateOf(int offer) => Exchange.GetAllData().First(data => data.TempletInfo.Id == offer).GetRewardState();

    static TestGame WithPlenty()
    {
        var game = TestGame.InWorld(level: 30);
        game.OnServer(me => me.Trade(get: Goods.Item(paper, 100) + Goods.Item(wick, 100)));
        game.Until(() => PreferenceManager.Instance.ContainLogic(id));
        return game;
    }

    [Fact]
    public void He_swaps_until_his_limit_and_only_daily_limits_return()
    {
        using var game = WithPlenty();
        var page = Open(game);
        Assert.Equal(("=", "+"), (page.Says("table/0/sprBg/grid/1/InfoLabel"), page.Says("table/0/sprBg/grid/3/InfoLabel")));
        long before = game.Me.Kept<Bag>().Count(paper);
        for (int i = 0; i < 5; i++)
        {
            game.Click(page, "table/0/sprBg/btnGetReward");
            game.Pass(.5);
        }
        foreach (int refused in (int[])[horse, chest, daily, forVips]) PreferenceModule.SendMsgPropExchange(refused);
        game.Pass(.5);
        Assert.Equal((3, 2, before - 3 * 8 - 2 * 3), (Taken(chest), Taken(daily), game.Me.Kept<Bag>().Count(paper)));
        Assert.DoesNotContain(Exchange.GetAllData(), offer => offer.TempletInfo.Id == forVips);

        game.Skip(TimeSpan.FromDays(1));
        game.Until(() => Taken(daily) == 0);
        Assert.Equal(EnumGameRewardState.Finish, StateOf(chest));
    }

    [Fact]
    public void Foes_leave_what_the_exchange_asks_for()
    {
        const int wolf = 2001, kills = 11;
        using var game = TestGame.InWorld(level: 30);
        var found = game.OnServer(me =>
        {
            var foe = me.Place!.Spawn(wolf, me.Position);
            for (int i = 0; i < kills; i++) me.Did(new Killed(foe));
            return me.Place.Near<Drop>(me.Position, 20).Select(drop => drop.Good.Id).ToHashSet();
        });
        Assert.Superset(new HashSet<int> { paper, wick }, found);
    }

    [Fact]
    public void An_offer_is_over_when_the_realms_stock_is_gone()
    {
        using var game = WithPlenty();
        game.OnServer(me => me.Send(new GCUpdateTotalNum { Id = chest, ServerNum = 40 }));
        game.Until(() => StateOf(chest) == EnumGameRewardState.Finish);
    }
}
