/*
 * Shows the letter button while the mail system is open to the player and its red point is set,
 * and animates the icon when mail is added. Red-point updates for mail and newly opened systems
 * lead to RefreshButtonMail, which also stills the icon, as a click does.
 */
using Engine.UI;

/// <summary>The letter on the main screen while mail is unread. It stirs when a new one comes.</summary>
public sealed class MainNewMail : Component, IRedPointable
{
    [Child("btnNewMail")] readonly Button _btnNewMail = null!;
    [Child("btnNewMail/icon")] readonly TweenScale _tweenNewMail = null!;

    public void RefreshRedPoint(EnumSystemOpen systemOpen, bool show)
    {
        if (systemOpen == EnumSystemOpen.Social_Mail) RefreshButtonMail();
    }

    protected override void OnWake()
    {
        MainUIRedPointListioner.RegisterRedPoint(this);
        _btnNewMail.OnClick(EventClickbtnNewMail);
        this.Listen(NotificationNames.MAIL_REFRESH, EventMailRefresh);
        this.Follow(RefreshButtonMail, NotificationNames.SYSTEM_OPEN_FUNCTION);
    }

    /// <summary>
    /// Undoes the registration from OnWake, so that red-point updates don't reach a destroyed
    /// component.
    /// </summary>
    protected override void OnDestroyed() => MainUIRedPointListioner.UnResgisterRedPoint(this);

    void RefreshButtonMail()
    {
        _btnNewMail.Node.Active = SystemOpenLimitManager.Instance.IsAlreadyOpen(EnumSystemOpen.Social_Mail)
            && MainUIRedPointListioner.GetRedPointState(EnumSystemOpen.Social_Mail);
        Calm();
    }

    void EventMailRefresh(Notification notification)
    {
        // MailModule updates the red point before it sends this, so a refresh made during that
        // update stills the icon before it stirs, not after.
        if (notification.Content is EnumMailOperateType.Addition) _tweenNewMail.PlayForward();
    }

    void EventClickbtnNewMail()
    {
        Calm();
        SocialUI.Open(EnumSystemOpen.Social_Mail);
    }

    void Calm()
    {
        _tweenNewMail.Reset();
        _tweenNewMail.Stop();
    }
}
