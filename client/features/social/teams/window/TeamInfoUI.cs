using static NotificationNames;

/// <summary>The page for a player without a team: targets, the teams of the chosen one, matching and founding.</summary>
public sealed class TeamInfoUI : Component
{
    [Child("TeamTargetList")] readonly TeamTargetTree targets = null!;
    [Child("TeamInfoList")] readonly CellList teams = null!;
    [Child("Button_Match")] readonly Node button_Match = null!;
    [Child("Button_CancelMatch")] readonly Node button_CancelMatch = null!;
    [Child("Button_CreateTeam")] readonly Node button_CreateTeam = null!;

    static TeamModule Team => TeamModule.Instance;

    int TargetID => targets.Chosen?.PrototypeId ?? TeamModule.NoTarget;

    protected override void OnWake()
    {
        button_Match.OnClick(() => Team.SendPlayerAutoMatch(TargetID));
        button_CancelMatch.OnClick(Team.SendCancelPlayerAutoMatch);
        button_CreateTeam.OnClick(() => Team.SendCreateTeam(TargetID));
        this.Listen(TEAM_REFRESH_TEAM_LIST, ShowTeams);
        this.Listen(TEAM_TARGET_CHANGE, ChangePlayerMatch);
        this.Listen(TEAM_CHANGE_MATCH, ChangePlayerMatch);
    }

    protected override void OnEnabled() => targets.Show(Team.TakeTargetData());

    void ShowTeams()
    {
        teams.Show(Team.TeamInfoList);
        teams.ScrollTo(0);
    }

    void ChangePlayerMatch()
    {
        bool hasTarget = TargetID != TeamModule.NoTarget;
        (button_Match.Active, button_CancelMatch.Active) = (hasTarget && !Team.IsMatchingTeam, hasTarget && Team.IsMatchingTeam);
    }
}
