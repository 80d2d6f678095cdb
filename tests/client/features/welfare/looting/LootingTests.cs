/*
 * Checks the sale of shares in a prize draw, from the buttons of its window down to the server's
 * messages. AfterADraw prepares a player with coins just after a sale has begun, Open waits for
 * the sale's data and shows the window, and Buy picks an amount and presses the button. The
 * moments startTime, limitTime and stopTime come from the client's LootingModule, so they can be
 * read only after the server has told them; SkipTo then moves the clock there.
 */
using com.quarn.common.message;
using Server;

namespace Tests.ClientRoom.Features.Welfare;

public class LootingTests
{
    const int chest = 1, prizeMail = 70101, limit = 5;
    const string buy = "Cards/View/Cells/0/btnBuyReward";

    static LootingModule Module => LootingModule.Instance;

    /// <summary>
    /// Waits for startTime first, as it stays 0 until the server has told of the sale and the
    /// window would have nothing to show.
    /// </summary>
    public static PreferenceLootingUI Open(TestGame game)
    {
        game.Until(() => Module.startTime > 0);
        var window = game.Open<PreferenceLootingUI>(EnumUIType.PreferenceLootingUI);
        game.Pass(.5);
        return window;
    }

    /// <summary>
    /// Takes a moment in Unix-style milliseconds as the module tells it and skips the difference to
    /// the server's clock. The second that follows lets client and server deal with what has
    /// changed.
    /// </summary>
    static void SkipTo(TestGame game, long moment)
    {
        game.Skip(TimeSpan.FromMilliseconds(moment - game.Server.Clock.Now));
        game.Pass(1);
    }

    /// <summary>With a whole day of sale ahead.</summary>
    static TestGame AfterADraw(string? folder = null)
    {
        var game = TestGame.InWorld(level: 30, serverFolder: folder);
        game.Until(() => Module.startTime > 0);
        // A second beyond the start rather than on it, so that the new sale is surely open.
        SkipTo(game, Module.startTime + 1000);
        game.OnServer(me => me.Trade(get: Goods.Money(Stat.Coin, 100_000)));
        return game;
    }

    /// <summary>
    /// Options 0, 1 and 2 stand for 1, 2 and 5 shares, as the sums in the tests show.
    /// </summary>
    static void Buy(TestGame game, PreferenceLootingUI window, int option)
    {
        game.Click(window, $"costUI/Grid/{option}");
        game.Click(window, buy);
        game.Pass(.5);
    }

    [Fact]
    public void A_double_click_buys_one_share()
    {
        using var game = AfterADraw();
        game.DoubleClick(Open(game), buy);
        game.Pass(.5);
        Assert.Equal(1, Module.GetBuyNum(chest));
    }

    [Fact]
    public void He_buys_up_to_his_limit_wins_once_and_finds_the_draw_in_the_records()
    {
        using var folder = new TempFolder();
        using (var first = AfterADraw(folder.Path))
        {
            var window = Open(first);
            // The four purchases ask for 2, 5, 2 and 1. The five are refused whole, not cut down
            // to the 3 still allowed, so the count goes 2, 2, 4, 5.
            Buy(first, window, option: 1);
            Buy(first, window, option: 2);
            Assert.Equal(2, Module.GetBuyNum(chest));       // five more would be too many
            Buy(first, window, option: 1);
            Buy(first, window, option: 0);
            Assert.Equal($"{limit}/120", window.Says("Cells/0/totalProgress/status"));
            // TotalNum is the new total and not an addition: the window must read 60, not 65.
            first.OnServer(me => me.Send(new GCLootAddBuyPlayer { Sid = chest, TotalNum = 60 }));       // others buy, too
            first.Pass(.2);
            Assert.Equal("60/120", window.Says("Cells/0/totalProgress/status"));
            Assert.Contains($"{limit}", window.Says("Cells/0/lbparms3"));
            first.Click(window, buy);
            WelfareSteps.Agree(first);
            first.Shown<ShopUI>(EnumUIType.ShopUI);
        }

        // A second game on the same folder: the shares have to come back from what the server has
        // saved.
        using var game = TestGame.BackInWorld(folder.Path);
        game.Until(() => Module.GetBuyNum(chest) == limit);
        SkipTo(game, Module.startTime + 1000);
        game.LeaveAndReturn();
        game.Click(Open(game), "bgName");
        var records = game.Shown<LootingAwardRecord>(EnumUIType.LootingAwardRecord);
        Assert.Equal(TestGame.Name, records.Says("node/0/names/0"));
        // One prize mail, not one for each of the five shares, and no shares left over for the new
        // sale.
        Assert.Equal((1, 0), (game.Me.Kept<Mailbox>().Pieces.Count(piece => piece.Row == prizeMail), Module.GetBuyNum(chest)));
    }

    [Fact]
    public void The_last_hour_has_no_limit_and_the_last_minutes_no_sale()
    {
        using var game = AfterADraw();
        var window = Open(game);
        Assert.True(window.Shows("Cells/0/lbparms2"));
        SkipTo(game, Module.limitTime + 1000);
        game.Until(() => !window.Shows("Cells/0/lbparms2"));
        // Twice five shares go beyond the usual limit of 5, which no longer counts after
        // limitTime. The purchases after stopTime, by button and by message, must leave the sum at
        // 10.
        Buy(game, window, option: 2);
        Buy(game, window, option: 2);
        SkipTo(game, Module.stopTime + 1000);
        Buy(game, window, option: 0);
        LootingModule.SendMsgCGLootBuy(chest, 1);
        game.Pass(.5);
        Assert.Equal(2 * limit, Module.GetBuyNum(chest));
    }

    [Fact]
    public void Residents_have_bought_and_won_and_their_names_roll_without_coming_twice()
    {
        using var game = TestGame.InWorld(level: 30, residents: true);
        var window = Open(game);
        // Kept for comparison: the request below brings the same buyers a second time, and they
        // must replace the names or be left out, not be added.
        var names = Module.GetBuyPlayers(group: 1);
        LootingModule.SendMsgCGGetLootBuyData();
        game.Pass(1);
        Assert.Equal(names, Module.GetBuyPlayers(group: 1));
        Assert.True(window.Node.GetBelow<NameTicker>()!.Rolled > 0);
        Assert.Contains(Module.GetAwardRecord(), draw => draw is { Names.Count: 5, iteminfos: [{ Sid: 11203 }] });
    }

    [Fact]
    public void The_prizes_are_told_before_their_shares()
    {
        using var server = new ServerRoom.TestServer();
        var client = server.Connect();
        client.Play("Lin");
        // Only the two kinds of message are kept, so the comparison checks both their order and
        // that each comes just once on entering.
        var heard = client.Hear(new CGEnterSceneOk { Flag = 1 }).Where(message => message is GCPushLootXml or GCPushLootData);
        Assert.Equal([typeof(GCPushLootXml), typeof(GCPushLootData)], heard.Select(message => message.GetType()));
    }

    [Fact]
    public void An_end_closes_the_button_and_empties_the_open_window()
    {
        using var game = TestGame.InWorld(level: 30);
        var window = Open(game);
        var push = new GCPushOperateInfo();
        // Sent as a push while the window is open, so the window has to react by itself without
        // being opened again.
        push.AddOperateInfos(Operations.Record(new(LootingModule.LootingType, 1, 0, -1, long.MaxValue), isOpen: false));
        game.OnServer(me => me.Send(push));
        game.Until(() => window.Part("Closed").Active);
        Assert.False(SystemOpenLimitManager.Instance.IsOpen(EnumSystemOpen.Preference_Looting));
    }
}
