/*
 * Keeps the main screen's team strip in step with TeamModule. Notifications rebuild the rows
 * through RefreshTeamInfosList, while OnStep only refreshes the rows that the last rebuild made.
 * Both the timed refresh and the position handler walk teamMainUIMenberInfoCells, which the
 * rebuild fills, so neither has to touch the grid. The buttons just hand over to TeamModule.
 */
using Engine.UI;
using static NotificationNames;

/// <summary>The team on the main screen: a row for each member and a row of buttons, or the ways into a team.</summary>
[Control("TeamStrip")]
public sealed class TeamMainUIPanel : Component
{
    const float secondsBetweenRefreshes = .5f;

    [Child("Panel_MemberInfo")] readonly Table members = null!;
    [Child("Members")] readonly Grid teamMemberTable_Obj = null!;
    [Child("Sprite_Matching")] readonly Node sprite_TeamMatching = null!;
    [Child("Panel_CreateTeam")] readonly Node panel_CreateTeam = null!;
    [Child("Button_Create")] readonly Node button_Create = null!;
    [Child("Button_Fast")] readonly Node button_Fast = null!;
    [Child("Button_Matching")] readonly Node button_Matching = null!;

    readonly List<TeamMainUIMenberInfoCell> teamMainUIMenberInfoCells = [];
    double nextRefresh;

    static TeamModule Team => TeamModule.Instance;

    protected override void OnWake()
    {
        button_Create.OnClick(ButtonOnClick_Create);
        button_Fast.OnClick(ButtonOnClick_Fast);
        button_Matching.OnClick(ButtonOnClick_Matching);
        this.Listen(TEAM_REFRESH_MEMBER_POS, FreshMemberPos);
        this.Listen(RefreshTeamInfosList, REFRESH_TEAM_DATA, TEAM_CHANGE_MATCH);
        this.Listen(TEAM_CHANGE_TEAM_MATCH, ChangeTeamMatch);
    }

    protected override void OnEnabled() => RefreshTeamInfosList();

    protected override void OnStep()
    {
        if (Clock.Time < nextRefresh) return;
        // Counted from now and not from the moment missed, so a long frame is followed by one
        // refresh instead of a burst.
        nextRefresh = Clock.Time + secondsBetweenRefreshes;
        RefreshTeamInfos();
    }

    static void ButtonOnClick_Create() => Team.SendCreateTeam(TeamModule.NoTarget);

    static void ButtonOnClick_Fast() => Team.OpenTeamUIToTarget();

    static void ButtonOnClick_Matching() => Team.OpenTeamUIToTarget(Team.matchingTeamTarget);

    void ChangeTeamMatch() => sprite_TeamMatching.Active = Team.IsTeamMatching;

    void RefreshTeamInfos()
    {
        foreach (var row in teamMainUIMenberInfoCells) row.RefreshImportainData();
    }

    void RefreshTeamInfosList()
    {
        // Notifications can arrive while the panel is hidden; skipping them loses nothing, because
        // OnEnabled rebuilds everything when it is shown again.
        if (!Node.ActiveInTree || TeamModule.Current is null) return;
        (members.Node.Active, panel_CreateTeam.Active) = (Team.IsInTeam, !Team.IsInTeam);
        ShowTeamMemberList();
        if (!Team.IsInTeam) ShowCreateButton();
    }

    void ShowCreateButton()
    {
        button_Create.Active = button_Fast.Active = !Team.IsMatchingTeam;
        button_Matching.Active = Team.IsMatchingTeam;
    }

    void ShowTeamMemberList()
    {
        ChangeTeamMatch();
        // Cleared before the grid is filled, or a row that is used again would stand in the list
        // twice.
        teamMainUIMenberInfoCells.Clear();
        // Only a full team leaves out the player's own row: a full team of five gives four rows,
        // while a team of three shows all three, his own included.
        var shown = Team.CurrentTeamMemberList.Where(static member => !Team.IsFull || !EntityManager.IsUser(member.PlayerID));
        teamMemberTable_Obj.Show(shown, (TeamMainUIMenberInfoCell row, TeamMember member) =>
        {
            row.Show(member);
            teamMainUIMenberInfoCells.Add(row);
        }, TeamMenus.ShowMember);
        members.Reposition();
    }

    void FreshMemberPos(Notification notification)
    {
        foreach (var row in teamMainUIMenberInfoCells)
        {
            long id = row.TeamMemberInfo.PlayerID;
            // The user's own position comes with the notification, the others' from
            // playerDataList. A value that isn't a PlayerPos leaves the row as it was.
            if ((EntityManager.IsUser(id) ? notification.Content : Team.playerDataList.GetValueOrDefault(id)) is PlayerPos position)
                row.RefreshMemberData(position);
        }
    }
}
