using Engine.UI;
using Server;

namespace Tests.ClientRoom.Features.WarGroups;

public class TerritoryTests
{
    const int restingRobber = 15102, robber = 15103, callOut = 15101, robbersFelled = 14, robbersHurt = 15;

    static WarGroupManager Group => WarGroupManager.Instance;

    [Fact]
    public void He_drinks_once_and_only_his_first_answer_counts()
    {
        using var game = TestGame.InWorld(level: 30);
        game.JoinWarGroup();
        game.EnterTerritory();
        var fire = game.Shown<FirePanelUI>(EnumUIType.FirePanel);
        Assert.Equal(("200%", "4"), (fire.Says("beilv"), fire.Says("joinNum")));
        game.Click(fire, "bearBtn");
        game.Pass(.5);
        game.Answer(ok: true);
        WarGroupModule.SendExpDrink();
        game.Pass(1);
        Assert.Equal("220%", fire.Says("beilv"));

        foreach (bool rightFirst in (bool[])[false, true])
        {
            int number = Group.QuestionIndex;
            game.Until(() => Group.QuestionIndex > number, seconds: .1f);
            game.Pass(1);
            var answers = game.Shown<WarGroupAskQuestionPanel>(EnumUIType.WarGroupAskQuestionPanel)
                .Node.GetAllBelow<WarGroupAnswerTemplate>().ToList();
            var (right, wrong) = (answers[Group.answerList.IndexOf(0)], answers[Group.answerList.IndexOf(2)]);
            Assert.False(right.Shows("right"));
            Assert.EndsWith(QuestionPrototype.Of(Group.QuestionId)!.Answer(QuestionPrototype.rightAnswerIndex), right.Says("answerLabel"));
            game.Click((rightFirst ? right : wrong).Node);
            game.Click((rightFirst ? wrong : right).Node);
            game.Pass(17.5);
            Assert.Equal((true, !rightFirst, rightFirst ? 1 : 0),
                (right.Shows("right"), wrong.Shows("wrong"), Group.answerRightNum));
        }
    }

    [Fact]
    public void Every_answer_of_the_quiz_can_be_read_whole()
    {
        using var game = TestGame.InWorld(level: 30);
        game.JoinWarGroup();
        game.EnterTerritory();
        game.PlayUntil(() => IsOpen(EnumUIType.WarGroupAskQuestionPanel));
        var row = Engine.Node.FindComponent<WarGroupAnswerTemplate>()!;
        foreach (var question in QuestionPrototype.All)
            for (int key = 0; key < 4; key++)
            {
                row.Refresh("D: " + question.Answer(key), key);
                Assert.False(row.Part("answerLabel").Get<Engine.UI.Label>()!.Block.IsCut, question.Answer(key));
            }
    }

    [Fact]
    public void The_bonfire_no_longer_counts_who_has_left_and_burns_anew_for_who_comes_late()
    {
        using var game = TestGame.InWorld(level: 30);
        using var other = new OtherPlayer(game);
        game.JoinWarGroup(others: 0);
        long his = other.Do(_ => EntityManager.UserId);
        game.OnServer(me => game.Groups().Admit(game.Groups().Of(me)!, game.Server.Players.Character(me.Realm, his)!));
        game.EnterTerritory();
        other.Do(his => his.EnterTerritory());
        var fire = game.Shown<FirePanelUI>(EnumUIType.FirePanel);
        game.Until(() => fire.Says("joinNum") == "2");
        other.Do(_ => WarGroupModule.SendExitManor());
        game.Until(() => fire.Says("joinNum") == "1");

        game.OnServer(me => Server.Instances.Of(me.Place)!.Began -= 21 * 60 * 1000);
        other.Do(his => his.ArriveIn(SiegeHelp.City));
        other.Do(_ => WarGroupModule.SendEnterManor());     // to an evening of his own, as this one is over
        other.Do(his => his.Until(() => IsOpen(EnumUIType.FirePanel)));
    }

    [Fact]
    public void A_fire_that_goes_out_while_his_line_is_cut_is_out_for_him_too()
    {
        using var game = TestGame.InWorld(level: 30);
        game.JoinWarGroup();
        game.EnterTerritory();
        game.Pass(570, frame: .5f);
        Assert.True(IsOpen(EnumUIType.FirePanel));
        game.CutLine(away: 40);
        game.Until(() => !IsOpen(EnumUIType.FirePanel));
    }

    [Fact]
    public void A_question_stays_behind_the_window_that_he_uses_and_beside_the_chat()
    {
        using var game = TestGame.InWorld(level: 30);
        game.JoinWarGroup();
        game.EnterTerritory();
        var (screens, quiz) = (UIControlCenter.UIManager, EnumUIType.WarGroupAskQuestionPanel);
        var map = game.Open<MapUI>(EnumUIType.Panel_MapUI);
        game.PlayUntil(() => IsOpen(quiz));
        game.Pass(1);
        game.Click(map, "textureCurrent");

        screens.CloseUI(EnumUIType.Panel_MapUI);
        screens.CloseUI(quiz);
        game.Open<ChatUI>(EnumUIType.ChatUI);
        game.PlayUntil(() => IsOpen(quiz));
        Assert.True(game.Shown<WarGroupAskQuestionPanel>(quiz).Node.LocalPosition.X > 0);
    }

    [Fact]
    public void The_fires_sheet_folds_and_who_closes_a_question_is_asked_again_only_when_he_wants()
    {
        using var game = TestGame.InWorld(level: 30);
        game.JoinWarGroup();
        game.EnterTerritory();
        var (fire, quiz) = (game.Shown<FirePanelUI>(EnumUIType.FirePanel), EnumUIType.WarGroupAskQuestionPanel);
        var exit = game.Shown<WarGroupExitLand>(EnumUIType.WarGroupExitLand);
        Assert.InRange(RoomBelowFire(), 0, 10);
        game.Click(fire, "closebtn");
        Assert.Equal((false, true), (fire.Shows("sheet"), IsOpen(EnumUIType.FirePanel)));
        Assert.InRange(RoomBelowFire(), 0, 10);
        game.PlayUntil(() => IsOpen(quiz));
        game.Pass(1);
        Assert.Equal(Attention.Asked, PopUpManager.Instance.Attention);        // they would cover the question
        game.Click(game.Shown<WarGroupAskQuestionPanel>(quiz), "close");
        game.PlayUntil(() => Group.QuestionIndex == 2);
        game.Pass(1);
        Assert.False(IsOpen(quiz));

        game.Click(fire, "closebtn");
        game.Click(fire, "datiBtn");
        game.PlayUntil(() => Group.QuestionIndex == 3);
        game.Pass(1);
        Assert.True(IsOpen(quiz));

        float RoomBelowFire() =>
            Bounds.Of(fire.Node, space: exit.Node).Min.Y - Bounds.Of(exit.Part("bossInfo"), space: exit.Node).Max.Y;
    }

    [Fact]
    public void A_camps_name_on_the_map_leads_to_its_own_chief_speaks_to_him_and_goes_with_him()
    {
        using var game = TestGame.InWorld(level: 30);
        game.JoinWarGroup();
        game.EnterTerritory();
        var map = game.Open<MapUI>(EnumUIType.Panel_MapUI);
        game.Click(map.Node.GetAllBelow<NpcListItem>()[^1].Node);
        game.PlayUntil(() => IsOpen(EnumUIType.Panel_NPCDialogueUI));
        Assert.True(System.Numerics.Vector2.Distance(game.Me.Position, new(50, 34)) < 5);

        game.OnServer(me => me.Place!.Npcs.Where(npc => npc.Row.Id == restingRobber).MinBy(npc => npc.DistanceTo(me))!.Remove());
        game.Pass(1);
        map = game.Open<MapUI>(EnumUIType.Panel_MapUI);
        Assert.Equal(["1510001", "1510002", "1510003"], map.Node.GetAllBelow<NpcListItem>().Select(name => name.Node.Name));
    }

    [Fact]
    public void Robbers_are_called_out_and_counted_down_and_only_three_a_day_are_paid()
    {
        using var game = TestGame.InWorld(level: 30);
        game.JoinWarGroup();
        ActivityManager.GotoActivity(ActivityPrototype.Of(EnumActivityType.Quiz), null);
        game.Pass(8);
        game.ArriveIn(SiegeHelp.Territory);
        var exit = game.Shown<WarGroupExitLand>(EnumUIType.WarGroupExitLand);
        int merit = Group.contributeNow;
        var fire = game.Shown<FirePanelUI>(EnumUIType.FirePanel);
        game.Until(() => fire.Shows("sheet"));
        game.Ask(restingRobber, callOut);
        game.Until(() => !fire.Shows("sheet") && !exit.Shows("bossInfo"));      // they would cover him
        HangUpManager.Instance.SetState(true);
        game.Until(() => exit.Says("lastNum") == "3/4", seconds: .1f);
        HangUpManager.Instance.Stop();
        for (int left = 3; left > 0; left--)
        {
            game.Ask(restingRobber, callOut);
            game.Smash(robber);
        }
        Assert.False(exit.Shows("bossInfo"));
        Assert.Equal(merit + 3 * 30, Group.contributeNow);
        Assert.Equal(3, game.OnServer(me => Liveness.Joins(me, Welfare.CalendarTests.Robbers)));
        game.Until(() => Group is { RankKillNum: 4, RankDamage: > 0 });

        UIControlCenter.UIManager.CloseUI(EnumUIType.NewAchievementUI);
        game.Click(exit, "exit");
        game.ArriveIn(SiegeHelp.City);
        Assert.Equal([game.Me], game.Server.Places.All.SelectMany(place => place.Players));

        foreach (var (list, score) in ((int, long)[])[(robbersFelled, Group.RankKillNum), (robbersHurt, Group.RankDamage)])
        {
            var ranks = game.Open<RankUI>(EnumUIType.RankUI, list);
            // Listed, and his own.
            game.Until(() => ranks.Node.GetAllBelow<RankItem>()
                .Count(row => TestGame.Reads(TestGame.Name, row) && row.Says("level") == $"{score}") == 2);
            ranks.Close();
        }
    }
}
