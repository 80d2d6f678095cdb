using Engine.UI;

/// <summary>A place of the main screen that shows one message at a time, of one channel.</summary>
public abstract class BannerNode : Component
{
    const float speed = 100;        // units a second

    /// <summary>Names and speech keep clear of it while something is shown.</summary>
    [Child("Lane")] readonly Node lane = null!;

    MessageTipsMiddleItem? item;

    protected abstract EnumMessageTipsChannel Channel { get; }

    protected bool Busy => item != null;

    /// <summary>Whether a message may have so many parameters; they are its channel, its pieces, and its priority.</summary>
    protected abstract bool Takes(int parameters);

    protected abstract void Show(List<MessageIconContent>? contents, Notification notify);

    /// <summary>Puts a new row there; what was there goes.</summary>
    protected MessageTipsMiddleItem? Begin(List<MessageIconContent> contents, bool withSign = false)
    {
        Clear();
        lane.Active = true;
        return item = MessageTipsMiddleItem.GenerateItem(Node, contents, withSign);
    }

    protected void Clear()
    {
        if (item != null) item!.Node.Destroy();
        item = null;
        lane.Active = false;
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
        if (!Takes(notify.ParamLength)) LogCtrl.Error("EventShowMessage Error ");
        else if (notify.GetParam<EnumMessageTipsChannel>(0) == Channel) Show(notify.GetParam<List<MessageIconContent>?>(1), notify);
    }
}
