using com.quarn.common.message;
using Engine.UI;
using Server;

namespace Tests.ClientRoom.Features.Instances;

public class ArenaTests
{
    const int ring = 9201, ticket = 57001;

    static ArenaModule Module => ArenaModule.Instance;

    static ArenaUI OpenLobby(TestGame game)
    {
        Module.SendCGGetArenateData();
        var lobby = game.Shown<ArenaUI>(EnumUIType.ArenaUI);
        game.Pass(.5);
        return lobby;
    }

    static void Queue(TestGame game)
    {
        game.Click(OpenLobby(game), "btnFight");
        game.Until(() => Module.IsMatching);
    }

    static Player StepIn(TestGame game)
    {
        Queue(game);
        game.PlayUntil(() => game.Box is not null);
        game.Answer(ok: true);
        game.ArriveIn(ring);
        return game.Server.World.Find(Module.EnemyId)!;
    }

    [Fact]
    public void A_resident_fights_after_the_count_down_and_a_win_runs_the_bar_into_the_next_rank()
    {
        using var game = TestGame.InWorld(level: 40, residents: true);
        var opponent = StepIn(game);
        Assert.False(TestGame.Reads("Quests"));       // his foe stands behind them
        Assert.False(game.OnServer(me => game.Server.Features.Get<Sides>().MayStrike(me, opponent)));
        game.PlayUntil(() => TargetManager.Instance.GetTargetCamp(EntityManager.Instance.GetEntity<BaseEntity>(opponent.Id))
            == EnumCamp.UnFriendly, seconds: 2);
        Assert.True(TestGame.Reads("00:00:0", game.Shown<ArenaBattleUI>(EnumUIType.ArenaBattleUI)));
        HangUpManager.Instance.SetState(true);
        game.PlayUntil(() => new[] { game.Me, opponent }.All(one => one.Sheet[EnumAttributeType.HP] < one.Sheet[EnumAttributeType.MaxHP]));
        game.Fell(opponent);

        game.Until(() => TestGame.Reads("Bronze II"));
        var end = game.Shown<ArenaBattleEndUI>(EnumUIType.ArenaBattleEndUI);
        game.Pass(2);
        Assert.False(TestGame.Reads("Bronze II", end));
        Assert.Equal(20 / 149f, end.Node.GetBelow<ProgressBar>()!.Value, precision: 3);
        game.PlayUntil(() => SceneParamManager.Instance.SceneId == Climbing.City && !TestGame.IsLoading);
        Assert.Equal((false, true, false), (opponent.Place!.IsCopy, opponent.IsAlive, opponent.IsBusy));

        game.Click(OpenLobby(game), "btnHistory");
        Assert.True(TestGame.Reads(opponent.Name, game.Shown<ArenaBattleReportUI>(EnumUIType.ArenaBattleReportUI)));
        Assert.Equal((2, 120, 4), (Module.ArenaData!.RankId, Module.ArenaData.Point, Module.ArenaData.Count));
        game.Skip(TimeSpan.FromDays(7));
        game.PlayUntil(() => Module.ArenaData is { LastRankId: 2, CurNum: 0, Count: 5 });
    }

    [Fact]
    public void Whoever_steps_in_is_as_strong_as_his_rank_asks()
    {
        using var game = TestGame.InWorld(level: 30, residents: true);
        var top = game.Server.Tables.All<ArenaRankRow>()[^1];
        game.OnServer(me => me.Kept<ArenaRecord>().Points = top.Min);
        var opponent = StepIn(game);
        foreach (var stat in (EnumAttributeType[])[EnumAttributeType.MaxHP, EnumAttributeType.MaxPhysicalAttack])
            Assert.Equal(game.Me.Sheet[stat] * top.Foes / 100, opponent.Sheet[stat]);
    }

    [Theory]
    [InlineData("leaves")]
    [InlineData("falls")]
    [InlineData("logs out")]
    public void A_defeat_is_booked_once_and_ends_in_the_city(string how)
    {
        using var game = TestGame.InWorld(level: 40, residents: true);
        var health = EntityManager.User!.maxHp;
        game.OnServer(me => me.Sheet[Stat.HP] = 1);
        StepIn(game);
        Assert.True(TestGame.Reads($"{health * 3}/{health * 3}"));
        if (how == "falls") game.Fell(game.Me);
        else if (how == "logs out") game.LeaveAndReturn(away: 61);
        else
        {
            game.Click(game.Shown<ArenaBattleUI>(EnumUIType.ArenaBattleUI), "exit");
            game.Answer(ok: true);
        }
        game.PlayUntil(() => SceneParamManager.Instance.SceneId == Climbing.City && EntityManager.User is { IsDeath: false });
        game.PlayUntil(() => Module.ArenaData is { Point: 65, CurNum: 1, CurWin: 0 });
        game.PlayUntil(() => TestGame.Reads($"{EntityManager.User!.curHp}/{health}"), seconds: 1);
    }

    [Fact]
    public void An_offer_left_alone_is_refused_and_costs_no_fight()
    {
        using var game = TestGame.InWorld(level: 40, residents: true);
        Queue(game);
        game.PlayUntil(() => game.Box is not null);
        game.PlayUntil(() => game.Box is null);
        game.Pass(10);
        Assert.Equal((false, null, 0), (Module.IsMatching, game.Box, game.Me.Kept<ArenaRecord>().Used));
    }

    [Fact]
    public void An_offer_goes_when_the_opponent_declines_and_he_waits_for_another()
    {
        using var game = TestGame.InWorld(level: 40, residents: true);
        Queue(game);
        game.PlayUntil(() => game.Box is not null);
        game.OnServer(me => game.Server.World.On(me.Realm).Where(other => other != me).ToList()
            .ForEach(other => other.Ask(new CGArenaCancelMatch())));
        game.PlayUntil(() => Module.IsMatching && game.Box is null, seconds: 2);
    }

    [Fact]
    public void What_would_take_him_elsewhere_waits_until_he_has_agreed_and_is_out_of_the_queue()
    {
        using var game = TestGame.InWorld(level: 40);
        Queue(game);
        Assert.Contains(ActivityManager.Instance.GetActivityStateList(), notice => notice.ActId == (int)EnumActivityType.Arena);
        int runs = 0;
        foreach (bool agrees in new[] { false, true })
        {
            Module.CheckIsMatching(() => runs++);
            game.Pass(.5);
            game.Answer(agrees);
            game.Pass(.5);
            Assert.Equal((agrees ? 1 : 0, !agrees), (runs, Module.IsMatching));
        }
    }

    [Fact]
    public void What_waited_for_a_refused_cancel_does_not_run_at_a_later_one()
    {
        using var game = TestGame.InWorld(level: 40);
        Queue(game);
        bool ran = false;
        Module.CheckIsMatching(() => ran = true);
        game.Pass(.5);
        Engine.Node.FindComponent<MessageBox>()!.Press(ok: true);
        MessageDataFactory.DispatcherMessageData((int)MessageID.GCArenaCancelMatchResult, new GCArenaCancelMatchResult { Result = 0 });
        game.PlayUntil(() => !Module.IsMatching);
        Assert.False(ran);
    }

    [Fact]
    public void The_question_of_a_second_click_goes_when_an_opponent_is_found_and_a_fight_that_runs_out_is_decided()
    {
        using var game = TestGame.InWorld(level: 40, residents: true);
        Queue(game);
        game.Click(game.Shown<ArenaUI>(EnumUIType.ArenaUI), "btnFight");
        game.PlayUntil(() => !Module.IsMatching);
        Assert.False(UIControlCenter.UIPanelManager.IsOpenMessageBoxUI());

        game.Answer(ok: true);
        game.ArriveIn(ring);
        game.OnServer(me => game.Server.World.Find(Module.EnemyId)!.Sheet[EnumAttributeType.HP] /= 2);
        game.Skip(TimeSpan.FromSeconds(127));
        game.PlayUntil(() => Module.ArenaData is { CurWin: 1 } && IsOpen(EnumUIType.ArenaBattleEndUI));
    }

    [Fact]
    public void After_a_cut_line_he_knows_that_he_has_lost_his_place_in_the_queue()
    {
        using var game = TestGame.InWorld(level: 40);
        Queue(game);
        game.CutLine();
        game.PlayUntil(() => !Module.IsMatching, seconds: 3);
    }

    [Theory]
    [InlineData("btnShop", EnumUIType.ShopUI, "Letter of challenge")]
    [InlineData("btnRank", EnumUIType.RankUI, "Bronze II")]
    [InlineData("btnReward", EnumUIType.ArenaBattleRewardUI, "Bronze")]
    public void The_lobbys_buttons_lead_to_the_arenas_own_page(string button, EnumUIType screen, string words)
    {
        using var game = TestGame.InWorld(level: 40);
        game.Click(OpenLobby(game), button);
        Assert.True(TestGame.Reads(words, game.Shown<BaseUI>(screen)));
    }

    [Fact]
    public void Without_fights_left_a_ticket_buys_one_and_midnight_adds_all_others()
    {
        using var game = TestGame.InWorld(level: 40);
        game.OnServer(me => me.Kept<ArenaRecord>().Used = 5);
        var lobby = OpenLobby(game);
        game.Click(lobby, "btnFight");
        game.Answer(ok: true);
        game.Until(() => Module.ArenaData!.Count == 1);
        Assert.Equal(2, game.Me.Kept<Bag>().Count(ticket));
        game.Skip(TimeSpan.FromDays(1));
        game.Until(() => lobby.Says("match/num") == "6/5");
    }
}
