/// <summary>The operator's notices.</summary>
public sealed class NoticeData(IEnumerable<IReadOnlyDictionary<string, object?>> notices)
{
    public List<NoticeInfo> NoticeList { get; } =
        [.. notices.Select(notice => new NoticeInfo(notice.Int("noticeId"), notice.Text("name"), notice.Text("content")))];
}

/// <summary>One notice. Title and content may hold a text for each language.</summary>
public sealed record NoticeInfo(int Id, string Title, string Content);
