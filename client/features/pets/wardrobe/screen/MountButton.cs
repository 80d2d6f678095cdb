/// <summary>The main screen's button that gets the player on and off his mount.</summary>
public sealed class MountButton : Component
{
    [Child("MountButton")] readonly Node _btnMount = null!;
    [Child("MountButton/buttonoff")] readonly Node _buttonoff = null!;
    [Child("MountButton/buttonon")] readonly Node _buttonon = null!;

    protected override void OnStart()
    {
        _btnMount.OnSingleClick(OnMountButtonClicked);
        // MOUNT_REFRESH_DATA belongs here because gaining the first mount or losing the last one
        // changes whether the button shows.
        this.Follow(Refresh, NotificationNames.MOUNT_REFRESH_BUTTONICON, NotificationNames.MOUNT_REFRESH_DATA,
            NotificationNames.SYSTEM_OPEN_FUNCTION);
    }

    static void OnMountButtonClicked()
    {
        if (EntityManager.User is not { } user) return;
        // The button shows as soon as he owns a mount, equipped or not, so the case of none
        // equipped has to be answered here.
        if (MountModule.Instance.CurrentSelectId < 1) MessageTipsManager.ShowMessage(LangStringDefine.Mount_Not_Equip);
        else MountModule.SendMsgCGGetMountMsg(user.isMount ? MountModule.GetOff : MountModule.GetOn);
    }

    void Refresh()
    {
        _btnMount.Active = SystemOpenLimitManager.Instance.IsAlreadyOpen(EnumSystemOpen.Ride) && MountModule.Instance.OwnsAny;
        // Without a User this is false, and the next line then shows the other picture; exactly
        // one of the two is active.
        _buttonon.Active = EntityManager.User?.isMount == true;
        _buttonoff.Active = !_buttonon.Active;
    }
}
