using Engine.UI;
using static NotificationNames;

/// <summary>The page of the player's own team: five places, the target, and what he can do in his role.</summary>
public sealed class TeamMemberUI : Component
{
    [Child("Members")] readonly Node members = null!;
    [Child("Members/Grid_List")] readonly Grid slots = null!;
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
    [Child("ChangeTeamTargetPanel")] readonly Node targetPanel = null!;
    [Child("ApplyListPanel")] readonly Node applyPanel = null!;
    [Child("InviteMemberPanel")] readonly TeamInviteMemberUI invitePanel = null!;

    static TeamModule Team => TeamModule.Instance;

    protected override void OnWake()
    {
        button_LeaveTeam.OnClick(Team.AskToLeave);
        button_ChangeTarget.OnClick(() => targetPanel.Active = true);
        button_Follow.OnClick(Team.SendCaptainCallFollow);
        button_FollowCaptain.OnClick(Team.SendFollowCaptain);
        button_CancelFollow.OnClick(Team.SendCancelFollow);
        button_OneKeyCall.OnClick(TeamMenus.ShowCalls);
        button_CancelMatchPlayer.OnClick(Team.SendCancelTeamAutoMatch);
        button_MatchPlayer.OnClick(Team.SendTeamAutoMatch);
        button_ApplyList.OnClick(() => applyPanel.Active = true);
        this.Listen(TEAM_SHOW_INVITE_PANEL, notification => invitePanel.Show(notification.Content as int? ?? TeamInviteMemberUI.Friends));
        this.Listen(TEAM_BORDER, notification => members.Active = notification.Content is true);
        this.Follow(Refresh,
            REFRESH_TEAM_DATA, TEAM_CHANGEFOLLOW, TEAM_REFRESH_TEAM_TARGET_DATA, TEAM_CHANGE_TEAM_MATCH, TEAM_REFRESH_APPLAY_LIST);
    }

    protected override void OnStart() => targetPanel.Active = Team.isOpenTargetChangeUI;

    void Refresh()
    {
        bool leads = Team.IsCaptain;
        label_Target.Text = $"{Team.GetTargetString()} · {TeamModule.TargetRow(Team.TargetID)?.idName}";
        label_TargetLevel.Text = Team.GetTargetLevelString();
        button_ChangeTarget.Active = button_ApplyList.Active = button_Follow.Active = button_OneKeyCall.Active = leads;
        (button_FollowCaptain.Active, button_CancelFollow.Active) = (!leads && !Team.IsFollow, !leads && Team.IsFollow);
        (button_MatchPlayer.Active, button_CancelMatchPlayer.Active) = (leads && !Team.IsTeamMatching, leads && Team.IsTeamMatching);
        sprite_ApplyListRedPoint.Active = Team.HasApplicants;
        if (!leads) targetPanel.Active = applyPanel.Active = false;
        if (!Team.IsInTeam) invitePanel.Node.Active = false;
        slots.Show(Enumerable.Range(0, TeamModule.MostMembers).Select(Team.CurrentTeamMemberList.ElementAtOrDefault),
            static (TeamMemberInfoCell slot, TeamMember? member) => slot.SetTeamMemberInfo(member, isApplicant: false));
    }
}
