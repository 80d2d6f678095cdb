using System.Numerics;
using com.quarn.common.message;
using Engine;
using Engine.UI;

namespace Tests.ClientRoom.World;

public class TravelTests
{
    const int city = 1001, oasis = 1002, pass = 1003, buriedCity = 1004;

    static int Scene => SceneParamManager.Instance.SceneId;
    static UserEntity User => EntityManager.User!;
    static MapTransferManager Transfer => MapTransferManager.Instance;
    static bool BarRuns => SmallProgressManager.Instance.ContainKey(EnumUIType.Panel_SmallProgress);

    static void ClickPlace(TestGame game, int place)
    {
        UIControlCenter.UIManager.CloseAllMutexUI();
        game.Frames(30);
        game.Click(game.Shown<MainUI>(EnumUIType.MainUI), "Main_Map_Item");
        var map = game.Shown<MapUI>(EnumUIType.Panel_MapUI);
        game.Click(map, "toggleWorld");
        game.Frames(30);
        game.Click(map.Node.GetAllBelow<MapWorldItem>()[place - 1], "textureIcon");
    }

    [Fact]
    public void A_place_on_the_world_map_is_reached_after_a_bar_and_a_loading_screen_and_names_itself()
    {
        using var game = TestGame.InWorld();
        ClickPlace(game, 2);
        game.Pass(seconds: 2.7);
        Assert.True(BarRuns && Scene == city);

        game.Until(() => Scene == oasis);
        Assert.True(IsOpen(EnumUIType.Panel_LoadingUI));
        game.Until(() => !IsOpen(EnumUIType.Panel_LoadingUI));
        Assert.True(DynamicLoadManager.Instance.IsFilled, "Houses would pop up around him.");
        game.ArriveIn(oasis);
        Assert.True(TestGame.Reads("Crescent Oasis", game.Shown<MapTitleUI>(EnumUIType.Panel_MapTitleUI)));
        Assert.Equal("Scene_YueYa", WalkGround.MapName);
        game.Pass(seconds: 2);
        Assert.False(IsOpen(EnumUIType.Panel_MapTitleUI));
    }

    [Fact]
    public void The_title_of_a_scene_names_who_holds_its_fort_though_the_player_never_asked()
    {
        using var game = TestGame.InWorld(level: 30, residents: true);
        game.OnServer(me => me.Enter(pass));
        game.ArriveIn(pass);
        var title = game.Shown<MapTitleUI>(EnumUIType.Panel_MapTitleUI);
        game.Until(() => title.Says("labGoupName") != "");
    }

    [Fact]
    public void A_places_name_keeps_clear_of_the_offers_of_whom_he_selects_and_of_the_ring_of_what_he_gathers()
    {
        using var game = TestGame.InWorld(level: 30);
        game.GoTo(oasis, 75, 62);
        var (title, main) = (game.Shown<MapTitleUI>(EnumUIType.Panel_MapTitleUI), game.Shown<MainUI>(EnumUIType.MainUI));
        Assert.False(Covers("Top_Grid"));
        TargetManager.Instance.SelectTarget(EntityManager.Instance.MapCharacter.Values.First(who => who is NPCEntity { CanSelect: true }));
        Assert.True(main.Shows("OtherCharacter/objectNode"));
        Assert.False(Covers("OtherCharacter"));
        title.ResetPlay();
        SmallProgressManager.Instance.ShowSmallProgress(3, new(), null, null, EnumUIType.ProgressCollectUI, hideAll: false, isReplace: true);
        game.Frames(2);
        var ring = game.Shown<ProgressCollectUI>(EnumUIType.ProgressCollectUI).Node;
        Assert.False(Covers("OtherCharacter") || Bounds.Of(title.Part("Sign"), space: main.Node).Overlaps(Bounds.Of(ring, space: main.Node)));

        bool Covers(string part) => Bounds.Of(title.Part("Sign"), space: main.Node).Overlaps(Bounds.Of(main.Part(part), space: main.Node));
    }

    [Fact]
    public void The_second_half_of_a_double_click_on_a_place_doesnt_walk_him_out_of_the_flight()
    {
        using var game = TestGame.InWorld();
        ClickPlace(game, 2);
        game.Frames(6);
        game.DragMouse(game.Mouse.Next.Pointer, Vector2.Zero, frames: 0);
        game.Pass(seconds: 1);
        Assert.True(BarRuns);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_flight_from_the_map_ends_the_fight_which_would_break_it_off(bool isAutoBattle)
    {
        using var game = TestGame.InWorld(level: 40);
        game.GoTo(buriedCity, 87, 57);
        if (isAutoBattle) HangUpManager.Instance.SetState(true);
        else User.CastSkill(UserSkillManager.Instance.CurNormalSkillId);
        game.Until(() => TargetManager.Instance.curTarget is not null && User.IsEnterFight);
        ClickPlace(game, 2);
        game.Pass(seconds: 4);
        game.ArriveIn(oasis);
    }

    [Fact]
    public void A_step_breaks_a_flight_off_and_a_second_flight_takes_the_place_of_the_first()
    {
        using var game = TestGame.InWorld(level: 60);
        Transfer.ChangeScene(oasis, _ => Assert.Fail("It was broken off."));
        User.DoMoveEvent<AStarMoveEvent>(User.position - Vector3.UnitZ * 2);
        game.Pass(seconds: 4);
        Assert.True(Scene == city && !Transfer.SmallProgressState);

        Transfer.ChangeScene(oasis, _ => Assert.Fail("It was replaced."));
        Transfer.ChangeScene(pass, null);
        Assert.True(Transfer.SmallProgressState);
        game.ArriveIn(pass);
    }

    [Theory]
    [InlineData(oasis, city, 82, 60)]
    [InlineData(oasis, oasis, 150, 48)]
    [InlineData(oasis, pass, 88, 162)]
    [InlineData(buriedCity, oasis, 150, 48)]        // he isn't let in
    public void Who_changes_his_mind_too_late_goes_on_from_where_he_arrives(int flown, int scene, float x, float z)
    {
        using var game = TestGame.InWorld(level: 30);
        if (flown == buriedCity) game.Expect("进入场景失败");
        Transfer.SendMsgToServerChangeScene(flown, _ => Assert.Fail("He has changed his mind."));
        bool isThere = false;
        MapTransferManager.TransferMapNone(scene, new(x, 0, z), _ => isThere = true, 0);
        if (flown == oasis) game.ArriveIn(oasis);
        game.PlayUntil(() => isThere, seconds: 60);
        Assert.Equal(scene, Scene);
    }

    [Theory]
    [InlineData(1, "You are already here")]
    [InlineData(3, "You need level 20 to go there")]
    public void A_place_that_he_cannot_fly_to_says_why(int place, string tip)
    {
        using var game = TestGame.InWorld();
        ClickPlace(game, place);
        game.Frames(10);
        Assert.True(TestGame.Reads(tip) && !BarRuns);
    }

    [Fact]
    public void The_fallen_find_the_map_among_the_sources_of_lamp_oil_but_fly_nowhere()
    {
        using var game = TestGame.InWorld(level: 30);
        game.OnServer(me => game.Server.Features.Get<Server.Blows>().Hurt(me, me.Sheet[EnumAttributeType.HP], me));
        game.Until(() => IsOpen(EnumUIType.ReviveUI));
        Transfer.ChangeScene(oasis, null);
        game.Frames(10);
        Assert.True(TestGame.Reads("You have to rise") && !BarRuns && IsOpen(EnumUIType.ReviveUI));
        MapTransferManager.TransferMapNone(User.position + new Vector3(20, 0, 0), null, 0);
        game.OnServer(me => game.Server.Features.Get<Server.Revivals>().Rise(me, here: true));
        var there = User.position;
        game.Pass(seconds: 3);
        Assert.InRange(Vector3.Distance(there, User.position), 0, .1f);       // he doesn't make up for the click after he has risen
    }

    [Fact]
    public void On_foot_he_passes_portal_after_portal_and_none_takes_him_back()
    {
        using var game = TestGame.InWorld(level: 60);
        bool? flew = null;
        Transfer.ChangeScene(pass, answer => flew = answer, isFly: false);
        game.Until(() => flew is not null, seconds: .1f);
        game.Pass(seconds: 3);
        Assert.Equal((false, pass), (flew, Scene));

        Transfer.ChangeScene(oasis, null, isFly: false);
        game.ArriveIn(oasis);
        Assert.InRange(InteractManager.GetDistance(User.position, new(150, 0, 252)), 3, 8);
    }

    [Fact]
    public void Who_is_led_past_a_portal_goes_round_it()
    {
        using var game = TestGame.InWorld();
        foreach (var (from, to) in ((float, float)[])[(122, 131), (128.7f, 122)])
        {
            bool isThere = false;
            game.PutAt(75, from);
            MapTransferManager.TransferMapNone(new(75, 0, to), _ => isThere = true, MapTransferManager.Near);
            game.Until(() => isThere);
        }
    }

    [Theory]
    [InlineData(75, 129.5f)]
    [InlineData(76.3f, 128.1f)]
    public void Who_follows_somebody_right_behind_a_portal_goes_round_it(float x, float z)
    {
        using var game = TestGame.InWorld();
        game.PutAt(75, 122);
        var captain = new Vector3(x, 0, z);
        AIController.Instance.GoAfter(User, captain, distance: 1);
        game.Until(() => InteractManager.GetDistance(User.position, captain) <= 1);
        Assert.Equal(city, game.Me.Place!.Scene.Id);
    }

    [Fact]
    public void A_portal_refuses_a_low_level_with_a_tip()
    {
        using var game = TestGame.InWorld();
        game.GoTo(oasis, 150, 246);
        MapTransferManager.TransferMapNone(new(150, 0, 252), null, 0);
        game.Until(() => TestGame.Reads("You need level 20 to go there"));
        Assert.Equal(oasis, Scene);
    }

    [Theory]
    [InlineData(true, oasis)]
    [InlineData(false, city)]
    public void The_south_gate_offers_a_journey_for_thirty_seconds(bool accept, int then)
    {
        using var game = TestGame.InWorld();
        MapTransferManager.TransferMapNone(new(75, 0, 36), null, 0);
        game.Until(() => game.Box is not null);
        if (accept) game.Answer(ok: true);
        else game.Pass(seconds: 33);
        game.ArriveIn(then);
        Assert.Null(game.Box);
    }

    [Fact]
    public void Another_line_comes_with_a_ripple_and_no_loading_screen_also_to_who_is_led_somewhere()
    {
        using var game = TestGame.InWorld();
        MapTransferManager.TransferMapNone(new(75, 0, 120), null, 0);
        MapManager.OpenWorldMapUI();
        var map = game.Shown<MapUI>(EnumUIType.Panel_MapUI);
        game.Click(map, "linePopupList");
        game.Frames(10);
        game.Click(map.Node.GetBelow<PopupList>()!.List!.Node.Children[2]);
        game.Until(() => ModuleHelper.sceneModule!.isLoading);
        Assert.False(IsOpen(EnumUIType.Panel_LoadingUI));
        game.ArriveIn(city);
        Assert.NotEqual(default, Camera.Main!.Ripple);
        Assert.Equal((2, 2), (game.Me.Place!.Line, ModuleHelper.loginModule!.GetCurrentLineInfo()!.ID));
    }

    [Fact]
    public void Getting_unstuck_ripples_the_picture_and_puts_him_at_the_scenes_start()
    {
        using var game = TestGame.InWorld();
        game.GoTo(oasis, 137, 86);
        MapTransferManager.TransferMapNone(new(137, 0, 140), null, 0);
        UIControlCenter.UIManager.OpenMutexUI(EnumUIType.theSettingUI);
        game.Click(game.Shown<SettingUI>(EnumUIType.theSettingUI), "Button_BreakAwayBlock");
        game.Until(() => Camera.Main!.Ripple != default, seconds: .1f);
        game.ArriveIn(oasis);
        Assert.True(Vector2.Distance(game.Me.Place!.Scene.Start, new(User.position.X, User.position.Z)) < .1f);
    }

    [Fact]
    public void Who_fights_reads_at_once_that_he_cant_get_unstuck_now()
    {
        using var game = TestGame.InWorld();
        game.OnServer(me => me.Sheet[Stat.FightState] = 1);
        game.Pass(.3);
        var settings = game.Open<SettingUI>(EnumUIType.theSettingUI);
        game.Click(settings, "Button_BreakAwayBlock");
        game.Pass(.3);
        Assert.True(TestGame.Reads("You can't do that in a fight"));
        Assert.False(IsOpen(EnumUIType.Panel_SmallProgress));
    }

    [Fact]
    public void What_was_to_follow_a_refused_flight_doesnt_follow_the_next()
    {
        using var game = TestGame.InWorld();
        game.Expect("进入场景失败");
        bool followed = false;
        Transfer.SendMsgToServerChangeScene(buriedCity, _ => followed = true);
        game.Pass(seconds: 1);
        game.GoTo(oasis, 137, 40);
        Assert.False(followed);

        Transfer.SendMsgToServerChangeScene(pass, _ => followed = true);
        game.GoTo(oasis, 137, 50);          // the server had other plans
        Assert.False(followed);
    }

    [Fact]
    public void An_unknown_scene_changes_nothing_and_all_who_come_while_a_scene_loads_are_there_afterwards()
    {
        using var game = TestGame.InWorld();
        game.Expect("找不到场景配置");
        game.OnServer(me => me.Send(new GCEnterScene { Flag = 1, SceneId = 7, MySelf = me.Record(me) }));
        Assert.Equal(city, ModuleHelper.sceneModule!.sceneMapPrototype!.PrototypeId);

        game.OnServer(me =>
        {
            me.Enter(oasis);
            foreach (long id in new long[] { 71, 72, 73 })
            {
                var come = new GCCharacterObjsInView();
                come.AddCharacterObjs(new() { ObjId = id, Bid = (int)EnumBID.NPC, Sid = 1001 });
                me.Send(come);
            }
            var gone = new GCDelObject();
            gone.AddObjectIds(72);
            me.Send(gone);
        });
        game.ArriveIn(oasis);
        Assert.Equal([71, 73], EntityManager.Instance.MapCharacter.Keys.Where(id => id < 100).Order());
    }

    [Fact]
    public void Leaving_an_instance_is_asked_and_sent_a_second_after_the_yes()
    {
        using var game = TestGame.InWorld();
        var (sent, outside) = (0, false);
        Transfer.AskToLeave("Leave?", showTip: true, () => sent++, _ => outside = true);
        game.Answer(ok: false);
        Transfer.AskToLeave("Leave?", showTip: true, () => sent++, _ => outside = true);
        game.Answer(ok: true);
        Assert.Equal(0, sent);
        game.Pass(seconds: 1);
        game.GoTo(oasis, 137, 40);
        Assert.Equal((1, true), (sent, outside));
    }
}
