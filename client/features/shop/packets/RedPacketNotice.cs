/// <summary>The main screen's button that takes a share of the newest red packet.</summary>
public sealed class RedPacketNotice : Component
{
    [Child("redPacket")] readonly Node _redPacket = null!;
    long newest;

    protected override void OnWake()
    {
        _redPacket.OnClick(OnRedPacketButttonClicked);
        this.Listen(NotificationNames.REDPAKCET_PUSH_NEW, PushNewRedPacketNotify);
    }

    void PushNewRedPacketNotify(Notification notification)
    {
        _redPacket.Active = notification.Content is long && RedPacketManager.Instance.MayTake;
        if (notification.Content is long uid) newest = uid;
    }

    void OnRedPacketButttonClicked()
    {
        RedPacketModule.SendRobRedPacket(newest);
        _redPacket.Active = false;
    }
}
