using com.quarn.common.message;
using Engine;

namespace Tests.ClientRoom.World;

/// <summary>Journeys into which something else breaks.</summary>
public class InterruptedTravelTests
{
    const int city = 1001, oasis = 1002, pass = 1003;

    static int Scene => SceneParamManager.Instance.SceneId;

    static void AssertStandsIn(TestGame game, int scene)
    {
        game.ArriveIn(scene);
        game.Pass(seconds: 2);
        var row = SceneMapPrototype.Of(scene)!;
        Assert.Equal((scene, row.loadResouce, row.mapFile), (game.Me.Place!.Scene.Id, Scenes.Current.Name, WalkGround.MapName));
        Assert.True(EntityManager.User!.loadComplete && EntityManager.Instance.MapCharacter.Count > 0 && !TestGame.IsLoading);
        Assert.NotNull(AssetBundleManager.Instance.LoadAsset<Texture>(row.AssetBundleName, row.mapPic));
    }

    [Theory]
    [InlineData(city, 0)]
    [InlineData(city, 4)]
    [InlineData(oasis, 2)]
    [InlineData(pass, 6)]
    public void A_second_entry_while_the_first_loads_is_the_one_that_counts(int scene, int framesLater)
    {
        using var game = TestGame.InWorld(level: 60);
        game.OnServer(me => me.Enter(oasis));
        game.Until(() => Scene == oasis);
        game.Frames(framesLater);
        game.OnServer(me => me.Enter(scene));
        AssertStandsIn(game, scene);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void What_is_told_of_a_scene_before_it_has_loaded_counts_also_when_another_scene_loads_first(bool loadsAnotherFirst)
    {
        const long found = 77;
        using var game = TestGame.InWorld(level: 60);
        int herb = game.Server.Tables.All<Server.NpcRow>().First(row => row.GatherTime > 0).Id;
        if (loadsAnotherFirst)
        {
            game.OnServer(me => me.Enter(pass));
            game.Until(() => Scene == pass);
        }
        game.OnServer(me =>
        {
            me.Enter(oasis, new(150, 48));
            var devices = new GCPutDeviceInfo();
            devices.AddDeviceInfo(new() { ObjId = found, DeviceType = (int)EnumBID.Gather, Bid = (int)EnumBID.Gather, Sid = herb });
            me.Send(devices);
            me.JumpTo(new(156, 48));
        });
        AssertStandsIn(game, oasis);
        Assert.NotNull(EntityManager.Instance.GetEntity<DeviceEntity>(found));
        Assert.Equal((156, 48), (EntityManager.User!.position.X, EntityManager.User.position.Z));
    }

    [Fact]
    public void A_change_of_line_ends_the_walk_and_its_word_at_once()
    {
        using var game = TestGame.InWorld();
        game.GoTo(oasis, 128, 90);
        MapTransferManager.TransferMapNone(new(150, 0, 48), null, 0);
        game.Pass(seconds: 1);
        Assert.True(IsOpen(EnumUIType.AutoFindPathTipPanel));
        var map = game.Open<MapUI>(EnumUIType.Panel_MapUI);
        game.Until(() => ModuleHelper.loginModule!.LineInfoList.Count > 1);
        map.Node.GetBelow<Engine.UI.PopupList>(inactiveToo: true)!.Value = "Ch. 2";
        game.Pass(seconds: 1);
        Assert.True(SmallProgressManager.Instance.IsBusy);
        Assert.False(IsOpen(EnumUIType.AutoFindPathTipPanel));
    }

    [Fact]
    public void A_line_that_drops_while_a_scene_loads_leaves_him_in_that_scene()
    {
        using var game = TestGame.InWorld();
        game.OnServer(me => me.Enter(oasis));
        game.Until(() => Scene == oasis);
        game.Server.DropAll();
        game.Until(() => game.Box is not null);
        game.Answer(ok: true);
        game.Until(() => game.Server.CountOf<C2GRelogin>() == 1 && game.Server.World.Players.Count == 1);
        AssertStandsIn(game, oasis);
    }

    [Fact]
    public void Back_from_the_characters_he_enters_the_streamed_scene_again_behind_a_loading_screen()
    {
        using var game = TestGame.InWorld();
        game.GoTo(oasis, 128, 90);
        GameStateManager.Instance.SetActiveState(GameStateManager.ReSelectPlayerState);
        game.Click(game.Shown<SelectRoleUI>(EnumUIType.SelectRoleUI), "enter");
        game.Until(() => IsOpen(EnumUIType.Panel_LoadingUI));
        AssertStandsIn(game, oasis);
        MapTransferManager.TransferMapNone(new(128, 0, 84), null, 0);
        game.Pass(seconds: 2);
        Assert.NotEmpty(DynamicLoadManager.Instance.QuadTree!.HoldingLeaves);
    }

    [Fact]
    public void On_the_way_out_to_the_characters_no_scene_calls_him_back()
    {
        using var game = TestGame.InWorld();
        GameStateManager.Instance.SetActiveState(GameStateManager.ReSelectPlayerState);
        game.OnServer(me => me.Enter(oasis));
        game.Shown<SelectRoleUI>(EnumUIType.SelectRoleUI);
    }

    [Fact]
    public void A_talk_ends_when_he_is_taken_away()
    {
        using var game = TestGame.InWorld();
        game.GoTo(city, 82, 60);
        TargetManager.Instance.SelectTarget(EntityManager.Instance.GetEntityForSid<NPCEntity>(1016).Single());
        game.Shown<NPCDialogueUI>(EnumUIType.Panel_NPCDialogueUI);
        game.GoTo(oasis, 137, 40);
        Assert.False(IsOpen(EnumUIType.Panel_NPCDialogueUI));
    }

    [Fact]
    public void Every_ride_that_an_npc_offers_ends_on_free_ground()
    {
        using var game = TestGame.InWorld(level: 60);
        foreach (var ride in PrototypeManager.Instance.GetTableList<NpcInteractivePrototype>().Where(row => row.Type == 18))
        {
            string[] parts = ride.StrParam.Split('|');
            InteractManager.Instance.SelectInteractivePrototype(ride.PrototypeId, null);
            game.ArriveIn(int.Parse(parts[0]));
            game.Pass(seconds: 3);
            var goal = Utilities.TryParse(parts[1]);
            Assert.False(Maps.SimpleWorld.Instance.IsBlocked(goal), ride.StrParam);
            Assert.True(InteractManager.IsInInteractionDistance(EntityManager.User!.position, goal, 2.5f), ride.StrParam);
        }
    }
}
