using static NotificationNames;

/// <summary>Sends, lists and takes red packets.</summary>
public sealed class RedPacketModule : BaseObject, IServerMessage
{
    static RedPacketManager Packets => RedPacketManager.Instance;
    static bool IsWindowOpen => Screens.GetUIObject(EnumUIType.CharacterUI) is not null;

    public static void SendRedPacket(RedPacketPrototype.SendType type, int prototypeId, int num, int money, string desc)
    {
        Packets.Sending = 0;
        Send(new CGSendRedPackMsg { PlatType = (int)type, TempId = prototypeId, Num = num, Money = money, Desc = desc });
    }

    public static void SendSystemRedPacket(long uid)
    {
        Packets.Sending = uid;
        Send(new CGSendRedPackSystemMsg { Uid = uid });
    }

    public static void SendViewRedPacketList() => Send(new CGViewRedPackListMsg());

    public static void SendRobRedPacket(long uid) => Send(new CGTakeRedPackMsg { Uid = uid });

    public void RegisterMessageHandler()
    {
        var net = NetManager.Instance;
        net.Register<GCSendSysRedPackMsg>(SystemRedPacketNotify);
        net.Register<GCSendRedPackResult>(HandleSendPackResult);
        net.Register<GCViewRedPackResult>(HandleViewDetailResult);
        net.Register<GCViewRedPackListResult>(HandleViewRedPacketListResult);
        net.Register<GCTakeRedPackResult>(HandleRobRedPacketResulut);
        net.Register<GCPushNewRedPackMsg>(PushNewRedPacketNotify);
        net.Register<GCPushRebBagPoint>(HandlePushRebBagPointNotify);
    }

    static void SystemRedPacketNotify(GCSendSysRedPackMsg packet) => Packets.AddSystemRedPacket(packet);

    static void HandlePushRebBagPointNotify(GCPushRebBagPoint push) => Packets.point = push.Point;

    static void HandleSendPackResult(GCSendRedPackResult answer)
    {
        if (!NetManager.ResultSuccess(answer.Result)) return;
        Packets.DeleteSystemRedPacketCache(Packets.Sending);
        if (IsWindowOpen) SendViewRedPacketList();
        Screens.CloseMutexUI(EnumUIType.SendRedPacketPanel);
        Screens.GetUI<SendSystemRedPacketPanel>(EnumUIType.SendSystemRedPacketPanel)?.ShowRedPacket();
        MessageTipsManager.ShowMessage(LangStringDefine.REDPACKET_SEND_SUCCESS);
    }

    void HandleViewRedPacketListResult(GCViewRedPackListResult lists)
    {
        Packets.CacheAllRedPacketInfo(lists);
        if (IsWindowOpen) Tell(REDPACKET_REFRESH_ALL_PACKAGE);
        else Screens.OpenMutexUI(EnumUIType.CharacterUI, [EnumCharacterUIType.RedPacket]);
    }

    void HandleViewDetailResult(GCViewRedPackResult answer)
    {
        if (!answer.HasRedPackInfo) return;
        Packets.AddRedPacketDetail(answer.RedPackInfo);
        Packets.UpdateCacheAllRedPacketInfo(answer.RedPackInfo);
        Screens.OpenMutexUI(EnumUIType.RedPacketDetailPanel, [answer.RedPackInfo]);
        Tell(REDPACKET_REFRESH_ALL_PACKAGE);
    }

    void HandleRobRedPacketResulut(GCTakeRedPackResult answer)
    {
        if (!NetManager.ResultSuccess(answer.Result)) return;
        Packets.receiveNum++;
        Tell(REDPACKET_REFRESH_ALL_PACKAGE_NUM);
        Tell(REDPAKCET_PUSH_NEW);
    }

    void PushNewRedPacketNotify(GCPushNewRedPackMsg push) => Tell(REDPAKCET_PUSH_NEW, push.Uid);
}
