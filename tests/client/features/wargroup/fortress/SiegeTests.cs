using com.quarn.common.message;
using Engine;
using Engine.UI;
using Server;
using Tests.ClientRoom.Features.Instances;

namespace Tests.ClientRoom.Features.WarGroups;

public class SiegeTests
{
    const int snowBastion = 2, citadel = 3, outerGate = 15301, innerGate = 15302, heart = 15303;

    static FortressModule Module => FortressModule.Instance;

    [Fact]
    public void He_signs_up_storms_the_fort_holds_it_and_gives_it_up()
    {
        using var folder = new TempFolder();
        using var game = TestGame.InWorld(serverFolder: folder.Path, level: 40, residents: true);
        game.JoinWarGroup();
        var info = game.OpenFort(snowBastion);
        Assert.Equal("Camel Bells", info.Says("wargroupName"));
        game.Click(info, "rules");
        game.Shown<FortressDescUI>(EnumUIType.FortressDescUI).Close();
        game.Pass(.5);
        foreach (string button in (string[])["join", "cancel", "join"]) Confirm(game, info, button);
        Assert.Equal(["Night Lamps"],
            info.Node.GetAllBelow<FortressJoinItem>().Where(static row => row.Part("own").Active).Select(static row => row.Says("name")));
        Assert.Equal((snowBastion, 4000, "3"), (Module.SignId, WarGroupManager.Instance.money, info.Says("joinNum")));
        UIControlCenter.UIManager.CloseAllMutexUI();

        game.EnterSiege();
        Assert.True(Module.IsAttacker);
        Assert.True(DynamicEntityBlockMgr.Instance.IsBlock(new System.Numerics.Vector3(37, 0, 42)));
        Assert.Equal(2, MapManager.Instance.GetListPath().Count);
        MapManager.OpenWorldMapUI();
        var map = game.Shown<MapUI>(EnumUIType.Panel_MapUI);
        game.Pass(1);
        game.Click(Children.Find(map.Node, "reNode")!.Children[2]);
        UIControlCenter.UIManager.CloseAllMutexUI();
        game.Pass(1);
        game.OnServer(me =>
        {
            game.Server.Features.Get<Blows>().Hurt(me, me.Sheet[Stat.MaxHP] * 2, me.Place!.Npcs[0]);
            game.Server.Features.Get<Revivals>().Rise(me, here: false);
        });
        game.Pass(1);
        Assert.Equal(new(51, 27), game.Me.Position);

        game.Smash(heart);
        Assert.Equal(3, game.Me.Place!.Npcs.Count(npc => npc is { IsMonster: true, IsAlive: true }));
        game.Smash(outerGate);
        Assert.True(TestGame.Reads("On to the inner gate!"));
        game.Smash(innerGate);
        Assert.True(TestGame.Reads("Now break the heart!"));
        game.Smash(heart);
        Assert.Equal("Night Lamps", game.Shown<FortressFightUI>(EnumUIType.FortressFightUI).Says("defenseWarGroup"));
        Assert.True(TestGame.Reads("00:0", Node.FindComponent<DungeonMainUI>()!), "the siege's clock runs on");
        game.Pass(10);
        game.ArriveIn(SiegeHelp.City);
        Assert.Equal((false, 0), (Module.IsAttacker, Module.SignId));
        Assert.False(Node.FindComponent<MainBagFunctionItem>()!.Part("topControl").Get<Toggle>()!.Value, "the menu on top is still folded");
        game.ReturnToNewServer();
        game.Until(() => WarGroupManager.Instance.GetFortressName() == "Snow Bastion");

        var hud = game.EnterSiege();
        Assert.True(hud.Shows("defense"));
        var menu = Node.FindComponent<MainBagFunctionItem>()!;
        game.Click(menu, "topControl");
        Assert.False(hud.Shows("defense"), "it lies over the menu on top");
        game.Click(menu, "topControl");
        Assert.True(hud.Shows("defense"));
        game.Ask(npc: 15308, option: 15306);
        Assert.Equal(new(43, 55), game.Me.Position);
        game.Click(hud, "exit");
        game.ArriveIn(SiegeHelp.City);

        info = game.OpenFort(citadel);
        var held = AskForRoom();
        game.Click(held, "ok");
        Assert.NotNull(game.Box);
        Take(isHis: false);
        Assert.Equal((null, false, true), (game.Box, IsOpen(EnumUIType.FortCancelTakeUI), TestGame.Reads("You can sign up now")));
        Take(isHis: true);
        held = AskForRoom();
        Confirm(game, held, "ok");
        Assert.Null(Module.GetCityWarGroupInfo(snowBastion));
        Assert.True(TestGame.Reads("given up Snow Bastion"));

        FortCancelTakeUI AskForRoom()
        {
            game.Click(info, "join");
            var window = game.Shown<FortCancelTakeUI>(EnumUIType.FortCancelTakeUI);
            Assert.Equal(1, window.Node.GetBelow<CellList>()!.Count);
            game.Click(window, "Cells/0");
            return window;
        }

        void Take(bool isHis)
        {
            game.OnServer(me => game.Server.Features.Get<Forts>().Decide(
                me.Realm, snowBastion, game.Groups().All(me.Realm).First(group => group == game.Groups().Of(me) == isHis), []));
            game.Pass(.3);
        }
    }

    [Theory]
    [InlineData(1, true)]
    [InlineData(snowBastion, true)]
    [InlineData(snowBastion, false)]
    public void Who_fights_takes_the_fort_and_who_only_watches_does_not(int fort, bool fights)
    {
        using var game = TestGame.InWorld(level: 40, residents: true);
        game.JoinWarGroup(others: 0);
        game.EnterSiege(fort);
        var place = game.Me.Place!;
        while (game.Me.Place == place)
        {
            if (fights && game.Me.IsAlive) Advance(game);
            game.Pass(5);
        }
        game.ArriveIn(SiegeHelp.City);
        string harms = string.Join(", ", place.Note<Siege>().Harm.Values);
        Assert.True(fights == (Module.GetAlreadyTakeFortNum() == 1), $"the groups' harm to the heart, his last: {harms}");
        Assert.All(game.Server.Places.All.SelectMany(open => open.Players), player => Assert.Contains(player, game.Server.World.Players));
    }

    [Fact]
    public void A_gate_bars_the_way_until_it_falls_and_a_long_cut_line_keeps_the_sign_up()
    {
        using var game = TestGame.InWorld(level: 40);
        game.JoinWarGroup(others: 0);
        game.EnterSiege(snowBastion);
        game.PutAt(43, 38);
        NetManager.Instance.Send(new CGResetPos { SceneLinkId = 15301 });
        game.Pass(1);
        Assert.True(game.Me.Position.Y < 42, "the postern is for defenders");
        game.PutAt(37, 38);
        MapTransferManager.TransferMapNone(new(37, 0, 48), null, offset: 0);
        game.Pass(4);
        Assert.True(game.Me.Position.Y < 42, $"he walked through the gate to {game.Me.Position}");

        game.Smash(outerGate);
        game.Pass(1);
        Assert.Equal((0f, 1f), (Module.GetGateHp(outerGate), Module.GetGateHp(innerGate)));
        MapTransferManager.TransferMapNone(new(37, 0, 48), null, offset: 0);
        game.Pass(4);
        Assert.True(game.Me.Position.Y > 44);

        game.CutLine(away: 61);
        game.ArriveIn(SiegeHelp.City);
        Assert.False(Module.IsAttacker);
        game.EnterSiege();
    }

    [Theory, InlineData(0), InlineData(1), InlineData(2)]
    public void Auto_fight_goes_on_from_the_camp_to_each_gate_that_stands_and_to_the_heart(int fallen)
    {
        int[] goals = [outerGate, innerGate, heart];
        using var game = TestGame.InWorld(level: 40);
        var settings = SystemSettingManager.Instance;
        settings.GraphicQualityType = EnumGraphicQualityType.Low;       // where he sees least
        settings.SendCGViewSetting();
        game.JoinWarGroup(others: 0);
        game.EnterSiege(snowBastion);
        foreach (int gate in goals[..fallen]) game.Smash(gate);
        game.OnServer(me =>
        {
            foreach (var guard in me.Place!.Npcs.Where(npc => npc.IsMonster && !me.Place.Note<Siege>().Goals.Contains(npc)).ToList())
                guard.Remove();
        });
        HangUpManager.Instance.SetState(true);
        foreach (int goal in goals[fallen..])
        {
            var target = game.Me.Place!.Npcs.First(npc => npc.Row.Id == goal);
            game.PlayUntil(() => target.Fighter.Grudges.ContainsKey(game.Me), seconds: 20);
            game.Smash(goal);
        }
        settings.GraphicQualityType = EnumGraphicQualityType.High;
    }

    [Fact]
    public void Who_holds_a_fort_has_his_first_foe_within_half_a_minute()
    {
        using var game = TestGame.InWorld(level: 40, residents: true);
        game.JoinWarGroup(others: 0);
        game.OnServer(me => game.Server.Features.Get<Forts>().Decide(me.Realm, snowBastion, game.Groups().Of(me), []));
        game.EnterSiege();
        game.Within(30, () => game.Me.Place!.Players.Any(other => game.Server.Features.Get<Sides>().MayStrike(game.Me, other)));
    }

    [Fact]
    public void When_the_time_is_up_he_reads_who_has_won_and_may_leave_at_once()
    {
        using var game = TestGame.InWorld(level: 40);
        game.JoinWarGroup(others: 0);
        game.EnterSiege(snowBastion);
        TargetManager.Instance.SelectTarget(EntityManager.Instance.MapCharacter.Values.First(entity => entity is NPCEntity { CanSelect: true }));
        var foesBar = Engine.Node.FindComponent<MainOtherCharacter>()!;
        Assert.True(foesBar.Shows("objectNode"));
        game.Skip(TimeSpan.FromMinutes(7.9));
        game.OnServer(me => game.Server.Features.Get<Blows>().Hurt(me, me.Sheet[Stat.MaxHP] * 2, me.Place!.Npcs[0]));
        game.Until(() => IsOpen(EnumUIType.ReviveUI));
        game.PlayUntil(() => TestGame.Reads("Your group has lost the siege"), seconds: 9);
        Assert.False(foesBar.Shows("objectNode") || IsOpen(EnumUIType.ReviveUI));
        game.Click(Engine.Node.FindComponent<DungeonFinishUI>()!, "btnQuit");
        game.ArriveIn(SiegeHelp.City);
        Assert.False(IsOpen(EnumUIType.DungeonFinishUI));
    }

    [Fact]
    public void A_standing_gate_parts_the_sides_and_oil_comes_down_on_who_storms_it()
    {
        using var game = TestGame.InWorld(level: 40, residents: true);
        game.JoinWarGroup(others: 0);
        game.EnterSiege(snowBastion);
        game.PutAt(37, 32);     // a bow's shot away
        var (siege, sides) = (game.Me.Place!.Note<Siege>(), game.Server.Features.Get<Sides>());
        var defender = game.Me.Place.Players.First(siege.Defends);
        Assert.Equal((false, false, false), (MaySelect(), sides.MayStrike(game.Me, defender), sides.MayStrike(defender, game.Me)));
        game.OnServer(me => game.Server.Features.Get<Blows>().Hurt(siege.Front, 1, me));
        game.PlayUntil(() => game.Me.Fighter.Grudges.ContainsKey(siege.Front), seconds: 60);
        game.Smash(outerGate);
        game.PlayUntil(MaySelect, seconds: 3);
        Assert.Equal((true, true), (sides.MayStrike(game.Me, defender), sides.MayStrike(defender, game.Me)));
        game.Pass(15);      // his comrades fight before the next gate instead of hiding behind it
        Assert.DoesNotContain(game.Me.Place.Players, other => siege.Defends(other) && other.Position.Y > siege.Front.Home.Y);

        bool MaySelect() => SiegeTests.MaySelect(defender);
    }

    [Fact]
    public void Who_strikes_a_garrisons_gate_brings_it_out_and_who_falls_is_relieved_each_in_his_own_spot()
    {
        const int crescentKeep = 1, guard = 15304;
        using var game = TestGame.InWorld(level: 40);
        game.JoinWarGroup(others: 0);
        game.EnterSiege(crescentKeep);
        game.PutAt(37, 35);
        var sides = game.Server.Features.Get<Sides>();
        var guards = game.Me.Place!.Npcs.Where(npc => npc.Row.Id == guard).ToList();
        Assert.DoesNotContain(guards, one => sides.MayStrike(game.Me, one));
        game.OnServer(me => game.Server.Features.Get<Blows>().Hurt(me.Place!.Note<Siege>().Front, 1, me));
        game.PlayUntil(() => guards.TrueForAll(MaySelect) && guards.Exists(game.Me.Fighter.Grudges.ContainsKey), seconds: 15);
        foreach (int gate in (int[])[outerGate, innerGate]) game.Smash(gate);
        foreach (var _ in guards) game.Smash(guard);
        Assert.DoesNotContain(game.Me.Place.Npcs, npc => npc.Row.Id == guard && npc.IsAlive);
        Assert.Equal(0, game.Me.Kept<Purse>()[Stat.Exp]);     // or one would wait for more of them
        game.PlayUntil(() => game.Me.Place.Npcs.Count(npc => npc.Row.Id == guard && npc.IsAlive) == guards.Count, seconds: 50);
        Assert.Distinct(game.Me.Place.Npcs.Where(npc => npc.Row.Id == guard && npc.IsAlive).Select(npc => npc.Home));
    }

    [Fact]
    public void A_garrisons_oil_comes_for_the_player_however_many_comrades_stand_nearer()
    {
        const int crescentKeep = 1, pours = 6, secondsBetween = 16, burns = 5;
        const float bowShot = 12;
        using var game = TestGame.InWorld(level: 30, residents: true);
        game.JoinWarGroup(others: 0);
        game.EnterSiege(crescentKeep);
        foreach (int gate in (int[])[outerGate, innerGate]) game.Smash(gate);
        var (siege, top) = (game.Me.Place!.Note<Siege>(), game.Me.Place!.Note<Siege>().Heart);
        game.PutAt(top.Position.X, top.Position.Y - bowShot);
        for (int pour = 0; pour < pours; pour++)
        {
            game.OnServer(me =>
            {
                foreach (var comrade in me.Place!.Players.Where(player => player.IsResident && !siege.Defends(player)))
                    comrade.JumpTo(top.Position - System.Numerics.Vector2.UnitY * 3);
                me.Sheet.Refill();
                game.Server.Features.Get<Blows>().Hurt(top, 1, me);
            });
            game.Pass(burns);
            game.OnServer(me => me.Fighter.Grudges.Remove(top));
            game.PlayUntil(() => game.Me.Fighter.Grudges.ContainsKey(top), secondsBetween);
        }
    }

    [Fact]
    public void No_stun_stops_the_oil_nor_does_the_gate_turn_and_who_leaves_the_marked_ground_before_it_falls_finds_it_off_guard()
    {
        const int crescentKeep = 1, ice = 401;
        using var game = TestGame.InWorld(level: 40);
        game.JoinWarGroup(others: 0);
        game.EnterSiege(crescentKeep);
        game.PutAt(40, 38);
        var gate = game.Me.Place!.Note<Siege>().Front;
        game.OnServer(me => game.Server.Features.Get<Blows>().Hurt(gate, 1, me));
        game.PlayUntil(() => Node.FindComponents<ShowRangeBase>().Any(static mark => mark.Running), seconds: 15);
        Assert.Equal(-1, gate.Facing.Y);
        Assert.Equal(-1, EntityManager.Instance.GetEntity<NPCEntity>(gate.Id)!.curInstance!.tran.Forward.Z, tolerance: .01f);
        game.PutAt(37, 31);
        game.OnServer(_ => game.Server.Features.Get<Buffs>().Give(gate, ice));
        game.PlayUntil(() => game.Server.Features.Get<Buffs>().Has(gate, Casts.OffGuard), seconds: 5);
    }

    [Fact]
    public void Beside_strong_comrades_he_meets_as_many_foes_and_the_fallen_come_again_with_the_next_wave()
    {
        const int lamplighters = 1;
        using var game = TestGame.InWorld(level: 40, residents: true);
        game.JoinResidents(lamplighters);
        Module.SendEnterFort(citadel);
        game.ArriveIn(SiegeHelp.Fort);
        var (place, sides) = (game.Me.Place!, game.Server.Features.Get<Sides>());
        var siege = place.Note<Siege>();
        var attackers = place.Players.Where(player => !siege.Defends(player)).ToList();
        Assert.True(attackers.Count > place.Players.Count() - attackers.Count);

        game.Smash(outerGate);
        var fallen = attackers[0];
        game.OnServer(me => game.Server.Features.Get<Blows>().Hurt(fallen, fallen.Sheet[Stat.MaxHP], me));
        game.PlayUntil(() => sides.MayStrike(game.Me, fallen) && sides.MayStrike(siege.Thrower!, game.Me), seconds: 45);
        Assert.False(sides.MayStrike(siege.Thrower!, siege.Front), "he would burn the heart beside which he fights");

        game.PutAt(siege.Heart.Home.X, siege.Heart.Home.Y - 3);
        game.PlayUntil(() => !MaySelect(siege.Thrower!), seconds: 3);
        game.Smash(innerGate);
        game.PlayUntil(() => MaySelect(siege.Thrower!), seconds: 3);
    }

    [Fact]
    public void A_plain_member_can_neither_sign_up_nor_enter_without_a_sign_up()
    {
        using var game = TestGame.InWorld(level: 40);
        game.JoinWarGroup(WarGroup.PlainSeat);
        game.OnServer(me => game.Server.Store.Get<Role>(game.Groups().Of(me)!.LeaderId()).Account = 1);      // not a resident
        var fort = game.OpenFort(snowBastion);
        Assert.Equal((false, true), (fort.Shows("join"), TestGame.Reads("a deputy signs up", fort)));
        FortressModule.SendSignUp(snowBastion);
        Module.SendEnterFort(snowBastion);
        game.Pass(2);
        Assert.Equal((0, SiegeHelp.City), (Module.SignId, game.Me.Place!.Scene.Id));
    }

    [Fact]
    public void A_plain_member_whose_group_has_signed_up_doesnt_read_who_does()
    {
        using var game = TestGame.InWorld(level: 40);
        game.JoinWarGroup();
        FortressModule.SendSignUp(snowBastion);
        game.Until(() => Module.SignId == snowBastion);
        game.OnServer(me =>
        {
            game.Groups().Of(me)!.Member(me.Id)!.Seat = WarGroup.PlainSeat;
            game.Groups().ShowTitle(me);
        });
        game.Until(() => !FortressModule.UserCommands);
        Assert.False(game.OpenFort(snowBastion).Shows("whoSigns"));
    }

    [Fact]
    public void Who_has_joined_residents_fights_with_them_and_is_not_called_to_sign_up()
    {
        const int crescentSpring = 3, crescentKeep = 1;
        using var game = TestGame.InWorld(level: 40, residents: true);
        game.JoinResidents(crescentSpring);
        game.Until(() => Module.SignId == crescentKeep);
        Assert.DoesNotContain(ActivityManager.Instance.GetInfoListByGroup(ActivityPrototype.EGroup.Limit),
            info => info.Config.Is(EnumActivityType.Fortress));
        game.EnterSiege();
    }

    [Fact]
    public void Who_leaves_his_group_is_not_called_to_sign_up_any_more()
    {
        using var game = TestGame.InWorld(level: 40);
        game.JoinWarGroup(others: 0);
        Assert.True(IsCalled());
        WarGroupModule.SendLeaveWarGroupRequest();
        game.Until(() => WarGroupManager.Instance.uid == 0);
        game.Pass(1);
        Assert.False(IsCalled());

        static bool IsCalled() => ActivityManager.Instance.GetInfoListByGroup(ActivityPrototype.EGroup.Limit)
            .Exists(info => info.Config.Is(EnumActivityType.Fortress));
    }

    [Fact]
    public void A_sign_up_that_he_did_not_hear_of_shows_on_the_open_page()
    {
        using var game = TestGame.InWorld(level: 40);
        game.JoinWarGroup(others: 0);
        var fort = game.OpenFort(snowBastion);
        game.CutLine(unheard: me => game.Server.Answer(me, new CGFortWarSignUpMsg { FortWarId = snowBastion }));
        game.Until(() => fort.Shows("cancel") && !fort.Shows("join"));
    }

    [Fact]
    public void The_open_page_follows_his_seat_and_the_forts_holder()
    {
        const int deputy = 200;
        using var game = TestGame.InWorld(level: 40);
        game.JoinWarGroup(WarGroup.PlainSeat);
        var fort = game.OpenFort(snowBastion);
        Assert.False(fort.Shows("join"));
        game.OnServer(me =>
        {
            game.Groups().Of(me)!.Member(me.Id)!.Seat = deputy;
            game.Groups().ShowTitle(me);
            game.Groups().Tell(me);
        });
        game.Until(() => fort.Shows("join"));
        game.OnServer(me => game.Server.Features.Get<Forts>().Decide(me.Realm, snowBastion, game.Groups().Of(me), []));
        game.Until(() => fort.Says("wargroupName") == "Night Lamps" && !fort.Shows("join"));
    }

    static bool MaySelect(Figure figure) =>
        TargetManager.TargetTypeIsRight(EntityManager.User, EntityManager.Instance.GetEntity(figure.Id), ESkillTargetType.Enemy);

    /// <summary>Goes to what has to fall next, and fights there.</summary>
    static void Advance(TestGame game)
    {
        if (game.Me.Place!.Npcs.FirstOrDefault(npc => npc is { Row.Id: outerGate or innerGate or heart, IsAlive: true }) is not { } goal)
            return;
        if (game.Me.DistanceTo(goal) < 12 && HangUpManager.Instance.IsHangUp) return;
        HangUpManager.Instance.Stop();
        game.PutAt(goal.Home.X, goal.Home.Y - 4);
        HangUpManager.Instance.SetState(true);
    }

    static void Confirm(TestGame game, BaseUI screen, string button)
    {
        game.Click(screen, button);
        game.Pass(.5);
        game.Answer(ok: true);
        game.Pass(1);
    }
}
