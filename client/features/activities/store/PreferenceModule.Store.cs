/// <summary>The wandering trader's offer to this player.</summary>
public sealed partial class PreferenceModule
{
    public const int MysticalStore = 1100;

    /// <param name="freeNum">Free refreshes that are left.</param>
    sealed record MysterShopData(int freeNum, List<BuyInfo> mBuyInfo);

    readonly Dictionary<int, MysterShopData> MysterShopProgress = [];

    /// <summary>What he has bought of the present offer.</summary>
    HashSet<int> MysticalStoreBuys = [];

    public static void SendCGMysterShopBuy(int store, int goods) => Send(new CGMysterShopBuy { Sid = store, TemplateID = goods });

    public static void SendCGMysterShopFresh(int store) => Send(new CGMysterShopFresh { Sid = store });

    /// <summary>None until the server has told of that store.</summary>
    public int? GetFreeNum(int store) => MysterShopProgress.GetValueOrDefault(store)?.freeNum;

    public List<BuyInfo>? GetBuyInfos(int store) => MysterShopProgress.GetValueOrDefault(store)?.mBuyInfo;

    public BuyInfo? GetBuyInfo(int store, int goods) => GetBuyInfos(store)?.Find(ware => ware.TemplateID == goods);

    public bool CheckIsBuy(int goods) => MysticalStoreBuys.Contains(goods);

    void RegisterStore()
    {
        NetManager.Instance.Register<GCPushMysterShopConfig>(MessageID.GCPushMysterShopConfig, HandleGCPushMysterShopConfig);
        NetManager.Instance.Register<GCPushMysterShopData>(MessageID.GCPushMysterShopData, HandleGCPushMysterShopData);
        NetManager.Instance.Register<GCMysterShopBuyResult>(MessageID.GCMysterShopBuyResult, HandleGCMysterShopBuyResult);
        NetManager.Instance.Register<GCMysterShopFreshResult>(MessageID.GCMysterShopFreshResult, HandleGCMysterShopFreshResult);
        Released += MysterShopProgress.Clear;
        Released += () => MysticalStoreBuys = [];
    }

    static void HandleGCPushMysterShopConfig(int msgId, GCPushMysterShopConfig push) => PreferenceManager.Instance.TempletMapInitial(
        push.mysterShopConfigList.Select(MysticalStorePrototype.ConvertData), row => row.Type,
        id => new PreferenceLogicMysticalStore(id), (logic, row) => logic.AddDataToMap(row));

    void HandleGCPushMysterShopData(int msgId, GCPushMysterShopData push)
    {
        (MysterShopProgress[push.Sid], MysticalStoreBuys) = (new(push.FreeNum, [.. push.buyInfosList]), [.. push.buyList]);
        PreferenceManager.Instance.RefreshLogic(EnumOperateType.Initial, EnumPreferenceRefreshIdType.LogicId, [push.Sid]);
        ModuleDebug($"The trader {push.Sid} offers {push.buyInfosList.Count} wares.");
    }

    void HandleGCMysterShopBuyResult(int msgId, GCMysterShopBuyResult result)
    {
        ModuleDebug($"The trader answers {result.Result} for ware {(result.HasBuyInfo ? result.BuyInfo.TemplateID : 0)}.");
        if (!NetManager.ResultSuccess(result.Result) || !result.HasBuyInfo) return;
        var (store, bought) = (result.Sid, result.BuyInfo);
        int free = PreferenceManager.Instance.GetLogic<PreferenceLogicMysticalStore>(store)?.TempletInfo.FreeTime ?? 0;
        MysterShopProgress.TryAdd(store, new(free, []));
        if (GetBuyInfo(store, bought.TemplateID) is { } offered) offered.Num = bought.Num;
        else MysterShopProgress[store].mBuyInfo.Add(bought);
        MysticalStoreBuys.Add(bought.TemplateID);
        PreferenceManager.Instance.RefreshLogic(EnumOperateType.Refresh, EnumPreferenceRefreshIdType.LogicId, [store, bought.TemplateID]);
    }

    void HandleGCMysterShopFreshResult(int msgId, GCMysterShopFreshResult result)
    {
        if (!NetManager.ResultSuccess(result.Result)) return;
        (MysterShopProgress[result.Sid], MysticalStoreBuys) = (new(result.FreeNum, [.. result.buyInfosList]), []);
        PreferenceManager.Instance.RefreshLogic(EnumOperateType.RefreshAll, EnumPreferenceRefreshIdType.LogicId, [result.Sid]);
    }
}
