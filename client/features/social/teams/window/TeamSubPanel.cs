/// <summary>A panel that takes the place of the members while it is shown.</summary>
public abstract class TeamSubPanel : Component
{
    [Child("Button_Back")] readonly Node back = null!;

    protected static TeamModule Team => TeamModule.Instance;

    protected void Hide() => Node.Active = false;

    protected override void OnEnabled()
    {
        back.OnClick(Hide);
        MessageController.Instance.SendNotification(NotificationNames.TEAM_BORDER, this, false);
    }

    protected override void OnDisabled() => MessageController.Instance.SendNotification(NotificationNames.TEAM_BORDER, this, true);
}
