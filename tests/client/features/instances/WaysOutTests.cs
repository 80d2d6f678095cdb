using com.quarn.common.message;
using Server;
using Tests.ClientRoom.Features.WarGroups;
using static EnumUIType;

namespace Tests.ClientRoom.Features.Instances;

/// <summary>However a stay in a tower, the ring, the wall, the trial or the shrine is broken off, the game goes on as before it.</summary>
public class WaysOutTests
{
    const int oasis = 1002;

    static readonly EnumUIType[] onlyInside =
    [
        Panel_ClimbTowerInfoUI, EnumUIType.ArenaBattleUI, EnumUIType.ArenaBattleEndUI, EnumUIType.LimitDungeonBattleUI,
        EnumUIType.DamageRankUI, Panel_ShrineUI, EnumUIType.GreatWallCountDownUI, EnumUIType.ReviveUI,
    ];

    public static MatrixTheoryData<string, string> Cases =>
        new(["tower", "team tower", "ring", "wall", "team trial", "shrine"], ["restart", "long cut line", "dead, long cut line", "journey"]);

    [Theory]
    [MemberData(nameof(Cases))]
    public void He_ends_alive_in_the_open_with_the_main_screen_as_before_and_the_residents_are_free(string instance, string end)
    {
        using var folder = new TempFolder();
        using var game = TestGame.InWorld(serverFolder: folder.Path, level: 60, residents: true);
        if (end == "journey")
        {
            game.Click(InstanceGame.Main, "topControl");
            game.Pass(.5);
        }
        bool menuWasOpen = TestGame.Reads("Trial");
        Enter(game, instance);
        var place = game.Me.Place!;
        var residents = place.Players.Where(player => player.IsResident && !instance.StartsWith("team")).ToList();

        if (end.StartsWith("dead")) game.Fell(game.Me);
        if (end.EndsWith("cut line")) game.CutLine(away: 61);
        if (end == "restart") game.Suffer(Mishap.Restart);
        if (end == "journey") Travel(game);
        game.PlayUntil(() => !game.Me.Place!.IsCopy && !TestGame.IsLoading);
        game.Pass(2);

        Assert.Equal(game.Me.Place!.Scene.Id, SceneParamManager.Instance.SceneId);
        Assert.Equal((true, false, menuWasOpen), (game.Me.IsAlive, EntityManager.User!.IsDeath, TestGame.Reads("Trial")));
        Assert.DoesNotContain(onlyInside, IsOpen);
        Assert.False(TestGame.Reads("Leave"));
        if (end == "restart") return;
        Assert.True(place.IsClosed);
        Assert.All(residents, one => Assert.True(game.OnServer(_ => one is { IsAlive: true, IsBusy: false, Place.IsCopy: false })));
    }

    [Theory]
    [InlineData(false), InlineData(true)]
    public void Who_is_put_out_of_his_dungeon_by_a_new_server_reads_that_the_run_doesnt_count_unless_it_was_won(bool won)
    {
        using var folder = new TempFolder();
        using var game = TestGame.InWorld(serverFolder: folder.Path, level: 40);
        Enter(game, "dungeon");
        if (won) game.OnServer(me => me.Server.Features.Get<Dungeons>().Win(me.Place!));
        game.Suffer(Mishap.Restart);
        game.PlayUntil(() => !game.Me.Place!.IsCopy && !TestGame.IsLoading);
        game.Pass(1);
        Assert.Equal(!won, TestGame.Reads("the run isn't counted"));
    }

    [Fact]
    public void Who_asks_for_the_trial_the_tower_or_the_ring_in_a_lair_reads_that_he_has_to_leave_it_first()
    {
        using var game = TestGame.InWorld(level: 40);
        Enter(game, "lair");
        foreach (Action ask in (Action[])[LimitDungeonModule.SendMsgToCGActDungeonEnter, ClimbTowerModule.Instance.SendMsgCGClimbTowerMsg,
            ArenaModule.SendCGArenaMatch])
        {
            game.PlayUntil(() => !TestGame.Reads("Leave this place first"));
            ask();
            game.PlayUntil(() => TestGame.Reads("Leave this place first"), seconds: 2);
        }
    }

    [Theory]
    [InlineData("dungeon")]
    [InlineData("shrine")]
    public void A_journey_by_the_map_asks_before_it_leaves_a_fight_that_goes_on(string instance)
    {
        using var game = TestGame.InWorld(level: 40);
        Enter(game, instance);
        MapTransferManager.Instance.ChangeScene(oasis, null);
        game.Pass(1);
        game.Answer(ok: false);
        Assert.True(game.Me.Place!.IsCopy);
    }

    [Theory]
    [InlineData("lair")]
    [InlineData("shrine")]
    public void The_map_leads_from_wherever_he_fights_to_his_groups_territory(string instance)
    {
        using var game = TestGame.InWorld(level: 40);
        game.JoinWarGroup();
        Enter(game, instance);
        MapTransferManager.Instance.ChangeScene(SceneParamManager.GetWarGroupSceneId(), null);
        game.Pass(.2);
        if (game.Box is not null) game.Answer(ok: true);
        game.ArriveIn(SceneParamManager.GetWarGroupSceneId());
    }

    [Fact]
    public void Who_cannot_travel_reads_why_before_he_is_asked_to_leave_a_dungeon()
    {
        using var game = TestGame.InWorld(level: 40);
        Enter(game, "dungeon");
        Refuses(SceneParamManager.GetWarGroupSceneId(), "You aren't in a war group");
        game.Fell(game.Me);
        game.PlayUntil(() => EntityManager.User!.IsDeath);
        Refuses(oasis, "You have to rise");

        void Refuses(int scene, string why)
        {
            MapTransferManager.Instance.ChangeScene(scene, null);
            game.Pass(.5);
            Assert.Equal((true, null), (TestGame.Reads(why), game.Box));
        }
    }

    [Theory]
    [InlineData("dungeon")]
    [InlineData("ring")]
    public void The_question_whether_to_leave_goes_when_he_is_out(string instance)
    {
        using var game = TestGame.InWorld(level: 60, residents: true);
        Enter(game, instance);
        if (instance == "ring") game.Click(game.Shown<ArenaBattleUI>(EnumUIType.ArenaBattleUI), "exit");
        else MapTransferManager.Instance.ChangeScene(oasis, null);
        game.Until(() => game.Box is not null);
        game.OnServer(me => me.GoBack());
        game.ArriveIn(game.Me.Place!.Scene.Id);
        game.Pass(.5);
        Assert.Null(game.Box);
    }

    [Fact]
    public void A_new_login_does_not_wait_in_the_ring_queue_of_the_last_one()
    {
        using var game = TestGame.InWorld(level: 40);
        ArenaModule.SendCGArenaMatch();
        game.Until(() => ArenaModule.Instance.IsMatching);
        game.LeaveAndReturn();
        Assert.False(ArenaModule.Instance.IsMatching);
    }

    internal static void Enter(TestGame game, string instance)
    {
        if (instance.StartsWith("team")) game.FormTeam();
        if (instance == "wall") game.SkipToStartOf(Battlefields.Activity);
        if (instance == "shrine")
        {
            game.SkipToStartOf((int)EnumActivityType.Shrine);
            NetManager.Instance.Send(new CGSelectidentity { Type = 12 });
        }
        if (instance is "siege" or "contest" or "territory") game.JoinWarGroup(others: 0);
        if (instance == "siege")
        {
            game.EnterSiege(2);
            return;
        }
        NetManager.Instance.Send(instance switch
        {
            "tower" => new CGClimbTowerMsg(),
            "team tower" => new CGTeamTowerMsg(),
            "ring" => new CGArenaMatch(),
            "wall" => new CGGreatWallEntry(),
            "trial" => new CGActDungeonEnter(),
            "team trial" => new CGActDungeonTeamEnter(),
            "dungeon" => new CGEnterInstancing { Id = 12, Type = DungeonModule.Enter },
            "lair" => new CGEnterBossHome { TemplateId = 1001 },
            "contest" => new CGEnterGroupFight(),
            "territory" => new CGEnterManorMsg(),
            _ => new CGEnterShrine(),
        });
        if (instance is "ring" or "wall")
        {
            game.PlayUntil(() => game.Box is not null);
            game.Answer(ok: true);
        }
        game.PlayUntil(() => game.Me.Place!.IsCopy);
        game.ArriveIn(game.Me.Place!.Scene.Id);
        if (instance == "wall") game.PlayUntil(() => IsOpen(EnumUIType.GreatWallCountDownUI));
    }

    static void Travel(TestGame game)
    {
        MapTransferManager.Instance.ChangeScene(oasis, null, showProgress: false);
        game.Pass(.2);
        if (game.Box is not null) game.Answer(ok: true);
        game.PlayUntil(() => game.Me.Place!.Scene.Id == oasis);
    }
}
