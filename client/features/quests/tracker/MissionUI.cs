using Engine.UI;

/// <summary>The quests on the main screen. It works only when one of them changes.</summary>
[Control("MissionTracker")]
public sealed class MissionUI : Component
{
    [Child("panel")] readonly ScrollView _view = null!;
    [Child("panel/gridList")] readonly Table _gridList = null!;
    [Child("NoMission")] readonly Node empty = null!;

    protected override void OnWake()
    {
        this.Listen(NotificationNames.MISSION_NOTIFY, RefreshAllMission);
        this.Listen(NotificationNames.MISSION_UPDATENOTIFY, RefreshAllMission);
    }

    protected override void OnEnabled() => RefreshAllMission();

    void RefreshAllMission()
    {
        if (!Node.ActiveInTree) return;
        var quests = MissionManager.Instance.GetMissionDic();
        empty.Active = quests.Count == 0;
        _gridList.Show(quests.Values.InOrder());
        int sumHeight = _gridList.Node.GetAllBelow<Mission_CellUI>().Sum(row => row.GetItemHeight());
        if (sumHeight < _gridList.Panel!.Size.Y) _view.ResetPosition();
    }
}
