using Engine.UI;

/// <summary>A target in its group. Choosing it asks for the teams that have set out for it.</summary>
[Control("TeamSubTargetItem")]
public sealed class TeamTargetCellButton : Component
{
    [Child("Label_Name")] readonly Label label_Name = null!;

    public TeamTargetPrototype TableTeam { get; private set; } = null!;

    Toggle button_cellButton => Node.Get<Toggle>()!;

    public void Init(TeamTargetPrototype tableTeam)
    {
        (TableTeam, label_Name.Text) = (tableTeam, tableTeam.idName);
        button_cellButton.OnClick(ButtonOnClick_cellButton);
    }

    public void ButtonOnClick_cellButton()
    {
        LogCtrl.Debug($"id = {TableTeam.PrototypeId}");
        button_cellButton.Value = true;
        TeamModule.Instance.SendGetNearTeamList(TableTeam.PrototypeId);
        MessageController.Instance.SendNotification(NotificationNames.TEAM_TARGET_CHANGE, this, TableTeam.PrototypeId);
    }
}
