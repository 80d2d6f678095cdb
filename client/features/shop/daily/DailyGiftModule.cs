/// <summary>The day's free gift, and the packs that the player has bought today.</summary>
public sealed partial class DailyGiftModule : BaseObject, IServerMessage
{
    public const int FreeGift = -1;

    public static DailyGiftModule Instance => ModuleManager.Instance.GetModule<DailyGiftModule>()!;

    /// <summary>By product. A pack that isn't here is for sale.</summary>
    public Dictionary<int, DailyGiftInfo> dic { get; } = [];

    public static void SendMsgCGReceiveDailyGift(int sid) => Send(new CGReceiveDailyGift { Sid = sid });

    public void RegisterMessageHandler()
    {
        NetManager.Instance.Register<GCRefreshDailyGift>(HandleGCRefreshDailyGift);
        NetManager.Instance.Register<GCLoginPushDailyGift>(HandleGCLoginPushReceive);
        RegisterOfferHandlers();
    }

    void HandleGCLoginPushReceive(GCLoginPushDailyGift push)
    {
        dic.Clear();
        foreach (var gift in push.infoList) Store(gift, NotificationNames.DAILYGIFT_CARD);
    }

    void HandleGCRefreshDailyGift(GCRefreshDailyGift answer)
    {
        if (NetManager.ResultSuccess(answer.Result) && answer.HasInfo) Store(answer.Info, NotificationNames.DAILY_GIFT);
    }

    void Store(DailyGiftInfo gift, string notification)
    {
        dic[gift.Sid] = gift;
        Tell(notification, gift.Sid);
        if (gift.Sid == FreeGift) PreferenceManager.Instance.RefreshPendingDailyGift();
    }
}
