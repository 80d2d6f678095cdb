/*
 * Tests the race, which ranks players by the jade they spend, over the week and for today. Spend
 * creates the score on the server, OpenRace shows the page, and Race gives the client's ranking.
 * One button switches between the two lists, while another leads to the shop. Prizes come by mail
 * when the run ends.
 */
using Engine.UI;
using Server;

namespace Tests.ClientRoom.Features.Activities;

public class RaceTests
{
    const int id = 1121, today = 1122, prizeMail = 66002;

    static PreferenceLogicRank Race => PreferenceManager.Instance.GetLogic<PreferenceLogicRank>(id)!;

    public static PreferenceNodeRankB OpenRace(TestGame game) => game.OpenOffer<PreferenceNodeRankB>(id);

    /// <summary>
    /// Gives and takes the same amount, so the purse ends as it began and just the spending counts.
    /// </summary>
    static void Spend(TestGame game, int jade) => game.OnServer(me =>
    {
        me.Trade(get: Goods.Money(Stat.YuanBao, jade));
        me.Trade(pay: Goods.Money(Stat.YuanBao, jade));
    });

    [Fact]
    public void He_sees_his_place_in_the_week_and_today_and_clicks_a_rival()
    {
        using var game = TestGame.InWorld(level: 30, residents: true);
        Spend(game, 9000);
        game.Skip(TimeSpan.FromDays(1));
        Spend(game, 7);
        var page = OpenRace(game);
        // The week adds up both days, 9000 + 7, which puts him first; an Index of 0 is the first
        // place.
        Assert.Equal((0, "9007"), (Race.GetMyRankInfo(id).Index, page.Says("objectMyRank/labScroll")));
        string caption = page.Says("btnOne/Label"), weeksBest = Best();
        Assert.Contains(TestGame.Name, weeksBest);

        game.Click(page, "btnOne");
        game.Until(() => page.Says("objectMyRank/labScroll") == "7");
        // The 7 of today are shown as his amount but are too few for a place.
        Assert.Equal(RankLine.Unranked, Race.GetMyRankInfo(today).Index);
        Assert.NotEqual(caption, page.Says("btnOne/Label"));
        Assert.NotEqual(weeksBest, Best());

        game.Pass(seconds: .5);
        game.Click(page, "btnOne");
        Assert.Equal((id, caption), (Race.CurrentRankType, page.Says("btnOne/Label")));
        game.Click(page, "viewContent/View/Cells/1");
        game.Shown<FriendOperateTipUI>(EnumUIType.Panel_FriendOperateTipUI);

        // Joins all labels of the first row, so a change in any of them shows that another player
        // leads.
        string Best() => string.Join('|', page.Part("viewContent/View/Cells/0").GetAllBelow<Label>().Select(label => label.Text));
    }

    /// <summary>
    /// The prize needs 100 jade, so 99 bring no mail. Leaving and returning would reveal a second
    /// one.
    /// </summary>
    [Theory]
    [InlineData(100, 1)]
    [InlineData(99, 0)]
    public void The_prize_is_mailed_once_at_the_end_and_the_next_run_begins_at_nothing(int spent, int mails)
    {
        using var game = TestGame.InWorld(level: 30);
        Spend(game, spent);
        game.Skip(TimeSpan.FromDays(7));
        game.LeaveAndReturn();
        Assert.Equal(mails, game.Me.Kept<Mailbox>().Pieces.Count(piece => piece.Row == prizeMail));
        Assert.Equal("0", OpenRace(game).Says("objectMyRank/labScroll"));
    }

    [Fact]
    public void The_second_button_leads_to_the_shop_and_who_comes_back_sees_what_he_spent()
    {
        using var game = TestGame.InWorld(level: 30);
        var page = OpenRace(game);
        game.Click(page, "btnTwo");
        var shop = game.Shown<ShopUI>(EnumUIType.ShopUI);
        Spend(game, 60);
        shop.Close();
        game.Pass(.5);
        // The page was opened before the spending, so it has to refresh once the shop is closed.
        Assert.Equal("60", page.Says("objectMyRank/labScroll"));
    }
}
