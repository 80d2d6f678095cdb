using Engine.UI;

/// <summary>A quest in the window's list.</summary>
[Control("MissionPanel_Item")]
public sealed class MainMission_CellUI : Component, ICell<MissionCacheData>
{
    [Child("Toggle")] readonly Toggle toggle = null!;
    [Child("Toggle/Label_Name")] readonly Label label_MissionName = null!;
    [Child("Done")] readonly Node done = null!;

    public int missionId { get; private set; } = -1;

    public void Show(MissionCacheData quest)
    {
        (missionId, quest.mainMission_Cell) = (quest.missionData.TaskID, this);
        MainMissionUI.OnInitMainMission(quest);
        done.Active = quest.IsComplete;
        toggle.OnClick(() => MessageController.Instance.SendNotification(NotificationNames.MISSION_CHOOSE, this, missionId));
    }

    public void SetName(string name) => label_MissionName.Text = name;

    public void Toggle(bool chosen) => toggle.Value = chosen;
}
