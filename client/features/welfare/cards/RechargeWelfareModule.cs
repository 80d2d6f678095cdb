/// <summary>The two cards that pay out every day.</summary>
public sealed class RechargeWelfareModule : BaseObject, IServerMessage
{
    public static RechargeWelfareModule Instance => ModuleManager.Instance.GetModule<RechargeWelfareModule>()!;

    /// <summary>A card that isn't here is for sale.</summary>
    public Dictionary<int, ReceiveWelfareInfo> dic { get; } = [];

    public static void SendMsgCGReceiveWelfare(int id) => NetManager.Instance.Send(new CGReceiveWelfare { Sid = id });

    public void RegisterMessageHandler()
    {
        NetManager.Instance.Register<GCReceiveWelfare>(MessageID.GCReceiveWelfare, HandleGCReceiveWelfare);
        NetManager.Instance.Register<GCLoginPushReceive>(MessageID.GCLoginPushReceive, HandleGCLoginPushReceive);
    }

    void HandleGCLoginPushReceive(int msgId, GCLoginPushReceive push)
    {
        dic.Clear();
        foreach (var card in push.infoList) dic[card.Sid] = card;
        foreach (var card in push.infoList) MessageController.Instance.SendNotification(NotificationNames.CARD_STATE, this, card.Sid);
        PreferenceManager.Instance.RefreshPendingMonthCard();
    }

    void HandleGCReceiveWelfare(int msgId, GCReceiveWelfare answer)
    {
        if (!NetManager.ResultSuccess(answer.Result)) return;
        dic.GetValueOrDefault(answer.Sid)?.State = CardState.Taken;
        MessageController.Instance.SendNotification(NotificationNames.GIFT_CARD, this, answer.Sid);
        PreferenceManager.Instance.RefreshPendingMonthCard();
    }
}
