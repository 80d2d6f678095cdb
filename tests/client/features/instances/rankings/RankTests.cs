/*
 * Checks the rank screen and the lists that RankModule keeps behind it. Open shows the screen for
 * one list type and returns when that list has arrived, so the tests can read rows by their path
 * in the node tree at once. They cover the order and the menu of rows, how long a list is kept,
 * and what the player reads about himself.
 */
using com.quarn.common.message;
using Engine;
using Engine.UI;

namespace Tests.ClientRoom.Features.Instances;

public class RankTests
{
    const int levels = 1, pets = 3, tower = 12;

    static RankUI Open(TestGame game, int type)
    {
        var screen = game.Open<RankUI>(EnumUIType.RankUI, type);
        // A refresh time above 0 tells that the server has answered for this type; the two frames
        // let the rows be filled from it.
        game.Until(() => RankModule.Instance.getNextRefreshTime(type) > 0);
        game.Frames(2);
        return screen;
    }

    [Fact]
    public void Residents_are_rivals_and_only_their_rows_open_the_menu()
    {
        using var game = TestGame.InWorld(level: 61, residents: true);
        var screen = Open(game, levels);
        var listed = RankModule.Instance.GetRankList(levels).Select(row => row.Level).ToList();
        Assert.Equal(listed.OrderDescending(), listed);
        Assert.Equal(TestGame.Name, screen.Says("selfPanel/0/nameObject/name"));
        // Rows count from 0, so row 2 is the third place, marked by a picture, and row 4 reads 5.
        Assert.True(Children.Find(screen.Node, "Cells/2/txRank")!.Active);
        Assert.Equal("5", screen.Says("Cells/4/rank"));

        // His own row is tried first, while no menu is open yet; after a click on a rival the
        // check for null would mean nothing.
        game.Click(screen, "selfPanel/0");
        game.Frames(5);
        Assert.Null(Node.FindComponent<FriendOperateTipUI>());
        game.Click(screen, "Cells/0");
        var menu = game.Shown<FriendOperateTipUI>(EnumUIType.Panel_FriendOperateTipUI);
        string sign = Portraits.Sign(RankModule.Instance.GetRankList(levels)[0].Career);     // the list doesn't tell a man from a woman
        game.Until(() => menu.Node.GetAllBelow<Picture>().Exists(picture => picture.Texture?.Name == sign));
    }

    [Fact]
    public void A_list_is_kept_until_its_time_and_then_asked_for_again()
    {
        using var game = TestGame.InWorld(level: 30);
        var screen = Open(game, levels);
        var first = RankModule.Instance.GetRankList(levels);
        game.Click(screen, "tb/0/sons/1");
        game.Pass(seconds: 1);
        game.Click(screen, "tb/0/sons/0");
        game.Pass(seconds: 1);
        // The comparison is by reference: a list fetched again would be another object even with
        // equal rows.
        Assert.Same(first, RankModule.Instance.GetRankList(levels));

        game.Skip(TimeSpan.FromMinutes(6));
        game.Until(() => RankModule.Instance.GetRankList(levels) != first);
        Assert.True(RankModule.Instance.GetNextRefreshTime() > TimeManager.Instance.GetCurrentTime());
    }

    [Fact]
    public void His_unranked_row_shows_the_points_that_the_arena_has_told()
    {
        const int arena = 17, points = 7;
        using var game = TestGame.InWorld();
        game.OnServer(me => me.Send(new GCPushArenaData { RankId = 1, Point = points }));
        game.Until(() => ArenaModule.Instance.ArenaData is { Point: points });
        Assert.Equal($"{points}", Open(game, arena).Says("selfPanel/0/level"));
    }

    [Theory]
    [InlineData(tower, "selfPanel/0/rank")]
    [InlineData(pets, "tips")]
    public void Who_is_not_in_a_list_is_told_so(int type, string label)
    {
        using var game = TestGame.InWorld(level: 5);
        Assert.Equal(Lang.Rank_NotInList, Open(game, type).Says(label));
    }

    [Fact]
    public void A_row_with_an_unknown_pet_does_not_keep_the_name_before()
    {
        using var game = TestGame.InWorld(level: 30);
        var screen = Open(game, pets);
        Assert.NotEqual("", screen.Says("Cells/0/gang"));
        // The row was just seen with a name, and is now filled again for a pet id without a known
        // pet, as happens when rows are reused.
        Children.Find(screen.Node, "Cells/0")!.Get<RankItem>()!.Init(0, new RankInfo { PetId = 7 }, screen.RankData, own: false);
        Assert.Equal("", screen.Says("Cells/0/gang"));
    }
}
