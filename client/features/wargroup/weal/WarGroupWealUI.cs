/// <summary>The page with what a war group does for its members.</summary>
public sealed class WarGroupWealUI : ShownPage
{
    [Child("wealListView")] readonly CellList list = null!;

    protected override void OnWake()
    {
        ListenWhileShown(NotificationNames.WARGROUP_REFRESH_SIGN_MSG, _ => OnShown());
        ListenWhileShown(NotificationNames.WARGROUP_REFRESH_SIGN_BTN, _ => OnShown());
        ListenWhileShown(NotificationNames.WARGROUP_REFRESH_WEAL_REDPOINT, _ => OnShown());
    }

    protected override void OnShown() => list.Show(WarGroupWealPrototype.All);
}
