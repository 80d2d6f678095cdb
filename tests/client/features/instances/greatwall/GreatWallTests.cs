using System.Numerics;
using com.quarn.common.message;
using Engine;
using Server;
using static Tests.ClientRoom.Features.Instances.Soldiering;

namespace Tests.ClientRoom.Features.Instances;

public class GreatWallTests
{
    static GreatWallModule Module => GreatWallModule.Instance;

    static GreatWallMainUI Bar => Node.FindComponent<GreatWallMainUI>()!;

    static Battlefields Fields(TestGame game) => game.Server.Features.Get<Battlefields>();

    static Device FlagOf(TestGame game, int camp) => game.Me.Place!.Things.OfType<BattleFlags.Flag>().Single(flag => flag.Camp == camp);

    static void TakeFlag(TestGame game, int camp, float away = 4)
    {
        var flag = FlagOf(game, camp);
        game.PutAt(flag.Position.X, flag.Position.Y - away);
        var cloth = EntityManager.Instance.GetEntity(flag.Id)!.position + Vector3.UnitY;
        game.DragMouse(Camera.Main!.WorldToScreen(cloth).AsVector2(), Vector2.Zero, frames: 0);
        game.PlayUntil(() => EntityManager.User!.HasFlag);
    }

    [Fact]
    public void He_passes_the_opened_gate_brings_a_flag_home_and_is_paid_once_for_the_win()
    {
        using var game = TestGame.InWorld(level: 40);
        long honour = game.Honour();
        game.EnterWall();
        int camp = (int)Module.CurrentCamp;
        var gate = new Vector3(37, 0, camp == Battle.Red ? 34 : 86);
        Assert.True(TestGame.Reads($"{Module.CurrentCamp}", game.Shown<WallCampUI>(EnumUIType.WallCampUI)));
        game.PlayUntil(() => IsOpen(EnumUIType.GreatWallCountDownUI));
        Assert.All([-4, -2, 0, 2, 3.5f], aside => Assert.True(DynamicEntityBlockMgr.Instance.IsBlock(gate with { X = gate.X + aside })));
        game.AwaitBattle();
        game.Pass(1);
        Assert.False(DynamicEntityBlockMgr.Instance.IsBlock(gate));
        Assert.Equal(3, MapManager.Instance.GetListPath().Count);
        Assert.False(Module.IsFlag(EntityManager.Instance.GetEntity(FlagOf(game, camp).Id)));

        TakeFlag(game, Battle.Nobody);
        MapTransferManager.TransferMapNone(EntityManager.Instance.GetEntity(FlagOf(game, camp).Id)!.position, null, 0);
        game.PlayUntil(() => TestGame.Reads("50", Bar));
        Assert.False(EntityManager.User!.HasFlag);
        Assert.Equal(2, MapManager.Instance.GetListPath().Count);
        game.Click(Bar, "midBg");
        Assert.True(TestGame.Reads(TestGame.Name, game.Shown<GreatWallDescUI>(EnumUIType.GreatWallDescUI)));

        game.OnServer(me => Fields(game).Score(me, Fields(game).Row.KillWin));
        var result = game.Shown<GreatWallResultUI>(EnumUIType.GreatWallResultUI);
        game.Pass(.5);
        Assert.True(TestGame.Reads("Victory", result) && TestGame.Reads(TestGame.Name, result));
        game.Click(result, "ok");
        game.ArriveIn(Climbing.City);
        game.Skip(TimeSpan.FromMinutes(6));
        Assert.Equal(honour + 300, game.Honour());
        Assert.False(TestGame.Reads("0", Bar));
    }

    [Fact]
    public void Who_wants_to_travel_while_he_takes_a_flag_lets_go_of_it_and_is_asked()
    {
        using var game = TestGame.InWorld(level: 40);
        game.EnterWall();
        game.AwaitBattle();
        var flag = FlagOf(game, Battle.Nobody);
        game.PutAt(flag.Position.X, flag.Position.Y - 2);
        ModuleHelper.playerModule!.SendCGGather(flag.Sid, flag.Id, PlayerModule.GatherStart, null);
        game.Until(() => ModuleHelper.playerModule.IsGather);

        MapTransferManager.Instance.ChangeScene(Climbing.City, null);
        game.Until(() => game.Box is not null);
        Assert.False(ModuleHelper.playerModule.IsGather);
    }

    [Fact]
    public void His_camp_has_the_battle_channel_for_as_long_as_the_battle()
    {
        using var game = TestGame.InWorld(level: 40);
        game.EnterWall();
        var chat = game.Open<ChatUI>(EnumUIType.ChatUI);
        game.Pass(.5);
        game.Click(chat, "war");
        ChatModule.Instance.SendChat(new(EnumChatBodyType.Text) { Channel = EnumChatChannel.War, Content = "To the flag" });
        game.Until(() => TestGame.Reads("To the flag", chat));
        Module.SendQuitWar();
        game.ArriveIn(Climbing.City);
        Assert.False(chat.Part("war").Active || TestGame.Reads("To the flag", chat));
    }

    [Fact]
    public void Residents_of_both_camps_kill_and_carry_until_the_end_and_then_go_home()
    {
        using var game = TestGame.InWorld(level: 40, residents: true);
        game.EnterWall();
        game.OnServer(me => me.Server.Dice.Seed(2));        // in one battle of four nobody brings a flag home
        var (field, fighters) = (game.Me.Place!, game.Me.Place!.Players);
        Assert.Equal(Fields(game).Row.NumberMin, fighters.Count);
        game.PlayUntil(() => Module.Result is not null, seconds: 330);
        var battle = game.OnServer(_ => field.Note<Battle>());
        Assert.All(battle.Scores.Values, score => Assert.True(score > 0));
        Assert.Contains(battle.Tallies.Values, tally => tally.Kills > 0);
        Assert.Contains(battle.Tallies.Values, tally => tally.Score > tally.Kills * Fields(game).Row.KillScore);

        game.PlayUntil(() => field.IsClosed, seconds: 50);
        game.ArriveIn(Climbing.City);
        Assert.Equal(EnumGreateWallStatusType.None, Module.CurrentStatus);
        Assert.False(IsOpen(EnumUIType.GreatWallResultUI));
        Assert.All(fighters, fighter => Assert.True(game.OnServer(_ => fighter is { IsBusy: false, IsAlive: true, Place.IsCopy: false })));
    }

    [Fact]
    public void In_the_thick_of_the_battle_an_archer_brings_a_flag_home_with_clicks_and_keys_alone()
    {
        using var game = TestGame.InWorld(level: 40, residents: true, profession: EnumProfession.ChangGong);
        game.EnterWall();
        game.AwaitBattle();
        var (row, battle, player) = (Fields(game).Row, game.Me.Place!.Note<Battle>(), new Whole.Newcomer(game));
        game.PlayUntil(() => battle.Tallies.GetValueOrDefault(game.Me.Id).Score >= row.ColorlessScore, seconds: 60, player.FetchFlag);
    }

    [Fact]
    public void A_bearer_who_falls_loses_the_flag_and_rises_in_his_own_yard_and_a_long_cut_line_ends_in_the_city()
    {
        using var game = TestGame.InWorld(level: 40);
        long honour = game.Honour();
        game.EnterWall();
        game.AwaitBattle();
        game.Pass(1);
        TakeFlag(game, Battle.Nobody);
        game.Fell(game.Me);
        game.PlayUntil(() => TestGame.Reads("Not possible here"));
        game.PlayUntil(() => game.Me.IsAlive, seconds: 40);
        Assert.False(EntityManager.User!.HasFlag);
        Assert.Equal(Fields(game).Row.HomeOf((int)Module.CurrentCamp), game.Me.Position);
        Assert.NotNull(FlagOf(game, Battle.Nobody));

        game.CutLine(away: 61);
        game.ArriveIn(Climbing.City);
        Assert.Equal((EnumGreateWallStatusType.None, honour), (Module.CurrentStatus, game.Honour()));
        Assert.Equal(0, EntityManager.User!.GetIntAttribute((int)EnumAttributeType.GreatWallCamp));
    }

    [Fact]
    public void The_queue_outlasts_a_login_also_during_an_offer_and_a_refused_cancel_and_a_declined_offer_asks_to_enrol_again()
    {
        using var game = TestGame.InWorld(level: 40);
        game.Enrol();
        game.OnServer(me => me.Send(new GCCancelGreatWall { Result = 0 }));
        game.Pass(.5);
        Assert.True(Module.IsInWaitQueue);
        game.LeaveAndReturn();
        game.Until(() => Module.IsInWaitQueue);

        game.PlayUntil(() => game.Box is not null);
        game.LeaveAndReturn();
        game.PlayUntil(() => game.Box is not null);
        game.Answer(ok: false);
        game.PlayUntil(() => game.Box?.Contains("Sign up again") == true);
        game.Answer(ok: true);
        game.Until(() => Module.IsInWaitQueue);
        Module.Queue!.Value.Leave();
        game.Pass(10);
        Assert.False(Module.IsInWaitQueue || game.Box is not null);
    }

    [Fact]
    public void Who_fights_until_the_wall_has_closed_is_not_asked_to_sign_up_again()
    {
        using var game = TestGame.InWorld(level: 40);
        game.SkipToStartOf(Battlefields.Activity);
        game.OnServer(me => me.Sheet[Stat.FightState] = 1);
        game.OnServer(me => me.Send(new GCReEnrollGreatWall()));
        long end = game.OnServer(me => me.Server.Features.Get<Timetable>().Running(Battlefields.Activity))!.End;
        game.Skip(TimeSpan.FromMilliseconds(end - game.Server.Clock.Now));
        game.OnServer(me => me.Sheet[Stat.FightState] = 0);
        game.Pass(10);
        Assert.Null(game.Box);
    }

    [Theory]
    [InlineData(0, 0, 0)]
    [InlineData(10, 1, 300)]
    [InlineData(10, 2, 0)]
    [InlineData(0, 0, 150, true)]
    public void Only_who_takes_part_is_paid_and_twice_a_day(int score, int battlesBefore, int honour, bool falls = false)
    {
        const int wolf = 2001;
        using var game = TestGame.InWorld(level: 40);
        long before = game.Honour();
        game.EnterWall();
        game.AwaitBattle();
        game.OnServer(me => me.Did(new DidActivity(Battlefields.Activity, Times: battlesBefore)));
        game.OnServer(me => Fields(game).Score(me, score));
        if (falls) game.OnServer(me => me.Server.Features.Get<Blows>().Hurt(me, me.Sheet[Stat.HP], me.Place!.Spawn(wolf, me.Position)));
        game.Skip(TimeSpan.FromSeconds(Fields(game).Row.BattleTime));
        game.PlayUntil(() => Module.Result is not null);
        Assert.Equal((honour, honour > 0), (game.Honour() - before, Module.Result!.itemListList.Count > 0));
    }

    [Fact]
    public void An_unanswered_offer_outlasts_the_reminders_and_accepts()
    {
        using var game = TestGame.InWorld(server => server.Settings = server.Settings with { Announces = true }, level: 40);
        game.SkipToStartOf(Battlefields.Activity);
        game.StandBefore(Ensign);
        GreatWallModule.SendJoinTheWar();       // a click would have to put the reminders away first
        game.PlayUntil(() => game.Me.Place!.Scene.Id == Wall);
    }

    [Fact]
    public void Who_is_in_the_ring_when_the_wall_calls_keeps_his_place_in_the_queue()
    {
        using var game = TestGame.InWorld(level: 60, residents: true);
        game.Enrol();
        ArenaModule.SendCGArenaMatch();
        game.PlayUntil(() => game.Box?.Contains("opponent") == true, meanwhile: DropWallsQuestion);
        game.Answer(ok: true);
        game.PlayUntil(() => game.Me.Place!.IsCopy);
        game.OnServer(me => me.Sheet[Stat.HP] = me.Sheet[Stat.MaxHP] *= 100);     // the wall calls before he falls
        game.Pass(45);
        Assert.Null(game.Box);
        ArenaModule.SendCGLeaveArena();
        game.PlayUntil(() => game.Box is not null);
        game.Answer(ok: true);
        game.ArriveIn(Soldiering.Wall);

        void DropWallsQuestion()
        {
            if (game.Box?.Contains("opponent") == false) UIControlCenter.UIPanelManager.CloseMessageBoxCountDown(isDestroy: true);
        }
    }

    [Fact]
    public void Who_moves_on_by_the_map_in_a_battle_fights_on_at_his_goal_however_often_he_clicks()
    {
        using var game = TestGame.InWorld(level: 40);
        game.EnterWall();
        game.AwaitBattle();
        HangUpManager.Instance.SetState(true);
        game.Open<MapUI>(EnumUIType.Panel_MapUI);
        game.Pass(.5);
        var map = Engine.Node.FindComponent<MapCurrentUI>()!;
        for (int click = 0; click < 2; click++) map.WalkTo(map.Part("textureCurrent").Position);
        Assert.False(HangUpManager.Instance.IsHangUp);
        game.PlayUntil(() => HangUpManager.Instance.IsHangUp, seconds: 40);
    }

    [Fact]
    public void Who_only_switches_auto_fight_on_in_the_camp_goes_where_it_is_fought_and_is_paid()
    {
        using var game = TestGame.InWorld(level: 40, residents: true);
        long honour = game.Honour();
        game.EnterWall();
        HangUpManager.Instance.SetState(true);
        game.AwaitBattle();
        game.PlayUntil(() => Server.Instances.Of(game.Me.Place)!.Damage.ContainsKey(game.Me.Id), seconds: 40);
        game.Skip(TimeSpan.FromSeconds(Fields(game).Row.BattleTime));
        game.PlayUntil(() => Module.Result is not null);
        Assert.True(game.Honour() > honour);
    }

    [Fact]
    public void Who_meets_nobody_where_auto_fight_has_led_him_waits_there()
    {
        using var game = TestGame.InWorld(level: 40);
        game.EnterWall();
        game.AwaitBattle();
        HangUpManager.Instance.SetState(true);
        game.PlayUntil(() => game.Me.DistanceTo(Fields(game).Row.StandOf(Battle.Nobody)) < 3);
        game.PlayUntil(() => TestGame.Reads(Lang.AutoHangWaits));
    }

    [Theory]
    [InlineData(Battle.Nobody, true), InlineData(Battle.Nobody, false), InlineData(Battle.Red, false)]
    public void Auto_fight_leads_nobody_away_who_takes_a_flag_carries_one_or_guards_his_own(int flag, bool carries)
    {
        using var game = TestGame.InWorld(level: 40);
        game.EnterWall();
        game.AwaitBattle();
        game.Pass(1);
        var place = FlagOf(game, flag == Battle.Nobody ? flag : (int)Module.CurrentCamp).Position;
        if (carries) TakeFlag(game, flag);
        game.PutAt(place.X, place.Y - 2);
        HangUpManager.Instance.SetState(true);
        if (flag == Battle.Nobody && !carries) ModuleHelper.playerModule!.SendCGGather(FlagOf(game, flag).Sid, FlagOf(game, flag).Id, PlayerModule.GatherStart, null);
        game.Pass(carries ? 6 : 1.5);
        Assert.InRange(game.Me.DistanceTo(place), 0, 3);
    }

    [Theory, InlineData(11), InlineData(2)]
    public void Who_clicks_on_a_flag_in_the_middle_of_an_auto_fight_goes_and_takes_it(int away)
    {
        const int wolf = 2001;
        using var game = TestGame.InWorld(level: 40);
        game.EnterWall();
        game.AwaitBattle();
        game.Pass(1);
        var flag = FlagOf(game, Battle.Nobody).Position;
        game.PutAt(flag.X, flag.Y - away);
        game.OnServer(me =>
        {
            var foe = me.Place!.Spawn(wolf, me.Position - System.Numerics.Vector2.UnitY);
            (foe.Sheet[Stat.MaxHP], foe.Sheet[Stat.CanUseSkill]) = (1_000_000, 0);
            foe.Sheet.Refill();
        });
        HangUpManager.Instance.SetState(true);
        game.PlayUntil(() => EntityManager.User!.IsEnterFight);
        TakeFlag(game, Battle.Nobody, away);
    }

    [Fact]
    public void Quitting_from_the_score_list_asks_first_and_pays_nothing()
    {
        using var game = TestGame.InWorld(level: 40);
        long honour = game.Honour();
        game.EnterWall();
        game.Click(Bar, "midBg");
        game.Click(game.Shown<GreatWallDescUI>(EnumUIType.GreatWallDescUI), "quit");
        game.Answer(ok: true);
        game.ArriveIn(Climbing.City);
        game.Skip(TimeSpan.FromMinutes(6));
        Assert.Equal((honour, null), (game.Honour(), Module.Result));
    }

    [Fact]
    public void A_journey_asks_before_it_takes_him_off_the_wall()
    {
        const int oasis = 1002;
        using var game = TestGame.InWorld(level: 40);
        game.EnterWall();
        MapTransferManager.Instance.ChangeScene(oasis, null, showProgress: false);
        game.Until(() => game.Box is not null);
        game.Answer(ok: true);
        game.PlayUntil(() => game.Me.Place!.Scene.Id == oasis);
    }
}
