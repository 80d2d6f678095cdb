using System.Numerics;
using Engine;
using static Tests.ClientRoom.Moving.Yard;
using static Tests.MapsRoom.Sketch;

namespace Tests.ClientRoom.Moving;

public class PathTests
{
    const int WardedStone = 4901, Barricade = 4902, Townsman = 1005;

    static AIController AI => AIController.Instance;

    [Fact]
    public void A_click_behind_a_wall_leads_round_it_in_a_few_lines_and_clear_of_it()
    {
        using var game = Enter();
        Wall(-4, 2, 4, 2);
        game.ClickYard(0, 4.5f);
        List<Vector3> headings = [];
        while (Walks)
        {
            game.Frames();
            Assert.False(Gone is { X: > -4.9f and < 4.9f, Z: > 1.1f and < 2.9f }, $"He scrapes the wall at {Gone}.");
            if (headings is [] || Vector3.Distance(headings[^1], User.forward) > .05f) headings.Add(User.forward);
        }
        Near(new(0, 0, 4.5f), Gone, within: .15f);
        Assert.InRange(headings.Count, 2, 10);
    }

    [Fact]
    public void A_click_on_what_is_blocked_does_nothing_and_a_key_takes_over_a_walk()
    {
        using var game = Enter();
        Wall(2, 0, 2, 0);
        game.ClickYard(2, 0);
        Assert.False(Walks);
        game.ClickYard(-4, 0);
        Assert.True(Walks);
        game.Hold(5, Key.W);
        var stopped = Gone;
        game.Frames(30);
        Assert.Equal((stopped, false), (Gone, Walks));
    }

    [Fact]
    public void A_new_target_or_a_stop_cancels_the_plan_that_still_runs()
    {
        using var game = Enter();
        var farAway = new Vector3(75, 0, 10);
        AI.DoMove<AStarMoveEvent>(User, farAway, 0);
        game.Frames();
        Assert.True(User.GetPathManager()!.IsFindingWay);
        AI.DoMove<AStarMoveEvent>(User, Yard.At(3, 0), 0);
        game.Frames(60);
        Near(new(3, 0, 0), Gone, within: .11f);

        AI.DoMove<AStarMoveEvent>(User, farAway, 0);
        AI.StopAIAction(User.entityId);
        game.Frames(60);
        Assert.True(User.GetAStarController()!.GetRuntimePathSmoother().IsFinished());
    }

    [Fact]
    public void Who_is_sent_after_somebody_again_and_again_sets_out_all_the_same()
    {
        using var game = Enter();
        for (int frame = 0; frame < 120; frame++)
        {
            AI.GoAfter(User, new(75 - frame * .02f, 0, 10), 2);
            game.Frames();
        }
        Assert.True(Gone.Length() > 2, $"He still stands at {Gone}.");
    }

    [Theory]
    [InlineData(WardedStone, 0), InlineData(Barricade, 0), InlineData(Barricade, 1)]
    public void A_barrier_stops_him_and_ends_his_walk(int row, float turned)
    {
        using var game = Enter();
        game.Spawn(row, 0, 5, new(turned, 1));
        bool arrived = false;
        var walk = new AStarDungeonMoveEvent();
        walk.Create(User, Yard.At(0, 10), 0, () => arrived = true, null);
        AI.DoMove(walk, User);
        game.Frames(120);
        Assert.False(Walks || arrived);
        game.Hold(60, Key.W);
        Assert.InRange(Gone.Z, 1, 5);
    }

    [Fact]
    public void A_barrier_frees_only_its_own_cells_wherever_it_is_by_then()
    {
        using var game = Enter();
        var blocks = DynamicEntityBlockMgr.Instance;
        NPCEntity left = game.Spawn(WardedStone, -1, 6), right = game.Spawn(WardedStone, 1, 6);
        left.ForceMoveTo(Yard.At(20, 0));
        blocks.DeleteDynamicEntity(left);
        blocks.DeleteDynamicEntity(left);
        Assert.Equal((false, true), (blocks.IsBlock(Yard.At(-2, 6)), blocks.IsBlock(Yard.At(0, 6))));
        blocks.DeleteDynamicEntity(right);
        Assert.False(blocks.IsBlock(Yard.At(0, 6)));
    }

    [Theory]
    [InlineData(false), InlineData(true)]
    public void A_search_waits_for_somebody_to_appear_unless_it_is_stopped(bool stopped)
    {
        using var game = Enter();
        BaseEntity? found = null;
        var order = new AStarFindEventData(Yard.At(0, 0), 1, end => found = end.Entity, false, entity => entity.EntitySid == Townsman);
        AI.DoMove<AStarFindEvent>(User, order.Position, order.Offset, [order]);
        game.Frames(20);
        if (stopped) game.Hold(1, Key.S);
        var townsman = game.Spawn(Townsman, 4, 0);
        game.Frames(120);
        Assert.Same(stopped ? null : townsman, found);
        Assert.Equal(stopped ? 0 : 3, Gone.X, tolerance: .15);
    }

    [Fact]
    public void Who_is_held_up_on_his_way_finds_another()
    {
        using var game = Enter();
        MapTransferManager.TransferMapNone(Yard.At(0, 9), null, offset: 1);
        game.Until(() => Gone.Z > 3);
        Wall(-3, 6, 3, 6);
        game.Pass(8);
        Near(new(0, 0, 9), Gone, within: 1.2f);
    }

    [Fact]
    public void Who_finds_no_way_reads_so()
    {
        using var game = Enter();
        foreach (int side in (int[])[-5, 5])
        {
            Wall(-5, side, 5, side);
            Wall(side, -5, side, 5);
        }
        MapTransferManager.TransferMapNone(Yard.At(0, 9), null, MapTransferManager.Near);
        game.Until(static () => TestGame.Reads("You can't walk there"));
    }

    [Fact]
    public void In_slow_frames_too_he_stops_short_of_whom_he_goes_to()
    {
        using var game = Enter();
        AI.DoMove<AStarMoveEvent>(User, Yard.At(9, 0), offset: 2);
        game.Frames(20, seconds: .4f);
        Near(new(7, 0, 0), Gone, within: .15f);
    }

    [Fact]
    public void In_slow_frames_too_a_rider_doesnt_catch_on_a_corner()
    {
        const int buriedCity = 1004;
        var beyondTheRuins = new Vector3(108, 0, 66);
        using var game = TestGame.InWorld(level: 45);
        game.GoTo(buriedCity, 60, 80);
        game.OnServer(me => me.Sheet[EnumAttributeType.Speed] = 90);
        game.Pass(1);
        AI.DoMove<AStarMoveEvent>(User, beyondTheRuins, offset: 2);
        game.Frames(40, seconds: .5f);
        Near(beyondTheRuins, User.position, within: 3);
    }

    [Fact]
    public void An_attack_from_within_reach_is_no_arrival_for_the_walk_before()
    {
        using var game = Enter();
        bool arrived = false;
        var there = new ActionQueue();
        there.QueueAction(() => { arrived = true; });
        AI.DoMove<AStartMovePosition>(User, Yard.At(9, 0), 0, [there]);
        AI.DoMove<AStarAttackEvent>(User, Yard.At(1, 0), 2, [0, null, 2f]);
        Assert.False(arrived);
    }

    [Fact]
    public void A_walk_that_replaces_an_attack_says_that_he_moves_by_himself()
    {
        using var game = Enter();
        AI.DoMove<AStarAttackEvent>(User, Yard.At(9, 0), 2, [0, null, 2f]);
        AI.DoMove<AStarMapMoveEvent>(User, Yard.At(-9, 0), 0);
        game.Frames(2);
        Assert.NotNull(UIControlCenter.UIManager.GetUI<AutoFindPathTipPanel>(EnumUIType.AutoFindPathTipPanel));
    }

    [Fact]
    public void What_he_has_earned_opens_only_where_his_way_ends()
    {
        using var game = Enter();
        AI.DoMove<AStartMovePosition>(User, Yard.At(9, 0), 0);
        PopUps.Announce(EnumUIType.NewTitle, static () => true, 1);
        game.Until(() => IsOpen(EnumUIType.NewTitle));
        Near(Yard.At(9, 0), User.position, within: .1f);
    }

    [Fact]
    public void He_follows_a_traveller_at_two_metres()
    {
        using var game = Enter();
        var traveller = game.Spawn(Townsman, 3, 0);
        game.OnServer(me => ((Server.Figure)me.Place!.Find(traveller.entityId)!).WalkTo(new(X + 9, Z + 4)));
        Kw.Follow.FollowDirector.Instance.StartFollow(traveller.entityId);
        game.Frames(12 * 60);
        Near(Yard.At(9, 4), traveller.position, within: .01f);
        Assert.Equal(2, CommonMathUtils.DistanceRejectY(User.position, traveller.position), tolerance: .15);
    }

    [Fact]
    public void A_path_is_used_up_from_the_front_and_sampled_from_its_end()
    {
        var path = new RuntimePathSmoother();
        path.Init(Vector3.UnitY, [Vector3.Zero, new(8, 3, 0), new(8, 0, 4)], smoothDistance: 0);
        Assert.Equal([new(7, 0, 0), new(2, 0, 0)], path.GetPath(5, reverse: true));
        Assert.True(path.Move(out var place, out _, 9) && place == new Vector3(8, 0, 1));
        Assert.True(path.Move(out place, out _, 9) && place == new Vector3(8, 0, 4) && path.IsFinished());
    }

    [Fact]
    public void A_scene_object_finds_its_way_on_a_grid_of_its_own()
    {
        using var game = TestGame.Start();
        var land = new Node("land") { Position = new(-5, 0, -5) };
        land.Add<PathComponents.PathManagerComponent>().m_pathTerrainComponent = land.Add<PathComponents.PathGridComponent>();
        land.Add<PathComponents.ObstacleGridComponent>().Rasterize([9, 9, 1, 0]);
        var walker = new Node("walker") { Position = new(-4.5f, 0, -4.5f) };
        walker.Add<PathComponents.PathAgentComponent>();
        Vector3[] found = [];
        PathComponents.NavigationAgentComponent.findPathSuccessed = (path, _) => found = path;
        walker.Add<PathComponents.NavigationAgentComponent>().MoveToPosition(new(-2.3f, 0, -4.5f), 0);
        game.Frames(2);
        Assert.Equal([walker.Position, new(-4, 0, -4), new(-3, 0, -4), new(-2.3f, 0, -4.5f)], found);
    }
}
