/*
 * Links the target tree to the list of teams. A choice in the tree arrives as TEAM_TARGET_CHANGE
 * and is kept in targetID, which the buttons for matching and founding use later. The teams
 * themselves are read from TeamModule when TEAM_REFRESH_TEAM_LIST tells that they have changed.
 */
using static NotificationNames;

/// <summary>The page for a player without a team: targets, the teams of the chosen one, matching and founding.</summary>
public sealed class TeamInfoUI : Component
{
    [Child("TeamTargetList")] readonly TeamTargetTree targets = null!;
    [Child("TeamInfoList")] readonly CellList grid_Obj = null!;
    [Child("Button_Match")] readonly Node button_Match = null!;
    [Child("Button_CancelMatch")] readonly Node button_CancelMatch = null!;
    [Child("Button_CreateTeam")] readonly Node button_CreateTeam = null!;

    int targetID = TeamModule.NoTarget;

    static TeamModule Team => TeamModule.Instance;

    protected override void OnWake()
    {
        button_Match.OnClick(Match);
        button_CancelMatch.OnClick(Team.SendCancelPlayerAutoMatch);
        button_CreateTeam.OnClick(() => Team.SendCreateTeam(targetID));
        this.Listen(TEAM_REFRESH_TEAM_LIST, ShowTeams);
        this.Listen(TEAM_NOT_APPLIED, () => grid_Obj.Show(Team.TeamInfoList));
        this.Listen(TEAM_TARGET_CHANGE, TeamTargetChange);
        this.Listen(TEAM_CHANGE_MATCH, () => ChangePlayerMatch(targetID));
    }

    protected override void OnEnabled()
    {
        // Reset before the tree is refreshed: a choice announced during that refresh is stored by
        // TeamTargetChange, and a later reset would wipe it out.
        ChangePlayerMatch(targetID = TeamModule.NoTarget);
        int? wanted = Team.TakeTargetData();
        if (wanted is null) Team.SendGetNearTeamList(TeamModule.NoTarget);
        targets.RefreshTeamTargetList(wanted);
    }

    void ShowTeams()
    {
        if (!Node.ActiveInTree) return;
        grid_Obj.Show(Team.TeamInfoList);
        grid_Obj.ScrollTo(0);
    }

    void TeamTargetChange(Notification change)
    {
        if (Node.ActiveInTree && change.Content is int target) ChangePlayerMatch(targetID = target);
    }

    void ChangePlayerMatch(int target)
    {
        // A group that opens sends NoChoice just before its target sends its own ID, so the
        // buttons are left alone for that moment.
        if (target == TeamGroupCell.NoChoice) return;
        bool mayMatch = target != TeamModule.NoTarget && !Team.IsInTeam;
        (button_Match.Active, button_CancelMatch.Active) = (mayMatch && !Team.IsMatchingTeam, mayMatch && Team.IsMatchingTeam);
    }

    void Match()
    {
        // NoChoice is stored in targetID like any other target, so it has to be turned away here
        // too.
        if (targetID is TeamModule.NoTarget or TeamGroupCell.NoChoice)
            MessageTipsManager.ShowMessage(LangStringDefine.Team_DontChoiceTargetCantMatch);
        else Team.SendPlayerAutoMatch(targetID);
    }
}
