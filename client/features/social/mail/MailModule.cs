/*
 * Keeps the mails in a dictionary by id and turns the server's answers into changes of it. The
 * static senders only ask; nothing changes until the matching handler runs. A handler alters the
 * dictionary first and then calls SendEventMailInfo, which works out IsAllRead anew, sets the red
 * point and tells the views through MAIL_REFRESH what kind of change it was.
 */
using static EnumMailOperateType;

/// <summary>The player's mailbox: lists, opens, claims and deletes mail, and keeps its red point.</summary>
public sealed class MailModule : BaseObject, IServerMessage
{
    /// <summary>A request is for one mail, or for all; then its id is <see cref="NoId"/>.</summary>
    public const int One = 0, All = 1, NoId = -1;

    const int done = 1, maxCount = 50;

    readonly OrderedDictionary<long, MailInformation> _mapMail = [];

    public static MailModule Instance => ModuleHelper.mailModule!;

    public bool IsAllRead { get; private set; } = true;

    public static int GetMailMaxCount() => maxCount;

    public static void SendMsgCGGetMailListMsg() => Send(new CGGetMailListMsg());

    public static void SendMsgCGViewMail(long id) => Send(new CGViewMail { MailUid = id });

    public static void SendMsgCGDeleteMail(long id, int type) => Send(new CGDeleteMail { MailUid = id, Type = type });

    public static void SendMsgCGGetMailAccessory(long id, int type) => Send(new CGGetMailAccessory { MailUid = id, Type = type });

    public MailInformation? GetMailInformation(long key) => _mapMail.GetValueOrDefault(key);

    public IReadOnlyDictionary<long, MailInformation> GetMapAllData() => _mapMail;

    public List<MailInformation> GetListAllData() => [.. _mapMail.Values];

    public void RegisterMessageHandler()
    {
        NetManager.Instance.Register<GCMailList>(HandleGCMailList);
        NetManager.Instance.Register<GCDeleteMailResult>(HandleGCDeleteMailResult);
        NetManager.Instance.Register<GCGetMailAccessoryResult>(HandleGCGetMailAccessoryResult);
        NetManager.Instance.Register<GCMailNew>(HandleGCMailNew);
        NetManager.Instance.Register<GCMailInfo>(HandleGCMailInfo);
    }

    void HandleGCMailList(GCMailList list)
    {
        // This drops opened texts too, so afterwards a mail is read only by its summary's state or
        // a claimed reward. Every entry becomes a new object, and views must look theirs up again
        // by key.
        _mapMail.Clear();
        foreach (var summary in list.mailListList) AddMailToMap(summary);
        SendEventMailInfo(Initial);
    }

    void HandleGCMailNew(GCMailNew news)
    {
        if (!news.HasNewMail) return;
        AddMailToMap(news.NewMail);
        AudioManager.Instance.Play(EnumCue.Notice);
        SendEventMailInfo(Addition, news.NewMail.MailUid);
    }

    void HandleGCMailInfo(GCMailInfo detail)
    {
        // An answer without a result field counts as success; only a result other than 1 is
        // refused.
        if (detail is { HasResult: true, Result: not done }) return;
        CreateMailInformation(detail.MailUid).Open(detail);
        SendEventMailInfo(Refresh, detail.MailUid);
    }

    void HandleGCGetMailAccessoryResult(GCGetMailAccessoryResult result)
    {
        if (result is { HasResult: true, Result: not done }) return;
        foreach (long id in result.mailUidList)
        {
            // MarkClaimed writes to the summary, so a mail known only by its text is passed over.
            if (GetMailInformation(id) is not { MailInfoSimp: not null } mail) continue;
            mail.MarkClaimed();
            SendEventMailInfo(Refresh, id);
        }
    }

    void HandleGCDeleteMailResult(GCDeleteMailResult result)
    {
        if (result.Result != done) return;
        foreach (long id in result.mailUidList) DeleteMail(id);
        // A single id is named to the views; none or several, say 4 and 9, make them rebuild the
        // whole list.
        if (result.mailUidList is [var only]) SendEventMailInfo(Delete, only);
        else SendEventMailInfo(RefreshAll);
        if (result.mailUidList.Count > 0) MessageTipsManager.ShowMessage(LangStringDefine.Mail_Delete_Succeed);
    }

    void DeleteMail(long id) => _mapMail.Remove(id);

    void AddMailToMap(MailSimpleInfo summary) => CreateMailInformation(summary.MailUid).MailInfoSimp = summary;

    /// <summary>
    /// Returns the entry already under this key, so summary and text end up in one object whichever
    /// comes first, and a new summary leaves an opened text in place.
    /// </summary>
    MailInformation CreateMailInformation(long key) => GetMailInformation(key) ?? (_mapMail[key] = new(key));

    void SendEventMailInfo(EnumMailOperateType type, params object?[] ids)
    {
        // An empty mailbox counts as all read, since All is true when there are no elements.
        IsAllRead = _mapMail.Values.All(mail => mail.IsRead());
        MainUIRedPointListioner.UpdateRedPointState(EnumSystemOpen.Social_Mail, !IsAllRead);
        MessageController.Instance.SendNotification(NotificationNames.MAIL_REFRESH, this, type, ids);
    }
}
