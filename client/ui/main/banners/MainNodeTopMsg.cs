using Engine.UI;

/// <summary>Short messages that drop in at the top in the order of their coming; they stay longer when no other waits.</summary>
public sealed class MainNodeTopMsg : BannerQueue
{
    const float fallSeconds = .3f, staySeconds = 1.7f, hurrySeconds = .7f;

    protected override EnumMessageTipsChannel Channel => EnumMessageTipsChannel.TopPop;

    protected override void ShowMarquee(List<MessageIconContent> contents)
    {
        if (Begin(contents) is not { } row) return;
        row.Node.LocalPosition = new(0, 15, 0);
        TweenPosition.Begin(row.Node, fallSeconds, new(0, -15, 0)).SetFinished(_ => DelayPlayTweenPos(row));
    }

    void DelayPlayTweenPos(MessageTipsMiddleItem row) => row.After(MoreWait ? hurrySeconds : staySeconds, Clear);
}
