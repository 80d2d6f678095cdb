/*
 * Plays team life from the client of one player, with residents and a second, raw client called Mo
 * as the others. Teams is what the server holds and is changed through OnServer; Mine is what the
 * client knows, so a change on one side shows on the other only after some game time, which Until,
 * Within and Pass let go by. Questions to the player appear in game.Box, and game.Answer replies
 * to the open one. FollowTheOasisCaptain and InvitationFromAnotherLine prepare the situations from
 * which several tests start.
 */
using com.quarn.common.message;
using Engine;
using Engine.UI;
using Kw.Follow;
using Server;
using Tests.ClientRoom.Features.Instances;
using Tests.ClientRoom.Features.WarGroups;
using static Tests.ClientRoom.Features.Instances.InstanceGame;

namespace Tests.ClientRoom.Features.Social;

/// <summary>A seasoned player among the residents, who uses boxes, links and menus, and loses his line.</summary>
public sealed class TeamLifeTests : IDisposable
{
    /// <summary>
    /// Ids of different kinds: oasis is a map; hunt, teamQuests and teamDungeon are targets of
    /// teams; helpful and oasisCaptain are rows of residents; guide is the character who is spoken
    /// to about teams.
    /// </summary>
    const int oasis = 1002, hunt = 12, helpful = 8, oasisCaptain = 19, teamQuests = 21, teamDungeon = 104, guide = 18100;

    readonly TempFolder folder = new();
    readonly TestGame game;

    /// <summary>
    /// xUnit makes a new instance for each test case, so each has its own world and server folder
    /// and nothing carries over.
    /// </summary>
    public TeamLifeTests() => game = TestGame.InWorld(serverFolder: folder.Path, level: 30, residents: true);

    static TeamModule Mine => TeamModule.Instance;

    static MissionAndTeamControl Strip => Node.FindComponent<MissionAndTeamControl>()!;

    Teams Teams => game.Server.Features.Get<Teams>();

    /// <summary>
    /// Finds the player on the server who is played from this row, and throws if there is none.
    /// Tests also call it inside OnServer, so Ask has to work from there too.
    /// </summary>
    Player Resident(int row) => game.Server.Ask(() => game.Server.World.Players.First(one => Residents.RowOf(one)?.Id == row));

    /// <summary>
    /// Clicks the entry of the open menu that shows these words. Single makes the test fail if no
    /// button or more than one has them. The pauses let the menu appear and the deed take effect.
    /// </summary>
    void ChooseInMenu(string words)
    {
        game.Pass(.3);
        game.Click(Node.FindComponent<PopMenu>()!.Node.GetAllBelow<Button>().Single(button => TestGame.Reads(words, button)).Node);
        game.Pass(.3);
    }

    /// <summary>
    /// Puts the player into the resident's team on the server and says yes when he is asked to
    /// follow. On return he follows, but he may still be on his way: tests that need him at the
    /// oasis wait for that themselves.
    /// </summary>
    void FollowTheOasisCaptain()
    {
        game.OnServer(me => Teams.Admit(Teams.Of(Resident(oasisCaptain))!, me));
        game.Pass(.5);
        game.Answer(ok: true);
        game.Within(5, () => Mine.IsFollow);
    }

    [Fact]
    public void Who_follows_his_captain_is_not_asked_to_go_elsewhere()
    {
        FollowTheOasisCaptain();
        game.Until(() => !TestGame.IsLoading);
        // An activity without a map of its own is taken, and its tip would normally ask him to go
        // there.
        var elsewhere = PrototypeManager.Instance.GetTableList<ActivityPrototype>().First(static row => row.sceneMapId == 0);
        ActivityManager.Instance.ShowAcitityOpenTips(elsewhere);
        game.Pass(8);
        Assert.Null(game.Box);
    }

    [Fact]
    public void Residents_who_joined_a_captain_whom_they_couldnt_follow_do_so_as_soon_as_they_can()
    {
        game.JoinWarGroup();
        // In the manor the resident can't come to his captain, so he is in the team at first
        // without following.
        game.OnServer(me => me.Ask(new CGEnterManorMsg()));
        game.OnServer(me => Teams.Admit(Teams.Found(me, Team.NoTarget), Resident(helpful)));
        game.Pass(1);
        Assert.False(IsFollowing());
        game.OnServer(me => me.Enter(oasis));
        game.Within(5, IsFollowing);

        // Being listed as a follower isn't enough: the resident must also have come to the same
        // place.
        bool IsFollowing() => game.OnServer(me => Teams.Of(me)!.Followers.Contains(Resident(helpful)) && me.Place == Resident(helpful).Place);
    }

    /// <summary>
    /// This team hands the lead to the player who joins, and a captain has nobody to follow, so no
    /// question may appear.
    /// </summary>
    [Fact]
    public void Who_gets_the_lead_as_he_joins_is_not_asked_to_follow()
    {
        game.OnServer(me => Teams.Admit(Teams.All.Single(team => team.Target.Id == teamQuests), me));
        game.Within(5, () => Mine.IsCaptain);
        game.Pass(.5);
        Assert.Null(game.Box);
    }

    [Fact]
    public void Who_is_admitted_while_he_fights_is_asked_to_follow_when_that_is_over()
    {
        game.OnServer(me => me.Sheet[Stat.FightState] = 1);
        // The state is set on the server, so the client has to know of the fight before the
        // admission arrives; otherwise the question could come at once.
        game.Until(() => EntityManager.User!.IsEnterFight);
        game.OnServer(me => Teams.Admit(Teams.Of(Resident(oasisCaptain))!, me));
        game.Pass(3);
        Assert.Equal((true, null), (Mine.IsInTeam, game.Box));
        game.OnServer(me => me.Sheet[Stat.FightState] = 0);
        game.Within(3, () => game.Box is not null);
    }

    /// <summary>
    /// Both questions are sent while the loading screen shows. The first moment at which a box is
    /// there must therefore be one when loading is over.
    /// </summary>
    [Theory]
    [InlineData("invitation")]
    [InlineData("follow")]
    public void What_a_team_asks_him_on_a_journey_waits_until_he_has_arrived(string question)
    {
        game.OnServer(me => me.Enter(oasis));
        game.Until(() => LoadingManager.IsShowing);
        game.OnServer(me =>
        {
            if (question == "invitation") me.Send(new GCInviteJoinTeam { InviterName = "Mo" });
            else Teams.Admit(Teams.Of(Resident(oasisCaptain))!, me);
        });
        game.Until(() => game.Box is not null);
        Assert.False(TestGame.IsLoading);
    }

    [Fact]
    public void An_invitation_waits_until_all_steps_of_a_lesson_are_done()
    {
        NoviceGuideManager.Instance.SetNoviceGuide(true);
        game.OnServer(static me => me.Send(new GCInviteJoinTeam { InviterName = "Mo" }));
        game.Pass(1);
        // The guide is off for half a second, as between two steps of a lesson. That gap is too
        // short to count as the end, so the invitation goes on waiting.
        NoviceGuideManager.Instance.SetNoviceGuide(false);
        game.Pass(.5);
        NoviceGuideManager.Instance.SetNoviceGuide(true);
        game.Pass(1);
        Assert.Null(game.Box);
        NoviceGuideManager.Instance.SetNoviceGuide(false);
        game.Within(3, () => game.Box is not null);
    }

    [Fact]
    public void An_invitation_comes_before_a_title_that_has_waited_for_the_same_moment_and_doesnt_cover_the_next_fight()
    {
        game.OnServer(static me => me.Sheet[Stat.FightState] = 1);
        game.Until(() => EntityManager.User!.IsEnterFight);
        // The title is announced first and could show at any time by its own condition, yet the
        // invitation that comes after it has to go first.
        PopUps.Announce(EnumUIType.NewTitle, static () => true, 1);
        game.OnServer(static me => me.Send(new GCInviteJoinTeam { InviterName = "Mo" }));
        game.Pass(3);
        game.OnServer(static me => me.Sheet[Stat.FightState] = 0);
        game.Within(3, () => game.Box is not null);
        // A new fight takes the unanswered box away, and the end of the fight brings it back.
        game.OnServer(static me => me.Sheet[Stat.FightState] = 1);
        game.Within(3, () => game.Box is null);
        game.OnServer(static me => me.Sheet[Stat.FightState] = 0);
        game.Within(3, () => game.Box is not null);
        // The title doesn't push in while the invitation is open, however long that is; only the
        // answer makes room for it.
        game.Pass(8);
        Assert.False(IsOpen(EnumUIType.NewTitle));
        game.Answer(ok: false);
        game.Until(() => IsOpen(EnumUIType.NewTitle));
    }

    [Fact]
    public void An_invitation_is_refused_then_accepted_and_an_absent_mate_is_marked()
    {
        using var mo = new Tests.ServerRoom.RawClient(game.Server);
        mo.Play("Mo");
        var invitation = new CGInviteJoinTeam();
        invitation.AddBeInviterIds(game.Me.Id);
        game.OnServer(me => me.Sheet[Stat.FightState] = 1);
        game.Until(() => EntityManager.User!.IsEnterFight);
        // The invitation arrives in the middle of a fight, so it is held back and can be answered
        // only once the fight is over.
        mo.Hear(new CGEnterSceneOk { Flag = 1 }, invitation);
        game.Pass(.5);
        Assert.Null(game.Box);
        game.OnServer(me => me.Sheet[Stat.FightState] = 0);
        game.Pass(.5);
        game.Answer(ok: false);
        Assert.Single(mo.Hear().OfType<GCRefuseInvite>());
        game.Pass(15);
        mo.Hear(invitation);
        game.Answer(ok: true);
        game.Within(3, () => Mine.TeamMemberCount == 2);
        // No question may stay open for good, and one that goes unanswered must not count as a yes
        // to following.
        game.Within(12, () => game.Box is null);
        Assert.False(Mine.IsFollow);

        // Moves Mo's character directly on the server, so that the strip has to show the map on
        // which the absent mate is.
        game.OnServer(_ => game.Server.World.Find(mo.Id)!.Enter(oasis));
        game.Within(3, () => TestGame.Reads(SceneMapPrototype.Of(oasis)!.Name, Strip));
        // Cuts Mo off, which passes the lead on and marks him as offline. The using declaration
        // disposes him once more at the end of the test.
        mo.Dispose();
        game.Until(() => Mine.IsCaptain);
        game.Within(3, () => TestGame.Reads("Offline", Strip));
    }

    [Fact]
    public void A_click_on_a_captains_call_applies_to_his_team()
    {
        using var mo = new Tests.ServerRoom.RawClient(game.Server);
        mo.Play("Mo");
        long team = mo.Hear(new CGEnterSceneOk { Flag = 1 }, new CGCreateTeam { TargetID = 12 })
            .OfType<GCCreateTeam>().Single().TeamInfo.TeamID;
        // The call carries the id of Mo's team, by which a click can find it.
        string call = LocalizationConfig.GetMakeTeamString(LangStringDefine.Team_OneKeyCall, 12, 1, 1, 100, $"{team}|1|100|12");
        // With two dollar signs only doubled braces insert a value, and the single ones belong to
        // the JSON. The call goes in unescaped, so it mustn't contain quotes.
        mo.Hear(new CGSendChatMsg { Channel = (int)ChatChannel.MakeTeam, Content = $$"""{"Content":"{{call}}"}""" });
        ChatModule.Instance.Common_Open_Channel = EnumChatChannel.MakeTeam;
        var chat = game.Open<ChatUI>(EnumUIType.ChatUI);
        game.Pass(1);
        game.Click(chat, "content/Team");
        game.Pass(.3);
        Assert.Contains(mo.Hear().OfType<GCAskList>().Last().askPlayerListList, applicant => applicant.PlayerID == game.Me.Id);
    }

    [Fact]
    public void A_team_that_said_no_and_a_player_who_couldnt_be_invited_can_be_asked_again()
    {
        using var mo = new Tests.ServerRoom.RawClient(game.Server);
        mo.Play("Mo");
        mo.Hear(new CGEnterSceneOk { Flag = 1 }, new CGCreateTeam { TargetID = hunt });
        var window = game.Open<TeamUI>(EnumUIType.theTeamUI);
        game.Click(window.Node.GetBelow<TeamTargetTree>()!, "0/Tween/Table/1");
        // The list may still show teams from before the click, so the wait is for one that isn't
        // empty and has only teams with the chosen target.
        game.Until(() => Mine.TeamInfoList is not [] && Mine.TeamInfoList.All(team => team.TargetID == hunt));
        var team = window.Node.GetAllBelow<TeamInfoCell>().Find(row => TestGame.Reads("Mo", row))!;
        AskInVain(team, () => mo.Hear(new CGRefuseAskPlayer { PlayerId = game.Me.Id }));

        game.Click(window, "Button_CreateTeam");
        game.Until(() => Mine.IsCaptain);
        // Mo must be a friend to appear among those who can be invited under Friends.
        FriendModule.Instance.SendMsgAdditionFriend(mo.Id);
        game.Pass(.3);
        TeamInviteMemberUI.Ask(this, TeamInviteMemberUI.Friends);
        game.Pass(.3);
        // No answer is needed here: Mo already has a team, so the invitation fails by itself and
        // the button must come back.
        AskInVain(window.Node.GetAllBelow<TeamInviteMemberInfoCell>().Find(row => TestGame.Reads("Mo", row))!);
        Assert.True(TestGame.Reads("Mo is already in a team"));
        Assert.False(TestGame.Reads("You invited"));
    }

    /// <summary>
    /// Clicks the button of a row, which must give way to the label at once, and expects it back
    /// within three seconds of the refusal. Without an answer, the refusal has to come from the
    /// game itself.
    /// </summary>
    void AskInVain(Component row, Action? answer = null)
    {
        game.Click(row, "Button_Deed");
        Assert.True(row.Shows("Label_Done"));
        answer?.Invoke();
        game.Within(3, () => row.Shows("Button_Deed"));
    }

    /// <summary>
    /// When the first applicant is accepted, the second moves up under the same button. With two
    /// applicants, two members and one left over show that the second click did nothing.
    /// </summary>
    [Fact]
    public void A_double_click_takes_in_one_applicant_not_the_next_one_too()
    {
        game.OnServer(me =>
        {
            var application = new CGJoinAskList { TeamId = Teams.Found(me, Team.NoTarget).Id };
            foreach (var resident in game.Server.Features.Get<TeamResidents>().Willing(me).Take(2)) resident.Ask(application);
        });
        var window = game.Open<TeamUI>(EnumUIType.theTeamUI);
        game.Pass(.5);
        game.Click(window, "Button_ApplyList");
        game.DoubleClick(window, "ApplyListPanel/Grid_List/0/MemberInfo/Button_Accept", apart: .6);
        Assert.Equal((2, 1), (Mine.TeamMemberCount, Mine.ApplyList.Count));
    }

    [Fact]
    public void The_menus_of_strip_and_window_remove_hand_over_and_ask_back()
    {
        game.OnServer(me => Teams.Found(me, hunt));
        var window = game.Open<TeamUI>(EnumUIType.theTeamUI);
        game.Pass(.5);
        // Places count from 0, so this is the fifth and still empty one, and a click on it opens
        // the panel for invitations.
        game.Click(window, "Members/Grid_List/4");
        game.Click(window, "Toggle_Near");
        game.Pass(.3);
        game.Click(window, "PlayerInfoList/View/Cells/0/Button_Deed");
        game.Click(window.Node.GetBelow<TeamInviteMemberUI>()!, "Button_Back");
        game.Click(window, "Button_MatchPlayer");
        game.Within(20, () => Mine.IsFull);
        // The team is full with five, so this place is taken now and the same path leads to a mate
        // who can be removed.
        game.Click(window, "Members/Grid_List/4/MemberInfo/objectPoint");
        ChooseInMenu("Remove");
        Assert.Equal(4, Mine.TeamMemberCount);
        game.Click(window, "closeButton");
        game.Pass(.5);

        TargetManager.Instance.SelectTarget(Mine.CurrentTeamMemberList[1].PlayerID);
        game.Click(Node.FindComponent<MainOtherCharacter>()!, "btnMenu");
        game.Pass(.3);
        // He is in the team already, so the menu of the selected player must not offer an
        // invitation.
        Assert.False(TestGame.Reads("Invite to team"));
        PopMenu.Hide();

        game.Click(Strip, "Team_Tab");
        game.Pass(1);
        game.Click(Strip, "Members/1");
        ChooseInMenu("Make captain");
        Assert.Equal((false, true), (Mine.IsCaptain, Mine.IsFollow));
        // The strip puts the captain first, so the mate who has just been given the lead is at 0
        // and is the one to ask.
        game.Click(Strip, "Members/0");
        ChooseInMenu("Ask to lead");
        game.Within(3, () => Mine is { IsCaptain: true, IsFollow: false });
        // Calls the mates to follow; then he walks off, and after four seconds each of them must
        // be less than 8 away from him.
        game.Click(Strip, "Button_Follow");
        game.Hold(120, Key.S);
        game.Pass(4);
        Assert.All(Teams.Party(game.Me), mate => Assert.True(game.OnServer(me => me.DistanceTo(mate)) < 8));
    }

    [Fact]
    public void The_guide_offers_the_target_that_suits_and_only_a_captain_gets_to_choose_it()
    {
        game.GoTo(City, 72.5f, 82);
        game.OnServer(me => Teams.Admit(Teams.Found(Resident(helpful), Team.NoTarget), me));
        game.Answer(ok: false);
        game.Choose(guide, "Find a team");
        game.CloseWindows();
        Mine.SendApplyCaptain();
        game.Within(3, () => Mine.IsCaptain);
        Mine.OpenTeamUIToTarget();
        // He spoke to the guide while he was only a member. That wish must not be kept and open
        // the choice now that he leads.
        Assert.Null(game.Shown<TeamUI>(EnumUIType.theTeamUI).Node.GetBelow<TeamTargetChangeUI>());
        game.CloseWindows();

        game.Choose(guide, "Find a team");
        var choice = game.Shown<TeamUI>(EnumUIType.theTeamUI).Node.GetBelow<TeamTargetChangeUI>()!;
        // Spoken to by a captain, the guide opens the choice with the target already picked.
        Assert.Equal(teamDungeon, choice.targetID);
    }

    /// <summary>
    /// Following is impossible for one of two reasons: he is in the territory himself, or the
    /// captain is in a separate copy of a map. In both cases he joins without being asked.
    /// </summary>
    [Theory]
    [InlineData(true), InlineData(false)]
    public void Who_joins_a_team_where_nobody_can_follow_isnt_asked_to(bool isInTerritory)
    {
        const int muster = 1813;
        if (isInTerritory)
        {
            game.JoinWarGroup();
            game.EnterTerritory();
        }
        game.OnServer(me =>
        {
            var team = Teams.Found(Resident(helpful), Team.NoTarget);
            if (!isInTerritory) team.Captain.Enter(me.Server.Places.OpenCopy(me.Realm, muster, seconds: 600));
            Teams.Admit(team, me);
        });
        game.Within(3, () => Mine.IsInTeam);
        game.Pass(1);
        Assert.Null(game.Box);
    }

    /// <summary>
    /// He first has to get the lead, as only then can he remove the former captain. That resident
    /// must end up as captain of a team again and not be left without one.
    /// </summary>
    [Fact]
    public void A_resident_who_is_removed_from_his_own_team_founds_it_anew()
    {
        FollowTheOasisCaptain();
        Mine.SendApplyCaptain();
        game.Within(3, () => Mine.IsCaptain);
        Mine.SendKick(Resident(oasisCaptain).Id);
        game.Pass(1);
        Assert.Equal((1, Resident(oasisCaptain)), (Mine.TeamMemberCount, Teams.Of(Resident(oasisCaptain))?.Captain));
    }

    [Fact]
    public void A_follower_fights_where_his_captain_does_and_switches_the_auto_battle_on_once()
    {
        FollowTheOasisCaptain();
        game.Within(60, () => Here == oasis && !TestGame.IsLoading);
        game.Pass(2);
        game.Within(90, () => HangUpManager.Instance.IsHangUp);
        int switches = 0;
        // Listening starts only when the auto battle is already on, so the first switch isn't
        // counted. A notice within the next 30 seconds would mean that it was switched again.
        MessageController.Instance.AddNotification(NotificationNames.HANGUP_REFRESH_STATE, _ => switches++);
        game.Pass(30);
        Assert.Equal(0, switches);
        Assert.InRange(game.OnServer(me => me.DistanceTo(Resident(oasisCaptain))), 0, 16);
    }

    /// <summary>
    /// After a cut line, a return from the characters or a restart of the server he is still in the
    /// team, but no longer follows. No command may be left over either, as it would go on steering
    /// him.
    /// </summary>
    [Theory]
    [InlineData("line")]
    [InlineData("characters")]
    [InlineData("server")]
    public void A_follower_steers_again_after_a_break(string broken)
    {
        FollowTheOasisCaptain();
        game.Within(60, () => Here == oasis && !TestGame.IsLoading);
        game.Within(90, () => HangUpManager.Instance.IsHangUp);
        if (broken == "characters") game.LeaveAndReturn();
        else if (broken == "server") game.Suffer(Mishap.Restart);
        else game.CutLine();
        game.Pass(2);
        Assert.Equal((true, false), (Mine.IsInTeam, Mine.IsFollow));
        Assert.Equal(EnumCommondType.None, FollowDirector.Instance.GetCurrentCommond());
    }

    [Fact]
    public void An_invitation_leaves_him_the_question_that_he_is_just_answering()
    {
        bool answered = false;
        Question.Ask("Sell it?", () => answered = true);
        game.Pass(.5);
        // The helper waits for a box, and here the open question about selling already is one. The
        // first yes must therefore answer that question alone, and only the second accepts the
        // invitation.
        using var mo = InvitationFromAnotherLine();
        game.Answer(ok: true);
        Assert.Equal((true, false), (answered, Mine.IsInTeam));
        game.Answer(ok: true);
        game.Within(5, () => Mine.IsInTeam);
    }

    [Fact]
    public void Who_joins_a_team_on_another_line_changes_over_to_its_captains()
    {
        using var mo = InvitationFromAnotherLine();
        game.Answer(ok: true);
        game.Within(30, () => !TestGame.IsLoading && Mine.CaptainEntity is not null);
        Assert.Equal((2, false), (game.Me.Place!.Line, Mine.IsFollow));
    }

    [Fact]
    public void Who_joins_it_dead_still_chooses_how_to_rise()
    {
        using var mo = InvitationFromAnotherLine();
        // Takes all the life he has, with himself as the cause.
        game.OnServer(me => game.Server.Features.Get<Blows>().Hurt(me, me.Sheet[Stat.HP], me));
        // The yes goes straight to the server, without the box, so it counts even though he is
        // dead.
        game.OnServer(me => me.Ask(new CGInviteResult { InviterId = mo.Id, Result = Teams.Yes }));
        game.Within(5, () => Mine.IsInTeam);
        game.Pass(seconds: 4);
        Assert.Equal((1, true), (game.Me.Place!.Line, IsOpen(EnumUIType.ReviveUI)));
    }

    Tests.ServerRoom.RawClient InvitationFromAnotherLine()
    {
        var mo = new Tests.ServerRoom.RawClient(game.Server);
        mo.Play("Mo");
        var invitation = new CGInviteJoinTeam();
        invitation.AddBeInviterIds(game.Me.Id);
        var ready = new CGEnterSceneOk { Flag = 1 };
        mo.Hear(ready, new C2GChangeSceneServer { TargetScene = "scene2", ChangeType = 2 }, ready, invitation);
        game.Within(5, () => game.Box is not null);
        return mo;
    }

    public void Dispose()
    {
        // The game goes first, as its server was given the folder and may use it until it has
        // stopped.
        game.Dispose();
        folder.Dispose();
    }
}
