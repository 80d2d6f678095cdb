/// <summary>What players shout to everybody. Each new one takes the place of the last.</summary>
public sealed class MainNodeAcustic : BannerNode
{
    protected override EnumMessageTipsChannel Channel => EnumMessageTipsChannel.Acoustic;

    protected override void Show(List<MessageIconContent> contents, int priority)
    {
        if (Begin(contents, withSign: true) is { } row) Run(row);
    }
}
