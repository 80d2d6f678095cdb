/*
 * Plays the dice board through its page and compares what the client shows with what the server
 * holds. On builds a game with the marker on a chosen cell, OpenBoard opens the page, and Watch
 * steers the server's die and records the walk. Board reads the client's copy of the progress,
 * whereas MarkerOf reaches the server's own, so a test can set the two apart. On has to come
 * before OpenBoard, since it creates the world that the page lives in.
 */
using System.Numerics;
using com.quarn.common.message;
using Engine;
using Server;

namespace Tests.ClientRoom.Features.Activities;

public class DiceTests
{
    const int id = 1120, freeCell = 9, teaCell = 17, pointsPerRoll = 100, jadePerRoll = 20;

    /// <summary>
    /// Looked up at each use, because the manager's content changes with the game; the activity
    /// must be known to the client by then.
    /// </summary>
    public static PreferenceLogicGrid Board => PreferenceManager.Instance.GetLogic<PreferenceLogicGrid>(id)!;

    public static PreferenceNodeGridE OpenBoard(TestGame game) => game.OpenOffer<PreferenceNodeGridE>(id);

    /// <summary>
    /// Belongs to the server's state, so it is called from within OnServer.
    /// </summary>
    static DiceBoards.Marker MarkerOf(TestGame game, Player me) =>
        me.Kept<DiceBoards.DiceMarkers>().In(game.Server.Features.Get<Operations>().Running(me, id));

    /// <summary>A player who stands on a cell with so many points, and so much jade.</summary>
    static TestGame On(int cell, int points, int jade = 0, string? serverFolder = null)
    {
        var game = TestGame.InWorld(level: 30, serverFolder: serverFolder);
        game.OnServer(me =>
        {
            // Walked counts steps from the first cell and so is one less than the cell: cell 17
            // means 16 steps.
            var marker = MarkerOf(game, me);
            (marker.Walked, marker.Points) = (cell - 1, points);
            me.Kept<Purse>().Amounts[Stat.YuanBao] = jade;
            // The lines above change the server's state directly, so this push brings cell and
            // points to the client. Grid is the cell itself, counted from 1.
            me.Send(new GCLoginPushRollInfo { Sid = id, RollInfo = new() { Sid = id, Grid = cell, Point = points } });
        });
        game.Pass(seconds: .5);
        return game;
    }

    /// <summary>Plays until the marker rests; the cells that it has come to. The server's die shows these pips first.</summary>
    static List<int> Watch(TestGame game, PreferenceNodeGridE page, int pips = 1)
    {
        // Tries the seeds 0 to 99 for one whose first roll gives the wanted pips; First throws if
        // none does.
        int seed = Enumerable.Range(0, 100).First(seed => new Dice(seed).Roll(1, 6) == pips);
        game.Until(() =>
        {
            // Seeding anew at each poll undoes what other rolls have drawn from the shared die in
            // the meantime, so the awaited roll still starts at the seed's first number.
            game.Server.Ask(() => { game.Server.Dice.Seed(seed); return seed; });
            return page.IsAnimator;
        });
        var track = page.Node.GetBelow<DiceTrack>()!;
        List<int> cells = [];
        // Steps of .05 s are meant to catch each cell. An empty list yields 0, which is no cell,
        // so the first one is recorded; a cell that stays the same is recorded once.
        for (; page.IsAnimator; game.Frames(1, .05f))
            if (cells.LastOrDefault() != track.LastGrid) cells.Add(track.LastGrid);
        return cells;
    }

    /// <summary>
    /// Some cells move the marker again: 3 with 2 pips comes to 5 and goes on to 8, 12 with 1 pip
    /// comes to 13 and goes back to 11. From 23, 3 pips pass the end at 24 and count one lap. A
    /// null prize expects the check of the prize window to come out false.
    /// </summary>
    [Theory]
    [InlineData(1, 2, new[] { 2, 3 }, 0, "2000")]
    [InlineData(3, 2, new[] { 4, 5, 6, 7, 8 }, 0, "")]
    [InlineData(12, 1, new[] { 13, 12, 11 }, 0, "")]
    [InlineData(19, 2, new[] { 20, 21, 20, 19 }, 0, null)]
    [InlineData(23, 3, new[] { 24, 1, 2 }, 1, "")]
    public void The_marker_walks_to_where_the_server_has_it(int from, int pips, int[] cells, int laps, string? prize)
    {
        using var game = On(from, pointsPerRoll);
        var page = OpenBoard(game);
        game.Click(page, "roll1/button");
        game.Click(page, "roll2/button");       // dropped, and changes nothing
        Assert.Equal(cells, Watch(game, page, pips));
        Assert.Equal((cells[^1], laps, 0), (Board.CurrentGrid, Board.Cycles, Board.CurrentPoint));

        game.Pass(seconds: 1.5);
        Assert.Equal(prize is not null, TestGame.Reads(prize ?? "", Node.FindComponent<PreferenceGridRewardUI>()));
        // Turns the direction of the rolled face by the die's own rotation; a Y of -1 means that
        // this face ended up pointing straight along the negative Y axis.
        var shown = Vector3.Transform(DieNumber.HitVector(pips), page.Node.GetBelow<DieNumber>()!.Node.LocalRotation);
        Assert.Equal(-1, shown.Y, precision: 3);
    }

    [Fact]
    public void Short_of_points_ten_rolls_cost_jade_and_the_progress_outlasts_a_restart()
    {
        using var folder = new TempFolder();
        (int, int, int) progress;
        // With no points, ten rolls at 20 jade take exactly the 200 that he owns. The block closes
        // this game before another one opens the same folder.
        using (var game = On(teaCell, points: 0, jade: 10 * jadePerRoll, folder.Path))
        {
            var page = OpenBoard(game);
            game.Click(page, "roll2/button");
            // The track stays at the starting cell while it is animated, so ten rolls at once are
            // not walked cell by cell.
            Assert.Equal([teaCell], Watch(game, page));
            Assert.False(TestGame.Reads(Board.GetGridData(teaCell)!.Tip));      // that was said when he came there
            Assert.True(game.Shown<PreferenceGridRewardUI>(EnumUIType.Panel_PreferenceGridRewardUI).Node.GetBelow<CellList>()!.Count > 1);
            // The purse is empty, yet the points stand at 200 after starting from 0: the jade
            // spent here has itself earned points.
            Assert.Equal((0, 10 * jadePerRoll), (game.Me.Kept<Purse>()[Stat.YuanBao], Board.CurrentPoint));
            progress = (Board.CurrentGrid, Board.Cycles, Board.CurrentPoint);
        }
        using var again = TestGame.BackInWorld(folder.Path);
        // Board needs a known activity, so that is asked first; points above zero then show that
        // the saved progress has arrived.
        again.Until(() => PreferenceManager.Instance.ContainLogic(id) && Board.CurrentPoint > 0);
        Assert.Equal(progress, (Board.CurrentGrid, Board.Cycles, Board.CurrentPoint));
    }

    [Fact]
    public void Ten_rolls_are_not_paid_for_unasked_while_nine_are_free()
    {
        // 900 points cover nine rolls, one short of the ten that the second button asks for, which
        // is why a question comes up.
        using var game = On(1, 9 * pointsPerRoll, jade: 10 * jadePerRoll);
        var page = OpenBoard(game);
        game.Click(page, "roll2/button");
        game.Answer(ok: false);
        game.Pass(seconds: 2);
        Assert.Equal((10 * jadePerRoll, 1), (game.Me.Kept<Purse>()[Stat.YuanBao], Board.CurrentGrid));
        game.Click(page, "roll2/button");
        game.Answer(ok: true);
        // Consent costs the full 200 jade for ten rolls, not 20 for the one that is missing.
        game.Until(() => game.Me.Kept<Purse>()[Stat.YuanBao] == 0);
    }

    [Fact]
    public void A_free_cell_pays_for_one_roll_only()
    {
        using var game = On(freeCell, points: 0);
        var page = OpenBoard(game);
        game.Click(page, "roll2/button");
        // The second button stands for ten rolls, but here a single pip moves the marker from 9 to
        // 10.
        Watch(game, page, pips: 1);
        Assert.Equal(freeCell + 1, Board.CurrentGrid);

        // Goes past the page and claims a free roll from cell 10. The server has to judge by where
        // the marker stands, so nothing moves.
        PreferenceModule.SendMsgCGRollDice(id, 1, RollCost.Free);
        game.Pass(seconds: 1);
        Assert.Equal(freeCell + 1, Board.CurrentGrid);
    }

    [Theory]
    [InlineData(0, DieNumber.PlayState.None)]
    [InlineData(pointsPerRoll, DieNumber.PlayState.Play)]
    public void After_a_roll_that_is_not_paid_the_die_rests(int pointsAsHeKnows, DieNumber.PlayState atFirst)
    {
        using var game = On(1, pointsAsHeKnows);
        var page = OpenBoard(game);
        var die = page.Node.GetBelow<DieNumber>()!;
        // Taken away without a push, so in the second case the client still believes in 100 points
        // and starts the die before the server has answered.
        game.OnServer(me => MarkerOf(game, me).Points = 0);
        game.Click(page, "roll1/button");
        Assert.Equal(atFirst, die.DiceState);
        game.Pass(seconds: 6);
        Assert.Equal((DieNumber.PlayState.None, 1), (die.DiceState, Board.CurrentGrid));
    }

    [Fact]
    public void The_third_button_comes_with_the_VIP_level_and_rolls_fifty_times()
    {
        const int vipExp = 50_000, rolls = 50;
        using var game = On(1, rolls * pointsPerRoll);
        var page = OpenBoard(game);
        Assert.False(Children.Find(page.Node, "roll3")!.Active);
        game.OnServer(me => me.Trade(get: Goods.Money(Stat.VIPExp, vipExp)));
        game.Pass(seconds: .5);
        game.Click(page, "roll3/button");
        game.Shown<PreferenceGridRewardUI>(EnumUIType.Panel_PreferenceGridRewardUI);
        Assert.Equal(0, Board.CurrentPoint);
        // Fifty rolls make 50 to 300 pips, about 2 to 12 laps of 24 cells; the range is wider
        // because some cells move the marker on or back.
        Assert.InRange(Board.Cycles, 2, 14);
    }

    [Fact]
    public void Closing_the_window_drops_a_roll_that_waits()
    {
        using var game = On(1, pointsPerRoll);
        game.Click(OpenBoard(game), "roll1/button");
        game.Click(Node.FindComponent<PreferenceUI>()!, "closeButton");
        game.Pass(seconds: 3);
        // The points are untouched after three seconds, so the click had not yet been turned into
        // a paid roll when the window closed.
        Assert.Equal((pointsPerRoll, false), (Board.CurrentPoint, Board.CanSendRankMsg));
    }

    [Fact]
    public void A_cell_explains_itself_and_the_ranking_shows_each_places_prizes()
    {
        using var game = TestGame.InWorld(level: 30, residents: true);
        var page = OpenBoard(game);
        game.Click(page, $"objectGridParent/{freeCell}");
        game.Shown<HelpNoteUI>(EnumUIType.Panel_Helpnote);
        UIControlCenter.UIManager.CloseMutexUI(EnumUIType.Panel_Helpnote);
        game.Pass(seconds: .5);

        game.Click(page, "btnRank");
        var window = game.Shown<PreferenceGridERankUI>(EnumUIType.Panel_PreferenceGridERankUI);
        Assert.Equal([4, 3, 3, 3], Board.ListRankInfos.Take(4).Select(entry => entry.ListRewards!.Count));
        // He has not rolled in this game, so he has no rank of his own although the list has
        // entries.
        Assert.Equal((Lang.Rank_NotInList, ""),
            (window.Says("objectMyRank/rank"), window.Says("objectMyRank/labGroup")));
    }
}
