/*
 * Shows the player's team as TeamModule has it and keeps no copy: each notification leads to a
 * method that reads the module again and sets the labels and buttons concerned.
 * RefreshTeamInfosList covers the whole page, running through target, role, following, matching
 * and applicants before it fills the grid. The panels for applicants and invitations take the
 * members' place and announce this through TEAM_BORDER. Which buttons show depends mainly on
 * Team.IsCaptain.
 */
using Engine.UI;
using static NotificationNames;

/// <summary>The page of the player's own team: five places, the target, and what he can do in his role.</summary>
public sealed class TeamMemberUI : Component
{
    [Child("Members")] readonly Node panel_TeamInfo = null!;
    [Child("Members/Grid_List")] readonly Grid grid_Obj = null!;
    [Child("Label_Target")] readonly Label label_Target = null!;
    [Child("Label_TargetLevel")] readonly Label label_TargetLevel = null!;
    [Child("Button_LeaveTeam")] readonly Node button_LeaveTeam = null!;
    [Child("Button_ChangeTarget")] readonly Node button_ChangeTarget = null!;
    [Child("Button_Follow")] readonly Node button_Follow = null!;
    [Child("Button_FollowCaptain")] readonly Node button_FollowCaptain = null!;
    [Child("Button_CancelFollow")] readonly Node button_CancelFollow = null!;
    [Child("Button_OneKeyCall")] readonly Node button_OneKeyCall = null!;
    [Child("Button_CancelOneKeyCall")] readonly Node button_CancelMatchPlayer = null!;
    [Child("Button_MatchPlayer")] readonly Node button_MatchPlayer = null!;
    [Child("Button_ApplyList")] readonly Node button_ApplyList = null!;
    [Child("Sprite_RedPoint")] readonly Node sprite_ApplyListRedPoint = null!;
    [Child("ChangeTeamTargetPanel")] readonly TeamTargetChangeUI teamTargetChangeUI = null!;
    [Child("ApplyListPanel")] readonly TeamApplyListUI teamApplyListUI = null!;
    [Child("InviteMemberPanel")] readonly TeamInviteMemberUI teamInviteMemberUI = null!;

    static TeamModule Team => TeamModule.Instance;

    protected override void OnWake()
    {
        button_LeaveTeam.OnClick(Team.AskToLeave);
        button_ChangeTarget.OnClick(ButtonOnClick_ChangeTarget);
        button_Follow.OnClick(Team.SendCaptainCallFollow);
        button_FollowCaptain.OnClick(Team.SendFollowCaptain);
        button_CancelFollow.OnClick(Team.SendCancelFollow);
        button_OneKeyCall.OnClick(TeamMenus.ShowCalls);
        button_CancelMatchPlayer.OnClick(Team.SendCancelTeamAutoMatch);
        button_MatchPlayer.OnClick(Team.SendTeamAutoMatch);
        button_ApplyList.OnClick(teamApplyListUI.ShowApplyList);
        this.Listen(TEAM_SHOW_INVITE_PANEL, ShowInvitePanel);
        this.Listen(TEAM_BORDER, TeamBorder);
        this.Listen(TEAM_CHANGECAPTAIN, ChangeCaptain);
        this.Listen(TEAM_CHANGEFOLLOW, ChangeFollow);
        this.Listen(TEAM_CHANGE_TEAM_MATCH, ChangeTeamMatch);
        this.Listen(TEAM_REFRESH_TEAM_TARGET_DATA, RefreshTeamTargetData);
        this.Listen(TEAM_REFRESH_APPLAY_LIST, RefreshApplyList);
        this.Follow(RefreshTeamInfosList, REFRESH_TEAM_DATA);
    }

    /// <summary>
    /// The module's flag decides both ways, so the target panel can be open from the start or is
    /// closed here.
    /// </summary>
    protected override void OnStart() => teamTargetChangeUI.Node.Active = Team.isOpenTargetChangeUI;

    void ButtonOnClick_ChangeTarget() => teamTargetChangeUI.Node.Active = true;

    /// <summary>
    /// A sub panel sends false when it is enabled and true when it is disabled; content of another
    /// kind hides the members as well.
    /// </summary>
    void TeamBorder(Notification notification) => panel_TeamInfo.Active = notification.Content is true;

    void ShowInvitePanel(Notification notification)
    {
        // The type must be set before the refresh, which reads it to choose the list. If the panel
        // is already open, as after a click on a tab, only the type and the list change.
        teamInviteMemberUI.Node.Active = true;
        // Content that isn't an int opens the friends.
        teamInviteMemberUI.SetType(notification.Content as int? ?? TeamInviteMemberUI.Friends);
        teamInviteMemberUI.RefreshInviteInfosList();
    }

    void RefreshTeamInfosList()
    {
        RefreshTeamTargetData();
        ChangeCaptain();
        // Members who don't lead can invite too, so this panel closes only when the team is gone,
        // whereas ChangeCaptain closes the other two as soon as the player doesn't lead.
        if (!Team.IsInTeam) teamInviteMemberUI.Node.Active = false;
        // Always fills all the places: with three members in five places, indexes 3 and 4 yield
        // null, and those slots offer to add somebody.
        grid_Obj.Show(Enumerable.Range(0, TeamModule.MostMembers).Select(Team.CurrentTeamMemberList.ElementAtOrDefault),
            static (TeamMemberInfoCell slot, TeamMember? member) => slot.SetTeamMemberInfo(member, isApplicant: false));
    }

    void RefreshTeamTargetData()
    {
        // A target without a row in the table leaves nothing after the dot instead of failing.
        label_Target.Text = $"{Team.GetTargetString()} · {TeamTargetPrototype.Of(Team.TargetID)?.idName}";
        label_TargetLevel.Text = Team.GetTargetLevelString();
        ChangeTeamMatch();
    }

    void ChangeCaptain()
    {
        button_ChangeTarget.Active = button_ApplyList.Active = Team.IsCaptain;
        // Closes what only a captain may use, in case he loses the role while a panel is open.
        // Becoming captain opens nothing.
        if (!Team.IsCaptain) teamTargetChangeUI.Node.Active = teamApplyListUI.Node.Active = false;
        // These three depend on the role as well, so a change of captain has to run them even if
        // nothing else has changed.
        ChangeFollow();
        ChangeTeamMatch();
        RefreshApplyList();
    }

    void ChangeFollow()
    {
        // Exactly one of the three buttons shows: the call to follow for the captain, and for
        // others either following or its cancelling. A member who already follows sees only the
        // last.
        bool leads = button_Follow.Active = Team.IsCaptain;
        (button_FollowCaptain.Active, button_CancelFollow.Active) = (!leads && !Team.IsFollow, !leads && Team.IsFollow);
    }

    void ChangeTeamMatch()
    {
        // Someone who doesn't lead sees none of these three; the captain sees the call and one of
        // the two for matching.
        bool leads = button_OneKeyCall.Active = Team.IsCaptain;
        (button_MatchPlayer.Active, button_CancelMatchPlayer.Active) = (leads && !Team.IsTeamMatching, leads && Team.IsTeamMatching);
    }

    void RefreshApplyList() => sprite_ApplyListRedPoint.Active = Team.HasApplicants;
}
