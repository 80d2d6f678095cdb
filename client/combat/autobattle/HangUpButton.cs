using Engine.UI;

/// <summary>The main screen's switch of the auto-battle. It glows while that is on; a long press opens its settings.</summary>
public sealed class HangUpButton : Component
{
    [Child("Auto_Button")] readonly Node _btnHangup = null!;

    static HangUpManager Manager => HangUpManager.Instance;

    protected override void OnStart()
    {
        _btnHangup.OnClickOrHold(OnHangupButtonClicked, OnHangupLongPress);
        this.Follow(EventRefreshHangUpState, NotificationNames.HANGUP_REFRESH_STATE, NotificationNames.SYSTEM_OPEN_FUNCTION);
    }

    static void OnHangupButtonClicked()
    {
        Intent.ActOnce();     // a second click would switch it back
        Manager.SetState(!Manager.IsSwitchedOn);
    }

    static void OnHangupLongPress()
    {
        if (SystemOpenLimitManager.Instance.IsOpen(EnumSystemOpen.HangUp, true))
            Screens.OpenMutexUI(true, EnumUIType.theSettingUI, [(int)EnumSettingTabType.HangUp]);
    }

    void EventRefreshHangUpState()
    {
        _btnHangup.Active = HangUpManager.IsKnown;
        if (Manager.IsSwitchedOn) UIParticleController.PlaySetting(_btnHangup, SystemPrototype.HangupStateEffect);
        else _btnHangup.Get<UIParticleController>()?.Stop();
    }
}
