/// <summary>The wandering trader's offer to this player.</summary>
public sealed partial class PreferenceModule
{
    public const int MysticalStore = 1100;

    /// <param name="freeNum">Free refreshes that are left.</param>
    sealed record MysterShopData(int freeNum, List<BuyInfo> mBuyInfo);

    /// <summary>
    /// By store. Each new offer replaces the entry, and a purchase changes it in place.
    /// </summary>
    readonly Dictionary<int, MysterShopData> MysterShopProgress = [];

    /// <summary>By ware, in this run: an offer tells only of its own wares.</summary>
    readonly Dictionary<int, int> timesBought = [];

    /// <summary>What he can't buy again: the bought wares of the present offer, and those of which he has had his share.</summary>
    HashSet<int> MysticalStoreBuys = [];

    public static void SendCGMysterShopBuy(int store, int goods) => Send(new CGMysterShopBuy { Sid = store, TemplateID = goods });

    public static void SendCGMysterShopFresh(int store) => Send(new CGMysterShopFresh { Sid = store });

    /// <summary>None until the server has told of that store.</summary>
    public int? GetFreeNum(int store) => MysterShopProgress.GetValueOrDefault(store)?.freeNum;

    public List<BuyInfo>? GetBuyInfos(int store) => MysterShopProgress.GetValueOrDefault(store)?.mBuyInfo;

    /// <summary>
    /// Null when the store is unknown or doesn't offer the ware.
    /// </summary>
    public BuyInfo? GetBuyInfo(int store, int goods) => GetBuyInfos(store)?.Find(ware => ware.TemplateID == goods);

    /// <summary>
    /// 0 for a ware of which nothing was told, and int.MaxValue for one that was told as bought
    /// without a count.
    /// </summary>
    public int GetTimesBought(int goods) => timesBought.GetValueOrDefault(goods);

    /// <summary>
    /// A ware in this set is sold out whatever its limit says, and MysticalStoreData sends no
    /// purchase for it.
    /// </summary>
    public bool CheckIsBuy(int goods) => MysticalStoreBuys.Contains(goods);

    void RegisterStore()
    {
        NetManager.Instance.Register<GCPushMysterShopConfig>(HandleGCPushMysterShopConfig);
        NetManager.Instance.Register<GCPushMysterShopData>(HandleGCPushMysterShopData);
        NetManager.Instance.Register<GCMysterShopBuyResult>(HandleGCMysterShopBuyResult);
        NetManager.Instance.Register<GCMysterShopFreshResult>(HandleGCMysterShopFreshResult);
    }

    static void HandleGCPushMysterShopConfig(GCPushMysterShopConfig push) => PreferenceManager.Instance.TempletMapInitial(
        push.mysterShopConfigList.Select(MysticalStorePrototype.ConvertData), row => row.Type,
        id => new PreferenceLogicMysticalStore(id), (logic, row) => logic.AddDataToMap(row));

    void HandleGCPushMysterShopData(GCPushMysterShopData push)
    {
        // Kept before the refresh, because the logic reads its offer and free refreshes from this
        // module.
        KeepOffer(push.Sid, push.FreeNum, push.buyInfosList, push.buyList);
        PreferenceManager.Instance.RefreshLogic(EnumOperateType.Initial, EnumPreferenceRefreshIdType.LogicId, [push.Sid]);
        ModuleDebug($"The trader {push.Sid} offers {push.buyInfosList.Count} wares.");
    }

    void HandleGCMysterShopBuyResult(GCMysterShopBuyResult result)
    {
        ModuleDebug($"The trader answers {result.Result} for ware {(result.HasBuyInfo ? result.BuyInfo.TemplateID : 0)}.");
        if (!NetManager.ResultSuccess(result.Result) || !result.HasBuyInfo) return;
        var (store, bought) = (result.Sid, result.BuyInfo);
        // A purchase may be answered before any offer was told. The store then starts with the
        // free refreshes of its table, or with 0 if it has no logic.
        int free = PreferenceManager.Instance.GetLogic<PreferenceLogicMysticalStore>(store)?.TempletInfo.FreeTime ?? 0;
        // Leaves a known offer as it is, and makes sure that the lines below find an entry.
        MysterShopProgress.TryAdd(store, new(free, []));
        if (GetBuyInfo(store, bought.TemplateID) is { } offered) offered.Num = bought.Num;
        else MysterShopProgress[store].mBuyInfo.Add(bought);
        // The told Num is the total, so it replaces the old count.
        timesBought[bought.TemplateID] = bought.Num;
        // With a limit of 3 and one bought, two remain, yet the ware counts as sold out until the
        // next offer replaces this set.
        MysticalStoreBuys.Add(bought.TemplateID);
        PreferenceManager.Instance.RefreshLogic(EnumOperateType.Refresh, EnumPreferenceRefreshIdType.LogicId, [store, bought.TemplateID]);
    }

    void HandleGCMysterShopFreshResult(GCMysterShopFreshResult result)
    {
        if (!NetManager.ResultSuccess(result.Result)) return;
        // A new offer starts with nothing marked as bought, but timesBought stays, so a ware whose
        // limit is used up is still sold out when it returns.
        KeepOffer(result.Sid, result.FreeNum, result.buyInfosList, bought: []);
        PreferenceManager.Instance.RefreshLogic(EnumOperateType.RefreshAll, EnumPreferenceRefreshIdType.LogicId, [result.Sid]);
    }

    void KeepOffer(int store, int freeNum, IReadOnlyList<BuyInfo> offer, IReadOnlyList<int> bought)
    {
        (MysterShopProgress[store], MysticalStoreBuys) = (new(freeNum, [.. offer]), [.. bought]);
        // Bought wares come without a count, so they get the highest: a limit of 3 less
        // int.MaxValue is negative, and GetRemainingNum makes it 0.
        foreach (int ware in bought) timesBought[ware] = int.MaxValue;
        // Must come second: a ware that is in both lists then gets its real count in place of the
        // highest.
        foreach (var ware in offer) timesBought[ware.TemplateID] = ware.Num;
    }
}
