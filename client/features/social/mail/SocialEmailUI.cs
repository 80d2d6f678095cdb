/*
 * Shows the mailbox as a sorted list with one mail beside it, and asks the server to open, claim
 * or delete. CurrentMail is the chosen row and shown the mail in the pane; they differ while a
 * chosen mail's text is on its way. Enabling the page draws what is known and asks for a new list.
 * After that MAIL_SELECT and MAIL_REFRESH drive it: MailModule has already changed its data, and
 * the page rebuilds, prunes or redraws by the kind of change.
 */
using Engine.UI;

/// <summary>The mail page: the mailbox, and beside it the chosen mail with what it brings.</summary>
[Control("Social_EmailUI")]
public sealed class SocialEmailUI : Component
{
    [Child("MailList_View")] readonly CellList list = null!;
    [Child("Count_Label")] readonly Label count = null!;
    [Child("labEmpty")] readonly Label empty = null!;
    [Child("EasyGetReward_Button")] readonly Button claimAll = null!;
    [Child("EasyDelete_Button")] readonly Button deleteAll = null!;
    [Child("Right")] readonly Node pane = null!;
    [Child("Right/Content/Title_Label")] readonly Label title = null!;
    [Child("Letter")] readonly ScrollView letter = null!;
    [Child("Content_Label")] readonly Label content = null!;
    [Child("Date_Label")] readonly Label date = null!;
    [Child("Right/Content/VaildTime_Label")] readonly Label validity = null!;
    [Child("GetReward_Button")] readonly Button claim = null!;
    [Child("Delete_Button")] readonly Button delete = null!;
    [Child("Reward")] readonly Node rewardArea = null!;
    [Child("viewReward")] readonly CellList _listRewards = null!;

    List<MailInformation> _listMails = [];

    /// <summary>The mail in the pane: the chosen one, once its text has come.</summary>
    MailInformation? shown;

    public MailInformation? CurrentMail { get; private set; }

    static MailModule _module => MailModule.Instance;

    /// <summary>Unread ones first; of those alike, the ones with something to claim last, and the newest first.</summary>
    public static int Compare(MailInformation one, MailInformation other) =>
        one.CompareToRead(other) is not 0 and var byRead ? byRead
        : one.CompareToReward(other) is not 0 and var byReward ? byReward
        : other.CompareToTime(one);

    protected override void OnWake()
    {
        // Claim and delete act on shown, not on CurrentMail, so they hit the mail whose text is in
        // view even while another is loading.
        claim.OnClick(() => MailModule.SendMsgCGGetMailAccessory(shown!.Key, MailModule.One));
        delete.OnClick(() => Delete(shown!));
        claimAll.OnSingleClick(static () => MailModule.SendMsgCGGetMailAccessory(MailModule.NoId, MailModule.All));
        deleteAll.OnClick(static () =>
            Question.Ask(LangStringDefine.Mail_Delete_All, static () => MailModule.SendMsgCGDeleteMail(MailModule.NoId, MailModule.All)));
        this.Listen(NotificationNames.MAIL_REFRESH, OnMailChanged);
        this.Listen(NotificationNames.MAIL_SELECT, notification => Select(notification.Content as MailInformation));
    }

    protected override void OnEnabled()
    {
        // With nothing chosen, the Initial answer selects the first row. Until then the pane keeps
        // its former mail if the module still holds it.
        CurrentMail = null;
        Rebuild();
        MailModule.SendMsgCGGetMailListMsg();
    }

    static void Delete(MailInformation mail)
    {
        if (mail.HoldsReward) Question.Ask(LangStringDefine.Mail_Delete_Reward, Send);
        else Send();

        void Send() => MailModule.SendMsgCGDeleteMail(mail.Key, MailModule.One);
    }

    void OnMailChanged(Notification notification)
    {
        if (!Node.ActiveInTree) return;
        switch (notification.Content)
        {
            case EnumMailOperateType.Initial:
                // Kept as a key, because the new list brings new objects and Rebuild clears a
                // choice whose object is gone.
                long? read = CurrentMail?.Key;      // the list also comes anew after a broken line
                Rebuild();
                int place = read is null ? 0 : _listMails.FindIndex(mail => mail.Key == read);
                // A vanished mail gives place -1, for which ElementAtOrDefault returns null, so
                // nothing is chosen. An empty mailbox gives null at place 0 too.
                Select(_listMails.ElementAtOrDefault(place));
                list.ScrollTo(Math.Max(0, place));
                break;
            case EnumMailOperateType.Addition or EnumMailOperateType.RefreshAll:
                Rebuild();
                break;
            case EnumMailOperateType.Delete:
                // Removes without sorting, so the remaining rows keep their order.
                _listMails.RemoveAll(IsGone);
                ShowList();
                break;
            case EnumMailOperateType.Refresh:
                ShowList();     // in the old order: a mail doesn't jump away when it is read
                // A text that comes late, for a mail no longer chosen, updates the list but leaves
                // the pane alone.
                if (CurrentMail?.Key == notification.GetParam<long>(0)) Show(CurrentMail);
                break;
        }
    }

    /// <summary>
    /// Compares objects, not keys: after a new list the same key has another object, and the old
    /// one counts as gone.
    /// </summary>
    static bool IsGone(MailInformation mail) => _module.GetMailInformation(mail.Key) != mail;

    void Rebuild()
    {
        // For example, an unread mail sent at 100 and two read ones without goods sent at 200 and
        // 300 come out as 100, 300, 200.
        _listMails = [.. _module.GetListAllData().Order(Comparer<MailInformation>.Create(Compare))];
        ShowList();
    }

    void ShowList()
    {
        if (CurrentMail is not null && IsGone(CurrentMail)) CurrentMail = null;
        if (shown is null || IsGone(shown)) Show(null);
        list.Show(_listMails, MailItem.Choose);
        ShowHint();
        claimAll.Interactive = _listMails.Exists(static mail => mail.HoldsReward);
        // Mails whose goods are already claimed count here too.
        deleteAll.Interactive = _listMails.Exists(static mail => !mail.HoldsReward);
        count.Text = $"{_listMails.Count}/{MailModule.GetMailMaxCount()}";
    }

    void ShowHint() => empty.Text = _listMails is [] ? Lang.Mail_List_Empty : CurrentMail is null ? Lang.Mail_Choose : "";

    void Select(MailInformation? mail)
    {
        CurrentMail = mail;
        list.Select(mail is null ? -1 : _listMails.IndexOf(mail));
        ShowHint();
        // For an unopened mail the pane keeps the former one until the Refresh answer brings the
        // text; an opened mail, or null, is shown at once.
        if (mail is { MailInfoDetail: null }) MailModule.SendMsgCGViewMail(mail.Key);
        else Show(mail);
    }

    void Show(MailInformation? mail)
    {
        shown = mail;
        pane.Active = mail is not null;
        if (mail is null) return;
        (title.Text, content.Text) = (mail.GetTitle(), mail.GetContent());
        date.Text = Lang.Mail_Send_Time.With(mail.GetDate());
        validity.Text = mail.GetExpiry();
        letter.ResetPosition();
        // HasReward is true for claimed goods as well, so they stay in view, grey and with the
        // claim button disabled.
        var goods = mail.HasReward() ? mail.GetReward() : null;
        rewardArea.Active = claim.Node.Active = goods is not null;
        if (goods is null) return;
        claim.Interactive = mail.HoldsReward;
        var colour = mail.IsGetReward() ? EnumIconColor.Gray : EnumIconColor.Normal;
        _listRewards.Show(goods, (UIItemNormalScr slot, MailAccessory good) =>
            UIItemFreshUtility.FreshUIPackNormalItem(slot, good.Bid, good.Sid, good.Num, colour: colour), ShowTips);
        _listRewards.ScrollTo(0);
    }

    static void ShowTips(MailAccessory good) => TipsManager.Instance.ShowTips(good.Bid, good.Sid, EnumItemViewType.Gift);
}
