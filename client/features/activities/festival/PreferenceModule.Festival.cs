/// <summary>The festival's rows, and the gifts that the player has sent and got.</summary>
public sealed partial class PreferenceModule
{
    void RegisterFestival()
    {
        Listen(NotificationNames.PREFERENCE_REFRESH_STATUS, CloseRankings);
        NetManager.Instance.Register<GCOperateCandyConfig>(handleGCOperateCandyConfig);
        NetManager.Instance.Register<GCPushCandyInfo>(handleGCPushCandyInfo);
    }

    static void handleGCOperateCandyConfig(GCOperateCandyConfig push)
    {
        ModuleDebug($"The festival has {push.operateCandyList.Count} rows.");
        // The push may hold rows of other types; only those of the festival reach its logic.
        PreferenceManager.Instance.TempletMapInitial(
            push.operateCandyList.Where(row => row.Type == EidActivitis).Select(EidActivitisPrototype.ConvertData), row => row.Type,
            id => new PreferenceLogicEidActivitis(id), (logic, row) => logic.AddDataToMap(row));
        // Follows the loading of the rows, from which GameRewards takes the prizes for the
        // rankings.
        SystemOpenLimitManager.Instance.Open((int)EnumSystemOpen.SendGiftsRankUI, 0);
    }

    /// <summary>When the festival is over. A new configuration replaces it, and opens them again.</summary>
    static void CloseRankings(Notification change)
    {
        // Both must match: the operation is a deletion and the activity is the festival. Other
        // activities that end leave the rankings open.
        if ((change.GetParam<EnumOperateType>(0), change.GetParam<int>(1)) == (EnumOperateType.Delete, EidActivitis))
            SystemOpenLimitManager.Instance.Close((int)EnumSystemOpen.SendGiftsRankUI);
    }

    /// <summary>
    /// Counts that come while there is no festival are dropped. Otherwise RefreshCount keeps the
    /// larger number of each pair, so a push of 3 after 5 leaves 5.
    /// </summary>
    static void handleGCPushCandyInfo(GCPushCandyInfo push)
    {
        if (PreferenceLogicEidActivitis.GetInstance() is { } festival && festival.IsAvailable())
            festival.RefreshCount(push.SendNum, push.RecvNum);
    }
}
