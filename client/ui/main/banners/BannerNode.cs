using Engine.UI;

/// <summary>A place of the main screen that shows one message at a time, of one channel.</summary>
public abstract class BannerNode : Component
{
    const float speed = 100;        // units a second

    MessageTipsMiddleItem? item;

    protected abstract EnumMessageTipsChannel Channel { get; }

    protected bool Busy => item != null;

    protected abstract void Show(List<MessageIconContent> contents, int priority);

    /// <summary>Puts a new row there; what was there goes.</summary>
    protected MessageTipsMiddleItem? Begin(List<MessageIconContent> contents, bool withSign = false)
    {
        Clear();
        return item = MessageTipsMiddleItem.Make(Node, contents, withSign);
    }

    protected void Clear()
    {
        if (item != null) item!.Node.Destroy();
        item = null;
    }

    /// <summary>Lets a row run from beyond the right edge to beyond the left one.</summary>
    protected void Run(MessageTipsMiddleItem row)
    {
        float way = (Node.Need<Panel>().Width + row.GetSize().X) / 2 + 50;
        row.Node.LocalPosition = new(way, 0, 0);
        TweenPosition.Begin(row.Node, 2 * way / speed, new(-way, 0, 0)).SetFinished(_ => Clear());
    }

    protected override void OnWake() => this.Listen(NotificationNames.TIPS_SHOE_MESSAGE, EventShowMessage);

    void EventShowMessage(Notification notify)
    {
        if (notify.ParamLength != 3) LogCtrl.Error("EventShowMessage Error ");
        else if (notify.GetParam<EnumMessageTipsChannel>(0) != Channel) return;
        else if (notify.GetParam<List<MessageIconContent>?>(1) is { Count: > 0 } contents)
            Show(contents, notify.GetParam<object?>(2) as int? ?? 0);
        else LogCtrl.Error($" ShowMarquee Data Is Null {Channel}");
    }
}

/// <summary>One whose messages wait for each other. However the one that is shown ends, the next one follows.</summary>
public abstract class BannerQueue : BannerNode
{
    readonly List<(int Priority, List<MessageIconContent> Contents)> waiting = [];

    protected bool MoreWait => waiting.Count > 0;

    protected abstract void ShowMarquee(List<MessageIconContent> contents);

    /// <summary>Lower priorities come first, equal ones in their order.</summary>
    protected sealed override void Show(List<MessageIconContent> contents, int priority)
    {
        int place = waiting.FindIndex(other => other.Priority > priority);
        waiting.Insert(place < 0 ? waiting.Count : place, (priority, contents));
        if (!Busy) Next();
    }

    protected override void OnStep()
    {
        if (!Busy && MoreWait) Next();
    }

    void Next()
    {
        var (_, contents) = waiting[0];
        waiting.RemoveAt(0);
        ShowMarquee(contents);
    }
}
