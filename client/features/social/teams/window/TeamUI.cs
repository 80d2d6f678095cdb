/*
 * Shows one of two pages by whether the player is in a team, and chooses again on
 * REFRESH_TEAM_DATA; OnLoad asks the server for the team.
 */
using Engine.UI;

/// <summary>The team's window: the page for finding one, or the page of the player's own.</summary>
public sealed class TeamUI : WindowUI
{
    [Child("TeamInfoPanel")] readonly Node panel_TeamInfo = null!;
    [Child("TeamMemberPanel")] readonly Node panel_TeamMember = null!;

    public override void OnLoad()
    {
        TeamModule.Instance.SendGetSelfTeamInfo();
        this.Follow(RefreshTeamInfosList, NotificationNames.REFRESH_TEAM_DATA);
    }

    protected override void OnClickedBeside() => Node.GetBelow<TeamSubPanel>()?.OnResponseCloseUI();

    void RefreshTeamInfosList()
    {
        var team = TeamModule.Instance;
        // Compared before the pages are switched below, since afterwards the two sides would be
        // equal and no change could be noticed.
        if (panel_TeamMember.Active != team.IsInTeam) Intent.Renewed(Node, Change.Known);
        (panel_TeamInfo.Active, panel_TeamMember.Active) = (!team.IsInTeam, team.IsInTeam);
        if (team.IsCaptain) team.SendAskList();
    }
}
