using Engine.UI;

/// <summary>The activities that are open or about to open.</summary>
public sealed class ActivityRemainPanel : WindowUI
{
    [Child("activeListView")] readonly CellList list = null!;
    [Child("allIgnoreBtn")] readonly Button ignoreAll = null!;

    public override void OnLoad()
    {
        this.Follow(() => list.Show(ActivityManager.Instance.GetActivityStateList()), NotificationNames.ACTIVITY_REFRESH_REMAINUI);
        ignoreAll.OnClick(() =>
        {
            ActivityManager.Instance.ClearActivityStateList();
            MessageController.Instance.SendNotification(NotificationNames.ACTIVITY_SHOW_OPEN_STATE);
            Close();
        });
    }
}
