/*
 * Holds the goods on offer and two loads, one for those who trade and one for a robber, and sends
 * the caravan requests. Server messages fill this state, and screens read it through the lookups
 * by goods id or identity. Requests go out through SendLogged and change nothing here; the state
 * moves when the server answers. StopRunBusiness ends a run by emptying both loads and then
 * telling RunBusinessManager.
 */
using Engine.UI;

/// <summary>Keeps a trader's offer, the merchant's car and the robber's loot, and makes the caravan's requests.</summary>
public sealed partial class RunBusinessModule : BaseObject, IServerMessage
{
    /// <summary>
    /// Keyed by commodity id, and listed in the order in which goods were added.
    /// </summary>
    readonly OrderedDictionary<int, CommodityData> offered = [];
    readonly CommodityCarData merchantCar = new(), robberCar = new();

    public static RunBusinessModule? Current => ModuleManager.Instance.GetModule<RunBusinessModule>();

    public static bool SkipRunBusinessTips
    {
        get => CombineMsgBoxUI.IsSkipped(EnumBoundTipsType.RunBusiness);
        set => CombineMsgBoxUI.Skip(EnumBoundTipsType.RunBusiness, value);
    }

    static RunBusinessManager Run => RunBusinessManager.Instance;
    static RunBusinessCommodityManager Purchase => RunBusinessCommodityManager.Instance;

    public static void SendMsgCGRunBusinessEntry() =>
        ArenaModule.Instance.CheckIsMatching(static () => SendLogged(new CGRunBusinessEntry()));

    /// <summary>
    /// Goods with a count of 0 are left out: counts of 2 and 0 send one entry. An empty selection
    /// still sends a request.
    /// </summary>
    public static void SendMsgCGBuyCommodityOK(IEnumerable<KeyValuePair<int, int>> counts)
    {
        var request = new CGBuyCommodityOK();
        foreach (var (id, count) in counts)
            if (count != 0) request.AddCommodityInfoList(new() { CommodityId = id, BuyNum = count });
        SendLogged(request);
    }

    public static void SendMsgCGRunBusinessStart(int pathId) => SendLogged(new CGRunBusinessStart { PathId = pathId });

    public static void SendMsgCGGetCarPos(long carId) => SendLogged(new CGGetCarPos { CarId = carId });

    /// <summary>
    /// For 0 or less the PathId is left unset instead of being sent as a number.
    /// </summary>
    public static void SendMsgCGRunBusinessEnd(int pathId) => SendLogged(pathId > 0 ? new() { PathId = pathId } : new CGRunBusinessEnd());

    public static void SendMsgCGFollowCar() => SendLogged(new CGFollowCar());

    public static void SendMsgCGCancelFollowCar() => SendLogged(new CGCancelFollowCar());

    /// <summary>Shows the currency in which caravans pay a player of his level.</summary>
    public static void SetMoneyIcon(Picture texture)
    {
        // Before the player exists his level counts as 0, and if no range holds it the icon stays
        // as it was.
        foreach (var (money, levels) in RunBusinessManager.MoneyTypeDataDict)
            if (levels.Holds(EntityManager.User?.level ?? 0)) CostMoneyHelper.SetMoneyIcon(texture, (EnumAttributeType)money);
    }

    public OrderedDictionary<int, CommodityData> GetCommodities() => offered;

    /// <summary>
    /// An unknown id is logged and gives null.
    /// </summary>
    public CommodityData? GetCommodity(int id)
    {
        if (!offered.TryGetValue(id, out var goods)) LogCtrl.Error(" Get Commodity Is Null.  key : {0}", id);
        return goods;
    }

    /// <summary>
    /// Identities that trade share one car. Any other than those and the robber gets null, which
    /// callers must expect.
    /// </summary>
    public CommodityCarData? GetCommodityCarData(int identity)
    {
        if (RunBusinessManager.Trades(identity)) return merchantCar;
        if (identity == (int)EnumIdentityType.Robber) return robberCar;
        LogCtrl.Debug("GetCommodityCarData {0}", identity);
        return null;
    }

    /// <summary>
    /// The trader's offer stays; only a new offer replaces it.
    /// </summary>
    public void ClearAllCommodity()
    {
        robberCar.Clear();
        merchantCar.Clear();
    }

    public void AddCommodity(CommodityInfo info)
    {
        // A repeated id keeps its object and its place in the order, and takes the newer info.
        // Goods without a row are left out.
        if (offered.TryGetValue(info.CommodityId, out var known))
        {
            LogCtrl.Debug(" AdditionData  ID Error  {0}", info.CommodityId);
            known.RefreshInfo(info);
        }
        else if (CommodityData.CreateCommodityData(info) is { } goods) offered.Add(goods.Id, goods);
    }

    public void RefreshRunbusinessInfo()
    {
        // Without a user the attribute is null and matches no mode, so nothing happens.
        if (EntityManager.User?.GetIntAttribute((int)EnumAttributeType.PKMode) == (int)EnumIdentityType.Robber)
            robberCar.Capacity = IdentityManager.Instance.capacity;
    }

    public void HandleGCMakeContract(string text) => merchantCar.InitialAttribute(text);

    public void StopRunBusiness()
    {
        // The loads are emptied first, so that the manager finds no goods when it ends the run.
        ClearAllCommodity();
        Run.RunBusinessEnd();
        LogCtrl.Debug("StopRunBusiness ===== End Run Business  ");
    }

    static void SendLogged(PacketDistributed request)
    {
        LogCtrl.Debug("Caravan: {0}", request.GetType().Name);
        Send(request);
    }
}
