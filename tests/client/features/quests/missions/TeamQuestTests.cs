/*
 * Plays team rounds and the lone dungeon quest through the client's windows and checks the outcome
 * in MissionManager, on screen and in the server's bag. The small helpers bring a game to a common
 * starting point: InCompany makes a world with residents who can join a team, and OnThePath goes
 * on until the player is inside the dungeon. Steps the client's player could not take himself,
 * such as an order by another captain, are made on the server through OnServer.
 */
using com.quarn.common.message;
using Engine;
using Server;
using Tests.ClientRoom.Features.Instances;
using static Tests.ClientRoom.Features.Story.QuestGame;

namespace Tests.ClientRoom.Features.Story;

/// <summary>Quests in company, and the quest that is done alone in a dungeon.</summary>
public class TeamQuestTests
{
    const int wuchen = 1005, holdThePath = 129, snowPass = 1003, mountainPath = 1814, teamQuests = 21;
    const string teamRound = "Hunt shadows as a team";

    static MissionManager Missions => MissionManager.Instance;

    /// <summary>
    /// Looked up at each use, so it follows the node tree as it is now; it must be on screen, or
    /// the caller fails on null.
    /// </summary>
    static MissionAndTeamControl Strip => Node.FindComponent<MissionAndTeamControl>()!;

    static bool HasRedPoint => Strip.HasRedPointAt("Team_Tab");

    static TestGame InCompany() => TestGame.InWorld(level: 30, residents: true, language: DeviceLanguage.English);

    /// <summary>
    /// Hands over a running game with quest 129 taken and the player in scene 1814. The caller owns
    /// it and has to dispose it.
    /// </summary>
    static TestGame OnThePath()
    {
        var game = Start(level: 27);
        game.GoTo(snowPass, 85, 168);
        game.Give(holdThePath);
        game.ClickTracker();
        game.ArriveIn(mountainPath);
        return game;
    }

    static void AskForTheRound(TestGame game)
    {
        game.GoTo(InstanceGame.City, 73, 63);
        game.Choose(wuchen, teamRound);
    }

    /// <summary>
    /// Looks for the tip first and then lets a second pass, since a quest granted in spite of the
    /// refusal would arrive a little after the request.
    /// </summary>
    static void AssertRefused(TestGame game, int message)
    {
        Assert.True(TestGame.Reads(LangStringDefine.GetString(message, 3)), $"No tip {message}.");
        game.Pass(seconds: 1);
        Assert.False(Missions.ContainMissionType(EnumMissionType.Team));
    }

    [Fact]
    public void The_team_tab_counts_the_members_shows_who_waits_and_folds_away()
    {
        using var game = InCompany();
        game.Click(Strip, "Team_Tab");
        game.Click(Strip, "Button_Create");
        game.PlayUntil(() => TestGame.Reads("①", Strip));
        // The tab must be plain before anyone applies, or the red point seen later would prove
        // nothing about the applicants.
        Assert.False(HasRedPoint);
        game.Click(Strip, "Team_Tab");
        var window = game.Shown<TeamUI>(EnumUIType.theTeamUI);
        game.Click(window, "Button_OneKeyCall");
        game.Frames(2);
        game.Click(Node.FindComponent<PopMenu>()!.Node.Find("Grid")!.Children[0]);
        game.PlayUntil(() => TeamModule.Instance.ApplyList.Count == 3);
        Assert.True(HasRedPoint);
        game.Click(window, "Button_ApplyList");
        // The first row is answered three times, which works because an answered applicant leaves
        // the list and the next moves up; the pause lets that happen. One member and two accepted
        // make the ③ below, and with no one left waiting the red point goes out.
        foreach (string answer in (string[])["Accept", "Accept", "Refuse"])
        {
            game.Click(window.Node.GetBelow<TeamApplyListUI>()!, $"0/MemberInfo/Button_{answer}");
            game.Pass(seconds: .5);
        }
        window.Close();
        game.Pass(seconds: 1);
        Assert.True(TestGame.Reads("③", Strip));
        Assert.False(HasRedPoint);

        // The place is noted before folding, so that unfolding can be held to exactly the same
        // spot.
        var (fold, place) = (InstanceGame.Main.MissionAndTeamControlBtn.Node, Strip.Node.Position);
        game.Click(fold);
        game.Pass(seconds: 1);
        Assert.True(Strip.Node.Position.X < place.X);
        game.Click(fold);
        game.Pass(seconds: 1);
        Assert.Equal(place, Strip.Node.Position);
    }

    [Fact]
    public void A_team_round_is_taken_at_the_lamplighter_by_three_runs_to_its_prize_and_comes_once()
    {
        using var game = InCompany();
        AskForTheRound(game);
        // Asked for while he is still alone, so the refusal is about the number of members.
        AssertRefused(game, LangStringDefine.Mission_Team_Need_Count);

        game.FormTeam();
        AskForTheRound(game);
        game.ReadOnUntil(() => Tracker is [var name, ..] && name.EndsWith("(5/5)"), seconds: 600);
        // Single fails unless exactly one team quest is held, so the prize read next belongs to
        // the fifth step.
        var last = Missions.GetMissionDic().Values.Single(quest => quest.table_Mission.type == EnumMissionType.Team);
        int prize = MainMissionUI.GetListReward(last.table_Mission)![^1].ID;
        // Counted when the last step is already held but not yet done, so the one more that is
        // expected below comes from finishing it.
        long before = game.Me.Kept<Bag>().Count(prize);
        game.ReadOnUntil(() => !Missions.ContainMissionType(EnumMissionType.Team));
        Assert.Equal(before + 1, game.Me.Kept<Bag>().Count(prize));

        game.CloseWindows();
        AskForTheRound(game);
        // The same request from the same full team now meets another message: the round has been
        // finished.
        AssertRefused(game, LangStringDefine.Mission_Finish_Team);
    }

    [Fact]
    public void Only_the_captain_takes_a_team_round_and_a_member_reads_that_it_is_his()
    {
        using var game = InCompany();
        game.FormTeam();
        game.GoTo(InstanceGame.City, 73, 63);
        // The captaincy goes to the second in the member list, and the test waits until the client
        // knows it before going on.
        TeamModule.Instance.SendChangeCaptain(TeamModule.Instance.CurrentTeamMemberList[1].PlayerID);
        game.PlayUntil(() => !TeamModule.Instance.IsCaptain);
        Assert.Null(MissionManager.CaptainsRound);      // the team is on no hunt
        var aim = new CGUpdateTeamTarget { TargetID = teamQuests, MinLv = 20, MaxLv = 100 };
        // The aim is set in the name of the new captain on the server, because the client's player
        // no longer leads. His own client must then show the captain's count, 0/5, though he holds
        // no team quest.
        game.OnServer(me => me.Server.Features.Get<Teams>().Of(me)!.Captain.Ask(aim));
        game.Within(2, () => TestGame.Reads("Your captain's quests  0/5"));
        game.Choose(wuchen, teamRound);
        game.Pass(seconds: 1);
        Assert.False(Missions.ContainMissionType(EnumMissionType.Team));
    }

    [Fact]
    public void One_click_holds_the_path_in_its_dungeon_and_the_story_goes_on_outside()
    {
        using var game = OnThePath();
        game.ReadOnUntil(() => IsOpen(EnumUIType.DungeonFinishUI));
        Assert.Null(Missions.GetMissionInfo(holdThePath));
        // Quest 130 follows 129. Reading on ends when he is back in scene 1003 and 130 is no
        // longer held, so the story has moved on outside the dungeon as well.
        game.ReadOnUntil(() => InstanceGame.Here == snowPass && Missions.GetMissionInfo(holdThePath + 1) is null, seconds: 60);
    }

    [Fact]
    public void Whom_the_path_refuses_because_of_his_team_goes_in_with_one_click_when_he_has_left_it()
    {
        using var game = InCompany();
        game.FormTeam(mates: 1);
        game.GoTo(snowPass, 85, 168);
        game.Give(holdThePath);
        game.ClickTracker();
        game.ReadOnUntil(() => TestGame.Reads(Lang.Dungeon_OnlyAlone), seconds: 20);
        game.Pass(seconds: 1);
        // The refused attempt must not stay under way, since the next click has to start the quest
        // afresh.
        Assert.False(Missions.IsUnderWay);
        game.OnServer(me => me.Server.Features.Get<Teams>().Dismiss(me));
        game.ClickTracker();
        game.ArriveIn(mountainPath);
    }

    [Fact]
    public void Who_leaves_the_path_midway_begins_anew_and_is_done_when_no_foe_is_left()
    {
        using var game = OnThePath();
        // Leaves with at least four foes counted, so that the zero after his return shows that the
        // count was reset and had not merely never begun.
        game.ReadOnUntil(() => Missions.GetMissionInfo(holdThePath)!.TaskInformation.Num >= 4);
        game.LeaveAndReturn(away: 61);
        game.ArriveIn(snowPass);
        Assert.Equal(0, Missions.GetMissionInfo(holdThePath)!.TaskInformation.Num);

        // A single click has to lead him back in and through to the finish, counting from zero
        // again.
        game.ClickTracker();
        game.ReadOnUntil(() => IsOpen(EnumUIType.DungeonFinishUI));
        Assert.Null(Missions.GetMissionInfo(holdThePath));
    }
}
