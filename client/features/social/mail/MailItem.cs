/*
 * Fills one row of the mail list and, when a row is chosen, hides open tips and announces the mail
 * through MAIL_SELECT. The row keeps no mail itself; SocialEmailUI gives Choose to its list and
 * listens for the announcement.
 */
using Engine.UI;

/// <summary>A mail in the list.</summary>
[Control("Mail_Item")]
public sealed class MailItem : Component, ICell<MailInformation>
{
    [Child("Title_Label")] readonly Label title = null!;
    [Child("VaildTime_Label")] readonly Label validity = null!;
    [Child("Icon_Sprite")] readonly Sprite icon = null!;
    [Child("Is_Reward")] readonly Node reward = null!;

    public static void Choose(MailInformation mail)
    {
        TipsManager.Instance.HideTips();
        MessageController.Instance.SendNotification(NotificationNames.MAIL_SELECT, null, mail);
    }

    public void Show(MailInformation mail)
    {
        (title.Text, validity.Text) = (mail.GetTitle(), mail.GetVaildDate());
        // A claimed mail counts as read even if its text was never opened, so it gets neither the
        // unread icon nor the red point.
        UIAtlasManager.SetSpriteName(icon, mail.IsRead() ? "vq_icon_youjianxitong_yichashou" : "vq_icon_youjianxitong_weichashou");
        reward.Active = mail.HoldsReward;
        this.ShowRedPoint(!mail.IsRead());
    }
}
