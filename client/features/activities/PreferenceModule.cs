/// <summary>What the server tells of the operational activities: here their times, and each kind's own in its piece of the class.</summary>
public sealed partial class PreferenceModule : BaseObject, IServerMessage
{
    public const int BackRewardType = 1097, WelfarePayment = 1098, PropExchange = 1099, FosterRebate = 1103, ChannelRebateType = 1104,
        DailyRebatePay = 1105, DailyRebateCon = 1106, DailySingleRecharge = 1108, ETF1 = 1111, ETF2 = 1112, EidActivitis = 1114;

    /// <summary>
    /// By Sid. An end only sets the entry's status to Removed and leaves it here, so its times can
    /// still be asked for.
    /// </summary>
    readonly Dictionary<int, OperateInfo> mapManager = [];

    /// <summary>
    /// The null check is silenced, so using this without a loaded module throws;
    /// PreferenceManager.GetModule is the way that allows for null.
    /// </summary>
    public static PreferenceModule Instance => ModuleManager.Instance.GetModule<PreferenceModule>()!;

    public static void ModuleDebug(string text) => LogCtrl.Debug(text);

    /// <summary>A kind joins with its line.</summary>
    public void RegisterMessageHandler()
    {
        RegisterOperateInfos();
        RegisterRaces();
        RegisterDice();
        RegisterStore();
        RegisterExchange();
        RegisterFestival();
        RegisterGears();
        RegisterRushes();
        RegisterPlans();
        RegisterRebates();
        RegisterDailyRebates();
    }

    /// <summary>Also of one that has ended.</summary>
    public OperateInfo? GetDataOperateInfo(int id)
    {
        if (!mapManager.TryGetValue(id, out var info)) ModuleDebug($" GetDataOperateInfo Data Error ID {id}");
        return info;
    }

    void RegisterOperateInfos()
    {
        NetManager.Instance.Register<GCPushOperateInfo>(HandleGCPushOperateInfo);
        NetManager.Instance.Register<GCOperateOpen>(HandleGCOperateOpen);
        NetManager.Instance.Register<GCOperateEnd>(HandleGCOperateEnd);
    }

    void HandleGCPushOperateInfo(GCPushOperateInfo push)
    {
        foreach (var info in push.operateInfosList)
        {
            // Must be read before UpdateOperateInfo, which stores the id and would make it true
            // each time.
            bool wasKnown = mapManager.ContainsKey(info.Sid);
            UpdateOperateInfo(info);
            // Both times are milliseconds. An activity that has ended is told of twice: alone by
            // RemoveOperateInfo, and again in the list below, by then with the status Removed.
            if (info.Status == PreferneceEx.Ended || info.CliendEndTime < TimeManager.Instance.GetCurrentTime()) RemoveOperateInfo(info);
            else if (wasKnown) ResumeBackReward(info.Sid);
            if (info.Sid == LootingModule.LootingType) LootingModule.Instance.Refresh(info);
        }
        if (push.operateInfosList.Count > 0) TellOperateInfos([.. push.operateInfosList]);
        ModuleDebug($"{push.operateInfosList.Count} activities were told.");
    }

    void HandleGCOperateOpen(GCOperateOpen open)
    {
        // An activity whose times were never pushed is passed over. For a known one only the
        // status changes; no logic is made here.
        if (GetDataOperateInfo(open.Sid) is not { } info) return;
        info.Status = PreferneceEx.Open;
        LogCtrl.Debug($"Activity {info.Sid} opens.");
        TellOperateInfos([info]);
    }

    void HandleGCOperateEnd(GCOperateEnd end)
    {
        if (GetDataOperateInfo(end.Sid) is { } info) RemoveOperateInfo(info);
    }

    void UpdateOperateInfo(OperateInfo info)
    {
        // A push with the same StartTime belongs to the same run; another StartTime means a new
        // one, and ForgetRun is called. The comparison has to come before the known entry is
        // overwritten.
        if (mapManager.TryGetValue(info.Sid, out var known) && known.StartTime != info.StartTime) ForgetRun(info.Sid);
        mapManager[info.Sid] = info;
    }

    void RemoveOperateInfo(OperateInfo info)
    {
        // Set before RefreshLogicStatus, because the logic's GetStatus reads this same stored
        // object and would otherwise still find it open.
        info.Status = PreferneceEx.Removed;
        PreferenceManager.Instance.RefreshLogicStatus(info);
        LogCtrl.Debug($"Activity {info.Sid} ends.");
        TellOperateInfos([info]);
    }

    void TellOperateInfos(List<OperateInfo> infos) => Tell(NotificationNames.PUSHOPERATEINFO_REFRESH, infos);
}
