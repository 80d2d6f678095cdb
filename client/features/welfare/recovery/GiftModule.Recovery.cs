/// <summary>Reward recovery: missed runs, made up for normally or perfectly, of one activity or of all.</summary>
public sealed partial class GiftModule
{
    readonly Dictionary<int, RewardMsg> mapRewardRecovery = [];
    bool hasSeenRecovery;

    public static void SendMsgCGGetRewardMsg(int id, int num) => Send(new CGGetRewardMsg { RewardId = id, FindNum = num });

    public static void SendMsgCGGetItemRewardMsg(int id, int num) => Send(new CGGetItemRewardMsg { RewardId = id, FindNum = num });

    public static void SendMsgCGGetRewardOneKeyMsg() => Send(new CGGetRewardOneKeyMsg());

    public static void SendMsgCGGetTopRewardOneKeyMsg() => Send(new CGGetTopRewardOneKeyMsg());

    public RewardMsg? GetDataRewardRecovery(int id) => mapRewardRecovery.GetValueOrDefault(id);

    public IReadOnlyDictionary<int, RewardMsg> GetDataRewardRecoveryAll() => mapRewardRecovery;

    public bool HasRewardRevovery() => mapRewardRecovery.Values.Any(runs => runs.ResidueFindNum > 0);

    /// <summary>He has seen the offer. As it costs something, nothing calls him to it again.</summary>
    public void SeeRecovery()
    {
        hasSeenRecovery = true;
        RefreshPendingRewardRecovery();
    }

    void RegisterRecovery()
    {
        var net = NetManager.Instance;
        net.Register<GCRewardRecoveryInfo>(HandleGCRewardRecoveryInfo);
        net.Register<GCGetRewardResult>(HandleGCGetRewardResult);
        net.Register<GCGetItemRewardResult>(HandleGCGetItemRewardResult);
        net.Register<GCGetRewardOneKeyResult>(HandleGCGetRewardOneKeyResult);
        net.Register<GCGetTopRewardOneKeyResult>(HandleGCGetTopRewardOneKeyResult);
    }

    void HandleGCRewardRecoveryInfo(GCRewardRecoveryInfo info)
    {
        mapRewardRecovery.Clear();
        hasSeenRecovery = false;
        foreach (var runs in info.rewardList) mapRewardRecovery[runs.RewardId] = runs;
        RefreshPendingRewardRecovery();
        Tell(NotificationNames.GIFT_REWARD_RECOVERY);       // the page may be open at midnight
    }

    void HandleGCGetRewardResult(GCGetRewardResult one) => Recovered(one.Result, one.RewardId, one.LastNum, one.Exp);

    void HandleGCGetItemRewardResult(GCGetItemRewardResult one) => Recovered(one.Result, one.RewardId, one.LastNum, one.Exp);

    void HandleGCGetRewardOneKeyResult(GCGetRewardOneKeyResult all) => RecoveredAll(all.Result, all.Exp);

    void HandleGCGetTopRewardOneKeyResult(GCGetTopRewardOneKeyResult all) => RecoveredAll(all.Result, all.Exp);

    void Recovered(int result, int id, int left, long exp)
    {
        LogCtrl.Debug($"Recovery of {id}: result {result}.");
        if (!NetManager.ResultSuccess(result)) return;
        if (GetDataRewardRecovery(id) is { } runs)
        {
            if (RewardRecoveryPrototype.Of(id) is { } row)
                MessageTipsManager.ShowMessage(LangStringDefine.Gift_Recovered, row.Name, runs.ResidueFindNum - left, exp);
            runs.ResidueFindNum = left;
            Tell(NotificationNames.GIFT_REWARD_RECOVERY, id);
        }
        else LogCtrl.Error($"Runs of {id} were recovered, but none were missed.");
        Screens.CloseMutexUI(EnumUIType.Panel_GiftRewardRecoveryUI);
        RefreshPendingRewardRecovery();
    }

    void RecoveredAll(int result, long exp)
    {
        LogCtrl.Debug($"Recovery of everything: result {result}.");
        if (!NetManager.ResultSuccess(result)) return;
        ResetRewardCount();
        MessageTipsManager.ShowMessage(LangStringDefine.Gift_RecoveredAll, exp);
        RefreshPendingRewardRecovery();
        Tell(NotificationNames.GIFT_REWARD_RECOVERY);
    }

    void ResetRewardCount()
    {
        foreach (var runs in mapRewardRecovery.Values) runs.ResidueFindNum = 0;
    }

    void RefreshPendingRewardRecovery() =>
        GiftManager.KeepPending(EnumSystemOpen.Welfare_RewardRecovery, HasRewardRevovery() && !hasSeenRecovery);
}
