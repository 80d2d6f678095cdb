/// <summary>What players shout to everybody. Each new one takes the place of the last.</summary>
public sealed class MainNodeAcustic : BannerNode
{
    protected override EnumMessageTipsChannel Channel => EnumMessageTipsChannel.Acoustic;

    protected override bool Takes(int parameters) => parameters >= 2;

    protected override void Show(List<MessageIconContent>? contents, Notification notify) => ShowAcoustic(contents);

    void ShowAcoustic(List<MessageIconContent>? contents)
    {
        if (contents is not null && Begin(contents, withSign: true) is { } row) Run(row);
    }
}
