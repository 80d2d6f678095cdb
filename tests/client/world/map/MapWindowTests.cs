using System.Numerics;
using Engine;
using static EnumMapPointDataType;

namespace Tests.ClientRoom.World;

public class MapWindowTests
{
    static bool TipShows => IsOpen(EnumUIType.AutoFindPathTipPanel);

    static MapUI OpenMap(TestGame game)
    {
        game.Click(game.Shown<MainUI>(EnumUIType.MainUI), "Main_Map_Item");
        return game.Shown<MapUI>(EnumUIType.Panel_MapUI);
    }

    static List<Node> Marks(MapUI map, string name) =>
        [.. map.Node.GetAllBelow<MapCurrentPathItem>().Select(mark => mark.Node).Where(node => node.Name == name)];

    [Fact]
    public void A_click_on_the_picture_draws_the_way_and_he_walks_it_under_the_tip()
    {
        using var game = TestGame.InWorld();
        game.GoTo(1002, 137, 86);
        var map = OpenMap(game);
        var page = map.Node.GetBelow<MapCurrentUI>()!;
        Assert.True(Vector2.Distance(game.Me.Position, page.GetPosition(Marks(map, "arrow")[0].Position)) < .1f);

        var point = Marks(map, "arrow")[0].Position - new Vector3(0, 80, 0);
        var goal = page.GetPosition(point);
        game.ClickAt(point);
        game.Pass(seconds: .5);
        Assert.True(TestGame.Reads("(13", page) && TipShows);
        Assert.True(Marks(map, "dot").Count > 2 && Marks(map, "flag").Count == 1);

        game.Until(() => !TipShows, seconds: .1f);
        Assert.True(InteractManager.IsInInteractionDistance(EntityManager.User!.position, new(goal.X, 0, goal.Y), 3));
        Assert.Empty(Marks(map, "dot").Concat(Marks(map, "flag")));
    }

    [Fact]
    public void A_click_beyond_the_wall_walks_him_up_to_the_wall()
    {
        using var game = TestGame.InWorld();
        game.ClickAt(Marks(OpenMap(game), "arrow")[0].Position - new Vector3(0, 180, 0));
        game.Pass(seconds: 10);
        Assert.InRange(EntityManager.User!.position.Z, 25, 35);
    }

    [Fact]
    public void A_click_on_the_mountains_round_the_oasis_walks_him_to_their_foot_and_the_next_says_that_he_gets_no_further()
    {
        using var game = TestGame.InWorld();
        game.GoTo(1002, 235, 94);
        var mountains = Marks(OpenMap(game), "arrow")[0].Position + new Vector3(73, 0, 0);
        game.ClickAt(mountains);
        game.Pass(seconds: 20);
        Assert.InRange(game.Me.Position.X, 250, 265);

        Assert.False(TestGame.Reads("You can't walk there"));
        game.ClickAt(mountains);
        game.Until(static () => TestGame.Reads("You can't walk there"));
    }

    [Fact]
    public void A_portals_label_walks_him_through_it_wherever_he_clicks_the_name_and_the_tip_stays_behind()
    {
        using var game = TestGame.InWorld(level: 60);
        foreach (var (scene, x, z, label, then) in ((int, float, float, string, int)[])
            [(1001, 75, 62, "100110", 1002), (1002, 137, 30, "100210", 1001), (1002, 150, 244, "100211", 1003),
                (1003, 86, 30, "100308", 1002), (1003, 88, 168, "100309", 1004), (1004, 87, 30, "100407", 1003)])
        {
            game.GoTo(scene, x, z);
            game.ClickAt(OpenMap(game).Part(label).ToWorld(new(-35, 0, 0)));
            game.ArriveIn(then);
            Assert.False(TipShows);
        }
    }

    [Fact]
    public void A_label_walks_him_to_its_npc_who_then_talks()
    {
        using var game = TestGame.InWorld();
        game.Click(OpenMap(game), "100108");
        game.Until(() => TestGame.Reads("Master Qin", UIControlCenter.UIManager.GetUI<NPCDialogueUI>(EnumUIType.Panel_NPCDialogueUI)), .1f);
    }

    [Fact]
    public void Taking_over_ends_a_walk_its_tip_and_its_dots()
    {
        using var game = TestGame.InWorld();
        MapTransferManager.TransferMapNone(new(75, 0, 120), _ => Assert.Fail("He never gets there."), 2);
        game.Pass(seconds: 1);
        Assert.True(TipShows);
        EntityManager.User!.DoMoveEvent<AStarMoveEvent>(EntityManager.User.position - Vector3.UnitX * 2);
        game.Pass(seconds: .2);
        Assert.True(!TipShows && MapManager.Instance.ListPath.Count == 0);
        Assert.Equal(EnumTransMoveState.None, MapTransferManager.Instance.MoveState);
    }

    [Fact]
    public void A_key_shows_its_point_of_the_lowest_kind_and_only_added_keys_move()
    {
        var map = new MapManager();
        map.AddIfNoExistMovePath(new(1, Vector3.UnitX, Fortress));
        map.AddIfNoExistMovePath(new(1, Vector3.UnitX, TeamMember));
        map.RefreshMovePath([new(1, Vector3.UnitZ, TeamMember), new(2, Vector3.UnitZ, TeamMember)], TeamMember);
        Assert.Equal([new(1, Vector3.UnitZ, TeamMember)], map.GetListPath());
        map.ClearData(TeamMember);
        Assert.Equal([new(1, Vector3.UnitX, Fortress)], map.GetListPath());
        map.ClearData(1, Fortress);
        Assert.Empty(map.GetListPath());
    }

    [Fact]
    public void Dots_that_he_has_run_past_between_two_reports_go_too()
    {
        var map = new MapManager();
        map.RefreshUserPathList([.. new[] { 30f, 24, 18, 12, 6, 0 }.Select(x => Vector3.UnitX * x)]);
        map.MovePosition(Vector3.UnitX * 13);
        Assert.Equal([30, 24, 18], map.ListPath.Select(dot => dot.X));
    }

    [Theory]
    [InlineData(5, new float[0])]
    [InlineData(13, new float[] { 0, 6, 12, 12 })]
    public void Every_sixth_metre_of_a_way_gets_a_dot(int metres, float[] dots) =>
        Assert.Equal(dots, MapPathPointData.Thin([.. Enumerable.Range(0, metres).Select(x => Vector3.UnitX * x)]).Select(dot => dot.X));
}
