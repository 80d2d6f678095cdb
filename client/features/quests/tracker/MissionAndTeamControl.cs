/*
 * Switches between the quest and the team tab, and tells a first click from a repeated one by
 * _tempFlag. The group's handler sets it to justSelected, which matches neither tab; a tab's
 * handler that finds this opens nothing and only records its own number, so that the next click
 * opens the window. Notifications select tabs through the same group, and one from the guide may
 * have to unfold the strip first.
 */
using Engine.UI;
using static Button_SystemType;

/// <summary>The main screen's strip with its two tabs. A click on the tab that is selected opens its window.</summary>
[Control("MainMissionAndTeam")]
public sealed class MissionAndTeamControl : Component
{
    const int questTab = 0, teamTab = 1, justSelected = -1;

    /// <summary>
    /// The index is the number of members: 3 gives "③", and 0 no number.
    /// </summary>
    static readonly string[] teamMemberCount = ["", "①", "②", "③", "④", "⑤"];

    [Child("TabGroup")] readonly UITabGroup _tabGroup = null!;
    [Child("TabGroup/Mission_Tab")] readonly UITab quests = null!;
    [Child("TabGroup/Team_Tab")] readonly UITab team = null!;
    [Child("TabGroup/Team_Tab/Label")] readonly Label label_Team = null!;

    /// <summary>The tab that the last click was on.</summary>
    int _tempFlag = questTab;

    static string teamLabel => Lang.Team_Tab;

    protected override void OnWake()
    {
        _tabGroup.onClick = _ => _tempFlag = justSelected;
        quests.onClick.Add(OnQuestTab);
        this.Listen(NotificationNames.MAINUI_SHOWBUTTONGROUP, ShowForGuide);
        team.onClick.Add(OnTeamTab);
        this.Listen(NotificationNames.MISSION_GETOTHER, () => Show(quests));
        this.Listen(NotificationNames.TEAM_JOIN, () => Show(team));
        this.Follow(RefreshTeamTab, NotificationNames.REFRESH_TEAM_DATA, NotificationNames.TEAM_REFRESH_APPLAY_LIST);
    }

    /// <summary>On the tab that is selected already, this would count as a click, and his next one would open no window.</summary>
    void Show(UITab tab)
    {
        if (!tab.selected) _tabGroup.OnTabClick(tab);
    }

    /// <summary>
    /// Answers only to the quest button. The unfolding starts before the slide is looked at, so a
    /// movement that it sets off is already seen as playing.
    /// </summary>
    void ShowForGuide(Notification notification)
    {
        if (notification.Content is not (int)Button_MainMission) return;
        if (Node.GetAbove<MainUI>()?.MissionAndTeamControlBtn is { Value: true } folded)
        {
            folded.Value = false;
            folded.Node.Get<PlayTween>()?.Play(isForward: false);
        }
        // The tab waits for the end of a slide that is under way. Without once, the handler would
        // run again after later slides.
        if (Node.Get<TweenPosition>() is { Playing: true } slide) slide.AddFinished(_ => ShowMissionPanel(), once: true);
        else ShowMissionPanel();
    }

    void ShowMissionPanel()
    {
        var guide = NoviceGuideManager.Instance;
        // Selecting the tab is enough when another one is shown. When it is selected already
        // nothing switches, so the effect is asked for here, provided that IsButtonEffectComplete
        // agrees.
        if (!quests.selected) _tabGroup.OnTabClick(quests);
        else if (guide.IsButtonEffectComplete(Button_MainMission)) guide.AddEffectComplete(Button_MainMission);
    }

    void RefreshTeamTab()
    {
        int count = TeamModule.Current?.TeamMemberCount ?? 0;
        // Keeps the index within the array: a count above 5 leaves the label as it was. Without a
        // team the count is 0 and the bare name is shown.
        if (count < teamMemberCount.Length) label_Team.Text = teamLabel + teamMemberCount[count];
        team.ShowRedPoint(TeamModule.Current is { HasApplicants: true });
    }

    void OnTeamTab()
    {
        // Coming from the quests, the flag is justSelected, so this click only stores teamTab; the
        // next finds it and opens the window.
        if (_tempFlag == teamTab) TeamModule.Instance.OpenTeamUIToTarget();
        _tempFlag = teamTab;
    }

    void OnQuestTab()
    {
        if (_tempFlag == questTab) Screens.OpenMutexUI(EnumUIType.Panel_MissionMainUI);
        _tempFlag = questTab;
    }
}
