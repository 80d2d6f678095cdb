/// <summary>The festival's rows, and the gifts that the player has sent and got.</summary>
public sealed partial class PreferenceModule
{
    void RegisterFestival()
    {
        Listen(NotificationNames.PREFERENCE_REFRESH_STATUS, CloseRankings);
        NetManager.Instance.Register<GCOperateCandyConfig>(MessageID.GCOperateCandyConfig, handleGCOperateCandyConfig);
        NetManager.Instance.Register<GCPushCandyInfo>(MessageID.GCPushCandyInfo, handleGCPushCandyInfo);
    }

    static void handleGCOperateCandyConfig(int msgId, GCOperateCandyConfig push)
    {
        ModuleDebug($"The festival has {push.operateCandyList.Count} rows.");
        PreferenceManager.Instance.TempletMapInitial(
            push.operateCandyList.Where(row => row.Type == EidActivitis).Select(EidActivitisPrototype.ConvertData), row => row.Type,
            id => new PreferenceLogicEidActivitis(id), (logic, row) => logic.AddDataToMap(row));
        SystemOpenLimitManager.Instance.Open((int)EnumSystemOpen.SendGiftsRankUI, 0);
    }

    /// <summary>When the festival is over. A new configuration replaces it, and opens them again.</summary>
    static void CloseRankings(Notification change)
    {
        if ((change.GetParam<EnumOperateType>(0), change.GetParam<int>(1)) == (EnumOperateType.Delete, EidActivitis))
            SystemOpenLimitManager.Instance.Close((int)EnumSystemOpen.SendGiftsRankUI);
    }

    static void handleGCPushCandyInfo(int msgId, GCPushCandyInfo push)
    {
        if (PreferenceLogicEidActivitis.GetInstance() is { } festival && festival.IsAvailable())
            festival.RefreshCount(push.SendNum, push.RecvNum);
    }
}
