using Engine.UI;

/// <summary>A panel that takes the place of the members while it is shown.</summary>
public abstract class TeamSubPanel : Component
{
    [Child("Button_Back")] readonly Node button_Close = null!;

    protected static TeamModule Team => TeamModule.Instance;

    /// <summary>A click beside the window.</summary>
    public virtual void OnResponseCloseUI() => Hide();

    protected void Hide()
    {
        Node.Active = false;
        Intent.Renewed(Node.Parent!, Change.Known);      // the team's own buttons come up where his click was
    }

    protected override void OnEnabled()
    {
        button_Close.OnClick(Hide);
        MessageController.Instance.SendNotification(NotificationNames.TEAM_BORDER, this, false);
    }

    protected override void OnDisabled() => MessageController.Instance.SendNotification(NotificationNames.TEAM_BORDER, this, true);
}
