/// <summary>Which rewards for time online are taken, and how much time counts towards the next.</summary>
public sealed class GiftOnlineModule : BaseObject, IServerMessage
{
    HashSet<int> listLevel = [];

    public static GiftOnlineModule Instance => ModuleManager.Instance.GetModule<GiftOnlineModule>()!;

    public bool IsShowUI { get; private set; } = true;

    public static void SendMsgCGGetLevelGiftMsg(int id)
    {
        Send(new CGGetOnlineGiftMsg { OnlineId = id });
        LogCtrl.Debug($" SendMsg  CGGetOnlineGiftMsg   {id}");
    }

    public bool IsGetLevelReward(int id) => listLevel.Contains(id);

    public void RegisterMessageHandler()
    {
        NetManager.Instance.Register<GCOnlineGiftInfo>(HandleGCOnlineGiftInfo);
        NetManager.Instance.Register<GCGetOnlineGiftResult>(HandleGCGetOnlineGiftResult);
    }

    void HandleGCOnlineGiftInfo(GCOnlineGiftInfo info)
    {
        listLevel = [.. info.onlineRewardList.Select(taken => taken.OnlineId)];
        if (info.HasOpenLimit) IsShowUI = info.OpenLimit == 1;
        CountFrom(info.GetTime, claimed: null);
        LogCtrl.Debug($"{listLevel.Count} online gifts are taken, {info.GetTime} ms count, openLimit {info.OpenLimit}.");
    }

    void HandleGCGetOnlineGiftResult(GCGetOnlineGiftResult result)
    {
        LogCtrl.Debug($"Online gift {result.OnlineId}: result {result.Result}.");
        if (!NetManager.ResultSuccess(result.Result)) return;
        listLevel.Add(result.OnlineId);
        CountFrom(0, result.OnlineId);
    }

    void CountFrom(long earned, int? claimed)
    {
        GiftManager.Instance.SetOnlineTime(earned);
        Tell(NotificationNames.GIFT_ONLINE_REFRESH, claimed);
        if (IsShowUI) GiftManager.InitialPendingOnline();
    }
}
