/// <summary>A banner whose messages wait for each other. However the one that is shown ends, the next one follows.</summary>
public abstract class BannerQueue : BannerNode
{
    sealed record MarqueeData(int Priority, List<MessageIconContent> Contents);

    readonly List<MarqueeData> _listMarquee = [];

    protected bool MoreWait => _listMarquee.Count > 0;

    protected abstract void ShowMarquee(List<MessageIconContent> contents);

    /// <summary>Lower priorities come first, equal ones in their order.</summary>
    protected virtual int PriorityOf(Notification notify) => 0;

    protected sealed override bool Takes(int parameters) => parameters == 3;

    protected sealed override void Show(List<MessageIconContent>? contents, Notification notify)
    {
        if (contents is not { Count: > 0 })
        {
            LogCtrl.Error($" ShowMarquee Data Is Null {Channel}");
            return;
        }
        var data = new MarqueeData(PriorityOf(notify), contents);
        _listMarquee.Insert(_listMarquee.FindLastIndex(other => other.Priority <= data.Priority) + 1, data);
        ShowNext();
    }

    protected override void OnStep() => ShowNext();

    void ShowNext()
    {
        if (Busy || !MoreWait) return;
        var next = _listMarquee[0];
        _listMarquee.RemoveAt(0);
        ShowMarquee(next.Contents);
    }
}
