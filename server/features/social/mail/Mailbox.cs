namespace Server;

/// <summary>A character's mail, oldest first.</summary>
public sealed class Mailbox
{
    public List<MailPiece> Pieces = [];
}

/// <summary>One mail: a row of the mail table, the words that fill its gaps, and what it brings.</summary>
public sealed class MailPiece
{
    const long hour = 60 * 60 * 1000;
    const int nothingAttached = 0, attached = 1, claimed = 2;

    /// <summary>Hours of a letter that doesn't end; clients say so from ten years on.</summary>
    const int noEnd = 100 * 365 * 24;

    public long Id;
    public int Row;
    public string[] Words = [];
    public Good[] Attachments = [];

    /// <summary>Milliseconds since 1970.</summary>
    public long Sent;

    /// <summary>How long it is kept once it holds nothing.</summary>
    public int Hours;

    public bool IsRead, IsClaimed;

    public bool HoldsGoods() => Attachments is not [] && !IsClaimed;

    public bool HasExpired(long now) => !HoldsGoods() && now >= Sent + Hours * hour;

    /// <summary>From now on it ends like any other.</summary>
    public void Empty(long now)
    {
        Hours += (int)((now - Sent) / hour);
        IsRead = IsClaimed = true;
    }

    public MailSimpleInfo Summary() => new()
    {
        MailUid = Id, TempId = Row, State = IsRead ? 1 : 0, AccessoryState = AttachmentState(), SendTime = Sent,
        ContinueTime = HoldsGoods() ? noEnd : Hours,
    };

    public GCMailInfo InFull()
    {
        var info = new GCMailInfo
        {
            Result = 1, MailUid = Id, TempId = Row, State = IsRead ? 1 : 0, AccessoryState = AttachmentState(), SendTime = Sent,
            ContinueTime = HoldsGoods() ? noEnd : Hours,
        };
        foreach (string word in Words) info.AddContentParam(word);
        foreach (var good in Attachments.Select(good => good.Record()))
            info.AddAccessoryList(new() { Bid = good.Bid, Sid = good.Sid, Num = good.Num });
        return info;
    }

    int AttachmentState() => Attachments is [] ? nothingAttached : IsClaimed ? claimed : attached;
}
