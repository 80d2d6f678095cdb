/// <summary>Announcements of the server, the most urgent first.</summary>
public sealed class MainNodeMarquee : BannerQueue
{
    protected override EnumMessageTipsChannel Channel => EnumMessageTipsChannel.Marquee;

    /// <summary>
    /// A third parameter that is null or not an int counts as 0. BannerQueue puts lower numbers
    /// first, so 0 runs before 5.
    /// </summary>
    protected override int PriorityOf(Notification notify) => notify.GetParam<object?>(2) as int? ?? 0;

    protected override void ShowMarquee(List<MessageIconContent> contents)
    {
        if (Begin(contents) is { } row) Run(row);
    }
}
