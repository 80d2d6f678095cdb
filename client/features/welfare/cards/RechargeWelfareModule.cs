/// <summary>The two cards that pay out every day.</summary>
public sealed class RechargeWelfareModule : BaseObject, IServerMessage
{
    public static RechargeWelfareModule Instance => ModuleManager.Instance.GetModule<RechargeWelfareModule>()!;

    /// <summary>A card that isn't here is for sale.</summary>
    public Dictionary<int, ReceiveWelfareInfo> dic { get; } = [];

    public static void SendMsgCGReceiveWelfare(int id) => Send(new CGReceiveWelfare { Sid = id });

    public void RegisterMessageHandler()
    {
        NetManager.Instance.Register<GCReceiveWelfare>(HandleGCReceiveWelfare);
        NetManager.Instance.Register<GCLoginPushReceive>(HandleGCLoginPushReceive);
    }

    void HandleGCLoginPushReceive(GCLoginPushReceive push)
    {
        dic.Clear();
        foreach (var card in push.infoList) dic[card.Sid] = card;
        foreach (var card in push.infoList) Tell(NotificationNames.CARD_STATE, card.Sid);
        PreferenceManager.Instance.RefreshPendingMonthCard();
    }

    void HandleGCReceiveWelfare(GCReceiveWelfare answer)
    {
        if (!NetManager.ResultSuccess(answer.Result)) return;
        dic.GetValueOrDefault(answer.Sid)?.State = CardState.Taken;
        Tell(NotificationNames.GIFT_CARD, answer.Sid);
        PreferenceManager.Instance.RefreshPendingMonthCard();
    }
}
