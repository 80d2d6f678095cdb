/// <summary>The rebates that begin anew each day: for recharges, for spending, and for single recharges.</summary>
public sealed partial class PreferenceModule
{
    /// <summary>
    /// GetSidById gives this for a row that an activity doesn't hold, and the handlers below take
    /// it to mean that the row was not found.
    /// </summary>
    public const int NoActivity = -1;

    /// <summary>
    /// By activity. A push replaces the whole entry, and between pushes a successful claim is added
    /// to the entry's history.
    /// </summary>
    readonly Dictionary<int, GCPushDailyRebateData> DailyRebateDict = [];
    /// <summary>
    /// By activity, like the dictionary above; a successful claim changes the Num of a single pack
    /// in it.
    /// </summary>
    readonly Dictionary<int, GCPushDailyPayData> dailySingleRechargeDict = [];

    public static void SendCGDailyRebateReward(int id) => Send(new CGDailyRebateReward { TempalteId = id });

    public static void SendCGDailyPayReward(int id) => Send(new CGDailyPayReward { TempalteId = id });

    public GCPushDailyRebateData? GetDailyRebateData(int sid) => DailyRebateDict.GetValueOrDefault(sid);

    public GCPushDailyPayData? GetDailySingleRechargeData(int sid) => dailySingleRechargeDict.GetValueOrDefault(sid);

    /// <summary>
    /// Null both when the day's data hasn't come and when it doesn't list this row.
    /// </summary>
    public DailyPay? GetDailyPay(int sid, int id) =>
        GetDailySingleRechargeData(sid)?.dailyPaysList.FirstOrDefault(pay => pay.TemplateId == id);

    void RegisterDailyRebates()
    {
        var net = NetManager.Instance;
        net.Register<GCPushDailyRebateXml>(HandleGCPushDailyRebateXml);
        net.Register<GCPushDailyRebateData>(HandleGCPushDailyRebateData);
        net.Register<GCDailyRebateRewardResult>(HandleGCDailyRebateRewardResult);
        net.Register<GCPushDailyPayXml>(handleGCPushDailyPayXml);
        net.Register<GCPushDailyPayData>(handleGCPushDailyPayData);
        net.Register<GCDailyPayRewardResult>(handleGCDailyPayRewardResult);
    }

    static void HandleGCPushDailyRebateXml(GCPushDailyRebateXml table)
    {
        // Rows of other types are dropped here, so they never get a logic.
        var rows = table.xmlList.Where(row => row.Type is DailyRebatePay or DailyRebateCon).Select(DailyRebateConfig.ConvertConfig);
        MakeRebates(rows, id => new PreferenceLogicDailyRebate(id));
    }

    void HandleGCPushDailyRebateData(GCPushDailyRebateData data)
    {
        // Stored before the refresh, so that whatever it redraws reads the new data.
        DailyRebateDict[data.Sid] = data;
        Manager.RefreshActivity(data.Sid);
    }

    void HandleGCDailyRebateRewardResult(GCDailyRebateRewardResult result)
    {
        int id = result.TempalteId;
        if (!NetManager.ResultSuccess(result.Result))
        {
            ModuleDebug(" 客户端向服务器发送 每日累计充值消费 领取奖励 失败");
            return;
        }
        // The result names the row but not its activity, so both are searched, recharges first.
        // For a row that only spending has, the first search gives -1, the pattern fails, and the
        // second search gives the activity.
        int sid = SidIn(DailyRebatePay) is not NoActivity and var pay ? pay : SidIn(DailyRebateCon);
        if (sid == NoActivity) LogCtrl.Error($"GCDailyRebateRewardResult error 未找到sid,data.TempalteId:{id}");
        // The claim is noted here without waiting for another push, and before the row is
        // refreshed.
        if (GetDailyRebateData(sid) is { } today) today.AddHistory(id);
        else LogCtrl.Error($"GCDailyRebateRewardResult error 服务器未推送 sid:{sid}");
        Manager.RefreshRow(sid, id);

        // An activity without a logic counts as one that lacks the row.
        int SidIn(int activity) => Manager.GetLogic<PreferenceLogicDailyRebate>(activity)?.GetSidById(id) ?? NoActivity;
    }

    static void handleGCPushDailyPayXml(GCPushDailyPayXml table)
    {
        var rows = table.xmlList.Where(row => row.Type == DailySingleRecharge).Select(DailySingleRechargeConfig.ConvertConfig);
        MakeRebates(rows, id => new PreferenceLogicDailySingleRecharge(id));
    }

    void handleGCPushDailyPayData(GCPushDailyPayData data)
    {
        dailySingleRechargeDict[data.Sid] = data;
        Manager.RefreshActivity(data.Sid);
    }

    void handleGCDailyPayRewardResult(GCDailyPayRewardResult result)
    {
        int id = result.TempalteId;
        // Logged ahead of the check, so that a refused claim leaves a trace too.
        ModuleDebug($"Pack of the day {id}: result {result.Result}.");
        if (!NetManager.ResultSuccess(result.Result)) return;
        // Single recharges have one activity, so one search is enough.
        int sid = Manager.GetLogic<PreferenceLogicDailySingleRecharge>(DailySingleRecharge)?.GetSidById(id) ?? NoActivity;
        if (GetDailySingleRechargeData(sid) is null) LogCtrl.Error($"The single recharge {id} has no day's data; its activity is {sid}.");
        // The server's count replaces the old one and isn't added to it.
        if (GetDailyPay(sid, id) is { } today) today.Num = result.Num;
        Manager.RefreshRow(sid, id);
    }
}
