using Engine.UI;

/// <summary>The main screen's way to the team boss's ranking, while the player is at that fight.</summary>
public sealed class TeamBossRankButton : Component
{
    [Child("teamBossRankButton")] readonly Button teamBossRankButton = null!;

    protected override void OnStart()
    {
        teamBossRankButton.OnClick(TeamBossButtonClick);
        this.Listen(NotificationNames.TEAM_BOSS_REFRESH_RANKBUTTON, NotifyTeamBossEvent);
    }

    static void TeamBossButtonClick() => Screens.OpenMutexUI(false, EnumUIType.Panel_TeamBossRankUI);

    void NotifyTeamBossEvent(Notification shown) => teamBossRankButton.Node.Active = shown.Content is true;
}
