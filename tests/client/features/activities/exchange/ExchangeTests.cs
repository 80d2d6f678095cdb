/*
 * Checks the item exchange from the page's buttons down to the server's counts. WithPlenty
 * prepares a player who can pay, Open shows the page, and Taken and StateOf read the client's view
 * of one offer. Requests sent through PreferenceModule skip the page, which shows that the server
 * keeps the limits itself. Offers are named by id in requests but by row in clicks, and a row can
 * change when the page is opened again.
 */
using com.quarn.common.message;
using Server;

namespace Tests.ClientRoom.Features.Activities;

public class ExchangeTests
{
    const int id = PreferenceModule.PropExchange, paper = 65601, wick = 65602, horse = 101, chest = 102, daily = 103, forVips = 106;

    static PreferenceLogicItemExchange Exchange => PreferenceManager.Instance.GetLogic<PreferenceLogicItemExchange>(id)!;

    public static PreferenceNodeStyleF Open(TestGame game) => game.OpenOffer<PreferenceNodeStyleF>(id);

    /// <summary>
    /// The client's count of his own swaps; it needs a progress entry for the offer.
    /// </summary>
    static int Taken(int offer) => PreferenceModule.Instance.GetPropExchangeProgress(offer)!.ExchangeNum;

    /// <summary>
    /// First throws for an offer that is not listed, so this suits visible offers and not forVips.
    /// </summary>
    static EnumGameRewardState StateOf(int offer) => Exchange.GetAllData().First(data => data.TempletInfo.Id == offer).GetRewardState();

    static TestGame WithPlenty(bool residents = false)
    {
        var game = TestGame.InWorld(level: 30, residents: residents);
        game.OnServer(me => me.Trade(get: Goods.Item(paper, 100) + Goods.Item(wick, 100)));
        // Exchange and Open both rely on the activity being known to the client, hence the wait.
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
        // Row 0 is the chest and row 1 the daily offer, so these clicks use up limits of three and
        // two.
        foreach (int row in (int[])[0, 0, 0, 1, 1])
        {
            game.Click(page, $"table/{row}/sprBg/btnGetReward");
            game.Pass(.5);
        }
        // None of these may go through: the chest and the daily offer are used up, and forVips is
        // not even listed for him. The paper count below proves it, as just 3 * 8 + 2 * 3 = 30 are
        // gone.
        foreach (int refused in (int[])[horse, chest, daily, forVips]) PreferenceModule.SendMsgPropExchange(refused);
        game.Pass(.5);
        Assert.Equal((3, 2, before - 3 * 8 - 2 * 3), (Taken(chest), Taken(daily), game.Me.Kept<Bag>().Count(paper)));
        Assert.DoesNotContain(Exchange.GetAllData(), offer => offer.TempletInfo.Id == forVips);

        game.Skip(TimeSpan.FromDays(1));
        game.Until(() => Taken(daily) == 0);
        // A day later the daily count is back at 0, while the chest stays used up.
        Assert.Equal(EnumGameRewardState.Finish, StateOf(chest));
    }

    [Fact]
    public void What_he_finds_or_sells_while_the_page_is_open_changes_its_buttons()
    {
        const string swap = "table/0/sprBg/btnGetReward";
        using var game = WithPlenty();
        var page = Open(game);
        Assert.True(page.Shows(swap));
        // Takes his whole stock of paper, so neither this button nor the activity's pending mark
        // may remain.
        game.OnServer(me => me.Trade(pay: Goods.Item(paper, (int)me.Kept<Bag>().Count(paper))));
        Assert.False(page.Shows(swap));
        Assert.False(Exchange.HasPending());
        game.OnServer(me => me.Trade(get: Goods.Item(paper, 100)));
        Assert.True(page.Shows(swap));
    }

    [Fact]
    public void A_double_click_swaps_once()
    {
        using var game = WithPlenty();
        game.DoubleClick(Open(game), "table/0/sprBg/btnGetReward");
        game.Pass(.5);
        Assert.Equal(1, Taken(chest));
    }

    [Fact]
    public void Foes_leave_what_the_exchange_asks_for()
    {
        const int wolf = 2001, kills = 11;
        using var game = TestGame.InWorld(level: 30);
        var found = game.OnServer(me =>
        {
            var foe = me.Place!.Spawn(wolf, me.Position);
            // One spawned wolf is reported as killed eleven times, which gives the drops several
            // chances without a fight.
            for (int i = 0; i < kills; i++) me.Did(new Killed(foe));
            return me.Place.Near<Drop>(me.Position, 20).Select(drop => drop.Good.Id).ToHashSet();
        });
        Assert.Superset(new HashSet<int> { paper, wick }, found);
    }

    [Fact]
    public void A_used_up_offer_stays_under_his_finger_and_goes_last_when_he_looks_again()
    {
        using var game = WithPlenty();
        var page = Open(game);
        string first = page.Says("table/0/sprBg/labTopParam1");
        for (int i = 0; i < 3; i++) PreferenceModule.SendMsgPropExchange(chest);
        game.Until(() => StateOf(chest) == EnumGameRewardState.Finish);
        // The offer is finished, yet row 0 still shows its text: the open page does not reorder
        // itself.
        Assert.Equal(first, page.Says("table/0/sprBg/labTopParam1"));

        var window = page.Node.GetAbove<PreferenceUI>()!;
        // Going to another entry and back lists the offers afresh, which puts the finished one in
        // row 4.
        game.ClickEntry(window, PreferenceModule.MysticalStore);
        game.ClickEntry(window, id);
        Assert.Equal(first, page.Says("table/4/sprBg/labTopParam1"));
    }

    [Fact]
    public void An_offer_is_over_when_others_have_taken_the_realms_stock()
    {
        const int stock = 40, each = 3;
        using var game = WithPlenty(residents: true);
        // Each of the others tries three swaps. With fourteen of them that would be 42, more than
        // the stock of 40, so some requests have to fail.
        for (int i = 0; i < each; i++) game.AllOthersAsk(new CGIemExchange { Id = chest }, Goods.Item(paper, 8) + Goods.Item(wick, 5));
        game.Until(() => StateOf(chest) == EnumGameRewardState.Finish);
        PreferenceModule.SendMsgPropExchange(chest);
        game.Pass(.5);
        // ServerNum stops at the stock, and his late request adds nothing to his own count.
        Assert.Equal((0, stock), (Taken(chest), PreferenceModule.Instance.GetPropExchangeProgress(chest)!.ServerNum));
    }
}
