using System.Globalization;
using Engine.UI;

/// <summary>One mail as far as the client knows it: its summary from the list, and its whole text once it has been opened.</summary>
public sealed class MailInformation(long key)
{
    const int read = 1, nothingAttached = 0, attached = 1, claimed = 2;

    /// <summary>What is kept for longer is kept until its goods are claimed.</summary>
    const double tenYears = 3650 * 24 * 60 * 60;

    public long Key => key;
    public MailSimpleInfo? MailInfoSimp { get; set; }
    public GCMailInfo? MailInfoDetail { get; set; }

    bool IsKept => GetVaildSecond() > tenYears;

    public bool HoldsReward => MailInfoSimp?.AccessoryState == attached;

    public string GetTitle() => MailInfoSimp is not { } summary ? ""
        : MailPrototype.Of(summary.TempId)?.title ?? LocalizationConfig.GetLocalizationJsonString(summary.Title);

    public string GetContent()
    {
        if (MailInfoDetail is not { } detail) return "";
        if (MailPrototype.Of(detail.TempId)?.content is not { Length: > 0 } content)
            return LocalizationConfig.GetLocalizationJsonString(detail.Content);
        return detail.contentParamList.Count == 0 ? content
            : Utilities.FormatFailReturnOrigin(content, [.. detail.contentParamList.Select(Word)]);
    }

    public bool HasReward() => MailInfoSimp is { AccessoryState: not nothingAttached };

    public bool IsGetReward() => MailInfoSimp?.AccessoryState == claimed;

    public bool IsRead() => MailInfoDetail is not null || IsGetReward() || MailInfoSimp?.State == read;

    /// <summary>The whole text also tells anew how long the mail is kept: an emptied one ends, as it didn't before.</summary>
    public void Open(GCMailInfo detail)
    {
        MailInfoDetail = detail;
        if (detail.HasContinueTime) MailInfoSimp?.ContinueTime = detail.ContinueTime;
    }

    public void MarkClaimed() => MailInfoSimp?.AccessoryState = claimed;

    public List<MailAccessory>? GetReward() => MailInfoDetail?.accessoryListList is { Count: > 0 } all ? [.. all] : null;

    public DateTime GetDateTime() =>
        MailInfoSimp is { } summary ? TimeManager.Instance.UnixConvertToTime(summary.SendTime / 1000) : TimeManager.Instance.currenTime;

    public string GetDate() => MailInfoDetail is null ? "" : GetDateTime().ToString("yyyy-MM-dd", CultureInfo.InvariantCulture);

    public double GetVaildSecond() =>
        MailInfoSimp is { } summary ? (GetDateTime().AddHours(summary.ContinueTime) - TimeManager.Instance.currenTime).TotalSeconds : 0;

    /// <summary>The time left in its largest unit, and never less than a minute.</summary>
    public string GetVaildDate()
    {
        if (IsKept) return HoldsReward ? Lang.Mail_Kept : "";
        var left = TimeSpan.FromSeconds((long)GetVaildSecond());
        var (count, unit) = left.Days >= 1 ? (left.Days, LangStringDefine.Mail_Days)
            : left.Hours >= 1 ? (left.Hours, LangStringDefine.Hour)
            : (Math.Max(left.Minutes, 1), LangStringDefine.Minute);
        return Lang.Mail_Left_Time.With(count + TimeManager.Unit(unit));
    }

    public string GetExpiry() => IsKept ? GetVaildDate() : Lang.Mail_Vaild_Time + GetVaildDate();

    public int CompareToTime(MailInformation other) => Nullable.Compare(MailInfoSimp?.SendTime, other.MailInfoSimp?.SendTime);

    public int CompareToReward(MailInformation other) => HoldsReward.CompareTo(other.HoldsReward);

    public int CompareToRead(MailInformation other) => IsRead().CompareTo(other.IsRead());

    /// <summary>What is no token may be a player's name, and colours nothing; what is one loses its colour, which paper swallows.</summary>
    static string Word(string parameter)
    {
        string analysed = LocalizationConfig.AnalyzeSystemMessage(parameter);
        string word = LocalizationConfig.GetLocalizationSplitString(analysed);
        return analysed == parameter ? Markup.Literal(word) : Markup.WithoutLooks(word);
    }
}
