/*
 * Takes in the server's replies and pushes about caravans and carries them into the offer, the
 * merchant's car or the robber's loot. Handlers whose message has a Result drop it unless it
 * succeeded. The rest mostly store the data first and then move RunBusinessManager to its next
 * state, because that step may read the car. Screens are told last, through the manager's refresh
 * events.
 */
using static NotificationNames;

/// <summary>What the server tells of caravans.</summary>
public sealed partial class RunBusinessModule
{
    const int succeeded = 1, yes = 1, stranger = 3;

    public void RegisterMessageHandler()
    {
        var net = NetManager.Instance;
        net.Register<GCBuyCommodity>(HandleGCBuyCommodity);
        net.Register<GCBuyCommodityOK>(HandleGCBuyCommodityOK);
        net.Register<GCRefreshCommodityInfo>(HandleGCRefreshCommodityInfo);
        net.Register<GCRunBusinessEntry>(static reply => LogCtrl.Debug("Caravan entry: {0}", reply.Result));
        net.Register<GCRunBusinessStart>(HandleGCRunBusinessStart);
        net.Register<GCGetCarPos>(HandleGCGetCarPos);
        net.Register<GCInitCarInfo>(HandleGCInitCarInfo);
        net.Register<GCAttackCarResult>(HandleGCAttackCarResult);
        net.Register<GCRunBusinessEnd>(HandleGCRunBusinessEnd);
        net.Register<GCCheckCommodityList>(HandleGCCheckCommodityList);
        net.Register<GCRunBusinessTimeout>(HandleGCRunBusinessTimeout);
        net.Register<GCPushMemberDeliver>(static _ => Run.RoberDeliver());
        net.Register<GCUpdateShield>(static push => Post(RUNBUSINESS_CAR_SHIELD_CHANGE, push.Val));
        net.Register<GCPushTotalReward>(HandleGCPushTotalReward);
    }

    /// <summary>A refused offer opens nothing: the shop would show the goods of the last one.</summary>
    void HandleGCBuyCommodity(GCBuyCommodity offer)
    {
        if (offer.Result != succeeded) return;
        // AddCommodity only adds or refreshes, so goods of the previous offer would stay on sale
        // without this.
        offered.Clear();
        Purchase.ClearCommodityCount();
        if (offer.HasCarryCapacityMax) Purchase.SetMaxSpace(offer.CarryCapacityMax);
        if (offer.CommodityInfoListList.Count == 0) LogCtrl.Debug(" HandleGCBuyCommodity  Count Is Zero  : ");
        // The dictionary keeps the order of insertion, so sorting here is what puts the goods in
        // order of id.
        foreach (var record in offer.CommodityInfoListList.OrderBy(static record => record.CommodityId)) AddCommodity(record);
        Purchase.InitialBuyCommodity();
    }

    /// <summary>His team is told the load; the buyer himself is not, and takes what he chose.</summary>
    void HandleGCBuyCommodityOK(GCBuyCommodityOK reply)
    {
        if (reply.Result != succeeded) return;
        merchantCar.SetIsMember(true);
        merchantCar.Capacity = reply.CarryCapacityMax;
        // A list from the server leads to the guard's flow, an empty one to the buyer's own
        // selection. With neither, the goods stay as they were and only membership and capacity
        // change.
        if (reply.CommodityInfoListList.Count > 0)
        {
            merchantCar.InitialCommodity(reply.CommodityInfoListList);
            Run.BuyCommodityOKArmedEscort();
        }
        else if (Purchase.MapSelectCommodity.Count > 0)
        {
            // Three pieces chosen give NowNum 3 and BuyNum 3: the first falls with robberies, the
            // second stays as the base of the minimum profit. These records name no leg, so the
            // load gets its proper value only from SetPathId below.
            merchantCar.InitialCommodity([.. Purchase.MapSelectCommodity.Select(
                static line => new CommodityInfo { CommodityId = line.Key, NowNum = line.Value, BuyNum = line.Value })]);
            Run.BuyCommodityOKBusiness(isLogin: false);
            merchantCar.SetPathId(RunBusinessManager.GetFirstPathId());     // the trader names it only to one who has loaded
        }
        RunBusinessManager.EventRefreshCommodity(null);
    }

    void HandleGCRunBusinessStart(GCRunBusinessStart push)
    {
        if (push.Result != succeeded) return;
        merchantCar.TimeOut = push.Timeout;
        merchantCar.SetCarId(push.CarId);
        merchantCar.SetPathId(push.PathId);
        Run.RunBusinessStart();
        // An unknown leg gives null, which equals no scene, so no message appears. Later legs
        // start without one too.
        bool beginsHere = RunBusinessPathProtytype.Of(push.PathId)?.sceneId == SceneParamManager.Instance.SceneId;
        if (beginsHere && push.PathId == RunBusinessManager.GetFirstPathId())
            MessageTipsManager.ShowMessage(LangStringDefine.RunBusiness_SetsOut);
    }

    void HandleGCGetCarPos(GCGetCarPos reply)
    {
        if (reply.Result != succeeded) return;
        // The position is stored before the search starts, so that the search can go by the new
        // place.
        merchantCar.SetCarPosition(reply.SceneId, CommonUtils.ToVector3(reply.Vector3Info));
        Run.StartFindCarPosition(EnumRunBusinessFlowState.Finding);
    }

    void HandleGCInitCarInfo(GCInitCarInfo push)
    {
        if (!push.HasCarInfo) return;
        var (car, identity) = (push.CarInfo, IdentityManager.Instance.identityCamp);
        // A robber's push fills his loot alone and returns, leaving the merchant's car untouched.
        if (identity == EnumIdentityType.Robber)
        {
            robberCar.InitialCarInfo(car);
            if (car.commodityInfoListList.Count > 0) Run.SetRunState(EnumRunBusinessState.Robber);
            return;
        }
        merchantCar.SetIsMember(push.IsMember == yes);
        merchantCar.InitialCarInfo(car);
        // This reads the push's own Timeout, since the car keeps an earlier one when the push has
        // none. Above 0 the caravan is under way; otherwise the merchant and the others each enter
        // their own loaded state.
        if (car.Timeout > 0) Run.RunBusinessStart();
        else if (identity == EnumIdentityType.BusinessMan) Run.BuyCommodityOKBusiness(isLogin: true);
        else Run.BuyCommodityOKArmedEscort();
        RunBusinessManager.EventRefreshCommodity(null);
    }

    void HandleGCAttackCarResult(GCAttackCarResult push)
    {
        if (push.Result != succeeded) return;
        List<CommodityData> gained = [];
        foreach (var record in push.commodityInfoListList)
        {
            if (CommodityData.CreateCommodityData(record) is not { } goods) continue;
            // Loot is matched by goods and leg together, because the leg sets the price: the same
            // goods taken on two legs stay two entries.
            var had = robberCar.GetData(other => other.Id == goods.Id && other.Info.PathId == record.PathId);
            if (had is null) robberCar.Addition(goods);
            else had.Info.NowNum += record.NowNum;
            // The screen gets the amount just taken, the car the sum: with 3 held and 2 robbed,
            // the car has 5 and this list says 2.
            gained.Add(goods);
        }
        // Neither Addition nor a changed NowNum works out the figures, so it is done once after
        // the loop.
        robberCar.RefreshProfit();
        Run.EventRefreshRobNum(gained);
    }

    void HandleGCRefreshCommodityInfo(GCRefreshCommodityInfo push)
    {
        if (push.Result != succeeded) return;
        List<CommodityData> lost = [];
        foreach (var record in push.commodityInfoListList)
        {
            // The id is enough here, as SetPathId gives the merchant's whole load one leg.
            if (merchantCar.GetData(goods => goods.Id == record.CommodityId) is { } had)
            {
                // NowNum in the record is the amount lost, not what remains: 10 on the car and 4
                // in the push leave 6. BuyNum is untouched, so the guaranteed minimum doesn't
                // shrink.
                had.Info.NowNum -= record.NowNum;
                lost.Add(new(had.Prototype, record));
            }
            else LogCtrl.Error("HandleGCRefreshCommodityInfo  Get Data Error {0}  {1}", record.CommodityId, record.PathId);
        }
        if (push.commodityInfoListList.Count > 0)
        {
            merchantCar.RefreshProfit();
            // The server's figure must come after RefreshProfit, which would overwrite it with the
            // local sum.
            if (push.HasExpectReward) merchantCar.Profit = push.ExpectReward;
        }
        RunBusinessManager.EventRefreshCommodity(lost);
    }

    void HandleGCCheckCommodityList(GCCheckCommodityList push)
    {
        if (push.Result != succeeded) return;
        // Any status other than 3 makes the player a member.
        merchantCar.SetIsMember(push.Status != stranger);
        merchantCar.Capacity = push.CarryCapacityMax;
        merchantCar.InitialCommodity(push.CommodityInfoListList);
        Run.BuyCommodityOKArmedEscort();
        RunBusinessManager.EventRefreshCommodity(null);
    }

    void HandleGCRunBusinessEnd(GCRunBusinessEnd reply)
    {
        if (reply.Result == succeeded) StopRunBusiness();
    }

    void HandleGCRunBusinessTimeout(GCRunBusinessTimeout push)
    {
        // The arrival of this push is enough to end the run; there is no result to check.
        StopRunBusiness();
        LogCtrl.Error("HandleGCRunBusinessTimeout  ");
    }

    static void HandleGCPushTotalReward(GCPushTotalReward push)
    {
        Run.UpdateDailyTotalReward(push);
        LogCtrl.Debug("HandleGCPushTotalReward Success.");
    }
}
