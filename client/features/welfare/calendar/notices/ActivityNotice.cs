using Engine.UI;

/// <summary>The main screen's button for the activities that are open, with their number.</summary>
public sealed class ActivityNotice : Component
{
    [Child("activity")] readonly Button _activityBtn = null!;
    [Child("activity/num/Label")] readonly Label _lbActivityNum = null!;

    protected override void OnStart()
    {
        this.Follow(ShowActivityNotify, NotificationNames.ACTIVITY_SHOW_OPEN_STATE);
        _activityBtn.OnClick(OnActivityButttonClicked);
    }

    void OnActivityButttonClicked()
    {
        Screens.OpenMutexUI(EnumUIType.ActivityRemainPanel);
        UIParticleController.StopAt(_activityBtn.Node);
    }

    void ShowActivityNotify()
    {
        int count = ActivityManager.Instance.GetActivityStateList().Count;
        _activityBtn.Node.Active = count > 0;
        if (count == 0)
        {
            UIParticleController.StopAt(_activityBtn.Node);
            return;
        }
        _lbActivityNum.Text = $"{count}";
        UIParticleController.PlaySetting(_activityBtn.Node, SystemPrototype.ActivityPushOpenEffect);
    }
}
