/// <summary>The main screen's strip with its two tabs. A click on the tab that is selected opens its window.</summary>
[Control("MainMissionAndTeam")]
public sealed class MissionAndTeamControl : Component
{
    const int questTab = 0, teamTab = 1, justSelected = -1;

    [Child("TabGroup")] readonly UITabGroup _tabGroup = null!;
    [Child("TabGroup/Mission_Tab")] readonly UITab quests = null!;
    [Child("TabGroup/Team_Tab")] readonly UITab team = null!;
    [Child("TabGroup/Team_Tab/Label")] readonly Engine.UI.Label teamCaption = null!;

    /// <summary>The tab that the last click was on.</summary>
    int _tempFlag = questTab;

    protected override void OnWake()
    {
        _tabGroup.onClick = _ => _tempFlag = justSelected;
        quests.onClick.Add(OnQuestTab);
        this.Listen(NotificationNames.MAINUI_SHOWBUTTONGROUP, ShowForGuide);
        team.onClick.Add(OnTeamTab);
        this.Listen(NotificationNames.MISSION_GETOTHER, () => Select(quests));
        this.Listen(NotificationNames.TEAM_JOIN, () => Select(team));
        this.Follow(RefreshTeamTab, NotificationNames.REFRESH_TEAM_DATA, NotificationNames.TEAM_REFRESH_APPLAY_LIST);
    }

    void ShowForGuide(Notification notification)
    {
        if (notification.Content is not (int)Button_SystemType.Button_MainMission) return;
        if (Node.GetAbove<MainUI>()?.MissionAndTeamControlBtn is { Value: true } folded)
        {
            folded.Value = false;
            Node.Get<Engine.UI.TweenPosition>()?.Stop();
            Node.Get<Engine.UI.TweenPosition>()?.Reset();
        }
        Select(quests);
    }

    void Select(UITab tab)
    {
        if (!tab.selected) _tabGroup.OnTabClick(tab);
    }

    void RefreshTeamTab()
    {
        int count = TeamModule.Current?.TeamMemberCount ?? 0;
        string circled = count > 0 ? $"{(char)('①' + count - 1)}" : "";
        teamCaption.Text = LangStringDefine.GetString(LangStringDefine.Team_Tab) + circled;
        team.ShowRedPoint(TeamModule.Current is { HasApplicants: true });
    }

    void OnTeamTab()
    {
        if (_tempFlag == teamTab) TeamModule.Instance.OpenTeamUIToTarget();
        _tempFlag = teamTab;
    }

    void OnQuestTab()
    {
        if (_tempFlag == questTab) UIControlCenter.UIManager.OpenMutexUI(EnumUIType.Panel_MissionMainUI);
        _tempFlag = questTab;
    }
}
