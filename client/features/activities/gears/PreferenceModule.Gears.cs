/// <summary>The gears that the server describes, the player's progress in their activities, and what he has claimed.</summary>
public sealed partial class PreferenceModule
{
    /// <summary>An empty list of purchases for the first means that a new day has begun. The second has paired gears.</summary>
    public const int SingleRechargeType = 1083, FundFestivalType = 1116;

    /// <summary>A fund's progress.</summary>
    public const int Bought = 1;

    /// <summary>The gear that is named to claim an instalment of the back reward.</summary>
    public const int Instalment = 0;

    /// <summary>
    /// Keyed by activity, and the meaning of the value depends on the activity: 1 (Bought) for a
    /// bought fund, a yyyymmdd day for the welfare payment, the server's plan for the rest.
    /// </summary>
    readonly Dictionary<int, int> mapProgress = [];
    readonly Dictionary<int, RechargeOperate> mapRecharge = [];
    readonly Dictionary<int, SingleRecharge> mapRechargeCount = [];
    /// <summary>
    /// Keyed by the gear that was reached, not by the activity, so reads go through
    /// BackReward_Max_Id or the gear's own id.
    /// </summary>
    readonly Dictionary<int, RechargeBackInfo> mapRechargeBack = [];
    /// <summary>
    /// Gear id to activity, filled by both table handlers. Claims are stored by gear alone, so
    /// ForgetRun needs this map to find those of one activity.
    /// </summary>
    readonly Dictionary<int, int> activityOfGear = [];

    public int BackReward_Max_Id { get; private set; }

    static PreferenceManager Manager => PreferenceManager.Instance;

    /// <summary>Today in UTC, as yyyymmdd.</summary>
    public static int GetCurDay()
    {
        var now = TimeManager.Instance.currenTime;
        // These numbers sort like the days, so they may be compared with <, but their difference
        // is no count of days: from 31 January to 1 February the last digits go from 131 to 201.
        return now.Year * 10000 + now.Month * 100 + now.Day;
    }

    public static void SendMsgCGGetRechargeOperate(int id, int type) => Send(new CGGetRechargeOperate { Id = id, Type = type });

    public static void SendMsgCGBuyFundGiftBag(int id) => Send(new CGBuyFundGiftBag { Id = id });

    public static void SendGetEtfReward(int id, int gear) => Send(new CGGetEtfReward { Sid = id, TemplateId = gear });

    /// <summary>
    /// An activity without an entry gives 0, the same as one whose progress is 0.
    /// </summary>
    public int GetProgressValue(int type) => mapProgress.GetValueOrDefault(type);

    public RechargeOperate? GetRecharge(int id) => mapRecharge.GetValueOrDefault(id);

    public SingleRecharge? GetRechargeData(int costId) => mapRechargeCount.GetValueOrDefault(costId);

    public int GetRechargeCount(int costId) => GetRechargeData(costId)?.Times ?? 0;

    /// <summary>
    /// The record is a struct, so GetValueOrDefault would give (0, 0) for a missing gear, which
    /// reads as "no instalment taken yet". TryGetValue keeps "nothing known" apart as null.
    /// </summary>
    public RechargeBackInfo? GetRechargeBackInfo(int id) => mapRechargeBack.TryGetValue(id, out var taken) ? taken : null;

    /// <summary>Turns to the back reward if its time has come, with the instalments that are known to be taken.</summary>
    public void ResumeBackReward(int id)
    {
        // Here the struct's default is wanted: with no entry, backNum and day are both 0, and the
        // back reward starts with its first instalment open.
        var taken = mapRechargeBack.GetValueOrDefault(BackReward_Max_Id);
        AddBackReward(id, GetProgressValue(id), taken.backNum, taken.day);
    }

    void RegisterGears()
    {
        var net = NetManager.Instance;
        net.Register<GCRechargeOperateAllTableMsg>(HandleGCRechargeOperateAllTableMsg);
        net.Register<GCRechargeOperateInfo>(HandleGCRechargeOperateInfo);
        net.Register<GCGetRechargeOperateResult>(HandleGCGetRechargeOperateResult);
        net.Register<GCBuyFundGiftBagResult>(HandleGCBuyFundGiftBagResult);
    }

    /// <summary>An activity that comes again has the same gears, and no message takes a claim back.</summary>
    void ForgetRun(int id)
    {
        // The filter runs lazily over activityOfGear, so the loop may remove from the other maps
        // but must not change this one. Its entries stay, ready for the next run of the same
        // gears.
        foreach (var (gear, _) in activityOfGear.Where(pair => pair.Value == id))
        {
            mapRecharge.Remove(gear);
            mapRechargeBack.Remove(gear);
            mapFundFestival.Remove(gear);
        }
        mapProgress.Remove(id);
        mapGetNumber.Remove(id);
        if (id == MysticalStore) timesBought.Clear();
    }

    void HandleGCRechargeOperateAllTableMsg(GCRechargeOperateAllTableMsg table)
    {
        foreach (var row in table.rechagreOperateList)
        {
            // The rows of this activity get their kind here. It has to happen before the
            // conversion below, which copies GearType into the client's record.
            if (row.Type == WelfarePayment) row.GearType = (int)EnumPreferenceOperateType.WelfarePayment;
            activityOfGear[row.Id] = row.Type;
        }
        Manager.TempletMapInitial(table.rechagreOperateList.Select(RechargeOperateInfoClient.ConvertData));
        ModuleDebug($"{table.rechagreOperateList.Count} gears were told.");
    }

    void HandleGCRechargeOperateInfo(GCRechargeOperateInfo info)
    {
        // This takes the plan from the message because mapProgress still holds the older value;
        // RefreshProgress comes only further down.
        AddBackReward(info.Id, info.Plan, info.BackNum, info.Day);
        AddWelfarePaymentProgress(info.Id, info.Day);
        // Only the empty list wipes the counts. A list with entries overwrites the products it
        // names and leaves the others as they are.
        if (info is { Id: SingleRechargeType, rechargeList.Count: 0 })
        {
            mapRechargeCount.Clear();
            Manager.RefreshAllRecharge();
        }
        // Claims and purchases are stored before the activity is refreshed, so that rows drawn by
        // the refresh read the new state.
        foreach (var claim in info.operateList) AddDataToRecharge(claim);
        foreach (var purchases in info.rechargeList) AddDataToRechargeCount(purchases);
        // A message that lacks either field leaves the stored progress alone, instead of writing a
        // default over it.
        if (info.HasId && info.HasPlan) RefreshProgress(info.Id, info.Plan);
        if (info.operateList.Count > 0) Manager.RefreshActivity(info.Id);
        ModuleDebug($"Activity {info.Id} has the progress {info.Plan}, and {info.operateList.Count} claimed gears were told.");
    }

    void HandleGCGetRechargeOperateResult(GCGetRechargeOperateResult result)
    {
        ModuleDebug($"Gear {result.Id} of activity {result.Type}: result {result.Result}.");
        if (!NetManager.ResultSuccess(result.Result)) return;
        int id = result.Id;
        // The answer brings no count, so the claim is added to what is known: no record becomes 1,
        // and 2 becomes 3.
        AddDataToRecharge(new() { Id = id, Times = (GetRecharge(id)?.Times ?? 0) + 1 });
        if (result is { Type: BackRewardType, Id: Instalment })
        {
            // The request named gear 0 in place of the reached gear. From here on the real id is
            // used, so that the refresh below names the right row.
            id = BackReward_Max_Id;
            // With 2 instalments taken this stores 3 and today's number, which turns the row to
            // Finish until the UTC date changes. Without an earlier record nothing is counted.
            if (GetRechargeBackInfo(id) is { } taken) mapRechargeBack[id] = new(taken.backNum + 1, GetCurDay());
        }
        AddWelfarePaymentProgress(result.Type, GetCurDay());
        Manager.RefreshLogic(EnumOperateType.RefreshAll, EnumPreferenceRefreshIdType.Id, [result.Type, id]);
    }

    void HandleGCBuyFundGiftBagResult(GCBuyFundGiftBagResult result)
    {
        if (NetManager.ResultSuccess(result.Result)) RefreshProgress(result.Type, Bought);
        ModuleDebug($"Fund {result.Type}: result {result.Result}.");
    }

    void RefreshProgress(int type, int value)
    {
        // An unchanged value sends no refresh. A first value of 0 still does, because the lookup
        // fails when there is no entry.
        if (mapProgress.TryGetValue(type, out int before) && before == value) return;
        mapProgress[type] = value;
        Manager.RefreshProgress(type);
    }

    void AddWelfarePaymentProgress(int id, int day)
    {
        // Does nothing for other activities, so callers needn't check. It writes to the map
        // directly, and no progress refresh goes out.
        if (id == WelfarePayment) mapProgress[id] = day;
    }

    void AddDataToRecharge(RechargeOperate claim) => mapRecharge[claim.Id] = claim;

    void AddDataToRechargeCount(SingleRecharge purchases)
    {
        // With no record the left side is null, which never equals a number, so even a first count
        // of 0 is stored and announced.
        if (GetRechargeData(purchases.CostId)?.Times == purchases.Times) return;
        mapRechargeCount[purchases.CostId] = purchases;
        Manager.RefreshRechargeCount(purchases.CostId);
    }

    /// <summary>After its end the activity keeps only the gear that was reached; for who reached none it is over.</summary>
    void AddBackReward(int id, int plan, int backNum, int day)
    {
        // Only the back reward's activity, already known and in its back phase, gets past this.
        // Callers can therefore pass in whatever activity they have.
        if (id != BackRewardType || GetDataOperateInfo(id) is not { } info || !info.IsBackReward()) return;
        if (Manager.FindBackRewardId(id, plan) is not { } gear)
        {
            RemoveOperateInfo(info);
            return;
        }
        // The gear's record is changed in place: its kind becomes BackReward and its reward the
        // daily instalment. This precedes InitBackReward, which is handed the changed record.
        // Running it twice does no harm, since both values come out the same.
        BackReward_Max_Id = gear.Id;
        (gear.GearType, gear.Reward) = ((int)EnumPreferenceOperateType.BackReward, gear.backReward);
        mapRechargeBack[gear.Id] = new(backNum, day);
        Manager.InitBackReward(id, gear.Id, gear);
    }
}
