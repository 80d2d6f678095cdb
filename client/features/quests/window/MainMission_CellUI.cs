using Engine.UI;

/// <summary>A quest in the window's list.</summary>
[Control("MissionPanel_Item")]
public sealed class MainMission_CellUI : Component, ICell<MissionInfo>
{
    [Child("Toggle")] readonly Toggle toggle = null!;
    [Child("Toggle/Label_Name")] readonly Label label_MissionName = null!;
    [Child("Done")] readonly Node done = null!;

    public void Show(MissionInfo quest)
    {
        label_MissionName.Text = quest.table_Mission.Name;
        done.Active = quest.ServerStatus == MissionStatusType.Complete;
        toggle.Value = quest.missionId == MainMissionUI.onChooseMissionId;
        toggle.OnClick(() => MessageController.Instance.SendNotification(NotificationNames.MISSION_CHOOSE, this, quest.missionId));
    }
}
