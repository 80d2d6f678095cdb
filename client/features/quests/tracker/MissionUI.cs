using Engine.UI;

/// <summary>
/// The quests on the main screen. It works only when one of them changes. Who has none reads there what he hunts, or that his captain
/// has the team's, and how far he is. A click on the hunt leads him to its next foes.
/// </summary>
[Control("MissionTracker")]
public sealed class MissionUI : Component
{
    [Child("panel")] readonly ScrollView _view = null!;
    [Child("panel/gridList")] readonly Table _table = null!;
    [Child("NoMission")] readonly Node empty = null!;
    [Child("NoMission/words")] readonly Label whyEmpty = null!;

    /// <summary>Kept, so that closing the screen after the managers have ended doesn't make a new one.</summary>
    NoviceGuideManager Guide => field ??= NoviceGuideManager.Instance;

    protected override void OnWake()
    {
        empty.OnClick(static () => ActivityManager.GotoActivity(ActivityManager.Instance.HuntHere?.Config, null));
        this.Follow(ExplainEmptiness, NotificationNames.GAMETIMECOUNT_ONESECOND);
        this.Listen(RefreshAllMission, NotificationNames.MISSION_NOTIFY, NotificationNames.MISSION_UPDATENOTIFY);
    }

    protected override void OnEnabled() => RefreshAllMission();

    protected override void OnDisabled() => Guide.RemoveButtonEffect(Button_SystemType.Button_MainMission);

    void ExplainEmptiness() =>
        whyEmpty.Text = ActivityManager.Instance.HuntHere is { } hunt ? $"{hunt.Config.Name}  {hunt.GetNumString()}"
            : MissionManager.CaptainsRound is { } round ? Lang.Mission_WithCaptain.With(round.Stage, round.Total)
            : Lang.Mission_None;

    void RefreshAllMission()
    {
        if (!Node.ActiveInTree) return;
        var quests = MissionManager.Instance.GetMissionDic();
        empty.Active = quests.Count == 0;
        Guide.RemoveButtonEffect(Button_SystemType.Button_MainMission);
        Cells.Rearrange(Node, () =>
        {
            _table.Show(quests.Values.InOrder());
            foreach (var (i, row) in _table.Node.GetAllBelow<Mission_CellUI>().Index())
                UIExtraManager.SetButtonEventHandlerSign($"{i + 1}", row.Node);
        });
        if (quests.Count > 0) Guide.AddEffectComplete(Button_SystemType.Button_MainMission);
        var rows = _table.Node.GetAllBelow<Mission_CellUI>().ToList();
        bool isWhole = rows.Count == quests.Count;      // the guide may have lifted one, and puts it back where it was
        if (isWhole && rows.Sum(row => row.GetItemHeight()) < _table.Panel!.Size.Y) _view.ResetPosition();
    }
}
