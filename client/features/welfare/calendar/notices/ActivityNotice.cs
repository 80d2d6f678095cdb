using Engine.UI;

/// <summary>The main screen's button for the activities that are open, with their number.</summary>
public sealed class ActivityNotice : Component
{
    [Child("num/Label")] readonly Label _lbActivityNum = null!;

    protected override void OnStart()
    {
        this.Follow(ShowActivityNotify, NotificationNames.ACTIVITY_SHOW_OPEN_STATE);
        this.OnClick(OnActivityButttonClicked);
    }

    void OnActivityButttonClicked()
    {
        Screens.OpenMutexUI(EnumUIType.ActivityRemainPanel);
        UIParticleController.StopAt(Node);
    }

    void ShowActivityNotify()
    {
        int count = ActivityManager.Instance.GetActivityStateList().Count;
        CellLayout.Show(Node, count > 0);
        if (count == 0)
        {
            UIParticleController.StopAt(Node);
            return;
        }
        _lbActivityNum.Text = $"{count}";
        UIParticleController.PlaySetting(Node, SystemPrototype.ActivityPushOpenEffect);
    }
}
