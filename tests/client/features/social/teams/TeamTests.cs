/*
 * Plays the team features in a running test game, by clicks, by calls to the client's modules and
 * by steps carried out on the server. The outcome usually reaches the client later, so tests wait
 * for a condition before they assert or take the next step. Mine is the client's TeamModule
 * singleton, and its state belongs to the game the test has just started. Where a test needs
 * mates, applicants or a captain, residents: true supplies them. VoteScreen stands in for the
 * dungeon vote's window and records what it is told.
 */
using Server;
using Tests.ClientRoom.Features.Instances;

namespace Tests.ClientRoom.Features.Social;

public class TeamTests
{
    /// <summary>
    /// These ids come from different tables: oasisHunt is a team target, oasis a scene, refuser a
    /// resident's row and dungeon the parameter of a vote.
    /// </summary>
    const int oasisHunt = 12, oasis = 1002, refuser = 9, dungeon = 21;

    static TeamModule Mine => TeamModule.Instance;

    [Fact]
    public void He_applies_to_a_team_follows_its_captain_to_the_hunt_and_joins_the_fight()
    {
        using var game = TestGame.InWorld(level: 12, residents: true);
        var window = game.Open<TeamUI>(EnumUIType.theTeamUI);
        game.Click(window.Node.GetBelow<TeamTargetTree>()!, "0/Tween/Table/1");
        // The list pattern wants exactly one team, with this target, so the wait also proves that
        // the chosen target narrows the list.
        game.Until(() => Mine.TeamInfoList is [{ TargetID: oasisHunt }]);
        game.Click(window, "TeamInfoList/View/Cells/0/Button_Deed");
        game.Within(5, () => game.Box is not null);
        game.Answer(ok: true);
        window.Close();
        // No step of his own takes him there: once he is in the team, following the captain has to
        // change his scene and then start the fighting.
        game.Within(60, () => game.Me.Place?.Scene.Id == oasis && !TestGame.IsLoading);
        game.Within(90, () => HangUpManager.Instance.IsHangUp);
        Assert.True(Mine.IsFollow);

        // Leaving asks for confirmation, hence the frames before the answer. It must also stop the
        // fighting that following had started, which the last assertion checks.
        Mine.AskToLeave();
        game.Frames(20);
        game.Answer(ok: true);
        game.Within(5, () => !Mine.IsInTeam);
        Assert.False(HangUpManager.Instance.IsHangUp);
    }

    [Fact]
    public void A_mate_answers_in_the_teams_chat()
    {
        using var game = TestGame.InWorld(level: 20, residents: true);
        Mine.SendPlayerAutoMatch(oasisHunt);
        game.Within(20, () => Mine.IsInTeam);
        // The condition itself sends a greeting and lets some time pass, so the greeting is
        // repeated until somebody replies. His own lines are in the same channel and are left out
        // by their sender.
        game.Within(60, () =>
        {
            ChatModule.Instance.SendChat(new(EnumChatBodyType.Text) { Channel = EnumChatChannel.Team, Content = "Hello" });
            game.Pass(6);
            return ChatModule.Instance.GetListByChannel(EnumChatChannel.Team).Exists(static line => line.From != EntityManager.UserId);
        });
    }

    [Fact]
    public void A_follower_who_enters_a_lair_alone_can_walk_and_fight_there()
    {
        const int redtail = 1001, lairs = 1821;
        using var game = TestGame.InWorld(level: 20, residents: true);
        game.OnServer(me =>
        {
            var teams = me.Server.Features.Get<Teams>();
            // The captain has to be in the oasis and without a team, since a new one is founded
            // for him. First throws if no resident fits.
            var captain = me.Server.World.Players.First(one => one.IsResident && one.Place!.Scene.Id == oasis && teams.Of(one) is null);
            teams.Admit(teams.Found(captain, Team.NoTarget), me);
        });
        game.Answer(ok: true);
        game.Within(20, () => Mine.IsFollow && game.Me.Place?.Scene.Id == oasis && !TestGame.IsLoading);
        // While he follows, the walking key brings a refusal. The same key is held again in the
        // lair, where it has to move him although he is still in the team.
        game.Hold(5, Engine.Key.S);
        game.Within(2, () => TestGame.Reads(Lang.Team_FollowerCantLeave));
        BossHomeModule.Instance.SendEnterBoss(redtail);
        game.ArriveIn(lairs);
        // Taken after the arrival, so that the change of scene can't pass for walking.
        var before = EntityManager.User!.position;
        game.Hold(20, Engine.Key.S);
        Assert.NotEqual(before, EntityManager.User.position);
        HangUpManager.Instance.SetState(true);
        game.Within(20, () => IsOpen(EnumUIType.BossHomeRankUI));
    }

    [Fact]
    public void One_group_of_targets_is_open_at_a_time_and_remembers_its_choice()
    {
        const int teamDungeon = 104;
        using var game = TestGame.InWorld(level: 30);
        var window = game.Open<TeamUI>(EnumUIType.theTeamUI);
        game.Click(window, "Button_CreateTeam");
        game.Until(() => Mine.IsCaptain);
        game.Click(window, "Button_ChangeTarget");
        var panel = window.Node.GetBelow<TeamTargetChangeUI>()!;
        game.Click(panel, "0/Tween/Table/1");
        Assert.Equal(TeamTargetPrototype.Of(oasisHunt)!.idName, panel.Says("0/Tween/Table/1/Label_Name"));

        // Group 1 is opened first and must close group 0; 1 - group names the other one. Going
        // back to 0 must bring back oasisHunt, clicked above, without choosing it again.
        foreach (var (group, target) in new[] { (1, teamDungeon), (0, oasisHunt) })
        {
            game.Click(panel, $"{group}/Button_fuben");
            game.Pass(.3);
            Assert.Equal((target, true, false), (panel.targetID, panel.Shows($"{group}/Tween"), panel.Shows($"{1 - group}/Tween")));
        }
        game.ClickAt(new(-640, 0, 0));
        Assert.Equal((false, true), (panel.Node.Active, window.Shows("Members")));
    }

    [Fact]
    public void A_captain_fills_his_team_removes_one_hands_over_and_asks_back()
    {
        using var game = TestGame.InWorld(level: 30, residents: true);
        var window = game.Open<TeamUI>(EnumUIType.theTeamUI);
        game.Click(window, "Button_CreateTeam");
        game.Until(() => Mine.IsCaptain);
        game.Click(window, "Button_ChangeTarget");
        game.Click(window.Node.GetBelow<TeamTargetTree>()!, "0/Tween/Table/1");
        game.Click(window, "Panel_LevelLeft/Down");
        game.Click(window, "Button_Confirm");
        // Confirming the target is enough to fill the team. Nothing here stops the matching, so
        // IsTeamMatching has to turn false by itself once the team is full.
        game.Within(20, () => Mine.IsFull);
        Assert.Equal((oasisHunt, 10, 100, false), (Mine.TargetID, Mine.MinLevel, Mine.MaxLevel, Mine.IsTeamMatching));
        window.Close();

        game.OnServer(me => me.Enter(oasis));
        game.ArriveIn(oasis);
        game.Within(5, () => Mine.playerDataList.Values.Count(mate => mate.SceneID == oasis) == 4);
        // Being in the scene isn't enough: the list must hold four different pairs of X and Z, so
        // mates heaped on one spot would fail.
        game.Within(3, () => Mine.playerDataList.Values.DistinctBy(mate => (mate.Pos.X, mate.Pos.Z)).Count() == 4);
        // The last of five is removed, which leaves index 1 pointing at the same person whether or
        // not the list has been updated by the next line. Five less one gives the count of 4
        // awaited below.
        Mine.SendKick(Mine.CurrentTeamMemberList[4].PlayerID);
        Mine.SendChangeCaptain(Mine.CurrentTeamMemberList[1].PlayerID);
        game.Within(5, () => Mine is { IsCaptain: false, IsFollow: true, TeamMemberCount: 4 });
        Mine.SendApplyCaptain();
        game.Within(5, () => Mine is { IsCaptain: true, IsFollow: false, selfIndex: 1 });
    }

    [Fact]
    public void A_call_brings_applicants_whom_the_captain_accepts_and_refuses_and_the_strip_shows_them()
    {
        using var game = TestGame.InWorld(level: 30, residents: true);
        var strip = Engine.Node.FindComponent<MissionAndTeamControl>()!;
        game.Click(strip, "Team_Tab");
        game.Click(strip, "Button_Create");
        game.Until(() => Mine.IsCaptain);
        // The first click on this tab brought up the strip's team side; with a team of his own,
        // the same click opens the window.
        game.Click(strip, "Team_Tab");
        var window = game.Shown<TeamUI>(EnumUIType.theTeamUI);
        game.Click(window, "Button_OneKeyCall");
        game.Frames(2);
        game.Click(Engine.Node.FindComponent<PopMenu>()!.Node.Find("Grid")!.Children[0]);
        game.Within(5, () => Mine.ApplyList.Count == 3);
        game.Click(window, "Button_ApplyList");
        var applicants = window.Node.GetBelow<TeamApplyListUI>()!;
        // Both answers go to row 0, because an answered applicant leaves the list and the next
        // moves up: 3 waiting, then 2 after the acceptance, then 1 after the refusal.
        game.Click(applicants, "0/MemberInfo/Button_Accept");
        game.Until(() => Mine is { TeamMemberCount: 2, ApplyList.Count: 2 });
        game.Click(applicants, "0/MemberInfo/Button_Refuse");
        game.Until(() => Mine.ApplyList.Count == 1);
        window.Close();
        game.Within(30, () => TestGame.Reads(Lang.Team_Near, strip));
    }

    [Fact]
    public void The_team_round_needs_three_and_runs_by_itself_for_the_captain()
    {
        using var game = TestGame.InWorld(level: 30, residents: true);
        // The same call is made twice, refused while he is alone and granted once the team has
        // three.
        Assert.False(MissionManager.SendMsgCGReciveTask(EnumMissionType.Team));
        Mine.SendCreateTeam(oasisHunt);
        game.Until(() => Mine.IsCaptain);
        Mine.SendTeamAutoMatch();
        game.Within(20, () => Mine.TeamMemberCount >= 3);
        Assert.True(MissionManager.SendMsgCGReciveTask(EnumMissionType.Team));
        // A value above 1 means that a further round was taken up without a click. A missing entry
        // reads as 0, so the wait starts safely before the first.
        game.Within(240, () => game.Me.Kept<QuestBook>().Taken.GetValueOrDefault(QuestKind.Team) > 1);
        Assert.Equal(1, game.OnServer(me => Liveness.Joins(me, Welfare.CalendarTests.TeamHunt)));
    }

    [Fact]
    public void Looking_for_a_team_outlasts_a_refresh_and_ends_in_one()
    {
        using var game = TestGame.InWorld(level: 30, residents: true);
        Mine.SendPlayerAutoMatch(102);
        // Asks for his team while he still has none. The reply must not be taken as the end of the
        // search, so IsMatchingTeam is checked before a team is found.
        Mine.SendGetSelfTeamInfo();
        game.Pass(seconds: 1);
        Assert.True(Mine.IsMatchingTeam);
        game.Within(20, () => Mine is { TeamMemberCount: > 2, IsMatchingTeam: false, TargetID: 102 });
    }

    [Theory]
    [InlineData(8, true)]
    [InlineData(refuser, false)]
    public void A_vote_lets_the_captain_in_only_when_all_have_agreed(int resident, bool carried)
    {
        using var game = TestGame.InWorld(level: 30, residents: true);
        var screen = new VoteScreen();
        // Replaces the handler for this kind of vote, so that its calls land in Steps. It must be
        // in place before the vote is sent.
        TeamConfirmManager.Instance.Kinds[EnumConfirmType.TeamDungeon] = screen;
        game.OnServer(me =>
        {
            var teams = me.Server.Features.Get<Teams>();
            teams.Admit(teams.Found(me, Team.NoTarget), me.Server.World.Players.First(one => Residents.RowOf(one)?.Id == resident));
        });
        TeamConfirmModule.SendCGMakeTeamConfirm(EnumConfirmType.TeamDungeon, dungeon);
        game.Within(5, () => screen.Steps.Count == 2);
        // Begin comes first and carries the dungeon's id as text, "21"; the second step is the
        // outcome. With the refuser in the team it is "failed", and IsAllAgree must say the same.
        Assert.Equal([$"{dungeon}", carried ? "complete" : "failed"], screen.Steps);
        Assert.Equal(carried, TeamConfirmModule.Instance.IsAllAgree());
        // Redeemed for a carried vote alone, on the server, with the kind and dungeon that were
        // voted on.
        if (carried) game.OnServer(me => me.Server.Features.Get<TeamVotes>().Redeem(me, VoteKind.TeamDungeon, dungeon));
    }

    /// <summary>
    /// Three ways to spoil a link: three fields where the others have four, a letter in a number's
    /// place, and a last field of 987654. Each must leave exactly one error that names the method.
    /// </summary>
    [Theory]
    [InlineData("1|1|100")]
    [InlineData("x|1|100|11")]
    [InlineData("1|1|100|987654")]
    public void A_broken_link_is_logged_and_ignored(string link)
    {
        using var game = TestGame.InWorld();
        Mine.OneKeyCallBack(link);
        Assert.Contains("OneKeyCallBack", Assert.Single(game.TakeErrors()));
    }

    /// <summary>
    /// Keeps the calls in the order they came, so one assertion covers both the outcome and its
    /// sequence.
    /// </summary>
    sealed class VoteScreen : ITeamVote
    {
        public List<string> Steps { get; } = [];

        public void Begin(string param) => Steps.Add(param);
        public void Fail() => Steps.Add("failed");
        public void Complete() => Steps.Add("complete");
    }
}
