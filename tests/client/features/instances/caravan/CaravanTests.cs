/*
 * Plays caravan runs from end to end with a client and a server in one process, for merchants,
 * guards and raiders. A test usually takes an identity, loads a cart or robs one, waits for a
 * state of the run and then compares what the client shows with what the server holds. Client
 * state is reached through singletons such as Run, server state through OnServer and Me. Orders
 * and their results travel between the two, so a check mostly follows a wait or a short pass of
 * time. Two tests near the end of the list check data instead: the legs of the road and the
 * contract's text.
 */
using Engine;
using Engine.UI;
using Server;
using Tests.ClientRoom.Features.WarGroups;
using static Tests.ClientRoom.Features.Instances.CaravanSteps;

namespace Tests.ClientRoom.Features.Instances;

public class CaravanTests
{
    /// <summary>
    /// Looked up afresh at each use, so it follows the client through a restart. It may be read
    /// only while the client has cart data.
    /// </summary>
    static CommodityCarData Car => Run.GetCommodityCarData()!;

    /// <summary>
    /// Null while the client has no entity for the cart, which is why the test with the restart
    /// waits for it.
    /// </summary>
    static BaseEntity? Cart => EntityManager.Instance.GetEntity(Car.CarId);

    /// <summary>
    /// Become returns early for a merchant, so he has the identity but not yet the merchant mode,
    /// which the trader sees to. Residents are off unless asked for. The caller owns the game and
    /// has to dispose of it.
    /// </summary>
    static TestGame Merchant(bool residents = false, string? folder = null)
    {
        var game = TestGame.InWorld(serverFolder: folder, level: 50, residents: residents);
        game.Become(EnumIdentityType.BusinessMan);
        return game;
    }

    static RunBusinessSimpleUI Corner(TestGame game) => game.Shown<RunBusinessSimpleUI>(EnumUIType.Panel_RunbusinessSimpleUI);

    /// <summary>
    /// Read from the purse on the server, so that payments are measured by what was really booked
    /// and not by a label.
    /// </summary>
    static long Silver(TestGame game) => game.Me.Kept<Purse>()[Stat.Coin];

    /// <summary>
    /// The blow comes from the first NPC of the player's place, not from the player. He must
    /// therefore stand in the same place as the cart, and that place must have an NPC.
    /// </summary>
    static void Strike(TestGame game, long damage) =>
        game.OnServer(me => game.Server.Features.Get<Blows>().Hurt((Figure)me.Place!.Find(Car.CarId)!, damage, me.Place.Npcs[0]));

    [Fact]
    public void Sliders_fill_the_cart_as_far_as_there_is_room()
    {
        using var game = Merchant();
        var shop = game.VisitTrader();
        var purchase = RunBusinessCommodityManager.Instance;
        // A click lands near the middle of the slider, about half of the 20 grapes that fit, hence
        // 9 or 10.
        game.Click(shop, "Cells/1/sliderCount");
        Assert.InRange(purchase.GetBuyCount(Grapes), 9, 10);
        // Of 20 places, .71 gives 14 grapes and leaves 6. A tea takes two places, so the full tea
        // slider is cut to 3 of at most 10 and springs back to .3. The prices follow: 14 * 130 + 3
        // * 280 = 2660, and 1512 for the safe share.
        Children.Find(shop.Node, "Cells/1/sliderCount")!.Get<Slider>()!.Value = .71f;
        var tea = Children.Find(shop.Node, "Cells/2/sliderCount")!.Get<Slider>()!;
        tea.Value = 1;
        Assert.Equal((3, .3f), (purchase.GetBuyCount(Tea), tea.Value));
        Assert.Equal((20, 14 * 130 + 3 * 280, 14 * 78 + 3 * 140),
            (purchase.TempSpace, purchase.TempCommodityPrice, purchase.TempCommodityPriceMin));
        Assert.True(TestGame.Reads("20/20", shop));
    }

    [Fact]
    public void A_merchant_who_has_just_changed_his_mode_is_told_how_long_the_trader_keeps_him_waiting()
    {
        using var game = Merchant();
        game.GoTo(City, 76, 104);
        PlayerModule.SendChangeAttackState(mode: 2);
        game.Pass(1);
        game.TalkTo(Trader);
        game.Say(0);
        // The trader's answer is only a notice of the waiting time. The shop must then open by
        // itself, as the test doesn't speak to him again.
        game.PlayUntil(() => TestGame.Reads("seconds you can change to merchant mode"), seconds: 1);
        game.AwaitScreen<RunBusinessUI>(EnumUIType.Panel_RunBusinessUI);
    }

    [Fact]
    public void A_merchant_who_fought_before_the_trader_asks_for_no_goods_when_he_changes_his_mode_elsewhere()
    {
        using var game = Merchant();
        game.GoTo(City, 76, 104);
        // The fight keeps the trader from changing the mode at once, so the client remembers the
        // visit in TempInteractiveData. The state is cleared before the change in the oasis, or
        // that change would fail as well.
        game.OnServer(me => me.Sheet[Stat.FightState] = 1);
        game.TalkTo(Trader);
        game.Say(0);
        game.PlayUntil(() => RunBusinessCommodityManager.Instance.TempInteractiveData is not null, seconds: 1);
        game.OnServer(me => me.Sheet[Stat.FightState] = 0);
        game.GoTo(Oasis, 128, 96);
        PlayerModule.SendChangeAttackState((int)EnumIdentityType.BusinessMan);
        game.Until(() => IdentityManager.IsPkMode((int)EnumIdentityType.BusinessMan));
        game.Pass(1);
        // Counts the client's requests for the shop that reached the server. The remembered visit
        // must not be taken up when the mode changes far from the trader.
        Assert.Equal(0, game.Server.CountOf<com.quarn.common.message.CGRunBusinessEntry>());
    }

    [Fact]
    public void A_merchant_whose_question_was_put_away_unanswered_can_still_set_out()
    {
        using var game = Merchant();
        game.BuyGoods();
        // Puts the question about company away with neither yes nor no. Another window and a new
        // login follow, and the start button must still lead to a running caravan.
        UIControlCenter.UIPanelManager.CloseAllBoxes();
        UIControlCenter.UIManager.OpenMutexUI(EnumUIType.theTeamUI);
        game.Pass(1);
        game.CloseWindows();
        game.LeaveAndReturn();
        game.Click(Corner(game), "btnStart");
        game.Await(() => Run.RunState == EnumRunBusinessState.RunBusiness, seconds: 5);
    }

    [Fact]
    public void A_lone_merchant_follows_his_cart_over_two_maps_and_is_paid_until_the_day_s_limit()
    {
        using var game = Merchant();
        game.LoadCart(together: false);
        game.Await(() => Run.FindCarState == EnumRunBusinessFlowState.Flow);
        Assert.Equal(("Sunrise City--Oasis Village", 1500), (Car.GetPathName(), Car.GetMaxShieldHp()));
        game.OnServer(me => me.Did(new Killed(me.Place!.Npcs.First())));
        game.Until(() => IdentityManager.Instance.curExp == 5);
        // Taken straight from the cart's sheet and not through Blows, so the shield doesn't absorb
        // it and the label must show exactly 100 less than the maximum.
        game.OnServer(me => ((Figure)me.Place!.Find(Car.CarId)!).Sheet[Stat.HP] -= 100);
        game.Pass(.5);
        Assert.Equal($"{Cart!.maxHp - 100}", Corner(game).Says("labHp"));
        game.AwaitScreen<RunBusinessSelectPathUI>(EnumUIType.RunBusinessSelectPathUI);
        // Nobody clicks in the path window, so this waits for the choice that falls by itself when
        // its time runs out, which is leg 3.
        game.Await(() => Car.PathId == 3, seconds: 32);
        game.Pass(3);
        game.CutLine();
        game.AwaitScreen<NPCDialogueUI>(EnumUIType.Panel_NPCDialogueUI);
        long before = Silver(game);
        game.Say(0);
        game.Await(() => Run.RunState == EnumRunBusinessState.None);
        // The load is worth 10 * 130 + 5 * 280 = 2700 before the road, and leg 3 makes it half as
        // much again, 4050. The day's total must agree with the purse.
        Assert.Equal((4050, 4050), (Silver(game) - before, Run.DailyTotalCoin));
        game.Until(() => !TeamModule.Instance.IsInTeam);
        Assert.False(Run.IsOpenSimpleUI);

        // Tells only the client that the day's limit is used up. The shop must then price the tea
        // at 0 and ask before it goes on.
        Run.UpdateDailyTotalReward(new() { TotalCopper = 1_000_000 });
        var shop = game.VisitTrader();
        RunBusinessCommodityManager.Instance.BuyCommodity(Tea, 1);
        Assert.Equal("0", shop.Says("Content/bottom/labPrice"));
        game.Click(shop, "Content/btnOK");
        game.Shown<CombineMsgBoxUI>(EnumUIType.Panel_CombineMsgBoxUI);
    }

    [Fact]
    public void Blows_take_the_shield_and_then_goods_but_never_the_safe_share_and_a_restart_keeps_the_rest()
    {
        using var folder = new TempFolder();
        // LoseGoods disposes of its game before it returns, so the next one reads the world back
        // from the folder alone.
        long before = LoseGoods(folder.Path);
        using var game = TestGame.BackInWorld(folder.Path);
        game.Await(() => Cart is not null && TeamModule.PlayerIsCaptain());
        Assert.Equal((EnumRunBusinessState.RunBusiness, 12, before), (Run.RunState, Car.Space, Silver(game)));

        // Announced before the time is skipped, because the timeout is reported while the run is
        // being ended.
        game.Expect("HandleGCRunBusinessTimeout");
        game.Skip(TimeSpan.FromMinutes(16));
        game.Await(() => Run.RunState == EnumRunBusinessState.None);
    }

    /// <summary>Gives his silver, which a sale before the station must not raise.</summary>
    static long LoseGoods(string folder)
    {
        using var game = Merchant(folder: folder);
        game.LoadCart(together: false);
        game.Await(() => Run.RunState == EnumRunBusinessState.RunBusiness);
        // The shield of a lone cart is 1500, so this blow leaves 500 and the goods still fill all
        // 20 places.
        Strike(game, 1000);
        game.Pass(1);
        Assert.True(TestGame.Reads("500", Corner(game)));
        Assert.Equal(20, Car.Space);
        // However hard the blow, 6 of 10 grapes and 3 of 5 tea remain. Six grapes at 130 are
        // exactly the 780 that ten are sure of at 78; two tea would fetch 560, less than the sure
        // 700, so three stay. They fill 6 + 3 * 2 = 12 places, the number expected after the
        // restart.
        Strike(game, 1_000_000);
        game.Pass(1);
        Assert.Equal([6, 3], Car.ListCommodityInfos.Select(goods => goods.Info.NowNum));
        Assert.InRange(Car.Profit, Car.MinProfit, Car.MinProfit + 400);

        // Taken before the attempt to sell on the road. Were that sale paid, the purse after the
        // restart would hold more than this.
        long before = Silver(game);
        Run.SendRunBusinessEnd(0);
        game.Pass(1);
        return before;
    }

    [Fact]
    public void A_captain_who_has_left_his_cart_for_a_lair_is_not_called_back_to_it()
    {
        const int redtail = 1001, lairs = 1821;
        using var game = Merchant();
        game.LoadCart(together: false);
        game.Await(() => Run.FindCarState == EnumRunBusinessFlowState.Flow);
        // Walking by hand pauses the following. The pause must outlast the ten seconds in the
        // lair, or he would be led back to the cart.
        game.Hold(frames: 30, Key.S);
        BossHomeModule.Instance.SendEnterBoss(redtail);
        game.ArriveIn(lairs);
        game.Pass(10);
        Assert.Equal((lairs, EnumRunBusinessFlowState.PauseFlow), (game.Me.Place!.Scene.Id, Run.FindCarState));
    }

    [Fact]
    public void Who_walks_ahead_of_his_cart_can_sell_as_soon_as_it_is_near()
    {
        using var game = Merchant();
        game.LoadCart(together: false);
        game.Await(() => game.Me.Place!.Scene.Id == Oasis && !TestGame.IsLoading);
        Run.StopFindCarPosition();
        game.GoTo(Oasis, 129, 84);
        // Waits for the moment when merchant and cart are both near the station but the cart
        // hasn't yet counted as arrived. Without the HasArrived check this would only test an
        // ordinary sale.
        game.Await(() => game.OnServer(me => game.Server.Features.Get<Cars>().Of(me) is { HasArrived: false } cart
            && IsAtStation(me, cart) && IsAtStation(cart, cart)));
        Run.SendRunBusinessEnd(0);
        game.Pass(1);
        Assert.Equal(EnumRunBusinessState.None, Run.RunState);

        // The station is the NPC of the leg after the current one. The same test serves for the
        // player and for the cart, since both are figures.
        static bool IsAtStation(Figure figure, Car cart) =>
            cart.Server.Features.Get<Caravans>().IsNear(figure, cart.Server.Tables.Get<LegRow>(cart.Leg.NextId).NpcId);
    }

    [Fact]
    public void Residents_join_sign_and_fight_off_a_raider()
    {
        using var game = Merchant(residents: true);
        game.LoadCart(together: true);
        game.Shown<TeamUI>(EnumUIType.theTeamUI).Close();
        game.Await(() => TeamModule.Instance.IsFull);
        game.Click(Corner(game), "btnStart");
        game.Await(() => Run.RunState == EnumRunBusinessState.RunBusiness);
        game.Pass(1);
        // A lone cart has a shield of 1500, so anything above it shows that the guards who signed
        // have added theirs.
        Assert.True(Car.GetMaxShieldHp() > 1500);
        game.Click(Corner(game), "btnFollow");
        game.Click(game.AwaitScreen<RunBusinessSelectPathUI>(EnumUIType.RunBusinessSelectPathUI), "btnOK");
        game.Await(() => game.OnServer(me => me.Place!.Players.Any(
            other => other.Sheet[Stat.PKMode] == (int)EnumIdentityType.Robber && other.Fighter.Grudges.Count > 0)));
        game.AwaitScreen<NPCDialogueUI>(EnumUIType.Panel_NPCDialogueUI).Close();
        // The cart is already at the station here, so asking to follow it again must lead to the
        // host instead, with his name in the notice and in the path hint.
        Run.SendMsgFindCarPosition();
        game.Await(() => Run.Host is not null);
        Assert.True(TestGame.Reads($"Talk to {Run.Host!.entityName}"));
        var hint = game.Shown<AutoFindPathTipPanel>(EnumUIType.AutoFindPathTipPanel);
        Assert.StartsWith($"See {Run.Host.entityName}", hint.Says("label_info"));
        TargetManager.Instance.SelectTarget(Run.Host);
        game.AwaitScreen<NPCDialogueUI>(EnumUIType.Panel_NPCDialogueUI);
        game.Say(0);
        game.Await(() => Run.DailyTotalCoin > 0);
    }

    [Fact]
    public void A_full_team_is_asked_to_set_out_and_nobody_is_called_for()
    {
        using var game = Merchant(residents: true);
        // Four mates and the merchant make a full team, so the contract has to come at once,
        // without a call for guards that could only be turned down.
        game.FormTeam(mates: 4);
        game.LoadCart(together: true);
        game.AwaitScreen<RunBusinessContractUI>(EnumUIType.Panel_RunbusinessContractUI);
        Assert.False(TestGame.Reads(Lang.Team_TeamFullCantMatch));
        game.Await(() => Run.RunState == EnumRunBusinessState.RunBusiness);
        Assert.False(IsOpen(EnumUIType.theTeamUI), "it covers the cart");
    }

    [Fact]
    public void Whoever_waylays_a_young_merchant_is_no_stronger_than_he_is_and_not_of_his_war_group()
    {
        using var game = TestGame.InWorld(level: 25, residents: true);
        game.Become(EnumIdentityType.BusinessMan);
        game.JoinWarGroup(others: 0);
        var stranger = game.OnServer(me =>
        {
            List<Player> residents = [.. game.Server.Features.Get<TeamResidents>().Willing(me)];
            // Leaves exactly one willing resident outside the war group, the last of the list.
            // With five willing, four are admitted and the fifth is the only raider who may come.
            foreach (var resident in residents.SkipLast(1)) game.Groups().Admit(game.Groups().Of(me)!, resident);
            return residents[^1];
        });
        game.LoadCart(together: false);
        game.Click(game.AwaitScreen<RunBusinessSelectPathUI>(EnumUIType.RunBusinessSelectPathUI), "btnOK");
        Player? raider = null;
        game.Await(() => (raider = game.Me.Place!.Players.FirstOrDefault(Camps.Raids)) is not null);
        Assert.Equal(stranger, raider);
        Assert.InRange(raider!.Sheet[Stat.MaxHP], 1, game.Me.Sheet[Stat.MaxHP]);
    }

    [Fact]
    public void Who_leads_a_team_with_another_goal_calls_for_guards_and_not_for_that()
    {
        using var game = Merchant();
        game.OnServer(me => game.Server.Features.Get<Teams>().Found(me, target: 12));
        game.LoadCart(together: true);
        game.Until(() => ChatModule.Instance.GetListByChannel(EnumChatChannel.MakeTeam) is not []);
        // The call carries its target after a bar. It must be the caravan's, although the team was
        // founded for target 12.
        Assert.Contains($"|{CaravanResidents.CaravanTarget}", ChatModule.Instance.GetListByChannel(EnumChatChannel.MakeTeam)[^1].Content);
    }

    [Fact]
    public void Who_looks_for_a_caravan_chooses_an_identity_first_and_in_peace_is_soon_asked_to_change_his_mode_also_by_a_new_server()
    {
        using var folder = new TempFolder();
        using var game = TestGame.InWorld(serverFolder: folder.Path, level: 30, residents: true);
        game.GoTo(City, 76, 104);
        game.TalkTo(Trader);
        // The same words are said twice: without an identity they lead to the choice of one, and
        // afterwards to the team window.
        game.Say("Find a caravan to join");
        game.Shown<GetIdentityPanel>(EnumUIType.GetIdentityPanel).Close();
        game.Become(EnumIdentityType.BusinessMan);
        game.TalkTo(Trader);
        game.Say("Find a caravan to join");
        game.Shown<TeamUI>(EnumUIType.theTeamUI).Close();
        TeamModule.Instance.SendPlayerAutoMatch(CaravanResidents.CaravanTarget);
        game.Await(() => TeamModule.Instance.IsInTeam);
        game.PlayUntil(() => TestGame.Reads("wants to set out"), seconds: 6);
        game.Suffer(Mishap.Restart);
        // The old notice has to be gone first, or the next wait would be met by text left over
        // from before the restart.
        game.PlayUntil(() => !TestGame.Reads("wants to set out"));
        game.PlayUntil(() => TestGame.Reads("wants to set out"), seconds: 10);
    }

    [Fact]
    public void A_caravan_is_held_up_by_a_mates_mode_which_he_reads_too_and_by_his_absence()
    {
        using var game = Merchant();
        game.LoadCart(together: true);
        game.Until(() => TeamModule.Instance.IsInTeam);
        using var mo = new Tests.ServerRoom.RawClient(game.Server);
        mo.Play("Mo");
        // Mo is a bare connection without a client, so the test itself must report that he has
        // entered the scene.
        mo.Hear(new com.quarn.common.message.CGEnterSceneOk { Flag = 1 });
        var teams = game.Server.Features.Get<Teams>();
        game.OnServer(me => teams.Admit(teams.Of(me)!, game.Server.World.Find(mo.Id)!));
        Run.StartFirstRunbusiness(EnumRunBusinessStartState.None);
        game.Until(() => TestGame.Reads("Mo must change to merchant or guard mode"));
        Assert.Contains(mo.Hear().OfType<com.quarn.common.message.GCPushErrorMsg>(), tip => tip.ErrorCode == Server.Texts.Caravan_YourMode);

        game.Choose(Trader, "set out");
        Assert.StartsWith("Mo isn't here yet", game.Box);
        // Relies on Hear giving only what has come since the last call, as the mode error was
        // already heard above. His absence is told to the captain alone.
        Assert.DoesNotContain(mo.Hear(), heard => heard is com.quarn.common.message.GCPushErrorMsg);
    }

    [Fact]
    public void A_guard_signs_on_with_a_resident_and_gets_his_share()
    {
        using var game = TestGame.InWorld(level: 50, residents: true);
        game.Become(EnumIdentityType.ArmedEscort);
        game.GoTo(City, 76, 104);
        TeamModule.Instance.SendPlayerAutoMatch((int)EnumTeamTargetId.RunBusiness);
        game.Await(() => TeamModule.Instance.IsInTeam);
        // Whether a question is waiting depends on how far the resident captain has got, so it is
        // answered only if it is there.
        if (game.Box is not null) game.Answer(ok: true);
        TeamModule.Instance.SendFollowCaptain();
        game.Click(game.AwaitScreen<RunBusinessContractUI>(EnumUIType.Panel_RunbusinessContractUI), "btnOK");
        // Longer than the usual 120 seconds, because the guard has to go along for the whole run
        // before his share is paid.
        game.Await(() => Run.DailyTotalCoin > 0, seconds: 200);
    }

    [Fact]
    public void A_raider_strikes_a_cart_sees_his_loot_and_sells_it_to_the_fence()
    {
        using var game = TestGame.InWorld(level: 50, residents: true);
        game.Rob();
        game.Pass(2);
        game.GoTo(Oasis, 140, 158);
        // Noted before the player leaves and the loot is sold. The same figure must come back with
        // him and then arrive in the purse to the coin.
        int worth = Car.Profit;
        game.LeaveAndReturn();
        game.Pass(2);
        Assert.Equal(worth, Car.Profit);
        game.Click(Corner(game), "btnRobList");
        var loot = game.Shown<RunBusinessRobInfoUI>(EnumUIType.Panel_RunBusinessRobInfoUI);
        foreach (string button in (string[])["btnAutoMatch", "btnCancelAutoMatch"])
        {
            game.Click(loot, button);
            game.Pass(.5);
        }
        game.Click(loot, "btnEnd");
        game.AwaitScreen<NPCDialogueUI>(EnumUIType.Panel_NPCDialogueUI);
        game.Say(0);
        long before = Silver(game);
        game.Click(game.Shown<RunBusinessRobSaleUI>(EnumUIType.Panel_RunBusinessRobSaleUI), "btnOK");
        game.Await(() => Run.RunState == EnumRunBusinessState.None);
        Assert.Equal(worth, Silver(game) - before);
        game.Until(() => TestGame.Reads("more today"));
    }

    [Fact]
    public void What_a_sale_leaves_in_a_raiders_sack_stays_in_sight()
    {
        using var game = TestGame.InWorld(level: 50, residents: true);
        game.Rob();
        game.GoTo(Oasis, 140, 158);
        game.OnServer(me =>
        {
            // Pays for a profit of 1 only, so that most of the loot stays in the sack, and Tell
            // then sends the raider what is left.
            me.Server.Features.Get<Server.CaravanWages>().Pay(me, profit: 1, exp: 0);
            me.Server.Features.Get<Server.Robberies>().Tell(me);
        });
        game.Pass(1);
        Assert.Equal($"{Car.Space}/{Car.Capacity}", Corner(game).Says("labRobLimit"));
    }

    [Fact]
    public void Who_has_no_identity_chooses_one_at_the_trader_and_the_calendar_leads_raiders_to_their_own_host()
    {
        const int caravans = 6;
        using var game = TestGame.InWorld(level: 50);
        game.GoTo(City, 76, 104);
        game.TalkTo(Trader);
        game.Say(0);
        game.Shown<GetIdentityPanel>(EnumUIType.GetIdentityPanel).Close();
        game.Become(EnumIdentityType.Robber);
        ActivityManager.GotoActivity(ActivityPrototype.Of(caravans), null);
        game.PlayUntil(() => TestGame.Reads("Change to raider mode"));
    }

    [Fact]
    public void A_new_raider_is_led_to_where_carts_rest_and_no_cart_leaves_its_fallen_merchant_at_once()
    {
        using var game = TestGame.InWorld(level: 50, residents: true);
        game.Become(EnumIdentityType.Robber);
        // The newest translated piece in the system channel is taken for the invitation. Last
        // throws if there is none, which fails the test here and not at the walk.
        var link = ChatModule.Instance.GetListByChannel(EnumChatChannel.System)
            .SelectMany(line => line.ContentQueue!).Last(piece => piece.DataType == EnumChatData.Translate);
        ChatItemOnClick.Follow(link.DataType, link.DataArray);
        game.Await(IsCartNear, seconds: 120);
        game.Pass(30);
        // The merchant is felled only after the cart has rested for a while, and half a minute
        // later it must still stand near the raider.
        game.Fell(game.Me.Place!.Players.First(Camps.Trades));
        game.Pass(30);
        Assert.True(IsCartNear());

        // The pattern matches exactly one cart. With none or with two in view the answer is no.
        static bool IsCartNear() => EntityManager.Instance.GetEntityForType(EnumBID.Car) is [var cart]
            && System.Numerics.Vector3.Distance(cart.position, EntityManager.User!.position) < 10;
    }

    [Fact]
    public void Every_leg_can_be_driven_and_ends_beside_its_station()
    {
        using var game = TestGame.InWorld();
        var tables = PrototypeManager.Instance.GetTableList<RunBusinessPathProtytype>();
        foreach (var leg in tables.Where(leg => leg.pos is not null))
        {
            // Each point is written as scene, x and y, so a leg may cross from one map into
            // another.
            var points = leg.pos!.Select(point => XmlUtil.ParseString<float>(point, XmlUtil.Commas))
                .Select(point => (Scene: (int)point[0], At: new System.Numerics.Vector2(point[1], point[2]))).ToList();
            // Asked of the server's ground, point by point; the stretches between the points
            // aren't checked.
            Assert.All(points, point =>
                Assert.True(game.OnServer(me => game.Server.Places.Get(me.Realm, point.Scene).Ground.CanStand(point.At))));
            // Single also demands that the station's NPC has exactly one place in the world.
            var station = game.Server.Tables.All<SpawnRow>().Single(spawn => spawn.NpcId == leg.Next!.npcId);
            Assert.Equal(station.SceneId, points[^1].Scene);
            // The leg must end within reach of the host but at least 1 away from him, so that the
            // cart doesn't stop on top of him.
            Assert.InRange((station.BirthPos - points[^1].At).Length(), 1, InteractManager.GetInteractDistance());
        }
    }

    [Fact]
    public void A_contract_sets_its_own_profit_and_a_failed_one_leaves_nothing_behind()
    {
        using var game = TestGame.InWorld();
        var car = new CommodityCarData();
        // The second entry has an unknown commodity id and must add nothing to the profit.
        car.InitialCommodity([new() { CommodityId = Tea, NowNum = 2, PathId = 1 }, new() { CommodityId = 999 }]);
        // The second field sets the profit to 300, the third the leg to 3 and the sixth the shield
        // to 200, in place of what the goods would give.
        car.InitialAttribute("1;5，2:7|300|3|8,9|3009:4|200|5");
        Assert.Equal((300, 3, 2, 200), (car.Profit, car.PathId, car.ListCarAttributies.Count, car.GetMaxShieldHp()));
        car.ClearTempPathId();
        // Without the contract the goods count again: 2 * 280 = 560, and a fifth more for leg 1
        // makes 672.
        Assert.Equal((672, 1, 0, 0), (car.Profit, car.PathId, car.ListCarAttributies.Count, car.GetMaxShieldHp()));
        game.Expect("InitialAttribute Is Null");
        car.InitialAttribute("1;2;3|300|3");
        // The broken contract also names 300 and leg 3, so these values show that nothing of it
        // was kept.
        Assert.Equal((672, 1), (car.Profit, car.PathId));
    }

    [Theory]
    [InlineData(Mishap.CutLine, false)]
    [InlineData(Mishap.Death, false)]
    [InlineData(Mishap.Restart, true)]
    [InlineData(Mishap.CutLine, true)]
    public void After_a_mishap_he_finds_his_cart_again_and_takes_the_boars_track(Mishap mishap, bool together)
    {
        using var folder = new TempFolder();
        using var game = Merchant(residents: together, folder.Path);
        game.LoadCart(together);
        if (together)
        {
            game.Shown<TeamUI>(EnumUIType.theTeamUI).Close();
            game.Await(() => TeamModule.Instance.IsFull);
            game.Click(Corner(game), "btnStart");
        }
        game.Await(() => Run.RunState == EnumRunBusinessState.RunBusiness);
        game.Pass(2);
        game.Suffer(mishap);
        game.Await(() => !TestGame.IsLoading && !game.Me.IsLoading);     // his cart may have taken him over the border meanwhile
        game.Pass(.2);
        // Some mishaps leave him following the cart and others don't, so the button is pressed
        // only where it is needed.
        if (!Run.IsAfterCar) game.Click(Corner(game), "btnFollow");
        var fork = game.AwaitScreen<RunBusinessSelectPathUI>(EnumUIType.RunBusinessSelectPathUI);
        game.Click(fork, "Cells/1");
        game.Click(fork, "btnOK");
        game.AwaitScreen<NPCDialogueUI>(EnumUIType.Panel_NPCDialogueUI);
        // Leg and worth are read before the sale, since the end of the run may clear them.
        var (before, worth, leg) = (Silver(game), Car.Profit, Car.PathId);
        game.Say(0);
        game.Await(() => Run.RunState == EnumRunBusinessState.None);
        Assert.Equal((4, worth), (leg, Silver(game) - before));
    }

    [Fact]
    public void A_raider_who_changes_sides_gives_up_his_loot()
    {
        using var game = TestGame.InWorld(level: 50, residents: true);
        game.Rob();
        game.GoTo(City, 76, 104);
        game.Become(EnumIdentityType.BusinessMan);
        Assert.Equal((EnumRunBusinessState.None, false), (Run.RunState, Run.IsOpenSimpleUI));
    }

    [Theory]
    [InlineData(EnumIdentityType.BusinessMan)]
    [InlineData(EnumIdentityType.Robber)]
    public void Who_changes_to_peace_is_asked_once_and_leaves_his_goods_behind(EnumIdentityType identity)
    {
        using var game = TestGame.InWorld(level: 50, residents: true);
        if (identity == EnumIdentityType.Robber) game.Rob();
        else
        {
            game.Become(identity);
            game.LoadCart(together: false);
        }
        // A change of mode is refused during a fight and for some time after the last one, so both
        // have to be over before the question can be tested.
        game.Await(() => EntityManager.User is { IsEnterFight: false } && ModuleHelper.playerModule!.ChangePkModelTime < Engine.Clock.UtcNow);
        game.CloseWindows();
        PlayerModule.SendChangeAttackState(mode: 1);
        game.Answer(ok: true);
        game.Pass(1);
        Assert.Null(game.Box);
        Assert.Equal((EnumRunBusinessState.None, false), (Run.RunState, Run.IsOpenSimpleUI));
    }

    [Fact]
    public void Nobody_is_called_to_the_shrine_while_his_cart_is_on_the_road_or_right_before_or_after_a_window()
    {
        const int shrine = 19501;
        using var game = Merchant();
        game.LoadCart(together: false);
        game.Await(() => Run.FindCarState == EnumRunBusinessFlowState.Flow);
        SceneParamManager.Instance.LinkWindow(shrine, showTips: true);
        game.Pass(10);
        Assert.Null(game.Box);
        Run.RunBusinessEnd();
        game.Pass(.5);
        UIControlCenter.UIManager.OpenMutexUI(EnumUIType.ShopUI);
        // The shrine may call neither while a window is open nor within four seconds of its
        // closing. Only the last wait expects the question, which shows that it was held back and
        // not lost.
        game.Pass(5);
        Assert.Null(game.Box);
        UIControlCenter.UIManager.CloseMutexUI(EnumUIType.ShopUI);
        game.Pass(4);
        Assert.Null(game.Box);
        game.Await(() => game.Box is not null);
    }

    [Fact]
    public void When_his_time_is_up_the_open_sheet_closes_with_the_run()
    {
        using var game = Merchant();
        game.LoadCart(together: false);
        game.Await(() => Run.FindCarState == EnumRunBusinessFlowState.Flow);
        game.Click(Corner(game), "btnCommodityList");
        game.Shown<RunBusinessInfoUI>(EnumUIType.Panel_RunBusinessInfoUI);
        game.Expect("HandleGCRunBusinessTimeout");
        game.Skip(TimeSpan.FromMinutes(15));
        game.Await(() => Run.RunState == EnumRunBusinessState.None, seconds: 3);
        game.Pass(.5);
        Assert.False(IsOpen(EnumUIType.Panel_RunBusinessInfoUI));
    }

    [Fact]
    public void A_merchant_who_becomes_a_guard_gives_his_goods_back()
    {
        using var game = Merchant();
        game.LoadCart(together: false);
        // Sent directly and not through Become, which would also change the mode and so hide
        // whether the identity alone unloads the goods.
        IdentityModule.SendSelectIdentity((int)EnumIdentityType.ArmedEscort);
        game.Pass(1);
        Assert.Equal((EnumRunBusinessState.None, false), (Run.RunState, game.Me.Kept<Cargo>().IsLoaded()));
    }

    [Fact]
    public void A_captain_who_steps_aside_takes_up_following_again_and_one_who_leaves_his_team_is_rid_of_the_cart()
    {
        using var game = Merchant();
        game.LoadCart(together: false);
        game.Await(() => Run.FindCarState == EnumRunBusinessFlowState.Flow);
        game.Hold(20, Key.S);
        Assert.Equal(EnumRunBusinessFlowState.PauseFlow, Run.FindCarState);
        // No button is pressed, so the following must resume by itself, and it must then last
        // across the border to the oasis.
        game.Await(() => Run.IsAfterCar, seconds: 30);
        game.Await(() => SceneParamManager.Instance.SceneId == Oasis && Run.FindCarState == EnumRunBusinessFlowState.Flow);

        game.Click(Corner(game), "btnCommodityList");
        game.Click(game.Shown<RunBusinessInfoUI>(EnumUIType.Panel_RunBusinessInfoUI), "btnExit");
        game.Answer(ok: true);
        game.Await(() => Run.RunState == EnumRunBusinessState.None, seconds: 3);
        Assert.Empty(EntityManager.Instance.GetEntityForType(EnumBID.Car));
        game.AssertPlayable();
    }
}
