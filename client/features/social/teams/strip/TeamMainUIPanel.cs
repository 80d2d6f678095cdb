using Engine.UI;
using static NotificationNames;

/// <summary>The team on the main screen: a row for each member and a row of buttons, or the ways into a team.</summary>
[Control("TeamStrip")]
public sealed class TeamMainUIPanel : Component
{
    const float secondsBetweenRefreshes = .5f;

    [Child("Panel_MemberInfo")] readonly Table memberPanel = null!;
    [Child("Members")] readonly Grid members = null!;
    [Child("Sprite_Matching")] readonly Node sprite_TeamMatching = null!;
    [Child("Panel_CreateTeam")] readonly Node panel_CreateTeam = null!;
    [Child("Button_Create")] readonly Node button_Create = null!;
    [Child("Button_Fast")] readonly Node button_Fast = null!;
    [Child("Button_Matching")] readonly Node button_Matching = null!;

    readonly List<TeamMainUIMenberInfoCell> rows = [];
    double nextRefresh;

    static TeamModule Team => TeamModule.Instance;

    protected override void OnWake()
    {
        button_Create.OnClick(() => Team.SendCreateTeam(TeamModule.NoTarget));
        button_Fast.OnClick(() => Team.OpenTeamUIToTarget());
        button_Matching.OnClick(() => Team.OpenTeamUIToTarget(Team.matchingTeamTarget));
        this.Listen(TEAM_REFRESH_MEMBER_POS, FreshMemberPos);
        this.Follow(RefreshTeamInfosList, REFRESH_TEAM_DATA, TEAM_CHANGE_MATCH, TEAM_CHANGE_TEAM_MATCH);
    }

    protected override void OnEnabled() => RefreshTeamInfosList();

    protected override void OnStep()
    {
        if (Clock.Time < nextRefresh) return;
        nextRefresh = Clock.Time + secondsBetweenRefreshes;
        foreach (var row in rows) row.RefreshImportainData();
    }

    void RefreshTeamInfosList()
    {
        if (!Node.ActiveInTree || TeamModule.Current is null) return;
        (memberPanel.Node.Active, panel_CreateTeam.Active) = (Team.IsInTeam, !Team.IsInTeam);
        button_Create.Active = button_Fast.Active = !Team.IsMatchingTeam;
        (button_Matching.Active, sprite_TeamMatching.Active) = (Team.IsMatchingTeam, Team.IsTeamMatching);
        rows.Clear();
        var shown = Team.CurrentTeamMemberList.Where(static member => !Team.IsFull || !EntityManager.IsUser(member.PlayerID));
        members.Show(shown, (TeamMainUIMenberInfoCell row, TeamMember member) =>
        {
            row.Show(member);
            rows.Add(row);
        }, TeamMenus.ShowMember);
        memberPanel.Reposition();
    }

    void FreshMemberPos(Notification notification)
    {
        foreach (var row in rows)
        {
            long id = row.TeamMemberInfo.PlayerID;
            if ((EntityManager.IsUser(id) ? notification.Content : Team.playerDataList.GetValueOrDefault(id)) is PlayerPos position)
                row.RefreshMemberData(position);
        }
    }
}
