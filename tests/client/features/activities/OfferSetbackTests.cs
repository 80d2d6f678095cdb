/*
 * Puts the offers through trouble: a line cut during a roll, all activities changing their run
 * during a roll, and a restart of the server. Each test plays in a full game through the window or
 * the module's requests, and then checks that the client's state and the pages still agree and can
 * be used. The board's steps come from DiceTests.
 */
using Engine;
using Server;
using Tests.ClientRoom.Features.Instances;
using static EnumAttributeType;

namespace Tests.ClientRoom.Features.Activities;

public class OfferSetbackTests
{
    const int board = 1120, race = 1121, allowance = 1098, chest = 102, paper = 65601, wick = 65602;

    [Fact]
    public void After_a_line_that_is_cut_while_the_die_spins_he_rolls_and_claims_on()
    {
        using var game = TestGame.InWorld(level: 30);
        game.Click(DiceTests.OpenBoard(game), "roll1/button");
        // The cut comes before the roll has been played out. The waiting and the closing of
        // windows after it let the client return to a plain state.
        game.CutLine();
        game.Pass(8);
        game.CloseWindows();
        // Read after the return, so the drop awaited below can come from the second roll alone.
        int points = DiceTests.Board.CurrentPoint;
        game.Click(DiceTests.OpenBoard(game), "roll2/button");
        game.Until(() => DiceTests.Board.CurrentPoint < points);
        game.Pass(2);
        game.CloseWindows();
        game.OpenOffer(allowance);
        game.ClickOffer(0);
        // The row claimed was the first; once taken it stands last.
        Assert.Equal("NNNNNNT", game.OfferStates());
    }

    [Fact]
    public void When_all_runs_change_in_the_middle_of_a_roll_the_window_goes_on_working()
    {
        using var game = TestGame.InWorld(level: 30);
        var page = DiceTests.OpenBoard(game);
        game.Click(page, "roll1/button");
        // Waits for the roll's animation, so that the days pass in the middle of it.
        game.Until(() => page.IsAnimator);
        game.SkipDays(28);
        var window = Node.FindComponent<PreferenceUI>()!;
        // The entries' nodes are named by activity id. Sorting by height gives the order the
        // player sees, top first, which must be that of rising ids.
        int[] shown = [.. window.Node.GetAllBelow<GiftMeunItem>().OrderByDescending(entry => entry.Node.LocalPosition.Y)
            .Select(entry => int.Parse(entry.Node.Name))];
        Assert.Equal(PreferenceManager.Instance.GetShowTypes().Where(id => id != PreferenceModule.EidActivitis).Order(), shown);
        // Opens each page once after the change, before going back to the board.
        foreach (int id in shown) game.ClickEntry(window, id);
        game.ClickEntry(window, board);
        // The new run starts on grid 1, and the track drawn must agree with the module's data.
        Assert.Equal((1, 1), (DiceTests.Board.CurrentGrid, window.Node.GetBelow<DiceTrack>()!.LastGrid));
    }

    [Fact]
    public void Swaps_the_traders_offer_and_the_races_score_outlast_a_restart()
    {
        const int store = PreferenceModule.MysticalStore;
        using var folder = new TempFolder();
        string known;
        // The first game must be closed before the second one opens the same folder, which carries
        // the saved state across.
        using (var before = TestGame.InWorld(serverFolder: folder.Path, level: 30))
        {
            // The 70 paid here come back as the race's score; the goods give him something to
            // swap.
            before.OnServer(me => me.Trade(pay: Goods.Money(YuanBao, 70), get: Goods.Item(paper, 8) + Goods.Item(wick, 5)));
            PreferenceModule.SendMsgPropExchange(chest);
            PreferenceModule.SendCGMysterShopFresh(store);
            before.Pass(.5);
            // Expects one swap, a free number of 2 and a score of 70. The whole text, wares
            // included, is kept for the comparison after the restart.
            Assert.StartsWith("1 2 70 ", known = Known());
        }
        using var game = TestGame.BackInWorld(folder.Path);
        game.Pass(.5);
        Assert.Equal(known, Known());

        static string Known()
        {
            var module = PreferenceModule.Instance;
            return $"{module.GetPropExchangeProgress(chest)!.ExchangeNum} {module.GetFreeNum(store)} {module.GetMapPointData(race)?.All} "
                + string.Join(',', module.GetBuyInfos(store)!.Select(ware => ware.TemplateID));
        }
    }
}
